#pragma once

#include <SDL_events.h>
#include <SDL_gamecontroller.h>
#include <map>
#include <string>

namespace machine {

/// Tells `gamePads()` which pads are plugged in and how their controls move.
class SdlPads {
public:
    ~SdlPads();

    void handle(const SDL_Event& event);

private:
    struct Pad {
        std::string id;
        SDL_GameController* controller; // null if SDL has no table for the pad
        SDL_Joystick* joystick;
    };

    void add(int index);
    void remove(SDL_JoystickID instance);
    SDL_Joystick* withoutTable(SDL_JoystickID instance) const;
    void moveCross(SDL_Joystick& joystick, const SDL_JoyHatEvent& cross) const;
    void move(SDL_JoystickID instance, const char* kind, int number, double value) const;

    std::map<SDL_JoystickID, Pad> pads_;
};

} // namespace machine
