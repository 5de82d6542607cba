#include "app/stage_size.h"

#include "machine/device.h"

#include <algorithm>
#include <cmath>

namespace app {

namespace {

    constexpr double DESKTOP_SMALLEST_HEIGHT = 360;
    constexpr double DESKTOP_SMALLEST_WIDTH = 540; // for the boxes and the head-up display
    constexpr double DESKTOP_NARROWEST = 1.25; // width / height; levels of little height would not fill a taller stage

    /// The density, rounded to halves.
    double densityOf(double dotsPerInch)
    {
        constexpr double BASE = 160, STEP = 0.5;
        return std::max(STEP, std::floor(dotsPerInch / BASE / STEP + 0.5) * STEP);
    }

    ScreenFacts::Kind kindOf(const machine::Window::Screen& screen)
    {
        using machine::DeviceUtils;
        const auto device = DeviceUtils::deviceType();
        if (!(device & DeviceUtils::DEVICE_PORTABLE))
            return ScreenFacts::Kind::desktop;
        const bool isTablet
            = DeviceUtils::isTablet(device, { screen.width, screen.height, screen.dotsPerInch, 1, {} });
        return isTablet ? ScreenFacts::Kind::tablet : ScreenFacts::Kind::phone;
    }

} // namespace

ScreenFacts factsOf(const machine::Window::Screen& screen)
{
    return { .width = double(screen.width), .height = double(screen.height), .dotsPerInch = double(screen.dotsPerInch), .kind = kindOf(screen) };
}

double tabletDensityMultiplier(const ScreenFacts& screen)
{
    return screen.width / 2 < 420 || screen.height / 2 < 270 ? 1.5 : 2;
}

StageSize stageSize(ScreenFacts screen)
{
    if (screen.isRotated)
        std::swap(screen.width, screen.height);
    const double multiplier = tabletDensityMultiplier(screen);
    if (!screen.isMultiResolution)
        return { screen.width, screen.height, multiplier };
    if (screen.kind == ScreenFacts::Kind::desktop) {
        const double shape = std::max(DESKTOP_NARROWEST, screen.width / screen.height);
        const double width = std::max(DESKTOP_SMALLEST_WIDTH, std::round(DESKTOP_SMALLEST_HEIGHT * shape));
        const double height = std::max(DESKTOP_SMALLEST_HEIGHT, std::round(DESKTOP_SMALLEST_WIDTH / shape));
        return { width, height, std::min(screen.width / width, screen.height / height) };
    }
    const bool isTablet = screen.kind == ScreenFacts::Kind::tablet;
    const double density = densityOf(screen.dotsPerInch) * (isTablet ? multiplier : 1);
    return { screen.width / density, screen.height / density, density, isTablet ? multiplier : 0 };
}

} // namespace app
