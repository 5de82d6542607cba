#pragma once

#include "ui/list_item_renderer.h"

namespace save {

/// The row of a setting. Its control is on the right, and the entry receives the control's events.
class SettingListItemRenderer : public ui::SimpleListItemRenderer {
public:
    SettingListItemRenderer();

protected:
    void updateAccessory() override;
};

} // namespace save
