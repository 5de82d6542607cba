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

    template <class Collider>
    Collider& add(std::shared_ptr<Collider> collider)
    {
        addCollider(collider);
        return *collider;
    }
    /// The first one is the object's main collider.
    std::span<const std::shared_ptr<RectCollider>> colliders() const { return colliders_; }
    void setColor(std::uint32_t color);

    /// Switches all colliders with it.
    void setActivated(bool value) override;
    /// Each collider learns whether its rectangle moved.
    bool update() override;

    /// Takes the colliders out of the tree, to be filed anew.
    void resetAllDimensions();
    /// That has happened since the last update.
    bool hasResetAllDimensions() const { return hasResetAllDimensions_; }

protected:
    /// The colliders that take part, each in its colour.
    void draw(display::Painter& painter, const display::DrawState& state) override;

private:
    void addCollider(std::shared_ptr<RectCollider> collider);
    void refreshRects();

    std::vector<std::shared_ptr<RectCollider>> colliders_;
    bool hasResetAllDimensions_ = false;
};

} // namespace space
