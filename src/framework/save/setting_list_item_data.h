#pragma once

#include "machine/records.h"
#include "ui/list_item_data.h"

#include <set>

namespace widgets {
class Slider;
}

namespace save {

/// A stored setting of any type, for the row that edits it. The row sees a boolean as 1 or 0.
class BoundSetting {
public:
    using Value = display::PropertyValue;

    template <class T>
    BoundSetting(machine::SettingRecord<T>& record) // implicit, so that a row accepts any record
        : value([&record] { return toValue(record.value()); })
        , defaultValue([&record] { return toValue(record.defaultValue().value_or(T {})); })
        , setValue([&record](const Value& value) { record.setValue(fromValue<T>(value)); })
        , apply([&record] {
            if (record.applySettingFunc)
                record.applySettingFunc();
        })
    {
    }

    std::function<Value()> value;
    std::function<Value()> defaultValue;
    std::function<void(const Value&)> setValue;
    std::function<void()> apply;

private:
    template <class T>
    static Value toValue(const T& value)
    {
        if constexpr (std::is_same_v<T, std::string>)
            return value;
        else
            return static_cast<double>(value);
    }
    template <class T>
    static T fromValue(const Value& value)
    {
        if constexpr (std::is_same_v<T, std::string>)
            return textOf(value);
        else
            return static_cast<T>(numberOf(value));
    }
    static std::string textOf(const Value& value);
    static double numberOf(const Value& value);
};

/// A row of a settings list. Its value takes effect only when the list is saved.
class ISettingListItemData {
public:
    using Value = BoundSetting::Value;

    virtual ~ISettingListItemData() = default;

    /// The default and the current value of the setting; none if the row has no setting.
    virtual std::optional<Value> defaultValue() const = 0;
    virtual std::optional<Value> value() const = 0;
    /// The value that the row shows: that of the setting, until the player chooses another.
    virtual std::optional<Value> tempValue() const = 0;
    virtual void setTempValue(Value value) = 0;
    virtual bool hasUnSaveSetting() const = 0;
    virtual void applySetting() = 0;
    virtual void saveSetting() = 0;
    /// Prepares the row's control before it gets the value: sets the range of a slider, for example.
    virtual void updateAccessory(display::Node& accessory) = 0;
};

/// The usual row. Two rows that exist at the same time must not have the same label. A settings box keeps its rows as long as
/// it exists, so show the same box again, or destroy it before you make another one.
class BaseSettingListItemData : public ui::SimpleListItemData, public ISettingListItemData {
public:
    using PropertyName = std::optional<display::Property>;

    BaseSettingListItemData(std::optional<BoundSetting> record, std::shared_ptr<const display::Texture> texture, const std::string& label,
        PropertyName accessoryPropertyName = {}, AccessoryFactory accessoryFactory = {});
    ~BaseSettingListItemData() override;

    /// Makes a row with a text field, unless the factory makes another control.
    static std::shared_ptr<BaseSettingListItemData> createTextInputSettingListItemData(std::optional<BoundSetting> record,
        std::shared_ptr<const display::Texture> texture, const std::string& label,
        PropertyName accessoryPropertyName = display::Property::text, AccessoryFactory accessoryFactory = {});
    /// Makes a row with a plain button, unless the factory makes another control.
    static std::shared_ptr<BaseSettingListItemData> createButtonSettingListItemData(std::optional<BoundSetting> record,
        std::shared_ptr<const display::Texture> texture, const std::string& label, PropertyName accessoryPropertyName = {},
        AccessoryFactory accessoryFactory = {});

    std::optional<Value> defaultValue() const override;
    std::optional<Value> value() const override;
    std::optional<Value> tempValue() const override { return tempValue_ ? tempValue_ : value(); }
    void setTempValue(Value value) override { tempValue_ = std::move(value); }
    bool hasUnSaveSetting() const override;
    void applySetting() override;
    void saveSetting() override;
    void updateAccessory(display::Node&) override { }

    std::optional<AccessoryProperty> accessoryProperty() const override;
    /// Stores a change of the control as the temporary value.
    void onEvent(ui::AccessoryEvent event, ui::SimpleListItemRenderer& row, display::Node& accessory) override;

private:
    static std::set<std::string>& ID_LIST();

    std::optional<BoundSetting> record_;
    PropertyName accessoryPropertyName_;
    std::optional<Value> tempValue_;
};

/// A row with a slider. While the slider moves, its value is shown beside it.
class SliderSettingListItemData : public BaseSettingListItemData {
public:
    struct Range {
        int minimum = 0;
        int maximum = 100;
    };
    using SliderFactory = std::function<std::shared_ptr<widgets::Slider>()>;

    /// `onChangeFunc` is called after each move of the slider to a value that differs from the saved one.
    SliderSettingListItemData(std::optional<BoundSetting> record, std::shared_ptr<const display::Texture> texture, const std::string& label,
        SliderFactory sliderFactory = {}, Range range = { 0, 100 }, std::function<void()> onChangeFunc = {});

    int minimum() const { return range_.minimum; }
    int maximum() const { return range_.maximum; }
    /// The default value, limited to the range.
    std::optional<Value> defaultValue() const override;

    /// Called before each save, even if nothing has changed.
    std::function<void(SliderSettingListItemData&)> alertFunction;
    void saveSetting() override;
    /// Gives the slider its range. Throws for any other control.
    void updateAccessory(display::Node& accessory) override;

    void onEvent(ui::AccessoryEvent event, ui::SimpleListItemRenderer& row, display::Node& accessory) override;

private:
    Range range_;
    std::function<void()> onChangeFunc_;
};

} // namespace save
