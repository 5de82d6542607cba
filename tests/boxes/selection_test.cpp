#include "boxes/selection_box.h"
#include "boxes/start_events.h"

#include "support/box_stage.h"
#include "ui/base_screen.h"

#include <gtest/gtest.h>

using namespace boxes;

namespace {

std::string chosen()
{
    return std::any_cast<std::shared_ptr<profile::LevelListItemData>>(ui::BaseScreen::getSharedData("lvl"))->key();
}

} // namespace

TEST(LevelBox, OffersWhatIsUnlockedAndTellsTheChoiceWhenItHasGone)
{
    BoxStage test;
    test.save.levels().setComplete("0Av2", 2);
    const auto box = std::make_shared<LevelBox>();
    std::string events;
    box->onCloseFunc = [&] { events += box->isRightButtonTriggered() ? "right " : "left "; };
    box->onRemoveFunc = [&] { events += test.popUps.all().empty() ? "gone" : "there"; };
    EXPECT_TRUE(box->show());
    EXPECT_FALSE(box->show());
    test.advance(1);
    EXPECT_EQ(chosen(), "0Av2");
    EXPECT_EQ(box->list().rowAt(2)->label(), " ");

    test.tap(*box->list().rowAt(2)); // locked
    EXPECT_EQ(chosen(), "0Av2");
    test.tap(*box->list().rowAt(1));
    EXPECT_EQ(chosen(), "0Bv2");
    test.tap(*box->frame().respRight());
    EXPECT_EQ(events, "right ");
    test.tap(*box->frame().respRight());
    test.advance(0.3);
    EXPECT_EQ(events, "right gone");
}

TEST(LevelBox, TheFirstLevelStartsByItselfUntilItIsCompleted)
{
    BoxStage test;
    std::string started;
    const auto listening = startEvents().connect([&](const std::string& event) { started += event; });
    EXPECT_TRUE(LevelBox::startFirstLevel());
    test.save.levels().setComplete("0Av2", 0);
    EXPECT_FALSE(LevelBox::startFirstLevel());
    EXPECT_EQ(started, "EVENT_START_NORMAL_GAME");
}
