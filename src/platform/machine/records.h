#pragma once

#include "base/time.h"
#include "machine/stores.h"

#include <functional>
#include <optional>
#include <stdexcept>
#include <string>
#include <type_traits>

namespace machine {

/// One value of a named store. The store is called `name`, and the value in it is called `type`. If nothing is stored yet,
/// `value()` stores the default. `setValue` saves the new value at once. T is bool, int, double or std::string.
template <class T>
class BaseRecord {
public:
    BaseRecord(const std::string& name, std::string type, std::optional<T> defaultValue = std::nullopt)
        : name_(name)
        , type_(std::move(type))
        , defaultValue_(std::move(defaultValue))
    {
    }
    virtual ~BaseRecord() = default;

    bool hasRecord() const { return store().hasProperty(type_); }

    /// The stored value, or else the default, or else `T {}`.
    T value()
    {
        if (const auto stored = store().template get<Stored>(type_))
            return static_cast<T>(*stored);
        const std::optional<T> initial = defaultValue();
        if (initial && !hasRecord())
            setValue(*initial);
        return initial.value_or(T {});
    }

    virtual void setValue(T value)
    {
        store().set(type_, StoredValue(static_cast<Stored>(std::move(value))));
        store().flush();
    }

    /// If set, this function makes the default whenever it is needed, in place of a fixed one.
    std::function<T()> defaultValueFactory;

    std::optional<T> defaultValue() const { return defaultValueFactory ? std::optional<T>(defaultValueFactory()) : defaultValue_; }
    /// Changes the default. Throws if there is a factory for it.
    void setDefaultValue(T value)
    {
        defaultValue_ = defaultValueFactory ? defaultValueFactory() : std::move(value);
        if (defaultValueFactory)
            throw std::logic_error("[Quarn] There is already a value factory that will replace this value.");
    }

    /// Removes the value from the store. The next flush saves the change.
    void clear() { store().remove(type_); }

private:
    using Stored = std::conditional_t<std::is_same_v<T, bool> || std::is_same_v<T, std::string>, T, double>;

    NamedStore& store() const { return Stores::current().open(name_); }

    std::string name_;
    std::string type_;
    std::optional<T> defaultValue_;
};

/// A date, in milliseconds since 1970. By default it is set to the current time when it is first read.
class DateRecord : public BaseRecord<double> {
public:
    enum class Default {
        now,
        none
    };
    DateRecord(const std::string& name, std::string type, Default initial = Default::now)
        : BaseRecord(name, std::move(type))
    {
        if (initial == Default::now)
            defaultValueFactory = [] { return static_cast<double>(base::wallClock()); };
    }

    /// The number of days that have passed since this date, including fractions.
    double spanDays() { return (static_cast<double>(base::wallClock()) - value()) / 86400000; }
    void setToday() { setValue(static_cast<double>(base::wallClock())); }
};

/// A setting that takes effect when it is stored.
template <class T>
class SettingRecord : public BaseRecord<T> {
public:
    SettingRecord(const std::string& name, std::string type, T defaultValue, std::function<void()> applySettingFunc = {})
        : BaseRecord<T>(name, std::move(type), std::move(defaultValue))
        , applySettingFunc(std::move(applySettingFunc))
    {
    }

    void setValue(T value) override
    {
        BaseRecord<T>::setValue(std::move(value));
        applySetting();
    }
    void applySetting() const
    {
        if (applySettingFunc)
            applySettingFunc();
    }

    std::function<void()> applySettingFunc;
};

/// Gives access to all properties of a named store.
class ObjectRecord {
public:
    explicit ObjectRecord(const std::string& name);
    virtual ~ObjectRecord() = default;

    bool hasRecord() const { return !store().properties().empty(); }
    bool hasProperty(const std::string& name) const { return store().hasProperty(name); }

    /// The property, or `defaultValue` if it is missing or of another type. The default is then stored.
    template <class T>
    T getProperty(const std::string& name, T defaultValue)
    {
        if (const auto stored = store().get<T>(name))
            return *stored;
        setProperty(name, StoredValue(defaultValue));
        return defaultValue;
    }

    virtual void setProperty(const std::string& name, StoredValue value);
    /// Removes a property from the store. The next flush saves the change.
    void removeProperty(const std::string& name) { store().remove(name); }
    virtual void clear();

protected:
    NamedStore& store() const { return Stores::current().open(name_); }

private:
    std::string name_;
};

} // namespace machine
