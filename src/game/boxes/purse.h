#pragma once

#include "widgets/button.h"

namespace boxes {

/// Shows the player's coins, whatever becomes of them.
std::shared_ptr<widgets::Button> createPurse(double iconScale);

/// A price that he cannot pay is red.
void showPrice(widgets::Button& tag, std::uint32_t price);

} // namespace boxes
