#pragma once

#include "display/stage.h"

#include <set>
#include <string>

namespace playtest {

/// What the player plays with. Lines speak of keys; a game pad and fingers do the same in their own way.
class Hand {
public:
    /// `keys`, `pad` or `touch`.
    void take(const std::string& device);

    void press(std::uint32_t key);
    void release(std::uint32_t key);
    bool isDown(std::uint32_t key) const { return held_.contains(key); }

    /// Plugged in when it is used first.
    const std::string& padId();
    /// One that speaks its own numbers.
    void plugInUnknownPad();
    void pullOutPad();

private:
    void change(std::uint32_t key, bool isDown);
    void movePad(std::uint32_t key, bool isDown);
    void moveFinger(std::uint32_t key, bool isDown);
    void pushStick();

    std::string device_ = "keys";
    std::string padId_; // empty: it is not plugged in
    std::set<std::uint32_t> held_;
};

} // namespace playtest
