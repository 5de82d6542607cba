#pragma once

#include "actors/treasure_unit.h"

namespace boxes {
class EquipmentBox;
}

namespace actors {

/// The chest in the castle that holds the knight's wardrobe, once he has won level 1B.
class MenuTreasureUnit : public TreasureUnit {
public:
    MenuTreasureUnit(rules::ILevel& level, base::Point place);
    ~MenuTreasureUnit() override;

protected:
    std::span<const std::string> dialogs() const override;
    void keyPressHandler() override;

private:
    MenuTreasureUnit(rules::ILevel& level, base::Point place, bool isUnlocked);

    bool isUnlocked_;
    std::shared_ptr<boxes::EquipmentBox> box_;
};

} // namespace actors
