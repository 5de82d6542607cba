#pragma once

#include "keys/key_recorder.h"
#include "ui/base_joystick.h"

namespace keys {

/// The joystick on the screen. Its direction is measured from where the finger began, so the finger may begin anywhere on
/// the anchor. Each of eight directions presses one or two keys.
class VirtualJoystickController : public ui::BaseJoystick {
public:
    static constexpr std::uint32_t NO_KEY = 0xFFFFFFFF;

    struct Keys {
        std::uint32_t left = NO_KEY;
        std::uint32_t right = NO_KEY;
        std::uint32_t down = NO_KEY;
        std::uint32_t up = NO_KEY;
    };

    /// The anchor follows the finger; the stick turns toward it and stretches with the drag.
    VirtualJoystickController(std::shared_ptr<display::Node> anchor, std::shared_ptr<display::Node> stick,
        std::shared_ptr<display::Node> background, KeyRecorder& recorder, const Keys& keys, double maxDragDistance = 50);

    /// A shorter drag along both axes changes nothing.
    double sensitivity = 3;

protected:
    /// What a drag in that direction presses, as `base::Border` bits.
    virtual std::uint32_t directionsOf(double dx, double dy) const;

private:
    void move(base::Point point);
    void end();
    template <class Function>
    void forEachKey(std::uint32_t directions, Function function) const;
    void centerAnchor();

    KeyRecorder& recorder_;
    Keys keys_;
    double maxDragDistance_;
    base::Point start_; // of the touch
    std::uint32_t pressed_ = 0; // by this joystick
    base::Connection touched_;
};

/// Presses always left or right, and down with either: for play in which nobody looks up.
class VantorJoystickController : public VirtualJoystickController {
public:
    using VirtualJoystickController::VirtualJoystickController;

protected:
    std::uint32_t directionsOf(double dx, double dy) const override;
};

} // namespace keys
