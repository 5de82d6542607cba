#include "machine/sdl_pads.h"

#include "machine/game_pads.h"

#include <algorithm>

namespace machine {

namespace {

    // The numbers that `GamePads` gives to the buttons, in the order of SDL's enumeration; -1 for a button that it leaves
    // out.
    constexpr int BUTTONS[] = { 4, 5, 6, 7, 12, -1, 13, 14, 15, 8, 9, 16, 17, 18, 19 };

    double unit(int value)
    {
        return std::max(-1.0, value / 32767.0);
    }

} // namespace

SdlPads::~SdlPads()
{
    while (!pads_.empty())
        remove(pads_.begin()->first);
}

void SdlPads::handle(const SDL_Event& event)
{
    switch (event.type) {
    case SDL_JOYDEVICEADDED:
        add(event.jdevice.which);
        break;
    case SDL_JOYDEVICEREMOVED:
        remove(event.jdevice.which);
        break;
    case SDL_CONTROLLERAXISMOTION: {
        const int axis = event.caxis.axis;
        if (axis >= SDL_CONTROLLER_AXIS_TRIGGERLEFT)
            move(event.caxis.which, "BUTTON_", 10 + axis - SDL_CONTROLLER_AXIS_TRIGGERLEFT, unit(event.caxis.value));
        else // up is positive in `GamePads`, but negative in SDL
            move(event.caxis.which, "AXIS_", axis, axis % 2 == 1 ? -unit(event.caxis.value) : unit(event.caxis.value));
        break;
    }
    case SDL_CONTROLLERBUTTONDOWN:
    case SDL_CONTROLLERBUTTONUP:
        if (event.cbutton.button < std::size(BUTTONS) && BUTTONS[event.cbutton.button] >= 0)
            move(event.cbutton.which, "BUTTON_", BUTTONS[event.cbutton.button], event.cbutton.state);
        break;
    // If SDL has no table of a pad's controls, they are numbered in the pad's own order: first the axes, then the buttons.
    // The player sets them up.
    case SDL_JOYAXISMOTION:
        if (withoutTable(event.jaxis.which))
            move(event.jaxis.which, "AXIS_", event.jaxis.axis,
                event.jaxis.axis % 2 == 1 ? -unit(event.jaxis.value) : unit(event.jaxis.value));
        break;
    case SDL_JOYBUTTONDOWN:
    case SDL_JOYBUTTONUP:
        if (SDL_Joystick* const joystick = withoutTable(event.jbutton.which))
            move(event.jbutton.which, "BUTTON_", SDL_JoystickNumAxes(joystick) + event.jbutton.button, event.jbutton.state);
        break;
    case SDL_JOYHATMOTION:
        if (SDL_Joystick* const joystick = withoutTable(event.jhat.which))
            moveCross(*joystick, event.jhat);
        break;
    default:
        break;
    }
}

/// The joystick of a pad for which SDL has no table; null for other pads.
SDL_Joystick* SdlPads::withoutTable(SDL_JoystickID instance) const
{
    const auto pad = pads_.find(instance);
    return pad == pads_.end() || pad->second.controller ? nullptr : pad->second.joystick;
}

/// Reports the four directions of a direction pad as buttons. Their numbers follow those of all other buttons.
void SdlPads::moveCross(SDL_Joystick& joystick, const SDL_JoyHatEvent& cross) const
{
    constexpr int WAYS[] = { SDL_HAT_UP, SDL_HAT_DOWN, SDL_HAT_LEFT, SDL_HAT_RIGHT };
    int button = SDL_JoystickNumAxes(&joystick) + SDL_JoystickNumButtons(&joystick) + cross.hat * static_cast<int>(std::size(WAYS));
    for (const int way : WAYS)
        move(cross.which, "BUTTON_", button++, (cross.value & way) != 0);
}

void SdlPads::add(int index)
{
    SDL_GameController* controller = SDL_IsGameController(index) ? SDL_GameControllerOpen(index) : nullptr;
    SDL_Joystick* joystick = controller ? SDL_GameControllerGetJoystick(controller) : SDL_JoystickOpen(index);
    if (joystick && pads_.contains(SDL_JoystickInstanceID(joystick)))
        return;
    char kind[33] = {};
    SDL_JoystickGetGUIDString(SDL_JoystickGetDeviceGUID(index), kind, sizeof kind);
    const char* name = SDL_JoystickNameForIndex(index);
    if (!joystick)
        return gamePads().deviceUnusable({ .id = kind, .name = name ? name : "", .controls = {} });
    const auto table = controller ? GamePad::Table::standard : GamePad::Table::unknown;
    pads_[SDL_JoystickInstanceID(joystick)] = { gamePads().add(kind, name ? name : "Game pad", table), controller, joystick };
}

void SdlPads::remove(SDL_JoystickID instance)
{
    const auto node = pads_.extract(instance);
    if (!node)
        return;
    const Pad& pad = node.mapped();
    gamePads().remove(pad.id);
    if (pad.controller)
        SDL_GameControllerClose(pad.controller);
    else
        SDL_JoystickClose(pad.joystick);
}

void SdlPads::move(SDL_JoystickID instance, const char* kind, int number, double value) const
{
    if (const auto pad = pads_.find(instance); pad != pads_.end())
        gamePads().move(pad->second.id, kind + std::to_string(number), value);
}

} // namespace machine
