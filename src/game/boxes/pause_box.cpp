#include "boxes/pause_box.h"

#include "ads/ad_network_manager.h"
#include "boxes/option_box.h"
#include "catalog/vantor_theme.h"
#include "display/node_number.h"
#include "ui/gui_factories.h"

namespace boxes {

using catalog::VantorTheme;

namespace {

    std::shared_ptr<widgets::Button> makeButton(
        const char* label, const char* skin, std::function<void()> action, std::shared_ptr<display::Node> icon = {})
    {
        return ui::createGUIButton({ .icon = std::move(icon), .label = label, .style = { skin }, .triggeredFunc = std::move(action) });
    }

} // namespace

PauseResponseBox::PauseResponseBox(Actions actions)
    : GameResponseBox({ .rows = { "stat", "games", "options" }, .rowHeight = 35, .titleHeight = 0, .buttonHeight = 35 }, makeButton("Continue", VantorTheme::SECONDARY_SKIN, actions.resume),
        makeButton("Exit", VantorTheme::SECONDARY_SKIN, actions.exit))
    , actions_(std::move(actions))
{
}

void PauseResponseBox::addRow(const char* cell, std::shared_ptr<widgets::Button> button)
{
    entrance_.push_back(button);
    addToCells(std::move(button), { cell });
}

void PauseResponseBox::initialize()
{
    GameResponseBox::initialize();
    addRow("stat", makeButton("Character Info.", VantorTheme::PRIMARY_SKIN, actions_.showStat));
    const auto games = makeButton("Our Games", VantorTheme::PRIMARY_SKIN, actions_.showPromotions,
        ui::createImage(VantorTheme::currentTheme().texture("game pad"), 0.75));
    if (actions_.showPromotions) {
        addRow("games", games);
    } else {
        ui::switchOff(*games);
        addToCells(games, { "games" });
    }
    addRow("options", makeButton("Options", VantorTheme::PRIMARY_SKIN, [] { OptionResponseBox::currentBox()->show(); }));
    for (widgets::Button* button : { btnLeft(), btnRight() })
        entrance_.push_back(std::static_pointer_cast<widgets::Button>(button->shared_from_this()));
}

void PauseResponseBox::show()
{
    if (isPopUp())
        return;
    if (auto* ads = ads::AdNetworkManager::current()) {
        ads->setEnabled(true);
        ads->requestAdType(ads::AdNetworkManager::STATUS_GAME_PAUSE);
    }
    GameResponseBox::show();
}

void PauseResponseBox::close()
{
    if (auto* ads = ads::AdNetworkManager::current())
        ads->closeAll();
    GameResponseBox::close();
}

bool PauseResponseBox::startShowAnimation()
{
    if (!GameResponseBox::startShowAnimation())
        return false;
    constexpr double DURATION = 0.15;
    motion_.clear();
    double start = 0.2;
    for (const auto& button : entrance_) {
        // Until its turn it waits in its own place, where a quick finger finds it.
        button->setAlpha(0);
        button->setPivotY(0);
        motion_.call(start, [button = button.get()] { button->setPivotY(50); });
        motion_.add(start,
            { .duration = DURATION,
                .changes = { { display::number(*button, display::Property::alpha), 1 },
                    { display::number(*button, display::Property::pivotY), 0 } },
                .ease = tween::cubicOut });
        start += DURATION;
    }
    return true;
}

} // namespace boxes
