/*
 * Fills gallery pages with the game's dialog boxes, each in a state worth looking at. A table ties
 * a page name to a function that takes the page, and `boxPages` hands that table out. Most of
 * these functions leave the page alone, because a box shows itself as a pop-up; the about screen
 * is added to the page, and the manager of the other games is given to it for keeping. Some first
 * write sample data to shared places, such as the current level slot or the game centre, and must
 * do so before the box is made.
 */
#include "page.h"

#include "app/about_screen.h"
#include "base/files.h"
#include "boxes/complete_box.h"
#include "boxes/equipment_box.h"
#include "boxes/option_box.h"
#include "boxes/pause_box.h"
#include "boxes/play_box.h"
#include "boxes/player_stat_box.h"
#include "boxes/rush_box.h"
#include "boxes/selection_box.h"
#include "centres/local_game_center_manager.h"
#include "keys/game_pad_setup_box.h"
#include "online/mini_flags.h"
#include "profile/character_equip_info.h"
#include "profile/helmet.h"
#include "profile/level_slot.h"
#include "profile/player_slot.h"
#include "social/feedback_box.h"
#include "social/leaderboard_boxes.h"
#include "social/promote_manager.h"
#include "social/rating_box.h"
#include "social/share_box.h"
#include "text/fonts_manager.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"
#include "ui/input_box.h"

#include <algorithm>

namespace gallery {

namespace {

    using ui::DefaultTheme;

    void showGamePad(Page&)
    {
        std::make_shared<keys::GamePadSetupResponseBox>("pad")->show();
    }

    void showItem(Page&)
    {
        const auto box = std::make_shared<boxes::PurchaseEquipmentResponseBox>(boxes::PurchaseEquipmentResponseBox::Mode::swap);
        box->show();
        // The fifth helmet is taken without a range check, so the list must hold at least five.
        box->compare(*profile::Helmet::list()[4]);
    }

    void showCharacter(Page&)
    {
        // The box receives a function and not a pointer, so the current equipment is looked up
        // when the box asks for it.
        const auto box = std::make_shared<boxes::PlayerStatResponseBox>(
            [] { return &profile::CharacterEquipInfo::CURRENT_EQUIP_INFO().currentEquipment(); });
        box->show();
        box->compare();
    }

    void showAbilities(Page& page)
    {
        showCharacter(page);
        // Relies on the character box just shown being the last of the pop-ups. The cast to a
        // reference throws `std::bad_cast` if that pop-up is no container.
        for (const auto& child : dynamic_cast<const display::Container&>(*widgets::PopUps::current().all().back()).children()) {
            // The cast gives null for children that are no buttons, and plain buttons are left
            // out, so only toggles are pressed. Buttons nested deeper than the direct children are
            // not reached.
            if (auto* button = dynamic_cast<widgets::Button*>(child.get()); button && button->isToggle())
                button->trigger();
        }
    }

    void showPause(Page&)
    {
        std::make_shared<boxes::PauseResponseBox>(boxes::PauseResponseBox::Actions {})->show();
    }

    void showVictory(Page&)
    {
        // The bar stands at two of its three stars, so that filled and empty ones can be seen
        // together. The empty function stands for what would follow the box.
        std::make_shared<boxes::CompleteGameResponseBox>(ui::ScaleBar::create3StarsBar({ .value = 2 }), [] {})->show();
    }

    void showTime(Page&)
    {
        std::make_shared<boxes::CompleteRushGameResponseBox>("4", 83.479, [] {})->show();
    }

    void showAlert(Page&)
    {
        ui::createAlertNoInternet("The orcs have taken the toy castle. Break the statue at the end of the road!", {},
            { { text::LOCALE_LABEL_RETRY }, { text::LOCALE_LABEL_BACK } });
    }

    void showBox(Page&)
    {
        // This box is a bare clone of the template and not a class with content of its own, so
        // title, answers and text are put in by hand, and it is added to the pop-ups directly.
        const auto box = ui::DefaultTemplate::prototype()->clone();
        const auto answer = [](const char* label, const char* style) {
            return std::make_shared<ui::ResponseData>(nullptr, label, widgets::StyleNames { style });
        };
        box->setTitle("Choose your level").setResponses({ answer("Settings", DefaultTheme::PRIMARY_SKIN), answer("Play", "") });
        widgets::PopUps::current().add(box, widgets::Modal::yes, widgets::Centered::no);
        const auto text = ui::createGUIRenderer(
            "The orcs have taken the toy castle.\nBreak the statue at the end of the road!", text::FontsManager::NORMAL_TEXT_FORMAT);
        box->addChildWithAlign(text, { layout::Highlight::CONTENT }, base::Border::MIDDLE_CENTER);
    }

    // Serves the boxes that can be made without arguments. Each instance, such as
    // `show<boxes::PlayBox>`, has the signature of the other page functions and so fits into the
    // table.
    template <class Box>
    void show(Page&)
    {
        std::make_shared<Box>()->show();
    }

    void showLevels(Page& page)
    {
        // The slot is shared and keeps these results after the page is made. They are written
        // before the box is created, so that it finds finished and begun levels.
        profile::LLevelSlot& levels = profile::LLevelSlot::current();
        levels.setComplete("0Av2", 3);
        levels.setComplete("0Bv2", 1);
        levels.setUnderProgress("1Av2");
        show<boxes::LevelBox>(page);
    }

    void showRush(Page&)
    {
        // Level "5" is marked as complete before the box is made, in the same slot that
        // `showLevels` writes to.
        profile::LLevelSlot::current().setComplete("5", 1);
        std::make_shared<boxes::RushBox>()->show();
    }

    void showPaste(Page&)
    {
        std::make_shared<ui::InputBox>(ui::InputBox::Setting { .title = "Code", .pasteButton = ui::InputBox::PasteButton::yes })->show();
    }

    void showScores(Page&)
    {
        // The first row holds the column titles, with none above the ranks. The others give rank,
        // name and score as ready text, so "1,250" already carries its separator.
        const std::vector<ui::ScoreRow> rows { { "", "Name", "Score" }, { "1", "Ann", "1,250" }, { "2", "Sir Robin", "900" },
            { "3", "Knight", "30" }, { "4", "Orc", "2" } };
        std::make_shared<ui::ScoreSubmissionBox>(ui::InputBox::Setting { .title = "New record" }, rows)->show();
    }

    void showLeaderboards(Page&)
    {
        const std::vector<ui::LeaderboardListBox::Leaderboard> boards { { "Levels", "levels" }, { "Challenges", "challenges" },
            { "Rush Mode", "rush" }, { "Coins", "coins" } };
        std::make_shared<ui::LeaderboardListBox>(boards)->show();
    }

    centres::LocalGameCenterManager& gameCenter()
    {
        // Only the local manager can be filled with made-up achievements. If another kind is
        // current, the cast throws `std::bad_cast`.
        return dynamic_cast<centres::LocalGameCenterManager&>(centres::DefaultGameCenterManager::CURRENT_MANAGER());
    }

    void showAchievements(Page&)
    {
        // The static makes this run once, however often the page is opened, so achievements are
        // not added twice. Each is added before progress is submitted for it. "orcs" stands at 20
        // of 50, "keys" is submitted without numbers, and "coins" is left untouched, which gives
        // three different states. If a submission fails, the result stays false and the view is
        // not shown on later calls either.
        static const bool isFilled = [] {
            auto& theme = DefaultTheme::current();
            gameCenter().addAchievement("orcs", theme.texture("weapon"), "Orc Hunter", "Defeat fifty orcs.");
            gameCenter().addAchievement("keys", theme.texture("ui/key"), "Locksmith", "Open ten doors.");
            gameCenter().addAchievement("coins", theme.texture("ui/coin"), "Rich Knight", "Own a thousand coins.");
            return gameCenter().submitAchievement("orcs", 20, 50) && gameCenter().submitAchievement("keys");
        }();
        if (isFilled)
            gameCenter().showAchievementsView();
    }

    void showBoard(Page&)
    {
        const auto rows = std::make_shared<social::Leaderboard::Rows>();
        static constexpr const char* REGIONS[] = { "UK", "JP", "BR", "US", "KE" };
        for (int i = 0; i < 20; ++i) {
            // The number is padded with spaces and cut to five characters, so names start at the
            // same character: "1.   Ann" and "20.  Sir Robin". Four spaces are enough even for one
            // digit.
            const std::string label = (std::to_string(i + 1) + ".    ").substr(0, 5) + (i % 2 ? "Sir Robin" : "Ann");
            // Regions repeat after five rows, and the times run from "30.25" to "49.25". Only the
            // row with index 4, labelled with rank 5, is marked as new.
            rows->push_back(std::make_shared<ui::LeaderboardListItemData>(i, online::MiniFlags::getTextureFrom(REGIONS[i % 5]), label,
                std::to_string(30 + i) + ".25",
                i == 4 ? ui::LeaderboardListItemData::Entry::isNew : ui::LeaderboardListItemData::Entry::old));
        }
        std::make_shared<social::LeaderboardBox>(rows)->show();
    }

    void showEntry(Page&)
    {
        std::make_shared<social::LeaderboardSubmitResponseBox>(social::LeaderboardSubmitResponseBox::Setting())->show();
    }

    void showFeedback(Page&)
    {
        std::make_shared<social::FeedbackBox>("https://game.example/letter", "")->show();
    }

    void showRating(Page&)
    {
        std::make_shared<social::RatingBox>(social::RatingBox::Setting())->show();
    }

    void showRatingStatistics(Page&)
    {
        const auto box = std::make_shared<social::RatingBox>(social::RatingBox::Setting());
        // The text has to be valid JSON. It is handed over before `show`, and sets this page apart
        // from `showRating`, which opens the same box without data.
        box->setRatingData(
            R"({"popUpType":"ReviewStat","message":"So many knights have saved the toy castle. What do you say?","score":4.5})");
        box->show();
    }

    /// Shows other games of the maker, as the maker's server would list them.
    void showGames(Page& page)
    {
        auto manager = std::make_unique<social::PromoteManager>(social::PromoteManager::Setting());
        display::Picture logo(60, 60);
        std::ranges::fill(logo.pixels, 0xFFE0B04Fu);
        const auto add = [&](const char* name, const char* description) {
            manager->addGame({ "id", name, "https://game.example/", "Racing", description }, logo);
        };
        add("Castle Cards: The Long Way Back Home", // some games have long names
            "Nine decks, four castles and a king who cheats. Build your walls by day, and hold them by night against whoever your "
            "friends send.\n\nNew in this edition:\n- Twelve cards from the icy mountains\n- The drawbridge can be lowered\n- Orcs "
            "pay their debts");
        add("Orc Racer", "Who is the first at the mill? Twelve orcs, three roads and no brakes.");
        manager->show();
        // The page takes over the manager, which would otherwise be destroyed at the end of this
        // function while its games are on display. It is null here after the move, so `show` has
        // to come first.
        page.keep(std::move(manager));
    }

    std::shared_ptr<social::FacebookMentionResponseBox> makeFriends()
    {
        widgets::ListCollection::Items friends;
        // The index is the size of the list before the new friend joins it, so Ann gets 0 and The
        // Black Knight 5. The name serves as the id too, so names must differ if ids are to be
        // unique.
        for (const char* name : { "Ann", "Bob", "Sir Robin", "Eve", "Dave", "The Black Knight" })
            friends.push_back(std::make_shared<social::FacebookUserData>(static_cast<int>(friends.size()),
                DefaultTheme::current().texture("character"), nlohmann::json { { "id", name }, { "name", name } }));
        const auto list = std::make_shared<widgets::List>();
        list->styleNames().add(DefaultTheme::TRANSPARENT_SKIN);
        list->setDataProvider(std::make_shared<widgets::ListCollection>(friends));
        return std::make_shared<social::FacebookMentionResponseBox>(
            social::FacebookMentionResponseBox::Setting { .title = "Friends", .list = list, .rowHeight = 40 });
    }

    void showFriends(Page&) { makeFriends()->show(); }

    void showShare(Page&)
    {
        online::Url page("https://network.example/share");
        page.addParam("link", "https://game.example/");
        const auto box = std::make_shared<social::ShareBox>(
            social::ShareBox::Setting { .type = social::ShareBox::FACEBOOK, .params = page, .message = "I broke the statue in 1:20!" });
        // The function itself is passed, not a finished box, so the share box can have a new
        // friends box made when it needs one. This is set before the box is shown.
        box->setUp(makeFriends);
        box->show();
    }

    /// Shows the about screen and opens one of its three texts.
    template <int text>
    void showAbout(Page& page)
    {
        const auto frame = ui::DefaultTemplate::prototype()->clone();
        const auto screen = std::make_shared<app::AboutScreen>(
            "About", base::programFolder() / "assets/texts", *frame, layout::GUIDesigner::createCenterGUI(420, 270, 0, 10));
        page.addChild(screen);
        widgets::validateControls();
        std::vector<widgets::Button*> buttons;
        for (const auto& child : screen->frame().children()) {
            if (auto* button = dynamic_cast<widgets::Button*>(child.get()))
                buttons.push_back(button);
        }
        // The three texts belong to the last three buttons among the frame's direct children. With
        // five buttons, `text` 0, 1 and 2 pick the indices 2, 3 and 4. A button added after them
        // would shift the choice.
        buttons.at(buttons.size() - 3 + text)->triggered();
    }

    // The numbers given to `showAbout` count the buttons of the about screen from the first of the
    // last three, so their order here must match the order there.
    constexpr PageMaker PAGES[] = {
        { "alert", showAlert },
        { "options", show<boxes::OptionResponseBox> },
        { "pad", showGamePad },
        { "pause", showPause },
        { "victory", showVictory },
        { "time", showTime },
        { "equipment", show<boxes::EquipmentBox> },
        { "item", showItem },
        { "character", showCharacter },
        { "abilities", showAbilities },
        { "box", showBox },
        { "input", showPaste },
        { "scores", showScores },
        { "leaderboards", showLeaderboards },
        { "play", show<boxes::PlayBox> },
        { "king", show<boxes::KingBox> },
        { "levels", showLevels },
        { "rush", showRush },
        { "achievements", showAchievements },
        { "board", showBoard },
        { "entry", showEntry },
        { "challenges", show<boxes::ChallengeBox> },
        { "feedback", showFeedback },
        { "rating", showRating },
        { "statistics", showRatingStatistics },
        { "games", showGames },
        { "friends", showFriends },
        { "share", showShare },
        { "eula", showAbout<0> },
        { "help", showAbout<1> },
        { "credits", showAbout<2> },
    };

} // namespace

// The span owns nothing, but the table lives as long as the program, so callers may keep it.
std::span<const PageMaker> boxPages() { return PAGES; }

} // namespace gallery
