#pragma once

#include "base/current.h"

#include <deque>
#include <functional>

namespace ui {

/// Alerts for which nobody waits, such as that of a full disk or of a late reply. They show themselves one by one as soon as
/// the player has time for them, and never over a running level.
class Announcements {
public:
    using Show = std::function<void()>;

    /// Shows the alert when the player has time. While there is no object of this class it is shown at once.
    static void add(Show show);
    /// Shows an answer that the player has asked for: above the box that is still open, or else as soon as he has time.
    static void answer(Show show);

    enum class Player {
        free,
        busy, // he looks at a box, or is on the way to another screen
        playing
    };
    static Player player();
    /// Tells once a displayed frame what the player does.
    static void setPlayer(Player value);

private:
    Player player_ = Player::busy;
    std::deque<Show> waiting_;
    base::Current<Announcements> current_ { *this };
};

} // namespace ui
