#pragma once

#include "base/signal.h"
#include "machine/key_code.h"

#include <set>
#include <string>

namespace machine {

/// The keys of the window. Played runs and tests press them by the same calls as the window does.
class Keyboard {
public:
    /// A key went down, or repeats while it is held.
    base::Signal<std::uint32_t> keyDown;
    base::Signal<std::uint32_t> keyUp;
    /// Text was typed while `startTextInput` held, in UTF-8.
    base::Signal<const std::string&> textInput;

    void press(std::uint32_t keyCode);
    void release(std::uint32_t keyCode);
    /// What happens to a window that loses the focus: no key stays held.
    void releaseAll();
    void type(const std::string& text);

    bool isDown(std::uint32_t keyCode) const { return held_.contains(keyCode); }
    const std::set<std::uint32_t>& held() const { return held_; }

    /// Set while a text field has the focus.
    bool isTextInput() const { return isTextInput_; }
    void startTextInput() { isTextInput_ = true; }
    void stopTextInput() { isTextInput_ = false; }

private:
    std::set<std::uint32_t> held_;
    bool isTextInput_ = false;
};

/// The one keyboard of the program.
Keyboard& keyboard();

} // namespace machine
