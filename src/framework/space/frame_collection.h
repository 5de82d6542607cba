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

/// The pictures of a game object. They follow its position, turning, scale and facing. The collection is a cycle of its own;
/// the plane that shows it updates it.
class FrameCollection2D : public display::Container, public cycle::Cycle {
public:
    /// The most that `setAlpha` allows.
    static constexpr double MAX_ALPHA = display::OPAQUE;

    explicit FrameCollection2D(BaseCoordination* snapTo = nullptr);
    ~FrameCollection2D() override;

    /// Decides whether its coming and going is told; at first it is not.
    PreventDispatcher preventDispatcher { PreventDispatcher::PREVENT_ALL_EVENTS };

    BaseCoordination* snapTo() const { return snapTo_; }
    void setSnapTo(BaseCoordination* value) { snapTo_ = value; }

    /// The plane that shows and updates it. If it is set before `init`, the collection appears there only then.
    BasePlane* displayAt() const { return displayAt_; }
    void setDisplayAt(BasePlane* value);

    /// The object that it belongs to.
    IGameObject* owner() const { return owner_; }
    void setOwner(IGameObject* value) { owner_ = value; }

    /// Whether it follows its object only after it was marked changed.
    bool updateOnceOnly() const { return updateOnceOnly_; }
    void setUpdateOnceOnly(bool value) { updateOnceOnly_ = value; }
    /// Whether place, turning, scale or facing have changed in the last update or since.
    bool hasChanged() const { return hasChanged_; }
    void setChanged(bool value) { hasChanged_ = value; }

    // While the collection follows a coordination, these are refused with a line in the log. A scale keeps the facing.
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

    /// The depth; NaN until it is set or taken over.
    double z() const { return z_; }
    void setZ(double value);

    void setAlpha(double value) override;
    /// Shows or hides the collection until its activation changes next. Use the activation rather than this.
    void setVisible(bool value) override;
    /// Tints every picture in it.
    void setColor(std::uint32_t color);

    /// Where a point of its plane lies on the stage.
    base::Point getGlobalPosition(double x, double y) const;

    /// Decides whether the collection is shown and updated.
    void setActivated(bool value) override;
    /// Puts the collection on its plane.
    void init() override;
    void reset(Reset type = {}) override;
    bool update() override;
    /// Draws it between two steps: `rest` is the share of the last one that it has still to go.
    void glide(double rest) { glide_.draw(*this, rest); }

protected:
    void onAddedToStage() override;
    void onRemovedFromStage() override;

    /// Takes over the changes of the coordination, and marks itself as changed.
    void alignWithSnap();

private:
    friend class BasePlane;

    /// Whether a value may be set by hand. A new one marks the collection as changed.
    bool accepts(double before, double value);

    BaseCoordination* snapTo_;
    BasePlane* displayAt_ = nullptr;
    IGameObject* owner_ = nullptr;
    double z_ = std::numeric_limits<double>::quiet_NaN();
    bool updateOnceOnly_ = false;
    bool hasChanged_ = true;
    bool isShown_ = false; // whether it is on that plane
    bool isNew_ = true; // the place where it was before does not count
    Glide glide_;
};

} // namespace space
