#include "boxes/purse.h"

#include "catalog/vantor_theme.h"
#include "profile/player_slot.h"
#include "ui/gui_factories.h"
#include "values/binders.h"

namespace boxes {

using catalog::VantorTheme;

std::shared_ptr<widgets::Button> createPurse(double iconScale)
{
    auto purse = ui::createGUIButton({ .icon = ui::createImage(VantorTheme::current().texture("ui/coin"), iconScale),
        .label = "0",
        .style = { VantorTheme::FAKE_BUTTON_SKIN } });
    values::NumericProperty& coins = profile::LPlayerSlot::current().coins().balanceProperty();
    coins.setToStringFunc(values::buildSeparatorToStringFunc(coins));
    values::TextBinder::createButtonBinder(coins, *purse);
    return purse;
}

void showPrice(widgets::Button& tag, std::uint32_t price)
{
    const bool isTooDear = profile::LPlayerSlot::current().coins().balance() < price;
    tag.setLabel(std::to_string(price));
    tag.setLabelColor(isTooDear ? std::optional(VantorTheme::WARNING_COLOR) : std::nullopt);
}

} // namespace boxes
