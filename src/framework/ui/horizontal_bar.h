#pragma once

#include "display/container.h"
#include "display/quad.h"
#include "values/binders.h"

namespace ui {

/// A gauge that fills from the left: a frame, a darkened track, and the bar over it.
class HorizontalBar : public display::Container, public values::IVisualNumeric {
public:
    HorizontalBar(double width, double height, double padding, std::uint32_t frameColor, std::uint32_t barColor);

    double value() const override { return value_; }
    void setValue(double value) override;
    double delayValue() const override { return delayValue_; }
    void setDelayValue(double value) override { delayValue_ = value; }
    double maximum() const override { return maximum_; }
    void setMaximum(double value) override;
    double ceiling() const override { return ceiling_; }
    void setCeiling(double value) override { ceiling_ = value; }

private:
    void fill();

    std::shared_ptr<display::Quad> bar_;
    double value_ = 100;
    double delayValue_ = 100;
    double maximum_ = 100;
    double ceiling_ = 100;
};

} // namespace ui
