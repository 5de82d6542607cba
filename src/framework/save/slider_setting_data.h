#pragma once

#include "machine/records.h"
#include "ui/list_item_data.h"

namespace widgets {
class Callout;
}

namespace save {

/// The row of a setting that a slider changes. What the slider says counts only when it is saved.
class SliderSettingData : public ui::SimpleListItemData {
public:
    using Setting = machine::SettingRecord<double>;

    /// `onChange` is told of each move that leaves something to save.
    SliderSettingData(Setting& record, std::shared_ptr<const display::Texture> texture, const std::string& label, double minimum = 0,
        double maximum = 100, std::function<void()> onChange = {});

    double value() { return record_.value(); }
    double tempValue() { return tempValue_.value_or(value()); }
    bool hasUnsavedSetting() { return tempValue() != value(); }
    void saveSetting();

    std::optional<AccessoryProperty> accessoryProperty() const override;
    void onEvent(ui::AccessoryEvent event, ui::SimpleListItemRenderer& row, display::Node& accessory) override;

protected:
    std::shared_ptr<display::Node> defaultAccessory() const override;

private:
    Setting& record_;
    double minimum_;
    double maximum_;
    std::function<void()> onChange_;
    std::optional<double> tempValue_;
};

} // namespace save
