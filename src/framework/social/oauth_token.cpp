#include "social/oauth_token.h"

#include "online/params.h"

namespace social {

OAuthToken OAuthToken::parse(const std::string& reply)
{
    OAuthToken token;
    const online::Url pairs = online::Url::parse("?" + reply);
    for (const auto& [name, value] : pairs.values()) {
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
