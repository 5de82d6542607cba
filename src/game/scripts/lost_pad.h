#pragma once

#include "keys/game_pad_controller.h"
#include "level/script.h"
#include "tween/timeline.h"

#include <string>

namespace scripts {

/// When the game pad that steers the knight is pulled out, the level waits until the player decides what to do.
class LostPad {
public:
    LostPad(level::Script& script, std::string deviceId);
    ~LostPad();

private:
    void check();
    void ask();
    void retry();
    void resume();
    void cover(std::shared_ptr<display::Node> cover);

    level::Script& script_;
    std::string deviceId_;
    bool isLost_ = false;
    std::shared_ptr<display::Node> cover_; ///< the question, or what stands for it until it is asked again
    tween::Running next_;
    base::Connection removed_;
    base::Connection started_;
};

/// One that plays, and what happens when it goes.
struct GamePad {
    GamePad(level::Script& script, const std::string& id, keys::KeyRecorder& recorder, const keys::GamePadController::Keys& keys)
        : controller(id, recorder, keys)
        , lost(script, id)
    {
    }
    keys::GamePadController controller;
    LostPad lost;
};

} // namespace scripts
