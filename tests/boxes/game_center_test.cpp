/*
 * Drives the device's own leaderboards and achievements through their boxes: scores are entered
 * with a name, and the open list is read back as one line of text that the tests search or
 * compare.
 */
#include "support/box_stage.h"
#include "ui/content_box.h"

namespace {

/// The game centre of the device, and the boxes that it opens.
struct LocalGameCenter : testing::Test {
    void submit(const std::string& name, int score)
    {
        EXPECT_TRUE(center.submitScore("coins", score));
        // The name is asked for by the box that submitScore() has opened, so this must be the
        // topmost one.
        const auto box = std::dynamic_pointer_cast<ui::ScoreSubmissionBox>(stage.popUps.all().back());
        stage.advance(0.02);
        box->textInput().setText(name);
        stage.answer("Submit");
        stage.advance(1);
    }
    /// The texts of the rows of the open list.
    std::string rows()
    {
        stage.advance(0.02);
        std::string text;
        const auto& content = std::dynamic_pointer_cast<ui::ContentBox>(stage.popUps.all().back())->content();
        for (const auto& item : dynamic_cast<const widgets::List&>(content).dataProvider()->items()) {
            text += item->label();
            // The heading is such an item too, with a score of 0; hence "Name 0; " at the start of
            // the expected text.
            if (const auto* score = dynamic_cast<ui::LeaderboardListItemData*>(item.get()))
                text += " " + base::numberText(score->score());
            if (const auto* achievement = dynamic_cast<ui::AchievementListItemData*>(item.get()))
                text += achievement->isUnlocked() ? " reached" : " " + achievement->description();
            text += "; ";
        }
        return text;
    }

    BoxStage stage;
    // Belongs to the save inside stage, so stage has to be declared first.
    centres::LocalGameCenterManager& center = stage.save.gameCenter;
};

TEST_F(LocalGameCenter, KeepsTheHundredBestScores)
{
    center.showLeaderboardView(); // there are no boards yet
    stage.answer("Show");
    stage.advance(1);
    EXPECT_TRUE(stage.popUps.all().empty());
    center.addLeaderboard({ "Coins", "coins" });
    submit("Ann", 5);
    submit("Bob", 12);
    center.showLeaderboardView();
    stage.answer("Show");
    EXPECT_EQ(rows(), "Name 0; 1. Bob 12; 2. Ann 5; ");
    stage.answer("Back");
    stage.advance(1);
    // Scores 100 to 198 are 99 entries; with Bob and Ann that makes 101. Cid's 100 is the 99th,
    // Bob's 12 the last that fits, and Ann's 5 drops out.
    for (int score = 100; score < 199; ++score)
        submit("Cid", score);
    center.showLeaderboardView();
    stage.answer("Show");
    const std::string all = rows();
    EXPECT_NE(all.find("1. Cid 198; 2. Cid 197; "), std::string::npos);
    EXPECT_NE(all.find("99. Cid 100; 100. Bob 12; "), std::string::npos);
    EXPECT_EQ(all.find("Ann"), std::string::npos);
}

TEST_F(LocalGameCenter, RemembersTheStepsOfAchievements)
{
    center.addAchievement("orcs", nullptr, "Orcs", "Defeat five");
    center.addAchievement("win", nullptr, "Win", "Win once");
    // Closes the list after reading it, since rows() looks at whatever box is on top.
    const auto shown = [&] {
        center.showAchievementsView();
        const std::string text = rows();
        stage.answer("Back");
        stage.advance(1);
        return text;
    };
    // Each call adds one step of five, so four calls make 80 percent, the number looked for below.
    for (int i = 0; i < 4; ++i)
        EXPECT_TRUE(center.submitAchievement("orcs", 1, 5));
    EXPECT_TRUE(center.submitAchievement("win"));
    // An id that was never added is accepted as well.
    EXPECT_TRUE(center.submitAchievement("unknown"));
    EXPECT_NE(shown().find("80"), std::string::npos);
    EXPECT_NE(shown().find("Win reached"), std::string::npos);
    // Adding a known id again brings in the new text but keeps the steps: one more of five is
    // enough to reach the achievement, which is then found under its first title.
    center.addAchievement("orcs", nullptr, "Again", "after a restart");
    EXPECT_NE(shown().find("Again after a restart"), std::string::npos);
    center.submitAchievement("orcs", 1, 5);
    EXPECT_NE(shown().find("Orcs reached"), std::string::npos);
}

} // namespace
