#include "boxes/option_box.h"

#include "catalog/frame_resource.h"
#include "catalog/vantor_theme.h"
#include "centres/default_game_center_manager.h"
#include "keys/game_pad_setting_list_item_data.h"
#include "keys/keyboard_setup_boxes.h"
#include "machine/device.h"
#include "machine/key_code.h"
#include "machine/window.h"
#include "online/deployment.h"
#include "save/setting_manager.h"
#include "text/texts.h"
#include "ui/gui_factories.h"
#include "ui/list_item_renderer.h"
#include "ui/menu_keys.h"
#include "widgets/slider.h"

namespace boxes {

using catalog::VantorTheme;
using save::SettingManager;

namespace {

    void deleteLevels()
    {
        centres::DefaultGameCenterManager::CURRENT_MANAGER().setLocalSlot(save::LBaseSlotData::SLOT_B, nullptr);
        ui::createAlert("Please restart the game immediately.", "Restart Needed", { { "OK" } });
    }

    void askForReset()
    {
        ui::createAlert("This will delete ALL level data!\n\nContinue?", "WARNING",
            { { "No" }, { .label = "DELETE DATA", .triggered = deleteLevels, .styleName = VantorTheme::DANGER_COLOR } });
    }

    void switchFullScreen()
    {
        if (auto* window = machine::Window::find())
            window->setFullScreen(!window->isFullScreen());
    }

    void showCustomKeys(int layoutBefore)
    {
        using Record = keys::CustomKeyboardRecord;
        Record().fillFrom(layoutBefore);
        const auto box = std::make_shared<keys::CustomKeyboardSetupResponseBox>(nullptr, layout::GUIDesigner::createCenterGUI(350, 260));
        box->frame().setContentResize(layout::Insets { 0, -4, 0, -5 }).setResponseArea({ .buttonHeight = 38 });
        box->addKey("Move Left", Record::LEFT)
            .addKey("Move Right", Record::RIGHT)
            .addKey("Jump", Record::UP)
            .addKey("Attack", Record::KEY_1)
            .addKey("Defence", Record::KEY_2);
        box->show();
    }

    std::shared_ptr<widgets::Slider> makeSlider()
    {
        auto slider = std::make_shared<widgets::Slider>();
        slider->setStep(1);
        if (online::Deployment::isWeb())
            slider->styleNames().add(VantorTheme::WEB_SLIDER);
        return slider;
    }

    widgets::ListCollection::Items makeRows()
    {
        auto& theme = VantorTheme::current();
        SettingManager& settings = SettingManager::CurrentManager();
        widgets::ListCollection::Items rows { settings.createBGMVolumeSlider(theme.texture("volume"), makeSlider),
            settings.createSfxVolumeSlider(theme.texture("volume"), makeSlider) };
        const auto addButton = [&](const char* icon, const std::string& label, const std::string& action, void (*act)()) {
            const auto makeButton = [action, act](ui::SimpleListItemData&) {
                return ui::createGUIButton({ .label = action, .style = { VantorTheme::PRIMARY_SKIN }, .triggeredFunc = act });
            };
            rows.push_back(save::BaseSettingListItemData::createButtonSettingListItemData({}, theme.texture(icon), label, {}, makeButton));
        };
        addButton("restore", "Level Data", text::LOCALE_LABEL_RESET, askForReset);
        if (machine::DeviceUtils::hasPhysicalKeyboard()) {
            rows.push_back(std::make_shared<keys::GamePadSettingListItemData>(theme.texture("game pad")));
            addButton("keyArrows", "KeyBoard", "Set up", OptionResponseBox::showKeyboard);
            if (!online::Deployment::isWeb()) // a web page controls that itself
                addButton("full screen", "Full Screen", "Switch", switchFullScreen);
        }
        return rows;
    }

} // namespace

std::shared_ptr<OptionResponseBox> OptionResponseBox::CurrentBox()
{
    static std::shared_ptr<OptionResponseBox> only = std::make_shared<OptionResponseBox>();
    return only;
}

/// Lets the player choose keys. They take effect at once, also in a running level.
void OptionResponseBox::showKeyboard()
{
    using Record = keys::FixedKeyboardRecord;
    const auto box = std::make_shared<keys::FixedKeyboardSetupResponseBox>(nullptr, layout::GUIDesigner::createCenterGUI(424, 220));
    const auto keys = [](std::string_view codes) { // the names that the player's keyboard has for these keys
        std::string names;
        for (const char code : codes)
            names += machine::keyName(static_cast<std::uint32_t>(code));
        return names;
    };
    box->addSetting(Record::LEFT_HAND, {}, "A.\n\n- Arrow Keys\n- " + keys("F") + " (Attack)\n- " + keys("D") + " (Defence)")
        .addSetting(Record::RIGHT_HAND, {}, "B. \n\n- " + keys("WASD") + "\n- " + keys("J") + " (Attack)\n- " + keys("K") + " (Defence)")
        .addSetting(Record::CUSTOM_HAND, {}, "CUSTOM\n\nChoose each key\nyourself.", {},
            [before = Record().value()] { showCustomKeys(before); });
    box->setTick(ui::createImage(catalog::SubFrameResource::texture("selectIcon"), 0.4));
    box->show();
}

/// On the web page of a portal the rows have a fixed height and scroll. Otherwise they share the height of the box.
OptionResponseBox::OptionResponseBox()
    : BaseSettingResponseBox({ .title = text::LOCALE_TITLE_SETTING,
        .rows = makeRows(),
        .contentSize = { 350, online::Deployment::isWeb() ? 250.0 : 265.0 },
        .fit = ui::Fit::content,
        .listStyle = { VantorTheme::TRANSPARENT_SKIN } })
{
    using Policy = widgets::Scroller::Policy;
    const bool isWeb = online::Deployment::isWeb();
    frame().setContentResize(layout::Insets { 0, 3, 0, 10 });
    list().setHorizontalScrollPolicy(Policy::off);
    list().setVerticalScrollPolicy(isWeb ? Policy::automatic : Policy::off);
    auto rows = std::make_shared<widgets::VerticalLayout>();
    rows->horizontalAlign = widgets::HorizontalAlign::justify;
    if (!isWeb)
        rows->verticalAlign = widgets::VerticalAlign::justify;
    list().setLayout(std::move(rows));
    setItemRendererFactory([isWeb] {
        auto row = defaultItemRendererFactory();
        dynamic_cast<ui::SimpleListItemRenderer&>(*row).setAccessorySize(100, isWeb ? 30 : 28);
        if (isWeb)
            row->setHeight(34);
        return row;
    });
}

widgets::Control* OptionResponseBox::firstChoice()
{
    const widgets::ItemRenderer* row = list().rowAt(0);
    return row ? dynamic_cast<widgets::Control*>(row->accessory()) : nullptr;
}

} // namespace boxes
