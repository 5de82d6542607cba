#pragma once

#include "cycle/cycle.h"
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

    /// The plane on which the colliders meet others. The collection joins it at `init`.
    BaseCollisionPlane* displayAt() const { return displayAt_; }
    void setDisplayAt(BaseCollisionPlane* value);

    bool updateOnceOnly() const { return updateOnceOnly_; }
    void setUpdateOnceOnly(bool value) { updateOnceOnly_ = value; }
    bool hasChanged() const { return hasChanged_; }
    void setChanged(bool value) { hasChanged_ = value; }

    bool isActivated() const { return cycle_.isActivated(); }
    void setActivated(bool value);
    bool isDisposed() const { return cycle_.isDisposed(); }
    bool isInited() const { return cycle_.isInited(); }

    void init();
    void reset(std::string_view type = {});
    /// Follows the coordination; each collider learns whether its rectangle moved.
    bool update();
    void dispose();

private:
    friend class BaseCollisionPlane;
    friend class QuadTreePlane;

    void addCollider(std::shared_ptr<RectCollider> collider);
    void alignWithSnap();
    void refreshRects();
    /// Takes the colliders out of the tree, to be filed anew.
    void resetAllDimensions();

    cycle::Cycle cycle_;
    BaseCoordination* snapTo_;
    BaseCollisionPlane* displayAt_ = nullptr;
    IGameObject* owner_ = nullptr;
    std::vector<std::shared_ptr<RectCollider>> colliders_;
    double x_ = 0;
    double y_ = 0;
    double rotation_ = 0;
    double scaleX_ = 1; ///< negative: mirrored
    double scaleY_ = 1;
    bool isAligned_ = false;
    bool updateOnceOnly_ = false;
    bool hasChanged_ = true;
    bool hasResetAllDimensions_ = false;
};

} // namespace space
