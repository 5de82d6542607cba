#pragma once

#include "boxes/figure.h"
#include "boxes/game_response_box.h"
#include "boxes/visual_character_equip_info.h"

namespace boxes {

/// Shows what the knight wears in this level. One page shows his equipment and his attributes, the other one shows his
/// immunities and his abilities.
class PlayerStatResponseBox : public GameResponseBox {
public:
    /// Returns what the knight wears, or null if there is no living knight.
    using Worn = std::function<const profile::BaseSet*()>;
    explicit PlayerStatResponseBox(Worn worn);

    /// Fills the box; call it after `show`. Without a living knight the box closes.
    void compare();
    void close() override;
    void cancel() override { confirm(); }

protected:
    void initialize() override;
    void onAnswer(widgets::Button& button) override;

private:
    void buildStatistics();
    void buildAbilities();

    Worn worn_;
    VisualCharacterEquipInfo visual_;
    std::shared_ptr<Figure> figure_;
    std::shared_ptr<display::Container> page1_;
    std::shared_ptr<display::Container> page2_;
};

} // namespace boxes
