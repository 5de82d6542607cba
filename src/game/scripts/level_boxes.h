#pragma once

#include "boxes/map_box.h"
#include "boxes/pause_box.h"
#include "boxes/player_stat_box.h"
#include "level/particle_setting.h"
#include "rules/economy.h"

namespace ui {
class ScaleBar;
}

namespace scripts {

class BaseScript;
class Hud;

/// Opens the boxes over a level: the pause, the map, the win and the defeat.
class LevelBoxes {
public:
    LevelBoxes(BaseScript& script, Hud& hud, const rules::Economy& economy);
    ~LevelBoxes();
    LevelBoxes(const LevelBoxes&) = delete;

    /// Pauses the level, and opens the pause box or closes it.
    void togglePause();
    void toggleMap();
    /// Saves the win, and in a run against the clock also the best time. Both then count even if the player leaves before
    /// the win is shown.
    void win(int stars);
    /// Shows the win, once. The level goes on behind the box.
    void showComplete(int stars);
    /// Shows the defeat, each time the knight dies, unless the level is won.
    void showFail();

    bool isWon() const { return isWon_; }
    bool hasShownComplete() const { return hasShownComplete_; }
    bool hasShownFail() const { return hasShownFail_; }

private:
    /// Whether the player may pause. He may not before the level is loaded, after the knight's death, after the win has
    /// been shown, or while a box closes.
    bool mayPause() const;
    void showStat();
    void askForExit();
    void gainStar(ui::ScaleBar& stars);
    void burstOfStars();

    BaseScript& script_;
    const rules::Economy& economy_;
    level::ParticleSetting flyingStars_;
    std::shared_ptr<boxes::PauseResponseBox> pauseBox_;
    std::shared_ptr<boxes::MapResponseBox> mapBox_;
    std::shared_ptr<boxes::PlayerStatResponseBox> playerStat_; ///< made at its first use
    bool isWon_ = false;
    bool hasShownComplete_ = false;
    bool hasShownFail_ = false;
    std::vector<base::Connection> events_;
};

} // namespace scripts
