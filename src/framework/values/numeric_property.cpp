#include "values/numeric_property.h"

#include "base/numbers.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace values {

void NumericProperty::setValue(double value)
{
    Property::setValue(value);
    validateValue();
}

void NumericProperty::validateValue()
{
    // Written so that NaN becomes the upper limit.
    ceiling_ = std::max(minimum_, ceiling_ < maximum_ ? ceiling_ : maximum_);
    writeValue(std::max(minimum_, value() < ceiling_ ? value() : ceiling_));
}

void NumericProperty::setMinimum(double value)
{
    if (value == minimum_)
        return;
    minimum_ = std::min(value, maximum_);
    validateValue();
    markChanged();
}

void NumericProperty::setMaximum(double value)
{
    value = std::max(value, minimum_);
    if (value == maximum_)
        return;
    maximum_ = value;
    setCeiling(value);
    validateValue();
    markChanged();
}

void NumericProperty::setCeiling(double value)
{
    if (value == ceiling_)
        return;
    ceiling_ = value;
    validateValue();
    markChanged();
}

NumericProperty& NumericProperty::setSubvalues(double minimum, double ceiling, double maximum)
{
    if (minimum > ceiling || ceiling > maximum)
        throw std::logic_error("The limits of a property must be in order.");
    if (minimum > maximum_) {
        setMaximum(maximum);
        setMinimum(minimum);
    } else {
        setMinimum(minimum);
        setMaximum(maximum);
    }
    setCeiling(ceiling);
    return *this;
}

double roundToDecimal(double value, int decimalPlace)
{
    const double factor = std::pow(10, decimalPlace);
    return base::toInt32(value * factor) / factor;
}

std::function<std::string()> buildDetailValuesToStringFunc(const NumericProperty& numeric, int decimalPlace, std::string separator)
{
    return [&numeric, decimalPlace, separator = std::move(separator)] {
        return toText(roundToDecimal(numeric.value(), decimalPlace)) + separator + toText(roundToDecimal(numeric.maximum(), decimalPlace));
    };
}

std::function<std::string()> buildSeparatorToStringFunc(const NumericProperty& numeric)
{
    return [&numeric] {
        std::string text = std::to_string(base::toInt32(numeric.value()));
        for (int place = int(text.size()) - 3; place > 0 && text[place - 1] != '-'; place -= 3)
            text.insert(place, ",");
        return text;
    };
}

} // namespace values
