#pragma once

#include "centres/default_game_center_manager.h"
#include "ui/input_box.h"
#include "ui/list_item_renderer.h"

#include <vector>

namespace centres {

/// Replaces the game centre on devices that have none. It keeps achievements and the highest scores of all players of the
/// device.
class LocalGameCenterManager : public DefaultGameCenterManager {
public:
    static constexpr const char* LOCAL_ACHIEVEMENT_RECORD = "LOCAL_ACHIEVEMENT_RECORD";
    static constexpr const char* LOCAL_LEADERBOARD_RECORD = "LOCAL_LEADERBOARD_RECORD";

    using DefaultGameCenterManager::DefaultGameCenterManager;

    void addAchievement(const std::string& achievementID, std::shared_ptr<const display::Texture> texture, const std::string& label,
        const std::string& description);
    /// Adds a leaderboard. It keeps only the 100 highest scores.
    void addLeaderboard(ui::LeaderboardListBox::Leaderboard leaderboard);

    void deleteServerSlot(int) override { }
    bool submitAchievement(const std::string& achievementID, int addSteps = -1, int maxSteps = -1) override;
    /// Asks the player for a name, under which the score is stored.
    bool submitScore(const std::string& leaderboardID, int score) override;
    bool showAchievementsView() override;
    /// Lets the player choose a board.
    bool showLeaderboardView(const std::string& leaderboardID = {}) override;

    static std::shared_ptr<widgets::ItemRenderer> defaultAchievementItemRendererFactory();
    static std::shared_ptr<widgets::ItemRenderer> defaultLeaderboardItemRendererFactory();
    /// The label of a row: its rank, if it has one, and then the name.
    static std::string defaultLeaderboardLabelFunction(const ui::ScoreRow& row) { return row.label(); }

protected:
    /// The rows of a board: first the column headings, then the entries.
    using Rows = std::vector<ui::ScoreRow>;

    /// Gives the rows their ranks. The first entry is number 1.
    static Rows& addRanking(Rows& rows);
    virtual void showMinorLeaderboard(Rows rows);

private:
    Rows readRows(const std::string& leaderboardID);
    void storeRows(const std::string& leaderboardID, const Rows& rows);
    void addScore(const std::string& leaderboardID, const std::string& name, int score);

    machine::ObjectRecord achievementRecord_ { LOCAL_ACHIEVEMENT_RECORD };
    machine::ObjectRecord leaderboardRecord_ { LOCAL_LEADERBOARD_RECORD };
    std::shared_ptr<widgets::ListCollection> achievements_ = std::make_shared<widgets::ListCollection>();
    std::vector<ui::LeaderboardListBox::Leaderboard> leaderboards_;
};

} // namespace centres
