#pragma once

#include "display/container.h"

#include <cstdint>
#include <memory>

namespace actors {

/// Makes what stands on the cap of a key: its name, or an arrow. The middle of the cap is its origin.
std::shared_ptr<display::Node> makeKeyLabel(std::uint32_t key);
/// Makes a whole cap.
std::shared_ptr<display::Node> makeKeyCap(std::uint32_t key);

} // namespace actors
