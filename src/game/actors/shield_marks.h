#pragma once

#include "actors/base_animated_object.h"

namespace actors {

/// The shield that shows over whoever wards off a hit.
class DefenceObject : public BaseAnimatedObject {
public:
    explicit DefenceObject(rules::ILevel& level);

    /// Shows it for another three seconds.
    void prolong() { countTime_ = DURATION; }

    void reset(std::string_view type = {}) override;
    bool update() override;
    void dispose() override;

private:
    static constexpr double DURATION = 3;
    double countTime_ = DURATION;
};

/// The shield that breaks.
class BreakDefenceObject : public BaseAnimatedObject {
public:
    explicit BreakDefenceObject(rules::ILevel& level);

    bool update() override;
    void dispose() override;
};

} // namespace actors
