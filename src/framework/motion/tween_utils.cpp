#include "motion/tween_utils.h"

#include "display/node_number.h"
#include "widgets/control.h"

namespace motion {

using display::Property;

namespace {

    double resolved(const tween::Number& number, const Value& value)
    {
        return value.isRelative ? number.get() + value.number : value.number;
    }

    /// Gives the node back to the touches that it took before, also when the movement is given up.
    class Untouchable {
    public:
        explicit Untouchable(const std::shared_ptr<display::Node>& node)
            : node_(node)
        {
            node->setTouchable(false);
        }
        ~Untouchable() { release(); }
        void release()
        {
            if (const auto node = node_.lock())
                node->setTouchable(true);
            node_.reset();
        }
        Untouchable(const Untouchable&) = delete;
        Untouchable& operator=(const Untouchable&) = delete;

    private:
        std::weak_ptr<display::Node> node_;
    };

} // namespace

void applyProperties(display::Node& node, const Values& vars)
{
    for (const auto& [property, value] : vars) {
        const tween::Number number = display::number(node, property);
        number.set(resolved(number, value));
    }
    if (auto* control = dynamic_cast<widgets::Control*>(&node))
        control->validate();
}

tween::Tween tweenProperties(display::Node& node, double duration, const Values& vars, tween::Ease transitionType)
{
    tween::Tween movement { .duration = duration, .ease = transitionType };
    for (const auto& [property, value] : vars) {
        const tween::Number number = display::number(node, property);
        movement.changes.push_back({ number, resolved(number, value) });
    }
    return movement;
}

tween::Tween tweenMoveTo(display::Node& node, double duration, double x, double y, tween::Ease transitionType)
{
    return tweenProperties(node, duration, { { Property::x, x }, { Property::y, y } }, transitionType);
}

tween::Tween tweenOffset(display::Node& node, double duration, double offsetX, double offsetY, tween::Ease transitionType)
{
    return tweenProperties(node, duration, { { Property::x, byNow(offsetX) }, { Property::y, byNow(offsetY) } }, transitionType);
}

std::optional<tween::Tween> fromTo(
    display::Node& node, double duration, const std::optional<TweenInfo>& from, const std::optional<TweenInfo>& to)
{
    if (from)
        applyProperties(node, from->vars);
    return to ? std::optional(tweenProperties(node, duration, to->vars, to->transitionType)) : std::nullopt;
}

tween::Running batchFromTo(const Nodes& nodes, const Batch& batch, const std::optional<TweenInfo>& from, const std::optional<TweenInfo>& to)
{
    auto timeline = std::make_shared<tween::Timeline>(batch.juggler ? batch.juggler : &tween::mainJuggler());
    double start = batch.delay;
    for (const auto& node : nodes) {
        auto movement = fromTo(*node, batch.duration, from, to);
        if (!movement)
            continue;
        const auto tell = [weak = std::weak_ptr(node)](const std::function<void(display::Node&)>& listener) {
            if (const auto node = weak.lock(); node && listener)
                listener(*node);
        };
        if (batch.onStart)
            timeline->call(start, [tell, listener = batch.onStart] { tell(listener); });
        if (batch.onUpdate)
            movement->changes.push_back({ tween::setter([tell, listener = batch.onUpdate](double) { tell(listener); }), 1 });
        auto lock = batch.touch == Batch::Touch::onArrival && node->isTouchable() ? std::make_shared<Untouchable>(node) : nullptr;
        movement->onComplete = [tell, lock, listener = batch.onComplete] {
            if (lock)
                lock->release();
            tell(listener);
        };
        timeline->add(start, std::move(*movement));
        if (batch.type == Batch::Type::sequence)
            start += batch.duration;
    }
    return tween::Running(std::move(timeline));
}

double getAllTotalTime(const Batch& batch, std::size_t numNodes)
{
    if (numNodes == 0)
        return 0;
    return batch.type == Batch::Type::sequence ? batch.duration * static_cast<double>(numNodes) : batch.duration;
}

} // namespace motion
