#pragma once

#include "actors/dialog_interaction.h"
#include "rules/level.h"

#include <functional>
#include <string_view>

namespace scripts {

/// Returns a function that makes the pictures beside the text of a sign. Most pictures of a move show the keys or buttons
/// of the device that the player used last. The function is empty if there are no pictures of this name.
std::function<actors::DialogInteraction::Strip()> signStrip(std::string_view imageType, rules::ILevel& level);

} // namespace scripts
