#pragma once

#include "display/node.h"
#include "motion/tween_info.h"
#include "tween/timeline.h"

namespace motion {

/// Writes the values at once. Throws at a property that the node lacks. A control is laid out after it.
void applyProperties(display::Node& node, const Values& vars);

/// The movement of a node to the values, for a timeline. Distances count from now.
tween::Tween tweenProperties(display::Node& node, double duration, const Values& vars, tween::Ease transitionType = tween::cubicOut);
tween::Tween tweenMoveTo(display::Node& node, double duration, double x, double y, tween::Ease transitionType = tween::cubicOut);
tween::Tween tweenOffset(display::Node& node, double duration, double offsetX, double offsetY, tween::Ease transitionType = tween::cubicOut);

/// Puts the node at its start at once; answers the movement to its end, if there is one. A distance of the end counts
/// from the start.
std::optional<tween::Tween> fromTo(
    display::Node& node, double duration, const std::optional<TweenInfo>& from, const std::optional<TweenInfo>& to);

/// Does the same, with one ease for both.
std::optional<tween::Tween> fromVarsToVars(display::Node& node, double duration, tween::Ease transitionType,
    const std::optional<Values>& fromVars, const std::optional<Values>& toVars = {});

/// Movements that follow one another, each after a delay of its own.
using Chain = std::vector<tween::Tween>;
inline tween::Tween& getLastTween(Chain& chain) { return chain.back(); }

enum class IncludeDelay {
    no,
    yes
};
/// The seconds that a chain takes. What is played several times counts once.
double getAllTotalTime(const Chain& chain, IncludeDelay includeDelay = IncludeDelay::no);

using Nodes = std::vector<std::shared_ptr<display::Node>>;

/// The functions that are called for the movement of each node, and what such a movement has of its own.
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
        start // not supported yet: nothing moves
    };
    enum class Touch {
        onArrival, // the node takes no touches on its way
        always
    };

    Type type = Type::normal;
    double duration = 0; // for each node
    double delay = 0;
    Touch touch = Touch::onArrival;
    tween::Juggler* juggler = nullptr; // none: the one of displayed frames
    TweenProgress progress = {};
};

/// The movements of a batch: a chain for each node, or a single one for all of them in a sequence.
using BatchOutputs = std::vector<Chain>;

/// Puts the nodes at their start at once and moves them to their end.
/// Keep what it answers: the movement ends with it.
tween::Running batchFromTo(const Nodes& nodes, const Batch& batch, const std::optional<TweenInfo>& from, const std::optional<TweenInfo>& to);

/// Makes the movements without playing them, for callers that want to know or change them first.
BatchOutputs makeBatch(const Nodes& nodes, const Batch& batch, const std::optional<TweenInfo>& from, const std::optional<TweenInfo>& to);
tween::Running play(BatchOutputs outputs, tween::Juggler* juggler = nullptr);

/// Adds these functions to every movement of a batch, each for its own node. Those that it had are still called.
void forEachTweenProgress(const Nodes& nodes, BatchOutputs& outputs, const TweenProgress& progress);
/// The seconds until all nodes have arrived.
double getAllTotalTimeFromBatch(Batch::Type type, const BatchOutputs& outputs, IncludeDelay includeDelay = IncludeDelay::no);

} // namespace motion
