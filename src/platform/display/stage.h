#pragma once

#include "base/current.h"
#include "display/container.h"
#include "display/touch.h"

namespace display {

/// The top of the display list. It is measured in units, drawn whole and centred on whatever target there is, and
/// hands touches to what lies below them.
class Stage : public Container {
public:
    /// Makes this stage the current one.
    Stage(double width, double height);

    /// The stage made last. Throws while there is none.
    static Stage& current() { return base::Current<Stage>::get("there is no stage yet"); }

    /// The size of the stage itself, whatever stands on it.
    double width() const override { return width_; }
    double height() const override { return height_; }
    void setWidth(double value) override { setSize(value, height_); }
    void setHeight(double value) override { setSize(width_, value); }
    void setSize(double width, double height);
    base::Signal<> resized;

    std::uint32_t color() const { return color_; }
    void setColor(std::uint32_t value) { color_ = value; }

    Stage* stage() const override { return const_cast<Stage*>(this); }

    /// The size in pixels of what it is drawn on.
    void setTargetSize(int width, int height);
    int targetWidth() const { return targetWidth_; }
    int targetHeight() const { return targetHeight_; }
    double pixelsPerUnit() const;
    Matrix stageToPixel() const;
    base::Point pixelToStage(base::Point pixel) const;

    /// Call this once a displayed frame. It tells the per-frame event and the touches that stand still.
    void advance(double seconds);
    base::Signal<double> frame;

    void drawFrame(Painter& painter);

    /// Something happened to the mouse (id 0) or a finger, at a point of the stage. Phases: hover, began, moved, ended.
    /// What hits no node belongs to the stage itself, and so does a touch whose node has left the stage or can be touched no
    /// more, as when its box closes.
    void touch(int id, TouchPhase phase, base::Point position);
    /// Call this when the mouse has left the window.
    void endHover(int id = 0);
    /// Ends every touch there is.
    void cancelTouches();
    /// Gives the touch to this node, as when a drag turns into scrolling. The node that had it, and those between the two,
    /// hear that it was cancelled.
    void captureTouch(int id, Node& node);
    /// Gives all touches to the stage, because what they lie on is covered.
    void freeTouches();
    /// Gives this node the fingers that were put down where it lies and have lost what they touched.
    void takeUpTouches(Node& node);
    const std::vector<Touch>& touches() const { return touches_; }

    /// The wheel of the mouse was turned at this place, so many steps up.
    void turnWheel(base::Point position, double steps) { wheel(*targetAt(position), steps); }
    /// Told when the wheel was turned: what lies below the mouse, and so many steps up.
    base::Signal<const Node&, double> wheel;

    base::Rectangle boundsBy(const Matrix& matrix) const override { return matrix.apply(base::Rectangle { 0, 0, width_, height_ }); }

private:
    Touch* find(int id);
    bool isFree(const Touch& touch) const;
    std::shared_ptr<Node> asTarget(Node& node);
    std::shared_ptr<Node> targetAt(base::Point position);
    /// Tells the target and the nodes above it, but not `end` and what is above that.
    void tell(const std::shared_ptr<Node>& target, const Node* end = nullptr);
    void cancel(Touch& touch);
    void remove(int id);

    double width_;
    double height_;
    std::uint32_t color_ = 0;
    int targetWidth_;
    int targetHeight_;
    std::vector<Touch> touches_;
    base::Current<Stage> current_ { *this };
};

} // namespace display
