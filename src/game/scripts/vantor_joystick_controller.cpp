#include "scripts/vantor_joystick_controller.h"

#include "base/border.h"

#include <cmath>

namespace scripts {

using base::Border;

std::uint32_t VantorJoystickController::directionsOf(base::Point drag) const
{
    // Every drag presses left or right. One that leads straight up or down presses right.
    return (drag.x >= 0 ? Border::RIGHT : Border::LEFT) | (drag.y >= std::abs(drag.x) ? Border::BOTTOM : 0);
}

} // namespace scripts
