#pragma once

#include "values/property.h"

#include <limits>

namespace values {

/// A number held between a minimum and a ceiling. The ceiling may lie below the maximum: a gauge shows the maximum as
/// its length and the ceiling as the part that can be filled.
class NumericProperty : public Property<double> {
public:
    static constexpr double LARGEST = std::numeric_limits<double>::max();

    /// Selects the number that a binder shows or a `DelayNumericProperty` follows, as in `&NumericProperty::maximum`.
    using Member = double (NumericProperty::*)() const;

    explicit NumericProperty(double value = 0)
        : Property(value)
    {
    }

    void setValue(double value) override;
    /// How much the value has changed since the last update.
    virtual double delta() const { return value() - oldValue(); }

    double minimum() const { return minimum_; }
    double maximum() const { return maximum_; }
    double ceiling() const { return ceiling_; }
    void setMinimum(double value);
    void setMaximum(double value);
    void setCeiling(double value);
    /// Sets all three limits, which must be in order.
    NumericProperty& setSubvalues(double minimum = 0, double ceiling = 100, double maximum = 100);

    /// Whether the ceiling follows each new maximum; that is the default.
    bool autoCeiling() const { return autoCeiling_; }
    void setAutoCeiling(bool value) { autoCeiling_ = value; }

    // The value and its limits, counted from the minimum.
    double offset() const { return value() - minimum_; }
    double rangeMax() const { return maximum_ - minimum_; }
    double rangeCeiling() const { return ceiling_ - minimum_; }

    /// Whether the value goes back to 0 after one step.
    bool isAutoClean() const { return isAutoClean_; }
    void setAutoClean(bool value) { isAutoClean_ = value; }

    /// Moves the ceiling and the value into their limits. Every change of a limit or of the value does this, but a reset
    /// doesn't: the default value may lie outside.
    void validateValue();

    bool update() override;

private:
    double minimum_ = -LARGEST;
    double maximum_ = LARGEST;
    double ceiling_ = LARGEST;
    bool autoCeiling_ = true;
    bool isAutoClean_ = false;
};

/// Cuts a number toward zero to this many decimal places.
double roundToDecimal(double value, int decimalPlace = 0);

// These make functions for `setToStringFunc`. Such a function shows `numeric`, which must outlive it.

std::function<std::string()> buildRoundUpToStringFunc(const NumericProperty& numeric, int decimalPlace = 0);
/// Shows value and maximum.
std::function<std::string()> buildDetailValuesToStringFunc(
    const NumericProperty& numeric, int decimalPlace = 0, std::string separator = " / ");
/// Shows how much of the range is filled, in percent.
std::function<std::string()> buildPercentageToStringFunc(const NumericProperty& numeric, int decimalPlace = 0, std::string suffix = "%");
/// Shows the number with commas between the thousands.
std::function<std::string()> buildSeparatorToStringFunc(const NumericProperty& numeric);

} // namespace values
