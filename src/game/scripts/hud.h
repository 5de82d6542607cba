#pragma once

#include "display/image.h"
#include "keys/interface_plane.h"
#include "rules/economy.h"
#include "rules/stage_view.h"
#include "values/counter_property.h"
#include "values/delay_numeric_property.h"

#include <memory>

namespace level {
class BaseGameScreen;
class Script;
} // namespace level

namespace scripts {

class Combo;

/// Shows what lies over the picture of a level: counters, buttons and the combo.
class Hud final : public rules::IStageView {
public:
    /// The cells in which the counters and controls stand: in a level, and in the castle.
    static layout::GUIDesigner levelPlan(double stageWidth, double stageHeight);
    static layout::GUIDesigner hubPlan(double stageWidth, double stageHeight);
    /// Makes the plane for counters and controls. The controls work only once play has begun.
    static std::shared_ptr<keys::InterfacePlane> createInterfacePlane(
        level::Script& script, keys::KeyRecorder& recorder, layout::GUIDesigner plan);

    /// Puts counters and buttons on the plane. In a run against the clock the time stands in the place of the coins.
    Hud(level::Script& script, keys::InterfacePlane& plane, rules::Economy& economy, values::CounterProperty* rushClock = nullptr);
    ~Hud();

    /// Adds the combo in front of everything else on the plane.
    Combo& addCombo(level::Script& script);
    Combo& combo() const { return *combo_; }

    void showHP(values::NumericProperty& hp) override;
    void showCombo() override;
    void hideComboValue() override;
    void showAddCoinUIAnimation(base::Point from) override { flyToCell(from, "coin"); }
    void showAddKeyUIAnimation(base::Point from) override { flyToCell(from, "key"); }
    void showAddStarUIAnimation(base::Point from) override { flyToCell(from, "star"); }
    void showAddHPUIAnimation(base::Point from) override { flyToCell(from, "hp"); }
    void shakeScreen(tween::Timeline& timeline, int repeat, double horizontalForce, double verticalForce) override;
    void flashScreen(std::uint32_t color, double alpha = 0.7) override;

    keys::InterfacePlane& plane() { return plane_; }
    widgets::Button& mapButton() { return *btnMap_; }
    widgets::Button& pauseButton() { return *btnPause_; }
    /// Hides the stars, the keys, the ticket, and the buttons for the map and the pause.
    void hideLevelControls();

private:
    widgets::Button& addCounter(const char* icon, double iconScale, const std::string& cell);
    widgets::Button& addButton(const char* icon, const std::string& cell);
    void showValues(level::Script& script, rules::Economy& economy, widgets::Button& btnCoin, values::CounterProperty* rushClock);
    void fadeBehindBubbles(double seconds);
    void flyToCell(base::Point from, const char* cell);

    level::BaseGameScreen& screen_;
    keys::InterfacePlane& plane_;

    // The numbers that the counters show. They follow the coins and keys of the player step by step.
    values::DelayFactorNumericProperty coins_;
    values::DelayNumericProperty keys_;

    widgets::Button* btnHP_ = nullptr;
    widgets::Button* btnStar_ = nullptr;
    widgets::Button* btnKey_ = nullptr;
    widgets::Button* btnMap_ = nullptr;
    widgets::Button* btnPause_ = nullptr;
    display::Image* imgTicket_ = nullptr;
    std::unique_ptr<Combo> combo_;
    base::Connection frame_;
};

} // namespace scripts
