#pragma once

#include "actors/level_object.h"

#include <memory>

namespace display {
class Image;
}

namespace stage {

/// A figure that has waited for the end of a fight. He stands up like a page of a pop-up book, throws confetti and jumps for
/// joy.
class Guest : public actors::LevelObject {
public:
    /// He stands up where the picture is, `delay` seconds after he was switched on.
    Guest(rules::ILevel& level, std::shared_ptr<display::Image> picture, double delay);

    void setActivated(bool value) override;
    bool update() override;

private:
    void throwConfetti();

    std::shared_ptr<display::Image> picture_;
    double delay_;
    double time_ = 0; ///< seconds since he was switched on
};

} // namespace stage
