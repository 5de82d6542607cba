#pragma once

#include "display/node.h"
#include "motion/tween_info.h"
#include "tween/timeline.h"

namespace motion {

/// Sets the values immediately, then lays the node out again if it is a control. Throws if the node lacks a property.
void applyProperties(display::Node& node, const Values& vars);

/// These make a tween that moves the node to the values. Relative values count from the current ones.
tween::Tween tweenProperties(display::Node& node, double duration, const Values& vars, tween::Ease transitionType = tween::cubicOut);
tween::Tween tweenMoveTo(display::Node& node, double duration, double x, double y, tween::Ease transitionType = tween::cubicOut);
tween::Tween tweenOffset(display::Node& node, double duration, double offsetX, double offsetY, tween::Ease transitionType = tween::cubicOut);

/// Sets the start values immediately and returns the movement to the end values, if there are any. Relative end values count
/// from the start values.
std::optional<tween::Tween> fromTo(
    display::Node& node, double duration, const std::optional<TweenInfo>& from, const std::optional<TweenInfo>& to);

/// Does the same with plain values and an ease.
std::optional<tween::Tween> fromVarsToVars(display::Node& node, double duration, tween::Ease transitionType,
    const std::optional<Values>& fromVars, const std::optional<Values>& toVars = {});

/// Movements that follow one another, each after a delay of its own.
using Chain = std::vector<tween::Tween>;
inline tween::Tween& getLastTween(Chain& chain) { return chain.back(); }

enum class IncludeDelay {
    no,
    yes
};
/// The seconds that a chain takes. A repeated movement counts only once.
double getAllTotalTime(const Chain& chain, IncludeDelay includeDelay = IncludeDelay::no);

using Nodes = std::vector<std::shared_ptr<display::Node>>;

/// The listeners for the movement of each node, and a delay and a count that replace those of the movement.
struct TweenProgress {
    using Listener = std::function<void(display::Node&)>;

    Listener onStart = {};
    Listener onRepeat = {};
    Listener onUpdate = {};
    Listener onComplete = {};
    std::optional<double> delay = {};
    std::optional<int> count = {};
};

struct Batch {
    enum class Type {
        normal, // all together
        sequence, // one after another
        start // not supported yet: the nodes only get their start values
    };
    enum class Touch {
        onArrival, // the node takes no touches on its way
        always
    };

    Type type = Type::normal;
    double duration = 0; // for each node
    double delay = 0;
    Touch touch = Touch::onArrival;
    tween::Juggler* juggler = nullptr; // null: `tween::mainJuggler()`
    TweenProgress progress = {};
};

/// The movements of a batch: one chain for each node, or a single chain for all nodes of a sequence.
using BatchOutputs = std::vector<Chain>;

/// Sets the start values immediately and moves the nodes to the end values. The movement stops when the returned object is
/// destroyed.
tween::Running batchFromTo(const Nodes& nodes, const Batch& batch, const std::optional<TweenInfo>& from, const std::optional<TweenInfo>& to);

/// Sets the start values immediately, but only returns the movements, so that the caller can inspect or change them first.
BatchOutputs makeBatch(const Nodes& nodes, const Batch& batch, const std::optional<TweenInfo>& from, const std::optional<TweenInfo>& to);
tween::Running play(BatchOutputs outputs, tween::Juggler* juggler = nullptr);

/// Applies `progress` to the movement of each node. Listeners that a movement already has are still called.
void forEachTweenProgress(const Nodes& nodes, BatchOutputs& outputs, const TweenProgress& progress);
/// The seconds that the longest chain takes.
double getAllTotalTimeFromBatch(Batch::Type type, const BatchOutputs& outputs, IncludeDelay includeDelay = IncludeDelay::no);

} // namespace motion
