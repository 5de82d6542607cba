/*
 * Forwards key events from the machine's keyboard to the recorder while connected, passing each
 * code through `meant`.
 */
#include "keys/keyboard_controller.h"

#include "keys/key_recorder.h"
#include "machine/keyboard.h"

namespace keys {

bool KeyboardController::connect()
{
    if (!BaseController::connect())
        return false;
    machine::Keyboard& keyboard = machine::keyboard();
    keyDown_ = keyboard.keyDown.connect([this](std::uint32_t keycode) { recorder().keyDown(meant(keycode)); });
    keyUp_ = keyboard.keyUp.connect([this](std::uint32_t keycode) { recorder().keyUp(meant(keycode)); });
    // Keys that went down before the connection may send no new event, so they are reported here.
    for (const std::uint32_t keycode : keyboard.held())
        recorder().keyDown(meant(keycode));
    return true;
}

bool KeyboardController::disconnect()
{
    keyDown_.disconnect();
    keyUp_.disconnect();
    return BaseController::disconnect();
}

} // namespace keys
