#include "boxes/game_response_box.h"

#include "ads/ad_network_manager.h"
#include "catalog/vantor_theme.h"
#include "display/stage.h"
#include "ui/gui_factories.h"

namespace boxes {

namespace {

    constexpr double BOX_WIDTH = 480;
    constexpr double BUTTON_WIDTH = 150; // of a button that has no size yet

    double cellWidth(const widgets::Button* button)
    {
        if (!button)
            return 0;
        return button->width() > 0 ? button->width() : BUTTON_WIDTH;
    }

} // namespace

GameResponseBox::GameResponseBox(const Plan& plan, std::shared_ptr<widgets::Button> btnRight, std::shared_ptr<widgets::Button> btnLeft)
    : assistance_(makeGrid(plan, btnRight.get(), btnLeft.get()))
    , btnRight_(std::move(btnRight))
    , btnLeft_(std::move(btnLeft))
    , deafSeconds_(plan.deafSeconds)
{
}

layout::GUIGrid GameResponseBox::makeGrid(const Plan& plan, const widgets::Button* right, const widgets::Button* left)
{
    const double width = std::min(BOX_WIDTH, display::Stage::current().width()) - plan.totalPadding;
    const double rest = display::Stage::current().width() - HORIZONTAL_PADDING - width;
    std::optional<layout::Row> buttons;
    if (right || left)
        buttons = layout::GUIGrid::buildEvenGapRow(
            plan.buttonHeight, HORIZONTAL_PADDING, rest, { { "left", cellWidth(left) }, { "right", cellWidth(right) } });
    return ScreenAssistant::buildVerticalStructure({ .titleHeight = plan.titleHeight,
                                                       .menuLabels = plan.rows,
                                                       .finalRow = buttons,
                                                       .height = plan.rowHeight,
                                                       .verticalGap = plan.verticalGap,
                                                       .topPadding = VERTICAL_PADDING },
        HORIZONTAL_PADDING, rest);
}

void GameResponseBox::initialize()
{
    ui::DefaultTheme& theme = ui::DefaultTheme::currentTheme();
    theme.setAnimationStyle(*this, [this] { return this; });
    const auto background = theme.createGUIBackground();
    background->setWidth(grid().width() + HORIZONTAL_PADDING);
    background->setHeight(grid().height() + 2 * VERTICAL_PADDING);
    addChild(background);
    if (btnRight_) {
        addToCells(btnRight_, { "right" });
        listenTo(*btnRight_);
    }
    if (btnLeft_) {
        addToCells(btnLeft_, { "left" });
        listenTo(*btnLeft_);
    }
}

void GameResponseBox::listenTo(widgets::Button& button)
{
    taps_.push_back(button.triggered.connect([this, &button] { onAnswer(button); }));
}

void GameResponseBox::confirm()
{
    if (btnRight_ && btnRight_->isEnabled() && btnRight_->isTouchable())
        btnRight_->trigger();
}

void GameResponseBox::cancel()
{
    if (!btnLeft_)
        confirm();
}

void GameResponseBox::closeWith(const widgets::Button& button)
{
    isRightButtonTriggered_ = &button == btnRight();
    close();
}

std::shared_ptr<display::Node> GameResponseBox::greyPanel()
{
    using catalog::VantorTheme;
    return widgets::makeSkin(
        VantorTheme::currentTheme().skin("background/background-plain-down-skin", VantorTheme::LIST_ITEM_PLAIN_SCALE9_GRID),
        { { display::Property::color, 0xBEBEBE }, { display::Property::alpha, 0.3 } });
}

void GameResponseBox::addBanner(const std::string& title, double hFrom, double hTo, double vFrom)
{
    addToPart(ui::createGUIButton({ .label = title, .style = { catalog::VantorTheme::BANNER_SKIN }, .isTouchable = false }), { "title" },
        hFrom, hTo, vFrom, 0.5);
}

void GameResponseBox::refresh()
{
    setMeasuredSize(grid().width() + HORIZONTAL_PADDING, grid().height() + 2 * VERTICAL_PADDING);
}

bool GameResponseBox::startShowAnimation()
{
    if (showAnimationFunc())
        showAnimationFunc()();
    return true;
}

double GameResponseBox::startHideAnimation()
{
    return hideAnimationFunc() ? hideAnimationFunc()() : 0;
}

bool GameResponseBox::isPopUp() const
{
    return widgets::PopUps::current().isPopUp(*this);
}

void GameResponseBox::show()
{
    if (isPopUp())
        return;
    setTouchable(true);
    listensFrom_ = tween::mainJuggler().elapsedTime() + deafSeconds_;
    widgets::PopUps::current().add(
        shared_from_this(), widgets::Modal::yes, widgets::Centered::yes, ui::DefaultTheme::buildPopUpOverlayFunc());
    startShowAnimation();
}

void GameResponseBox::close()
{
    if (auto* ads = ads::AdNetworkManager::current())
        ads->setEnabled(false); // the level goes on
    if (!isPopUp() || leaving_.isActive())
        return;
    setTouchable(false);
    if (onCloseFunc)
        onCloseFunc();
    const double seconds = startHideAnimation();
    if (seconds > 0)
        leaving_ = tween::mainJuggler().call(seconds, [this] { remove(); });
    else
        remove();
}

void GameResponseBox::remove()
{
    widgets::PopUps::current().remove(*this);
}

void GameResponseBox::onRemovedFromStage()
{
    Control::onRemovedFromStage();
    leaving_.stop();
}

} // namespace boxes
