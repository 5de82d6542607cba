#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace machine {

/// The codes of keys in key events. A code stands for a position on the keyboard and is named after the key that a US keyboard
/// has there.
struct KeyCode {
    static constexpr std::uint32_t NONE = 0;
    static constexpr std::uint32_t BACKSPACE = 8, TAB = 9, ENTER = 13, SHIFT = 16, CTRL = 17, ALT = 18, CAPS_LOCK = 20, ESCAPE = 27;
    static constexpr std::uint32_t SPACEBAR = 32, PAGE_UP = 33, PAGE_DOWN = 34, END = 35, HOME = 36;
    static constexpr std::uint32_t LEFT = 37, UP = 38, RIGHT = 39, DOWN = 40;
    static constexpr std::uint32_t ARROW_LEFT = LEFT, ARROW_UP = UP, ARROW_RIGHT = RIGHT, ARROW_DOWN = DOWN;
    static constexpr std::uint32_t INSERT = 45, DELETE = 46;
    static constexpr std::uint32_t NUMBER_0 = 48, NUMBER_1 = 49, NUMBER_2 = 50, NUMBER_3 = 51, NUMBER_4 = 52;
    static constexpr std::uint32_t NUMBER_5 = 53, NUMBER_6 = 54, NUMBER_7 = 55, NUMBER_8 = 56, NUMBER_9 = 57;
    static constexpr std::uint32_t A = 65, B = 66, C = 67, D = 68, E = 69, F = 70, G = 71, H = 72, I = 73, J = 74, K = 75;
    static constexpr std::uint32_t L = 76, M = 77, N = 78, O = 79, P = 80, Q = 81, R = 82, S = 83, T = 84, U = 85, V = 86;
    static constexpr std::uint32_t W = 87, X = 88, Y = 89, Z = 90;
    static constexpr std::uint32_t NUMPAD_0 = 96, NUMPAD_1 = 97, NUMPAD_2 = 98, NUMPAD_3 = 99, NUMPAD_4 = 100;
    static constexpr std::uint32_t NUMPAD_5 = 101, NUMPAD_6 = 102, NUMPAD_7 = 103, NUMPAD_8 = 104, NUMPAD_9 = 105;
    static constexpr std::uint32_t NUMPAD_MULTIPLY = 106, NUMPAD_PLUS = 107, NUMPAD_MINUS = 109, NUMPAD_POINT = 110;
    static constexpr std::uint32_t NUMPAD_DIVIDE = 111;
    static constexpr std::uint32_t F1 = 112, F2 = 113, F3 = 114, F4 = 115, F5 = 116, F6 = 117, F7 = 118, F8 = 119;
    static constexpr std::uint32_t F9 = 120, F10 = 121, F11 = 122, F12 = 123, F13 = 124, F24 = 135;
    static constexpr std::uint32_t SEMI_COLON = 186, PLUS = 187, COMMA = 188, HYPHEN = 189, PERIOD = 190;
    static constexpr std::uint32_t FORWARD_SLASH = 191, TILDE = 192, LEFT_BRACKET = 219, BACK_SLASH = 220;
    static constexpr std::uint32_t RIGHT_BRACKET = 221, APOSTROPHE = 222;
    static constexpr std::uint32_t BESIDE_SHIFT = 226; // the key that many layouts have between the left Shift and the letters
};

/// The name of a key as the player's keyboard shows it, such as "A" or "SPACE"; empty for a code without a name.
std::string keyName(std::uint32_t code);
/// Whether the game can show this letter. If not, `keyName` uses the name of the key on a US keyboard.
inline std::function<bool(char32_t letter)> canWrite = [](char32_t) { return true; };

} // namespace machine
