#pragma once

#include "boxes/figure.h"
#include "boxes/game_response_box.h"
#include "boxes/visual_character_equip_info.h"
#include "widgets/alert.h"

namespace boxes {

/// Compares one piece of equipment with what the knight wears: here it is bought and put on. It is made once by its opener
/// and shows one item after another.
class PurchaseEquipmentResponseBox : public GameResponseBox {
public:
    enum class Mode {
        swap, // in the castle: all of a kind can be looked through, and are worn at once
        shop // in a level: the knight puts on what he has bought if he likes and can carry it
    };

    /// These are the labels of the action button where it shows no price.
    static constexpr const char* LABEL_LOCK = "???";
    static constexpr const char* LABEL_EQUIP = "Equip";

    explicit PurchaseEquipmentResponseBox(Mode mode);

    /// Shows an item; call it after `show`.
    void compare(const profile::BaseEquipment& item);
    void close() override;
    void cancel() override { btnLeft()->trigger(); }
    /// This is never the button with the price, so that a second press buys nothing by mistake.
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
    std::shared_ptr<widgets::Alert> question_; ///< whether to put on what was bought
};

} // namespace boxes
