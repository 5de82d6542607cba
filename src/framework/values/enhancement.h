#pragma once

#include "cycle/node_cycle.h"
#include "values/numeric_property.h"

namespace values {

/// Something that an object can do or withstand for a while. Its code is a single bit.
class BaseEnhancement : public cycle::NodeCycle {
public:
    /// Any new enhancement can replace an active one of priority `YIELDING`, and none can replace one of priority `FIXED`.
    /// With any other priority, an active enhancement can be replaced only by one of higher priority.
    static constexpr int YIELDING = 0;
    static constexpr int FIXED = -1;

    explicit BaseEnhancement(std::uint32_t code, int priority = FIXED, std::function<void()> performFunc = {})
        : performFunc(std::move(performFunc))
        , code_(code)
        , priority_(priority)
    {
    }

    std::uint32_t code() const { return code_; }
    int priority() const { return priority_; }

    void reverseActivate() { setActivated(!isActivated()); }

    /// Called in each step in which the enhancement is active.
    std::function<void()> performFunc;
    /// Makes a function that adds `regenRatePerFrame` to the property in each step. The property must outlive the
    /// enhancement.
    static std::function<void()> RegenerateFunc(NumericProperty& target, double regenRatePerFrame);

    bool update() override;

private:
    std::uint32_t code_;
    int priority_;
};

/// The enhancements of an object, one for each bit.
class EnhancementCollection : public cycle::NodeCycle {
public:
    /// Sets the enhancement for its code. Returns false if the active one with this code can't be replaced. A new
    /// enhancement takes effect in the next update.
    bool setEnhancement(std::unique_ptr<BaseEnhancement> value);
    BaseEnhancement* getEnhancement(std::uint32_t enhancementCode) const;

    // These switch bits on or off at once. A bit without an enhancement stays on only until the next update.
    void activate(std::uint32_t enhancementCode) { setActivate(enhancementCode, true); }
    void deactivate(std::uint32_t enhancementCode) { setActivate(enhancementCode, false); }
    void reverseActivate(std::uint32_t enhancementCode) { setActivate(enhancementCode, !getActivated(enhancementCode)); }
    void activateAll();
    void deactivateAll();

    /// Whether any of these bits is on.
    bool getActivated(std::uint32_t enhancementCode) const { return currentActivatedEnhancement_ & enhancementCode; }
    bool hasActivatedEnhancement() const { return currentActivatedEnhancement_ != 0; }
    std::uint32_t currentActivatedEnhancement() const { return currentActivatedEnhancement_; }

    bool update() override;

private:
    void setActivate(std::uint32_t enhancementCode, bool value);

    std::vector<std::unique_ptr<BaseEnhancement>> enhancements_;
    std::uint32_t currentActivatedEnhancement_ = 0;
};

} // namespace values
