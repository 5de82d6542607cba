#pragma once

#include "display/container.h"
#include "keys/key_recorder.h"

#include <set>

namespace keys {

/// The joystick on the screen. Its direction is measured from where the finger began, so the finger may begin anywhere on
/// the knob. It presses left or right, and down with either.
class Joystick : public display::Container {
public:
    struct Keys {
        std::uint32_t left;
        std::uint32_t right;
        std::uint32_t down;
    };

    /// The knob is what is touched; the bar turns toward the finger and stretches with the drag.
    Joystick(std::shared_ptr<display::Node> knob, std::shared_ptr<display::Node> bar, std::shared_ptr<display::Node> background,
        KeyRecorder& recorder, const Keys& keys, double maxDragDistance = 50);

private:
    void move(base::Point point);
    void end();
    void press(std::uint32_t keycode, bool isDown);
    void centerKnob();

    std::shared_ptr<display::Node> knob_;
    std::shared_ptr<display::Node> bar_;
    std::shared_ptr<display::Node> background_;
    KeyRecorder& recorder_;
    Keys keys_;
    double maxDragDistance_;
    base::Point start_; // of the touch
    std::set<std::uint32_t> held_; // by this joystick
    base::Connection touched_;
};

} // namespace keys
