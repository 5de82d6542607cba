#include "boxes/option_box.h"

#include "catalog/sounds.h"
#include "catalog/vantor_theme.h"
#include "centres/default_game_center_manager.h"
#include "keys/game_pad_setup_box.h"
#include "keys/keyboard_setup_boxes.h"
#include "machine/device.h"
#include "machine/key_code.h"
#include "machine/sound_manager.h"
#include "machine/window.h"
#include "save/setting_manager.h"
#include "ui/gui_factories.h"
#include "ui/list_item_renderer.h"
#include "ui/menu_keys.h"

namespace boxes {

using catalog::VantorTheme;
using machine::SoundManager;
using machine::SoundTrack;
using save::SettingManager;

namespace {

    std::shared_ptr<widgets::List> makeList()
    {
        auto list = std::make_shared<widgets::List>();
        list->styleNames().add(VantorTheme::TRANSPARENT_SKIN);
        list->setSelectable(false);
        list->setHorizontalScrollPolicy(widgets::Scroller::Policy::off);
        list->setVerticalScrollPolicy(widgets::Scroller::Policy::off);
        list->setItemRendererFactory([] {
            auto row = std::make_shared<ui::SimpleListItemRenderer>();
            row->styleNames() = { VantorTheme::IS_SCALED, VantorTheme::TRANSPARENT_SKIN, VantorTheme::HALF_ALPHA_SKIN };
            row->setAccessoryPosition(widgets::ItemRenderer::AccessoryPosition::right);
            row->setAccessorySize(100, 28);
            row->setAccessoryOffset(-10, 0);
            row->setHorizontalAlign(widgets::HorizontalAlign::left);
            row->setPadding(2);
            row->setAutoScaleIcon(true);
            return row;
        });
        auto rows = std::make_shared<widgets::VerticalLayout>();
        rows->horizontalAlign = widgets::HorizontalAlign::justify;
        rows->verticalAlign = widgets::VerticalAlign::justify;
        list->setLayout(std::move(rows));
        list->setSize(350, 265);
        return list;
    }

    /// Lets the player hear the volume that the slider stands for.
    void playFeedback(double percent)
    {
        static std::weak_ptr<widgets::Alert> muteAlert;
        if (SettingManager::CurrentManager().isVolumeMute()) {
            if (muteAlert.expired())
                muteAlert = ui::createAlertOnIssue("Volume has been muted.\nHave to unmute the volume before making changes.", {},
                    { { text::LOCALE_LABEL_BACK }, { "Unmute", [] { SettingManager::CurrentManager().invertVolumeMute(); } } });
            return;
        }
        if (SoundManager* sounds = SoundManager::currentManager()) {
            sounds->stopTrack(SoundTrack::TEST_VOLUME_TRACK);
            sounds->setTrackVolume(SoundTrack::TEST_VOLUME_TRACK, percent / 100);
            sounds->playSoundOnTrackWith(SoundTrack::TEST_VOLUME_TRACK, catalog::SFX_Run);
        }
    }

    void deleteLevels()
    {
        centres::DefaultGameCenterManager::CURRENT_MANAGER().setLocalSlot(save::LBaseSlotData::SLOT_B, nullptr);
        ui::createAlert("Please restart the game immediately.", "Restart Needed", { { "OK" } });
    }

    void askForReset()
    {
        ui::createAlert("This will delete ALL level data!\n\nContinue?", "WARNING", { { "No" }, { .label = "DELETE DATA", .triggered = deleteLevels, .styleName = VantorTheme::DANGER_COLOR } });
    }

    /// The pad of which something is moved next is set up.
    void waitForGamePad()
    {
        static std::optional<keys::NextControl> next;
        const auto alert = ui::createAlert(
            "Press any controller button...", text::LOCALE_TITLE_INPUT_REQUIRED, { { text::LOCALE_LABEL_LATER, [] { next.reset(); } } });
        next.emplace([alert](const machine::GamePadChange& moved) {
            alert->close();
            keys::GameInputManager::currentManager().setUpNeeded(moved.padId);
            next.reset();
        });
    }

    void switchFullScreen()
    {
        if (auto* window = machine::Window::current())
            window->setFullScreen(!window->isFullScreen());
    }

    void showCustomKeys(int layoutBefore)
    {
        using Record = keys::CustomKeyboardRecord;
        Record().fillFrom(layoutBefore);
        const auto box = std::make_shared<keys::CustomKeyboardSetupResponseBox>(layout::GUIDesigner::createCenterGUI(350, 260));
        box->frame().setContentResize(layout::Insets { 0, -4, 0, -5 }).setResponseArea({ .buttonHeight = 38 });
        box->addKey("Move Left", Record::LEFT)
            .addKey("Move Right", Record::RIGHT)
            .addKey("Jump", Record::UP)
            .addKey("Attack", Record::KEY_1)
            .addKey("Defence", Record::KEY_2);
        box->show();
    }

    /// What is chosen counts from the next level on.
    void showKeyboard()
    {
        using Record = keys::FixedKeyboardRecord;
        const auto box = std::make_shared<keys::FixedKeyboardSetupResponseBox>(layout::GUIDesigner::createCenterGUI(424, 220));
        const auto keys = [](std::string_view codes) { // as the player's keyboard calls them
            std::string names;
            for (const char code : codes)
                names += machine::keyName(static_cast<std::uint32_t>(code));
            return names;
        };
        box->addSetting(Record::LEFT_HAND, "A.\n\n- Arrow Keys\n- " + keys("F") + " (Attack)\n- " + keys("D") + " (Defence)")
            .addSetting(Record::RIGHT_HAND, "B. \n\n- " + keys("WASD") + "\n- " + keys("J") + " (Attack)\n- " + keys("K") + " (Defence)")
            .addSetting(Record::CUSTOM_HAND, "CUSTOM\n\nGame instruction\nwill not change\naccordingly.",
                [before = Record().value()] { showCustomKeys(before); });
        box->show();
    }

} // namespace

std::shared_ptr<OptionResponseBox> OptionResponseBox::currentBox()
{
    static std::shared_ptr<OptionResponseBox> only = std::make_shared<OptionResponseBox>();
    return only;
}

OptionResponseBox::OptionResponseBox()
    : OptionResponseBox(makeList())
{
}

OptionResponseBox::OptionResponseBox(std::shared_ptr<widgets::List> list)
    : ContentBox({ .title = text::LOCALE_TITLE_SETTING, .content = list, .fit = ui::Fit::content })
{
    frame().setContentResize(layout::Insets { 0, 3, 0, 10 });
    frame().setResponses({ ui::answer(text::LOCALE_LABEL_DONT_SAVE, [this] { leftButtonTriggerHandler(); }),
        ui::answer(text::LOCALE_LABEL_SAVE, [this] { rightButtonTriggerHandler(); }) });

    auto& theme = VantorTheme::currentTheme();
    SettingManager& settings = SettingManager::CurrentManager();
    const auto addSlider = [&](save::SliderSettingData::Setting& record, const char* label) {
        const std::size_t index = sliders_.size();
        sliders_.push_back(std::make_shared<save::SliderSettingData>(
            record, theme.texture("volume"), label, 0, 100, [this, index] { playFeedback(sliders_[index]->tempValue()); }));
    };
    addSlider(settings.recordBGMVolume(), "Music Volume");
    addSlider(settings.recordSFXVolume(), "SFX Volume");
    widgets::ListCollection::Items items(sliders_.begin(), sliders_.end());
    const auto addButton = [&](const char* icon, const std::string& label, const std::string& action, void (*act)()) {
        items.push_back(std::make_shared<ui::SimpleListItemData>(theme.texture(icon), label, [action, act] {
            return ui::createGUIButton({ .label = action, .style = { VantorTheme::PRIMARY_SKIN }, .triggeredFunc = act });
        }));
    };
    addButton("restore", "Level Data", "Reset", askForReset);
    if (machine::DeviceUtils::hasPhysicalKeyboard()) {
        addButton("game pad", text::LOCALE_WORD_GAME_CONTROLLER, text::LOCALE_LABEL_CHANGE, waitForGamePad);
        addButton("keyArrows", "KeyBoard", "Set up", showKeyboard);
        addButton("full screen", "Full Screen", "Switch", switchFullScreen);
    }
    list->setDataProvider(std::make_shared<widgets::ListCollection>(std::move(items)));
}

widgets::Control* OptionResponseBox::firstChoice()
{
    const widgets::ItemRenderer* row = dynamic_cast<widgets::List&>(content()).rowAt(0);
    return row ? dynamic_cast<widgets::Control*>(row->accessory()) : nullptr;
}

bool OptionResponseBox::hasUnsavedSettings()
{
    return std::any_of(sliders_.begin(), sliders_.end(), [](const auto& slider) { return slider->hasUnsavedSetting(); });
}

void OptionResponseBox::save()
{
    for (const auto& slider : sliders_)
        slider->saveSetting();
    ContentBox::rightButtonTriggerHandler();
    ui::createAlertWithBack("New settings saved.", text::LOCALE_TITLE_COMPLETED);
}

void OptionResponseBox::rightButtonTriggerHandler()
{
    save();
}

void OptionResponseBox::leftButtonTriggerHandler()
{
    if (!hasUnsavedSettings())
        return ContentBox::leftButtonTriggerHandler();
    ui::createAlert("Save new settings before back?", text::LOCALE_ALERT_TITLE_WARNING,
        { { text::LOCALE_LABEL_SAVE, [this] { save(); } }, { text::LOCALE_LABEL_NO, [this] { ContentBox::leftButtonTriggerHandler(); } } });
}

} // namespace boxes
