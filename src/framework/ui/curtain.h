#pragma once

#include "display/node.h"

namespace ui {

// These functions cover the stage from one screen to the next.

/// Lets a cover fall over a screen that leaves. It is gone once the next one has a cover of its own.
void lowerCurtain(std::shared_ptr<display::Node> cover);

/// After so many seconds a cover has flown up, below the boxes, and is gone.
inline constexpr double CURTAIN_SECONDS = 0.4;
void raiseCurtain(std::shared_ptr<display::Node> cover);

} // namespace ui
