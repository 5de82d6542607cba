#include "motion/tween_message.h"

#include "display/image.h"
#include "display/stage.h"

#include <algorithm>

namespace motion {

std::shared_ptr<TweenMessage> TweenMessage::ofTextures(const std::vector<std::shared_ptr<const display::Texture>>& textures)
{
    Nodes images;
    for (const auto& texture : textures)
        images.push_back(std::make_shared<display::Image>(texture));
    return std::make_shared<TweenMessage>(std::move(images));
}

TweenInfo TweenMessage::at(double x, double y, double alpha)
{
    const display::Stage& stage = display::Stage::current();
    return { { { display::Property::x, stage.width() * x }, { display::Property::y, stage.height() * y }, { display::Property::alpha, alpha } } };
}

void TweenMessage::alignChildrenPivots(std::uint32_t border)
{
    for (const auto& message : messages_)
        message->setPivot(base::pointOf(message->boundsBy({}), border));
}

void TweenMessage::showCustom(const Nodes& nodes, double duration, MessageEnding ending)
{
    if (std::ranges::any_of(nodes, [this](const auto& node) { return node->parent() == this; }))
        removeMessages(); // some nodes are still shown: start again
    std::erase_if(running_, [](const tween::Running& running) { return !running.isActive(); });
    for (const auto& node : nodes)
        addChild(node);
    Batch batch { .type = Batch::Type::sequence, .duration = duration };
    batch.progress.onComplete = [this, ending](display::Node& node) {
        if (ending.onArrived)
            ending.onArrived(node);
        if (ending.delayRemove == 0)
            removeChild(node);
        else if (ending.delayRemove)
            running_.push_back(tween::mainJuggler().call(*ending.delayRemove, [this, node = node.shared_from_this()] { removeChild(*node); }));
    };
    BatchOutputs outputs = makeBatch(nodes, batch, fromTweenInfo, toTweenInfo);
    const double arrival = getAllTotalTimeFromBatch(batch.type, outputs);
    running_.push_back(motion::play(std::move(outputs)));
    if (ending.onComplete)
        running_.push_back(
            tween::mainJuggler().call(arrival + ending.delayRemove.value_or(0) + ending.delayComplete, ending.onComplete));
}

void TweenMessage::show(double duration, MessageEnding ending, Order order)
{
    if (order == Order::reversed)
        std::reverse(messages_.begin(), messages_.end());
    showCustom(messages_, duration, std::move(ending));
}

void TweenMessage::removeMessages()
{
    running_.clear();
    removeChildren();
}

} // namespace motion
