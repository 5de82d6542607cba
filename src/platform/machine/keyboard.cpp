#include "machine/keyboard.h"

namespace machine {

void Keyboard::press(std::uint32_t keyCode, std::uint32_t letter)
{
    letter_ = letter != KeyCode::NONE ? letter : keyCode;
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
    if (textInputArea_)
        textInput(text);
}

void Keyboard::startTextInput(const base::Rectangle& area)
{
    textInputArea_ = area;
    textInputSwitched();
}

void Keyboard::stopTextInput()
{
    textInputArea_.reset();
    textInputSwitched();
}

Keyboard& keyboard()
{
    static Keyboard only;
    return only;
}

} // namespace machine
