#pragma once

#include "base/signal.h"
#include "display/touch.h"
#include "keys/base_controller.h"

#include <cstdint>

namespace keys {

/// A place on the screen that acts as a key.
class TouchController : public BaseController {
public:
    /// With `yes` the key is down as long as the touch lasts. With `no` it is never down: the beginning of a touch only
    /// makes `KeyRecorder::isReleased` true for one step.
    enum class Hold {
        no,
        yes
    };
    TouchController(display::Node& displayObject, KeyRecorder& recorder, std::uint32_t keycode, Hold hold = Hold::no,
        InitConnect initConnect = InitConnect::yes);

    /// Connects the controller. A finger that already lies on the node counts as a touch that begins now.
    bool connect() override;
    bool disconnect() override;

protected:
    /// Handles the touches. A mouse that only hovers is ignored while a finger is there. With `Hold::no` only the first of
    /// several fingers counts. With `Hold::yes` each new finger presses the key again, and the last to leave releases it.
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
    base::Connection removed_;
};

} // namespace keys
