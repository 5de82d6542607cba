#pragma once

#include "base/geometry.h"
#include "keys/game_input_controller.h"
#include "keys/key_recorder.h"

namespace scripts {

/// The stick and the cross move the knight. The bottom button jumps, the left one attacks, the right one answers a sign.
class VantorGamePadController : public keys::GameInputController {
public:
    struct Keys {
        std::uint32_t left = keys::KeyRecorder::NO_KEY;
        std::uint32_t right = keys::KeyRecorder::NO_KEY;
        std::uint32_t up = keys::KeyRecorder::NO_KEY; // no control of the pad presses this key
        std::uint32_t down = keys::KeyRecorder::NO_KEY;
        std::uint32_t jump = keys::KeyRecorder::NO_KEY;
        std::uint32_t attack = keys::KeyRecorder::NO_KEY;
        std::uint32_t answer = keys::KeyRecorder::NO_KEY;
    };
    VantorGamePadController(level::Script& script, std::string deviceID, keys::KeyRecorder& recorder, const Keys& keys,
        InitConnect initConnect = InitConnect::yes);

    bool disconnect() override;

protected:
    void onChangeInput(std::uint32_t gamepadId, double value) override;

private:
    /// Presses the down key, which raises the shield, while the stick points more down than sideways.
    void aimStick();

    Keys keys_;
    base::Point stick_;
    bool isStickDown_ = false;
};

} // namespace scripts
