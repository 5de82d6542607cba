/*
 * Checks list entries, the rows that show them and a list that scrolls by arrow buttons. A simple
 * entry carries functions instead of fixed values: they build its accessory, supply the
 * accessory's value and say whether the entry is unlocked. The row turns the answers into what is
 * on display and passes changes of the accessory to its own handler. Stage time is advanced before
 * results are read, because rows and lists settle as frames pass.
 */
#include "ui/drill_down_list.h"
#include "ui/list_item_renderer.h"

#include "display/quad.h"
#include "support/control_stage.h"
#include "widgets/slider.h"

#include <gtest/gtest.h>

using namespace ui;
using display::Property;

TEST(ListEntries, AchievementsTellTheirProgress)
{
    AchievementListItemData achievement("id", nullptr, "Title", "Do it");
    achievement.setMaxSteps(10);
    achievement.setAddSteps(3);
    EXPECT_EQ(achievement.description(), "Do it [Completion 30%]");
    // Twelve steps are more than the ten needed, so the progress disappears from the text. The
    // negative count afterwards must not lock the achievement again.
    achievement.setAddSteps(12);
    EXPECT_EQ(achievement.description(), "Do it");
    achievement.setAddSteps(-1);
    EXPECT_TRUE(achievement.isUnlocked());
}

TEST(SimpleListItemRenderer, FollowsItsEntry)
{
    ControlStage test;
    const auto entry = std::make_shared<SimpleListItemData>(nullptr, "Volume", [](SimpleListItemData&) {
        auto slider = std::make_shared<widgets::Slider>();
        slider->setMaximum(10);
        return slider;
    });
    double value = 4;
    bool isUnlocked = true;
    // The function reads the local variable by reference and the handler below writes to the same
    // one, so the test can follow a value from entry to slider and back.
    entry->setAccessoryProperty(Property::value, [&](const SimpleListItemData& item) { return item.label() == "Volume" ? value : 0; });
    entry->setValidateIsUnlockedFunc([&](const SimpleListItemData&) { return isUnlocked; });
    const auto row = std::make_shared<SimpleListItemRenderer>();
    row->setData(entry);
    const auto takeValue = [&](SimpleListItemRenderer&, display::Node& node) { value = dynamic_cast<widgets::Slider&>(node).value(); };
    row->setAccessoryEvent(AccessoryEvent::changed, takeValue);
    // A second handler for the same event is refused; it does not replace the first.
    EXPECT_THROW(row->setAccessoryEvent(AccessoryEvent::changed, takeValue), std::logic_error);
    test.stage.addChild(row);
    test.advance(0.02);
    auto* slider = dynamic_cast<widgets::Slider*>(row->accessory());
    EXPECT_EQ(slider->value(), 4);
    // Setting the value in code raises the changed event as well, and takeValue() stores the 7.
    slider->setValue(7);
    EXPECT_EQ(value, 7);
    isUnlocked = false;
    // Nothing tells the row that the variable has changed. updateData() makes it ask the entry
    // again, and the next frame applies the answer.
    row->updateData();
    test.advance(0.02);
    EXPECT_FALSE(row->isEnabled());
    EXPECT_EQ(row->disabledLabel(), "Volume");

    const auto grouped = std::make_shared<SimpleGroupedListItemRenderer>();
    grouped->setData(entry);
    test.stage.addChild(grouped);
    test.advance(0.02);
    // The entry is still locked, but a grouped row stays enabled all the same.
    EXPECT_TRUE(grouped->isEnabled());
}

TEST(DrillDownList, ItsArrowsScrollAndHideAtTheEnds)
{
    ControlStage test;
    const auto before = std::make_shared<widgets::Button>();
    const auto after = std::make_shared<widgets::Button>();
    const auto list = std::make_shared<DrillDownList>(before, after, 40, 40);
    list->setStyle(widgets::Direction::vertical);
    list->setAutoIconPosition(true);
    widgets::ListCollection::Items items;
    // Ten rows of 50 make 500 pixels. The list shows 200 of them, so it can scroll by 300.
    for (int i = 0; i < 10; ++i)
        items.push_back(std::make_shared<SimpleListItemData>(nullptr, "row"));
    list->setItemRendererFactory([] {
        auto row = std::make_shared<widgets::ItemRenderer>();
        row->setHeight(50);
        return row;
    });
    list->setDataProvider(std::make_shared<widgets::ListCollection>(items));
    list->setSize(100, 200);
    list->setPosition(200, 100);
    test.stage.addChild(list);
    test.advance(0.04);
    // The arrow is centred on the lower edge of the list: 200 + (100 - 40) / 2 = 230 and 100 + 200
    // - 40 / 2 = 280.
    EXPECT_EQ(after->bounds(), (base::Rectangle { 230, 280, 40, 40 }));
    EXPECT_FALSE(before->isVisible());
    test.tap(*after);
    test.advance(0.6);
    // One tap scrolls by 150, three of the four rows in view, so the second tap arrives exactly at
    // the end.
    EXPECT_EQ(list->verticalScrollPosition(), 150);
    EXPECT_TRUE(before->isVisible());
    test.tap(*after);
    test.advance(0.6);
    EXPECT_EQ(list->verticalScrollPosition(), 300);
    EXPECT_FALSE(after->isVisible());
}
