#pragma once

#include "machine/key_code.h"
#include "machine/records.h"

#include <algorithm>
#include <cstdint>
#include <string_view>

namespace keys {

/// The keyboard layout that the player has chosen.
class FixedKeyboardRecord : public machine::BaseRecord<int> {
public:
    static constexpr const char* RECORD_KEY = "keyboardSetting";
    static constexpr int LEFT_HAND = 1; // the arrows move the knight, the left hand strikes
    static constexpr int RIGHT_HAND = 2; // letters move the knight, the right hand strikes
    static constexpr int CUSTOM_HAND = 4; // the keys of `CustomKeyboardRecord`

    /// If the name is empty, the record is stored under `RECORD_KEY`.
    explicit FixedKeyboardRecord(const std::string& name = {})
        : BaseRecord(name.empty() ? RECORD_KEY : name, "settingCode", 0)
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
    // The game uses none of these.
    static constexpr const char* DOWN = "KEY_DOWN";
    static constexpr const char* KEY_3 = "KEY_3";
    static constexpr const char* KEY_4 = "KEY_4";

    /// If the name is empty, the keys are stored together with the chosen layout.
    explicit CustomKeyboardRecord(const std::string& name = {})
        : ObjectRecord(name.empty() ? FixedKeyboardRecord::RECORD_KEY : name)
    {
    }

    /// The key of an action. One that was never chosen is taken from the layout of letters.
    std::uint32_t key(const std::string& action)
    {
        const auto key = static_cast<std::uint32_t>(getProperty(action, 0.0));
        return key != 0 ? key : fixedKey(FixedKeyboardRecord::RIGHT_HAND, action);
    }

    /// The key of an action in one of the fixed layouts. Layout 0 is that of a player who has never chosen.
    static std::uint32_t fixedKey(int layout, std::string_view action)
    {
        using machine::KeyCode;
        static constexpr struct {
            std::string_view action;
            std::uint32_t arrows, letters;
        } KEYS[] = { { LEFT, KeyCode::LEFT, KeyCode::A }, { RIGHT, KeyCode::RIGHT, KeyCode::D }, { UP, KeyCode::UP, KeyCode::W },
            { KEY_1, KeyCode::F, KeyCode::J }, { KEY_2, KeyCode::D, KeyCode::K } };
        const auto* found = std::ranges::find(KEYS, action, [](const auto& key) { return key.action; });
        if (found == std::end(KEYS))
            return KeyCode::NONE;
        return layout <= FixedKeyboardRecord::LEFT_HAND ? found->arrows : found->letters;
    }

    /// Sets each key that was never chosen to that of a fixed layout, for a player who begins to choose keys of his own.
    void fillFrom(int layout)
    {
        for (const char* action : { LEFT, RIGHT, UP, KEY_1, KEY_2 }) {
            if (getProperty(action, 0.0) == 0)
                setProperty(action, static_cast<double>(fixedKey(layout, action)));
        }
    }
};

} // namespace keys
