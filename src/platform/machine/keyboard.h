#pragma once

#include "base/geometry.h"
#include "base/signal.h"
#include "machine/key_code.h"

#include <optional>
#include <set>
#include <string>

namespace machine {

/// The state of the keyboard. The window reports its keys here; automated runs and tests make the same calls.
class Keyboard {
public:
    /// Emitted when a key goes down, and repeatedly while it is held.
    base::Signal<std::uint32_t> keyDown;
    base::Signal<std::uint32_t> keyUp;
    /// Emitted when the back button of a phone was pressed. There is no `keyDown` for it, because that would hide the
    /// controls on the screen.
    base::Signal<> back;
    /// Emitted with the text, in UTF-8, that was typed while a text field had the focus.
    base::Signal<const std::string&> textInput;

    /// Reports that a key went down. `letter` is the code of the letter on this key in the player's layout, or NONE if it is not
    /// a Latin letter.
    void press(std::uint32_t keyCode, std::uint32_t letter = KeyCode::NONE);
    void release(std::uint32_t keyCode);
    /// Releases all keys, for example when the window loses the focus.
    void releaseAll();
    void type(const std::string& text);

    bool isDown(std::uint32_t keyCode) const { return held_.contains(keyCode); }
    const std::set<std::uint32_t>& held() const { return held_; }

    /// The code of the letter on the key that was pressed last, for shortcuts such as Ctrl+C. It is the code of the key itself if
    /// there is no Latin letter on it.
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

/// The keyboard of the program.
Keyboard& keyboard();

} // namespace machine
