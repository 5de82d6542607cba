/*
 * Checks that a button of the pause box reacts wherever it is in its entrance.
 */
#include "boxes/pause_box.h"

#include "support/box_stage.h"

#include <gtest/gtest.h>

TEST(PauseBox, HearsEveryTapWhileItsButtonsComeIn)
{
    BoxStage test;
    int taps = 0;
    const auto box = std::make_shared<boxes::PauseResponseBox>(boxes::PauseResponseBox::Actions { .showStat = [&] { ++taps; } });
    box->show();
    test.advance(2);
    const base::Point place = test.centerOf(test.buttonSaying("Character Info."));
    box->remove();
    constexpr int MOMENTS = 20;
    for (int i = 0; i < MOMENTS; ++i) {
        box->show();
        // The waits run from 0 to 0.38 seconds, while the tapped place is the button's final one.
        test.advance(0.02 * i);
        test.tap(place);
        box->remove();
    }
    EXPECT_EQ(taps, MOMENTS);
}
