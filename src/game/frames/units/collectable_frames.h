#pragma once

#include "frames/settings.h"
#include "frames/units/creature_frames.h"
#include "rules/teams.h"

namespace frames {

// The colliders of what shows clips of its own.

class CollectableFrame : public CreatureFrame {
public:
    explicit CollectableFrame(std::uint32_t teamCode, const Placement& start = {})
        : CreatureFrame(collectableSetting(), teamCode, "body", start)
    {
    }
};

/// Of a chest, whoever it belongs to.
class TreasureFrame : public CreatureFrame {
public:
    explicit TreasureFrame(const Placement& start = {})
        : CreatureFrame(treasureSetting(), rules::TEAM_NPC, "body", start)
    {
    }
};

} // namespace frames
