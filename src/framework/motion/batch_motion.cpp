#include "motion/batch_motion.h"

#include "display/node_number.h"
#include "widgets/control.h"

#include <stdexcept>

namespace motion {

namespace {

    double resolved(const display::Node& node, display::Property property, const Value& value)
    {
        const auto now = node.property(property);
        if (!now)
            throw std::invalid_argument("this node lacks a property that shall move");
        return value.isRelative ? std::get<double>(*now) + value.number : value.number;
    }

} // namespace

tween::Running batchFromTo(const std::vector<std::shared_ptr<display::Node>>& nodes, Batch batch, double duration, const Values& from,
    const Values& to, double delay, tween::Ease ease)
{
    auto timeline = std::make_shared<tween::Timeline>(&tween::mainJuggler());
    double start = delay;
    for (const auto& node : nodes) {
        for (const auto& [property, value] : from)
            node->setProperty(property, resolved(*node, property, value));
        tween::Tween movement { .duration = duration, .ease = ease };
        for (const auto& [property, value] : to)
            movement.changes.push_back({ display::number(*node, property), resolved(*node, property, value) });
        if (!to.empty())
            timeline->add(start, std::move(movement));
        if (batch == Batch::sequence)
            start += duration;
    }
    return tween::Running(std::move(timeline));
}

} // namespace motion
