/*
 * Checks that notifications take turns: the manager shows one at once, and the next waits until
 * that one has slid in, stayed and slid out. The stage time is advanced by hand, so each phase can
 * be caught by its duration. A PopUps object has to exist before something is pushed, or the
 * notification cannot be shown.
 */
#include "support/control_stage.h"
#include "support/expected_errors.h"
#include "ui/notification.h"
#include "widgets/pop_ups.h"

namespace {

TEST(Notification, ComesInTurnAndLeavesAgain)
{
    ControlStage stage;
    const widgets::PopUps popUps(stage.stage);
    EXPECT_FALSE(ui::NotificationManager::CurrentManager());
    // One turn takes 0.5 + 1 + 0.5 = 2 seconds.
    ui::NotificationManager manager(
        { .width = 100, .height = 20, .tweenDuration = 0.5, .showDuration = 1, .border = base::Border::TOP_RIGHT, .margin = 5 });
    const auto first = std::make_shared<ui::Notification>("first");
    const auto second = std::make_shared<ui::Notification>("second");
    manager.push(first);
    manager.push(second);
    // It starts just outside the top right corner and comes to rest 5 pixels from both edges, at
    // 640 - 100 - 5 = 535.
    EXPECT_EQ(stage.rectOnStage(*first), (base::Rectangle { 640, -20, 100, 20 }));
    stage.advance(1);
    EXPECT_EQ(stage.rectOnStage(*first), (base::Rectangle { 535, 5, 100, 20 }));
    EXPECT_FALSE(second->parent());
    stage.advance(1);
    EXPECT_FALSE(first->parent());
    EXPECT_TRUE(second->parent());
    stage.advance(2.1);
    EXPECT_FALSE(second->parent());
}

TEST(Notification, OneThatCannotBeShownOrIsGoneMakesRoomForTheNext)
{
    ControlStage stage;
    ui::NotificationManager manager({ .width = 100, .height = 20, .tweenDuration = 1, .showDuration = 1 });
    {
        // There is no PopUps object yet, so this push is reported as an error. It must not block
        // the queue: the next one pushed appears at once.
        ExpectedErrors errors;
        manager.push(std::make_shared<ui::Notification>("too early"));
        EXPECT_EQ(errors.count(), 1);
    }
    const widgets::PopUps popUps(stage.stage);
    const auto second = std::make_shared<ui::Notification>("second");
    manager.push(second);
    EXPECT_TRUE(second->parent());

    const auto third = std::make_shared<ui::Notification>("third");
    manager.push(third);
    second->removeFromParent(); // as if others had taken it away
    // By the end of the 1 + 1 + 1 seconds that the second one would have taken, the third must
    // have come.
    stage.advance(3.02);
    EXPECT_TRUE(third->parent());
}

} // namespace
