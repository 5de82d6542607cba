#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <variant>

namespace machine {

/// What the program knows about the device it runs on.
class DeviceUtils {
public:
    static constexpr std::uint32_t DEVICE_UNKNOWN = 0;
    static constexpr std::uint32_t DEVICE_IPHONE = 1;
    static constexpr std::uint32_t DEVICE_IPAD = 2;
    static constexpr std::uint32_t DEVICE_ANDROID_LINUX = 4;
    static constexpr std::uint32_t DEVICE_WINDOWS = 8;
    static constexpr std::uint32_t DEVICE_MAC_OS = 16;
    static constexpr std::uint32_t DEVICE_LINUX = 32;
    static constexpr std::uint32_t DEVICE_DESKTOP = DEVICE_WINDOWS | DEVICE_MAC_OS | DEVICE_LINUX;
    static constexpr std::uint32_t DEVICE_IOS = DEVICE_IPHONE | DEVICE_IPAD;
    static constexpr std::uint32_t DEVICE_PORTABLE = DEVICE_IOS | DEVICE_ANDROID_LINUX;

    static constexpr const char* TRACK_PARAM_DEVICE_TYPE_STRING = "Device Type";
    static constexpr const char* TRACK_PARAM_DEVICE_LANG_STRING = "Device Lang";
    static constexpr const char* TRACK_PARAM_DEVICE_RUNTIME_VERSION_STRING = "Device Runtime Version";
    static constexpr const char* TRACK_PARAM_DEVICE_RESOLUTION_STRING = "Device Resolution";
    static constexpr const char* TRACK_PARAM_DEVICE_RENDER_CONDITION_STRING = "Device Stage 3d Condition";
    static constexpr const char* TRACK_PARAM_DEVICE_APP_VERSION_STRING = "Device App Version";

    /// The `DEVICE_` bits of this device.
    static std::uint32_t deviceType();
    /// Makes `deviceType` report another system, for automated runs. An empty text restores the real one.
    static void setSystem(const std::string& information);
    /// The `DEVICE_` bits of a device, read from a text that names its system.
    static std::uint32_t deviceType(std::string information);

    /// The language code of the system, such as "en".
    static std::string language();
    static std::string runtimeVersion();
    static std::string appID();
    static std::string appName();
    static std::string appVersion();
    /// Whether this is a test version: its id ends with "debug".
    static bool isDebug() { return appID().ends_with("debug"); }
    /// The address of the page on which the web edition runs; none outside a browser.
    static std::optional<std::string> browserURL();
    /// Whether the stage is always wider than high.
    static inline bool isLandScape = false;
    /// The size of the screen, as in "1280 x 720 [96dpi]".
    static std::string resolution();
    /// The name of the graphics driver and the scale of the stage.
    static std::string renderCondition();
    /// Whether there is a keyboard of real keys. Phones and tablets count as having none.
    static bool hasPhysicalKeyboard() { return !(deviceType() & DEVICE_PORTABLE); }

    using TrackInfo = std::map<std::string, std::variant<std::string, double>>;
    /// Adds information about the device to the data that is sent with an event.
    static void getTrackInfo(TrackInfo& returnObject);

    /// The names and the version of the program.
    struct Application {
        std::string id;
        std::string name;
        std::string version;
    };
    static void setApplication(Application application);

    /// What only the window knows about the screen.
    struct Screen {
        int width = 0;
        int height = 0;
        int dotsPerInch = 0;
        double contentScaleFactor = 1;
        std::string driver;
    };
    static void setScreen(Screen screen);
    static const Screen& screen();

    /// Whether a device of this kind with this screen is a tablet.
    static bool isTablet(std::uint32_t deviceType, const Screen& screen);
    static bool isTablet() { return isTablet(deviceType(), screen()); }
};

} // namespace machine
