#pragma once

#include "base/numbers.h"
#include "cycle/cycle.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace values {

class BaseProperty;

/// Shows a property in one place.
class IBinder {
public:
    virtual ~IBinder() = default;

    /// Shows the property, unless it is disposed. Returns false if the place no longer exists; the property then removes the
    /// binder.
    virtual bool refresh(const BaseProperty& property) = 0;
};

/// The part of a property that does not depend on the type of its value: a text, and the binders that show it. An update
/// refreshes the binders only after a change.
class BaseProperty : public cycle::Cycle {
public:
    bool hasChanged() const { return hasChanged_; }
    void setHasChanged(bool value) { hasChanged_ = value; }

    const std::string& prefix() const { return prefix_; }
    void setPrefix(std::string value) { prefix_ = std::move(value); }
    const std::string& suffix() const { return suffix_; }
    void setSuffix(std::string value) { suffix_ = std::move(value); }
    /// Sets the function that turns the value into a text. Without it the text is the plain value.
    void setToStringFunc(std::function<std::string()> value) { toStringFunc_ = std::move(value); }
    std::string toString() const { return prefix_ + (toStringFunc_ ? toStringFunc_() : defaultToStringFunc()) + suffix_; }

    /// Adds a binder. It shows the property at once and after each change.
    void addBinder(std::shared_ptr<IBinder> binder);
    /// Removes a binder, which may change the order of the others.
    void removeBinder(const IBinder& binder);
    void removeAllBinders() { binders_.clear(); }
    /// Refreshes the binders, from the last to the first.
    void refreshBinders();

    void dispose() override;

protected:
    virtual std::string defaultToStringFunc() const = 0;

private:
    bool hasChanged_ = false;
    std::string prefix_;
    std::string suffix_;
    std::function<std::string()> toStringFunc_;
    std::vector<std::shared_ptr<IBinder>> binders_;
};

inline std::string toText(bool value) { return value ? "true" : "false"; }
inline std::string toText(double value) { return base::numberText(value); }

template <class Value>
class Property : public BaseProperty {
public:
    explicit Property(Value value = {})
        : defaultValue_(value)
        , oldValue_(value)
        , value_(value)
    {
    }

    Value value() const { return value_; }
    virtual void setValue(Value value)
    {
        if (value == value_)
            return;
        value_ = value;
        setHasChanged(true);
    }

    /// The value at the last update or reset.
    Value oldValue() const { return oldValue_; }

    /// The value that a reset restores.
    Value defaultValue() const { return defaultValue_; }
    void setDefaultValue(Value value) { defaultValue_ = value; }

    void reset(Reset type = {}) override
    {
        BaseProperty::reset(type);
        restoreValue();
    }

    bool update() override
    {
        const Work work(work_);
        updateValues();
        if (work.isInterrupted())
            return false;
        if (hasChanged()) {
            refreshBinders();
            if (work.isInterrupted())
                return false;
            oldValue_ = value_;
        }
        setHasChanged(false);
        return true;
    }

protected:
    /// Works out the new value of this step.
    virtual void updateValues() { }
    std::string defaultToStringFunc() const override { return toText(value_); }

    void writeValue(Value value) { value_ = value; }
    void restoreValue()
    {
        oldValue_ = value_ = defaultValue_;
        setHasChanged(true);
    }

private:
    Value defaultValue_;
    Value oldValue_;
    Value value_;
};

using BooleanProperty = Property<bool>;

} // namespace values
