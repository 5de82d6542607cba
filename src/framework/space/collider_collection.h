#pragma once

#include "space/collider.h"
#include "space/frame_collection.h"

#include <span>

namespace space {

/// The colliders of a game object. They follow its position, turning, scale and facing once it moves; turning round on the
/// spot leaves them where they were.
class ColliderCollection2D final : public FrameCollection2D {
public:
    using FrameCollection2D::FrameCollection2D;
    ~ColliderCollection2D() override;

    /// Adds a collider behind the others, or at an index. It leaves its old collection first.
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
    /// Removes a collider, which then meets nobody any more. If that happens in a reaction, the caller must keep the collider
    /// until the step is over.
    void remove(RectCollider& collider);
    /// The first one is the object's main collider.
    std::span<const std::shared_ptr<RectCollider>> colliders() const { return colliders_; }
    void setColor(std::uint32_t color);

    /// Switches all colliders with it.
    void setActivated(bool value) override;
    /// Tells each collider whether its rectangle has moved.
    bool update() override;

    /// Takes the colliders out of the tree, to be filed anew.
    void resetAllDimensions();
    /// Whether `resetAllDimensions` was called since the last update.
    bool hasResetAllDimensions() const { return hasResetAllDimensions_; }

protected:
    /// Draws the colliders that take part, each in its colour.
    void draw(display::Painter& painter, const display::DrawState& state) override;

private:
    void insert(std::shared_ptr<RectCollider> collider, std::size_t index);
    static void letGo(RectCollider& collider);
    void refreshRects();

    std::vector<std::shared_ptr<RectCollider>> colliders_;
    bool hasResetAllDimensions_ = false;
    bool hasNewCollider_ = false; ///< a new collider has no place yet
};

} // namespace space
