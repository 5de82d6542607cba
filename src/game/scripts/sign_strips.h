#pragma once

#include "actors/dialog_interaction.h"
#include "rules/level.h"

#include <functional>
#include <string_view>

namespace scripts {

/// Returns a function that makes the pictures beside the text of a sign. If the text explains a move, they show it with the
/// keys or buttons that the player has used last. The function is empty if there are no pictures of this name.
std::function<actors::DialogInteraction::Strip()> signStrip(std::string_view imageType, rules::ILevel& level);

} // namespace scripts
