#pragma once

#include "base/geometry.h"
#include "base/link.h"
#include "base/signal.h"
#include "display/matrix.h"
#include "display/property.h"
#include "display/smoothing.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace display {

class Container;
class Painter;
class Stage;
class TouchEvent;
struct DrawState;

/// From this alpha on, a node is drawn as if its alpha were 1.
constexpr double OPAQUE = 0.99;

/// Anything that can be shown on the stage. Parents hold their children by `shared_ptr`.
class Node : public base::Linkable, public std::enable_shared_from_this<Node> {
public:
    Node() = default;
    virtual ~Node() = default;

    const std::string& name() const { return name_; }
    void setName(std::string value) { name_ = std::move(value); }

    /// Where the pivot lies in the parent's space.
    double x() const { return x_; }
    double y() const { return y_; }
    virtual void setX(double value) { x_ = value; }
    virtual void setY(double value) { y_ = value; }
    void setPosition(double x, double y);
    void setPosition(base::Point place) { setPosition(place.x, place.y); }

    /// The point of the node's own content that lies at its position, and about which it turns and scales.
    double pivotX() const { return pivotX_; }
    double pivotY() const { return pivotY_; }
    virtual void setPivotX(double value) { pivotX_ = value; }
    virtual void setPivotY(double value) { pivotY_ = value; }
    void setPivotXY(double value) { setPivot({ value, value }); }
    void setPivot(base::Point value)
    {
        setPivotX(value.x);
        setPivotY(value.y);
    }

    /// Negative scales mirror.
    double scaleX() const { return scaleX_; }
    double scaleY() const { return scaleY_; }
    virtual void setScaleX(double value) { scaleX_ = value; }
    virtual void setScaleY(double value) { scaleY_ = value; }
    void setScale(double value);

    /// The angle in radians, clockwise.
    double rotation() const { return rotation_; }
    virtual void setRotation(double value) { rotation_ = value; }

    double alpha() const { return alpha_; }
    virtual void setAlpha(double value) { alpha_ = value; }
    bool isVisible() const { return visible_; }
    virtual void setVisible(bool value) { visible_ = value; }
    /// An untouchable node lets touches through, and so do its children.
    bool isTouchable() const { return touchable_; }
    void setTouchable(bool value) { touchable_ = value; }

    /// Light in 0xRRGGBB that is added to the picture of the node and its children; 0 for none.
    std::uint32_t flash() const { return flash_; }
    void setFlash(std::uint32_t value) { flash_ = value; }
    /// How much colour the picture keeps: 1 is as drawn, 0 is grey.
    void setSaturation(double value) { saturation_ = value; }
    /// Adds the light of the node and its children to what lies below them, instead of covering it.
    void setGlowing(bool value) { glowing_ = value; }
    /// How the picture of the node is smoothed. `none` turns smoothing off for everything inside the node as well,
    /// whatever the children set.
    Smoothing smoothing() const { return smoothing_; }
    void setSmoothing(Smoothing value) { smoothing_ = value; }

    /// The area, in the node's own space, outside of which the node is neither seen nor touched.
    const std::optional<base::Rectangle>& clip() const { return clip_; }
    void setClip(std::optional<base::Rectangle> value) { clip_ = value; }

    /// How far from its place the node is drawn, in its parent's space. The offset changes neither its position nor its box,
    /// nor where it can be touched.
    base::Point drawnOffset() const { return drawnOffset_; }
    void setDrawnOffset(base::Point value) { drawnOffset_ = value; }

    /// The size of the box around the node in its parent's space. Setting it changes the scale.
    virtual double width() const { return bounds().width; }
    virtual double height() const { return bounds().height; }
    virtual void setWidth(double value);
    virtual void setHeight(double value);

    /// The box around the node in its parent's space.
    base::Rectangle bounds() const { return boundsBy(matrix()); }
    /// The box around the node in the space of another node of the same tree.
    base::Rectangle boundsIn(const Node& space) const { return boundsBy(matrixTo(space)); }
    /// The box around the node's content after the matrix was applied to it.
    virtual base::Rectangle boundsBy(const Matrix& matrix) const = 0;

    /// These matrices lead from the node's own space into its parent's, into the stage's (the topmost parent's) and into
    /// another node's.
    Matrix matrix() const;
    Matrix matrixToStage() const;
    Matrix matrixTo(const Node& space) const;
    base::Point localToStage(base::Point point) const { return matrixToStage().apply(point); }
    base::Point stageToLocal(base::Point point) const { return matrixToStage().inverted().apply(point); }

    Container* parent() const { return parent_; }
    /// The stage above the node, or none.
    virtual Stage* stage() const;
    /// Whether the node is somewhere below the ancestor. A node is also inside itself.
    bool isInside(const Node& ancestor) const;
    void removeFromParent();

    /// Reads or changes a property. If the node lacks it, these functions return none or false. `setProperty` also returns
    /// false if the value has another type.
    std::optional<PropertyValue> property(Property property) const;
    bool setProperty(Property property, const PropertyValue& value);
    /// The node's access to a property, or none. Each class looks into its own table, then asks its base.
    virtual const Access* findAccess(Property property) const;

    /// The topmost node that takes a touch at this point of the node's own space. Transparent nodes take touches, too.
    virtual Node* hitTest(base::Point point);

    /// Draws the node and its children.
    void render(Painter& painter, const DrawState& parent);

    base::Signal<> addedToStage;
    base::Signal<> removedFromStage;
    /// Emitted when a touch on the node, or on a node inside it, has changed, and in each frame while that touch is
    /// `stationary`.
    base::Signal<TouchEvent&> touched;

protected:
    virtual void draw(Painter& painter, const DrawState& state) = 0;

    /// These functions call the listeners of the signals above. A class that overrides them can do its own work before or after
    /// that. `onAddedToStage` and `onRemovedFromStage` are called for parents before their children. In
    /// `onRemovedFromStage` the node has no stage any more.
    virtual void onAddedToStage() { addedToStage(); }
    virtual void onRemovedFromStage() { removedFromStage(); }
    virtual void onTouch(TouchEvent& event) { touched(event); }

private:
    friend class Container;
    friend class Stage;

    std::string name_;
    Container* parent_ = nullptr;
    double x_ = 0;
    double y_ = 0;
    base::Point drawnOffset_;
    double pivotX_ = 0;
    double pivotY_ = 0;
    double scaleX_ = 1;
    double scaleY_ = 1;
    double rotation_ = 0;
    double alpha_ = 1;
    double saturation_ = 1;
    std::uint32_t flash_ = 0;
    bool glowing_ = false;
    Smoothing smoothing_ = Smoothing::bilinear;
    bool visible_ = true;
    bool touchable_ = true;
    bool isOnStage_ = false; // set before `onAddedToStage`, cleared before `onRemovedFromStage`
    std::optional<base::Rectangle> clip_;
};

} // namespace display
