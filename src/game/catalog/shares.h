#pragma once

#include "social/share_links.h"

namespace catalog {

inline constexpr const char* HASHTAGS = "tuskall,game";

/// The share on the title screen.
inline constexpr social::Share SHARE_GAME { "SHARE_DOWNLOAD_LINK", "holbaygames:share", "game", "Hype! This game is awesome!", HASHTAGS };
/// The share after a level is won, also in a run against the clock.
inline constexpr social::Share SHARE_STAGE { "SHARE_COMPLETE_STAGE_LINK", "holbaygames:beat", "stage", "Take that! Zoru!!!", HASHTAGS };
/// The shares after the four bosses, in their order.
inline constexpr social::Share SHARE_VICTORIES[] = {
    { "SHARE_STAGE_5_BOSS_LINK", "holbaygames:defeat", "boss", "Just a piece of cake!", HASHTAGS },
    { "SHARE_STAGE_10_BOSS_LINK", "holbaygames:defeat", "boss", "Who's your daddy? Zoru!", HASHTAGS },
    { "SHARE_STAGE_15_BOSS_LINK", "holbaygames:defeat", "boss", "No orcs can stand against me!", HASHTAGS },
    { "SHARE_STAGE_20_BOSS_LINK", "holbaygames:defeat", "boss", "Even death can't stop me now!", HASHTAGS },
};

} // namespace catalog
