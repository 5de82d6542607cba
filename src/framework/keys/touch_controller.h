#pragma once

#include "base/signal.h"
#include "display/touch.h"
#include "keys/base_controller.h"

#include <cstdint>

namespace keys {

/// A place on the screen that acts as a key.
class TouchController : public BaseController {
public:
    /// A key that can be held is down as long as the touch lasts; any other is only released, when the touch begins.
    enum class Hold {
        no,
        yes
    };
    TouchController(display::Node& displayObject, KeyRecorder& recorder, std::uint32_t keycode, Hold hold = Hold::no,
        InitConnect initConnect = InitConnect::yes);

    /// Connects the controller. A touch that lies there already begins now, even if it was put down before, or while a box
    /// covered the place.
    bool connect() override;
    bool disconnect() override;

protected:
    /// Handles the touches. The first of several fingers counts, and any finger before a mouse that only rests there. On a
    /// key that can be held each finger is a press of its own.
    virtual void touchHandler(const display::TouchEvent& event);
    virtual void touchBeginHandler(const display::Touch& touch);
    virtual void touchEndedHandler(const display::Touch& touch);
    virtual void touchHoverHandler(const display::Touch&) { }
    virtual void touchMovedHandler(const display::Touch&) { }
    virtual void touchStationaryHandler(const display::Touch&) { }

private:
    base::Link<display::Node> displayObject_;
    std::uint32_t keycode_;
    Hold hold_;
    base::Connection touched_;
};

} // namespace keys
