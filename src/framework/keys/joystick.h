#pragma once

#include "keys/key_recorder.h"
#include "ui/base_joystick.h"

#include <set>

namespace keys {

/// The joystick on the screen. Its direction is measured from where the finger began, so the finger may begin anywhere on
/// the anchor. It presses left or right, and down with either.
class Joystick : public ui::BaseJoystick {
public:
    struct Keys {
        std::uint32_t left;
        std::uint32_t right;
        std::uint32_t down;
    };

    /// The anchor follows the finger; the stick turns toward it and stretches with the drag.
    Joystick(std::shared_ptr<display::Node> anchor, std::shared_ptr<display::Node> stick, std::shared_ptr<display::Node> background,
        KeyRecorder& recorder, const Keys& keys, double maxDragDistance = 50);

private:
    void move(base::Point point);
    void end();
    void press(std::uint32_t keycode, bool isDown);
    void centerAnchor();

    KeyRecorder& recorder_;
    Keys keys_;
    double maxDragDistance_;
    base::Point start_; // of the touch
    std::set<std::uint32_t> held_; // by this joystick
    base::Connection touched_;
};

} // namespace keys
