#pragma once

#include "machine/game_pads.h"
#include "ui/menu_focus.h"

#include <cstdint>
#include <functional>
#include <optional>

namespace ui {

/// Lets the player use the topmost box, or else the screen, without a pointer: with the arrow keys, Tab, Enter and
/// Escape, or with the direction pad, the left stick and the buttons of a game pad. A frame marks the chosen control
/// until a touch hides it.
class MenuKeys {
public:
    MenuKeys();

    /// Converts a change from a pad with its own control names to the standard names.
    std::function<machine::GamePadChange(const machine::GamePadChange&)> toStandard;

    /// Emitted when Escape, the start button of a pad or the back button of a phone was pressed in a level while no box is
    /// open.
    base::Signal<> escaped;
    /// Emitted likewise for Tab or a pad's back button, with which the player looks around.
    base::Signal<> lookedAround;

private:
    enum class Action {
        left,
        right,
        up,
        down,
        next, // moves to the next control, even from a text field
        confirm,
        cancel,
        pause // cancels a box; in a level, emits `escaped`
    };
    /// The meaning of a key, or of a pad's control that has this value.
    static std::optional<Action> meaningOf(std::uint32_t key);
    static std::optional<Action> meaningOf(const std::string& control, double value);

    void onKeyDown(std::uint32_t key);
    void onPadChange(const machine::GamePadChange& change);
    void act(Action action);
    void moveFocus(display::Container& menu, Action action);
    void actInLevel(Action action);
    void showChoice(double seconds);

    MenuFocus focus_;
    bool isByKeys_ = false;
    std::uint32_t held_ = 0; // the key that is held down, unless it is an arrow; it acts only once
    std::map<std::string, bool> pushed_; // controls of pads

    /// A direction that is held on a pad in a menu. It is repeated like a held key.
    struct Push {
        std::string control;
        Action way;
        const display::Container* box;
        double seconds; // until the next repetition
    };
    void repeatPush(double seconds);
    std::optional<Push> push_;
    std::vector<base::Connection> connections_;
};

} // namespace ui
