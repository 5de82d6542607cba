/*
 * Turns a network's reply into a token, from JSON or from "name=value" pairs, and writes and reads
 * that token as a stored object.
 */
#include "social/oauth_token.h"

#include "base/json.h"
#include "base/text.h"
#include "online/reply_text.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <sstream>

namespace social {

OAuthToken OAuthToken::parse(const std::string& reply)
{
    OAuthToken token;
    // A JSON answer gives only the key; the secret stays empty and `hasAuthCallback` false.
    if (const nlohmann::json answer = base::parseJson(reply); answer.is_object()) {
        token.key = online::textOf(answer, "access_token");
        return token;
    }
    std::istringstream pairs(reply);
    for (std::string pair; std::getline(pairs, pair, '&');) {
        // Parts such as "a" or "a=b=c" are skipped, as they don't have exactly one "=".
        if (std::ranges::count(pair, '=') != 1)
            continue;
        const std::size_t sign = pair.find('=');
        const std::string name = pair.substr(0, sign), value = base::urlDecode(pair.substr(sign + 1));
        // "secret" is tested first, because "oauth_token_secret" contains "token" too and would
        // otherwise overwrite the key.
        if (name.find("secret") != std::string::npos)
            token.secret = value;
        else if (name.find("token") != std::string::npos)
            token.key = value;
    }
    token.hasAuthCallback = reply.find("oauth_callback_confirmed=true") != std::string::npos;
    return token;
}

save::AmfObject LOAuthToken::toAmf() const
{
    save::AmfObject object { CLASS_ALIAS_NAME };
    object.add("key", { token_.key });
    object.add("secret", { token_.secret });
    object.add("hasAuthCallback", { token_.hasAuthCallback });
    return object;
}

void LOAuthToken::readAmf(const save::AmfObject& object)
{
    LBaseSlotData::readAmf(object);
    object.read("key", token_.key);
    object.read("secret", token_.secret);
    object.read("hasAuthCallback", token_.hasAuthCallback);
}

} // namespace social
