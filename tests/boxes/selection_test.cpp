/*
 * Tests the boxes in which a player chooses a level, and how keys and game pads operate boxes in
 * general. A selection box puts the chosen entry into the shared data of BaseScreen, where
 * chosenKey() reads it. Confirming closes the box, and the event of `rules::gameStarts` follows
 * when the box has gone, so tests step the time before they look at what was started. Key tests
 * create a MenuKeys first, which turns key presses into focus moves and answers.
 */
#include "boxes/play_box.h"
#include "boxes/rush_box.h"
#include "boxes/selection_box.h"

#include "machine/keyboard.h"
#include "rules/game_start.h"
#include "support/box_stage.h"
#include "ui/base_screen.h"
#include "ui/gui_factories.h"
#include "ui/menu_keys.h"

#include <gtest/gtest.h>

using namespace boxes;

namespace {

/// The key of the level that `GameWorld` would start.
std::string chosenKey(const char* sharedData = LevelBox::SHARED_DATA)
{
    // Throws if the slot is empty or holds another type, so a test in which nothing was chosen
    // fails here.
    return std::any_cast<std::shared_ptr<profile::LevelListItemData>>(ui::BaseScreen::getSharedData(sharedData))->key();
}

/// Wins the first five levels, so that the list has several columns.
void winFirstLevels(BoxStage& test)
{
    for (const char* level : { "0Av2", "0Bv2", "1Av2", "0Cv2", "1Bv2" })
        test.save.levels().setComplete(level, 3);
}

// Shows a new box and waits a second, so that it has come in before the test taps it.
template <class Box>
std::shared_ptr<Box> open(BoxStage& test)
{
    const auto box = std::make_shared<Box>();
    box->show();
    test.advance(1);
    return box;
}

void pressKey(std::uint32_t key)
{
    // No time passes between press and release; callers step the stage afterwards to let the focus
    // move.
    machine::keyboard().press(key);
    machine::keyboard().release(key);
}

} // namespace

TEST(LevelBox, OffersWhatIsUnlockedAndTellsTheChoiceWhenItHasGone)
{
    BoxStage test;
    test.save.levels().setComplete("0Av2", 2);
    const auto box = std::make_shared<LevelBox>("Where to?", nullptr, layout::GUIDesigner::createCenterGUI(420, 260));
    EXPECT_EQ(box->frame().title(), "Where to?");
    EXPECT_EQ(box->frame().designer().bounds().width, 420);
    std::string events;
    box->onCloseFunc = [&] { events += box->isRightButtonTriggered() ? "right " : "left "; };
    // Tells closing from removal: onCloseFunc runs at the answer, while this must run later, when
    // the box is no longer among the pop-ups.
    box->onRemoveFunc = [&] { events += test.popUps.all().empty() ? "gone" : "there"; };
    EXPECT_TRUE(box->show());
    EXPECT_FALSE(box->show());
    test.advance(1);
    test.tap(*box->list().rowAt(0)); // the box may remember another choice
    test.advance(1);
    EXPECT_EQ(chosenKey(), "0Av2");
    EXPECT_EQ(box->list().rowAt(2)->label(), " ");

    // A tap on a locked row changes nothing, so the key stays that of the row chosen before.
    test.tap(*box->list().rowAt(2)); // locked
    EXPECT_EQ(chosenKey(), "0Av2");
    test.tap(*box->list().rowAt(1));
    EXPECT_EQ(chosenKey(), "0Bv2");
    test.tap(*box->frame().respRight());
    EXPECT_EQ(events, "right ");
    // The second tap hits a box that is already closing and must not add another "right " to the
    // events.
    test.tap(*box->frame().respRight());
    test.advance(0.3);
    EXPECT_EQ(events, "right gone");
}

TEST(PlayBox, StartsTheChosenLevelWhenItsBoxHasGone)
{
    BoxStage test;
    // A result of 0 still counts as won and unlocks the next level, which is the row at index 1
    // tapped below.
    test.save.levels().setComplete("0Av2", 0);
    test.save.levels().setComplete("Chal_0", 0);
    std::string started;
    // Levels and challenges keep their choices in separate shared data, so the event decides which
    // one to read.
    const auto listening = rules::gameStarts().connect([&](const std::string& event) {
        started += event + " " + chosenKey(event == PlayBox::EVENT_START_CHALLENGE_GAME ? ChallengeBox::SHARED_DATA : LevelBox::SHARED_DATA);
        // Whoever starts the game must find both boxes gone already.
        EXPECT_FALSE(LevelBox::CurrentBox() || ChallengeBox::CurrentBox());
    });
    // Plays one round from the mode button to the answer. The answer is a pointer to a member
    // function, so the same steps can end with the left or the right button; the result is empty
    // if nothing was started.
    const auto play = [&](const char* mode, widgets::Button* (ui::DefaultTemplate::*answer)() const) {
        started.clear();
        const auto box = open<PlayBox>(test);
        test.answer(mode);
        test.advance(0.4);
        // The mode decides which box has opened; the other has no current box.
        SelectionBox* levels = LevelBox::CurrentBox() ? LevelBox::CurrentBox() : ChallengeBox::CurrentBox();
        test.tap(*levels->list().rowAt(1));
        test.tap(*(levels->frame().*answer)());
        test.advance(0.4);
        return started;
    };
    EXPECT_EQ(play("Levels", &ui::DefaultTemplate::respLeft), "");
    EXPECT_EQ(play("Levels", &ui::DefaultTemplate::respRight), "EVENT_START_NORMAL_GAME 0Bv2");
    EXPECT_EQ(play("Challenges", &ui::DefaultTemplate::respRight), "EVENT_START_CHALLENGE_GAME Chal_1");
    EXPECT_FALSE(LevelBox::startFirstLevel()) << "it is won";
}

TEST(LevelBox, ShowsWhatBecomesOfTheLevelThatItHasStarted)
{
    BoxStage test;
    const auto first = open<LevelBox>(test);
    test.tap(*first->list().rowAt(0));
    // Keeps the entry alive after its box has been disposed, as a running game would.
    const auto entry = std::any_cast<std::shared_ptr<profile::LevelListItemData>>(ui::BaseScreen::getSharedData(LevelBox::SHARED_DATA));
    first->dispose();
    const auto later = open<LevelBox>(test);
    EXPECT_FALSE(later->list().rowAt(1)->isEnabled());
    // Completing the level through the old entry must unlock the next row in a box that was opened
    // later.
    entry->setComplete(3);
    test.advance(0.1);
    EXPECT_TRUE(later->list().rowAt(1)->isEnabled());
}

TEST(LevelBox, ArrowsFollowItsColumns)
{
    BoxStage test;
    const ui::MenuKeys keys;
    winFirstLevels(test);
    const auto box = open<LevelBox>(test);
    // Starts in the middle of the list, so that there are rows to reach in both directions.
    box->list().setSelectedIndex(5);
    for (const auto& [key, level] : { std::pair(machine::KeyCode::DOWN, "2Av2"), { machine::KeyCode::DOWN, "3Av2" }, { machine::KeyCode::LEFT, "1Bv2" } }) {
        pressKey(key);
        test.advance(0.4);
        EXPECT_EQ(chosenKey(), level);
    }
}

TEST(RushBox, ListsEveryLevelThatWasWonWhateverLeadsToIt)
{
    BoxStage test;
    test.save.levels().setComplete("0Av2", 0);
    // Level 5 is won without the levels before it, and the rush box must list it all the same.
    test.save.levels().setComplete("5", 0);
    std::string started;
    const auto listening = rules::gameStarts().connect([&](const std::string& event) { started = event + " " + chosenKey(); });
    const auto box = open<RushBox>(test);
    // The row is found by its full label; the dashes stand for a level that has no recorded time.
    test.answer("Level 5\nPersonal Best: --:--");
    test.answer("Start");
    test.advance(0.4);
    EXPECT_EQ(started, "EVENT_START_SPEED_NORMAL_GAME 5");
}

TEST(RushBox, HeldArrowsAreFasterThanItsListScrolls)
{
    BoxStage test;
    const ui::MenuKeys keys;
    winFirstLevels(test);
    const auto box = open<RushBox>(test);
    for (int presses = 0; presses < 6; ++presses) { // the first press only shows the focus
        pressKey(machine::KeyCode::DOWN);
        // Six presses take 0.24 seconds in all, less than the 0.4 that other tests grant a single
        // one. The focus has to reach the last of the five won levels without waiting for the
        // list.
        test.advance(0.04);
    }
    EXPECT_EQ(chosenKey(), "1Bv2");
}

TEST(RushBox, BeginsAtItsTopWhenTheRememberedRowIsGone)
{
    BoxStage test;
    const ui::MenuKeys keys;
    winFirstLevels(test);
    const auto box = open<RushBox>(test);
    while (chosenKey() != "1Bv2") {
        pressKey(machine::KeyCode::DOWN);
        test.advance(0.4);
    }
    box->close();
    test.advance(1);
    // Switches to another save slot and wins three levels there instead of five, so the remembered
    // 1Bv2 is not in the list when the same box is shown again.
    test.save.gameCenter.setLocalSlot(profile::LLevelSlot::SLOT_B, nullptr);
    for (const char* level : { "0Av2", "0Bv2", "1Av2" })
        test.save.levels().setComplete(level, 3);
    box->show();
    test.advance(1);
    EXPECT_EQ(chosenKey(), "0Av2");
}

TEST(Boxes, AreAnsweredByKeys)
{
    BoxStage test;
    ui::MenuKeys keys;
    int escapes = 0;
    const auto listening = keys.escaped.connect([&] { ++escapes; });
    const auto press = [&](std::uint32_t key) {
        pressKey(key);
        test.advance(0.4);
    };
    const auto box = open<LevelBox>(test);
    press(machine::KeyCode::ESCAPE);
    // Escape closes the box like the left button, and Enter below like the right one.
    EXPECT_FALSE(box->hasShown() || box->isRightButtonTriggered());
    box->show();
    test.advance(0.4);
    press(machine::KeyCode::ENTER);
    EXPECT_TRUE(!box->hasShown() && box->isRightButtonTriggered());
    // An Escape that a box has used up is not passed on. With no box open, the next press reaches
    // `escaped`.
    EXPECT_EQ(escapes, 0);
    press(machine::KeyCode::ESCAPE);
    EXPECT_EQ(escapes, 1);
}

TEST(Boxes, FrightenedPlayersChangeNothing)
{
    BoxStage test;
    const ui::MenuKeys keys;
    const std::string pad = machine::gamePads().add("kind", "Pad");
    bool isDeleted = false;
    // Either button is pressed just before the alert appears and again 0.1 seconds after. The
    // second press must close the alert, but without running the answer that deletes.
    for (const char* button : { "BUTTON_4", "BUTTON_5" }) {
        machine::gamePads().move(pad, button, 1);
        machine::gamePads().move(pad, button, 0);
        ui::createAlert("Delete?", "", { { "DELETE DATA", [&] { isDeleted = true; } }, { "No" } });
        test.advance(0.1);
        machine::gamePads().move(pad, button, 1);
        machine::gamePads().move(pad, button, 0);
        EXPECT_TRUE(test.popUps.all().empty()) << button;
    }
    EXPECT_FALSE(isDeleted);
    // The pads are shared beyond this test, so the added one must be removed for the tests that
    // follow.
    machine::gamePads().remove(pad);
}

TEST(Boxes, KeepTheirChoiceWhileAQuestionIsOpen)
{
    using machine::KeyCode;
    BoxStage test;
    const ui::MenuKeys keys;
    test.save.levels().setComplete("0Av2", 2);
    const auto press = [&](std::uint32_t code) {
        machine::keyboard().press(code);
        machine::keyboard().release(code);
        test.advance(0.1);
    };
    const auto box = open<LevelBox>(test);
    press(KeyCode::TAB); // only shows the focus
    press(KeyCode::RIGHT);
    EXPECT_EQ(chosenKey(), "0Bv2") << "the level that gets the focus is chosen";
    ui::createAlertWithBack("?", "?");
    // Escape goes to the alert on top and leaves the level box open. That LEFT then changes the
    // level shows that the focus has returned to the list.
    press(KeyCode::ESCAPE);
    press(KeyCode::LEFT);
    EXPECT_EQ(chosenKey(), "0Av2");
    press(KeyCode::TAB);
    EXPECT_EQ(chosenKey(), "0Av2") << "the level stays chosen when the focus moves on to the buttons";
}

TEST(Boxes, AreUsedWithoutAPointer)
{
    using machine::KeyCode;
    BoxStage test;
    const ui::MenuKeys keys;
    std::string chosen;
    // Captures `name` by value, because the parameter is gone when the answer is called; `chosen`
    // outlives the alerts.
    const auto choose = [&](const char* name) { return [&chosen, name] { chosen += name; }; };
    const auto ask = [&] {
        ui::createAlert("?", "?", { { "Left", choose("left ") }, { "Right", choose("right ") }, { "Far right", choose("far ") } });
        test.advance(0.4);
    };
    const auto press = [&](std::initializer_list<std::uint32_t> codes) {
        for (const std::uint32_t code : codes) {
            machine::keyboard().press(code);
            machine::keyboard().release(code);
            test.advance(0.4);
        }
    };
    ask();
    // Three presses of LEFT end at the first button from wherever the focus was, provided that it
    // stops at the end instead of going round. One RIGHT then leads to "Right".
    press({ KeyCode::UP, KeyCode::LEFT, KeyCode::LEFT, KeyCode::LEFT, KeyCode::RIGHT, KeyCode::ENTER });
    EXPECT_EQ(chosen, "right ");
    ask();
    const std::string pad = machine::gamePads().add("kind", "Pad");
    // Moves a control and lets it go at once, which counts as one step of the focus or one press.
    const auto push = [&](const char* control, double value) {
        machine::gamePads().move(pad, control, value);
        machine::gamePads().move(pad, control, 0);
        test.advance(0.4);
    };
    // Two pushes bring the focus to "Far right", and BUTTON_4 answers with the button that has the
    // focus.
    push("AXIS_0", 1);
    push("AXIS_0", 1);
    push("BUTTON_4", 1);
    EXPECT_EQ(chosen, "right far ");
    ask();
    // The stick is not let go before the answer. Within 0.9 seconds one push has to do the work of
    // the two above.
    machine::gamePads().move(pad, "AXIS_0", 1); // a stick that stays pushed moves the focus again
    test.advance(0.9);
    push("BUTTON_4", 1);
    EXPECT_EQ(chosen, "right far far ");
    machine::gamePads().remove(pad);
}
