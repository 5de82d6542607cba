#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

namespace social {

/// The list of a leaderboard as a server tells it. However much it sends, a thousand rows are read at most.
struct BoardReply {
    struct Row {
        std::string region;
        std::string name;
        std::string score;
        std::string validKey;
    };
    std::vector<Row> rows;
    int highlight = 0; // the new row; negative: none

    /// The rows come as a list, or as an object that has them under their numbers.
    explicit BoardReply(const nlohmann::json& reply);
};

} // namespace social
