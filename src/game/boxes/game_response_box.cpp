#include "boxes/game_response_box.h"

#include "ads/ad_network_manager.h"
#include "catalog/vantor_theme.h"
#include "display/stage.h"
#include "ui/gui_factories.h"

#include <algorithm>
#include <limits>
#include <utility>

namespace boxes {

namespace {

    constexpr double BOX_WIDTH = 480;

} // namespace

GameResponseBox::GameResponseBox(const Plan& plan, std::shared_ptr<widgets::Button> btnRight, std::shared_ptr<widgets::Button> btnLeft)
    : assistance_(makeGrid(plan, btnRight.get(), btnLeft.get()))
    , btnRight_(std::move(btnRight))
    , btnLeft_(std::move(btnLeft))
    , btnRightPadding_(plan.btnRightPadding)
    , btnLeftPadding_(plan.btnLeftPadding)
    , unheardSeconds_(plan.unheardSeconds)
{
}

double GameResponseBox::cellWidth(const widgets::Button* button)
{
    if (!button)
        return 0;
    return button->width() > 0 ? button->width() : BUTTON_WIDTH;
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
    ui::DefaultTheme::current().setAnimationStyle(*this);
    addChild(backgroundFactory ? backgroundFactory() : defaultBackgroundFactory());
    if (btnRight_) {
        addToCells(btnRight_, { "right" }, btnRightPadding_);
        listenTo(*btnRight_);
    }
    if (btnLeft_) {
        addToCells(btnLeft_, { "left" }, btnLeftPadding_);
        listenTo(*btnLeft_);
    }
}

std::shared_ptr<display::Node> GameResponseBox::defaultBackgroundFactory() const
{
    auto background = ui::DefaultTheme::current().createGUIBackground();
    background->setWidth(grid().width() + HORIZONTAL_PADDING);
    background->setHeight(grid().height() + 2 * VERTICAL_PADDING);
    return background;
}

std::shared_ptr<display::Node> GameResponseBox::defaultTitleFactory(const std::string& title) const
{
    auto text = ui::createGUIRenderer(title, RESPONSEBOX_TITLE_STYLE);
    grid().setRectTo(*text, { "title" }, grid().getPaddingWithPercent({ "title" }, 0.2, 0.8, -2, 0.5));
    return text;
}

std::shared_ptr<widgets::LayoutGroup> GameResponseBox::createInnerLayoutGroup(const base::Rectangle& rect)
{
    auto group = std::make_shared<widgets::LayoutGroup>();
    group->setMaxWidth(rect.width + 2 * HORIZONTAL_PADDING);
    group->setMaxHeight(rect.height + 2 * VERTICAL_PADDING);
    return group;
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
        VantorTheme::current().skin("background/background-plain-down-skin", VantorTheme::LIST_ITEM_PLAIN_SCALE9_GRID),
        { { display::Property::color, 0xBEBEBE }, { display::Property::alpha, 0.3 } });
}

void GameResponseBox::drawAbove(display::Node& part)
{
    constexpr double HEIGHT = 50;
    part.setDrawnOffset({ 0, HEIGHT * (part.alpha() - 1) });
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
    if (!isCreated() || !showAnimationFunc() || isAnimating_)
        return false;
    isAnimating_ = true;
    showAnimationFunc()(*this);
    return true;
}

double GameResponseBox::startHideAnimation()
{
    if (!hideAnimationFunc() || !stage())
        return 0;
    return std::exchange(isAnimating_, true) ? std::numeric_limits<double>::quiet_NaN() : hideAnimationFunc()(*this);
}

bool GameResponseBox::isPopUp() const
{
    return widgets::PopUps::current().isPopUp(*this);
}

bool GameResponseBox::show(const Centering& centering)
{
    if (isPopUp())
        return false;
    setTouchable(true);
    isAnimating_ = false;
    const base::Point place { x(), y() };
    widgets::PopUps& popUps = widgets::PopUps::current();
    const bool isInMiddle = centering.isHorizontal && centering.isVertical; // the box then stays in the middle
    popUps.add(shared_from_this(), widgets::Modal::yes, isInMiddle ? widgets::Centered::yes : widgets::Centered::no,
        ui::DefaultTheme::buildPopUpOverlayFunc());
    if (unheardSeconds_ > 0)
        popUps.hush(unheardSeconds_);
    popUps.center(*this);
    setPosition(centering.isHorizontal ? x() : place.x, centering.isVertical ? y() : place.y);
    startShowAnimation();
    return true;
}

void GameResponseBox::close()
{
    if (auto* ads = ads::AdNetworkManager::find())
        ads->setEnabled(false); // no advertisement may cover the level that goes on
    if (!isPopUp() || !isTouchable())
        return;
    setTouchable(false);
    isAnimating_ = false;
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
