#include "save/setting_list_item_renderer.h"

#include "save/setting_list_item_data.h"

namespace save {

SettingListItemRenderer::SettingListItemRenderer()
{
    setAccessoryPosition(AccessoryPosition::right);
    for (const auto event : { ui::AccessoryEvent::changed, ui::AccessoryEvent::triggered })
        setAccessoryEvent(event, [this, event](SimpleListItemRenderer& row, display::Node& accessory) {
            if (dynamic_cast<ISettingListItemData*>(row.entry()))
                row.entry()->onEvent(event, row, accessory);
            if (event == ui::AccessoryEvent::changed)
                updateAccessory();
        });
}

void SettingListItemRenderer::updateAccessory()
{
    if (auto* const setting = dynamic_cast<ISettingListItemData*>(entry()); setting && accessory())
        setting->updateAccessory(*accessory());
    SimpleListItemRenderer::updateAccessory();
}

} // namespace save
