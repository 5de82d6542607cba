#pragma once

#include "widgets/button.h"

namespace boxes {

/// Makes a counter that always shows the player's coins.
std::shared_ptr<widgets::Button> createPurse(double iconScale);

/// Shows a price, in red if the player can't pay it.
void showPrice(widgets::Button& tag, std::uint32_t price);

} // namespace boxes
