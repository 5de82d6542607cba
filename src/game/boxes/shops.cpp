#include "boxes/shops.h"

#include "boxes/purse.h"
#include "catalog/vantor_theme.h"
#include "centres/default_game_center_manager.h"
#include "motion/tween_utils.h"
#include "profile/armor.h"
#include "profile/character_equip_info.h"
#include "profile/equipment_data.h"
#include "profile/helmet.h"
#include "profile/shield.h"
#include "profile/weapon.h"
#include "rules/economy.h"
#include "rules/knight.h"
#include "rules/prices.h"
#include "ui/gui_factories.h"

namespace boxes {

using catalog::VantorTheme;
using display::Property;

namespace {

    const std::vector<std::string> THREE_ROWS { "row1", "row2", "row3" };
    constexpr double ROW_HEIGHT = 30;
    constexpr double PRICE_LIFT = 0.25; // how far the price is lifted off the button's lower edge, as a share of the row height
    constexpr double ICON_SIZE = 66; // the size of the picture of a piece of equipment
    constexpr double RESPAWN_HEIGHT = 200; // how far above Death the knight comes back to life
    constexpr std::uint32_t FIRST_LEVEL_WITH_KEYS = 4;

    std::shared_ptr<display::Image> picture(const char* name, double scale)
    {
        return ui::createImage(ui::DefaultTheme::current().texture(name), scale);
    }

} // namespace

ShopBox::ShopBox(rules::ILevel& level, std::string title, const std::vector<std::string>& rows, double totalPadding)
    : GameResponseBox({ .rows = rows, .rowHeight = ROW_HEIGHT, .totalPadding = totalPadding },
        ui::createGUIButton({ .label = text::LOCALE_LABEL_DONE, .style = { VantorTheme::SECONDARY_SKIN } }))
    , level_(level)
    , title_(std::move(title))
    , rows_(rows)
{
}

void ShopBox::initialize()
{
    GameResponseBox::initialize();
    addBanner(title_, 0.2, 0.8);
    const auto purse = createPurse(0.6);
    purse->setHorizontalAlign(widgets::HorizontalAlign::left);
    addToCells(purse, { "left" }, { 0, 0, -BUTTON_WIDTH, 0 }); // the space next to the cell is free
}

bool ShopBox::show(const Centering& centering)
{
    if (!GameResponseBox::show(centering))
        return false;
    for (const Price& price : prices_)
        showPrice(*price.tag, price.coins);
    return true;
}

widgets::Button& ShopBox::addOffer(const char* icon, const std::string& label, std::uint32_t price, Place place, std::function<void()> give)
{
    const double from = double(place.column) / place.columns, to = double(place.column + 1) / place.columns;
    const auto button = ui::createGUIButton({ .icon = picture(icon, 0.75),
        .label = label,
        .style = { VantorTheme::PRIMARY_SKIN },
        .triggeredFunc = [this, price, give = std::move(give)] {
            if (!level_.economy().spendCoins(price))
                return;
            give();
            close();
        } });
    button->setPadding({ 0, 0, ROW_HEIGHT, 0 }); // leaves room for the price
    widgets::Button& offer = addToPart(button, rows_, from, to);
    const auto tag = ui::createGUIButton(
        { .icon = picture("ui/coin", 0.5), .label = "0", .style = { VantorTheme::TRANSPARENT_SKIN }, .isTouchable = false });
    prices_.push_back({ &offer, tag, price });
    addToPart(tag, { rows_.back() }, from, to, -PRICE_LIFT, 1 - PRICE_LIFT);
    return offer;
}

void ShopBox::withhold(widgets::Button& offer)
{
    constexpr double PALE = 0.5;
    offer.validate(); // applies the theme now, which would otherwise remove the disabled label later
    offer.setDisabledLabel(offer.label());
    offer.setEnabled(false);
    offer.setAlpha(PALE);
    for (const Price& price : prices_) {
        if (price.offer == &offer)
            price.tag->setAlpha(PALE);
    }
}

DeathResponseBox::DeathResponseBox(rules::ILevel& level)
    : ShopBox(level, "DEATHYLAND", THREE_ROWS)
{
}

base::Point DeathResponseBox::respawnPoint() const
{
    const base::Point place = sellerPlace();
    return { place.x, place.y - RESPAWN_HEIGHT };
}

void DeathResponseBox::initialize()
{
    ShopBox::initialize();
    ticket_ = &addOffer("ui/ticket", "Revive here when dead...\n(can use more than once)", rules::BUY_TICKET_VALUE, {}, [this] {
        level_.knight()->setRespawn(respawnPoint());
        level_.economy().activeTicket();
    });
    ticket_->setDisabledIcon(picture("soldOut", 1));
}

bool DeathResponseBox::show(const Centering& centering)
{
    if (!ShopBox::show(centering))
        return false;
    ticket_->setEnabled(!level_.economy().hasTicket(*level_.knight(), respawnPoint()));
    return true;
}

HealerResponseBox::HealerResponseBox(rules::ILevel& level)
    : ShopBox(level, "GROCERY STORE", THREE_ROWS)
{
}

void HealerResponseBox::initialize()
{
    ShopBox::initialize();
    addOffer("ui/heart", "Restore\nHealth", rules::BUY_FULL_HEALTH_VALUE, { 0, 2 }, [this] { level_.knight()->healNow(); });
    keys_ = &addOffer("ui/key", "Get\n3 Keys", rules::BUY_3_KEYS_VALUE, { 1, 2 }, [this] {
        const base::Point from = level_.knight()->globalPosition();
        for (int i = 0; i < 3; ++i)
            level_.view().showAddKeyUIAnimation(from);
        level_.economy().purchaseKeys(3);
        centres::DefaultGameCenterManager::CURRENT_MANAGER().syncAllSlots(); // saves the keys; the coins are saved already
    });
}

bool HealerResponseBox::show(const Centering& centering)
{
    if (!ShopBox::show(centering))
        return false;
    if (level_.level() < FIRST_LEVEL_WITH_KEYS)
        withhold(*keys_);
    return true;
}

PurchaseListResponseBox::PurchaseListResponseBox(rules::ILevel& level, const profile::BaseSet& set)
    : ShopBox(level, "WEAPON SHOP", { "row1", "row2", "row3", "row4" }, 50)
    , response_(std::make_shared<PurchaseEquipmentResponseBox>(PurchaseEquipmentResponseBox::Mode::shop))
{
    for (const profile::BaseEquipment* item : set.pieces())
        offers_.push_back({ item, {} });
    response_->onCloseFunc = [this] { refreshList(); };
}

void PurchaseListResponseBox::initialize()
{
    ShopBox::initialize();
    addToCells(greyPanel(), { "row1", "row4" }, layout::Insets::inflate(-5, -5));
    const double columns = double(offers_.size());
    for (std::size_t i = 0; i < offers_.size(); ++i) {
        Offer& offer = offers_[i];
        offer.button = ui::createGUIButton({ .icon = VisualCharacterEquipInfo::makeIcon(offer.item, ICON_SIZE),
            .label = offer.item ? offer.item->displayName() : " ",
            .style = { VantorTheme::PRIMARY_SKIN },
            .triggeredFunc = [this, item = offer.item] {
                response_->show();
                response_->compare(*item);
            } });
        offer.button->setIconPosition(widgets::IconPosition::top);
        offer.button->setDisabledIcon(picture("soldOut", 1));
        addToPart(offer.button, { "row1", "row2", "row3", "row4" }, double(i) / columns, double(i + 1) / columns);
    }
}

/// Refreshes the offers. A piece that the knight wears is shown as sold out. He can still put on a piece that he owns but
/// does not wear.
void PurchaseListResponseBox::refreshList()
{
    const auto worn = profile::CharacterEquipInfo::CURRENT_EQUIP_INFO().currentEquipment().pieces();
    for (const Offer& offer : offers_) {
        if (offer.item)
            offer.button->setLabel(offer.item->displayName());
        offer.button->setEnabled(offer.item && !offer.item->isSkipped() && std::ranges::find(worn, offer.item) == worn.end());
    }
}

void PurchaseListResponseBox::close()
{
    response_->close();
    ShopBox::close();
}

/// Lets the offers appear one after another.
void PurchaseListResponseBox::playEntrance()
{
    if (entrance_.isActive())
        return;
    std::vector<std::shared_ptr<display::Node>> buttons;
    for (const Offer& offer : offers_)
        buttons.push_back(offer.button);
    const motion::Batch oneAfterAnother { .type = motion::Batch::Type::sequence,
        .duration = 0.15,
        .touch = motion::Batch::Touch::always,
        .progress = { .onStart = [](display::Node& offer) { offer.setWidth(offer.width() - 50); }, .onUpdate = drawAbove } };
    entrance_ = motion::batchFromTo(buttons, oneAfterAnother, motion::TweenInfo { { { Property::alpha, 0 } } },
        motion::TweenInfo { { { Property::alpha, 1 }, { Property::width, motion::byNow(0) } } });
}

void PurchaseListResponseBox::onAnswer(widgets::Button& button)
{
    playEntrance();
    ShopBox::onAnswer(button);
}

bool PurchaseListResponseBox::show(const Centering& centering)
{
    if (isPopUp())
        return false;
    profile::LEquipmentData& owned = profile::LEquipmentData::current();
    const profile::BaseEquipment* sign = offers_[1].item; // the armour, from which the name of the set is taken
    const bool isNew = sign && !owned.isUnlockSet(sign->setName());
    if (isNew) {
        owned.recordUnlockSet(*sign);
        centres::DefaultGameCenterManager::CURRENT_MANAGER().syncAllSlots();
    }
    ShopBox::show(centering);
    refreshList();
    playEntrance();
    if (isNew)
        ui::createAlert("You have unlocked a new set!", "New Equipment Set!", { { "OK" } });
    return true;
}

} // namespace boxes
