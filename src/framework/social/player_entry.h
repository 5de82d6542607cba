#pragma once

#include <string>

namespace social {

/// The player's entry for the leaderboards. His name and region are asked for once and stored on the device.
class PlayerEntry {
public:
    static constexpr std::size_t MAX_CHARS = 10;

    /// The player's name, with only letters, digits and a few signs; empty if it is unknown.
    static std::string name();
    static std::string regionKey();
    /// The date of the first start, which distinguishes players with the same name.
    static std::string validKey();

    /// Stores the name and the region, unless they are stored already.
    static void tell(const std::string& name, const std::string& regionKey);
    static void forget();
    /// Removes a stored name or region that can't be read any more. Otherwise `tell` would not replace it.
    static void forgetEmpty();
};

} // namespace social
