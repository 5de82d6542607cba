#include "space/collider_collection.h"

#include "space/collision_plane.h"
#include "space/coordination.h"

#include <algorithm>
#include <cmath>

namespace space {

ColliderCollection2D::~ColliderCollection2D()
{
    if (displayAt_)
        displayAt_->removeVisualize(*this);
    for (const auto& collider : colliders_)
        collider->collection_ = nullptr;
}

void ColliderCollection2D::addCollider(std::shared_ptr<RectCollider> collider)
{
    collider->collection_ = this;
    collider->isActivated_ = isActivated();
    collider->refreshTeam();
    collider->resetDimension();
    colliders_.push_back(std::move(collider));
}

void ColliderCollection2D::setActivated(bool value)
{
    isActivated_ = value;
    for (const auto& collider : colliders_)
        collider->setActivated(value);
}

bool ColliderCollection2D::update()
{
    if (updateOnceOnly_ && !hasChanged_)
        return false;
    hasChanged_ = false;
    if (snapTo_ && (!isAligned_ || snapTo_->hasMovement()))
        alignWithSnap();
    if (hasChanged_)
        refreshRects();
    hasResetAllDimensions_ = false;
    return true;
}

void ColliderCollection2D::alignWithSnap()
{
    const auto follow = [this](double& member, double value) {
        hasChanged_ |= member != value;
        member = value;
    };
    hasChanged_ |= !isAligned_;
    isAligned_ = true;
    follow(x_, snapTo_->x());
    follow(y_, snapTo_->y());
    follow(rotation_, snapTo_->rotation());
    follow(scaleX_, snapTo_->isMirrorX() ? -snapTo_->scaleX() : snapTo_->scaleX());
    follow(scaleY_, snapTo_->isMirrorY() ? -snapTo_->scaleY() : snapTo_->scaleY());
}

void ColliderCollection2D::refreshRects()
{
    for (auto i = colliders_.rbegin(); i != colliders_.rend(); ++i) {
        RectCollider& collider = **i;
        const base::Rectangle box = collider.bounds();
        double left = scaleX_ * box.x;
        double right = scaleX_ * box.right();
        double top = scaleY_ * box.y;
        double bottom = scaleY_ * box.bottom();
        if (rotation_ != 0) {
            // The box around the four turned corners.
            const double cosine = std::cos(rotation_);
            const double sine = std::sin(rotation_);
            const auto [minimumX, maximumX] = std::minmax(
                { left * cosine - top * sine, right * cosine - top * sine, left * cosine - bottom * sine, right * cosine - bottom * sine });
            const auto [minimumY, maximumY] = std::minmax(
                { left * sine + top * cosine, right * sine + top * cosine, left * sine + bottom * cosine, right * sine + bottom * cosine });
            left = minimumX;
            right = maximumX;
            top = minimumY;
            bottom = maximumY;
        }
        if (left > right)
            std::swap(left, right);
        if (top > bottom)
            std::swap(top, bottom);
        left += x_;
        right += x_;
        top += y_;
        bottom += y_;
        const base::Rectangle rect { left, top, right - left, bottom - top };
        collider.hasDimensionChanged_ = rect != collider.rect_;
        collider.rect_ = rect;
    }
}

void ColliderCollection2D::resetAllDimensions()
{
    for (const auto& collider : colliders_)
        collider->resetDimension();
    hasChanged_ = true;
    hasResetAllDimensions_ = true;
}

} // namespace space
