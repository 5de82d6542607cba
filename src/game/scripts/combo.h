#pragma once

#include "display/texture_clip.h"
#include "tween/timeline.h"
#include "ui/horizontal_bar.h"
#include "values/counter_property.h"
#include "widgets/button.h"

#include <array>

namespace level {
class Script;
}

namespace scripts {

class Hud;

/// Counts the hits of the knight as long as one follows the other soon enough. The badge of a long combo glows, and that of
/// a still longer one burns.
class Combo {
public:
    Combo(level::Script& script, Hud& hud);

    /// Counts one more hit.
    void hit();
    /// Takes the counter off the screen. The combo itself goes on.
    void hide();
    /// Stops the clock of the combo while the world stands still, or lets it go on.
    void setActivated(bool value) { clock_.setActivated(value); }
    /// Gives the player more time for the next hit, as a reward for a coin.
    void prolong();

    int hits() const { return static_cast<int>(counter_.value()); }
    bool isBurning() const { return fire_->juggler() != nullptr; }
    /// The area of the counter, without the bar.
    base::Rectangle rect() const;

    /// Emitted at each hit of a glowing combo.
    base::Signal<> glowed;
    /// Emitted at each hit of a burning combo.
    base::Signal<> burnt;
    /// Emitted with the number of hits when a burning combo is over or hidden.
    base::Signal<int> burntOut;

private:
    void show();
    void showBadge();
    void setBadge(const std::shared_ptr<display::Image>& badge);
    /// Animates this badge and stops the others. Null stops all.
    void animate(const display::Image* badge);

    values::NumericProperty counter_ { 0 };
    values::CounterProperty clock_;

    std::shared_ptr<widgets::Button> label_;
    std::shared_ptr<ui::HorizontalBar> bar_;
    const std::array<display::Node*, 2> pieces_ { label_.get(), bar_.get() }; ///< they appear and disappear one after the other
    std::shared_ptr<display::Image> still_;
    std::shared_ptr<display::TextureClip> gold_;
    std::shared_ptr<display::TextureClip> fire_;
    tween::Timeline motion_ { &tween::mainJuggler() };
    tween::Timeline shake_;
};

} // namespace scripts
