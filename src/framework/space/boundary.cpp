#include "space/boundary.h"

#include "base/border.h"
#include "base/log.h"
#include "space/camera.h"

#include <algorithm>

namespace space {

namespace {

    /// How far a value must move to lie in the range.
    double wayInto(double value, double from, double to) { return std::clamp(value, from, to) - value; }

    /// The bit of the side on which a value lies beyond the range.
    std::uint32_t sideOf(double value, double from, double to, std::uint32_t before, std::uint32_t behind)
    {
        if (value > to)
            return behind;
        return value < from ? before : 0;
    }

    /// A view as large as the area leaves one position.
    void shrink(double& start, double& length, double view)
    {
        if (view >= length) {
            start += length / 2;
            length = 1;
        } else {
            start += view / 2;
            length -= view;
        }
    }

    template <class Member>
    base::Rectangle unite(const std::vector<Boundary2D>& list, Member member)
    {
        base::Rectangle all;
        for (const Boundary2D& boundary : list)
            all = all.united((boundary.*member)());
        return all;
    }

} // namespace

Boundary2D Boundary2D::createBoundaryWith(const base::Rectangle& rect, double paddingX, double paddingY)
{
    return Boundary2D({ rect.x + paddingX, rect.y + paddingY, rect.width - 2 * paddingX, rect.height - 2 * paddingY });
}

Boundary2D Boundary2D::createScreenBoundary(const Camera& camera)
{
    return Boundary2D({ 0, 0, camera.stageWidth(), camera.stageHeight() });
}

Boundary2D Boundary2D::createCameraBoundary(const Camera& camera, double width, double height)
{
    Boundary2D boundary({ 0, 0, width, height });
    boundary.restrictByView(camera.stageWidth(), camera.stageHeight());
    return boundary;
}

std::uint32_t Boundary2D::getOutBorder(double x, double y) const
{
    using base::Border;
    return sideOf(x, activeRect_.x, activeRect_.right(), Border::LEFT, Border::RIGHT)
        | sideOf(y, activeRect_.y, activeRect_.bottom(), Border::TOP, Border::BOTTOM);
}

void Boundary2D::restrictXAxis(BaseCoordination& coordination, double offset) const
{
    // At once: a push would be taken for speed, and he would slide back.
    if (coordination.x() > activeRect_.right())
        coordination.moveTo(activeRect_.right() - offset, coordination.y());
    else if (coordination.x() < activeRect_.x)
        coordination.moveTo(activeRect_.x + offset, coordination.y());
}

void Boundary2D::restrictYAxis(BaseCoordination& coordination, double offset) const
{
    if (coordination.y() > activeRect_.bottom())
        coordination.moveTo(coordination.x(), activeRect_.bottom() - offset);
    else if (coordination.y() < activeRect_.y)
        coordination.moveTo(coordination.x(), activeRect_.y + offset);
}

void Boundary2D::offset(double x, double y)
{
    rect_.x += x;
    rect_.y += y;
}

void Boundary2D::restrictByView(double viewWidth, double viewHeight)
{
    shrink(rect_.x, rect_.width, viewWidth);
    shrink(rect_.y, rect_.height, viewHeight);
}

void Boundary2D::limit(BaseCoordination& coordination) const
{
    const double x = wayInto(coordination.x(), rect_.x, rect_.right());
    const double y = wayInto(coordination.y(), rect_.y, rect_.bottom());
    if (x == 0 && y == 0)
        return;
    if (coordination.snapTo())
        base::log("[Quarn] Not support coordination that snap to others.");
    else
        coordination.moveBy(x, y);
}

MultiBoundary2D::MultiBoundary2D(Camera& camera, std::span<const base::Rectangle> areas)
    : camera_(camera)
    , list_(areas.begin(), areas.end())
{
}

base::Rectangle MultiBoundary2D::activeRect() const
{
    return unite(list_, &Boundary2D::activeRect);
}

base::Rectangle MultiBoundary2D::rect() const
{
    return unite(list_, &Boundary2D::rect);
}

void MultiBoundary2D::restrictByStage(double scale)
{
    for (Boundary2D& boundary : list_)
        boundary.restrictByView(camera_.stageWidth() / scale, camera_.stageHeight() / scale);
}

void MultiBoundary2D::offset(double x, double y)
{
    for (Boundary2D& boundary : list_)
        boundary.offset(x, y);
}

bool MultiBoundary2D::update()
{
    const BaseCoordination& point = camera_.target() ? *camera_.target() : camera_;
    const auto holdsPoint = [&](const Boundary2D& boundary) { return boundary.isActive(point.x(), point.y()); };
    if (!current_ || !holdsPoint(*current_)) {
        const auto next = std::ranges::find_if(list_, holdsPoint);
        if (next != list_.end()) {
            current_ = &*next;
            if (onSwappingBoundaryFunc)
                onSwappingBoundaryFunc();
        } else if (onFailToBoundFunc) {
            onFailToBoundFunc(current_);
        }
    }
    if (current_ && needRestrictTarget)
        current_->limit(camera_);
    return true;
}

} // namespace space
