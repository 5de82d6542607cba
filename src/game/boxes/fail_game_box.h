#pragma once

#include "boxes/base_response_box.h"
#include "rules/level.h"

namespace boxes {

/// The knight has died. He can try again, but not against the clock.
class FailGameResponseBox : public BaseResponseBox {
public:
    FailGameResponseBox(rules::ILevel& level, std::function<void()> exit);

protected:
    void initialize() override;

private:
    bool isRushMode_;
};

} // namespace boxes
