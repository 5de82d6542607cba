#include "boxes/equipment_box.h"

#include "boxes/purse.h"
#include "catalog/vantor_theme.h"
#include "profile/armor.h"
#include "profile/character_equip_info.h"
#include "profile/helmet.h"
#include "profile/shield.h"
#include "profile/weapon.h"
#include "text/fonts_manager.h"
#include "ui/gui_factories.h"

namespace boxes {

using catalog::VantorTheme;
using profile::CharacterEquipInfo;

namespace {

    using Kind = profile::BaseEquipment::Kind;
    constexpr Kind ORDER[] = { Kind::helmet, Kind::armor, Kind::shield, Kind::weapon };

    const profile::BaseEquipment* pieceOf(const profile::BaseSet& set, Kind kind)
    {
        switch (kind) {
        case Kind::helmet:
            return set.helmet;
        case Kind::armor:
            return set.armor;
        case Kind::weapon:
            return set.weapon;
        default:
            return set.shieldInUse();
        }
    }

} // namespace

/// The box is so small that `response_`, which opens above it, covers it and its title on every screen.
EquipmentBox::EquipmentBox()
    : BaseResponseBox(nullptr, layout::GUIDesigner::createCenterGUI(370, 228, 0, -10))
    , response_(std::make_shared<PurchaseEquipmentResponseBox>(PurchaseEquipmentResponseBox::Mode::swap))
{
    frame()
        .setTitle("EQUIPMENTS", {}, layout::Insets { 64, -37.5, 64, 37.5 })
        .setResponses({ leftResponse(text::LOCALE_LABEL_CANCEL),
            rightResponse(text::LOCALE_LABEL_SAVE) });
    response_->onCloseFunc = [this] { refreshList(); };
}

void EquipmentBox::templateInitializeHandler()
{
    auto& theme = VantorTheme::current();
    layout::GUIDesigner& designer = frame().designer();
    const auto btnCoin = createPurse(0.5);
    btnCoin->setSize(110, 25);
    // The purse stands at the same place as in `response_`.
    frame().addChildWithAlign(btnCoin, { layout::Highlight::RESPONSE_AREA }, base::Border::MIDDLE_CENTER);

    const std::string content = layout::Highlight::CONTENT;
    designer.splitHorizontal(content, 4, layout::SHARE, 5, { content });
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        const Kind kind = ORDER[i];
        auto& slot = slots_[i] = ui::createGUIButton({ .label = "x",
            .style = { VantorTheme::PRIMARY_SKIN, text::FontsManager::DEFAULT_DESCRIPTIVE_TEXT_LEFT_FORMAT },
            .triggeredFunc = [this, kind] { showItem(kind); } });
        slot->setIconPosition(widgets::IconPosition::top);
        slot->setDisabledIcon(ui::createImage(theme.texture("unEquip"), 0.75));
        addChildWithResize(slot, { content + "_" + std::to_string(i) });
    }
    refreshList();
}

void EquipmentBox::refreshList()
{
    const profile::BaseSet& worn = CharacterEquipInfo::CURRENT_EQUIP_INFO().currentEquipment();
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        const auto* piece = pieceOf(worn, ORDER[i]);
        slots_[i]->setEnabled(piece != nullptr);
        if (piece)
            slots_[i]->setLabel(piece->displayName());
        slots_[i]->setDefaultIcon(VisualCharacterEquipInfo::makeIcon(piece, 62));
    }
}

void EquipmentBox::showItem(Kind kind)
{
    const profile::BaseSet& worn = CharacterEquipInfo::CURRENT_EQUIP_INFO().currentEquipment();
    if (const auto* piece = pieceOf(worn, kind)) {
        response_->show();
        response_->compare(*piece);
    }
}

} // namespace boxes
