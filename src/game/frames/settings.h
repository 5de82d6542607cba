#pragma once

#include "frames/frame_parser.h"

namespace frames {

// Each function returns the layout of a sheet. The arguments of `get` are the sheet and the anchor on which its pictures are
// centred.

inline const FrameParser& shotSetting() { return FrameParser::get("shot", "weapon-center"); }
inline const FrameParser& weaponSetting() { return FrameParser::get("weapon", "weapon-center"); }
inline const FrameParser& smallEffectSetting() { return FrameParser::get("effect small", "main-center"); }
inline const FrameParser& largeEffectSetting() { return FrameParser::get("effect large", "main-center"); }
inline const FrameParser& explosionSetting() { return FrameParser::get("effect large", "explosion-center"); }
inline const FrameParser& hazardSetting() { return FrameParser::get("hazard", "body-center"); }
inline const FrameParser& statueSetting() { return FrameParser::get("statue", "body-center"); }
inline const FrameParser& flyingSetting() { return FrameParser::get("flying", "body-center"); }
inline const FrameParser& insectSetting() { return FrameParser::get("insect", "body-center"); }
inline const FrameParser& collectableSetting() { return FrameParser::get("collectable", "body-center"); }
inline const FrameParser& treasureSetting() { return FrameParser::get("treasure", "body-center"); }

} // namespace frames
