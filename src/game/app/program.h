#pragma once

#include "app/stage_size.h"
#include "base/result.h"
#include "display/painter.h"
#include "display/stage.h"
#include "machine/device.h"
#include "machine/key_code.h"
#include "machine/records.h"
#include "machine/stores.h"
#include "machine/window.h"
#include "ui/announcements.h"

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace app {

/// The id, the name and the version of the game. They stand nowhere else in `src`.
inline const machine::DeviceUtils::Application TUSKFALL { .id = "tuskfall", .name = "Tuskfall", .version = "3.1.0" };

class StartUp;

struct ProgramSettings {
    std::filesystem::path saveFolder = {}; // empty: nothing is kept
    std::filesystem::path deploymentFile = {}; // empty: no online services
    /// The size of the window in pixels. The stage has this size divided by the density.
    int width = 1280;
    int height = 720;
    double density = 2;
    /// Without a window the game runs unseen, and much faster.
    enum class Picture {
        window,
        none
    };
    Picture picture = Picture::window;
    /// With `told`, the sizes of window and stage follow from the numbers above. With `player`, the window is as the player
    /// has left it, and the stage fits his screen.
    enum class Frame {
        told,
        player
    };
    Frame frame = Frame::told;
    int antiAliasing = 0; ///< samples for each pixel
};

/// The file that the environment variable TUSKFALL_DEPLOYMENT names, or else the one that came with the program.
std::filesystem::path deploymentFile();

/// The window as the player has left it.
struct WindowRecord {
    machine::BaseRecord<int> width { "BasicGameSetting", "Window Width", 0 };
    machine::BaseRecord<int> height { "BasicGameSetting", "Window Height", 0 };
    machine::BaseRecord<bool> isFullScreen { "BasicGameSetting", "Full Screen", false };
    machine::BaseRecord<bool> isMaximized { "BasicGameSetting", "Maximized", false };
};

/// The whole game. It owns what lasts as long as the program, and runs one displayed frame at a time. The real program and
/// the tests both use it.
class Program {
public:
    /// Opens the game. Fails if it is already running, or if no window can be opened.
    static base::Result<std::unique_ptr<Program>> open(const ProgramSettings& settings);
    ~Program();

    /// Handles the input, then moves everything on.
    void advance(double seconds);
    void draw();
    /// Shows what has been drawn, if it is new.
    void present();

    /// Whether the game rests because the player uses another window. Nothing moves then, and nothing new is drawn.
    bool isResting() const;
    /// Waits for the player, but at most this many seconds.
    void rest(double seconds);

    /// Whether the window was closed, or the game can't go on.
    bool isOver() const { return isOver_ || !failure().empty(); }
    /// Why the game cannot go on; empty otherwise.
    const std::string& failure() const;
    /// Saves the player's progress. Call this when `isOver` returns true. An error is a message for the player.
    base::Result<base::Done> finish();

    /// Whether the stage is fitted to the window at every frame. Otherwise this is done only on request.
    bool isSupportResize = true;
    void resizeStage();

    static constexpr std::uint32_t KEYCODE_FOR_SNAPSHOT = machine::KeyCode::F7;
    /// Saves a picture of the stage in the player's folder of pictures or, if there is none, in his home folder. Does nothing
    /// if `keyCode` is another key than `KEYCODE_FOR_SNAPSHOT`. A failure is only logged.
    void saveSnapShot(std::optional<std::uint32_t> keyCode = {}) const;

    void close() { isOver_ = true; }

    display::Stage& stage() { return stage_; }
    display::Painter& painter() { return *painter_; }

private:
    Program(const ProgramSettings& settings, const StageSize& size, std::unique_ptr<machine::Stores> stores, std::unique_ptr<machine::Window> window);

    /// Passes the device's facts to `DeviceUtils` and to the log.
    void describeDevice(const ProgramSettings& settings, const StageSize& size) const;
    void save();
    void listenToWindow();
    void rememberWindow();
    base::Point stagePosition(base::Point pixel);

    std::filesystem::path saveFolder_;
    std::unique_ptr<machine::Stores> stores_;
    ui::Announcements announcements_;
    std::unique_ptr<machine::Window> window_; // none if the game runs unseen
    std::optional<WindowRecord> windowRecord_; // only for a window with `Frame::player`
    std::unique_ptr<display::Painter> painter_;
    display::Stage stage_;
    std::unique_ptr<StartUp> startUp_;
    std::vector<base::Connection> connections_;
    bool isExposed_ = false; // whether the window must be drawn anew while the game rests
    bool isOver_ = false;
};

} // namespace app
