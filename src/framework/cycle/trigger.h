#pragma once

#include <functional>
#include <utility>

namespace cycle {

/// Says whether it is armed, whether its condition holds, and what happens then. Its owner asks and lets it happen.
class ITrigger {
public:
    virtual ~ITrigger() = default;

    virtual bool isTriggered() const = 0;
    virtual bool isConditionValid() const = 0;
    virtual void perform() = 0;

    bool isDue() const { return isTriggered() && isConditionValid(); }
};

/// Armed by a switch. Without a condition it is always valid.
class SwitchTrigger : public ITrigger {
public:
    enum class Switch {
        off,
        on
    };
    explicit SwitchTrigger(std::function<void()> perform = {}, std::function<bool()> isConditionValid = {}, Switch state = Switch::on)
        : performFunc_(std::move(perform))
        , isConditionValidFunc_(std::move(isConditionValid))
        , isTriggered_(state == Switch::on)
    {
    }

    bool isTriggered() const override { return isTriggered_; }
    void switchOn() { isTriggered_ = true; }
    void switchOff() { isTriggered_ = false; }

    bool isConditionValid() const override { return !isConditionValidFunc_ || isConditionValidFunc_(); }
    void perform() override
    {
        if (performFunc_)
            performFunc_();
    }

private:
    std::function<void()> performFunc_;
    std::function<bool()> isConditionValidFunc_;
    bool isTriggered_;
};

} // namespace cycle
