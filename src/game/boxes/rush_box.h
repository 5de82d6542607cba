#pragma once

#include "boxes/level_tables.h"
#include "motion/effect_juggler.h"
#include "profile/level_list_item_data.h"
#include "ui/drill_down_list.h"
#include "ui/response_box.h"

namespace boxes {

/// The list entry of a completed level, with the player's best time and a button that shows his rank.
class RushListItemData : public profile::LevelListItemData {
public:
    explicit RushListItemData(const LevelEntry& level);

    catalog::MapIcon icon() const { return icon_; }

    // The name of the level is never hidden, since the list has only completed levels.
    std::string label() const override { return SimpleListItemData::label(); }
    bool isEnabled() const override { return true; }
    std::optional<AccessoryProperty> accessoryProperty() const override { return {}; }

private:
    std::shared_ptr<widgets::Button> rankButtonFactory() const;
    void showRankingHandler() const;

    catalog::MapIcon icon_;
};

/// Lists the levels that the player has completed, each with his best time and his rank. The chosen level starts as a run
/// against the clock.
class RushBox : public ui::BaseResponseBox {
public:
    static constexpr const char* EVENT_START_SPEED_NORMAL_GAME = "EVENT_START_SPEED_NORMAL_GAME";

    explicit RushBox(const ui::DefaultTemplate* prototype = nullptr, const std::optional<layout::GUIDesigner>& designer = {});

    widgets::Control* firstChoice() override { return list_->rowAt(static_cast<std::size_t>(list_->selectedIndex())); }

protected:
    /// Starts the chosen level. If it is out of sight, only scrolls to it.
    void rightButtonTriggerHandler() override;
    void templateInitializeHandler() override;
    void onAddedToStage() override;

private:
    void fillList();
    std::shared_ptr<widgets::ItemRenderer> makeRow() const;

    std::shared_ptr<ui::DrillDownList> list_;
    std::shared_ptr<motion::QueuePropertyJuggler> flash_;
    base::Connection choosing_;
};

} // namespace boxes
