#pragma once

#include "base/numbers.h"
#include "base/signal.h"
#include "cycle/cycle.h"

#include <functional>
#include <string>

namespace values {

inline std::string toText(bool value) { return value ? "true" : "false"; }
inline std::string toText(double value) { return base::numberText(value); }

/// A value that others watch. Labels and gauges bound to it follow at most once per step, and only after a change.
template <class Value>
class Property : public cycle::Cycle {
public:
    explicit Property(Value value = {})
        : defaultValue_(value)
        , value_(value)
    {
    }

    Value value() const { return value_; }
    virtual void setValue(Value value)
    {
        if (value == value_)
            return;
        value_ = value;
        hasChanged_ = true;
    }

    /// Restored by a reset.
    Value defaultValue() const { return defaultValue_; }
    void setDefaultValue(Value value) { defaultValue_ = value; }

    /// The text after the prefix; none: the value itself.
    void setToStringFunc(std::function<std::string()> value) { toStringFunc_ = std::move(value); }
    void setPrefix(std::string value) { prefix_ = std::move(value); }
    std::string toString() const { return prefix_ + (toStringFunc_ ? toStringFunc_() : toText(value_)); }

    /// Calls the function now and after each step that changed the value, as long as the connection is kept.
    base::Connection addBinder(std::function<void()> refresh)
    {
        refresh();
        return binders_.connect(std::move(refresh));
    }

    void reset(std::string_view type = {}) override
    {
        cycle::Cycle::reset(type);
        value_ = defaultValue_;
        hasChanged_ = true;
    }

    bool update() override
    {
        updateValues();
        if (hasChanged_)
            binders_();
        hasChanged_ = false;
        return true;
    }

protected:
    /// Works out the new value of this step.
    virtual void updateValues() { }

    void writeValue(Value value) { value_ = value; }
    /// The binders are called, whether the value itself is another one or not.
    void markChanged() { hasChanged_ = true; }

private:
    Value defaultValue_;
    Value value_;
    bool hasChanged_ = false;
    std::string prefix_;
    std::function<std::string()> toStringFunc_;
    base::Signal<> binders_;
};

using BooleanProperty = Property<bool>;

} // namespace values
