#include "boxes/pause_box.h"

#include "ads/ad_network_manager.h"
#include "boxes/option_box.h"
#include "catalog/vantor_theme.h"
#include "motion/tween_utils.h"
#include "text/texts.h"
#include "ui/gui_factories.h"

namespace boxes {

using catalog::VantorTheme;
using display::Property;

namespace {

    std::shared_ptr<widgets::Button> makeButton(
        const char* label, const char* skin, std::function<void()> action, std::shared_ptr<display::Node> icon = {})
    {
        return ui::createGUIButton({ .icon = std::move(icon), .label = label, .style = { skin }, .triggeredFunc = std::move(action) });
    }

} // namespace

PauseResponseBox::PauseResponseBox(Actions actions, double totalPadding)
    : GameResponseBox({ .rows = { "stat", "games", "options" },
                          .rowHeight = 35,
                          .titleHeight = 0,
                          .buttonHeight = 35,
                          .totalPadding = totalPadding },
        makeButton(text::LOCALE_WORD_CONTINUE, VantorTheme::SECONDARY_SKIN, actions.resume),
        makeButton(text::LOCALE_WORD_EXIT, VantorTheme::SECONDARY_SKIN, actions.exit))
    , actions_(std::move(actions))
{
}

void PauseResponseBox::addRow(const char* cell, std::shared_ptr<display::Node> row)
{
    entrance_.push_back(row);
    addToCells(std::move(row), { cell });
}

void PauseResponseBox::initialize()
{
    GameResponseBox::initialize();
    addRow("stat", makeButton("Character Info.", VantorTheme::PRIMARY_SKIN, actions_.showStat));
    const auto games = makeButton("Our Games", VantorTheme::PRIMARY_SKIN, actions_.showPromotions,
        ui::createImage(VantorTheme::current().texture("game pad"), 0.75));
    if (actions_.showPromotions) {
        addRow("games", games);
    } else {
        const auto place = std::make_shared<display::Container>(); // it fades in, but the button in it stays faint
        ui::switchOff(assistance().addChild(*place, { "games" }, games));
        addChild(place);
        entrance_.push_back(place);
    }
    addRow("options", makeButton("Options", VantorTheme::PRIMARY_SKIN, [] { OptionResponseBox::CurrentBox()->show(); }));
    for (widgets::Button* button : { btnLeft(), btnRight() })
        entrance_.push_back(button->shared_from_this());
}

bool PauseResponseBox::show(const Centering& centering)
{
    if (isPopUp())
        return false;
    if (auto* ads = ads::AdNetworkManager::find()) {
        ads->setEnabled(true);
        ads->requestAdType(ads::AdNetworkManager::STATUS_GAME_PAUSE);
    }
    return GameResponseBox::show(centering);
}

void PauseResponseBox::close()
{
    if (auto* ads = ads::AdNetworkManager::find())
        ads->closeAll();
    GameResponseBox::close();
}

bool PauseResponseBox::startShowAnimation()
{
    if (!GameResponseBox::startShowAnimation())
        return false;
    const motion::Batch oneAfterAnother { .type = motion::Batch::Type::sequence,
        .duration = 0.15,
        .delay = 0.2,
        .touch = motion::Batch::Touch::always,
        .progress = { .onUpdate = drawAbove } };
    coming_ = motion::batchFromTo(
        entrance_, oneAfterAnother, motion::TweenInfo { { { Property::alpha, 0 } } }, motion::TweenInfo { { { Property::alpha, 1 } } });
    return true;
}

} // namespace boxes
