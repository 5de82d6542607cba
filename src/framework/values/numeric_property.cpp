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
    // This is written so that NaN becomes the upper limit.
    ceiling_ = std::max(minimum_, ceiling_ < maximum_ ? ceiling_ : maximum_);
    writeValue(std::max(minimum_, value() < ceiling_ ? value() : ceiling_));
}

void NumericProperty::setMinimum(double value)
{
    if (value == minimum_)
        return;
    minimum_ = value < maximum_ ? value : maximum_; // NaN becomes the maximum
    validateValue();
    setHasChanged(true);
}

void NumericProperty::setMaximum(double value)
{
    value = value > minimum_ ? value : minimum_;
    if (value == maximum_)
        return;
    maximum_ = value;
    if (autoCeiling_)
        setCeiling(value);
    validateValue();
    setHasChanged(true);
}

void NumericProperty::setCeiling(double value)
{
    if (value == ceiling_)
        return;
    ceiling_ = value;
    validateValue();
    setHasChanged(true);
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

bool NumericProperty::update()
{
    if (!Property::update())
        return false;
    if (isAutoClean_)
        setValue(0);
    return true;
}

double roundToDecimal(double value, int decimalPlace)
{
    const double factor = std::pow(10, decimalPlace);
    return base::toInt32(value * factor) / factor;
}

std::function<std::string()> buildRoundUpToStringFunc(const NumericProperty& numeric, int decimalPlace)
{
    return [&numeric, decimalPlace] { return toText(roundToDecimal(numeric.value(), decimalPlace)); };
}

std::function<std::string()> buildDetailValuesToStringFunc(const NumericProperty& numeric, int decimalPlace, std::string separator)
{
    return [&numeric, decimalPlace, separator = std::move(separator)] {
        return toText(roundToDecimal(numeric.value(), decimalPlace)) + separator + toText(roundToDecimal(numeric.maximum(), decimalPlace));
    };
}

std::function<std::string()> buildPercentageToStringFunc(const NumericProperty& numeric, int decimalPlace, std::string suffix)
{
    return [&numeric, decimalPlace, suffix = std::move(suffix)] {
        const double range = numeric.rangeMax();
        return toText(range == 0 ? 0 : roundToDecimal(numeric.offset() / range * 100, decimalPlace)) + suffix;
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
