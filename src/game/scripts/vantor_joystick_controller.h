#pragma once

#include "keys/virtual_joystick_controller.h"

namespace scripts {

/// A joystick that always presses left or right, and perhaps down with it. It never presses up.
class VantorJoystickController : public keys::VirtualJoystickController {
public:
    using VirtualJoystickController::VirtualJoystickController;

protected:
    std::uint32_t directionsOf(base::Point drag) const override;
};

} // namespace scripts
