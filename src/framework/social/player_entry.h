#pragma once

#include <string>

namespace social {

/// Who the player is on the leaderboards. He tells his name and region once; they stay on the device.
class PlayerEntry {
public:
    static constexpr std::size_t MAX_CHARS = 10;

    /// Only letters, digits and a few signs; empty when he has not told it.
    static std::string name();
    static std::string regionKey();
    /// The day of the first start, which tells players of one name apart.
    static std::string validKey();

    /// Kept only where nothing is kept yet.
    static void tell(const std::string& name, const std::string& regionKey);
    static void forget();
    /// What reads back empty is forgotten, so that he is asked again.
    static void forgetEmpty();
};

} // namespace social
