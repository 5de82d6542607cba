#include "keys/press_combination.h"

#include <utility>

namespace keys {

BaseKey::BaseKey(double now, std::uint32_t keyDown, std::uint32_t keyUp, const BaseKey& lastKey)
    : press_((lastKey.press_ | keyDown) & ~keyUp)
    , release_(keyUp)
    , actualTime_(now)
    , deltaTime_(now - lastKey.actualTime_)
{
}

PressCombination::PressCombination(
    std::uint32_t keycode, std::uint32_t keyBit, std::vector<std::uint32_t> pressCombination, double pressDuration)
    : keycode_(keycode)
    , keyBit_(keyBit)
    , pressCombination_(std::move(pressCombination))
    , pressDuration_(pressDuration)
{
}

bool PressCombination::matchCombo(std::span<const BaseKey> keySequence) const
{
    constexpr std::size_t FEWEST_EVENTS = 4;
    constexpr double TOLERANCE = 1e-9; // allows for the rounding errors of many frames
    if (keySequence.size() < FEWEST_EVENTS)
        return false;
    double gap = 0; // the time from this event to the next press
    std::size_t left = pressCombination_.size();
    for (std::size_t i = keySequence.size() - 1; i > 0 && left > 0; --i) {
        const BaseKey& key = keySequence[i];
        // When `KeyRecorder` recognises the combination, it adds a release of `keyBit_`. Earlier presses do not count
        // again.
        if (key.release() & keyBit_)
            return false;
        if (const std::uint32_t pressed = key.press() & ~keySequence[i - 1].press()) {
            if (pressed != pressCombination_[--left] || gap > pressDuration_ + TOLERANCE)
                return false;
            gap = 0;
        }
        gap += key.deltaTime();
    }
    return left == 0 && !pressCombination_.empty();
}

} // namespace keys
