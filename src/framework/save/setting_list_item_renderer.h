#pragma once

#include "ui/list_item_renderer.h"

namespace save {

/// The row of a setting, with its control on the right. Passes the control's events to `onEvent` of its entry.
class SettingListItemRenderer : public ui::SimpleListItemRenderer {
public:
    SettingListItemRenderer();

protected:
    void updateAccessory() override;
};

} // namespace save
