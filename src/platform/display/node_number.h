#pragma once

#include "display/node.h"
#include "tween/tween.h"

namespace display {

/// A property of a node for tweens, which let go of the node when it is gone.
tween::Number number(Node& node, Property property);

} // namespace display
