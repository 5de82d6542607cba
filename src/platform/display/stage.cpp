#include "display/stage.h"

#include "base/uncaught.h"
#include "display/painter.h"

#include <algorithm>

namespace display {

namespace {

    bool isHeld(const Touch& touch) { return touch.phase != TouchPhase::hover && touch.phase != TouchPhase::ended; }

    bool canBeTouched(const Node& target)
    {
        const Node* node = &target;
        while (node && node->isVisible() && node->isTouchable())
            node = node->parent();
        return !node;
    }

} // namespace

Stage::Stage(double width, double height)
    : width_(width)
    , height_(height)
    , targetWidth_(static_cast<int>(width))
    , targetHeight_(static_cast<int>(height))
{
}

void Stage::setSize(double width, double height)
{
    if (width == width_ && height == height_)
        return;
    width_ = width;
    height_ = height;
    resized();
}

void Stage::setTargetSize(int width, int height)
{
    targetWidth_ = width;
    targetHeight_ = height;
}

double Stage::pixelsPerUnit() const
{
    return std::min(targetWidth_ / width_, targetHeight_ / height_);
}

Matrix Stage::stageToPixel() const
{
    const double scale = pixelsPerUnit();
    return { scale, 0, 0, scale, (targetWidth_ - width_ * scale) / 2, (targetHeight_ - height_ * scale) / 2 };
}

base::Point Stage::pixelToStage(base::Point pixel) const
{
    return stageToPixel().inverted().apply(pixel);
}

void Stage::drawFrame(Painter& painter)
{
    painter.begin(targetWidth_, targetHeight_, 0);
    base::guarded([&] {
        DrawState state;
        state.matrix = stageToPixel();
        state.clip = boundsBy(state.matrix);
        if (color_ != 0)
            painter.drawQuad(state, nullptr,
                { { { { 0, 0 }, {}, color_ }, { { width_, 0 }, {}, color_ }, { { width_, height_ }, {}, color_ },
                    { { 0, height_ }, {}, color_ } } });
        render(painter, state);
    });
    painter.end();
}

void Stage::advance(double seconds)
{
    frame(seconds);
    std::vector<int> still;
    for (Touch& touch : touches_) {
        if (touch.phase == TouchPhase::stationary && touch.position == touch.previousPosition)
            still.push_back(touch.id);
        touch.previousPosition = touch.position;
    }
    for (const int id : still) {
        if (const Touch* touch = find(id))
            tell(touch->target);
    }
}

void Stage::touch(int id, TouchPhase phase, base::Point position)
{
    Touch* touch = find(id);
    const bool isPressed = touch && touch->phase != TouchPhase::hover;
    if (isPressed && phase == TouchPhase::hover)
        phase = TouchPhase::moved;
    if (!isPressed && (phase == TouchPhase::moved || phase == TouchPhase::ended))
        return; // it was cancelled meanwhile
    if (isPressed && !canBeTouched(*touch->target)) {
        captureTouch(id, *this);
        touch = find(id);
        if (!touch)
            return;
    }
    if (!touch)
        touch = &touches_.emplace_back(
            Touch { .id = id, .phase = phase, .position = position, .previousPosition = position, .target = {} });

    touch->phase = phase;
    touch->previousPosition = std::exchange(touch->position, position);
    if (!isPressed)
        touch->startPosition = position;
    const std::shared_ptr<Node> before = touch->target;
    if (!isPressed)
        touch->target = targetAt(position);
    else if (!before->stage())
        touch->target = asTarget(*this);
    const std::shared_ptr<Node> target = touch->target;
    if (!isPressed && before && before != target)
        tell(before);
    tell(target);

    if (phase == TouchPhase::ended)
        remove(id);
    else if (phase != TouchPhase::hover && (touch = find(id)))
        touch->phase = TouchPhase::stationary; // until it moves or ends
}

void Stage::endHover(int id)
{
    const Touch* touch = find(id);
    if (!touch || touch->phase != TouchPhase::hover)
        return;
    const std::shared_ptr<Node> target = touch->target;
    remove(id);
    tell(target);
}

void Stage::cancelTouches()
{
    for (;;) {
        const auto touch = std::find_if(touches_.begin(), touches_.end(), isHeld);
        if (touch == touches_.end())
            return;
        cancel(*touch);
    }
}

void Stage::cancel(Touch& touch)
{
    touch.phase = TouchPhase::ended;
    touch.isCancelled = true;
    const int id = touch.id;
    tell(std::shared_ptr(touch.target));
    remove(id);
}

void Stage::captureTouch(int id, Node& node)
{
    Touch* touch = find(id);
    if (!touch || touch->target.get() == &node)
        return;
    const std::shared_ptr<Node> before = touch->target;
    touch->phase = TouchPhase::ended;
    touch->isCancelled = true;
    tell(before, &node);
    if (touch = find(id); !touch)
        return;
    touch->phase = TouchPhase::stationary;
    touch->isCancelled = false;
    touch->target = asTarget(node);
}

void Stage::freeTouches()
{
    for (const Touch& touch : std::vector(touches_)) {
        if (isHeld(touch))
            captureTouch(touch.id, *this);
    }
}

void Stage::takeUpTouches(Node& node)
{
    for (const Touch& touch : std::vector(touches_)) {
        if (isHeld(touch) && isFree(touch) && node.hitTest(node.stageToLocal(touch.startPosition)))
            captureTouch(touch.id, node);
    }
}

bool Stage::isFree(const Touch& touch) const
{
    return touch.target.get() == this || !touch.target->stage() || !canBeTouched(*touch.target);
}

Touch* Stage::find(int id)
{
    const auto touch = std::find_if(touches_.begin(), touches_.end(), [id](const Touch& touch) { return touch.id == id; });
    return touch == touches_.end() ? nullptr : &*touch;
}

void Stage::remove(int id)
{
    std::erase_if(touches_, [id](const Touch& touch) { return touch.id == id; });
}

std::shared_ptr<Node> Stage::asTarget(Node& node)
{
    if (auto owned = node.weak_from_this().lock())
        return owned;
    return { std::shared_ptr<Node>(), &node }; // the stage itself may be a plain member of its owner
}

std::shared_ptr<Node> Stage::targetAt(base::Point position)
{
    Node* hit = boundsBy({}).contains(position) ? hitTest(position) : nullptr;
    return asTarget(hit ? *hit : *this);
}

void Stage::tell(const std::shared_ptr<Node>& target, const Node* end)
{
    std::vector<std::shared_ptr<Node>> way;
    for (Node* node = target.get(); node && node != end; node = node->parent())
        way.push_back(asTarget(*node));
    TouchEvent event(touches_);
    for (const auto& node : way) {
        if (event.isStopped())
            return;
        base::guarded([&] { node->onTouch(event); });
    }
}

} // namespace display
