#pragma once

#include "ui/list_item_renderer.h"

namespace save {

/// The row of a setting: its control stands to the right, and the entry is told what happens to it.
class SettingListItemRenderer : public ui::SimpleListItemRenderer {
public:
    SettingListItemRenderer();

protected:
    void updateAccessory() override;
};

} // namespace save
