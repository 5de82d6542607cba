#pragma once

#include "keys/virtual_joystick_controller.h"

namespace scripts {

/// A joystick that presses left or right in every drag. A steep drag down also presses down. Nothing presses up.
class VantorJoystickController : public keys::VirtualJoystickController {
public:
    using VirtualJoystickController::VirtualJoystickController;

protected:
    std::uint32_t directionsOf(base::Point drag) const override;
};

} // namespace scripts
