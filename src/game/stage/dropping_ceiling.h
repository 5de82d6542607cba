#pragma once

#include "actors/base_animated_object.h"

namespace stage {

/// A solid block that creeps down, and crushes what it can't push away.
class DroppingCeilingObject : public actors::BaseAnimatedObject {
public:
    DroppingCeilingObject(rules::ILevel& level, base::Point place);

    bool update() override;
};

} // namespace stage
