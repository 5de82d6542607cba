#pragma once

#include "base/signal.h"
#include "keys/base_controller.h"

#include <cstdint>
#include <functional>

namespace keys {

/// Passes all keys of the keyboard to the recorder, translated if necessary.
class KeyboardController : public BaseController {
public:
    using BaseController::BaseController;

    /// Translates key codes. Without this function each key stands for itself.
    std::function<std::uint32_t(std::uint32_t keycode)> meaningOf;

    bool connect() override;
    bool disconnect() override;

private:
    std::uint32_t meant(std::uint32_t keycode) const { return meaningOf ? meaningOf(keycode) : keycode; }

    base::Connection keyDown_;
    base::Connection keyUp_;
};

} // namespace keys
