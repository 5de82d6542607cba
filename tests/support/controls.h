#pragma once

#include "display/quad.h"
#include "keys/key_recorder.h"
#include "support/control_stage.h"
#include "ui/base_joystick.h"

inline constexpr std::uint32_t LEFT = 1, RIGHT = 2, DOWN = 3, JUMP = 4, ATTACK = 5;

/// A stage for controls that press keys, such as a joystick, and the `recorder` that receives the keys.
class Controls : public testing::Test {
protected:
    Controls()
    {
        for (const std::uint32_t key : { LEFT, RIGHT, DOWN, JUMP, ATTACK })
            recorder.recordInput(key);
    }

    std::string held() const
    {
        std::string keys;
        for (const auto& [name, code] : { std::pair { 'L', LEFT }, { 'R', RIGHT }, { 'D', DOWN }, { 'J', JUMP }, { 'A', ATTACK } }) {
            if (recorder.isHold(code))
                keys += name;
        }
        return keys;
    }

    ui::BaseJoystick& addJoystick()
    {
        const auto quad = [] { return std::make_shared<display::Quad>(100, 100); };
        return stage.addChild(std::make_shared<ui::BaseJoystick>(quad(), quad(), quad()));
    }

    display::Stage stage { 640, 360 };
    keys::KeyRecorder recorder;
};
