#include "machine/window.h"

#include "base/log.h"
#include "machine/keyboard.h"
#include "machine/sdl_keys.h"
#include "machine/sdl_pads.h"

#include <GLES2/gl2.h>
#include <SDL.h>
#include <algorithm>
#include <map>

namespace machine {

struct Window::System {
    static constexpr SDL_FingerID MOUSE = -1;

    Window& owner;
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    SdlPads pads;
    /// The number of each touch that lasts: of fingers, and of the mouse while its button is held.
    std::map<SDL_FingerID, int> touches;

    void handle(const SDL_Event& event);
    void handle(const SDL_WindowEvent& event);
    void touch(SDL_FingerID finger, Pointer::Phase phase, base::Point position);
    void touch(const SDL_TouchFingerEvent& event, Pointer::Phase phase)
    {
        touch(event.fingerId, phase, { event.x * owner.width(), event.y * owner.height() });
    }
    int numberOf(SDL_FingerID finger) const;

    /// The mouse is told in units of the system's window, which may hold several pixels.
    base::Point mousePosition(int x, int y) const
    {
        int width = 1;
        SDL_GetWindowSize(window, &width, nullptr);
        const double scale = static_cast<double>(owner.width()) / width;
        return { x * scale, y * scale };
    }
};

void Window::System::handle(const SDL_Event& event)
{
    switch (event.type) {
    case SDL_QUIT:
        owner.closed();
        break;
    case SDL_WINDOWEVENT:
        handle(event.window);
        break;
    case SDL_KEYDOWN:
        if (const std::uint32_t code = keyCodeOf(event.key.keysym))
            keyboard().press(code);
        break;
    case SDL_KEYUP:
        keyboard().release(keyCodeOf(event.key.keysym));
        break;
    case SDL_TEXTINPUT:
        keyboard().type(event.text.text);
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
            touch(MOUSE, event.type == SDL_MOUSEBUTTONDOWN ? Pointer::Phase::Began : Pointer::Phase::Ended,
                mousePosition(event.button.x, event.button.y));
        break;
    case SDL_MOUSEMOTION:
        touch(
            MOUSE, touches.contains(MOUSE) ? Pointer::Phase::Moved : Pointer::Phase::Hover, mousePosition(event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEWHEEL:
        owner.wheel(mousePosition(event.wheel.mouseX, event.wheel.mouseY), event.wheel.preciseY);
        break;
    case SDL_FINGERDOWN:
        touch(event.tfinger, Pointer::Phase::Began);
        break;
    case SDL_FINGERMOTION:
        touch(event.tfinger, Pointer::Phase::Moved);
        break;
    case SDL_FINGERUP:
        touch(event.tfinger, Pointer::Phase::Ended);
        break;
    default:
        pads.handle(event);
    }
}

void Window::System::handle(const SDL_WindowEvent& event)
{
    switch (event.event) {
    case SDL_WINDOWEVENT_FOCUS_GAINED:
        owner.activated();
        break;
    case SDL_WINDOWEVENT_FOCUS_LOST:
        touches.clear();
        owner.deactivated();
        break;
    case SDL_WINDOWEVENT_SIZE_CHANGED:
        owner.resized();
        break;
    case SDL_WINDOWEVENT_LEAVE:
        if (!touches.contains(MOUSE))
            touch(MOUSE, Pointer::Phase::Left, {});
        break;
    default:
        break;
    }
}

void Window::System::touch(SDL_FingerID finger, Pointer::Phase phase, base::Point position)
{
    const Pointer told { numberOf(finger), phase, position };
    const bool isPart = phase == Pointer::Phase::Moved || phase == Pointer::Phase::Ended;
    if (isPart && !touches.contains(finger))
        return; // it was ended when the focus went
    if (phase == Pointer::Phase::Began)
        touches[finger] = told.id;
    else if (phase == Pointer::Phase::Ended)
        touches.erase(finger);
    owner.pointer(told);
}

/// The lowest free number for a new finger.
int Window::System::numberOf(SDL_FingerID finger) const
{
    if (finger == MOUSE)
        return 0;
    if (const auto held = touches.find(finger); held != touches.end())
        return held->second;
    const auto isTaken = [&](int number) {
        return std::any_of(touches.begin(), touches.end(), [&](const auto& touch) { return touch.second == number; });
    };
    int number = 1;
    while (isTaken(number))
        ++number;
    return number;
}

Window::Window()
    : system_(std::make_unique<System>(*this))
{
}

base::Result<std::unique_ptr<Window>> Window::open(const WindowSettings& settings)
{
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        return base::Error { std::string("There is no screen to play on: ") + SDL_GetError() };
    // Without a screen the system may fall back on one that nobody sees; that must be asked for.
    const std::string driver = SDL_GetCurrentVideoDriver();
    if ((driver == "offscreen" || driver == "dummy") && !SDL_GetHint(SDL_HINT_VIDEODRIVER))
        return base::Error { "There is no screen to play on." };
    if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0)
        base::log(std::string("[WARNING] Game pads cannot be used: ") + SDL_GetError());

    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0); // quads lie on each other as they are drawn
    const bool isDrawn = settings.drawing == WindowSettings::Drawing::OpenGL;
    Uint32 flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    if (isDrawn)
        flags |= SDL_WINDOW_OPENGL;
    if (settings.frame == WindowSettings::Frame::FullScreen)
        flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
    std::unique_ptr<Window> window(new Window);
    System& system = *window->system_;
    system.window = SDL_CreateWindow(
        settings.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, settings.width, settings.height, flags);
    if (system.window && isDrawn)
        system.context = SDL_GL_CreateContext(system.window);
    if (!system.window || (isDrawn && !system.context))
        return base::Error { std::string("The game is drawn with OpenGL ES 2, which this system does not offer: ") + SDL_GetError() };
    if (isDrawn)
        SDL_GL_SetSwapInterval(0); // the main loop keeps the time
    return window;
}

Window::~Window()
{
    if (system_->context)
        SDL_GL_DeleteContext(system_->context);
    if (system_->window)
        SDL_DestroyWindow(system_->window);
}

void Window::pollEvents()
{
    SDL_Event event;
    while (SDL_PollEvent(&event))
        system_->handle(event);
}

void Window::present()
{
    SDL_GL_SwapWindow(system_->window);
}

int Window::width() const
{
    int width = 0;
    SDL_GetWindowSizeInPixels(system_->window, &width, nullptr);
    return width;
}

int Window::height() const
{
    int height = 0;
    SDL_GetWindowSizeInPixels(system_->window, nullptr, &height);
    return height;
}

bool Window::isFullScreen() const
{
    return (SDL_GetWindowFlags(system_->window) & SDL_WINDOW_FULLSCREEN_DESKTOP) != 0;
}

void Window::setFullScreen(bool value)
{
    SDL_SetWindowFullscreen(system_->window, value ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

std::string Window::driver() const
{
    const GLubyte* name = system_->context ? glGetString(GL_RENDERER) : nullptr;
    return name ? reinterpret_cast<const char*>(name) : "none";
}

} // namespace machine
