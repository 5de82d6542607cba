#pragma once

#include "display/stage.h"

#include <set>
#include <string>

namespace playtest {

/// Plays with the keyboard, a game pad or a touch screen. `press` and `release` always take a key. On the other two
/// devices, they use the control that does the same.
class Hand {
public:
    /// Changes to another device: `keys`, `pad` or `touch`.
    void take(const std::string& device);

    void press(std::uint32_t key);
    void release(std::uint32_t key);
    bool isDown(std::uint32_t key) const { return held_.contains(key); }

    /// The id of the pad, which is plugged in when it is first used.
    const std::string& padId();
    /// Plugs in a pad whose controls the game does not know.
    void plugInUnknownPad();
    void pullOutPad();

private:
    void change(std::uint32_t key, bool isDown);
    void movePad(std::uint32_t key, bool isDown);
    void moveFinger(std::uint32_t key, bool isDown);
    void pushStick();

    std::string device_ = "keys";
    std::string padId_; // empty while no pad is plugged in
    std::set<std::uint32_t> held_;
};

} // namespace playtest
