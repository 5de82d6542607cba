#pragma once

#include "base/current.h"

#include <deque>
#include <functional>

namespace ui {

/// Alerts for which nobody waits: a disk that is full, a reply that comes late. They show themselves one by one as soon
/// as the player has time for them, and never over a running level.
class Announcements {
public:
    using Show = std::function<void()>;

    /// While there are no announcements the alert is shown at once.
    static void add(Show show);
    /// Shows what the player has asked for: above the box that is still open, or else as soon as he has time.
    static void answer(Show show);

    enum class Player {
        free,
        busy, // with a box, or on the way to another screen
        playing
    };
    static Player player();
    /// Told once a displayed frame.
    static void setPlayer(Player value);

private:
    Player player_ = Player::busy;
    std::deque<Show> waiting_;
    base::Current<Announcements> current_ { *this };
};

} // namespace ui
