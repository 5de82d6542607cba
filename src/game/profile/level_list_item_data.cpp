/*
 * Connects one row of the level list to the progress stored under its key in the shared slot. The
 * row keeps no progress of its own, so its badge, bar and lock follow the slot. The two methods
 * that record progress write to the slot first and then call `updated_`, which therefore sees the
 * new state.
 */
#include "profile/level_list_item_data.h"

#include "ui/gui_factories.h"

#include <stdexcept>

namespace profile {

using display::Property;

LevelListItemData::LevelListItemData(std::shared_ptr<LLevelSlot> levels, std::string key, std::shared_ptr<const display::Texture> texture,
    const std::string& label, std::function<void(LevelListItemData&)> updated, std::string levelData)
    : SimpleListItemData(std::move(texture), label)
    , levels_(std::move(levels))
    , key_(std::move(key))
    , updated_(std::move(updated))
{
    // Reads `key_`, since the parameter `key` has already been moved from.
    setStorage(levelData.empty() ? key_ : std::move(levelData));
}

LevelListItemData& LevelListItemData::setAccessory(std::shared_ptr<const display::Texture> newTexture, BarFactory createScaleBar)
{
    newTexture_ = std::move(newTexture);
    createScaleBar_ = std::move(createScaleBar);
    return *this;
}

std::shared_ptr<display::Node> LevelListItemData::defaultAccessory() const
{
    if (!hasBar())
        return ui::createImageLoader();
    auto bar = createScaleBar_();
    if (!bar->findAccess(Property::ratio))
        throw std::logic_error("Scale bar should have ratio property.");
    return bar;
}

std::optional<LevelListItemData::AccessoryProperty> LevelListItemData::accessoryProperty() const
{
    // The same test as in `defaultAccessory`, so that the property fits the node: `ratio` for the
    // bar, `source` for the image loader.
    if (hasBar())
        return AccessoryProperty { Property::ratio, scoreRange().ratio() };
    return AccessoryProperty { Property::source, !isLocked() && isNew() ? newTexture_ : nullptr };
}

void LevelListItemData::setUnderProgress()
{
    levels_->setUnderProgress(key_);
    if (updated_)
        updated_(*this);
}

base::Range LevelListItemData::setComplete(double score)
{
    levels_->setComplete(key_, score);
    if (updated_)
        updated_(*this);
    return scoreRange();
}

} // namespace profile
