#include "motion/tween_info_set.h"

namespace motion {

TweenInfoSet& TweenInfoSet::setBatchDetails(Nodes targets, Batch batch, double endDuration, IncludeDelay includeDelay)
{
    targets_ = std::move(targets);
    batch_ = std::move(batch);
    endDuration_ = endDuration;
    includeDelay_ = includeDelay;
    return *this;
}

double TweenInfoSet::applyStartBatch()
{
    return play(batch_.duration, startFrom_, startTo_);
}

double TweenInfoSet::applyEndBatch()
{
    return endTo_ ? play(endDuration_, {}, *endTo_) : 0;
}

void TweenInfoSet::applyImmediately(const TweenInfo& info) const
{
    for (const auto& node : targets_) {
        for (const auto& [property, value] : info.vars)
            node->setProperty(property, value.number);
    }
}

double TweenInfoSet::play(double duration, const std::optional<TweenInfo>& from, const TweenInfo& to)
{
    if (targets_.empty())
        return 0;
    Batch batch = batch_;
    batch.duration = duration;
    // Drop the interrupted movement first. Otherwise its end would make the nodes touchable while the new one moves them.
    running_.stop();
    outputs_.clear();
    outputs_ = makeBatch(targets_, batch, from, to);
    running_ = motion::play(outputs_, batch.juggler);
    return getAllTotalTimeFromBatch(batch.type, outputs_, includeDelay_);
}

} // namespace motion
