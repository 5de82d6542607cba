#pragma once

#include <cmath>
#include <functional>

namespace base {

/// A number held between two bounds. It is clamped when it is set, not when a bound moves.
class Range {
public:
    /// If no maximum is given, it is `value`. If no minimum is given, it is 0.
    explicit Range(double value, double minimum = std::nan(""), double maximum = std::nan(""));
    virtual ~Range() = default;

    double minimum() const { return minimum_; }
    virtual void setMinimum(double minimum) { minimum_ = minimum; }

    double maximum() const { return maximum_; }
    virtual void setMaximum(double maximum) { maximum_ = maximum; }

    virtual double value() const { return value_; }
    void setValue(double value);

    /// The place of the value between its bounds, 0 to 1; NaN when the bounds are equal.
    double ratio() const { return (value() - minimum_) / (maximum_ - minimum_); }
    void setRatio(double ratio) { setValue(ratio * (maximum_ - minimum_) + minimum_); }

    /// Called after every change of the stored value.
    std::function<void()> onChangeValueFunc;

protected:
    Range() = default;
    double storedValue() const { return value_; }

private:
    double minimum_ = 0;
    double value_ = 0;
    double maximum_ = 0;
};

/// A range that is measured in units, such as half stars. Its bounds and `value()` are cut to whole units, but the stored
/// value is not.
class Scale : public Range {
public:
    explicit Scale(double value, double minimum = std::nan(""), double maximum = std::nan(""), double measurementUnit = 1);

    double measurementUnit() const { return measurementUnit_; }
    void setMinimum(double minimum) override { Range::setMinimum(quantised(minimum)); }
    void setMaximum(double maximum) override { Range::setMaximum(quantised(maximum)); }
    double value() const override { return quantised(storedValue()); }

    /// The number of whole units.
    int step() const;
    void setStep(int step) { setValue(step * measurementUnit_); }

private:
    double quantised(double value) const;

    double measurementUnit_;
};

} // namespace base
