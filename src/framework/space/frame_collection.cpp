/*
 * Keeps a container of pictures in line with a coordination, or lets its values be set directly
 * when it follows none. `init` puts the collection on its plane, and each `update` remembers the
 * old position for the glide, then copies the coordination. The setters, `reset` and the alignment
 * share `hasChanged_`, which decides whether a collection that is updated once only does any work.
 */
#include "space/frame_collection.h"

#include "base/log.h"
#include "space/coordination.h"
#include "space/plane.h"

#include <algorithm>
#include <cmath>

namespace space {

FrameCollection2D::FrameCollection2D(BaseCoordination* snapTo)
    : snapTo_(snapTo)
{
    setTouchable(false);
    setAlpha(1);
}

FrameCollection2D::~FrameCollection2D()
{
    // No shared pointer to the collection can be made any more, so the plane gets a plain
    // reference.
    if (isShown_)
        displayAt_->forget(*this);
}

void FrameCollection2D::onAddedToStage()
{
    if (preventDispatcher.isEventTypeAllowed("addedToStage"))
        Container::onAddedToStage();
    else
        PreventDispatcher::showDebugMsg("addedToStage", name());
}

void FrameCollection2D::onRemovedFromStage()
{
    if (preventDispatcher.isEventTypeAllowed("removedFromStage"))
        Container::onRemovedFromStage();
    else
        PreventDispatcher::showDebugMsg("removedFromStage", name());
}

void FrameCollection2D::setDisplayAt(BasePlane* value)
{
    if (value == displayAt_)
        return;
    const auto self = weak_from_this().lock(); // keeps the collection alive: perhaps only the plane holds it
    // The old plane must be left while `displayAt_` still points to it.
    if (isShown_)
        displayAt_->removeVisualize(*this);
    displayAt_ = value;
}

// On false the setter must leave the container alone. The mark is only ever added here, so setting
// an equal value does not remove it.
bool FrameCollection2D::accepts(double before, double value)
{
    if (snapTo_) {
        base::log("[Quarn] Cannot set property. Shape collection is snapped to a coordination.");
        return false;
    }
    hasChanged_ |= value != before;
    return true;
}

void FrameCollection2D::setX(double value)
{
    if (accepts(x(), value))
        Container::setX(value);
}

void FrameCollection2D::setY(double value)
{
    if (accepts(y(), value))
        Container::setY(value);
}

void FrameCollection2D::setRotation(double value)
{
    if (accepts(rotation(), value))
        Container::setRotation(value);
}

void FrameCollection2D::setScaleX(double value)
{
    // The sign of the scale holds the mirroring: at -2, setting 3 gives -3.
    const double scale = scaleX() < 0 ? -value : value;
    if (accepts(scaleX(), scale))
        Container::setScaleX(scale);
}

void FrameCollection2D::setScaleY(double value)
{
    const double scale = scaleY() < 0 ? -value : value;
    if (accepts(scaleY(), scale))
        Container::setScaleY(scale);
}

void FrameCollection2D::setMirrorX(bool value)
{
    // Takes the size from the scale and the sign from `value`, so mirroring twice in a row still
    // gives -2 for 2.
    const double scale = std::copysign(scaleX(), value ? -1 : 1);
    if (accepts(scaleX(), scale))
        Container::setScaleX(scale);
}

void FrameCollection2D::setMirrorY(bool value)
{
    const double scale = std::copysign(scaleY(), value ? -1 : 1);
    if (accepts(scaleY(), scale))
        Container::setScaleY(scale);
}

void FrameCollection2D::setPivotX(double value)
{
    hasChanged_ |= value != pivotX();
    Container::setPivotX(value);
}

void FrameCollection2D::setPivotY(double value)
{
    hasChanged_ |= value != pivotY();
    Container::setPivotY(value);
}

void FrameCollection2D::setZ(double value)
{
    // The first depth always counts as a change, because NaN differs from every number. The next
    // alignment overwrites a depth set here.
    hasChanged_ |= value != z_;
    z_ = value;
}

void FrameCollection2D::setAlpha(double value)
{
    Container::setAlpha(std::min(value, MAX_ALPHA));
}

void FrameCollection2D::setVisible(bool value)
{
    base::log("[WARNING] Set visible of frame collection is not a good choice, since it will be affected when activate / inactivate.");
    Container::setVisible(value);
}

void FrameCollection2D::setColor(std::uint32_t color)
{
    for (const auto& child : children())
        child->setProperty(display::Property::color, double(color));
}

base::Point FrameCollection2D::getGlobalPosition(double x, double y) const
{
    // The point is in the coordinates of the parent, and without a parent it is returned as it is.
    return parent() ? parent()->localToStage({ x, y }) : base::Point { x, y };
}

void FrameCollection2D::setActivated(bool value)
{
    if (value == isActivated())
        return;
    // Stays set through a quick switch off until an update has used it.
    isNew_ |= value;
    Cycle::setActivated(value);
    Container::setVisible(value);
}

void FrameCollection2D::init()
{
    if (isInited())
        return;
    Cycle::init();
    // A shared pointer must already hold the collection here, so `init` cannot run from a
    // constructor.
    if (displayAt_)
        displayAt_->addVisualize(std::static_pointer_cast<FrameCollection2D>(shared_from_this()));
}

void FrameCollection2D::reset(Reset type)
{
    Cycle::reset(type);
    hasChanged_ = true;
}

void FrameCollection2D::alignWithSnap()
{
    const BaseCoordination& place = *snapTo_;
    const double toScaleX = place.isMirrorX() ? -place.scaleX() : place.scaleX();
    const double toScaleY = place.isMirrorY() ? -place.scaleY() : place.scaleY();
    if (x() == place.x() && y() == place.y() && z_ == place.z() && rotation() == place.rotation() && scaleX() == toScaleX
        && scaleY() == toScaleY)
        return;
    // The container's own setters are called because those of this class refuse values while it
    // follows a coordination.
    Container::setX(place.x());
    Container::setY(place.y());
    z_ = place.z();
    Container::setRotation(place.rotation());
    Container::setScaleX(toScaleX);
    Container::setScaleY(toScaleY);
    hasChanged_ = true;
}

bool FrameCollection2D::update()
{
    // This must come before the alignment, which moves the node, and before the early return, so
    // that a resting collection does not repeat its last glide.
    glide_.begin(*this);
    if (std::exchange(isNew_, false))
        glide_.interrupt();
    // A moved coordination alone does not wake such a collection; somebody has to mark it as
    // changed.
    if (updateOnceOnly_ && !hasChanged_)
        return false;
    // Cleared before the alignment, so that a change found there remains visible after the update.
    hasChanged_ = false;
    if (snapTo_)
        alignWithSnap();
    if (updateOnceOnly_)
        hasChanged_ = false; // otherwise the alignment would cause another update
    return true;
}

} // namespace space
