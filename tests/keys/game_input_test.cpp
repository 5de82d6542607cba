/*
 * Checks which mapping a pad gets when it is plugged into the simulated machine, and how its raw
 * controls are translated by it. The tests add, move and remove pads through the global
 * `machine::gamePads()`; the manager answers with a record, the signal `setUpNeeded` or a notice
 * on the screen. A record can be changed by hand, and `toStandard` then follows the change. Since
 * the pads are global, each test takes out those it added. The keyboard records are checked
 * separately.
 */
#include "keys/game_input_manager.h"
#include "keys/keyboard_records.h"
#include "support/control_stage.h"
#include "ui/notification.h"
#include "widgets/pop_ups.h"

namespace {

using keys::GamePad;

TEST(GameInputManager, GivesEveryPadItsRecordAndAsksForWhatNobodyKnows)
{
    machine::Stores stores({});
    keys::GameInputManager manager;
    machine::GamePads& pads = machine::gamePads();
    const std::string known = pads.add("known", "Wireless Controller");
    const keys::GameInputRecord* record = manager.getRecord(known);
    // The standard table applies, although the name of this pad is that of `Device_PS4`, which has another mapping.
    EXPECT_EQ(record->getGamePadId("BUTTON_4"), GamePad::BUTTON_A);
    EXPECT_EQ(record->getControlId(GamePad::PAD_LEFT), "BUTTON_18");
    // No control stands for the inversion flag alone, and the lookup then gives a single space,
    // not an empty string.
    EXPECT_EQ(record->getControlId(GamePad::INVERT_AXIS), " ");

    std::string asked;
    const auto asking = manager.setUpNeeded.connect([&](const std::string& id) { asked += id; });
    const std::string unknown = pads.add("unknown", "Home-made pad", machine::GamePad::Table::unknown);
    pads.move(unknown, "AXIS_0", 1); // an axis may move without being touched
    EXPECT_EQ(asked, "");
    // The button goes down twice, yet `asked` must equal a single id: a second signal would append
    // it again.
    for (const double value : { 1.0, 0.0, 1.0 })
        pads.move(unknown, "BUTTON_2", value);
    pads.move(known, "BUTTON_4", 1);
    EXPECT_EQ(asked, unknown);

    // One number holds both the target and the flag, joined by OR. This is why `AXIS_0` at 1 comes
    // out of `toStandard` as -1 below.
    manager.getRecord(unknown)->setProperty("AXIS_0", static_cast<double>(GamePad::LEFT_STICK_XAXIS | GamePad::INVERT_AXIS));
    pads.remove(unknown);
    pads.add("unknown", "Home-made pad", machine::GamePad::Table::unknown);
    EXPECT_TRUE(manager.getRecord(unknown)->isInverted("AXIS_0")); // the pad keeps its mapping
    manager.getRecord(unknown)->setProperty("BUTTON_2", static_cast<double>(GamePad::BUTTON_A));
    const auto standard = [&](const std::string& pad, const char* control) {
        const machine::GamePadChange change = manager.toStandard({ pad, control, 1 });
        return std::pair(change.control, change.value);
    };
    EXPECT_EQ(standard(unknown, "BUTTON_2"), std::pair(std::string("BUTTON_4"), 1.0));
    EXPECT_EQ(standard(unknown, "AXIS_0"), std::pair(std::string("AXIS_0"), -1.0));
    EXPECT_EQ(standard(unknown, "BUTTON_4"), std::pair(std::string(), 1.0)) << "nobody has told what it does";
    EXPECT_EQ(standard(known, "BUTTON_2"), std::pair(std::string("BUTTON_2"), 1.0));
    pads.remove(unknown);
    // The pad returns under the same key but with another name, and that is enough to lose the
    // mapping set above.
    pads.add("unknown", "Another model", machine::GamePad::Table::unknown);
    EXPECT_FALSE(manager.getRecord(unknown)->hasMapping());
    pads.remove(unknown);
    const std::string later = pads.add("unknown", "Home-made pad"); // the system knows the controls of this pad by now
    EXPECT_EQ(manager.getRecord(later)->getGamePadId("BUTTON_4"), GamePad::BUTTON_A);
    pads.remove(later);
    pads.remove(known);

    // Without a table from the system the name does count: `BUTTON_11` is `BUTTON_A` here, where
    // the standard table has `BUTTON_4`.
    const std::string raw = pads.add("raw", keys::GameInputManager::Device_PS4, machine::GamePad::Table::unknown);
    EXPECT_EQ(manager.getRecord(raw)->getGamePadId("BUTTON_11"), GamePad::BUTTON_A);
    EXPECT_EQ(manager.getRecord(raw)->getControlId(GamePad::BUTTON_L2), "AXIS_3");
    pads.remove(raw);
}

TEST(GameInputManager, TellsThePlayerWhatWasFound)
{
    machine::Stores stores({});
    ControlStage screen;
    widgets::PopUps popUps(screen.stage);
    ui::NotificationManager notifications({ .width = 100, .height = 20, .tweenDuration = 1, .showDuration = 1 });
    const keys::GameInputManager manager;
    // The first manager is still alive, and a second one beside it is refused.
    EXPECT_THROW(keys::GameInputManager(), std::logic_error);
    const std::size_t before = popUps.layer().numChildren();
    const std::string pad = machine::gamePads().add("new", "Pad");
    EXPECT_EQ(popUps.layer().numChildren(), before + 1);
    machine::gamePads().remove(pad);
}

TEST(Keyboard, KeysNeverChosenHaveTheirDefaults)
{
    machine::Stores stores({});
    keys::CustomKeyboardRecord keys;
    // Nothing has been stored yet, so 65 is the default that the stored 81 then replaces.
    EXPECT_EQ(keys.key(keys::CustomKeyboardRecord::LEFT), 65u);
    keys.setProperty(keys::CustomKeyboardRecord::LEFT, 81.0);
    EXPECT_EQ(keys.key(keys::CustomKeyboardRecord::LEFT), 81u);
    keys::FixedKeyboardRecord layout;
    EXPECT_FALSE(layout.isLeftHand());
    layout.setValue(6);
    EXPECT_TRUE(layout.isRightHand() && layout.isCustomHand());
}

} // namespace
