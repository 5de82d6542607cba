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

/// What opens over a level: the pause, the map, and how it ends.
class LevelBoxes {
public:
    LevelBoxes(BaseScript& script, Hud& hud, const rules::Economy& economy);
    ~LevelBoxes();
    LevelBoxes(const LevelBoxes&) = delete;

    /// Opens the pause box, or closes it: the level then stays paused.
    void togglePause();
    void toggleMap();
    /// Keeps what the player has reached, also if he leaves before he is told.
    void win(int stars);
    /// Once. The level goes on behind its box.
    void showComplete(int stars);
    /// Each time the knight dies, unless the level is won.
    void showFail();

    bool hasShownComplete() const { return hasShownComplete_; }
    bool hasShownFail() const { return hasShownFail_; }

private:
    /// Not any more when he has died or won: another box is about to open, or is there.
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
    std::shared_ptr<boxes::PlayerStatResponseBox> playerStat_; ///< from its first use on
    bool isWon_ = false;
    bool hasShownComplete_ = false;
    bool hasShownFail_ = false;
    std::vector<base::Connection> events_;
};

} // namespace scripts
