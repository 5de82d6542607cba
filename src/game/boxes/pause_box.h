#pragma once

#include "boxes/game_response_box.h"

namespace boxes {

/// The box of the pause. Other boxes open above it.
class PauseResponseBox : public GameResponseBox {
public:
    struct Actions {
        std::function<void()> showStat = {};
        /// Shows our other games. It is empty where that service is off.
        std::function<void()> showPromotions = {};
        std::function<void()> resume = {};
        std::function<void()> exit = {};
    };
    explicit PauseResponseBox(Actions actions, double totalPadding = 100);

    bool show(const Centering& centering = {}) override;
    void close() override;
    bool startShowAnimation() override;
    /// Called for Escape: it leads back into the level.
    void cancel() override { confirm(); }

protected:
    void initialize() override;

private:
    void addRow(const char* cell, std::shared_ptr<display::Node> row);

    Actions actions_;
    std::vector<std::shared_ptr<display::Node>> entrance_; // the rows and buttons, which fade in one after another
    tween::Running coming_;
};

} // namespace boxes
