#pragma once

#include "display/node.h"

namespace ui {

// These functions cover the stage while one screen replaces another.

/// Lowers a cover over a screen that is about to be hidden. A moment later, the next screen brings a cover of its own, and
/// this one is removed.
void lowerCurtain(std::shared_ptr<display::Node> cover);

/// The seconds that `raiseCurtain` takes.
inline constexpr double CURTAIN_SECONDS = 0.4;
/// Lifts a cover off the stage and then removes it. Boxes are drawn above the cover.
void raiseCurtain(std::shared_ptr<display::Node> cover);

} // namespace ui
