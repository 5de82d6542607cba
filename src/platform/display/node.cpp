#include "display/node.h"

#include "display/container.h"
#include "display/draw_state.h"

#include <cmath>

namespace display {

namespace {

    /// The sum of both lights. No channel exceeds 255.
    std::uint32_t addedLight(std::uint32_t left, std::uint32_t right)
    {
        std::uint32_t sum = 0;
        for (const int shift : { 0, 8, 16 })
            sum |= std::min((left >> shift & 0xFF) + (right >> shift & 0xFF), 0xFFu) << shift;
        return sum;
    }

} // namespace

void Node::setPosition(double x, double y)
{
    setX(x);
    setY(y);
}

void Node::setScale(double value)
{
    setScaleX(value);
    setScaleY(value);
}

void Node::setWidth(double value)
{
    const double direction = std::copysign(1.0, scaleX_);
    setScaleX(direction);
    if (const double natural = width(); natural > 0)
        setScaleX(direction * value / natural);
}

void Node::setHeight(double value)
{
    const double direction = std::copysign(1.0, scaleY_);
    setScaleY(direction);
    if (const double natural = height(); natural > 0)
        setScaleY(direction * value / natural);
}

Matrix Node::matrix() const
{
    Matrix matrix { scaleX_, 0, 0, scaleY_, x_, y_ };
    if (rotation_ != 0) {
        const double cosine = std::cos(rotation_);
        const double sine = std::sin(rotation_);
        matrix = { cosine * scaleX_, sine * scaleX_, -sine * scaleY_, cosine * scaleY_, x_, y_ };
    }
    matrix.tx -= matrix.a * pivotX_ + matrix.c * pivotY_;
    matrix.ty -= matrix.b * pivotX_ + matrix.d * pivotY_;
    return matrix;
}

Matrix Node::matrixToStage() const
{
    Matrix matrix;
    for (const Node* node = this; node->parent_; node = node->parent_)
        matrix = node->matrix() * matrix;
    return matrix;
}

Matrix Node::matrixTo(const Node& space) const
{
    Matrix matrix;
    for (const Node* node = this; node != &space; node = node->parent_) {
        if (!node->parent_)
            return space.matrixToStage().inverted() * matrix;
        matrix = node->matrix() * matrix;
    }
    return matrix;
}

Stage* Node::stage() const
{
    return parent_ ? parent_->stage() : nullptr;
}

bool Node::isInside(const Node& ancestor) const
{
    const Node* node = this;
    while (node && node != &ancestor)
        node = node->parent_;
    return node != nullptr;
}

void Node::removeFromParent()
{
    if (parent_)
        parent_->removeChild(*this);
}

const Access* Node::findAccess(Property property) const
{
    static constexpr Access TABLE[] = {
        member<&Node::x, &Node::setX>(Property::x),
        member<&Node::y, &Node::setY>(Property::y),
        member<&Node::width, &Node::setWidth>(Property::width),
        member<&Node::height, &Node::setHeight>(Property::height),
        member<&Node::alpha, &Node::setAlpha>(Property::alpha),
        member<&Node::rotation, &Node::setRotation>(Property::rotation),
        member<&Node::scaleX, &Node::setScale>(Property::scale),
        member<&Node::scaleX, &Node::setScaleX>(Property::scaleX),
        member<&Node::scaleY, &Node::setScaleY>(Property::scaleY),
        member<&Node::pivotX, &Node::setPivotXY>(Property::pivot),
        member<&Node::pivotX, &Node::setPivotX>(Property::pivotX),
        member<&Node::pivotY, &Node::setPivotY>(Property::pivotY),
        member<&Node::smoothing, &Node::setSmoothing>(Property::smoothing),
    };
    return find(TABLE, property);
}

std::optional<PropertyValue> Node::property(Property property) const
{
    const Access* access = findAccess(property);
    return access ? std::optional(access->get(*this)) : std::nullopt;
}

bool Node::setProperty(Property property, const PropertyValue& value)
{
    const Access* access = findAccess(property);
    const bool fits = access && access->get(*this).index() == value.index();
    if (fits)
        access->set(*this, value);
    return fits;
}

Node* Node::hitTest(base::Point point)
{
    return boundsBy({}).contains(point) ? this : nullptr;
}

void Node::render(Painter& painter, const DrawState& parent)
{
    if (!visible_ || alpha_ <= 0)
        return;
    DrawState state = parent;
    state.matrix = parent.matrix * Matrix { .tx = drawnOffset_.x, .ty = drawnOffset_.y } * matrix();
    state.alpha *= alpha_;
    state.saturation *= saturation_;
    state.flash = addedLight(parent.flash, flash_);
    state.glowing |= glowing_;
    if (smoothing_ == Smoothing::none)
        state.smoothing = Smoothing::none;
    if (clip_) {
        state.clip = parent.clip.intersection(state.matrix.apply(*clip_));
        if (state.clip.isEmpty())
            return;
    }
    draw(painter, state);
}

} // namespace display
