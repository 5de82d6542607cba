#pragma once

#include "base/geometry.h"
#include "keys/key_recorder.h"
#include "keys/touch_controller.h"

#include <optional>

namespace ui {
class BaseJoystick;
}

namespace keys {

/// The joystick on the screen. The finger drags its knob, which is called the anchor. The direction leads from where the
/// finger began to where it is now, so the finger may begin anywhere on the anchor. Each of eight directions presses one or
/// two keys.
class VirtualJoystickController : public TouchController {
public:
    struct Keys {
        std::uint32_t left = KeyRecorder::NO_KEY;
        std::uint32_t right = KeyRecorder::NO_KEY;
        std::uint32_t up = KeyRecorder::NO_KEY;
        std::uint32_t down = KeyRecorder::NO_KEY;
    };
    /// `maxDragDistance` is how far the anchor can be dragged. The finger may go on beyond that.
    VirtualJoystickController(ui::BaseJoystick& joystick, double maxDragDistance, KeyRecorder& recorder, const Keys& keys,
        InitConnect initConnect = InitConnect::yes);

    /// How far the finger must move in x or in y before the drag counts. A shorter drag changes no keys.
    double sensitivity = 3;

    bool disconnect() override;
    void reset(Reset type = {}) override;

protected:
    virtual void centerAnchor();
    /// Shows the drag and returns it, or nothing if it is too short.
    virtual std::optional<base::Point> refreshJoystick(const display::Touch& touch);
    /// The directions that a drag presses, as `base::Border` bits.
    virtual std::uint32_t directionsOf(base::Point drag) const;

    void touchBeginHandler(const display::Touch& touch) override;
    void touchMovedHandler(const display::Touch& touch) override;
    void touchEndedHandler(const display::Touch& touch) override;

private:
    template <class Function>
    void forEachKey(std::uint32_t directions, Function function) const;

    base::Link<ui::BaseJoystick> joystick_;
    double maxDragDistance_;
    Keys keys_;
    std::uint32_t lastKeyPress_ = 0; ///< the directions that are pressed
};

} // namespace keys
