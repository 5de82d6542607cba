#pragma once

#include "display/container.h"

#include <cstdint>
#include <memory>

namespace actors {

/// Makes the label of a key: its name, or an arrow. Its middle is at the origin.
std::shared_ptr<display::Node> makeKeyLabel(std::uint32_t key);
/// Makes the picture of a key with its label.
std::shared_ptr<display::Node> makeKeyCap(std::uint32_t key);

} // namespace actors
