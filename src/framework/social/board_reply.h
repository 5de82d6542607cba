#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

namespace social {

/// The rows of a leaderboard in a server's reply. At most a thousand rows are read.
struct BoardReply {
    struct Row {
        std::string region;
        std::string name;
        std::string score;
        std::string validKey;
    };
    std::vector<Row> rows;
    int highlight = 0; // the index of the row to point out to the player; the server sends a negative number if there is none

    /// Reads a reply. Its rows are a JSON array, or the members "0", "1" and so on of an object.
    explicit BoardReply(const nlohmann::json& reply);
};

} // namespace social
