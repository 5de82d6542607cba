#include "boxes/purchase_equipment_box.h"

#include "boxes/purse.h"
#include "catalog/vantor_theme.h"
#include "centres/default_game_center_manager.h"
#include "motion/tween_utils.h"
#include "profile/armor.h"
#include "profile/character_equip_info.h"
#include "profile/helmet.h"
#include "profile/player_slot.h"
#include "profile/shield.h"
#include "profile/weapon.h"
#include "text/fonts_manager.h"
#include "text/texts.h"
#include "ui/gui_factories.h"

namespace boxes {

using catalog::VantorTheme;
using display::Property;
using profile::BaseEquipment;
using profile::CharacterEquipInfo;

namespace {

    constexpr const char* KIND_NAMES[] = { "ARMOR", "HELMET", "WEAPON", "SHIELD" };
    const layout::AreaNames FIGURE_ROWS { "row1", "row2", "row3", "row4" };

    std::shared_ptr<widgets::Button> secondary(const char* label)
    {
        return ui::createGUIButton({ .label = label, .style = { VantorTheme::SECONDARY_SKIN } });
    }

    /// Calls a function with the item cast to its own class, such as `Armor`. That class knows all items of the same kind.
    template <class Function>
    auto askCatalogue(const BaseEquipment& item, const Function& function)
    {
        switch (item.kind()) {
        case BaseEquipment::Kind::armor:
            return function(*item.as<profile::Armor>());
        case BaseEquipment::Kind::helmet:
            return function(*item.as<profile::Helmet>());
        case BaseEquipment::Kind::weapon:
            return function(*item.as<profile::Weapon>());
        default:
            return function(*item.as<profile::Shield>());
        }
    }

} // namespace

PurchaseEquipmentResponseBox::PurchaseEquipmentResponseBox(Mode mode)
    : GameResponseBox(
        { .rows = { "head", "row1", "row2", "row3", "row4", "abilities", "GAP0", "GAP" }, .rowHeight = 13, .totalPadding = 50 },
        secondary("Buy"), secondary(text::LOCALE_LABEL_LATER))
    , mode_(mode)
    , visual_(VisualCharacterEquipInfo::Mode::comparison, VantorTheme::TXT_GAME_COUNTER)
    , figure_(std::make_shared<Figure>())
{
}

void PurchaseEquipmentResponseBox::initialize()
{
    GameResponseBox::initialize();
    auto& theme = VantorTheme::current();
    addToCells(greyPanel(), { "head", "GAP" }, layout::Insets::inflate(-5, -5));
    btnTitle_ = ui::createGUIButton({ .label = "ITEM DETAIL", .style = { VantorTheme::BANNER_SKIN }, .isTouchable = false });
    addToPart(btnTitle_, { "title" }, 0.2, 0.8, -2, 0.5);

    addToPart(ui::createGUIRenderer("Attributes:", VantorTheme::YELLOW_TEXT), { "head" }, 0.02, 0.5);
    for (std::size_t i = 0; i < visual_.stats().size(); ++i) {
        const std::string row = FIGURE_ROWS[i];
        addToPart(visual_.stats()[i].label, { row }, 0.02, 0.25);
        addToPart(visual_.stats()[i].value, { row }, 0.2, 0.45);
    }
    const base::Rectangle middle = grid().getRect({ "head", "row3" });
    figure_->setSize(middle.height / 70);
    figure_->setPosition(middle.x + middle.width * 0.67, middle.bottom()); // leaves room for the weapon
    addChild(figure_);
    if (mode_ == Mode::swap) {
        const auto arrow = [&](const char* picture, int step) {
            return ui::createGUIButton({ .icon = ui::createImage(theme.texture(picture), 0.5),
                .style = { VantorTheme::SECONDARY_SKIN },
                .triggeredFunc = [this, step] { browse(step); } });
        };
        addToPart(btnPrev_ = arrow("prev", -1), FIGURE_ROWS, 0.475, 0.56, 0, 0.75);
        addToPart(btnNext_ = arrow("next", 1), FIGURE_ROWS, 0.9, 0.985, 0, 0.75);
    }

    txtEffects_ = ui::createGUIRenderer("Abilities:", VantorTheme::YELLOW_TEXT);
    addToPart(txtEffects_, { "GAP0" }, 0.02, 0.2);
    const layout::AreaNames below { "abilities", "GAP" };
    for (const Kind kind : BaseEquipment::KINDS) {
        auto& parts = visual_.of(kind);
        addToPart(parts.name, { "row4" }, 0.54, 0.82);
        const auto group = VisualCharacterEquipInfo::makeGroup({ parts.effects.begin(), parts.effects.end() }, 1, widgets::VerticalAlign::middle);
        groups_[static_cast<std::size_t>(kind)] = group;
        addToPart(group, below, 0.22, 0.9);
    }
    addToPart(visual_.imgQuestion(), below, 0.91, 1);
    coin_ = ui::createImage(theme.texture("ui/coin"), 0.5);
    addToCells(createPurse(0.5), { "left", "right" }, { btnLeft()->width(), 0, btnRight()->width(), 0 });
}

void PurchaseEquipmentResponseBox::compare(const BaseEquipment& item)
{
    auto& info = CharacterEquipInfo::CURRENT_EQUIP_INFO();
    info.setOneNewEquipment(item);
    figure_->dress(info.newEquipment());
    visual_.refresh();
    item_ = &item;
    showKind(item.kind());
    updateButtons();
    playEntrance();
}

void PurchaseEquipmentResponseBox::showKind(Kind kind)
{
    for (const Kind other : BaseEquipment::KINDS) {
        visual_.of(other).name->setVisible(other == kind);
        groups_[static_cast<std::size_t>(other)]->setVisible(other == kind);
    }
    txtEffects_->setText(kind == Kind::helmet ? "Immunities:" : "Abilities:");
    btnTitle_->setLabel(KIND_NAMES[static_cast<std::size_t>(kind)]);
    btnTitle_->setDefaultIcon(visual_.of(kind).icon);
}

widgets::Control* PurchaseEquipmentResponseBox::firstChoice()
{
    if (btnNext_)
        return btnNext_.get();
    return isOwned() ? btnRight() : btnLeft();
}

bool PurchaseEquipmentResponseBox::isOwned() const
{
    return item_ && !item_->isLocked() && item_->isPurchased();
}

void PurchaseEquipmentResponseBox::updateButtons()
{
    btnRight()->setEnabled(true);
    if (mode_ == Mode::swap) {
        btnPrev_->setEnabled(!askCatalogue(*item_, [](const auto& item) { return item.isFirstItem(item); }));
        btnNext_->setEnabled(!askCatalogue(*item_, [](const auto& item) { return item.isLastItem(item); }));
        const auto* weapon = CharacterEquipInfo::CURRENT_EQUIP_INFO().newEquipment().weapon;
        if (item_->kind() == Kind::shield && weapon && weapon->is2HandWeapon()) {
            for (widgets::Button* button : { btnRight(), btnPrev_.get(), btnNext_.get() })
                button->setEnabled(false);
            ui::createAlert("To equip a shield, please equip a ONE hand weapon.", "", { { "OK", [this] { btnLeft()->trigger(); } } });
        }
    }
    btnRight()->setDefaultIcon(isOwned() ? nullptr : coin_);
    if (isOwned() || item_->isLocked()) {
        btnRight()->setLabel(isOwned() ? LABEL_EQUIP : LABEL_LOCK);
        btnRight()->setLabelColor({});
    } else {
        showPrice(*btnRight(), item_->cost());
    }
}

void PurchaseEquipmentResponseBox::onAnswer(widgets::Button& button)
{
    if (&button == btnLeft())
        return GameResponseBox::onAnswer(button);
    if (item_->isLocked())
        ui::createAlert("This will be unlocked when the game progress!", text::LOCALE_ALERT_TITLE_ON_ISSUE, { { "OK" } });
    else if (isOwned())
        equipItem();
    else
        purchaseItem();
}

void PurchaseEquipmentResponseBox::purchaseItem()
{
    profile::LPlayerSlot& player = profile::LPlayerSlot::current();
    if (!player.coins().consume(item_->cost()))
        return;
    player.equipment().recordPurchase(*item_);
    centres::DefaultGameCenterManager::CURRENT_MANAGER().syncSlot(profile::LPlayerSlot::SLOT_A);
    if (mode_ == Mode::shop) {
        const auto later = [this] { closeWith(*btnRight()); };
        question_ = ui::createAlert("Replace your current item with a new one?", "Equip Now?",
            { { text::LOCALE_LABEL_LATER, later },
                { .label = text::LOCALE_LABEL_SURE, .triggered = [this] { equipItem(); }, .isExpected = true } });
    }
    updateButtons();
}

void PurchaseEquipmentResponseBox::equipItem()
{
    auto& info = CharacterEquipInfo::CURRENT_EQUIP_INFO();
    info.setOneNewEquipment(*item_);
    if (mode_ == Mode::swap)
        info.apply();
    else
        info.setEquipmentToPlayer();
    closeWith(*btnRight());
}

void PurchaseEquipmentResponseBox::browse(int step)
{
    const BaseEquipment* const next = askCatalogue(
        *item_, [step](const auto& item) -> const BaseEquipment* { return step < 0 ? &item.getPrev(item) : &item.getNext(item); });
    if (next != item_)
        compare(*next);
}

void PurchaseEquipmentResponseBox::playEntrance()
{
    if (entrance_.isActive())
        return;
    std::vector<std::shared_ptr<display::Node>> parts { figure_ };
    for (const auto& stat : visual_.stats())
        parts.push_back(stat.value);
    parts.push_back(groups_[static_cast<std::size_t>(item_->kind())]);
    entrance_ = motion::batchFromTo(parts, { .type = motion::Batch::Type::sequence, .duration = 0.1 },
        motion::TweenInfo { { { Property::x, motion::byNow(-50) }, { Property::alpha, 0 } } },
        motion::TweenInfo { { { Property::x, motion::byNow(50) }, { Property::alpha, 1 } } });
}

/// Closes the box. An item that was only tried on is taken off again.
void PurchaseEquipmentResponseBox::close()
{
    if (!isPopUp())
        return;
    CharacterEquipInfo::CURRENT_EQUIP_INFO().cancel();
    visual_.closeMsg();
    if (question_)
        question_->close();
    GameResponseBox::close();
}

} // namespace boxes
