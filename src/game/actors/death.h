#pragma once

#include "actors/base_flowing_unit.h"

namespace actors {

/// The reaper. He follows the knight through the whole level, and comes back after each defeat.
class Death : public BaseFlowingUnit {
public:
    Death(rules::ILevel& level, base::Point place);

    /// Does nothing: he can't be switched off.
    void setActivated(bool) override { }
    /// Does not remove him: he comes back three seconds later.
    void dispose() override;
    bool update() override;

    /// Keeps Death from attacking while the knight talks to a character. Characters call this in every step of the talk.
    void waitPolitely();

protected:
    double cheatingFlashProbability() const override { return 0.55; }
    double attackWeight() const override { return 2; }
    bool allowAIPatrol() const override { return seesKnight(); }
    bool allowAIAttack() const override;
    void spawnFirstCoins() override;

private:
    /// Whether he sees the knight. If not, he neither patrols nor attacks, but vanishes and appears beside the knight.
    bool seesKnight() const;
    void reActivated();

    int politeSteps_ = 0;
};

} // namespace actors
