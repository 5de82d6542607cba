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
    /// The scroll ratios tell how fast it goes with the level: 1 with it, 0 not at all.
    explicit BasePlane(double scale = 1, double hScrollRatio = 1, double vScrollRatio = 1);
    ~BasePlane() override;

    double scale() const { return scale_; }
    void setScale(double value);
    double hScrollSpeed() const { return hScrollSpeed_; }
    double vScrollSpeed() const { return vScrollSpeed_; }
    void setHScrollSpeed(double value) { hScrollSpeed_ = value; }
    void setVScrollSpeed(double value) { vScrollSpeed_ = value; }

    /// The screen that holds it, or none. It sets this itself.
    level::BaseGameScreen* showIn() const { return showIn_; }
    void setShowIn(level::BaseGameScreen* value) { showIn_ = value; }
    /// Whether the plane is updated in each step rather than once per displayed frame.
    bool forCollisionCheck() const { return forCollisionCheck_; }
    void setForCollisionCheck(bool value) { forCollisionCheck_ = value; }

    /// Whether the plane is updated and moved.
    bool isActivated() const { return isActivated_; }
    void setActivated(bool value) { isActivated_ = value; }
    /// Called once, before the first update. The plane begins without a filter, and its collections begin with it.
    void init();
    bool isInited() const { return isInited_; }
    /// Ends the plane. Its screen lets go of it in the next pass, and it takes no collections any more.
    void dispose() { isDisposed_ = true; }
    bool isDisposed() const { return isDisposed_; }

    void setFilter(const Filter& filter = {});
    /// Mirrors the plane across the stage.
    void setInvertX(bool isInvert);
    /// Adds an area on top of what is there, so that touches on it reach the plane.
    void addTouchArea(double width, double height, double alpha = 0);
    /// Shows only so much of the stage, from its top left corner; the offsets are in the plane's own space.
    void clip(double width, double height, const base::Rectangle& offset = {});
    using display::Container::clip;
    /// An order for sorting: what lies lower comes later.
    static bool sortOnYFunc(const display::Node& a, const display::Node& b) { return a.y() < b.y(); }

    /// Shows a collection on top. It is on one plane at a time and leaves the former one.
    virtual void addVisualize(std::shared_ptr<FrameCollection2D> collection);
    /// Removes a collection. The last one takes its place in the order of updates.
    virtual void removeVisualize(FrameCollection2D& collection);

    /// Lets the collections follow their objects.
    virtual void update();
    /// Call this before the camera moves the plane: the next pictures are drawn on the way from here.
    void beginGlide() { glide_.begin(*this); }
    /// Draws the plane and its collections between two steps: `rest` is the share of the last one that they have still to go.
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
