#pragma once

#include "motion/tween_utils.h"

namespace motion {

/// Moves nodes in and out. The start batch moves them from `startFrom` to `startTo`, the end batch from their current
/// values to `endTo`. Without nodes nothing happens.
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

    /// Sets the nodes and the timing. `batch.duration` is the duration for each node in the start batch, `endDuration` in
    /// the end batch. `includeDelay` decides whether the times returned below include the delays.
    TweenInfoSet& setBatchDetails(Nodes targets, Batch batch, double endDuration, IncludeDelay includeDelay = IncludeDelay::yes);

    /// These play a batch and return its length in seconds. Repetitions of a movement are not included.
    double applyStartBatch();
    double applyEndBatch();
    /// Sets the values immediately. A relative value is set as if it were absolute: `byNow(-50)` sets -50. A node that
    /// lacks a property ignores it.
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
