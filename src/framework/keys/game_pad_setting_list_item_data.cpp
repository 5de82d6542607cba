/*
 * Makes a settings row whose button opens an alert and waits until a control moves on some pad.
 * That change closes the alert and emits the manager's `setUpNeeded` with the pad's id, whether or
 * not the pad has a mapping. Closing the alert in another way just ends the waiting.
 */
#include "keys/game_pad_setting_list_item_data.h"

#include "keys/game_input_manager.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

namespace keys {

GamePadSettingListItemData::GamePadSettingListItemData(
    std::shared_ptr<const display::Texture> texture, const std::string& label, PropertyName accessoryPropertyName)
    : BaseSettingListItemData({}, std::move(texture), label, accessoryPropertyName, [](SimpleListItemData&) {
        return ui::createGUIButton({ .label = text::LOCALE_LABEL_CHANGE, .style = { ui::DefaultTheme::PRIMARY_SKIN } });
    })
{
}

void GamePadSettingListItemData::onEvent(ui::AccessoryEvent event, ui::SimpleListItemRenderer& row, display::Node& accessory)
{
    if (event == ui::AccessoryEvent::triggered) {
        const auto alert
            = ui::createAlert("Press any controller button...", text::LOCALE_TITLE_INPUT_REQUIRED, { { text::LOCALE_LABEL_LATER } });
        alert_ = alert;
        closed_ = alert->closed.connect([this] { next_.reset(); });
        constexpr double LEAST = 0.2;
        next_.emplace([this](const machine::GamePadChange& change) { changeControl(change); }, LEAST);
    }
    BaseSettingListItemData::onEvent(event, row, accessory);
}

void GamePadSettingListItemData::changeControl(const machine::GamePadChange& change)
{
    // The id is copied first, because closing the alert resets `next_`, whose callback is running
    // now, and the change may not outlive it.
    const std::string id = change.padId;
    if (const auto alert = alert_.lock())
        alert->close(); // this also ends the waiting
    GameInputManager::currentManager().setUpNeeded(id);
}

} // namespace keys
