#pragma once

#include "rules/key_bindings.h"

namespace rules {

/// Returns the keys of the layout that the player has chosen at present.
KeyBindings chosenKeys();

} // namespace rules
