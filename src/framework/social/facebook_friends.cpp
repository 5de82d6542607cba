#include "social/facebook_friends.h"

#include "social/facebook_graphic_api.h"
#include "widgets/list.h"
#include "widgets/pop_ups.h"

namespace social {

namespace {
    constexpr int MOST_FRIENDS = 500;
} // namespace

std::shared_ptr<FacebookMentionResponseBox> FacebookFriends::load()
{
    const auto box = std::make_shared<FacebookMentionResponseBox>(FacebookMentionResponseBox::Setting { .title = "Mention" });
    loading_ = box;
    closing_ = facebook_.close.connect([this] {
        if (!facebook_.token()) // the player has not signed in
            loading_.reset();
    });
    FacebookGraphicAPI::getTaggableFriends(facebook_, BaseOAuth::Silence::no, MOST_FRIENDS, {}, this);
    return box;
}

void FacebookFriends::onAPIActionSucceeded(BaseAPIAction& action)
{
    const auto box = std::exchange(loading_, nullptr);
    if (!box || box.use_count() == 1 || !widgets::PopUps::current().hasModal()) // the player no longer waits for it
        return;
    const nlohmann::json& answer = action.responseData();
    if (const auto friends = answer.find("data"); friends != answer.end()) {
        widgets::ListCollection& list = *box->list().dataProvider();
        for (const nlohmann::json& user : *friends) {
            if (user.is_object() && list.items().size() < std::size_t { MOST_FRIENDS })
                list.add(std::make_shared<FacebookUserData>(-1, nullptr, user));
        }
    }
    box->show();
}

void FacebookFriends::onAPIActionFailed(BaseAPIAction&)
{
    loading_.reset();
}

} // namespace social
