#pragma once

#include "actors/dialog_interaction.h"
#include "rules/level.h"

#include <functional>
#include <string_view>

namespace scripts {

/// Gets the pictures beside the text of a sign: they show which moves it speaks of, and the keys or buttons for them,
/// whichever the player has used last. Nothing for an empty name.
std::function<actors::DialogInteraction::Strip()> signStrip(std::string_view imageType, rules::ILevel& level);

} // namespace scripts
