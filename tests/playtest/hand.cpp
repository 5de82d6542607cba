/*
 * Translates keys into the controls of the chosen device. `press` and `release` keep the set of
 * held keys and pass the change on to the keyboard, to `movePad` or to `moveFinger`. The state of
 * the touch stick is worked out anew from the held keys at each change, so `held_` has to be up to
 * date before `change` runs.
 */
#include "hand.h"

#include "machine/game_pads.h"
#include "machine/keyboard.h"

#include <algorithm>
#include <map>
#include <stdexcept>
#include <utility>

namespace playtest {

using machine::KeyCode;

void Hand::take(const std::string& device)
{
    if (device != "keys" && device != "pad" && device != "touch")
        throw std::runtime_error("nobody plays by '" + device + "'");
    // The keys go up while `device_` still names the old device, so the controls that were pressed
    // are the ones let go. `release` erases from the set, so the loop starts from its beginning
    // each time.
    while (!held_.empty())
        release(*held_.begin());
    device_ = device;
    if (device == "pad")
        padId();
}

const std::string& Hand::padId()
{
    if (padId_.empty())
        padId_ = machine::gamePads().add("playtest", "Virtual pad");
    return padId_;
}

void Hand::plugInUnknownPad()
{
    padId_ = machine::gamePads().add("unknown", "Home-made pad", machine::GamePad::Table::unknown);
}

void Hand::pullOutPad()
{
    // Leaves the id empty, so the next call of `padId` plugs in a new pad.
    machine::gamePads().remove(std::exchange(padId_, {}));
}

void Hand::press(std::uint32_t key)
{
    held_.insert(key);
    change(key, true);
}

void Hand::release(std::uint32_t key)
{
    held_.erase(key);
    change(key, false);
}

void Hand::change(std::uint32_t key, bool isDown)
{
    if (device_ == "pad")
        movePad(key, isDown);
    else if (device_ == "touch")
        moveFinger(key, isDown);
    else if (isDown)
        machine::keyboard().press(key);
    else
        machine::keyboard().release(key);
}

void Hand::movePad(std::uint32_t key, bool isDown)
{
    struct Control {
        const char* name;
        double value;
    };
    // Left and right are the two ends of one axis, and the other keys are buttons. `at` throws for
    // a key that is not listed here.
    static const std::map<std::uint32_t, Control> controls { { KeyCode::LEFT, { "AXIS_0", -1 } }, { KeyCode::RIGHT, { "AXIS_0", 1 } },
        { KeyCode::UP, { "BUTTON_4", 1 } }, { KeyCode::F, { "BUTTON_6", 1 } }, { KeyCode::D, { "BUTTON_17", 1 } } };
    const Control& control = controls.at(key);
    machine::gamePads().move(padId(), control.name, isDown ? control.value : 0);
}

/// The left thumb holds the stick, and each button on the right has a finger of its own.
void Hand::moveFinger(std::uint32_t key, bool isDown)
{
    display::Stage& stage = display::Stage::current();
    const double y = stage.height() - 47;
    // The finger and its distance from the right edge. Fingers 2 and 3 differ from finger 1 of the
    // stick, so the knight can run, jump and attack at once. On a stage 800 wide, the finger for
    // `UP` is at x = 615.
    static const std::map<std::uint32_t, std::pair<int, double>> buttons { { KeyCode::UP, { 2, 185 } }, { KeyCode::F, { 3, 75 } } };
    const auto button = buttons.find(key);
    if (button == buttons.end())
        return pushStick();
    const auto [finger, fromRight] = button->second;
    stage.touch(finger, isDown ? display::TouchPhase::began : display::TouchPhase::ended, { stage.width() - fromRight, y });
}

/// Pushes the stick in the direction of the held keys. Lets go of it when no direction is held.
void Hand::pushStick()
{
    constexpr int FINGER = 1;
    constexpr double PUSH = 40;
    display::Stage& stage = display::Stage::current();
    const base::Point middle { 70, stage.height() - 56 };
    // The flags count as 0 or 1: right alone gives (40, 0), right with `D` gives (40, 40), and
    // left with right cancel out to 0.
    const base::Point way { PUSH * (isDown(KeyCode::RIGHT) - isDown(KeyCode::LEFT)), PUSH * isDown(KeyCode::D) };
    if (way.x == 0 && way.y == 0)
        return stage.touch(FINGER, display::TouchPhase::ended, middle);
    // The touch has to begin in the middle before it can move. If the finger is already down, a
    // change of direction just moves it.
    if (std::ranges::none_of(stage.touches(), [](const display::Touch& touch) { return touch.id == FINGER; }))
        stage.touch(FINGER, display::TouchPhase::began, middle);
    stage.touch(FINGER, display::TouchPhase::moved, { middle.x + way.x, middle.y + way.y });
}

} // namespace playtest
