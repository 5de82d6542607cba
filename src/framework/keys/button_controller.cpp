/*
 * Passes a button's `triggered` signal on to the recorder as `keyUp` of one key code, for as long
 * as the controller is connected.
 */
#include "keys/button_controller.h"

#include "keys/key_recorder.h"
#include "widgets/button.h"

namespace keys {

ButtonController::ButtonController(widgets::Button& button, KeyRecorder& recorder, std::uint32_t keycode, InitConnect initConnect)
    : BaseController(recorder, initConnect)
    , button_(&button)
    , keycode_(keycode)
{
}

bool ButtonController::connect()
{
    if (!BaseController::connect())
        return false;
    // Without a button the controller still counts as connected, but has nothing to listen to.
    if (button_)
        triggered_ = button_->triggered.connect([this] { recorder().keyUp(keycode_); });
    return true;
}

bool ButtonController::disconnect()
{
    triggered_.disconnect();
    return BaseController::disconnect();
}

} // namespace keys
