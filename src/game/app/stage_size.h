#pragma once

#include "machine/window.h"

namespace app {

/// The facts from which the size of the stage is worked out. They are those of the whole screen, whatever window is open on
/// it.
struct ScreenFacts {
    double width = 0; // pixels
    double height = 0;
    double dotsPerInch = 0; // 0 if it is unknown
    enum class Kind {
        desktop,
        phone,
        tablet
    };
    Kind kind = Kind::desktop;
    /// Whether the device is held on its side, but reports its size as if it were upright.
    bool isRotated = false;
    /// Whether one unit of the stage may cover several pixels. Otherwise each pixel of the screen is one unit.
    bool isMultiResolution = true;
};
ScreenFacts factsOf(const machine::Window::Screen& screen);

/// The size of the stage in units.
struct StageSize {
    double width = 0;
    double height = 0;
    /// The number of pixels in a unit. If `isMultiResolution` is false, it is 1.5 or 2, although a unit is then one pixel.
    double density = 1;
    double tabletMultiplier = 0; // the factor for tablets if `isMultiResolution` and the device is a tablet; otherwise 0
};

/// Works out the size of the stage. On phones and tablets the density follows the dots per inch, so that buttons fit
/// fingers. On a desktop the dots per inch don't count: the stage is 360 units high, or a little higher on a narrow screen.
StageSize stageSize(ScreenFacts screen);

/// How many times larger things are drawn on a tablet. The factor is lower for a small tablet.
double tabletDensityMultiplier(const ScreenFacts& screen);

} // namespace app
