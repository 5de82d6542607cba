/*
 * Lays out the counters and buttons around the play area and ties them to the values they show.
 * The plans give names to cells, and the constructor and its helpers place each control by such a
 * name, so a cell must keep its name in both plans. Values are registered with the script and
 * bound to labels once, after which the labels follow by themselves. The combo is not made by the
 * constructor: addCombo() has to run before showCombo() or hideComboValue().
 */
#include "scripts/hud.h"

#include "catalog/frame_resource.h"
#include "catalog/vantor_theme.h"
#include "level/script.h"
#include "motion/gfx_utils.h"
#include "save/setting_manager.h"
#include "scripts/combo.h"
#include "scripts/fly_in.h"
#include "ui/gui_factories.h"
#include "values/binders.h"
#include "values/time_texts.h"
#include "widgets/callout.h"
#include "widgets/pop_ups.h"

#include <algorithm>

namespace scripts {

using catalog::VantorTheme;
using Touch = keys::InterfacePlane::Touch;

namespace {

    constexpr double PADDING = 20;
    constexpr double UNIT = 50;

    layout::GUIDesigner planWith(std::vector<layout::Cell> counters, double width, double height)
    {
        const double u = UNIT;
        layout::GUIDesigner plan = layout::GUIDesigner::createScreenGUI(0, 0, 0, 10);
        // The heights depend on each other: for a stage 600 high the rows are 10, 25, 5, 25, 5,
        // 25, 400 and 100, or 595 together. Whoever changes a fixed row must correct the 3.5 units
        // in the flexible one. In the bottom row the cells add up to the width less 20, which
        // leaves the same margin on the right as on the left.
        plan.buildStructure({
            { PADDING / 2, { { "panelA", 3 * u }, { layout::GUIDesigner::SPACE, width - 9.5 * u }, { "panelB", 4 * u } } },
            { u / 2, std::move(counters) },
            { 5 },
            { u / 2, { { "star", 2 * u }, { "combo" } } },
            { 5 },
            { u / 2 },
            { height - 3.5 * u - PADDING - 5 },
            { 2 * u,
                { { layout::GUIDesigner::SPACE, PADDING }, { "joystick", 2 * u }, { layout::GUIDesigner::SPACE, width - 6 * u - 2 * PADDING },
                    { "buttonA", 2 * u }, { "buttonB", 2 * u } } },
        });
        return plan;
    }

    /// Enlarges the touch area of a button up to the edge of the stage, since thumbs miss the picture in a fight.
    void widen(widgets::Button& button) { button.setMinTouchSize(0.75 * UNIT, 0.9 * UNIT); }

    std::shared_ptr<display::Image> picture(const std::string& name, double scale = 1)
    {
        return ui::createImage(ui::DefaultTheme::current().texture(name), scale);
    }

} // namespace

layout::GUIDesigner Hud::levelPlan(double stageWidth, double stageHeight)
{
    const double u = UNIT;
    // The fixed cells take 10.25 units, and the space between them fills the row up to the stage
    // width: at 960 it is 960 - 512.5 = 447.5. A new or wider cell must be added to that number
    // too. Cells of width 0 take no room and only mark a place in the row.
    return planWith(
        { { "hp", 1.5 * u }, { layout::GUIDesigner::SPACE, 0.5 * u }, { "ticket", u }, { layout::GUIDesigner::SPACE, stageWidth - 10.25 * u },
            { "key", 2 * u }, { "keyAni", 0 }, { "coin", 3 * u }, { "coinAni", 0 }, { "vol", 0.75 * u }, { "map", 0.75 * u }, { "pause", 0.75 * u } },
        stageWidth, stageHeight);
}

layout::GUIDesigner Hud::hubPlan(double stageWidth, double stageHeight)
{
    const double u = UNIT;
    // The cells have the same names as in levelPlan(), only in another order, so one constructor
    // serves both. The fixed cells and the gap of 2 * 50 + 10 = 110 before "vol" come to 12.25
    // units and 10, which is what the flexible space leaves free.
    return planWith({ { "hp", 1.5 * u }, { layout::GUIDesigner::SPACE, 0.5 * u }, { "ticket", u },
                        { layout::GUIDesigner::SPACE, stageWidth - 12.25 * u - 10 }, { "key", 2 * u }, { "keyAni", 0 }, { "map", 0.75 * u },
                        { "pause", 0.75 * u }, { "coin", 3 * u }, { "coinAni", 0 }, { layout::GUIDesigner::SPACE, 2 * u + 10 },
                        { "vol", 0.75 * u } },
        stageWidth, stageHeight);
}

std::shared_ptr<keys::InterfacePlane> Hud::createInterfacePlane(
    level::Script& script, keys::KeyRecorder& recorder, layout::GUIDesigner plan)
{
    return std::make_shared<keys::InterfacePlane>(std::move(plan), script, recorder, 1, keys::BaseController::InitConnect::no);
}

Hud::Hud(level::Script& script, keys::InterfacePlane& plane, rules::Economy& economy, values::CounterProperty* rushClock)
    : screen_(script.screen())
    , plane_(plane)
    , coins_(economy.coins(), &values::NumericProperty::value, { .minPosDelayValue = 1, .minNegDelayValue = -1 })
    , keys_(values::DelayNumericProperty::createStepUpDelayNumeric(economy.keys()))
{
    using widgets::HorizontalAlign;
    using widgets::IconPosition;

    btnHP_ = &addCounter("ui/heart", 0.75, "hp");
    btnStar_ = &addCounter("ui/star", 0.75, "star");
    for (widgets::Button* button : { btnHP_, btnStar_ }) {
        button->setHorizontalAlign(HorizontalAlign::left);
        button->setLabelOffset(-4, 0);
        button->setWidth(120); // wider than the cell, for long texts
    }
    imgTicket_ = &plane.addGUIChild(picture("ui/ticket"), { "ticket" }, layout::Insets { 6.25, -6.25, 6.25, -6.25 });
    btnKey_ = &addCounter("ui/key", 0.6, "key");
    // With a rush clock this cell shows the clock instead of the coins. showValues() tests the
    // same pointer when it binds the value, so icon and number belong together only while both
    // choices agree.
    widgets::Button& btnCoin = rushClock ? addCounter("ui/counter", 0.6, "coin") : addCounter("ui/coin", 0.6, "coin");
    for (widgets::Button* button : { btnKey_, &btnCoin }) {
        button->setHorizontalAlign(HorizontalAlign::right);
        button->setIconOffset(-7, 0);
        button->setIconPosition(IconPosition::right);
    }

    save::SettingManager& settings = save::SettingManager::CurrentManager();
    // Both functions refer to the settings manager itself, which therefore has to outlive the
    // button.
    const auto volume = ui::createGUIVolumeButton(
        picture("volume", 0.5), picture("mute", 0.5), [&settings] { return settings.isVolumeMute(); },
        [&settings] { settings.invertVolumeMute(); }, { VantorTheme::TRANSPARENT_SKIN });
    widen(plane.addGUIChild(volume, { "vol" }, {}, Touch::on));
    btnMap_ = &addButton("quest", "map");
    btnPause_ = &addButton("pause", "pause");
    // Needs the counters and the ticket picture from above, because it binds values to them
    // through the member pointers.
    showValues(script, economy, btnCoin, rushClock);
    // Connected last, since the handler uses btnStar_ at each frame. It also holds a bare pointer
    // to this object.
    frame_ = display::Stage::current().frame.connect([this](double seconds) { fadeBehindBubbles(seconds); });
}

/// Fades the star counter while a bubble lies over it: otherwise half of the counter would stick out from behind the bubble.
void Hud::fadeBehindBubbles(double seconds)
{
    constexpr double FADING_SECONDS = 0.3;
    const display::Stage& stage = display::Stage::current();
    const base::Rectangle stars = btnStar_->boundsIn(stage);
    // Only callouts count, not other pop-ups. Both rectangles are taken in the coordinates of the
    // stage, as the bubble and the counter may have different parents.
    const bool isCovered = std::ranges::any_of(widgets::PopUps::current().all(), [&](const std::shared_ptr<display::Node>& popUp) {
        return dynamic_cast<const widgets::Callout*>(popUp.get()) && !popUp->boundsIn(stage).intersection(stars).isEmpty();
    });
    // A full fade takes 0.3 seconds at any frame rate: a frame of 0.03 s changes alpha by 0.1. As
    // each step starts from the present alpha, a bubble that closes halfway turns the fade round
    // without a jump, and the clamp stops it at 0 and 1.
    btnStar_->setAlpha(std::clamp(btnStar_->alpha() + (isCovered ? -1 : 1) * seconds / FADING_SECONDS, 0.0, 1.0));
}

void Hud::showValues(level::Script& script, rules::Economy& economy, widgets::Button& btnCoin, values::CounterProperty* rushClock)
{
    // Generic, because both the CounterProperty of the rush and the delayed numbers pass through
    // it.
    const auto show = [&](auto& property, widgets::Button& button) {
        script.addPreCycle(property);
        values::TextBinder::createButtonBinder(property, button);
    };
    // The ticket is a yes-or-no value without a label, so it drives the alpha of its picture and
    // cannot go through show().
    script.addPreCycle(economy.ticket);
    values::ParserBinder::createBooleanBinder(
        economy.ticket, *imgTicket_, display::Property::alpha, values::ParserBinder::buildBooleanToAlphaFunc());
    // Here and below the text function is set before show() binds the property, so the binder
    // finds the right format from the start.
    economy.stars.setToStringFunc(values::buildDetailValuesToStringFunc(economy.stars));
    show(economy.stars, *btnStar_);
    if (rushClock) {
        // Overrides the position on the right that the constructor has just given to this counter.
        btnCoin.setIconPosition(widgets::IconPosition::left);
        rushClock->setToStringFunc(values::buildToStringInSMFunc(*rushClock));
        show(*rushClock, btnCoin);
    } else {
        coins_.setToStringFunc(values::buildSeparatorToStringFunc(coins_));
        show(coins_, btnCoin);
    }
    // The keys are shown in either case; only the coins give way to the rush clock.
    keys_.setToStringFunc(values::buildSeparatorToStringFunc(keys_));
    show(keys_, *btnKey_);
}

// combo_ is a std::unique_ptr, and deleting its object needs the complete type Combo, which is
// known here through combo.h.
Hud::~Hud() = default;

// A counter is a button that takes no touches, used for its icon and label. The "0" stands there
// until a value is bound to it.
widgets::Button& Hud::addCounter(const char* icon, double iconScale, const std::string& cell)
{
    return plane_.addGUIChild(
        ui::createGUIButton(
            { .icon = picture(icon, iconScale), .label = "0", .style = { VantorTheme::FAKE_BUTTON_SKIN }, .isTouchable = false }),
        { cell });
}

widgets::Button& Hud::addButton(const char* icon, const std::string& cell)
{
    widgets::Button& button = plane_.addGUIChild(
        ui::createGUIButton({ .icon = picture(icon, 0.5), .style = { VantorTheme::TRANSPARENT_SKIN } }), { cell }, {}, Touch::on);
    widen(button);
    return button;
}

// The Hud owns the combo, so the returned reference is good only as long as combo_ holds this
// object.
Combo& Hud::addCombo(level::Script& script)
{
    combo_ = std::make_unique<Combo>(script, *this);
    return *combo_;
}

void Hud::showCombo()
{
    combo_->hit();
}

void Hud::hideComboValue()
{
    combo_->hide();
}

void Hud::flyToCell(base::Point from, const char* cell)
{
    const auto spark = std::make_shared<display::Image>(catalog::FrameResource::texture("effect small.psd/spot/spot1"));
    // The target comes from the layout and not from a control, so even a cell that holds nothing,
    // such as "coinAni", can be aimed at.
    flyToCounter(plane_, spark, from, plane_.designer().getRect({ cell }));
}

void Hud::shakeScreen(tween::Timeline& timeline, int repeat, double horizontalForce, double verticalForce)
{
    // A shake that comes while this timeline is still running is dropped, so that shakes do not
    // pile up. The check knows only the timeline passed in: callers with different ones do not
    // hold each other back.
    if (!timeline.isActive())
        motion::shakeDisplayObject(timeline, screen_, repeat, horizontalForce, verticalForce);
}

void Hud::flashScreen(std::uint32_t color, double alpha)
{
    motion::flashScreen(color, 0.3, alpha);
}

void Hud::showHP(values::NumericProperty& hp)
{
    // Only binds the label. Unlike show() in showValues(), it does not register the property with
    // a script.
    values::TextBinder::createButtonBinder(hp, *btnHP_);
}

void Hud::hideLevelControls()
{
    // The health, the volume button and the coin or clock counter stay visible. The list names its
    // type because the pointers are of different classes and no common one could be deduced.
    for (display::Node* node : std::initializer_list<display::Node*> { btnStar_, btnKey_, imgTicket_, btnMap_, btnPause_ })
        node->setVisible(false);
}

} // namespace scripts
