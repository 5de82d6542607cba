#pragma once

#include "boxes/purchase_equipment_box.h"
#include "ui/response_box.h"

namespace boxes {

/// The wardrobe of the castle: the coins, and the four pieces that the knight wears. A tap on a piece opens a second box,
/// in which the player can browse all pieces of that kind. When the wardrobe closes, `MenuTreasureUnit` dresses the knight
/// or, after "Cancel", restores what he wore before.
class EquipmentBox : public ui::BaseResponseBox {
public:
    EquipmentBox();

    widgets::Control* firstChoice() override { return slots_.front().get(); }
    /// Called for Escape: the knight keeps what he has put on. Only the button "Cancel" takes it off again.
    void cancel() override { confirm(); }

protected:
    void templateInitializeHandler() override;

private:
    using Kind = profile::BaseEquipment::Kind;

    void refreshList();
    void showItem(Kind kind);

    std::array<std::shared_ptr<widgets::Button>, 4> slots_;
    std::shared_ptr<PurchaseEquipmentResponseBox> response_;
};

} // namespace boxes
