#pragma once

#include "machine/records.h"
#include "ui/list_item_data.h"

#include <set>

namespace widgets {
class Slider;
}

namespace save {

/// A stored setting of any type, as the row that edits it sees it. Yes and no are 1 and 0 for it.
class BoundSetting {
public:
    using Value = display::PropertyValue;

    template <class T>
    BoundSetting(machine::SettingRecord<T>& record) // a row takes any record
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

    /// The value of the setting behind the row; none if there is none.
    virtual std::optional<Value> defaultValue() const = 0;
    virtual std::optional<Value> value() const = 0;
    /// The value that the row shows: that of the setting, until another one was chosen.
    virtual std::optional<Value> tempValue() const = 0;
    virtual void setTempValue(Value value) = 0;
    virtual bool hasUnSaveSetting() const = 0;
    virtual void applySetting() = 0;
    virtual void saveSetting() = 0;
    /// Prepares the control of the row for its value.
    virtual void updateAccessory(display::Node& accessory) = 0;
};

/// The usual row. No two of them that live at one time may have the same label. A settings box holds its rows until it ends:
/// show it again, or let go of it before you make the next.
class BaseSettingListItemData : public ui::SimpleListItemData, public ISettingListItemData {
public:
    using PropertyName = std::optional<display::Property>;

    BaseSettingListItemData(std::optional<BoundSetting> record, std::shared_ptr<const display::Texture> texture, const std::string& label,
        PropertyName accessoryPropertyName = {}, AccessoryFactory accessoryFactory = {});
    ~BaseSettingListItemData() override;

    /// Makes a row with a field to write into, unless the factory makes another control.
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
    /// Takes a change in the row over as its value, until the list is saved.
    void onEvent(ui::AccessoryEvent event, ui::SimpleListItemRenderer& row, display::Node& accessory) override;

private:
    static std::set<std::string>& ID_LIST();

    std::optional<BoundSetting> record_;
    PropertyName accessoryPropertyName_;
    std::optional<Value> tempValue_;
};

/// A row whose slider shows its value beside it while it moves.
class SliderSettingListItemData : public BaseSettingListItemData {
public:
    struct Range {
        int minimum = 0;
        int maximum = 100;
    };
    using SliderFactory = std::function<std::shared_ptr<widgets::Slider>()>;

    /// `onChangeFunc` is told of each move that leaves something to save.
    SliderSettingListItemData(std::optional<BoundSetting> record, std::shared_ptr<const display::Texture> texture, const std::string& label,
        SliderFactory sliderFactory = {}, Range range = { 0, 100 }, std::function<void()> onChangeFunc = {});

    int minimum() const { return range_.minimum; }
    int maximum() const { return range_.maximum; }
    /// The stored value, kept within the range.
    std::optional<Value> defaultValue() const override;

    /// Called before each saving, whether there is something to save or not.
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
