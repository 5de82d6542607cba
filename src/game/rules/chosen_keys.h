#pragma once

#include "rules/key_bindings.h"

namespace rules {

/// The keys of the layout that the player has chosen, as it is now.
KeyBindings chosenKeys();

} // namespace rules
