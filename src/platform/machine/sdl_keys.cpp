#include "machine/sdl_keys.h"

#include "machine/key_code.h"

namespace machine {

namespace {

    /// A run of keys that are consecutive both in SDL's scancodes and in our key codes.
    struct Row {
        SDL_Scancode place;
        std::uint32_t code;
        int count = 1;
    };

    /// If two scancodes have the same key code, `placeOf` returns the first one.
    constexpr Row ROWS[] = {
        { SDL_SCANCODE_A, KeyCode::A, 26 },
        { SDL_SCANCODE_1, KeyCode::NUMBER_1, 9 },
        { SDL_SCANCODE_0, KeyCode::NUMBER_0 },
        { SDL_SCANCODE_KP_1, KeyCode::NUMPAD_1, 9 },
        { SDL_SCANCODE_KP_0, KeyCode::NUMPAD_0 },
        { SDL_SCANCODE_F1, KeyCode::F1, 12 },
        { SDL_SCANCODE_F13, KeyCode::F13, 12 },
        { SDL_SCANCODE_BACKSPACE, KeyCode::BACKSPACE },
        { SDL_SCANCODE_TAB, KeyCode::TAB },
        { SDL_SCANCODE_RETURN, KeyCode::ENTER },
        { SDL_SCANCODE_KP_ENTER, KeyCode::ENTER },
        { SDL_SCANCODE_LSHIFT, KeyCode::SHIFT },
        { SDL_SCANCODE_RSHIFT, KeyCode::SHIFT },
        { SDL_SCANCODE_LCTRL, KeyCode::CTRL },
        { SDL_SCANCODE_RCTRL, KeyCode::CTRL },
        { SDL_SCANCODE_LALT, KeyCode::ALT },
        { SDL_SCANCODE_RALT, KeyCode::ALT },
        { SDL_SCANCODE_CAPSLOCK, KeyCode::CAPS_LOCK },
        { SDL_SCANCODE_ESCAPE, KeyCode::ESCAPE },
        { SDL_SCANCODE_SPACE, KeyCode::SPACEBAR },
        { SDL_SCANCODE_PAGEUP, KeyCode::PAGE_UP },
        { SDL_SCANCODE_PAGEDOWN, KeyCode::PAGE_DOWN },
        { SDL_SCANCODE_END, KeyCode::END },
        { SDL_SCANCODE_HOME, KeyCode::HOME },
        { SDL_SCANCODE_LEFT, KeyCode::LEFT },
        { SDL_SCANCODE_UP, KeyCode::UP },
        { SDL_SCANCODE_RIGHT, KeyCode::RIGHT },
        { SDL_SCANCODE_DOWN, KeyCode::DOWN },
        { SDL_SCANCODE_INSERT, KeyCode::INSERT },
        { SDL_SCANCODE_DELETE, KeyCode::DELETE },
        { SDL_SCANCODE_KP_MULTIPLY, KeyCode::NUMPAD_MULTIPLY },
        { SDL_SCANCODE_KP_PLUS, KeyCode::NUMPAD_PLUS },
        { SDL_SCANCODE_KP_MINUS, KeyCode::NUMPAD_MINUS },
        { SDL_SCANCODE_KP_PERIOD, KeyCode::NUMPAD_POINT },
        { SDL_SCANCODE_KP_DIVIDE, KeyCode::NUMPAD_DIVIDE },
        { SDL_SCANCODE_SEMICOLON, KeyCode::SEMI_COLON },
        { SDL_SCANCODE_EQUALS, KeyCode::PLUS },
        { SDL_SCANCODE_COMMA, KeyCode::COMMA },
        { SDL_SCANCODE_MINUS, KeyCode::HYPHEN },
        { SDL_SCANCODE_PERIOD, KeyCode::PERIOD },
        { SDL_SCANCODE_SLASH, KeyCode::FORWARD_SLASH },
        { SDL_SCANCODE_GRAVE, KeyCode::TILDE },
        { SDL_SCANCODE_LEFTBRACKET, KeyCode::LEFT_BRACKET },
        { SDL_SCANCODE_BACKSLASH, KeyCode::BACK_SLASH },
        { SDL_SCANCODE_NONUSHASH, KeyCode::BACK_SLASH },
        { SDL_SCANCODE_RIGHTBRACKET, KeyCode::RIGHT_BRACKET },
        { SDL_SCANCODE_APOSTROPHE, KeyCode::APOSTROPHE },
        { SDL_SCANCODE_NONUSBACKSLASH, KeyCode::BESIDE_SHIFT },
    };

} // namespace

std::uint32_t keyCodeOf(SDL_Scancode place)
{
    for (const Row& row : ROWS) {
        if (place >= row.place && place < row.place + row.count)
            return row.code + static_cast<std::uint32_t>(place - row.place);
    }
    return KeyCode::NONE;
}

SDL_Scancode placeOf(std::uint32_t keyCode)
{
    for (const Row& row : ROWS) {
        if (keyCode >= row.code && keyCode < row.code + static_cast<std::uint32_t>(row.count))
            return static_cast<SDL_Scancode>(row.place + static_cast<int>(keyCode - row.code));
    }
    return SDL_SCANCODE_UNKNOWN;
}

} // namespace machine
