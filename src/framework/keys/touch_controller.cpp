#include "keys/touch_controller.h"

#include "display/touch.h"

namespace keys {

TouchController::TouchController(display::Node& node, KeyRecorder& recorder, std::uint32_t keycode, Hold hold)
    : touched_(node.touched.connect([&node, &recorder, keycode, hold](const display::TouchEvent& event) {
        using display::TouchPhase;
        const display::Touch* touch = event.touchOn(node);
        if (!touch)
            return;
        if (touch->phase == TouchPhase::began)
            hold == Hold::yes ? recorder.keyDown(keycode, KeyRecorder::Device::screen) : recorder.keyUp(keycode);
        else if (touch->phase == TouchPhase::ended && hold == Hold::yes)
            recorder.keyUp(keycode);
    }))
{
}

} // namespace keys
