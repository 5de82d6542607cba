#pragma once

#include "machine/records.h"

#include <cstdint>

namespace keys {

/// Which keyboard layout the player has chosen.
class FixedKeyboardRecord : public machine::BaseRecord<int> {
public:
    static constexpr const char* RECORD_KEY = "keyboardSetting";
    static constexpr int LEFT_HAND = 1; // arrows
    static constexpr int RIGHT_HAND = 2; // letters
    static constexpr int CUSTOM_HAND = 4; // the keys of `CustomKeyboardRecord`

    FixedKeyboardRecord()
        : BaseRecord(RECORD_KEY, "settingCode", 0)
    {
    }

    bool isLeftHand() { return (value() & LEFT_HAND) != 0; }
    bool isRightHand() { return (value() & RIGHT_HAND) != 0; }
    bool isCustomHand() { return (value() & CUSTOM_HAND) != 0; }
};

/// The keys of the player's own layout.
class CustomKeyboardRecord : public machine::ObjectRecord {
public:
    static constexpr const char* LEFT = "KEY_LEFT";
    static constexpr const char* RIGHT = "KEY_RIGHT";
    static constexpr const char* UP = "KEY_UP"; // jump
    static constexpr const char* KEY_1 = "KEY_1"; // attack
    static constexpr const char* KEY_2 = "KEY_2"; // defend

    CustomKeyboardRecord()
        : ObjectRecord(FixedKeyboardRecord::RECORD_KEY)
    {
    }

    /// The set-up box stores 0 for keys that were never chosen: the default counts for them.
    std::uint32_t keyOr(const char* action, std::uint32_t defaultKey)
    {
        const auto key = static_cast<std::uint32_t>(getProperty(action, 0.0));
        return key != 0 ? key : defaultKey;
    }
};

} // namespace keys
