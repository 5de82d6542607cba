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

    /// Nobody hears of its coming and going, unless this allows it.
    PreventDispatcher preventDispatcher { PreventDispatcher::PREVENT_ALL_EVENTS };

    BaseCoordination* snapTo() const { return snapTo_; }
    void setSnapTo(BaseCoordination* value) { snapTo_ = value; }

    /// The plane that shows and updates it. Set before `init` it is where the collection appears then.
    BasePlane* displayAt() const { return displayAt_; }
    void setDisplayAt(BasePlane* value);

    /// The object that it belongs to.
    IGameObject* owner() const { return owner_; }
    void setOwner(IGameObject* value) { owner_ = value; }

    /// It follows only after it was marked changed.
    bool updateOnceOnly() const { return updateOnceOnly_; }
    void setUpdateOnceOnly(bool value) { updateOnceOnly_ = value; }
    /// Place, turning, scale or facing have changed in the last update or since.
    bool hasChanged() const { return hasChanged_; }
    void setChanged(bool value) { hasChanged_ = value; }

    // While it follows a coordination these are refused, with a line in the log. A scale keeps the facing.
    void setX(double value) override;
    void setY(double value) override;
    void setRotation(double value) override;
    void setScaleX(double value) override;
    void setScaleY(double value) override;
    void setMirrorX(bool value);
    void setMirrorY(bool value);
    // The pivot is its own.
    void setPivotX(double value) override;
    void setPivotY(double value) override;

    /// The depth; no number until it is set or taken over.
    double z() const { return z_; }
    void setZ(double value);

    void setAlpha(double value) override;
    /// Use the activation rather than this: it decides anew whenever it changes.
    void setVisible(bool value) override;
    /// Tints every picture in it.
    void setColor(std::uint32_t color);

    /// Where a point of its plane lies on the stage.
    base::Point getGlobalPosition(double x, double y) const;

    /// Shown and updated.
    void setActivated(bool value) override;
    /// It appears on its plane.
    void init() override;
    void reset(Reset type = {}) override;
    bool update() override;
    /// Between two steps: the share of the last one that it has still to go.
    void glide(double rest) { glide_.draw(*this, rest); }

protected:
    void onAddedToStage() override;
    void onRemovedFromStage() override;

    /// Takes over what has changed of the coordination, and marks itself changed by it.
    void alignWithSnap();

private:
    friend class BasePlane;

    /// Whether it may be set by hand; what is new marks it changed.
    bool accepts(double before, double value);

    BaseCoordination* snapTo_;
    BasePlane* displayAt_ = nullptr;
    IGameObject* owner_ = nullptr;
    double z_ = std::numeric_limits<double>::quiet_NaN();
    bool updateOnceOnly_ = false;
    bool hasChanged_ = true;
    bool isShown_ = false; // on that plane
    bool isNew_ = true; // where it was before does not count
    Glide glide_;
};

} // namespace space
