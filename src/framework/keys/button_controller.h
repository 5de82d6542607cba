#pragma once

#include "base/signal.h"
#include "keys/base_controller.h"

#include <cstdint>

namespace widgets {
class Button;
}

namespace keys {

/// A button that acts as a key: each tap counts as a release of the key, without a press before it.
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
