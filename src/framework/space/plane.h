#pragma once

#include "space/frame_collection.h"

namespace level {
class BaseGameScreen;
}

namespace space {

/// What a plane does to all that it shows.
struct Filter {
    std::uint32_t flash = 0; ///< light that is added, in 0xRRGGBB
    double saturation = 1; ///< 0: grey
    bool isGlowing = false; ///< its light is added to what lies below
};

/// One layer of a level's picture. The camera moves it as a whole.
class BasePlane : public display::Container {
public:
    /// The scroll ratios set how fast the plane scrolls: 1 as fast as the level, 0 not at all.
    explicit BasePlane(double scale = 1, double hScrollRatio = 1, double vScrollRatio = 1);
    ~BasePlane() override;

    double scale() const { return scale_; }
    void setScale(double value);
    double hScrollSpeed() const { return hScrollSpeed_; }
    double vScrollSpeed() const { return vScrollSpeed_; }
    void setHScrollSpeed(double value) { hScrollSpeed_ = value; }
    void setVScrollSpeed(double value) { vScrollSpeed_ = value; }

    /// The screen that holds the plane, or null. Only the screen sets this.
    level::BaseGameScreen* showIn() const { return showIn_; }
    void setShowIn(level::BaseGameScreen* value) { showIn_ = value; }
    /// Whether the plane is updated in each step rather than once per displayed frame.
    bool forCollisionCheck() const { return forCollisionCheck_; }
    void setForCollisionCheck(bool value) { forCollisionCheck_ = value; }

    /// Whether the plane is updated and moved.
    bool isActivated() const { return isActivated_; }
    void setActivated(bool value) { isActivated_ = value; }
    /// Resets the filter and initialises the collections. Only the first call does this.
    void init();
    bool isInited() const { return isInited_; }
    /// Ends the plane. The screen removes it at the next update, and no more collections can be added.
    void dispose() { isDisposed_ = true; }
    bool isDisposed() const { return isDisposed_; }

    void setFilter(const Filter& filter = {});
    /// Mirrors the plane across the stage.
    void setInvertX(bool isInvert);
    /// Adds an area on top of what is there, so that touches on it reach the plane.
    void addTouchArea(double width, double height, double alpha = 0);
    /// Clips the plane to the area of this size that now lies at the top left corner of the stage. The area then moves with
    /// the plane. `offset` is added to its position and size, in the plane's own coordinates.
    void clip(double width, double height, const base::Rectangle& offset = {});
    using display::Container::clip;
    /// An order for sorting nodes by y: a node further down comes later.
    static bool sortOnYFunc(const display::Node& a, const display::Node& b) { return a.y() < b.y(); }

    /// Shows a collection on top of the others. The collection is first removed from its former plane.
    virtual void addVisualize(std::shared_ptr<FrameCollection2D> collection);
    /// Removes a collection. This changes the order of the updates: the last collection moves to the free place.
    virtual void removeVisualize(FrameCollection2D& collection);

    /// Lets the collections follow their objects.
    virtual void update();
    /// Remembers the current position, from which `glide` starts. Call this before the camera moves the plane.
    void beginGlide() { glide_.begin(*this); }
    /// Makes the plane and its collections appear between their last two positions. `rest` is the share of the way that is
    /// still ahead.
    void glide(double rest);

protected:
    const std::vector<FrameCollection2D*>& collections() const { return collections_; }
    bool holds(const FrameCollection2D& collection) const { return collection.isShown_ && collection.displayAt_ == this; }

private:
    friend class FrameCollection2D;

    /// Ends the updates of a collection.
    void forget(FrameCollection2D& collection);

    double scale_;
    double hScrollSpeed_;
    double vScrollSpeed_;
    level::BaseGameScreen* showIn_ = nullptr;
    bool forCollisionCheck_ = false;
    bool isActivated_ = true;
    bool isInited_ = false;
    bool isDisposed_ = false;
    std::vector<FrameCollection2D*> collections_;
    Glide glide_;
};

} // namespace space
