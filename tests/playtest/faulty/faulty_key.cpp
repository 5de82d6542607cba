// Gives the game a handler that fails on the key A. The playtest must report this error, although the game itself goes on.
#include "machine/keyboard.h"

namespace {

const base::Connection faulty = machine::keyboard().keyDown.connect([](std::uint32_t code) {
    if (code == machine::KeyCode::A)
        throw std::runtime_error("the faulty key");
});

} // namespace
