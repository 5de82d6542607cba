#pragma once

#include "level/script.h"
#include "widgets/alert.h"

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

    level::Script& script_;
    std::string deviceId_;
    bool isLost_ = false; // and the player has not been told
    bool hasPaused_ = false;
    std::shared_ptr<widgets::Alert> alert_;
    tween::Running next_;
    base::Connection removed_;
    base::Connection resumed_;
};

} // namespace scripts
