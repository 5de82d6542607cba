#pragma once

#include "values/property.h"

#include <limits>

namespace values {

/// A number held between a minimum and a ceiling. The ceiling may lie below the maximum: a gauge shows the maximum as
/// its length and the ceiling as the part that can be filled.
class NumericProperty : public Property<double> {
public:
    static constexpr double LARGEST = std::numeric_limits<double>::max();

    /// One of its numbers, as `&NumericProperty::maximum`: binders and followers can take any.
    using Member = double (NumericProperty::*)() const;

    explicit NumericProperty(double value = 0)
        : Property(value)
    {
    }

    void setValue(double value) override;
    /// The change since the end of the last step that changed the value.
    virtual double delta() const { return value() - oldValue(); }

    double minimum() const { return minimum_; }
    double maximum() const { return maximum_; }
    double ceiling() const { return ceiling_; }
    void setMinimum(double value);
    void setMaximum(double value);
    void setCeiling(double value);
    /// All three; they must be in order.
    NumericProperty& setSubvalues(double minimum = 0, double ceiling = 100, double maximum = 100);

    /// The ceiling goes along with each new maximum; that is the default.
    bool autoCeiling() const { return autoCeiling_; }
    void setAutoCeiling(bool value) { autoCeiling_ = value; }

    // Counted from the minimum.
    double offset() const { return value() - minimum_; }
    double rangeMax() const { return maximum_ - minimum_; }
    double rangeCeiling() const { return ceiling_ - minimum_; }

    /// The value is shown for one step and then goes back to 0.
    bool isAutoClean() const { return isAutoClean_; }
    void setAutoClean(bool value) { isAutoClean_ = value; }

    /// Brings ceiling and value between their limits; each change of a limit or of the value does so. What a reset restores
    /// may lie outside.
    void validateValue();

    bool update() override;

private:
    double minimum_ = -LARGEST;
    double maximum_ = LARGEST;
    double ceiling_ = LARGEST;
    bool autoCeiling_ = true;
    bool isAutoClean_ = false;
};

/// Cuts toward zero to so many decimal places.
double roundToDecimal(double value, int decimalPlace = 0);

// Texts for `setToStringFunc`, also of another property than the one they read, which must outlive them.

std::function<std::string()> buildRoundUpToStringFunc(const NumericProperty& numeric, int decimalPlace = 0);
/// Value and maximum.
std::function<std::string()> buildDetailValuesToStringFunc(
    const NumericProperty& numeric, int decimalPlace = 0, std::string separator = " / ");
/// How much of its range is filled.
std::function<std::string()> buildPercentageToStringFunc(const NumericProperty& numeric, int decimalPlace = 0, std::string suffix = "%");
/// Thousands parted by commas.
std::function<std::string()> buildSeparatorToStringFunc(const NumericProperty& numeric);

} // namespace values
