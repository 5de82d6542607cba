#pragma once

#include "boxes/game_response_box.h"
#include "rules/level.h"

namespace boxes {

/// The box that opens when the knight has died. He can try again, except in a run against the clock.
class FailGameResponseBox : public GameResponseBox {
public:
    FailGameResponseBox(rules::ILevel& level, std::function<void()> exit, std::string title = "Oops!");

protected:
    void initialize() override;

private:
    std::string title_;
    bool isRushMode_;
};

} // namespace boxes
