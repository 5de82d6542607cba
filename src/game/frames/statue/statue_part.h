#pragma once

#include "catalog/sprite.h"

namespace frames {

/// The part through which the statue at the end of a level breaks. Everything above the crack falls off.
enum class StatuePart {
    head,
    body,
    stage
};

struct StatuePartLook {
    const char* centerAnchor; ///< the centre anchor of the piece that falls; see `FrameParser`
    const char* support;
    catalog::Sprite broken;
    catalog::Sprite base; ///< what is left of the statue
    catalog::Sprite lights[3];
};

inline const StatuePartLook& lookOf(StatuePart part)
{
    static constexpr StatuePartLook looks[] = {
        { "body-head", "head support", "statue.psd/statue/broken_head", "statue.psd/statue/broken_head_base",
            { "statue.psd/breaking_head/light1", "statue.psd/breaking_head/light2", "statue.psd/breaking_head/light3" } },
        { "body-body", "body support", "statue.psd/statue/broken_body", "statue.psd/statue/broken_body_base",
            { "statue.psd/breaking_body/light1", "statue.psd/breaking_body/light2", "statue.psd/breaking_body/light3" } },
        { "body-stage", "stage support", "statue.psd/statue/broken_stage", "statue.psd/statue/broken_stage_base",
            { "statue.psd/breaking_stage/light1", "statue.psd/breaking_stage/light2", "statue.psd/breaking_stage/light3" } },
    };
    return looks[static_cast<int>(part)];
}

} // namespace frames
