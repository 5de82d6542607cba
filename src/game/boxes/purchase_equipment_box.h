#pragma once

#include "boxes/figure.h"
#include "boxes/game_response_box.h"
#include "boxes/visual_character_equip_info.h"
#include "widgets/alert.h"

namespace boxes {

/// Compares one piece of equipment with what the knight wears, and lets the player buy it and put it on. One box can show
/// many items in turn.
class PurchaseEquipmentResponseBox : public GameResponseBox {
public:
    enum class Mode {
        swap, // in the castle: the player can browse all items of a kind, and their weight is not checked here
        shop // in a level: the box shows one item, which the knight puts on only if it is not too heavy
    };

    /// These are the labels of the action button where it shows no price.
    static constexpr const char* LABEL_LOCK = "???";
    static constexpr const char* LABEL_EQUIP = "Equip";

    explicit PurchaseEquipmentResponseBox(Mode mode);

    /// Shows an item; call it after `show`.
    void compare(const profile::BaseEquipment& item);
    void close() override;
    void cancel() override { btnLeft()->trigger(); }
    /// This is never the button with the price, so that a player who presses Enter once too often buys nothing.
    widgets::Control* firstChoice() override;

protected:
    void initialize() override;
    void onAnswer(widgets::Button& button) override;

private:
    using Kind = profile::BaseEquipment::Kind;

    bool isOwned() const;
    void showKind(Kind kind);
    void updateButtons();
    void purchaseItem();
    void equipItem();
    void browse(int step);
    void playEntrance();

    Mode mode_;
    const profile::BaseEquipment* item_ = nullptr;
    VisualCharacterEquipInfo visual_;
    std::shared_ptr<Figure> figure_;
    std::shared_ptr<widgets::Button> btnTitle_;
    std::shared_ptr<widgets::Button> btnPrev_;
    std::shared_ptr<widgets::Button> btnNext_;
    std::shared_ptr<widgets::TextRenderer> txtEffects_;
    std::array<std::shared_ptr<display::Container>, 4> groups_; // the effects of each kind
    std::shared_ptr<display::Node> coin_;
    tween::Running entrance_;
    std::shared_ptr<widgets::Alert> question_; ///< asks whether to put on what was bought
};

} // namespace boxes
