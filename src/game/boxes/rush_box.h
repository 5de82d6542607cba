#pragma once

#include "motion/effect_juggler.h"
#include "ui/drill_down_list.h"
#include "ui/response_box.h"

namespace boxes {

/// The levels that the player has completed, each with his best time and his place among all players. The chosen one
/// starts against the clock.
class RushBox : public ui::BaseResponseBox {
public:
    RushBox();

    widgets::Control* firstChoice() override { return list_->rowAt(static_cast<std::size_t>(list_->selectedIndex())); }

protected:
    void templateInitializeHandler() override;
    void onAddedToStage() override;

private:
    void fillList();
    std::shared_ptr<widgets::ItemRenderer> makeRow() const;

    std::shared_ptr<ui::DrillDownList> list_;
    std::shared_ptr<motion::EffectJuggler> flash_;
    base::Connection choosing_;
};

} // namespace boxes
