#include "machine/key_code.h"

#include "base/text.h"
#include "machine/sdl_keys.h"

#include <SDL_keyboard.h>
#include <map>

namespace machine {

namespace {

    /// The character on this key in the player's keyboard layout, as a capital; empty if there is no visible one or the
    /// game cannot show it.
    std::string layoutName(std::uint32_t code)
    {
        const SDL_Keycode key = SDL_GetKeyFromScancode(placeOf(code));
        if (key <= ' ' || key == 127 || (key & SDLK_SCANCODE_MASK) != 0)
            return {};
        const char32_t letter = base::capital(static_cast<char32_t>(key));
        return canWrite(letter) ? base::utf8Of(std::u32string(1, letter)) : std::string();
    }

} // namespace

std::string keyName(std::uint32_t code)
{
    static const std::map<std::uint32_t, const char*> names {
        { KeyCode::BACKSPACE, "BACKSPACE" }, { KeyCode::TAB, "TAB" }, { KeyCode::ENTER, "ENTER" }, { KeyCode::SHIFT, "SHIFT" },
        { KeyCode::CTRL, "CONTROL" }, { KeyCode::ALT, "ALTERNATE" }, { KeyCode::CAPS_LOCK, "CAPS_LOCK" }, { KeyCode::ESCAPE, "ESCAPE" },
        { KeyCode::SPACEBAR, "SPACE" }, { KeyCode::PAGE_UP, "PAGE_UP" }, { KeyCode::PAGE_DOWN, "PAGE_DOWN" }, { KeyCode::END, "END" },
        { KeyCode::HOME, "HOME" }, { KeyCode::LEFT, "LEFT" }, { KeyCode::UP, "UP" }, { KeyCode::RIGHT, "RIGHT" }, { KeyCode::DOWN, "DOWN" },
        { KeyCode::INSERT, "INSERT" }, { KeyCode::DELETE, "DELETE" }, { KeyCode::NUMPAD_MULTIPLY, "NUMPAD_MULTIPLY" },
        { KeyCode::NUMPAD_PLUS, "NUMPAD_PLUS" }, { KeyCode::NUMPAD_MINUS, "NUMPAD_MINUS" }, { KeyCode::NUMPAD_POINT, "NUMPAD_POINT" },
        { KeyCode::NUMPAD_DIVIDE, "NUMPAD_DIVIDE" }, { KeyCode::SEMI_COLON, "SEMICOLON" }, { KeyCode::PLUS, "EQUAL" },
        { KeyCode::COMMA, "COMMA" }, { KeyCode::HYPHEN, "MINUS" }, { KeyCode::PERIOD, "PERIOD" }, { KeyCode::FORWARD_SLASH, "SLASH" },
        { KeyCode::TILDE, "BACKQUOTE" }, { KeyCode::LEFT_BRACKET, "LEFTBRACKET" }, { KeyCode::BACK_SLASH, "BACKSLASH" },
        { KeyCode::RIGHT_BRACKET, "RIGHTBRACKET" }, { KeyCode::APOSTROPHE, "QUOTE" }, { KeyCode::BESIDE_SHIFT, "BACKSLASH" }
    };
    if (code >= KeyCode::NUMBER_0 && code <= KeyCode::NUMBER_9)
        return std::string(1, static_cast<char>(code));
    if (code >= KeyCode::NUMPAD_0 && code <= KeyCode::NUMPAD_9)
        return "NUMPAD_" + std::to_string(code - KeyCode::NUMPAD_0);
    if (code >= KeyCode::F1 && code <= KeyCode::F24)
        return "F" + std::to_string(code - KeyCode::F1 + 1);
    const bool isNumpad = code >= KeyCode::NUMPAD_MULTIPLY && code <= KeyCode::NUMPAD_DIVIDE;
    if (const std::string name = isNumpad ? "" : layoutName(code); !name.empty())
        return name;
    if (code >= KeyCode::A && code <= KeyCode::Z)
        return std::string(1, static_cast<char>(code));
    const auto name = names.find(code);
    return name == names.end() ? "" : name->second;
}

} // namespace machine
