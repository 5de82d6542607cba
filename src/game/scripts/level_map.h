#pragma once

#include "ui/simple_top_down_map.h"

namespace scripts {

/// The small map of a level, which fills while the knight explores.
class LevelMap final : public ui::SimpleTopDownMap {
public:
    LevelMap();

    /// Marks the knight's place. Call it once a displayed frame.
    void follow(base::Point knight);

private:
    int framesSinceMark_ = 0;
};

} // namespace scripts
