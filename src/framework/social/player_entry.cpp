/*
 * Keeps the player's name, region and first date as device records. `tell` encodes the texts and
 * `read` decodes and filters them, both with the same `rotation`, so a changed rotation makes
 * stored texts unreadable.
 */
#include "social/player_entry.h"

#include "base/time.h"
#include "machine/records.h"
#include "online/deployment.h"
#include "save/encode_utils.h"

#include <cstdlib>
#include <ctime>

namespace social {

namespace {

    using Record = machine::BaseRecord<std::string>;

    Record record(const char* property) { return { "LEADERBOARD_NAME", property, "" }; }

    int rotation() { return std::atoi(online::Deployment::current().RECORD_ROTATION.c_str()); }

    bool isAsciiLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }

    template <class Keep>
    std::string read(const char* property, Keep isKept)
    {
        // A text that can't be decoded becomes empty, just like a missing one.
        std::string text = save::decodeBase64ToString(record(property).value(), rotation()).value_or("");
        std::erase_if(text, [&](char c) { return !isKept(c); });
        return text;
    }

} // namespace

std::string PlayerEntry::name()
{
    const auto isKept = [](char c) {
        return isAsciiLetter(c) || (c >= '0' && c <= '9') || std::string_view(" _+-/!?[]<>*()=").find(c) != std::string_view::npos;
    };
    // The cut comes after the filter, so dropped characters don't count towards the limit.
    return read("NAME", isKept).substr(0, MAX_CHARS);
}

std::string PlayerEntry::regionKey()
{
    return read("REGIONKEY", isAsciiLetter);
}

std::string PlayerEntry::validKey()
{
    Record valid = record("VALIDKEY");
    // The date is made at the first call and then kept. It is in UTC and without leading zeros: 5
    // March 2024 gives "24" + "2" + "5" = "2425".
    if (valid.value().empty()) {
        const std::time_t now = static_cast<std::time_t>(base::wallClock() / 1000);
        std::tm date {};
        ::gmtime_r(&now, &date);
        // The servers compare this text: two digits of the year, the month counted from 0, and the day.
        valid.setValue(std::to_string(date.tm_year + 1900).substr(2) + std::to_string(date.tm_mon) + std::to_string(date.tm_mday));
    }
    return valid.value();
}

void PlayerEntry::tell(const std::string& name, const std::string& regionKey)
{
    for (const auto& [property, value] : { std::pair("NAME", &name), { "REGIONKEY", &regionKey } }) {
        Record kept = record(property);
        // An empty value is not stored, so a later call can still supply it.
        if (kept.value().empty() && !value->empty())
            kept.setValue(save::encodeStringToBase64(*value, rotation()));
    }
}

// The VALIDKEY record stays, so a player who enters a new name keeps his date.
void PlayerEntry::forget()
{
    record("NAME").setValue("");
    record("REGIONKEY").setValue("");
}

void PlayerEntry::forgetEmpty()
{
    if (name().empty())
        record("NAME").setValue("");
    if (regionKey().empty())
        record("REGIONKEY").setValue("");
}

} // namespace social
