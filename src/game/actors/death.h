#pragma once

#include "actors/base_flowing_unit.h"

namespace actors {

/// The reaper. He follows the knight through the whole level, and comes back after each defeat. A level has one.
class Death : public BaseFlowingUnit {
public:
    Death(rules::ILevel& level, base::Point place);

    /// Nothing switches him off.
    void setActivated(bool) override { }
    /// He is only away for a while.
    void dispose() override;
    bool update() override;

    /// The knight does business: whoever sells something says so in every step, and Death lowers his scythe.
    void waitPolitely();

protected:
    double cheatingFlashProbability() const override { return 0.55; }
    double attackWeight() const override { return 2; }
    bool allowAIPatrol() const override { return seesKnight(); }
    bool allowAIAttack() const override;
    void spawnFirstCoins() override;

private:
    /// Else he comes after him at once, by his flash.
    bool seesKnight() const;
    void reActivated();

    int politeSteps_ = 0;
};

} // namespace actors
