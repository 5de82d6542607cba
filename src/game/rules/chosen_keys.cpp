/*
 * Looks up each steering action among the player's own keys if the layout is custom, otherwise in
 * the chosen fixed layout. The result is a copy, so later changes need another call.
 */
#include "rules/chosen_keys.h"

#include "keys/keyboard_records.h"

namespace rules {

KeyBindings chosenKeys()
{
    using Custom = keys::CustomKeyboardRecord;
    keys::FixedKeyboardRecord layout;
    Custom custom;
    const auto key = [&](const char* action) {
        return layout.isCustomHand() ? custom.key(action) : Custom::fixedKey(layout.value(), action);
    };
    return { .left = key(Custom::LEFT),
        .right = key(Custom::RIGHT),
        .down = key(Custom::KEY_2),
        .jump = key(Custom::UP),
        .attack = key(Custom::KEY_1) };
}

} // namespace rules
