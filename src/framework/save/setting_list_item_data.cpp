#include "save/setting_list_item_data.h"

#include "base/numbers.h"
#include "ui/gui_factories.h"
#include "ui/list_item_renderer.h"
#include "widgets/callout.h"
#include "widgets/slider.h"
#include "widgets/text_input.h"

#include <algorithm>
#include <cstdlib>
#include <stdexcept>

namespace save {

namespace {

    /// Shows the value beside the slider that moves. Only one value is shown at a time.
    void showValue(widgets::Slider& slider)
    {
        static std::weak_ptr<widgets::Callout> shown;
        if (const auto old = shown.lock())
            old->close();
        const auto boxes = widgets::PopUps::current().all();
        if (!boxes.empty() && !slider.isInside(*boxes.back()))
            return; // another box has opened on top of the slider's
        shown = widgets::Callout::show(ui::createGUIRenderer(base::numberText(slider.value())), slider, widgets::Callout::Side::left);
    }

} // namespace

std::string BoundSetting::textOf(const Value& value)
{
    if (const auto* text = std::get_if<std::string>(&value))
        return *text;
    return base::numberText(numberOf(value));
}

double BoundSetting::numberOf(const Value& value)
{
    if (const auto* text = std::get_if<std::string>(&value))
        return std::strtod(text->c_str(), nullptr);
    const auto* number = std::get_if<double>(&value);
    return number ? *number : 0;
}

BaseSettingListItemData::BaseSettingListItemData(std::optional<BoundSetting> record, std::shared_ptr<const display::Texture> texture,
    const std::string& label, PropertyName accessoryPropertyName, AccessoryFactory accessoryFactory)
    : SimpleListItemData(std::move(texture), label, std::move(accessoryFactory))
    , record_(std::move(record))
    , accessoryPropertyName_(accessoryPropertyName)
{
    if (!ID_LIST().insert(this->label()).second)
        throw std::logic_error("Duplicated LSO ID.");
}

BaseSettingListItemData::~BaseSettingListItemData()
{
    ID_LIST().erase(label());
}

std::set<std::string>& BaseSettingListItemData::ID_LIST()
{
    static auto& labels = *new std::set<std::string>; // never destroyed, because rows may outlive other static objects
    return labels;
}

std::shared_ptr<BaseSettingListItemData> BaseSettingListItemData::createTextInputSettingListItemData(std::optional<BoundSetting> record,
    std::shared_ptr<const display::Texture> texture, const std::string& label, PropertyName accessoryPropertyName,
    AccessoryFactory accessoryFactory)
{
    const bool isOwn = !accessoryFactory;
    auto entry = std::make_shared<BaseSettingListItemData>(
        std::move(record), std::move(texture), label, accessoryPropertyName, std::move(accessoryFactory));
    if (!isOwn)
        return entry;
    entry->setAccessoryFactory([weak = std::weak_ptr(entry)](SimpleListItemData&) {
        auto field = std::make_shared<widgets::TextInput>();
        field->addedToStage.always([weak, &field = *field] { // the field shows the saved value whenever it appears
            const auto entry = weak.lock();
            if (!entry)
                return;
            entry->tempValue_.reset();
            if (const auto saved = entry->accessoryProperty())
                field.setProperty(saved->property, saved->value);
        });
        return field;
    });
    return entry;
}

std::shared_ptr<BaseSettingListItemData> BaseSettingListItemData::createButtonSettingListItemData(std::optional<BoundSetting> record,
    std::shared_ptr<const display::Texture> texture, const std::string& label, PropertyName accessoryPropertyName,
    AccessoryFactory accessoryFactory)
{
    if (!accessoryFactory)
        accessoryFactory = [](SimpleListItemData&) { return ui::createGUIButton({ .style = { ui::SimpleListItemRenderer::LIST_ITEM_RENDERER_BUTTON } }); };
    return std::make_shared<BaseSettingListItemData>(
        std::move(record), std::move(texture), label, accessoryPropertyName, std::move(accessoryFactory));
}

std::optional<ISettingListItemData::Value> BaseSettingListItemData::defaultValue() const
{
    return record_ ? std::optional(record_->defaultValue()) : std::nullopt;
}

std::optional<ISettingListItemData::Value> BaseSettingListItemData::value() const
{
    return record_ ? std::optional(record_->value()) : std::nullopt;
}

bool BaseSettingListItemData::hasUnSaveSetting() const
{
    const auto text = [](const Value& value) { // a number equals its text
        const auto* number = std::get_if<double>(&value);
        return number ? Value(base::numberText(*number)) : value;
    };
    return record_ && tempValue_ && text(*tempValue_) != text(record_->value());
}

void BaseSettingListItemData::applySetting()
{
    if (record_)
        record_->apply();
}

void BaseSettingListItemData::saveSetting()
{
    if (hasUnSaveSetting())
        record_->setValue(*tempValue_);
    tempValue_.reset();
}

std::optional<BaseSettingListItemData::AccessoryProperty> BaseSettingListItemData::accessoryProperty() const
{
    const auto shown = tempValue();
    if (!accessoryPropertyName_ || !shown)
        return {};
    return AccessoryProperty { *accessoryPropertyName_, *shown };
}

void BaseSettingListItemData::onEvent(ui::AccessoryEvent event, ui::SimpleListItemRenderer&, display::Node& accessory)
{
    const auto changed = event == ui::AccessoryEvent::changed && accessoryPropertyName_ ? accessory.property(*accessoryPropertyName_) : std::nullopt;
    if (changed)
        setTempValue(*changed);
}

SliderSettingListItemData::SliderSettingListItemData(std::optional<BoundSetting> record, std::shared_ptr<const display::Texture> texture,
    const std::string& label, SliderFactory sliderFactory, Range range, std::function<void()> onChangeFunc)
    : BaseSettingListItemData(std::move(record), std::move(texture), label, display::Property::value)
    , range_(range)
    , onChangeFunc_(std::move(onChangeFunc))
{
    setAccessoryFactory([factory = std::move(sliderFactory)](SimpleListItemData&) { return factory ? factory() : std::make_shared<widgets::Slider>(); });
}

void SliderSettingListItemData::updateAccessory(display::Node& accessory)
{
    auto* const slider = dynamic_cast<widgets::Slider*>(&accessory);
    if (!slider)
        throw std::invalid_argument("this setting needs a slider");
    slider->setMaximum(range_.maximum);
    slider->setMinimum(range_.minimum);
}

std::optional<ISettingListItemData::Value> SliderSettingListItemData::defaultValue() const
{
    const auto value = BaseSettingListItemData::defaultValue();
    if (!value)
        return {};
    return std::clamp(std::get<double>(*value), double(range_.minimum), double(range_.maximum));
}

void SliderSettingListItemData::saveSetting()
{
    if (alertFunction)
        alertFunction(*this);
    BaseSettingListItemData::saveSetting();
}

void SliderSettingListItemData::onEvent(ui::AccessoryEvent event, ui::SimpleListItemRenderer& row, display::Node& accessory)
{
    BaseSettingListItemData::onEvent(event, row, accessory);
    auto* slider = dynamic_cast<widgets::Slider*>(&accessory);
    if (event != ui::AccessoryEvent::changed || !slider || !hasUnSaveSetting())
        return;
    if (onChangeFunc_)
        onChangeFunc_();
    showValue(*slider);
}

} // namespace save
