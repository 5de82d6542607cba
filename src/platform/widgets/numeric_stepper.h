#pragma once

#include "widgets/button.h"
#include "widgets/text_input.h"

namespace widgets {

/// A number between two buttons that make it smaller and larger.
class NumericStepper : public Control {
public:
    /// The style name of the field that shows the number.
    static constexpr const char* TEXT_INPUT = "numeric-stepper-text-input";

    NumericStepper();

    std::type_index styleClass() const override { return typeid(NumericStepper); }

    double value() const { return value_; }
    /// Sets the value, kept within the limits.
    void setValue(double value);
    void setMinimum(double value);
    void setMaximum(double value);
    void setStep(double value) { step_ = value; }
    base::Signal<> changed;

    Button& decrementButton() { return *decrement_; }
    Button& incrementButton() { return *increment_; }
    TextInput& textInput() { return *input_; }

    const display::Access* findAccess(display::Property property) const override;

protected:
    void refresh() override;
    void onChildResized(Control&) override { invalidate(); }

private:
    std::shared_ptr<Button> decrement_;
    std::shared_ptr<TextInput> input_;
    std::shared_ptr<Button> increment_;
    std::vector<base::Connection> listening_;
    double value_ = 0;
    double minimum_ = 0;
    double maximum_ = 100;
    double step_ = 1;
};

} // namespace widgets
