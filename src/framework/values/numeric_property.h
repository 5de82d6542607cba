#pragma once

#include "values/property.h"

#include <limits>

namespace values {

/// A number held between a minimum and a ceiling. The ceiling may lie below the maximum: a gauge shows the maximum as
/// its length and the ceiling as the part that can be filled.
class NumericProperty : public Property<double> {
public:
    static constexpr double LARGEST = std::numeric_limits<double>::max();

    using Property::Property;

    void setValue(double value) override;

    double minimum() const { return minimum_; }
    double maximum() const { return maximum_; }
    double ceiling() const { return ceiling_; }
    void setMinimum(double value);
    /// Takes the ceiling with it.
    void setMaximum(double value);
    void setCeiling(double value);
    /// All three; they must be in order.
    NumericProperty& setSubvalues(double minimum = 0, double ceiling = 100, double maximum = 100);

private:
    void validateValue();

    double minimum_ = -LARGEST;
    double maximum_ = LARGEST;
    double ceiling_ = LARGEST;
};

/// Cuts toward zero to so many decimal places.
double roundToDecimal(double value, int decimalPlace = 0);

// Texts of a property for `setToStringFunc`, also of another one. The property must outlive them.
std::function<std::string()> buildDetailValuesToStringFunc(
    const NumericProperty& numeric, int decimalPlace = 0, std::string separator = " / ");
/// Thousands parted by commas.
std::function<std::string()> buildSeparatorToStringFunc(const NumericProperty& numeric);

} // namespace values
