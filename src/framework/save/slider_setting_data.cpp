#include "save/slider_setting_data.h"

#include "base/numbers.h"
#include "ui/gui_factories.h"
#include "widgets/callout.h"
#include "widgets/slider.h"

namespace save {

namespace {

    /// Shows the value beside the slider that moves; one at a time.
    void showValue(widgets::Slider& slider)
    {
        static std::weak_ptr<widgets::Callout> shown;
        if (const auto old = shown.lock())
            old->close();
        const auto boxes = widgets::PopUps::current().all();
        if (!boxes.empty() && !slider.isInside(*boxes.back()))
            return; // a question has opened above it
        shown = widgets::Callout::show(ui::createGUIRenderer(base::numberText(slider.value())), slider, widgets::Callout::Side::left);
    }

} // namespace

SliderSettingData::SliderSettingData(Setting& record, std::shared_ptr<const display::Texture> texture, const std::string& label,
    double minimum, double maximum, std::function<void()> onChange)
    : SimpleListItemData(std::move(texture), label)
    , record_(record)
    , minimum_(minimum)
    , maximum_(maximum)
    , onChange_(std::move(onChange))
{
}

void SliderSettingData::saveSetting()
{
    if (hasUnsavedSetting())
        record_.setValue(*tempValue_);
    tempValue_.reset();
}

std::optional<SliderSettingData::AccessoryProperty> SliderSettingData::accessoryProperty() const
{
    return AccessoryProperty { display::Property::value, tempValue_.value_or(record_.value()) };
}

std::shared_ptr<display::Node> SliderSettingData::defaultAccessory() const
{
    auto slider = std::make_shared<widgets::Slider>();
    slider->setMaximum(maximum_);
    slider->setMinimum(minimum_);
    return slider;
}

void SliderSettingData::onEvent(ui::AccessoryEvent event, ui::SimpleListItemRenderer&, display::Node& accessory)
{
    auto* slider = dynamic_cast<widgets::Slider*>(&accessory);
    if (event != ui::AccessoryEvent::changed || !slider)
        return;
    tempValue_ = slider->value();
    if (!hasUnsavedSetting())
        return;
    if (onChange_)
        onChange_();
    showValue(*slider);
}

} // namespace save
