#pragma once

#include "actors/base_npc_unit.h"

namespace actors {

// These are the characters whom the knight meets in the levels.

/// Sells health and keys. In a run against the clock he heals the knight for nothing, as soon as they meet.
class NPCHealer : public BaseNPCUnit {
public:
    NPCHealer(rules::ILevel& level, base::Point place);

protected:
    void answer() override;
};

/// Sells the four pieces of a set. Without a set, and in a run against the clock, he only talks.
class NPCMerchant : public BaseNPCUnit {
public:
    NPCMerchant(rules::ILevel& level, base::Point place, const std::optional<profile::BaseSet>& setForSale = {});
};

/// Sells tickets that bring the knight back to life.
class NPCDeath : public BaseNPCUnit {
public:
    NPCDeath(rules::ILevel& level, base::Point place);
};

} // namespace actors
