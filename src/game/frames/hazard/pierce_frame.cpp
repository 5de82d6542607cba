#include "frames/hazard/pierce_frame.h"

#include "base/border.h"
#include "base/log.h"
#include "frames/collider.h"
#include "frames/settings.h"

namespace frames {

namespace {

    struct Side {
        std::uint32_t border;
        const char* area;
        catalog::Sprite out;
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
        for (const Side& side : sides) {
            if (type & side.border)
                return side;
        }
        throw std::invalid_argument("Thorns need a side");
    }

} // namespace

PierceFrame::PierceFrame(std::uint32_t teamCode, std::uint32_t type)
    : SingleLayerFrame(hazardSetting())
    , collider_(makeCollider(teamCode, hazardSetting(), sideOf(type).area))
{
    setSprite(sideOf(type).out);
}

HiddenPierceFrame::HiddenPierceFrame(std::uint32_t teamCode, std::uint32_t type)
    : PierceFrame(teamCode, type)
    , out_(sideOf(type).out)
    , halfOut_(sideOf(type).halfOut)
    , hidden_(sideOf(type).hidden)
{
    const char* const trigger = sideOf(type).trigger;
    if (!trigger)
        base::log("[WARNING] NO HIDDEN TOP PIERCE");
    triggerCollider_ = makeCollider(teamCode, trigger ? hazardSetting().getRect(trigger) : base::Rectangle { 0, 0, 1, 1 });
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
