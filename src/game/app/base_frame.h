#pragma once

#include "display/stage.h"

#include <optional>

namespace app {

/// Places nodes on the stage. Start-up uses this instead of layouts.
class BaseFrame {
protected:
    explicit BaseFrame(display::Stage& stage)
        : stage_(stage)
    {
    }

    display::Stage& stage() const { return stage_; }
    double sWidth() const { return stage_.width(); }
    double sHeight() const { return stage_.height(); }

    // `objectWidth` and `objectHeight` are those of the unscaled object. If one is missing, the object's current size on
    // the stage is used.

    void alignLeft(display::Node& object, double offsetX = 0) const { object.setX(offsetX); }
    void alignRight(display::Node& object, std::optional<double> objectWidth = {}, double offsetX = 0) const;
    void alignCenter(display::Node& object, std::optional<double> objectWidth = {}, double offsetX = 0) const;
    void alignTop(display::Node& object, double offsetY = 0) const { object.setY(offsetY); }
    void alignBottom(display::Node& object, std::optional<double> objectHeight = {}, double offsetY = 0) const;
    void alignMiddle(display::Node& object, std::optional<double> objectHeight = {}, double offsetY = 0) const;

    struct Box {
        std::optional<double> width = {};
        std::optional<double> height = {};
    };
    /// Makes an object as large as fits into the box `room`, then shrinks it if it is larger than `limit`. A side that a
    /// box leaves out doesn't count. `size` is the object's size without scale.
    void fitScreen(display::Node& object, const Box& size, const Box& room, const Box& limit) const;

private:
    display::Stage& stage_;
};

} // namespace app
