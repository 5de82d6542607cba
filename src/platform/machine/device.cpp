/*
 * Answers questions about the device from SDL, the environment, the "browser" extension and what
 * the program has told through `setApplication`, `setScreen` and `setSystem`. Told values live in
 * function statics; before the setters run, the texts are empty and the screen measures 0 x 0.
 * `deviceType` turns the name of a system into bits, on which `isTablet` and `getTrackInfo` build.
 */
#include "machine/device.h"

#include "base/numbers.h"
#include "base/text.h"
#include "machine/extension.h"

#include <SDL.h>
#include <cmath>
#include <cstdlib>

namespace machine {

namespace {

    DeviceUtils::Application& application()
    {
        static DeviceUtils::Application only;
        return only;
    }

    std::string& toldSystem()
    {
        static std::string only;
        return only;
    }

    DeviceUtils::Screen& toldScreen()
    {
        static DeviceUtils::Screen only;
        return only;
    }

} // namespace

std::uint32_t DeviceUtils::deviceType()
{
    if (!toldSystem().empty())
        return deviceType(toldSystem());
    // SDL has other names for some systems than `deviceType`.
    const std::string system = SDL_GetPlatform();
    // A name must contain an entry of `DEVICE_LIST` to be recognised by the overload below.
    // "Android" alone would match none and give `DEVICE_UNKNOWN`.
    return deviceType(system == "Mac OS X" ? "mac os"
            : system == "Android"          ? "android linux"
            : system != "iOS"              ? system
            : SDL_IsTablet()               ? "ipad"
                                           : "iphone");
}

void DeviceUtils::setSystem(const std::string& information)
{
    toldSystem() = information;
}

std::uint32_t DeviceUtils::deviceType(std::string information)
{
    static constexpr std::pair<const char*, std::uint32_t> DEVICE_LIST[] = {
        { "ipad", DEVICE_IPAD },
        { "iphone", DEVICE_IPHONE },
        { "android linux", DEVICE_ANDROID_LINUX },
        { "windows", DEVICE_WINDOWS },
        { "mac os", DEVICE_MAC_OS },
        { "linux", DEVICE_LINUX },
    };
    information = base::lowerCase(std::move(information));
    std::uint32_t type = DEVICE_UNKNOWN;
    for (const auto& [text, bit] : DEVICE_LIST) {
        if (information.find(text) != std::string::npos)
            type |= bit;
    }
    // Each text that is found adds its bit, so "android linux" gives 4 | 32 = 36, because "linux"
    // is found too. Taking that bit out again leaves 4 and keeps Android out of `DEVICE_DESKTOP`.
    return type & DEVICE_ANDROID_LINUX ? type & ~DEVICE_LINUX : type;
}

std::string DeviceUtils::language()
{
    for (const char* name : { "LC_ALL", "LC_MESSAGES", "LANG" }) {
        const char* value = std::getenv(name);
        // Skips values such as "C" and "POSIX", which name no language. "de_DE.UTF-8" gives "de".
        if (value && value[0] >= 'a' && value[0] <= 'z')
            return std::string(value).substr(0, 2);
    }
    return "en";
}

std::string DeviceUtils::runtimeVersion()
{
    SDL_version version;
    SDL_GetVersion(&version);
    return std::to_string(version.major) + "." + std::to_string(version.minor) + "." + std::to_string(version.patch);
}

std::string DeviceUtils::appID()
{
    return application().id;
}

std::string DeviceUtils::appName()
{
    return application().name;
}

std::string DeviceUtils::appVersion()
{
    return application().version;
}

std::optional<std::string> DeviceUtils::browserURL()
{
    // If the service is missing or fails, the null value passed here comes back, which is no
    // string and becomes none.
    const auto address = askExtension("browser", "window.location.href.toString", ExtensionContext::Value());
    return address.is_string() ? std::optional(address.get<std::string>()) : std::nullopt;
}

std::string DeviceUtils::resolution()
{
    return std::to_string(toldScreen().width) + " x " + std::to_string(toldScreen().height) + " [" + std::to_string(toldScreen().dotsPerInch) + "dpi]";
}

std::string DeviceUtils::renderCondition()
{
    return toldScreen().driver + " scale: " + base::numberText(toldScreen().contentScaleFactor);
}

void DeviceUtils::getTrackInfo(TrackInfo& returnObject)
{
    // The map holds only texts and doubles; a double keeps all 32 bits exactly.
    returnObject[TRACK_PARAM_DEVICE_TYPE_STRING] = static_cast<double>(deviceType());
    returnObject[TRACK_PARAM_DEVICE_LANG_STRING] = language();
    returnObject[TRACK_PARAM_DEVICE_RUNTIME_VERSION_STRING] = runtimeVersion();
    returnObject[TRACK_PARAM_DEVICE_RESOLUTION_STRING] = resolution();
    returnObject[TRACK_PARAM_DEVICE_RENDER_CONDITION_STRING] = renderCondition();
    returnObject[TRACK_PARAM_DEVICE_APP_VERSION_STRING] = appVersion();
}

void DeviceUtils::setApplication(Application told)
{
    application() = std::move(told);
}

void DeviceUtils::setScreen(Screen told)
{
    toldScreen() = std::move(told);
}

const DeviceUtils::Screen& DeviceUtils::screen()
{
    return toldScreen();
}

bool DeviceUtils::isTablet(std::uint32_t deviceType, const Screen& screen)
{
    constexpr double SMALLEST = 7; // inches from corner to corner
    // 2560 x 1600 at 320 dpi has a diagonal of about 3019 dots or 9.4 inches and is large; 1920 x
    // 1080 at 400 dpi has 5.5 inches and is not. With 0 dpi the size is unknown, and only the iPad
    // bit decides.
    const bool isLarge = screen.dotsPerInch > 0 && std::hypot(screen.width, screen.height) / screen.dotsPerInch >= SMALLEST;
    return deviceType & DEVICE_IPAD || (deviceType & DEVICE_PORTABLE && isLarge);
}

} // namespace machine
