#pragma once

#include "base/geometry.h"
#include "base/result.h"
#include "base/signal.h"

#include <memory>
#include <string>

namespace machine {

struct WindowSettings {
    std::string title;
    int width = 1280; // in pixels
    int height = 720;
    enum class Drawing {
        OpenGL,
        None
    };
    Drawing drawing = Drawing::OpenGL;
    enum class Frame {
        Window,
        FullScreen
    };
    Frame frame = Frame::Window;
};

/// The mouse or a finger, in pixels of the window.
struct Pointer {
    enum class Phase {
        Hover,
        Began,
        Moved,
        Ended,
        Left // the mouse has left the window
    };
    int id = 0; // the mouse is 0, fingers count from 1
    Phase phase = Phase::Hover;
    base::Point position;
};

/// The window of the program and what comes from it. Keys go to `keyboard()`, pads to `gamePads()`.
class Window {
public:
    static base::Result<std::unique_ptr<Window>> open(const WindowSettings& settings);
    ~Window();

    /// Hands out everything that has happened since the last call.
    void pollEvents();
    /// Shows what was drawn.
    void present();

    int width() const;
    int height() const;
    bool isFullScreen() const;
    void setFullScreen(bool value);
    /// The name of the graphics driver.
    std::string driver() const;

    base::Signal<const Pointer&> pointer;
    /// The wheel of the mouse: at which pixel, and how many steps; up is positive.
    base::Signal<base::Point, double> wheel;
    base::Signal<> activated;
    /// The focus has gone. What is held then must be let go by who listens: nobody tells the end of it.
    base::Signal<> deactivated;
    base::Signal<> resized;
    base::Signal<> closed;

private:
    Window();

    struct System;
    std::unique_ptr<System> system_;
};

} // namespace machine
