/*
 * Answers heart chances from a table keyed by exact hit points, which the constructor fills with
 * built-in values. `loadTable` sends a request, and its reply reaches `merge` through the
 * connection made in the constructor. Until then, or if the reply is no JSON object, the present
 * entries stay in force.
 */
#include "rules/hp_drop_loader.h"

#include "base/json.h"
#include "base/log.h"
#include "base/numbers.h"
#include "online/deployment.h"

#include <nlohmann/json.hpp>

#include <cmath>

namespace rules {

namespace {

    // The chance that a beaten enemy leaves a heart while the knight has 0.5, 1, 1.5 … 15 hit points.
    constexpr double CHANCES_A[] = {
        0.9, 0.7, 0.55, 0.4, 0.3, 0.15, 0.1, 0.1, 0.15, 0.3, //
        0.3, 0.15, 0.1, 0.05, 0.05, 0.05, 0.05, 0.1, 0.15, 0.25, //
        0.25, 0.15, 0.1, 0.05, 0.05, 0.05, 0.05, 0.1, 0.15, 0.2
    };
    // The separate chance that the enemy leaves another heart.
    constexpr double chanceB(double hp) { return hp < 3 ? 0.5 : 0.15; }

    constexpr double FALLBACK_A = 0.1;
    constexpr double FALLBACK_B = 0.075;

    // NaN marks a missing or unusable member, for which the getters use the fallback. A null
    // counts as 0, so it turns that drop off.
    double numberIn(const nlohmann::json& entry, const char* member)
    {
        const auto value = entry.find(member);
        if (value == entry.end())
            return std::nan("");
        if (value->is_string())
            return base::numberOf(*value);
        if (value->is_boolean())
            return value->get<bool>();
        if (value->is_null())
            return 0;
        return value->is_number() ? value->get<double>() : std::nan("");
    }

} // namespace

HpDropLoader::HpDropLoader(double retryConnection)
    : loader_(retryConnection)
{
    // Steps of 0.5 are exact in binary, so looking up a double by equality works. The sixth entry
    // is for 3 hit points and gets 0.15 for both chances.
    double hp = 0;
    for (const double chanceA : CHANCES_A) {
        hp += 0.5;
        table_[hp] = { chanceA, chanceB(hp) };
    }
    reply_ = loader_.onComplete.connect([this](const machine::HttpReply& reply) { merge(reply.body); });
}

double HpDropLoader::getDropA(double hp) const
{
    const auto found = table_.find(hp);
    return found == table_.end() || std::isnan(found->second.a) ? FALLBACK_A : found->second.a;
}

double HpDropLoader::getDropB(double hp) const
{
    const auto found = table_.find(hp);
    return found == table_.end() || std::isnan(found->second.b) ? FALLBACK_B : found->second.b;
}

void HpDropLoader::loadTable()
{
    const std::string address = online::Deployment::script(online::Deployment::current().HEART_SCRIPT);
    if (!address.empty())
        loader_.load(std::make_shared<machine::HttpRequest>(machine::HttpRequest { .url = address }));
}

void HpDropLoader::merge(std::string_view reply)
{
    const nlohmann::json table = base::parseJson(reply);
    if (!table.is_object()) {
        base::log("[WARNING] The reply about heart drops is no table.");
        return;
    }
    for (const auto& [name, chances] : table.items()) {
        // A NaN key would break the ordering of the map. An entry replaces both chances: if the
        // one for 3 holds only "A", the other becomes 0.075, not the built-in 0.15.
        const double hp = base::numberOf(name);
        if (!std::isnan(hp) && chances.is_object())
            table_[hp] = { numberIn(chances, "A"), numberIn(chances, "B") };
    }
    base::log("Loaded Drops.");
}

} // namespace rules
