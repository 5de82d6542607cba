#pragma once

#include "save/slot_data.h"

#include <cmath>
#include <limits>
#include <optional>

namespace profile {

/// How far the player has come in one level: never started, in progress, or completed with a score.
class LLevelData : public save::LBaseSlotData {
public:
    using LBaseSlotData::LBaseSlotData;

    bool isNew() const { return isNew_; }
    void setIsNew(bool value);
    bool isCompleted() const { return !std::isnan(score_); }
    /// The best score; NaN until the level is completed.
    double score() const { return score_; }
    /// Sets the score, which can only rise. NaN takes it away.
    void setScore(double value);

    /// Marks the level as new, unless it is completed.
    void setNew() { setState(State::STATE_NEW); }
    void setUnderProgress() { setState(State::STATE_COMPLETED, std::numeric_limits<double>::quiet_NaN()); }
    /// Marks the level as completed. A lower score than before changes nothing.
    void setComplete(double score) { setState(State::STATE_COMPLETED, score); }

    std::string_view classAliasName() const override { return "LocalData Level Data"; }
    save::AmfObject toAmf() const override;
    void readAmf(const save::AmfObject& object) override;

protected:
    enum class State {
        STATE_RESET, // as if it had never been played
        STATE_NEW,
        STATE_COMPLETED // needs a score: a number completes the level, NaN only marks it as started
    };
    void setState(State state, std::optional<double> score = {});

private:
    bool isNew_ = true;
    double score_ = std::numeric_limits<double>::quiet_NaN();
};

} // namespace profile
