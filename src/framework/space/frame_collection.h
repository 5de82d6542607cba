#pragma once

#include "space/glide.h"

#include "display/container.h"

namespace space {

class BaseCoordination;
class BasePlane;

/// The pictures of a game object. They follow its position, turning, scale and facing.
class FrameCollection2D : public display::Container {
public:
    explicit FrameCollection2D(BaseCoordination* snapTo = nullptr);

    BaseCoordination* snapTo() const { return snapTo_; }
    void setSnapTo(BaseCoordination* value) { snapTo_ = value; }

    /// The plane that shows and updates it.
    BasePlane* displayAt() const { return displayAt_; }

    /// It follows only after it was marked changed.
    void setUpdateOnceOnly(bool value) { updateOnceOnly_ = value; }
    void setChanged(bool value) { hasChanged_ = value; }

    /// Shown and updated. Use this rather than its visibility.
    bool isActivated() const { return isActivated_; }
    void setActivated(bool value);

    /// Tints every picture in it.
    void setColor(std::uint32_t color);

    bool update();
    /// Between two steps: the share of the last one that it has still to go.
    void glide(double rest) { glide_.draw(*this, rest); }

private:
    friend class BasePlane;

    BaseCoordination* snapTo_;
    BasePlane* displayAt_ = nullptr;
    bool isActivated_ = true;
    bool updateOnceOnly_ = false;
    bool hasChanged_ = true;
    bool isNew_ = true; // where it was before does not count
    Glide glide_;
};

} // namespace space
