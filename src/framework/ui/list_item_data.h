#pragma once

#include "display/node.h"
#include "ui/response_data.h"

#include <any>
#include <cmath>
#include <limits>
#include <optional>

namespace ui {

class SimpleListItemRenderer;

/// What happened to the accessory of a row.
enum class AccessoryEvent {
    triggered, // a button was tapped
    changed // the value of a control, such as a slider, has changed
};

/// An entry of a list. Most setters return the entry. After a change, call `ListCollection::updateItemAt`, so that the row
/// reads the data again.
class SimpleListItemData : public ResponseData {
public:
    /// These functions are given the entry to which they belong.
    using AccessoryFactory = std::function<std::shared_ptr<display::Node>(SimpleListItemData& item)>;
    using Test = std::function<bool(const SimpleListItemData& item)>;
    using ValueFunction = std::function<display::PropertyValue(const SimpleListItemData& item)>;
    /// A property of the accessory and the value to set.
    struct AccessoryProperty {
        display::Property property;
        display::PropertyValue value;
    };

    SimpleListItemData(std::shared_ptr<const display::Texture> texture, const std::string& label, AccessoryFactory accessoryFactory = {});

    /// Whether the entry is unlocked. By default, the row of a locked entry is disabled.
    virtual bool isUnlocked() const { return !validateIsUnlocked_ || validateIsUnlocked_(*this); }
    SimpleListItemData& setValidateIsUnlockedFunc(Test value)
    {
        validateIsUnlocked_ = std::move(value);
        return *this;
    }

    /// The skin of the row. Without one, the row keeps its own skin.
    const std::shared_ptr<display::Node>& defaultSkin() const { return defaultSkin_; }
    SimpleListItemData& setDefaultSkin(std::shared_ptr<display::Node> value)
    {
        defaultSkin_ = std::move(value);
        return *this;
    }
    const std::shared_ptr<display::Node>& disabledIcon() const { return disabledIcon_; }
    /// The text of a disabled row. If it is empty, the row keeps its label.
    const std::string& disabledText() const { return disabledText_; }
    SimpleListItemData& setDisableProperties(std::shared_ptr<display::Node> icon, const std::string& text = {});
    /// Called with the row each time the row loads the entry.
    const std::function<void(SimpleListItemRenderer&)>& customPropertiesFunc() const { return customPropertiesFunc_; }
    SimpleListItemData& setCustomPropertiesFunc(std::function<void(SimpleListItemRenderer&)> value)
    {
        customPropertiesFunc_ = std::move(value);
        return *this;
    }

    /// Makes the accessory, a second control in the row. Returns null if the entry has none.
    std::shared_ptr<display::Node> createAccessory() { return accessoryFactory_ ? accessoryFactory_(*this) : defaultAccessory(); }
    void setAccessoryFactory(AccessoryFactory value) { accessoryFactory_ = std::move(value); }
    virtual std::optional<AccessoryProperty> accessoryProperty() const;
    SimpleListItemData& setAccessoryProperty(display::Property property, display::PropertyValue value);
    /// Sets a function that returns the value for a property of the accessory. It is called each time the accessory is
    /// updated.
    SimpleListItemData& setAccessoryProperty(display::Property property, ValueFunction value);

    /// Data that the owner keeps with the entry.
    const std::any& storage() const { return storage_; }
    SimpleListItemData& setStorage(std::any value)
    {
        storage_ = std::move(value);
        return *this;
    }

    virtual void onEvent(AccessoryEvent, SimpleListItemRenderer&, display::Node& /*accessory*/) { }

    /// The size of the row. NaN keeps the row's own width or height.
    base::Point itemRendererSize() const { return itemRendererSize_; }
    bool hasItemRendererSize() const { return !std::isnan(itemRendererSize_.x) || !std::isnan(itemRendererSize_.y); }
    SimpleListItemData& setItemRendererSize(
        double width = std::numeric_limits<double>::quiet_NaN(), double height = std::numeric_limits<double>::quiet_NaN())
    {
        itemRendererSize_ = { width, height };
        return *this;
    }

protected:
    virtual std::shared_ptr<display::Node> defaultAccessory() const { return {}; }

private:
    Test validateIsUnlocked_;
    std::shared_ptr<display::Node> defaultSkin_;
    std::shared_ptr<display::Node> disabledIcon_;
    std::string disabledText_;
    std::function<void(SimpleListItemRenderer&)> customPropertiesFunc_;
    AccessoryFactory accessoryFactory_;
    std::optional<display::Property> accessoryPropertyName_;
    ValueFunction accessoryPropertyValue_;
    std::any storage_;
    base::Point itemRendererSize_ { std::numeric_limits<double>::quiet_NaN(), std::numeric_limits<double>::quiet_NaN() };
};

/// An entry with a longer text under its label.
class DescriptiveListItemData : public SimpleListItemData {
public:
    DescriptiveListItemData(
        std::shared_ptr<const display::Texture> texture, const std::string& label, std::string description, std::any storage = {});

    virtual std::string description() const { return description_; }
    void setDescription(std::string value) { description_ = std::move(value); }
    /// The text style of the description.
    const std::string& textRendererAccessoryStyleName() const { return textRendererAccessoryStyleName_; }
    DescriptiveListItemData& setRendererAccessoryStyleName(std::string value)
    {
        textRendererAccessoryStyleName_ = std::move(value);
        return *this;
    }

    std::optional<AccessoryProperty> accessoryProperty() const override;

protected:
    std::shared_ptr<display::Node> defaultAccessory() const override;

private:
    std::string description_;
    std::string textRendererAccessoryStyleName_;
};

/// An achievement and the steps toward it.
class AchievementListItemData : public DescriptiveListItemData {
public:
    AchievementListItemData(
        std::string achievementID, std::shared_ptr<const display::Texture> texture, const std::string& label, std::string description);

    const std::string& achievementID() const { return achievementID_; }
    int maxSteps() const { return maxSteps_; }
    /// Sets the highest number of steps. Call it before `setAddSteps`.
    void setMaxSteps(int value) { maxSteps_ = value; }
    int addSteps() const { return addSteps_; }
    /// Sets the steps done, at most the highest number. A negative number grants the achievement outright.
    void setAddSteps(int value) { addSteps_ = std::min(value, maxSteps_); }

    bool isUnlocked() const override { return addSteps_ < 0 || addSteps_ >= maxSteps_; }
    /// The description, with the percentage while the achievement is locked.
    std::string description() const override;

private:
    std::string achievementID_;
    int addSteps_ = 0;
    int maxSteps_ = 1;
};

/// An entry of a leaderboard.
class LeaderboardListItemData : public SimpleListItemData {
public:
    enum class Entry {
        old,
        isNew
    };

    /// `ranking` counts from 0; -1 means that there is no rank.
    LeaderboardListItemData(int ranking, std::shared_ptr<const display::Texture> texture, const std::string& label,
        const std::string& score, Entry entry, AccessoryFactory accessoryFactory = {});

    int ranking() const { return ranking_; }
    double score() const;
    bool isNew() const { return entry_ == Entry::isNew; }

protected:
    std::shared_ptr<display::Node> defaultAccessory() const override;

private:
    int ranking_;
    std::string score_;
    Entry entry_;
};

} // namespace ui
