#pragma once

#include "base/current.h"
#include "boxes/level_tables.h"
#include "motion/effect_juggler.h"
#include "profile/level_list_item_data.h"
#include "ui/drill_down_list.h"
#include "ui/response_box.h"

#include <optional>

namespace boxes {

/// Shows levels as icons in columns and lets the player choose one. The chosen entry is kept in the shared data of the screens.
class SelectionBox : public ui::BaseResponseBox {
public:
    /// The index of the entry chosen last. It is kept when the box is gone.
    struct Memory {
        int lastIndex = 0;
    };
    struct Setting {
        const LevelTable& table;
        const char* sharedData; // the key of the chosen entry in the shared data
        Memory& memory;
    };
    SelectionBox(const Setting& setting, const std::string& title, const ui::DefaultTemplate* prototype, layout::GUIDesigner designer);

    /// Makes a golden arrow button, with which the player scrolls a list.
    static std::shared_ptr<widgets::Button> makeArrow(const char* picture, const char* label = "");

    ui::DrillDownList& list() { return *list_; }
    widgets::Control* firstChoice() override { return list_->rowAt(static_cast<std::size_t>(list_->selectedIndex())); }

protected:
    /// Starts the chosen level. If it is out of sight, only scrolls to it.
    void rightButtonTriggerHandler() override;
    void templateInitializeHandler() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override;

    /// Makes the effect that moves the icon of the chosen level. Without an effect the icon stands still.
    virtual std::shared_ptr<motion::EffectJuggler> selectionEffect() { return {}; }

private:
    static std::shared_ptr<profile::LevelListItemData> makeEntry(const LevelEntry& level);
    std::shared_ptr<widgets::ItemRenderer> makeRow(const std::shared_ptr<motion::EffectJuggler>& effect);
    void autoSelect();

    Setting setting_;
    std::shared_ptr<ui::DrillDownList> list_;
    base::Connection choosing_;
    std::optional<base::Current<SelectionBox>> shown_; // set while the box is on the stage
};

/// The 32 levels.
class LevelBox : public SelectionBox {
public:
    static constexpr const char* FIRST_LEVEL_KEY = "0Av2";
    static constexpr const char* SHARED_DATA = "lvl";

    explicit LevelBox(const std::string& title = "Levels", const ui::DefaultTemplate* prototype = nullptr,
        const std::optional<layout::GUIDesigner>& designer = {});

    /// The box, if it is on the stage.
    static SelectionBox* CurrentBox() { return dynamic_cast<LevelBox*>(base::Current<SelectionBox>::find()); }
    /// Starts the first level, without any box, unless the player has completed it.
    static bool startFirstLevel();

protected:
    void initialize() override;
    std::shared_ptr<motion::EffectJuggler> selectionEffect() override;

private:
    static inline Memory memory_;
};

/// The 12 challenges.
class ChallengeBox : public SelectionBox {
public:
    static constexpr const char* SHARED_DATA = "chal";

    explicit ChallengeBox(const std::string& title = "Challenges", const ui::DefaultTemplate* prototype = nullptr,
        const std::optional<layout::GUIDesigner>& designer = {});

    static SelectionBox* CurrentBox() { return dynamic_cast<ChallengeBox*>(base::Current<SelectionBox>::find()); }

private:
    static inline Memory memory_;
};

} // namespace boxes
