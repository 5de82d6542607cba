#pragma once

#include "widgets/control.h"
#include "widgets/layout.h"

namespace widgets {

/// Shows the progress of something as a bar.
class ProgressBar : public Control {
public:
    explicit ProgressBar(Direction direction = Direction::horizontal)
        : direction_(direction)
    {
    }

    std::type_index styleClass() const override { return typeid(ProgressBar); }

    Direction direction() const { return direction_; }
    double value() const { return value_; }
    void setValue(double value) { change(value_, value); }
    void setMinimum(double value) { change(minimum_, value); }
    void setMaximum(double value) { change(maximum_, value); }

    /// The pictures of a bar. The fill is never shorter than its original length.
    struct Skins {
        std::shared_ptr<display::Node> background = {};
        std::shared_ptr<display::Node> fill = {};
    };
    void setSkins(Skins enabled, Skins disabled);

protected:
    void refresh() override;

private:
    Direction direction_;
    double value_ = 0;
    double minimum_ = 0;
    double maximum_ = 1;
    Skins enabled_;
    Skins disabled_;
    base::Point shortestFill_;
};

} // namespace widgets
