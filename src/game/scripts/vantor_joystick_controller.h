#pragma once

#include "keys/virtual_joystick_controller.h"

namespace scripts {

/// A joystick that, when dragged, always presses left or right, and sometimes down as well. It never presses up.
class VantorJoystickController : public keys::VirtualJoystickController {
public:
    using VirtualJoystickController::VirtualJoystickController;

protected:
    std::uint32_t directionsOf(base::Point drag) const override;
};

} // namespace scripts
