#pragma once

#include "boxes/level_tables.h"
#include "motion/effect_juggler.h"
#include "ui/drill_down_list.h"
#include "ui/response_box.h"

namespace boxes {

/// Shows levels as icons on a map and lets the player choose one.
class SelectionBox : public ui::BaseResponseBox {
public:
    struct Setting {
        std::string title;
        double width;
        double height;
        const LevelTable& table;
        int& lastIndex; // the last one tapped; it outlives the box
    };
    explicit SelectionBox(const Setting& setting);

    ui::DrillDownList& list() { return *list_; }
    /// The level that is selected now.
    std::string chosenKey() const;

    widgets::Control* firstChoice() override { return list_->rowAt(static_cast<std::size_t>(list_->selectedIndex())); }

protected:
    void templateInitializeHandler() override;

    /// Moves the icon of the chosen level; none: it stands still.
    virtual std::shared_ptr<motion::EffectJuggler> selectionEffect() { return {}; }

private:
    std::shared_ptr<widgets::ItemRenderer> makeRow(const std::shared_ptr<motion::EffectJuggler>& effect);
    void autoSelect();

    Setting setting_;
    std::shared_ptr<ui::DrillDownList> list_;
    base::Connection choosing_;
};

/// The 32 levels.
class LevelBox : public SelectionBox {
public:
    LevelBox();

protected:
    void initialize() override;
    std::shared_ptr<motion::EffectJuggler> selectionEffect() override;
};

/// The 12 challenges.
class ChallengeBox : public SelectionBox {
public:
    ChallengeBox();
};

} // namespace boxes
