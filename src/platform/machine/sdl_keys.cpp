#include "machine/sdl_keys.h"

#include "machine/key_code.h"

#include <utility>

namespace machine {

namespace {

    constexpr std::pair<SDL_Keycode, std::uint32_t> KEYS[] = {
        { SDLK_BACKSPACE, KeyCode::BACKSPACE },
        { SDLK_TAB, KeyCode::TAB },
        { SDLK_RETURN, KeyCode::ENTER },
        { SDLK_KP_ENTER, KeyCode::ENTER },
        { SDLK_LSHIFT, KeyCode::SHIFT },
        { SDLK_RSHIFT, KeyCode::SHIFT },
        { SDLK_LCTRL, KeyCode::CTRL },
        { SDLK_RCTRL, KeyCode::CTRL },
        { SDLK_LALT, KeyCode::ALT },
        { SDLK_RALT, KeyCode::ALT },
        { SDLK_ESCAPE, KeyCode::ESCAPE },
        { SDLK_SPACE, KeyCode::SPACEBAR },
        { SDLK_PAGEUP, KeyCode::PAGE_UP },
        { SDLK_PAGEDOWN, KeyCode::PAGE_DOWN },
        { SDLK_END, KeyCode::END },
        { SDLK_HOME, KeyCode::HOME },
        { SDLK_LEFT, KeyCode::LEFT },
        { SDLK_UP, KeyCode::UP },
        { SDLK_RIGHT, KeyCode::RIGHT },
        { SDLK_DOWN, KeyCode::DOWN },
        { SDLK_INSERT, KeyCode::INSERT },
        { SDLK_DELETE, KeyCode::DELETE },
        { SDLK_KP_0, KeyCode::NUMPAD_0 },
        { SDLK_KP_MULTIPLY, KeyCode::NUMPAD_MULTIPLY },
        { SDLK_KP_PLUS, KeyCode::NUMPAD_PLUS },
        { SDLK_KP_MINUS, KeyCode::NUMPAD_MINUS },
        { SDLK_KP_PERIOD, KeyCode::NUMPAD_POINT },
        { SDLK_KP_DIVIDE, KeyCode::NUMPAD_DIVIDE },
        { SDLK_SEMICOLON, KeyCode::SEMI_COLON },
        { SDLK_EQUALS, KeyCode::PLUS },
        { SDLK_COMMA, KeyCode::COMMA },
        { SDLK_MINUS, KeyCode::HYPHEN },
        { SDLK_PERIOD, KeyCode::PERIOD },
        { SDLK_SLASH, KeyCode::FORWARD_SLASH },
        { SDLK_BACKQUOTE, KeyCode::TILDE },
        { SDLK_LEFTBRACKET, KeyCode::LEFT_BRACKET },
        { SDLK_BACKSLASH, KeyCode::BACK_SLASH },
        { SDLK_RIGHTBRACKET, KeyCode::RIGHT_BRACKET },
        { SDLK_QUOTE, KeyCode::APOSTROPHE },
    };

} // namespace

std::uint32_t keyCodeOf(const SDL_Keysym& key)
{
    const SDL_Keycode code = key.sym;
    if (code >= SDLK_a && code <= SDLK_z)
        return KeyCode::A + static_cast<std::uint32_t>(code - SDLK_a);
    if (code >= SDLK_0 && code <= SDLK_9)
        return KeyCode::NUMBER_0 + static_cast<std::uint32_t>(code - SDLK_0);
    if (code >= SDLK_KP_1 && code <= SDLK_KP_9)
        return KeyCode::NUMPAD_1 + static_cast<std::uint32_t>(code - SDLK_KP_1);
    if (code >= SDLK_F1 && code <= SDLK_F12)
        return KeyCode::F1 + static_cast<std::uint32_t>(code - SDLK_F1);
    for (const auto& [known, keyCode] : KEYS) {
        if (known == code)
            return keyCode;
    }
    // A layout without Latin letters: the place of the key tells the letter.
    if (key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z)
        return KeyCode::A + static_cast<std::uint32_t>(key.scancode - SDL_SCANCODE_A);
    return KeyCode::NONE;
}

} // namespace machine
