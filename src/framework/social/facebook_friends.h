#pragma once

#include "social/facebook_mention_response_box.h"
#include "social/facebook_oauth.h"

namespace social {

/// Opens the box with the player's friends as soon as they are loaded.
class FacebookFriends : public IAPIActionListener {
public:
    explicit FacebookFriends(FacebookOAuth& facebook)
        : facebook_(facebook)
    {
    }

    /// Makes the box, which is still empty and not yet shown.
    std::shared_ptr<FacebookMentionResponseBox> load();

    void onAPIActionSucceeded(BaseAPIAction& action) override;
    void onAPIActionFailed(BaseAPIAction& action) override;

private:
    FacebookOAuth& facebook_;
    std::shared_ptr<FacebookMentionResponseBox> loading_; // kept until the friends are loaded or loading has failed
    base::Connection closing_;
};

} // namespace social
