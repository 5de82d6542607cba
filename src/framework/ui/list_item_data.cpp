#include "ui/list_item_data.h"

#include "base/numbers.h"
#include "text/fonts_manager.h"
#include "text/locale_manager.h"
#include "ui/gui_factories.h"

#include <cstdlib>

namespace ui {

SimpleListItemData::SimpleListItemData(
    std::shared_ptr<const display::Texture> texture, const std::string& label, AccessoryFactory accessoryFactory)
    : ResponseData(std::move(texture), label)
    , accessoryFactory_(std::move(accessoryFactory))
{
}

SimpleListItemData& SimpleListItemData::setDisableProperties(std::shared_ptr<display::Node> icon, const std::string& text)
{
    disabledIcon_ = std::move(icon);
    disabledText_ = text::convertLanguage(text);
    return *this;
}

std::optional<SimpleListItemData::AccessoryProperty> SimpleListItemData::accessoryProperty() const
{
    if (!accessoryPropertyName_)
        return {};
    return AccessoryProperty { *accessoryPropertyName_, accessoryPropertyValue_(*this) };
}

SimpleListItemData& SimpleListItemData::setAccessoryProperty(display::Property property, display::PropertyValue value)
{
    return setAccessoryProperty(property, [value = std::move(value)](const SimpleListItemData&) { return value; });
}

SimpleListItemData& SimpleListItemData::setAccessoryProperty(display::Property property, ValueFunction value)
{
    accessoryPropertyName_ = property;
    accessoryPropertyValue_ = std::move(value);
    return *this;
}

DescriptiveListItemData::DescriptiveListItemData(
    std::shared_ptr<const display::Texture> texture, const std::string& label, std::string description, std::any storage)
    : SimpleListItemData(std::move(texture), label)
    , description_(std::move(description))
    , textRendererAccessoryStyleName_(text::FontsManager::DEFAULT_DESCRIPTIVE_TEXT_LEFT_FORMAT)
{
    setStorage(std::move(storage));
}

std::optional<SimpleListItemData::AccessoryProperty> DescriptiveListItemData::accessoryProperty() const
{
    return AccessoryProperty { display::Property::text, description() };
}

std::shared_ptr<display::Node> DescriptiveListItemData::defaultAccessory() const
{
    auto text = createGUIRenderer({}, textRendererAccessoryStyleName_);
    text->setWordWrap(true);
    return text;
}

AchievementListItemData::AchievementListItemData(
    std::string achievementID, std::shared_ptr<const display::Texture> texture, const std::string& label, std::string description)
    : DescriptiveListItemData(std::move(texture), label, std::move(description))
    , achievementID_(std::move(achievementID))
{
}

std::string AchievementListItemData::description() const
{
    const std::string text = DescriptiveListItemData::description();
    if (isUnlocked())
        return text;
    return text + " [" + text::convertLanguage(text::LOCALE_LABEL_COMPLETION) + " " + std::to_string(base::toInt32(100.0 * addSteps_ / maxSteps_))
        + "%]";
}

LeaderboardListItemData::LeaderboardListItemData(int ranking, std::shared_ptr<const display::Texture> texture, const std::string& label,
    const std::string& score, Entry entry, AccessoryFactory accessoryFactory)
    : SimpleListItemData(std::move(texture), label, std::move(accessoryFactory))
    , ranking_(ranking)
    , score_(score)
    , entry_(entry)
{
    setAccessoryProperty(display::Property::text, score);
}

double LeaderboardListItemData::score() const
{
    return std::strtod(score_.c_str(), nullptr);
}

std::shared_ptr<display::Node> LeaderboardListItemData::defaultAccessory() const
{
    return createGUIRenderer(" ", text::FontsManager::NORMAL_TEXT_FORMAT_RIGHT);
}

} // namespace ui
