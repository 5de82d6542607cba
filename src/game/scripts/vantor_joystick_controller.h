#pragma once

#include "keys/virtual_joystick_controller.h"

namespace scripts {

/// Presses always left or right, and down with either: for play in which nobody looks up.
class VantorJoystickController : public keys::VirtualJoystickController {
public:
    using VirtualJoystickController::VirtualJoystickController;

protected:
    std::uint32_t directionsOf(base::Point drag) const override;
};

} // namespace scripts
