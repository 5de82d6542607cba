#pragma once

#include "social/base_api_action.h"
#include "social/base_oauth.h"

namespace social {

/// An API call that first needs the player's permission. Without it nothing is sent, and the listener is not called.
class AuthorizedAction : public BaseAPIAction {
public:
    using BaseAPIAction::BaseAPIAction;

protected:
    void whenAuthorized(BaseOAuth::Silence silence, std::function<void()> send);

private:
    base::Connection closing_;
};

} // namespace social
