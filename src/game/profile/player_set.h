#pragma once

#include "profile/base_set.h"

#include <string_view>

namespace profile {

/// The pieces of one named equipment set.
struct PlayerSet : BaseSet {
    explicit PlayerSet(std::string_view setName);

    /// Whether the worn pieces are one complete set. They are compared by their pictures.
    static bool isSameSet(const BaseSet& worn);
};

} // namespace profile
