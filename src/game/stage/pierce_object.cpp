#include "stage/pierce_object.h"

#include "actors/interactions.h"
#include "base/border.h"
#include "display/node_number.h"
#include "frames/hazard/pierce_frame.h"
#include "space/quad_tree_plane.h"

#include <limits>

namespace stage {

using base::Border;
using space::BaseInteraction;

PierceObject::PierceObject(rules::ILevel& level, base::Point place, std::uint32_t type, Kind kind)
    : BaseAnimatedObject(level, place, actors::SPIKE, level.planes().effects, level.planes().collision)
    , type_(type)
{
    std::shared_ptr<frames::PierceFrame> frame;
    if (kind == Kind::plain)
        frame = std::make_shared<frames::PierceFrame>(rules::TEAM_STATIC_OBJECT, type);
    else
        frame = hidden_ = std::make_shared<frames::HiddenPierceFrame>(rules::TEAM_STATIC_OBJECT, type);
    addGraphic(frame);
    addCollider(frame->collider())
        .addOutwardAction(std::make_shared<actors::DamageInteraction>(BaseInteraction::OPPONENT, std::numeric_limits<double>::max()));
    if (kind == Kind::watching)
        addCollider(hidden_->triggerCollider())
            .addOutwardAction(std::make_shared<BaseInteraction>(rules::INTERACTION_WITH_GROUND, BaseInteraction::SELF));
}

void PierceObject::showPierce()
{
    if (!hidden_)
        return;
    constexpr double WARNING = 0.7, OUT = 1.2, PULSES = 10;
    hidden_->anim1();
    timeline_.call(WARNING, [this] { hidden_->anim2(); });
    timeline_.add(WARNING,
        { .duration = (OUT - WARNING) / PULSES,
            .changes = { { display::number(*hidden_, display::Property::x), 3 } },
            .count = static_cast<int>(PULSES),
            .repeat = tween::Tween::Repeat::alternate });
    timeline_.call(OUT, [this] { hidden_->anim3(); });
    timeline_.call(3.2, [this] { hidden_->reset(); });
}

bool PierceObject::hurtsPlayer(bool isStickOnGround) const
{
    if (type_ & Border::TOP)
        return true;
    return type_ & Border::BOTTOM ? isStickOnGround : !isStickOnGround;
}

void PierceObject::reactToInteraction(const space::Contact& contact)
{
    if (contact.interaction.code() == rules::INTERACTION_WITH_GROUND)
        showPierce();
}

} // namespace stage
