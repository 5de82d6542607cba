#pragma once

#include "base/current.h"
#include "display/container.h"
#include "display/touch.h"

namespace display {

/// The root of the display list. It is measured in units, and scaled to fit into the middle of its target. It passes each
/// touch to the topmost node at the point that is touched.
class Stage : public Container {
public:
    /// Makes this stage the current one.
    Stage(double width, double height);

    /// The stage made last. Throws while there is none.
    static Stage& current() { return base::Current<Stage>::get("there is no stage yet"); }

    /// The size of the stage itself, whatever it contains.
    double width() const override { return width_; }
    double height() const override { return height_; }
    void setWidth(double value) override { setSize(value, height_); }
    void setHeight(double value) override { setSize(width_, value); }
    void setSize(double width, double height);
    base::Signal<> resized;

    std::uint32_t color() const { return color_; }
    void setColor(std::uint32_t value) { color_ = value; }

    Stage* stage() const override { return const_cast<Stage*>(this); }

    /// The size of the target in pixels.
    void setTargetSize(int width, int height);
    int targetWidth() const { return targetWidth_; }
    int targetHeight() const { return targetHeight_; }
    double pixelsPerUnit() const;
    Matrix stageToPixel() const;
    base::Point pixelToStage(base::Point pixel) const;

    /// Call this once for each displayed frame. It emits `frame`, and reports the touches that have not moved.
    void advance(double seconds);
    base::Signal<double> frame;

    void drawFrame(Painter& painter);

    /// Call this when the mouse (id 0) or a finger does something at a point of the stage. The phase is hover, began, moved
    /// or ended. A touch that hits no node belongs to the stage itself. So does a touch whose node has left the stage or
    /// can no longer be touched, as when its box closes.
    void touch(int id, TouchPhase phase, base::Point position);
    /// Call this when the mouse has left the window.
    void endHover(int id = 0);
    /// Cancels all touches, except for a mouse that only hovers.
    void cancelTouches();
    /// Gives the touch to this node, as when a drag turns into scrolling. The node that had the touch, and its
    /// parents up to this node, are told that the touch was cancelled.
    void captureTouch(int id, Node& node);
    /// Gives all touches to the stage, except for a mouse that only hovers. Call this when the nodes that have them are
    /// being covered.
    void freeTouches();
    /// Gives this node the touches that began within its area, if they belong to the stage.
    void takeUpTouches(Node& node);
    const std::vector<Touch>& touches() const { return touches_; }

    /// Call this when the wheel of the mouse was turned up by `steps` at this place.
    void turnWheel(base::Point position, double steps) { wheel(*targetAt(position), steps); }
    /// Emitted when the wheel was turned, with the node below the mouse and the number of steps up.
    base::Signal<const Node&, double> wheel;

    base::Rectangle boundsBy(const Matrix& matrix) const override { return matrix.apply(base::Rectangle { 0, 0, width_, height_ }); }

private:
    Touch* find(int id);
    bool isFree(const Touch& touch) const;
    std::shared_ptr<Node> asTarget(Node& node);
    std::shared_ptr<Node> targetAt(base::Point position);
    /// Sends a touch event to the target and then to its parents, but not to `end` and the parents of `end`.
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
