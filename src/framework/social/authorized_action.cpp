#include "social/authorized_action.h"

namespace social {

void AuthorizedAction::whenAuthorized(BaseOAuth::Silence silence, std::function<void()> send)
{
    if (!oauth())
        return;
    const auto self = std::static_pointer_cast<AuthorizedAction>(shared_from_this());
    closing_ = oauth()->close.connect([self, send = std::move(send)] {
        self->closing_.disconnect();
        if (self->oauth()->token())
            send();
    });
    if (!oauth()->start(silence))
        closing_.disconnect();
}

} // namespace social
