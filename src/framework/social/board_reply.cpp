#include "social/board_reply.h"

#include "base/numbers.h"
#include "online/reply_text.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace social {

using nlohmann::json;

namespace {

    constexpr int MOST_ROWS = 1000;

    int numberOf(const json& object, const char* name)
    {
        return object.is_object() && object.contains(name) && object[name].is_number() ? base::toInt32(object[name].get<double>()) : 0;
    }

    const json* rowOf(const json& reply, int index)
    {
        if (reply.is_array())
            return &reply[static_cast<std::size_t>(index)];
        const auto row = reply.find(std::to_string(index));
        return row == reply.end() ? nullptr : &*row;
    }

} // namespace

BoardReply::BoardReply(const json& reply)
    : highlight(numberOf(reply, "highlight"))
{
    const int length = std::min(MOST_ROWS, reply.is_array() ? static_cast<int>(reply.size()) : numberOf(reply, "length"));
    for (int i = 0; i < length; ++i) {
        const json* row = rowOf(reply, i);
        if (!row || !row->is_object())
            break;
        rows.push_back({ online::textOf(*row, "r"), online::textOf(*row, "n"), online::textOf(*row, "s"), online::textOf(*row, "vk") });
    }
}

} // namespace social
