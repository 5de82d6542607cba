#pragma once

#include "actors/dialog_interaction.h"
#include "rules/level.h"

#include <functional>
#include <string_view>

namespace scripts {

/// Gets the pictures beside the text of a sign. They show the moves of which it speaks, and the keys or buttons for them,
/// whichever the player has used last. An empty name has no pictures.
std::function<actors::DialogInteraction::Strip()> signStrip(std::string_view imageType, rules::ILevel& level);

} // namespace scripts
