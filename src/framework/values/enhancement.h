#pragma once

#include "cycle/node_cycle.h"
#include "values/numeric_property.h"

namespace values {

/// Something that an object can do or withstand for a while, named by one bit.
class BaseEnhancement : public cycle::NodeCycle {
public:
    /// While it is active an enhancement of the lowest priority yields to any other, one of priority `FIXED` to none, and
    /// every other one to higher priorities only.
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
    /// Makes a function that adds so much to the property in each step. The property must outlive the enhancement.
    static std::function<void()> RegenerateFunc(NumericProperty& target, double regenRatePerFrame);

    bool update() override;

private:
    std::uint32_t code_;
    int priority_;
};

/// The enhancements of an object, one for each bit.
class EnhancementCollection : public cycle::NodeCycle {
public:
    /// Sets an enhancement; false if the one in its place does not yield. A new enhancement counts from the next update on.
    bool setEnhancement(std::unique_ptr<BaseEnhancement> value);
    BaseEnhancement* getEnhancement(std::uint32_t enhancementCode) const;

    // Switch bits on or off at once. A bit without an enhancement stays on until the next update only.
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
