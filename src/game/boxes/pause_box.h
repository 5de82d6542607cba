#pragma once

#include "boxes/game_response_box.h"

namespace boxes {

/// What one can do while the level stands still. Other boxes open above it.
class PauseResponseBox : public GameResponseBox {
public:
    struct Actions {
        std::function<void()> showStat = {};
        /// Our other games; none where that service is switched off.
        std::function<void()> showPromotions = {};
        std::function<void()> resume = {};
        std::function<void()> exit = {};
    };
    explicit PauseResponseBox(Actions actions, double totalPadding = 100);

    bool show(const Centering& centering = {}) override;
    void close() override;
    bool startShowAnimation() override;
    /// Escape: back into the level.
    void cancel() override { confirm(); }

protected:
    void initialize() override;

private:
    void addRow(const char* cell, std::shared_ptr<display::Node> row);

    Actions actions_;
    std::vector<std::shared_ptr<display::Node>> entrance_; // what comes one after another
    tween::Running coming_;
};

} // namespace boxes
