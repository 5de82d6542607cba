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

/// Counts the hits of the knight as long as one follows the other soon enough. Long combos burn.
class Combo {
public:
    Combo(level::Script& script, Hud& hud);

    /// One more hit.
    void hit();
    /// Takes the counter off the screen. The next hit goes on counting.
    void hide();
    /// Its clock stands while the world does.
    void setActivated(bool value) { clock_.setActivated(value); }
    /// A coin gives some time back.
    void prolong();

    int hits() const { return static_cast<int>(counter_.value()); }
    bool isBurning() const { return fire_->juggler() != nullptr; }
    /// Where the stars of the knight fly to.
    base::Rectangle rect() const;

    /// A hit that makes it glow, and one that makes it burn.
    base::Signal<> glowed;
    base::Signal<> burnt;
    /// A burning combo of so many hits is over.
    base::Signal<int> burntOut;

private:
    void show();
    void showBadge();
    void setBadge(const std::shared_ptr<display::Image>& badge);
    /// Only this one moves.
    void animate(const display::Image* badge);

    values::NumericProperty counter_ { 0 };
    values::CounterProperty clock_;

    std::shared_ptr<widgets::Button> label_;
    std::shared_ptr<ui::HorizontalBar> bar_;
    const std::array<display::Node*, 2> pieces_ { label_.get(), bar_.get() }; ///< come and go one after the other
    std::shared_ptr<display::Image> still_;
    std::shared_ptr<display::TextureClip> gold_;
    std::shared_ptr<display::TextureClip> fire_;
    tween::Timeline motion_ { &tween::mainJuggler() };
    tween::Timeline shake_;
};

} // namespace scripts
