#pragma once

#include "display/stage.h"

#include <optional>

namespace app {

/// What is shown before there are layouts: it is placed on the stage by hand.
class BaseFrame {
protected:
    explicit BaseFrame(display::Stage& stage)
        : stage_(stage)
    {
    }

    display::Stage& stage() const { return stage_; }
    double sWidth() const { return stage_.width(); }
    double sHeight() const { return stage_.height(); }

    // The size of an object is told before its scale; untold, it is what the object takes on the stage.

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
    /// Makes it as large as fits into the smallest box, keeping its shape; the largest box then shrinks what is beyond it.
    void fitScreen(display::Node& object, const Box& size, const Box& smallest, const Box& largest) const;

private:
    display::Stage& stage_;
};

} // namespace app
