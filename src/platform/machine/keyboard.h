#pragma once

#include "base/geometry.h"
#include "base/signal.h"
#include "machine/key_code.h"

#include <optional>
#include <set>
#include <string>

namespace machine {

/// The keys of the window. Played runs and tests press them by the same calls as the window does.
class Keyboard {
public:
    /// Told when a key goes down, and again and again while it is held.
    base::Signal<std::uint32_t> keyDown;
    base::Signal<std::uint32_t> keyUp;
    /// Told when a phone's back key was pressed. It is no key of a keyboard: the player goes on with his fingers.
    base::Signal<> back;
    /// Tells text in UTF-8 that was typed while a text field had the focus.
    base::Signal<const std::string&> textInput;

    /// Tells that a key went down. `letter` is the code of the letter that the player's layout has there, if it is a Latin
    /// one.
    void press(std::uint32_t keyCode, std::uint32_t letter = KeyCode::NONE);
    void release(std::uint32_t keyCode);
    /// Lets go of all keys, as when the window loses the focus.
    void releaseAll();
    void type(const std::string& text);

    bool isDown(std::uint32_t keyCode) const { return held_.contains(keyCode); }
    const std::set<std::uint32_t>& held() const { return held_; }

    /// The letter of the key pressed last, for shortcuts that are known by it; its code where the layout has none there.
    std::uint32_t letter() const { return letter_; }

    /// Whether a text field has the focus.
    bool isTextInput() const { return textInputArea_.has_value(); }
    const std::optional<base::Rectangle>& textInputArea() const { return textInputArea_; }
    void startTextInput(const base::Rectangle& area);
    void stopTextInput();
    base::Signal<> textInputSwitched;

private:
    std::set<std::uint32_t> held_;
    std::uint32_t letter_ = KeyCode::NONE;
    std::optional<base::Rectangle> textInputArea_;
};

/// The one keyboard of the program.
Keyboard& keyboard();

} // namespace machine
