#pragma once

#include "display/node.h"

namespace ui {

// These functions cover the stage while one screen replaces another.

/// Lowers a cover over a screen that is about to be hidden. A moment later, the next screen brings a cover of its own, and
/// this one is removed.
void lowerCurtain(std::shared_ptr<display::Node> cover);

/// The seconds that `raiseCurtain` takes to lift a cover off the stage and remove it. Boxes are drawn above the cover.
inline constexpr double CURTAIN_SECONDS = 0.4;
void raiseCurtain(std::shared_ptr<display::Node> cover);

} // namespace ui
