#include "frames/hazard/pierce_frame.h"

#include "base/border.h"
#include "base/log.h"
#include "frames/collider.h"
#include "frames/settings.h"

#include <algorithm>

namespace frames {

namespace {

    struct Side {
        std::uint32_t border = 0;
        const char* area = nullptr;
        catalog::Sprite out = {};
        const char* trigger = nullptr;
        catalog::Sprite hidden = {};
        catalog::Sprite halfOut = {};
    };

    constexpr Side sides[] = {
        { base::Border::TOP, "top", "hazard.psd/pierce/top" },
        { base::Border::BOTTOM, "bottom", "hazard.psd/pierce/bottom", "bottom trigger", "hazard.psd/hidden pierce/bottom0",
            "hazard.psd/hidden pierce/bottom1" },
        { base::Border::LEFT, "left", "hazard.psd/pierce/left", "left trigger", "hazard.psd/hidden pierce/left0",
            "hazard.psd/hidden pierce/left1" },
        { base::Border::RIGHT, "right", "hazard.psd/pierce/right", "right trigger", "hazard.psd/hidden pierce/right0",
            "hazard.psd/hidden pierce/right1" },
    };

    const Side& sideOf(std::uint32_t type)
    {
        static constexpr Side none;
        const auto side = std::ranges::find_if(sides, [type](const Side& one) { return (type & one.border) != 0; });
        return side == std::end(sides) ? none : *side;
    }

    std::shared_ptr<space::RectCollider> makeSideCollider(std::uint32_t teamCode, const char* area)
    {
        return makeCollider(teamCode, area ? hazardSetting().getRect(area) : base::Rectangle { 0, 0, 1, 1 });
    }

} // namespace

PierceFrame::PierceFrame(std::uint32_t teamCode, std::uint32_t type)
    : SingleLayerFrame(hazardSetting())
    , collider_(makeSideCollider(teamCode, sideOf(type).area))
{
    setSprite(sideOf(type).out);
}

HiddenPierceFrame::HiddenPierceFrame(std::uint32_t teamCode, std::uint32_t type)
    : PierceFrame(teamCode, type)
    , out_(sideOf(type).out)
    , halfOut_(sideOf(type).halfOut)
    , hidden_(sideOf(type).hidden)
    , triggerCollider_(makeSideCollider(teamCode, sideOf(type).trigger))
{
    if (type & base::Border::TOP)
        base::log("[WARNING] NO HIDDEN TOP PIERCE");
    HiddenPierceFrame::reset();
}

void HiddenPierceFrame::reset()
{
    PierceFrame::reset();
    setSprite(hidden_);
    collider()->switchOff();
    triggerCollider_->switchOn();
}

void HiddenPierceFrame::anim1() { triggerCollider_->switchOff(); }

void HiddenPierceFrame::anim2() { setSprite(halfOut_); }

void HiddenPierceFrame::anim3()
{
    setSprite(out_);
    collider()->switchOn();
}

} // namespace frames
