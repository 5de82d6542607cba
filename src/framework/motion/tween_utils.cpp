/*
 * Builds tweens from property values and puts them on a juggler's timeline. Start values are
 * written to a node at once, and the end values are worked out right after that, so a relative end
 * counts from the start just set. makeBatch turns nodes into chains of such movements,
 * forEachTweenProgress adds listeners and overrides to them, and play lays each chain out in time.
 * batchFromTo does all of this in one call, and the Running it returns keeps the movement alive.
 */
#include "motion/tween_utils.h"

#include "base/log.h"
#include "display/node_number.h"
#include "widgets/control.h"

namespace motion {

using display::Property;
using Moment = tween::Tween::Moment;

namespace {

    // A relative value is added to what the number holds at the moment of the call: with x at 100,
    // a relative 20 gives 120 and a plain 20 gives 20.
    double resolved(const tween::Number& number, const Value& value)
    {
        return value.isRelative ? number.get() + value.number : value.number;
    }

    /// Makes a node untouchable while it moves. Afterwards the node is touchable again, even if the movement was cancelled.
    class Untouchable {
    public:
        // The former state is not remembered, since release sets the node touchable in any case.
        // So makeBatch creates this only for a node that is touchable beforehand.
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
            // release runs when the movement completes and again in the destructor. Forgetting the
            // node makes the second run do nothing, so a node that was made untouchable after its
            // arrival stays that way.
            node_.reset();
        }
        // A copy would make the node touchable as soon as either of the two is destroyed.
        Untouchable(const Untouchable&) = delete;
        Untouchable& operator=(const Untouchable&) = delete;

    private:
        // Weak, so that a pending movement does not keep a removed node alive through this lock.
        std::weak_ptr<display::Node> node_;
    };

    void tellUnsupported() { base::log("Not supported yet"); }

} // namespace

void applyProperties(display::Node& node, const Values& vars)
{
    // The values are set one by one. If a property is missing, those set before it remain.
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
        // The target is fixed here, not when the movement begins. In a sequence, a relative value
        // therefore ignores what earlier movements do to the same node.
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
    // This has to come before tweenProperties reads the node. With x at 100, a start of 0 and a
    // relative end of 50, the target is 50 and not 150.
    if (from)
        applyProperties(node, from->vars);
    return to ? std::optional(tweenProperties(node, duration, to->vars, to->transitionType)) : std::nullopt;
}

std::optional<tween::Tween> fromVarsToVars(display::Node& node, double duration, tween::Ease transitionType,
    const std::optional<Values>& fromVars, const std::optional<Values>& toVars)
{
    // Both ends get the ease, but fromTo uses just that of the end values.
    const auto info = [transitionType](const Values& vars) { return TweenInfo { vars, transitionType }; };
    return fromTo(node, duration, fromVars ? std::optional(info(*fromVars)) : std::nullopt, toVars ? std::optional(info(*toVars)) : std::nullopt);
}

double getAllTotalTime(const Chain& chain, IncludeDelay includeDelay)
{
    double seconds = 0;
    for (const tween::Tween& movement : chain)
        seconds += movement.duration + (includeDelay == IncludeDelay::yes ? movement.delay : 0);
    return seconds;
}

BatchOutputs makeBatch(const Nodes& nodes, const Batch& batch, const std::optional<TweenInfo>& from, const std::optional<TweenInfo>& to)
{
    BatchOutputs outputs;
    Nodes moved;
    for (const auto& node : nodes) {
        // The start values are applied even if there is nothing to move to, and also for the
        // unsupported type below.
        auto movement = fromTo(*node, batch.duration, from, to);
        if (!movement)
            continue;
        if (batch.type == Batch::Type::start) {
            tellUnsupported();
            continue;
        }
        // The lock sits in a shared pointer because a std::function must be copyable. When a
        // cancelled movement is destroyed, its onComplete goes too, and the lock's destructor
        // frees the node.
        if (batch.touch == Batch::Touch::onArrival && node->isTouchable())
            movement->onComplete = [lock = std::make_shared<Untouchable>(node)] { lock->release(); };
        // A normal batch opens a chain for each node, so each one waits for the delay. A sequence
        // opens one chain at its first movement, so the delay is spent once, before the whole
        // sequence.
        if (batch.type == Batch::Type::normal || outputs.empty()) {
            movement->delay = batch.delay;
            outputs.emplace_back();
        }
        outputs.back().push_back(std::move(*movement));
        // Nodes without a movement are left out, so that this list matches the movements in
        // outputs one to one, as forEachTweenProgress needs.
        moved.push_back(node);
    }
    forEachTweenProgress(moved, outputs, batch.progress);
    return outputs;
}

tween::Running play(BatchOutputs outputs, tween::Juggler* juggler)
{
    auto timeline = std::make_shared<tween::Timeline>(juggler ? juggler : &tween::mainJuggler());
    for (Chain& chain : outputs) {
        double start = 0;
        for (tween::Tween& movement : chain) {
            // Computed before the movement is moved away. Three movements of 0.5 seconds, played
            // once each, with a delay of 0.2 on the first, start at 0, 0.7 and 1.2 and end at 1.7.
            // The chains themselves all begin at 0.
            const double end = start + movement.delay + movement.duration * movement.count;
            timeline->add(start, std::move(movement));
            start = end;
        }
    }
    return tween::Running(std::move(timeline));
}

tween::Running batchFromTo(const Nodes& nodes, const Batch& batch, const std::optional<TweenInfo>& from, const std::optional<TweenInfo>& to)
{
    return play(makeBatch(nodes, batch, from, to), batch.juggler);
}

void forEachTweenProgress(const Nodes& nodes, BatchOutputs& outputs, const TweenProgress& progress)
{
    auto node = nodes.begin();
    for (Chain& chain : outputs) {
        for (tween::Tween& movement : chain) {
            if (node == nodes.end())
                return;
            // The override reaches every movement, so in a sequence the delay comes before each
            // node and not just before the first.
            movement.delay = progress.delay.value_or(movement.delay);
            movement.count = progress.count.value_or(movement.count);
            // Takes the next node for each movement. The listener is skipped if the node is gone
            // by then.
            const auto tell = [weak = std::weak_ptr(*node++)](const TweenProgress::Listener& listener) {
                if (const auto node = weak.lock(); node && listener)
                    listener(*node);
            };
            // The earlier handler runs first, so in a batch the listener finds the node touchable
            // again.
            if (progress.onComplete)
                movement.onComplete = [tell, before = std::move(movement.onComplete), listener = progress.onComplete] {
                    if (before)
                        before();
                    tell(listener);
                };
            if (progress.onStart || progress.onRepeat || progress.onUpdate)
                movement.onProgress = [tell, before = std::move(movement.onProgress), progress](Moment moment) {
                    if (before)
                        before(moment);
                    tell(moment == Moment::start       ? progress.onStart
                            : moment == Moment::repeat ? progress.onRepeat
                                                       : progress.onUpdate);
                };
        }
    }
}

double getAllTotalTimeFromBatch(Batch::Type type, const BatchOutputs& outputs, IncludeDelay includeDelay)
{
    if (type == Batch::Type::start)
        tellUnsupported();
    double longest = 0;
    // Chains run side by side, so the longest one decides. Without chains the result is 0.
    for (const Chain& chain : outputs)
        longest = std::max(longest, getAllTotalTime(chain, includeDelay));
    return longest;
}

} // namespace motion
