#pragma once

#include "base/signal.h"
#include "keys/base_controller.h"

#include <cstdint>

namespace widgets {
class Button;
}

namespace keys {

/// A button that acts as a key. Its key is never down: a tap only makes `KeyRecorder::isReleased` true for one step.
class ButtonController : public BaseController {
public:
    ButtonController(widgets::Button& button, KeyRecorder& recorder, std::uint32_t keycode, InitConnect initConnect = InitConnect::yes);

    bool connect() override;
    bool disconnect() override;

private:
    base::Link<widgets::Button> button_;
    std::uint32_t keycode_;
    base::Connection triggered_;
};

} // namespace keys
