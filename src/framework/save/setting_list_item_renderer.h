#pragma once

#include "ui/list_item_renderer.h"

namespace save {

/// The row of a setting, with its control on the right. `ISettingListItemData` handles the control's events.
class SettingListItemRenderer : public ui::SimpleListItemRenderer {
public:
    SettingListItemRenderer();

protected:
    void updateAccessory() override;
};

} // namespace save
