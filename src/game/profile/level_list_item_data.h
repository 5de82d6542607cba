#pragma once

#include "profile/level_slot.h"
#include "ui/list_item_data.h"

namespace profile {

/// The list entry of a level or a challenge. While the level is played, its entry records how far the player gets.
class LevelListItemData : public ui::SimpleListItemData {
public:
    using BarFactory = std::function<std::shared_ptr<display::Node>()>;

    /// `updated` is called when the level is started or completed. `levelData` is the name of the map; if it is empty, the key
    /// is the name.
    LevelListItemData(std::shared_ptr<LLevelSlot> levels, std::string key, std::shared_ptr<const display::Texture> texture, const std::string& label,
        std::function<void(LevelListItemData&)> updated = {}, std::string levelData = {});

    const std::string& key() const { return key_; }
    /// The name of the level's map.
    std::string levelData() const { return std::any_cast<std::string>(storage()); }
    bool isNew() const { return levels_->getIsNew(key_); }
    bool isLocked() const { return levels_->getIsLocked(key_); }
    bool isCompleted() const { return levels_->getIsCompleted(key_); }
    base::Range scoreRange() const { return levels_->getScoreRange(key_); }

    /// The name of the level; blank while the level is locked.
    std::string label() const override { return isLocked() ? " " : SimpleListItemData::label(); }
    bool isEnabled() const override { return !isLocked(); }

    /// Sets the pictures of the row: a badge while the level is unlocked but was never started, and a bar, filled to the score,
    /// once it is completed.
    LevelListItemData& setAccessory(std::shared_ptr<const display::Texture> newTexture, BarFactory createScaleBar);
    std::optional<AccessoryProperty> accessoryProperty() const override;

    /// Marks the level as started.
    void setUnderProgress();
    base::Range setComplete(double score);

protected:
    std::shared_ptr<display::Node> defaultAccessory() const override;

private:
    bool hasBar() const { return isCompleted() && createScaleBar_; }

    std::shared_ptr<LLevelSlot> levels_;
    std::string key_;
    std::function<void(LevelListItemData&)> updated_;
    std::shared_ptr<const display::Texture> newTexture_;
    BarFactory createScaleBar_;
};

} // namespace profile
