#pragma once

#include "base/interruptible.h"

#include <functional>
#include <utility>

namespace cycle {

/// An action with a condition. Its owner calls `perform` when `isDue` returns true.
class ITrigger {
public:
    virtual ~ITrigger() = default;

    virtual bool isTriggered() const = 0;
    virtual bool isConditionValid() const = 0;
    virtual void perform() = 0;

    bool isDue() const { return isTriggered() && isConditionValid(); }
};

/// A trigger made of three functions. Without them it is always due, and does nothing.
class BaseTrigger : public ITrigger {
public:
    explicit BaseTrigger(
        std::function<bool()> isTriggeredFunc = {}, std::function<bool()> isConditionValidFunc = {}, std::function<void()> performFunc = {})
        : isTriggeredFunc_(std::move(isTriggeredFunc))
        , isConditionValidFunc_(std::move(isConditionValidFunc))
        , performFunc_(std::move(performFunc))
    {
    }

    static bool alwaysTrue() { return true; }
    static bool alwaysFalse() { return false; }

    bool isTriggered() const override { return !isTriggeredFunc_ || isTriggeredFunc_(); }
    bool isConditionValid() const override { return !isConditionValidFunc_ || isConditionValidFunc_(); }
    void perform() override
    {
        if (performFunc_)
            performFunc_();
    }

private:
    std::function<bool()> isTriggeredFunc_;
    std::function<bool()> isConditionValidFunc_;
    std::function<void()> performFunc_;
};

/// A trigger that can be switched on and off.
class SwitchTrigger : public BaseTrigger {
public:
    enum class Switch {
        off,
        on
    };
    explicit SwitchTrigger(std::function<void()> perform = {}, std::function<bool()> isConditionValid = {}, Switch state = Switch::on)
        : BaseTrigger({}, std::move(isConditionValid), std::move(perform))
        , isTriggered_(state == Switch::on)
    {
    }

    bool isTriggered() const override { return isTriggered_; }
    void setTriggered(bool value) { isTriggered_ = value; }
    void switchOn() { setTriggered(true); }
    void switchOff() { setTriggered(false); }

protected:
    using Work = base::Interruptible::Work;
    base::Interruptible work_; ///< notices when a function destroys the trigger

private:
    bool isTriggered_;
};

} // namespace cycle
