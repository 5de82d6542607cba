/*
 * Keeps a number between two bounds and, in `Scale`, presents it in whole units. Changes by value,
 * ratio or step end in `setValue`, which clamps, stores and then calls the hook. `Scale` stores
 * the clamped value uncut and cuts it on reading, so small additions to the stored value are not
 * lost.
 */
#include "base/range.h"

#include "base/numbers.h"

namespace base {

namespace {

    // If either number is NaN, so is the result. With `std::max` and `std::min` that would depend on the order.
    double larger(double a, double b) { return std::isnan(a) || std::isnan(b) ? std::nan("") : std::fmax(a, b); }
    double smaller(double a, double b) { return std::isnan(a) || std::isnan(b) ? std::nan("") : std::fmin(a, b); }

} // namespace

Range::Range(double value, double minimum, double maximum)
    : minimum_(std::isnan(minimum) ? 0 : minimum)
    , maximum_(std::isnan(maximum) ? value : maximum)
{
    setValue(value);
}

void Range::setValue(double value)
{
    // The maximum is applied last, so it wins when the bounds are crossed: value 5 with bounds 8
    // and 3 becomes 8, then 3.
    const double clamped = smaller(larger(minimum_, value), maximum_);
    if (clamped == value_)
        return;
    value_ = clamped;
    if (onChangeValueFunc)
        onChangeValueFunc();
}

Scale::Scale(double value, double minimum, double maximum, double measurementUnit)
    : measurementUnit_(std::isnan(measurementUnit) ? 1 : measurementUnit)
{
    // The bounds come before the value, since `setValue` clamps against them. They are cut with
    // `measurementUnit_`, which is already set here.
    setMaximum(std::isnan(maximum) ? value : maximum);
    if (!std::isnan(minimum))
        setMinimum(minimum);
    setValue(value);
}

int Scale::step() const
{
    return toInt32(storedValue() / measurementUnit_);
}

double Scale::quantised(double value) const
{
    return toInt32(value / measurementUnit_) * measurementUnit_;
}

} // namespace base
