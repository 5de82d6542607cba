#pragma once

#include "save/slot_data.h"

#include <cmath>
#include <limits>

namespace profile {

/// How far the player has come in one level: never started, under progress, or completed with a score.
class LLevelData : public save::LBaseSlotData {
public:
    using LBaseSlotData::LBaseSlotData;

    bool isNew() const { return isNew_; }
    bool isCompleted() const { return !std::isnan(score_); }
    /// The best one; NaN until the level is completed.
    double score() const { return score_; }

    /// A completed level stays completed.
    void setNew();
    void setUnderProgress();
    /// A lower score than before changes nothing.
    void setComplete(double score);

    std::string_view classAliasName() const override { return "LocalData Level Data"; }
    save::AmfObject toAmf() const override;
    void readAmf(const save::AmfObject& object) override;

private:
    void set(bool isNew, double score);

    bool isNew_ = true;
    double score_ = std::numeric_limits<double>::quiet_NaN();
};

} // namespace profile
