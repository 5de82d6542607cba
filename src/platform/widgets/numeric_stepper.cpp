#include "widgets/numeric_stepper.h"

#include "base/numbers.h"

namespace widgets {

NumericStepper::NumericStepper()
    : decrement_(std::make_shared<Button>("-"))
    , input_(std::make_shared<TextInput>())
    , increment_(std::make_shared<Button>("+"))
{
    input_->styleNames().add(TEXT_INPUT);
    input_->setEditable(false);
    listening_.push_back(decrement_->triggered.connect([this] { setValue(value_ - step_); }));
    listening_.push_back(increment_->triggered.connect([this] { setValue(value_ + step_); }));
    addChild(decrement_);
    addChild(input_);
    addChild(increment_);
}

void NumericStepper::setValue(double value)
{
    value = std::clamp(value, minimum_, std::max(minimum_, maximum_));
    if (value == value_)
        return;
    value_ = value;
    invalidate();
    changed();
}

void NumericStepper::setMinimum(double value)
{
    minimum_ = value;
    setValue(value_);
}

void NumericStepper::setMaximum(double value)
{
    maximum_ = value;
    setValue(value_);
}

void NumericStepper::refresh()
{
    input_->setText(base::numberText(value_));
    double x = 0, height = 0;
    for (Control* part : std::initializer_list<Control*> { decrement_.get(), input_.get(), increment_.get() }) {
        part->setEnabled(isEnabled());
        part->validate();
        part->setPosition(x, 0);
        x += part->width();
        height = std::max(height, part->height());
    }
    setMeasuredSize(x, height);
}

const display::Access* NumericStepper::findAccess(display::Property property) const
{
    static constexpr display::Access TABLE[] = {
        display::member<&NumericStepper::value, &NumericStepper::setValue>(display::Property::value),
    };
    const display::Access* own = display::find(TABLE, property);
    return own ? own : Control::findAccess(property);
}

} // namespace widgets
