/*
 * Keeps coordinations inside rectangles. `Boundary2D` uses `activeRect_` to tell where a point
 * lies and `rect_` to push its targets back; the two differ for cameras, whose centre must stay
 * away from the edges of the level. A push is queued with `moveBy` and takes effect when the
 * coordination is next updated, or at once through `updateTargets`. `MultiBoundary2D` holds one
 * boundary for each area, picks the one that contains the point, and lets that one do the pushing.
 */
#include "space/boundary.h"

#include "base/border.h"
#include "base/log.h"
#include "display/stage.h"
#include "space/camera.h"
#include "space/frame_collection.h"

#include <algorithm>

namespace space {

namespace {

    /// The move that brings a value into the range. If `from` is greater than `to`, it leads to the middle between them.
    double wayInto(double value, double from, double to)
    {
        if (from > to)
            from = to = (from + to) / 2;
        return std::clamp(value, from, to) - value;
    }

    /// The bit of the side on which a value lies beyond the range.
    std::uint32_t sideOf(double value, double from, double to, std::uint32_t before, std::uint32_t behind)
    {
        if (value > to)
            return behind;
        return value < from ? before : 0;
    }

    /// Shrinks a range to the positions that the centre of a view can have. Only the middle remains if the view covers the
    /// range.
    void shrink(double& start, double& length, double view)
    {
        // With a view of 800, a range from 0 to 300 becomes 150 with length 1, while a range from
        // 0 to 2000 becomes 400 to 1600. The length of 1 keeps the rectangle from being empty.
        if (view >= length) {
            start += length / 2;
            length = 1;
        } else {
            start += view / 2;
            length -= view;
        }
    }

    base::Rectangle viewCentres(base::Rectangle area, double scale)
    {
        const display::Stage& stage = display::Stage::current();
        // Dividing by the scale turns stage pixels into level units: at scale 2, a stage 800 wide
        // shows 400 units of the level.
        shrink(area.x, area.width, stage.width() / scale);
        shrink(area.y, area.height, stage.height() / scale);
        return area;
    }

    /// The target itself, or the coordination that it follows if it is a frame collection. Null if there is none.
    BaseCoordination* coordinationOf(cycle::Cycle& target)
    {
        const auto* pictures = dynamic_cast<FrameCollection2D*>(&target);
        return pictures ? pictures->snapTo() : dynamic_cast<BaseCoordination*>(&target);
    }

} // namespace

Boundary2D Boundary2D::createBoundaryWith(const base::Rectangle& rect, double paddingX, double paddingY)
{
    return Boundary2D({ rect.x + paddingX, rect.y + paddingY, rect.width - 2 * paddingX, rect.height - 2 * paddingY });
}

Boundary2D Boundary2D::createScreenBoundary()
{
    return Boundary2D({ 0, 0, display::Stage::current().width(), display::Stage::current().height() });
}

Boundary2D Boundary2D::createCameraBoundary(double width, double height)
{
    const base::Rectangle area { 0, 0, width, height };
    return { area, viewCentres(area, 1) };
}

std::uint32_t Boundary2D::getOutBorder(double x, double y) const
{
    using base::Border;
    // The axes are tested separately, so a point beyond a corner gets two bits, such as `LEFT` and
    // `TOP`. A point exactly on an edge gets none.
    return sideOf(x, activeRect_.x, activeRect_.right(), Border::LEFT, Border::RIGHT)
        | sideOf(y, activeRect_.y, activeRect_.bottom(), Border::TOP, Border::BOTTOM);
}

void Boundary2D::restrictXAxis(BaseCoordination& coordination, double offsetX) const
{
    // `moveTo` places the object at once. `moveBy` would wait for the next update and count in `recordMovement`.
    if (coordination.x() > activeRect_.right())
        coordination.moveTo(activeRect_.right() - offsetX, coordination.y());
    else if (coordination.x() < activeRect_.x)
        coordination.moveTo(activeRect_.x + offsetX, coordination.y());
}

void Boundary2D::restrictYAxis(BaseCoordination& coordination, double offsetY) const
{
    if (coordination.y() > activeRect_.bottom())
        coordination.moveTo(coordination.x(), activeRect_.bottom() - offsetY);
    else if (coordination.y() < activeRect_.y)
        coordination.moveTo(coordination.x(), activeRect_.y + offsetY);
}

void Boundary2D::restrictByStage(double scale)
{
    // This starts from the current `rect_`, so every call shrinks it further, also after
    // `createCameraBoundary`, which has already shrunk it for scale 1. `activeRect_` keeps its
    // size.
    rect_ = viewCentres(rect_, scale);
}

void Boundary2D::limitCoordination(BaseCoordination& coordination)
{
    limitList_.push_back(&coordination);
}

void Boundary2D::limitShapeCollection(FrameCollection2D& shapeCollection)
{
    limitList_.push_back(&shapeCollection);
}

bool Boundary2D::update()
{
    for (cycle::Cycle* target : limitList_) {
        // Disposed targets stay in the list and are passed over, so their objects must still
        // exist.
        BaseCoordination* coordination = target->isDisposed() ? nullptr : coordinationOf(*target);
        if (!coordination)
            continue;
        base::Point point = coordination->position();
        base::Point half;
        // For a collection, the centre and half the size of its bounds replace the point, so that
        // its edges and not its coordination stay inside.
        if (const auto* pictures = dynamic_cast<FrameCollection2D*>(target)) {
            const base::Rectangle bounds = pictures->bounds();
            half = { bounds.width / 2, bounds.height / 2 };
            point = { bounds.x + half.x, bounds.y + half.y };
        }
        // Half the size narrows the range for the centre. In a `rect_` from 0 to 100, a collection
        // 40 wide may have its centre from 20 to 80. One that is 140 wide gives 70 to 30, and
        // `wayInto` then centres it at 50.
        const double x = wayInto(point.x, rect_.x + half.x, rect_.right() - half.x);
        const double y = wayInto(point.y, rect_.y + half.y, rect_.bottom() - half.y);
        if (x == 0 && y == 0)
            continue;
        // A coordination that follows another one takes its place from there, so it is reported
        // instead of pushed.
        if (coordination->snapTo())
            base::log("[Quarn] Not support coordination that snap to others.");
        else
            coordination->moveBy(x, y);
    }
    return true;
}

void Boundary2D::updateTargets()
{
    for (cycle::Cycle* target : limitList_) {
        if (BaseCoordination* coordination = coordinationOf(*target))
            coordination->update();
        else if (!dynamic_cast<FrameCollection2D*>(target))
            base::log("[Quarn] Not supported type.");
    }
}

MultiBoundary2D::MultiBoundary2D(BaseCoordination& coordination, std::span<const base::Rectangle> areas)
    : coordination_(coordination)
{
    // Every boundary gets the same target, but just the current one is updated, so the areas do
    // not pull against each other.
    for (const base::Rectangle& area : areas)
        list_.emplace_back(std::make_unique<Boundary2D>(area))->limitCoordination(coordination);
}

base::Rectangle MultiBoundary2D::activeRect() const
{
    base::Rectangle all;
    for (const auto& boundary : list_)
        all = all.united(boundary->activeRect());
    return all;
}

base::Rectangle MultiBoundary2D::rect() const
{
    base::Rectangle all;
    for (const auto& boundary : list_)
        all = all.united(boundary->rect());
    return all;
}

void MultiBoundary2D::restrictByStage(double scale)
{
    for (const auto& boundary : list_)
        boundary->restrictByStage(scale);
}

void MultiBoundary2D::offset(double x, double y)
{
    // `activeRect` stays in place, so an offset changes where targets are kept but not which area
    // is current.
    for (const auto& boundary : list_) {
        boundary->rect().x += x;
        boundary->rect().y += y;
    }
}

void MultiBoundary2D::init()
{
    Cycle::init();
    for (const auto& boundary : list_)
        boundary->init();
}

bool MultiBoundary2D::update()
{
    const auto* camera = dynamic_cast<Camera*>(&coordination_);
    const BaseCoordination& point = camera && camera->target() ? *camera->target() : coordination_;
    const Work work(work_);
    const auto holdsPoint = [&](const auto& boundary) { return boundary->isActive(point.x(), point.y()); };
    // The current area is kept as long as it holds the point, which prevents flicker where areas
    // overlap. With areas from 0 to 100 and from 80 to 200, a point coming from 50 stays in the
    // first at 90, and one coming from 150 stays in the second there. Otherwise the first match in
    // list order wins.
    if (!currentBoundary_ || !holdsPoint(currentBoundary_)) {
        const auto next = std::ranges::find_if(list_, holdsPoint);
        if (next != list_.end()) {
            currentBoundary_ = next->get();
            if (onSwappingBoundaryFunc)
                onSwappingBoundaryFunc();
        } else if (onFailToBoundFunc) {
            // The area just left remains current, so the update below still pulls the coordination
            // back into it.
            onFailToBoundFunc(coordination_, currentBoundary_);
        }
    }
    // The callbacks above may interrupt this cycle, and then the boundary must not be updated any
    // more.
    if (work.isInterrupted())
        return false;
    if (currentBoundary_ && needRestrictTarget)
        currentBoundary_->update();
    return true;
}

} // namespace space
