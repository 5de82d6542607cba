#pragma once

#include "display/image.h"

namespace scripts {

// In these effects something bright flies from where it was gained to where it is counted, and bursts there.

/// Lets a spark fly to the middle of a counter.
void flyToCounter(display::Container& plane, std::shared_ptr<display::Image> spark, base::Point from, const base::Rectangle& counter);

/// Lets a tumbling star fly to the right end of the combo.
void flyToCombo(display::Container& plane, std::shared_ptr<display::Image> star, base::Point from, const base::Rectangle& combo);

} // namespace scripts
