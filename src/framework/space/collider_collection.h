#pragma once

#include "space/collider.h"
#include "space/frame_collection.h"

#include <span>

namespace space {

/// The colliders of a game object. When it moves, they take over its position, rotation, scale and mirroring. A change of
/// scale or mirroring alone waits for the next movement.
class ColliderCollection2D final : public FrameCollection2D {
public:
    using FrameCollection2D::FrameCollection2D;
    ~ColliderCollection2D() override;

    /// Adds a collider at the end, or at an index. The collider is first removed from its old collection.
    template <class Collider>
    Collider& add(std::shared_ptr<Collider> collider)
    {
        return addAt(std::move(collider), colliders_.size());
    }
    template <class Collider>
    Collider& addAt(std::shared_ptr<Collider> collider, std::size_t index)
    {
        insert(collider, index);
        return *collider;
    }
    /// Removes a collider, which then has no more contacts. If you call this while a contact is being handled, keep the
    /// collider alive until the step is over.
    void remove(RectCollider& collider);
    /// The first one is the object's main collider.
    std::span<const std::shared_ptr<RectCollider>> colliders() const { return colliders_; }
    void setColor(std::uint32_t color);

    /// Also activates or deactivates all colliders.
    void setActivated(bool value) override;
    /// Updates the rectangles of the colliders in the level, and marks those that have changed.
    bool update() override;

    /// Removes the colliders from the quad tree of their plane. The next update of the plane puts active ones in again.
    void resetAllDimensions();
    /// Whether `resetAllDimensions` was called since the last update.
    bool hasResetAllDimensions() const { return hasResetAllDimensions_; }

protected:
    /// Draws the colliders that are not switched off, each in its colour.
    void draw(display::Painter& painter, const display::DrawState& state) override;

private:
    void insert(std::shared_ptr<RectCollider> collider, std::size_t index);
    static void letGo(RectCollider& collider);
    void refreshRects();

    std::vector<std::shared_ptr<RectCollider>> colliders_;
    bool hasResetAllDimensions_ = false;
    bool hasNewCollider_ = false; ///< whether a new collider has no rectangle in the level yet
};

} // namespace space
