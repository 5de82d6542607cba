#pragma once

#include "cycle/cycle.h"
#include "display/container.h"
#include "space/glide.h"
#include "space/prevent_dispatcher.h"

#include <limits>

namespace space {

class BaseCoordination;
class BasePlane;
class IGameObject;

/// The pictures of a game object. They follow its position, rotation, scale and mirroring. The plane that shows the
/// collection also updates it.
class FrameCollection2D : public display::Container, public cycle::Cycle {
public:
    /// The most that `setAlpha` allows.
    static constexpr double MAX_ALPHA = display::OPAQUE;

    explicit FrameCollection2D(BaseCoordination* snapTo = nullptr);
    ~FrameCollection2D() override;

    /// Decides whether the collection signals that it was added to the stage or removed from it. At first it does not.
    PreventDispatcher preventDispatcher { PreventDispatcher::PREVENT_ALL_EVENTS };

    BaseCoordination* snapTo() const { return snapTo_; }
    void setSnapTo(BaseCoordination* value) { snapTo_ = value; }

    /// The plane that shows and updates the collection. Set it before `init`, which puts the collection there. Later, call
    /// `addVisualize` of the new plane instead.
    BasePlane* displayAt() const { return displayAt_; }
    void setDisplayAt(BasePlane* value);

    /// The object to which the collection belongs.
    IGameObject* owner() const { return owner_; }
    void setOwner(IGameObject* value) { owner_ = value; }

    /// Whether the collection is updated only after it was marked as changed.
    bool updateOnceOnly() const { return updateOnceOnly_; }
    void setUpdateOnceOnly(bool value) { updateOnceOnly_ = value; }
    /// Whether the collection has changed since its latest update began.
    bool hasChanged() const { return hasChanged_; }
    void setChanged(bool value) { hasChanged_ = value; }

    // While the collection follows a coordination, it copies these values from there, and setting them only writes a line
    // to the log. Setting the scale keeps the mirroring.
    void setX(double value) override;
    void setY(double value) override;
    void setRotation(double value) override;
    void setScaleX(double value) override;
    void setScaleY(double value) override;
    void setMirrorX(bool value);
    void setMirrorY(bool value);
    // The pivot can always be set.
    void setPivotX(double value) override;
    void setPivotY(double value) override;

    /// The depth; NaN until it is set or copied from the coordination.
    double z() const { return z_; }
    void setZ(double value);

    void setAlpha(double value) override;
    /// Shows or hides the collection until its activation changes next. Prefer `setActivated`.
    void setVisible(bool value) override;
    /// Tints every picture in the collection.
    void setColor(std::uint32_t color);

    /// Converts a point of the plane to a position on the stage.
    base::Point getGlobalPosition(double x, double y) const;

    /// Decides whether the collection is shown and updated.
    void setActivated(bool value) override;
    /// Puts the collection on its plane.
    void init() override;
    void reset(Reset type = {}) override;
    bool update() override;
    /// Makes the collection appear between its last two positions. `rest` is the share of the way that is still ahead.
    void glide(double rest) { glide_.draw(*this, rest); }

protected:
    void onAddedToStage() override;
    void onRemovedFromStage() override;

    /// Copies position, rotation, scale and mirroring from the coordination. Marks the collection as changed if one
    /// differs.
    void alignWithSnap();

private:
    friend class BasePlane;

    /// Whether a value may be set directly. A new value marks the collection as changed.
    bool accepts(double before, double value);

    BaseCoordination* snapTo_;
    BasePlane* displayAt_ = nullptr;
    IGameObject* owner_ = nullptr;
    double z_ = std::numeric_limits<double>::quiet_NaN();
    bool updateOnceOnly_ = false;
    bool hasChanged_ = true;
    bool isShown_ = false; // whether the collection is on `displayAt_`
    bool isNew_ = true; // whether the collection has just appeared, so that it must not glide from its old place
    Glide glide_;
};

} // namespace space
