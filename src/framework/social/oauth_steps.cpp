/*
 * Runs a token step of the sign-in; without an address it goes straight to the success handler.
 */
#include "social/oauth_steps.h"

namespace social {

void OAuthProcessToken::send(const std::string& contentType, const online::Params& additionalParams, Signature signature)
{
    if (requestURL().empty())
        actionSuccessedHandler();
    else
        sendURLRequest(getURLRequest(contentType, additionalParams, signature));
}

} // namespace social
