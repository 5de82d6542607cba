#pragma once

#include "frames/settings.h"
#include "frames/units/creature_frames.h"
#include "rules/teams.h"

namespace frames {

// These frames only provide colliders. The objects that use them show clips instead.

class CollectableFrame : public CreatureFrame {
public:
    explicit CollectableFrame(std::uint32_t teamCode, const Placement& start = {})
        : CreatureFrame(collectableSetting(), teamCode, "body", start)
    {
    }
};

class TreasureFrame : public CreatureFrame {
public:
    explicit TreasureFrame(const Placement& start = {})
        : CreatureFrame(treasureSetting(), rules::TEAM_NPC, "body", start)
    {
    }
};

} // namespace frames
