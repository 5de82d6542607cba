#pragma once

#include <cstdint>

namespace keys {

/// The bits by which the game identifies a pad's controls, whatever the pad calls them.
struct GamePad {
    static constexpr std::uint32_t EMPTY = 0;
    static constexpr std::uint32_t LEFT_STICK_XAXIS = 1;
    static constexpr std::uint32_t LEFT_STICK_YAXIS = 2;
    static constexpr std::uint32_t RIGHT_STICK_XAXIS = 4;
    static constexpr std::uint32_t RIGHT_STICK_YAXIS = 8;
    static constexpr std::uint32_t XAXIS = LEFT_STICK_XAXIS | RIGHT_STICK_XAXIS;
    static constexpr std::uint32_t YAXIS = LEFT_STICK_YAXIS | RIGHT_STICK_YAXIS;
    static constexpr std::uint32_t AXIS = XAXIS | YAXIS;
    static constexpr std::uint32_t PAD_UP = 16;
    static constexpr std::uint32_t PAD_DOWN = 32;
    static constexpr std::uint32_t PAD_LEFT = 64;
    static constexpr std::uint32_t PAD_RIGHT = 128;
    static constexpr std::uint32_t BUTTON_A = 256; // bottom
    static constexpr std::uint32_t BUTTON_B = 512; // right
    static constexpr std::uint32_t BUTTON_C = 1024; // left
    static constexpr std::uint32_t BUTTON_D = 2048; // top
    static constexpr std::uint32_t BUTTON_L1 = 4096;
    static constexpr std::uint32_t BUTTON_R1 = 8192;
    static constexpr std::uint32_t BUTTON_L2 = 16384;
    static constexpr std::uint32_t BUTTON_R2 = 32768;
    static constexpr std::uint32_t BUTTON_L3 = 65536;
    static constexpr std::uint32_t BUTTON_R3 = 131072;
    static constexpr std::uint32_t MID_BUTTON_L = 262144; // back
    static constexpr std::uint32_t MID_BUTTON_R = 524288; // start
    /// This bit is added to the axis of a stick whose direction is reversed.
    static constexpr std::uint32_t INVERT_AXIS = 1048576;

    /// The property of a `GameInputRecord` that holds the pad's name.
    static constexpr const char* DEVICE_NAME = "deviceName";
};

} // namespace keys
