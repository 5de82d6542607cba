/*
 * Tests the option box and the general settings box on a simulated stage. Moving a slider changes
 * the value in the box, and the right button passes it on to the SettingManager, which is shared
 * by the tests. That is why each option test sets the volumes before it opens a box.
 */
#include "boxes/option_box.h"

#include "machine/keyboard.h"
#include "save/setting_list_item_data.h"
#include "save/setting_manager.h"
#include "support/box_stage.h"
#include "ui/list_item_renderer.h"
#include "ui/menu_keys.h"
#include "widgets/slider.h"

#include <gtest/gtest.h>

TEST(OptionResponseBox, AsksBeforeItForgetsAndAppliesWhatIsSaved)
{
    BoxStage test;
    save::SettingManager& settings = save::SettingManager::CurrentManager();
    // Volumes are applied as percentages but read back as fractions: 35 here is 0.35 below.
    settings.applyBGMVolume(35);
    settings.applySFXVolume();
    const auto box = std::make_shared<boxes::OptionResponseBox>();
    box->show();
    test.advance(0.4);
    auto& list = dynamic_cast<widgets::List&>(box->content());
    // Looks the slider up on each use, since the row may have another accessory after the box is
    // shown again.
    const auto slider = [&] { return dynamic_cast<widgets::Slider*>(list.rowAt(0)->accessory()); };
    EXPECT_EQ(slider()->value(), 35);

    slider()->setValue(60);
    test.tap(*box->frame().respLeft());
    // The left button asks a question first. After "Nope" the box closes with the setting still at
    // 0.35, yet the slider keeps its 60 for the next showing.
    test.answer("Nope");
    test.advance(0.4);
    EXPECT_FALSE(box->hasShown());
    EXPECT_EQ(settings.BGMVolume(), 0.35);

    box->show();
    test.advance(0.4);
    EXPECT_EQ(slider()->value(), 60);
    test.tap(*box->frame().respRight());
    EXPECT_EQ(settings.BGMVolume(), 0.6);
}

TEST(OptionResponseBox, TheValueBesideASliderLeavesWhenKeysGoOnToTheNextRow)
{
    using machine::KeyCode;
    BoxStage test;
    const ui::MenuKeys keys;
    save::SettingManager::CurrentManager().applyBGMVolume();
    save::SettingManager::CurrentManager().applySFXVolume();
    const auto box = std::make_shared<boxes::OptionResponseBox>();
    box->show();
    test.advance(0.4);
    std::string popUps;
    for (const std::uint32_t key : { KeyCode::DOWN, KeyCode::RIGHT, KeyCode::DOWN }) { // the first press only shows the focus
        machine::keyboard().press(key);
        machine::keyboard().release(key);
        test.advance(0.1);
        popUps += std::to_string(test.popUps.all().size());
    }
    // One digit per key: the box alone, then the box with the value beside the slider, then the
    // box alone again.
    EXPECT_EQ(popUps, "121");
}

TEST(BaseSettingResponseBox, IsAsWideAsItsRows)
{
    BoxStage test;
    constexpr double BUTTON = 100;
    const auto row = save::BaseSettingListItemData::createButtonSettingListItemData({}, nullptr, "Row");
    const auto box = std::make_shared<save::BaseSettingResponseBox>(save::BaseSettingResponseBox::Setting { .rows = { row }, .fit = ui::Fit::content });
    EXPECT_GT(box->frame().designer().bounds().width, BUTTON);
}
