#include "machine/key_code.h"

#include <map>

namespace machine {

std::string keyName(std::uint32_t code)
{
    static const std::map<std::uint32_t, const char*> names {
        { KeyCode::BACKSPACE, "BACKSPACE" }, { KeyCode::TAB, "TAB" }, { KeyCode::ENTER, "ENTER" }, { KeyCode::SHIFT, "SHIFT" },
        { KeyCode::CTRL, "CONTROL" }, { KeyCode::ALT, "ALTERNATE" }, { KeyCode::ESCAPE, "ESCAPE" }, { KeyCode::SPACEBAR, "SPACE" },
        { KeyCode::PAGE_UP, "PAGE_UP" }, { KeyCode::PAGE_DOWN, "PAGE_DOWN" }, { KeyCode::END, "END" }, { KeyCode::HOME, "HOME" },
        { KeyCode::LEFT, "LEFT" }, { KeyCode::UP, "UP" }, { KeyCode::RIGHT, "RIGHT" }, { KeyCode::DOWN, "DOWN" },
        { KeyCode::INSERT, "INSERT" }, { KeyCode::DELETE, "DELETE" },
        { KeyCode::SEMI_COLON, "SEMICOLON" }, { KeyCode::PLUS, "EQUAL" }, { KeyCode::COMMA, "COMMA" }, { KeyCode::HYPHEN, "MINUS" },
        { KeyCode::PERIOD, "PERIOD" }, { KeyCode::FORWARD_SLASH, "SLASH" }, { KeyCode::TILDE, "BACKQUOTE" },
        { KeyCode::LEFT_BRACKET, "LEFTBRACKET" }, { KeyCode::BACK_SLASH, "BACKSLASH" }, { KeyCode::RIGHT_BRACKET, "RIGHTBRACKET" },
        { KeyCode::APOSTROPHE, "QUOTE" }
    };
    if ((code >= KeyCode::A && code <= KeyCode::Z) || (code >= KeyCode::NUMBER_0 && code <= KeyCode::NUMBER_9))
        return std::string(1, static_cast<char>(code));
    if (code >= KeyCode::NUMPAD_0 && code <= KeyCode::NUMPAD_9)
        return "NUMPAD_" + std::to_string(code - KeyCode::NUMPAD_0);
    if (code >= KeyCode::F1 && code <= KeyCode::F12)
        return "F" + std::to_string(code - KeyCode::F1 + 1);
    const auto name = names.find(code);
    return name == names.end() ? "" : name->second;
}

} // namespace machine
