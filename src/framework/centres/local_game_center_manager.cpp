/*
 * Provides achievements and leaderboards without a server, from two stored records. Achievements
 * live twice: as items in `achievements_`, which the view shows, and as step counts in
 * `achievementRecord_`, from which `addAchievement` restores them. An achievement must therefore
 * be added before progress can be submitted for it. Leaderboards are read from
 * `leaderboardRecord_` when needed, changed as `Rows` and written back whole. Row 0 of such a
 * table holds the column heads, so the scores start at index 1 throughout.
 */
#include "centres/local_game_center_manager.h"

#include "base/numbers.h"
#include "text/locale_manager.h"
#include "text/texts.h"
#include "ui/content_box.h"
#include "ui/default_theme.h"
#include "widgets/list.h"

namespace centres {

namespace {

    using machine::StoredMap;

    // Counts scores only; the row with the heads comes on top.
    constexpr std::size_t MOST_SCORES = 100;

    /// The steps that are done and those that are needed.
    struct AchievementProgress {
        int addSteps = 0;
        int maxSteps = 1;
    };

    // A missing number falls back to that of a fresh achievement, 0 of 1 steps. A record with only
    // `maxSteps` 10 thus gives 0 of 10.
    AchievementProgress progressFrom(const StoredMap& stored)
    {
        const AchievementProgress none;
        return { base::toInt32(machine::memberOf<double>(stored, "addSteps").value_or(none.addSteps)),
            base::toInt32(machine::memberOf<double>(stored, "maxSteps").value_or(none.maxSteps)) };
    }

    // Written as `double`, because that is the type `progressFrom` asks for.
    StoredMap toStored(const AchievementProgress& progress)
    {
        return { { "addSteps", double(progress.addSteps) }, { "maxSteps", double(progress.maxSteps) } };
    }

    // Reads a cell that may be a number, as in score rows, or a text, as in the heads. If it is
    // neither, the result is empty.
    std::string textOf(const StoredMap& row, const char* name)
    {
        const auto number = machine::memberOf<double>(row, name);
        return number ? base::numberText(*number) : machine::memberOf<std::string>(row, name).value_or("");
    }

    void showList(const char* title, std::shared_ptr<widgets::List> list)
    {
        list->styleNames().add(ui::DefaultTheme::TRANSPARENT_SKIN);
        list->setSelectable(false);
        std::make_shared<ui::SimpleBox>(ui::SimpleBox::Setting { .title = title, .content = std::move(list) })->show();
    }

} // namespace

void LocalGameCenterManager::addAchievement(const std::string& achievementID, std::shared_ptr<const display::Texture> texture,
    const std::string& label, const std::string& description)
{
    const AchievementProgress progress = progressFrom(achievementRecord_.getProperty(achievementID, toStored(AchievementProgress())));
    const auto achievement = std::make_shared<ui::AchievementListItemData>(achievementID, std::move(texture), label, description);
    achievement->setMaxSteps(progress.maxSteps);
    achievement->setAddSteps(progress.addSteps);
    achievements_->add(achievement);
}

// Adds the steps to those already done: 3 more on 2 of 10 asks the item for 5. An achievement that
// is already unlocked keeps its numbers, and an unknown id changes nothing; the result is true in
// these cases too.
bool LocalGameCenterManager::submitAchievement(const std::string& achievementID, int addSteps, int maxSteps)
{
    for (std::size_t i = 0; i < achievements_->length(); ++i) {
        // The cast isn't checked at run time. It relies on `addAchievement` putting only items of
        // this type into the collection.
        auto& achievement = static_cast<ui::AchievementListItemData&>(*achievements_->itemAt(i));
        if (achievement.achievementID() != achievementID)
            continue;
        if (!achievement.isUnlocked()) {
            achievement.setMaxSteps(maxSteps);
            achievement.setAddSteps(achievement.addSteps() + addSteps);
            achievements_->updateItemAt(i);
            // Stores what the item reports after the change rather than the arguments, so record
            // and view agree.
            achievementRecord_.setProperty(achievementID, toStored({ achievement.addSteps(), achievement.maxSteps() }));
        }
        break;
    }
    return true;
}

bool LocalGameCenterManager::showAchievementsView()
{
    const auto list = std::make_shared<widgets::List>();
    list->setItemRendererFactory(defaultAchievementItemRendererFactory);
    list->setDataProvider(achievements_);
    showList(text::LOCALE_TITLE_ACHIEVEMENT, list);
    return true;
}

std::shared_ptr<widgets::ItemRenderer> LocalGameCenterManager::defaultAchievementItemRendererFactory()
{
    auto row = std::make_shared<ui::AchievementListItemRenderer>();
    row->styleNames().add(ui::DefaultTheme::SEPARATED_LINE_ITEM_RENDERER);
    row->setHorizontalAlign(widgets::HorizontalAlign::left);
    return row;
}

void LocalGameCenterManager::addLeaderboard(ui::LeaderboardListBox::Leaderboard leaderboard)
{
    leaderboards_.push_back(std::move(leaderboard));
}

// Returns true as soon as the box is shown, or without a box if the id is empty. The score is
// stored later, and only if the player closes the box with the right button.
bool LocalGameCenterManager::submitScore(const std::string& leaderboardID, int score)
{
    if (leaderboardID.empty())
        return true;
    Rows rows = readRows(leaderboardID);
    const auto box = std::make_shared<ui::ScoreSubmissionBox>(
        ui::ScoreSubmissionBox::Setting { .title = text::LOCALE_TITLE_SUBMIT_SCORE }, addRanking(rows));
    // The box owns this function, so it captures a plain pointer; a shared one would make the box
    // keep itself alive.
    box->onCloseFunc = [this, leaderboardID, score, box = box.get()] {
        if (box->isRightButtonTriggered())
            addScore(leaderboardID, box->submitName(), score);
    };
    box->show();
    return true;
}

// Reads the table again, because it may have changed while the box was open.
void LocalGameCenterManager::addScore(const std::string& leaderboardID, const std::string& name, int score)
{
    Rows rows = readRows(leaderboardID);
    const auto isLower = [](const ui::ScoreRow& row, int than) { return std::atoi(row.score.c_str()) < than; };
    // Looks for the first lower score, skipping the heads, which keeps the table in falling order.
    // On a tie the older entry stays ahead: 30 put into 50, 30, 10 lands between 30 and 10.
    const auto place = std::find_if(rows.begin() + 1, rows.end(), [&](const ui::ScoreRow& row) { return isLower(row, score); });
    rows.insert(place, { .name = name, .score = std::to_string(score) });
    // One row is added at a time, so removing one is enough: with 100 scores and the heads, the
    // insertion makes 102 rows and the lowest score drops out. That can be the new one.
    if (rows.size() > MOST_SCORES + 1)
        rows.pop_back();
    storeRows(leaderboardID, rows);
}

// Ignores the id and lets the player choose from the list. The chosen table opens after this box
// is closed with the right button.
bool LocalGameCenterManager::showLeaderboardView(const std::string&)
{
    const auto box = std::make_shared<ui::LeaderboardListBox>(leaderboards_);
    box->onCloseFunc = [this, box = box.get()] {
        const std::string id = box->selectedLeaderboardID();
        if (box->isRightButtonTriggered() && !id.empty())
            showMinorLeaderboard(readRows(id));
    };
    box->show();
    return true;
}

// Takes its own copy of the rows, since `addRanking` writes into them. The heads become the first
// item of the list.
void LocalGameCenterManager::showMinorLeaderboard(Rows rows)
{
    widgets::ListCollection::Items items;
    for (const ui::ScoreRow& row : addRanking(rows))
        items.push_back(std::make_shared<ui::LeaderboardListItemData>(
            -1, nullptr, defaultLeaderboardLabelFunction(row), row.score, ui::LeaderboardListItemData::Entry::old));
    const auto list = std::make_shared<widgets::List>();
    list->setItemRendererFactory(defaultLeaderboardItemRendererFactory);
    list->setDataProvider(std::make_shared<widgets::ListCollection>(std::move(items)));
    showList(text::LOCALE_TITLE_LEADERBOARD, list);
}

std::shared_ptr<widgets::ItemRenderer> LocalGameCenterManager::defaultLeaderboardItemRendererFactory()
{
    auto row = std::make_shared<ui::SimpleListItemRenderer>();
    row->styleNames().add(ui::DefaultTheme::TRANSPARENT_SKIN);
    row->setHorizontalAlign(widgets::HorizontalAlign::left);
    row->setAccessoryPosition(widgets::ItemRenderer::AccessoryPosition::right);
    return row;
}

// Never returns an empty table, and both `addScore` and `storeRows` depend on that. If there is
// nothing usable, it creates the heads in the current language and stores them at once, so even a
// read can write. Later reads return those stored texts. Ranks are not read back; entries that
// aren't maps are skipped.
LocalGameCenterManager::Rows LocalGameCenterManager::readRows(const std::string& leaderboardID)
{
    Rows rows;
    for (const machine::StoredValue& stored : leaderboardRecord_.getProperty(leaderboardID, machine::StoredList())) {
        if (const auto* row = std::get_if<StoredMap>(&stored))
            rows.push_back({ .name = textOf(*row, "name"), .score = textOf(*row, "score") });
    }
    if (rows.empty()) {
        rows.push_back({ .name = text::convertLanguage(text::LOCALE_LABEL_NAME), .score = text::convertLanguage(text::LOCALE_LABEL_SCORE) });
        storeRows(leaderboardID, rows);
    }
    return rows;
}

// Needs at least the row of heads. Ranks are counted afresh from the order of the rows, so an
// inserted row needs none, and the score texts become numbers: "1200" at index 3 is stored with
// rank 3 and score 1200.
void LocalGameCenterManager::storeRows(const std::string& leaderboardID, const Rows& rows)
{
    machine::StoredList list;
    const auto add = [&list](const std::string& name, const machine::StoredValue& rank, const machine::StoredValue& score) {
        list.push_back(StoredMap { { "name", name }, { "rank", rank }, { "score", score } });
    };
    add(rows.front().name, rows.front().rank, rows.front().score); // the heads of the columns are texts
    for (std::size_t i = 1; i < rows.size(); ++i)
        add(rows[i].name, static_cast<double>(i), std::strtod(rows[i].score.c_str(), nullptr));
    leaderboardRecord_.setProperty(leaderboardID, std::move(list));
}

// Numbers the scores from 1 and leaves the heads alone. It changes the given rows and returns the
// same object, so a call can stand directly as an argument.
LocalGameCenterManager::Rows& LocalGameCenterManager::addRanking(Rows& rows)
{
    for (std::size_t i = 1; i < rows.size(); ++i)
        rows[i].rank = std::to_string(i);
    return rows;
}

} // namespace centres
