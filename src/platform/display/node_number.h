#pragma once

#include "display/node.h"
#include "tween/tween.h"

namespace display {

/// Lets a tween change a property of a node. The node may be destroyed before the tween ends.
tween::Number number(Node& node, Property property);

} // namespace display
