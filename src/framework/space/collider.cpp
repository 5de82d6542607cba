#include "space/collider.h"

#include "base/counter_utils.h"
#include "space/collider_collection.h"
#include "space/collision_rect.h"
#include "space/game_object.h"
#include "space/interaction.h"
#include "space/quad_tree.h"
#include "space/static_grid_plane.h"

#include <algorithm>
#include <bit>
#include <stdexcept>

namespace space {

namespace {

    base::CounterUtils colliderUids;

} // namespace

RectCollider::RectCollider(std::uint32_t teamCode, double width, double height, std::uint32_t color)
    : rect_ { 0, 0, width, height }
    , adjustTeamCode_(teamCode)
    , teamCode_(teamCode)
    , shape_ { 0, 0, width, height }
    , madeWidth_(width)
    , madeHeight_(height)
    , uid_(colliderUids.newUID())
    , color_(color)
{
}

RectCollider::~RectCollider()
{
    removeFromNode();
    leaveGrid();
    if (ground_)
        ground_->removeCollider(*this);
}

void RectCollider::setShape(const base::Rectangle& value)
{
    if (value == shape_)
        return;
    shape_ = value;
    setChanged(true);
}

void RectCollider::offset(double dx, double dy)
{
    setShape({ shape_.x + dx, shape_.y + dy, shape_.width, shape_.height });
}

void RectCollider::inflate(double dx, double dy)
{
    setShape({ shape_.x - dx, shape_.y - dy, shape_.width + 2 * dx, shape_.height + 2 * dy });
}

std::array<base::Point, 4> RectCollider::corners() const
{
    return { { { shape_.x, shape_.y }, { shape_.right(), shape_.y }, { shape_.right(), shape_.bottom() }, { shape_.x, shape_.bottom() } } };
}

void RectCollider::setPathId(std::uint32_t value)
{
    if (pathId_ > 0)
        throw std::logic_error("Already has uid.");
    pathId_ = value;
}

void RectCollider::setChanged(bool value)
{
    hasDimensionChanged_ = value;
    if (value && collection_)
        collection_->setChanged(true);
}

void RectCollider::removeFromNode()
{
    if (node_)
        node_->removeItem(*this);
}

void RectCollider::leaveGrid()
{
    if (grid_)
        grid_->forget([this](const RectCollider* other) { return other == this; });
}

void RectCollider::resetDimension()
{
    removeFromNode();
    level_ = segment_ = -1;
    setChanged(true);
}

bool RectCollider::setDimension(int maxLevel, std::uint32_t topLeftSegment, std::uint32_t bottomRightSegment)
{
    // Each level adds two bits to a cell's number. `up` is how many levels to go up until both corners lie in the same
    // cell. Level 0 still has four cells, so a collider may lie in several of them. This does no harm, because a collider
    // on level 0 is tested against all others.
    const int up = std::min(int(std::bit_width(topLeftSegment ^ bottomRightSegment) + 1) / 2, maxLevel);
    const int level = maxLevel - up;
    const int segment = int(topLeftSegment >> 2 * up);
    if (level == level_ && segment == segment_)
        return false;
    removeFromNode();
    level_ = level;
    segment_ = segment;
    return true;
}

void RectCollider::setTeamCode(std::uint32_t value)
{
    teamCode_ = value;
    refreshTeam();
}

void RectCollider::refreshTeam()
{
    adjustTeamCode_ = isActivated_ && isSwitchedOn() ? teamCode_ : NO_TEAM;
    if (node_)
        node_->updateTeam(*this);
}

void RectCollider::setActivated(bool value)
{
    isActivated_ = value;
    refreshTeam();
}

void RectCollider::setLifeCycle(int value)
{
    lifeCycle_ = value;
    if (value >= 0)
        switchOff();
    else if (value == -1)
        switchOn();
}

void RectCollider::setCurrentLifeCycle(int value)
{
    currentLifeCycle_ = value;
    refreshTeam();
}

void RectCollider::switchOn()
{
    if (!isSwitchedOn())
        setCurrentLifeCycle(lifeCycle_);
}

void RectCollider::switchOff()
{
    if (isSwitchedOn())
        setCurrentLifeCycle(0);
}

void RectCollider::spendLifeCycle()
{
    if (currentLifeCycle_ > 0)
        setCurrentLifeCycle(currentLifeCycle_ - 1);
}

RectCollider& RectCollider::addInwardAction(std::shared_ptr<IInteraction> action)
{
    inwardActionCode_ |= action->code();
    if (action->target() != IInteraction::NONE)
        inwardList_.push_back(std::move(action));
    return *this;
}

RectCollider& RectCollider::addOutwardAction(std::shared_ptr<IInteraction> action)
{
    outwardActionCode_ |= action->code();
    if (action->target() != IInteraction::NONE)
        outwardList_.push_back(std::move(action));
    return *this;
}

RectCollider& RectCollider::addInwardAction(std::uint32_t codes)
{
    return addInwardAction(std::make_shared<BaseInteraction>(codes));
}

RectCollider& RectCollider::addOutwardAction(std::uint32_t codes)
{
    return addOutwardAction(std::make_shared<BaseInteraction>(codes));
}

IGameObject* RectCollider::owner() const
{
    return collection_ ? collection_->owner() : nullptr;
}

void RectCollider::applyInteractions(std::uint32_t in, std::uint32_t out, IGameObject& other, const CollisionRect& result)
{
    IGameObject& self = *owner();
    if (in)
        deliver(inwardList_, in, self, other, result);
    if (out)
        deliver(outwardList_, out, self, other, result);
}

void RectCollider::deliver(const Interactions& list, std::uint32_t code, IGameObject& self, IGameObject& other, const CollisionRect& result)
{
    // A reaction may add interactions. They count from the next contact.
    for (std::size_t i = 0, count = list.size(); i < count; ++i) {
        IInteraction& interaction = *list[i];
        if (!(interaction.code() & code) || interaction.target() == IInteraction::NONE)
            continue;
        if (interaction.target() == IInteraction::SELF)
            self.reactToInteraction({ other, *this, interaction, result });
        else
            other.reactToInteraction({ self, *this, interaction, result.seenFromOther() });
    }
}

} // namespace space
