#pragma once

#include "motion/tween_utils.h"

namespace motion {

/// How nodes come and go: a start batch from one place to another, and an end batch from wherever they are. Without nodes
/// it does nothing.
class TweenInfoSet {
public:
    TweenInfoSet(std::optional<TweenInfo> startFrom, TweenInfo startTo, std::optional<TweenInfo> endTo = {})
        : startFrom_(std::move(startFrom))
        , startTo_(std::move(startTo))
        , endTo_(std::move(endTo))
    {
    }

    const std::optional<TweenInfo>& startFrom() const { return startFrom_; }
    const TweenInfo& startTo() const { return startTo_; }
    const std::optional<TweenInfo>& endTo() const { return endTo_; }

    /// The movements of the batch that was played last.
    const BatchOutputs& outputs() const { return outputs_; }

    /// Sets the batches. The duration of `batch` is that of each node when it comes. Where the delay is not included, the
    /// answers below leave it out.
    TweenInfoSet& setBatchDetails(Nodes targets, Batch batch, double endDuration, IncludeDelay includeDelay = IncludeDelay::yes);

    /// Play a batch, and answer the seconds until all nodes have arrived.
    double applyStartBatch();
    double applyEndBatch();
    /// Sets the values at once. A node without such a property is left out.
    void applyImmediately(const TweenInfo& info) const;

private:
    double play(double duration, const std::optional<TweenInfo>& from, const TweenInfo& to);

    std::optional<TweenInfo> startFrom_;
    TweenInfo startTo_;
    std::optional<TweenInfo> endTo_;
    Nodes targets_;
    Batch batch_;
    double endDuration_ = 0;
    IncludeDelay includeDelay_ = IncludeDelay::yes;
    BatchOutputs outputs_;
    tween::Running running_;
};

} // namespace motion
