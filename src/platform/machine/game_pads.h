#pragma once

#include "base/signal.h"

#include <cmath>
#include <map>
#include <string>
#include <vector>

namespace machine {

/// A game pad. It normally gets the same id each time it is plugged in, but two pads of the same kind may swap theirs.
struct GamePad {
    std::string id;
    std::string name;
    /// How the controls are numbered: as described at `GamePads`, or in the pad's own order if the system doesn't know the
    /// pad.
    enum class Table {
        standard,
        unknown
    };
    Table table = Table::standard;
    /// The values of the controls by id: "AXIS_0" and so on from -1 to 1 (up and right are positive), "BUTTON_4" and so on
    /// from 0 to 1.
    std::map<std::string, double> controls;
};

struct GamePadChange {
    std::string padId;
    std::string control;
    double value;

    /// Whether the player has moved the control on purpose. Sticks tremble at rest.
    bool isClearMove() const { return std::abs(value) >= 0.5; }
};

/// The pads that are plugged in. The standard table is: AXIS_0 and 1 the left stick, 2 and 3 the right one;
/// BUTTON_4 to 7 the bottom, right, left and top button, 8 to 11 L1 R1 L2 R2, 12 back, 13 start, 14 L3, 15 R3,
/// 16 to 19 up, down, left, right.
class GamePads {
public:
    const std::vector<GamePad>& pads() const { return pads_; }
    const GamePad* find(const std::string& id) const;

    base::Signal<const GamePad&> deviceAdded;
    /// Emitted after the pad was removed from the list.
    base::Signal<const GamePad&> deviceRemoved;
    base::Signal<const GamePadChange&> change;
    /// Emitted when the system finds a pad that cannot be read.
    base::Signal<const GamePad&> deviceUnusable;

    /// The window calls these; automated runs and tests use them to plug in pads of their own. `add` returns the id of the
    /// pad.
    std::string add(const std::string& kind, const std::string& name, GamePad::Table table = GamePad::Table::standard);
    /// Removes a pad. Its controls go back to 0 first.
    void remove(const std::string& id);
    void move(const std::string& id, const std::string& control, double value);
    /// Sets every control back to 0, as when the window loses the focus.
    void releaseAll();

    /// Whether the player is being asked to move the control that he wants to assign. Menus ignore the pads meanwhile.
    bool isAwaited() const { return isAwaited_; }
    void setAwaited(bool value) { isAwaited_ = value; }

private:
    void release(const std::string& id);

    std::vector<GamePad> pads_;
    bool isAwaited_ = false;
};

/// The pads of the program.
GamePads& gamePads();

} // namespace machine
