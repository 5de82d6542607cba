#pragma once

#include "base/current.h"

#include <deque>
#include <functional>

namespace ui {

/// Alerts that the player does not expect, such as one about a full disk or a late reply. They are shown one by one when
/// the player is free, and never over a running level.
class Announcements {
public:
    using Show = std::function<void()>;

    /// Shows the alert when the player is free. Without an `Announcements` object, it is shown at once.
    static void add(Show show);
    /// Shows the answer to a request of the player. If a modal box is open, he is probably waiting there, and the answer is
    /// shown at once. Otherwise it is shown when he is free.
    static void answer(Show show);

    enum class Player {
        free,
        busy, // looking at a box, or on the way to another screen
        playing
    };
    static Player player();
    /// Sets what the player is doing. Call this once per displayed frame. Each call with `free` shows one waiting alert.
    static void setPlayer(Player value);

private:
    Player player_ = Player::busy;
    std::deque<Show> waiting_;
    base::Current<Announcements> current_ { *this };
};

} // namespace ui
