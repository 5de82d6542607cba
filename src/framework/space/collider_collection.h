#pragma once

#include "space/collider.h"

#include <span>

namespace space {

class BaseCoordination;
class BaseCollisionPlane;

/// The colliders of a game object. They follow its position, turning, scale and facing.
class ColliderCollection2D {
public:
    explicit ColliderCollection2D(BaseCoordination* snapTo = nullptr)
        : snapTo_(snapTo)
    {
    }
    ~ColliderCollection2D();
    ColliderCollection2D(const ColliderCollection2D&) = delete;
    ColliderCollection2D& operator=(const ColliderCollection2D&) = delete;

    template <class Collider>
    Collider& add(std::shared_ptr<Collider> collider)
    {
        addCollider(collider);
        return *collider;
    }
    /// The first one is the object's main collider.
    std::span<const std::shared_ptr<RectCollider>> colliders() const { return colliders_; }

    BaseCoordination* snapTo() const { return snapTo_; }
    void setSnapTo(BaseCoordination* value) { snapTo_ = value; }

    /// Hears of the contacts.
    IGameObject* owner() const { return owner_; }
    void setOwner(IGameObject* value) { owner_ = value; }

    /// The plane on which the colliders meet others.
    BaseCollisionPlane* displayAt() const { return displayAt_; }

    void setUpdateOnceOnly(bool value) { updateOnceOnly_ = value; }
    bool hasChanged() const { return hasChanged_; }
    void setChanged(bool value) { hasChanged_ = value; }

    /// Switches all colliders with it.
    bool isActivated() const { return isActivated_; }
    void setActivated(bool value);

    /// Follows the coordination; each collider learns whether its rectangle moved.
    bool update();

private:
    friend class BaseCollisionPlane;
    friend class QuadTreePlane;

    void addCollider(std::shared_ptr<RectCollider> collider);
    void alignWithSnap();
    void refreshRects();
    /// Takes the colliders out of the tree, to be filed anew.
    void resetAllDimensions();

    BaseCoordination* snapTo_;
    BaseCollisionPlane* displayAt_ = nullptr;
    IGameObject* owner_ = nullptr;
    std::vector<std::shared_ptr<RectCollider>> colliders_;
    double x_ = 0;
    double y_ = 0;
    double rotation_ = 0;
    double scaleX_ = 1; ///< negative: mirrored
    double scaleY_ = 1;
    bool isActivated_ = true;
    bool isAligned_ = false;
    bool updateOnceOnly_ = false;
    bool hasChanged_ = true;
    bool hasResetAllDimensions_ = false;
};

} // namespace space
