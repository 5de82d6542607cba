#pragma once

#include "keys/next_control.h"
#include "save/setting_list_item_data.h"
#include "text/texts.h"
#include "widgets/alert.h"

namespace keys {

/// A row of the settings. It starts the set-up of the game pad on which the player next moves a control.
class GamePadSettingListItemData : public save::BaseSettingListItemData {
public:
    explicit GamePadSettingListItemData(std::shared_ptr<const display::Texture> texture,
        const std::string& label = text::LOCALE_WORD_GAME_CONTROLLER, PropertyName accessoryPropertyName = {});

    void onEvent(ui::AccessoryEvent event, ui::SimpleListItemRenderer& row, display::Node& accessory) override;

private:
    void changeControl(const machine::GamePadChange& change);

    std::weak_ptr<widgets::Alert> alert_;
    base::Connection closed_;
    std::optional<NextControl> next_;
};

} // namespace keys
