#pragma once

#include "machine/game_pads.h"
#include "ui/menu_focus.h"

#include <cstdint>
#include <functional>
#include <optional>

namespace ui {

/// The topmost box, or else the screen, can be used without a pointer: by arrows, Tab, Enter and Escape, or by the cross or
/// the left stick and the buttons of a game pad. A frame shows what is chosen, until a touch hides it.
class MenuKeys {
public:
    MenuKeys();

    /// Turns the control of a pad that has names of its own into the standard one.
    std::function<machine::GamePadChange(const machine::GamePadChange&)> toStandard;

    /// Told when Escape or the start button was pressed in a level while no box is open.
    base::Signal<> escaped;
    /// Told, likewise, for Tab or a pad's back button: the player wants to look around.
    base::Signal<> lookedAround;

private:
    enum class Action {
        left,
        right,
        up,
        down,
        next, // also out of a text field
        confirm,
        cancel,
        pause // cancels a box, and opens one in a level
    };
    /// The meaning of a key, or of a pad's control that is pushed this way.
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
    std::uint32_t held_ = 0; // a key answers once, however long it is held
    std::map<std::string, bool> pushed_; // controls of pads

    /// A way that a pad goes on to push in a box, as a held key does by itself.
    struct Push {
        std::string control;
        Action way;
        const display::Container* box;
        double seconds; // until it counts again
    };
    void repeatPush(double seconds);
    std::optional<Push> push_;
    std::vector<base::Connection> connections_;
};

} // namespace ui
