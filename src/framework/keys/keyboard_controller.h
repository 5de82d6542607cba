#pragma once

#include "base/signal.h"
#include "keys/base_controller.h"

namespace keys {

/// Hands in all keys of the keyboard.
class KeyboardController : public BaseController {
public:
    using BaseController::BaseController;

    bool connect() override;
    bool disconnect() override;

private:
    base::Connection keyDown_;
    base::Connection keyUp_;
};

} // namespace keys
