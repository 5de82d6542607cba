#include "motion/tween_message.h"

#include "display/image.h"
#include "display/stage.h"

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
    for (const auto& node : nodes)
        addChild(node);
    Batch batch { .type = Batch::Type::sequence, .duration = duration };
    batch.onComplete = [this, ending](display::Node& node) {
        if (ending.onArrived)
            ending.onArrived(node);
        if (ending.delayRemove == 0)
            removeChild(node);
        else if (ending.delayRemove)
            leaving_.push_back(tween::mainJuggler().call(*ending.delayRemove, [this, node = node.shared_from_this()] { removeChild(*node); }));
    };
    leaving_.clear();
    coming_ = batchFromTo(nodes, batch, fromTweenInfo, toTweenInfo);
    completing_.stop();
    if (ending.onComplete)
        completing_ = tween::mainJuggler().call(
            getAllTotalTime(batch, nodes.size()) + ending.delayRemove.value_or(0) + ending.delayComplete, ending.onComplete);
}

void TweenMessage::show(double duration, MessageEnding ending, Order order)
{
    if (order == Order::reversed)
        std::reverse(messages_.begin(), messages_.end());
    showCustom(messages_, duration, std::move(ending));
}

void TweenMessage::removeMessages()
{
    coming_.stop();
    completing_.stop();
    leaving_.clear();
    removeChildren();
}

} // namespace motion
