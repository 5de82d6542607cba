#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

namespace social {

/// The list of a leaderboard as a server tells it. At most a thousand rows are read.
struct BoardReply {
    struct Row {
        std::string region;
        std::string name;
        std::string score;
        std::string validKey;
    };
    std::vector<Row> rows;
    int highlight = 0; // the new row; negative if there is none

    /// Reads a reply, whose rows are a list, or an object that has them under their numbers.
    explicit BoardReply(const nlohmann::json& reply);
};

} // namespace social
