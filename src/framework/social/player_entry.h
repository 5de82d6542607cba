#pragma once

#include <string>

namespace social {

/// The player as the leaderboards know him. He tells his name and region once; they stay on the device.
class PlayerEntry {
public:
    static constexpr std::size_t MAX_CHARS = 10;

    /// The player's name, with only letters, digits and a few signs; empty if he has not told it.
    static std::string name();
    static std::string regionKey();
    /// The day of the first start, which tells players of one name apart.
    static std::string validKey();

    /// Keeps what the player has told, unless something is kept already.
    static void tell(const std::string& name, const std::string& regionKey);
    static void forget();
    /// Forgets what reads back empty, so that the player is asked again.
    static void forgetEmpty();
};

} // namespace social
