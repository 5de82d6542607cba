#include "machine/keyboard.h"

namespace machine {

void Keyboard::press(std::uint32_t keyCode)
{
    held_.insert(keyCode);
    keyDown(keyCode);
}

void Keyboard::release(std::uint32_t keyCode)
{
    if (held_.erase(keyCode) != 0)
        keyUp(keyCode);
}

void Keyboard::releaseAll()
{
    while (!held_.empty())
        release(*held_.begin());
}

void Keyboard::type(const std::string& text)
{
    if (isTextInput_)
        textInput(text);
}

Keyboard& keyboard()
{
    static Keyboard only;
    return only;
}

} // namespace machine
