/*
 * Leads a dialog box through its lines by triggering its buttons directly, so no time has to pass.
 * Listeners append words to one string, which shows the number and the order of the signals in a
 * single comparison. They are connected before the box joins the stage, so that what it signals on
 * entering is heard too.
 */
#include "support/control_stage.h"
#include "ui/dialog_box.h"

namespace {

TEST(DialogBox, GoesThroughItsLinesAndEndsOnce)
{
    ControlStage stage;
    const auto box = std::make_shared<ui::DialogBox>(std::vector<ui::Dialog> { { "Halt!" }, { "Who goes there?" }, { "Oh, it is you." } });
    std::string heard;
    const auto start = box->onDialogStarted.connect([&] { heard += "start "; });
    const auto end = box->onDialogEnded.connect([&] { heard += "end "; });
    stage.stage.addChild(box);
    EXPECT_EQ(box->currentDialog()->dialog, "Halt!");
    EXPECT_FALSE(box->btnPrev().isEnabled());

    box->btnNext().triggered();
    EXPECT_TRUE(box->btnPrev().isEnabled());
    // Skipping ends the conversation but leaves the current line where it was.
    box->btnSkip().triggered();
    EXPECT_EQ(box->currentDialog()->dialog, "Who goes there?");
    EXPECT_EQ(heard, "start end ");
    // From the second line two presses already pass the end. The other two must not signal the end
    // again.
    for (int i = 0; i < 4; ++i)
        box->btnNext().triggered();
    EXPECT_FALSE(box->currentDialog());
    EXPECT_EQ(heard, "start end end ");
    box->setCurrentIndex(-3);
    EXPECT_TRUE(box->isFirstDialog());

    box->btnSkip().setVisible(false);
    box->hideButtons();
    // Restoring brings back what hideButtons() hid, but not the skip button, which was hidden
    // before it.
    box->restoreButtons();
    EXPECT_TRUE(box->btnNext().isVisible());
    EXPECT_FALSE(box->btnSkip().isVisible());
}

TEST(DialogBox, LeavesAtOnceWithNothingToSay)
{
    ControlStage stage;
    const auto box = std::make_shared<ui::DialogBox>();
    std::string heard;
    const auto start = box->onDialogStarted.connect([&] { heard += "start "; });
    const auto end = box->onDialogEnded.connect([&] { heard += "end "; });
    stage.stage.addChild(box);
    EXPECT_FALSE(box->parent());
    // The box has left by itself, so it can be added again. Both visits together give one start
    // and one end.
    box->setDataProvider({}); // a conversation without a word
    stage.stage.addChild(box);
    EXPECT_EQ(heard, "start end ");
}

} // namespace
