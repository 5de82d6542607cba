#pragma once

#include "display/node.h"

namespace ui {

// What covers the stage from one screen to the next.

/// Falls over a screen that leaves. It is gone once the next one has a cover of its own.
void lowerCurtain(std::shared_ptr<display::Node> cover);

/// What covered the stage flies up, below the boxes, and is gone after so many seconds.
inline constexpr double CURTAIN_SECONDS = 0.4;
void raiseCurtain(std::shared_ptr<display::Node> cover);

} // namespace ui
