#include "hand.h"

#include "machine/game_pads.h"
#include "machine/keyboard.h"

#include <map>
#include <stdexcept>

namespace playtest {

using machine::KeyCode;

void Hand::take(const std::string& device)
{
    if (device != "keys" && device != "pad" && device != "touch")
        throw std::runtime_error("nobody plays by '" + device + "'");
    while (!held_.empty())
        release(*held_.begin());
    device_ = device;
    if (device == "pad" && padId_.empty())
        padId_ = machine::gamePads().add("playtest-hand", "Virtual pad");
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
    static const std::map<std::uint32_t, Control> controls { { KeyCode::LEFT, { "AXIS_0", -1 } }, { KeyCode::RIGHT, { "AXIS_0", 1 } },
        { KeyCode::UP, { "BUTTON_4", 1 } }, { KeyCode::F, { "BUTTON_6", 1 } }, { KeyCode::D, { "BUTTON_17", 1 } } };
    const Control& control = controls.at(key);
    machine::gamePads().move(padId_, control.name, isDown ? control.value : 0);
}

/// One finger for each key, on a stage of 640 x 360. The stick begins where it is touched.
void Hand::moveFinger(std::uint32_t key, bool isDown)
{
    struct Way {
        int finger;
        base::Point from, to;
    };
    constexpr base::Point STICK { 70, 304 }, JUMP { 455, 313 }, ATTACK { 565, 313 };
    static const std::map<std::uint32_t, Way> ways { { KeyCode::LEFT, { 1, STICK, { 30, 304 } } },
        { KeyCode::RIGHT, { 1, STICK, { 110, 304 } } }, { KeyCode::D, { 1, STICK, { 70, 344 } } }, { KeyCode::UP, { 2, JUMP, JUMP } },
        { KeyCode::F, { 3, ATTACK, ATTACK } } };
    const Way& way = ways.at(key);
    display::Stage& stage = display::Stage::current();
    if (!isDown)
        return stage.touch(way.finger, display::TouchPhase::ended, way.to);
    stage.touch(way.finger, display::TouchPhase::began, way.from);
    stage.touch(way.finger, display::TouchPhase::moved, way.to);
}

} // namespace playtest
