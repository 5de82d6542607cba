#include "boxes/figure.h"

#include "rules/teams.h"

namespace boxes {

Figure::Figure()
    : PlayerFrame(rules::TEAM_PLAYER)
{
    for (const frames::DollLayer effect : { frames::flashImage, frames::defenceImage, frames::stunImage })
        layer(effect).removeFromParent();
    setTouchable(false);
}

void Figure::dress(const profile::BaseSet& set)
{
    setEquipmentTexture(set);
    setSkinColor(tint(frames::HUMAN_SKIN, set.armor));
    reset();
    show(frames::Pose::animIdle0);
    setScale(size_);
}

} // namespace boxes
