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

/// The name, the id and the version of the game stand here and nowhere else.
inline const machine::DeviceUtils::Application TUSKFALL { .id = "tuskfall", .name = "Tuskfall", .version = "3.1.0" };

class StartUp;

struct ProgramSettings {
    std::filesystem::path saveFolder = {}; // empty: nothing is kept
    std::filesystem::path deploymentFile = {}; // empty: no online services
    /// In pixels; the stage is that large divided by the density, or else made for the player's screen.
    int width = 1280;
    int height = 720;
    double density = 2;
    /// Without a window the game runs unseen, and much faster.
    enum class Picture {
        window,
        none
    };
    Picture picture = Picture::window;
    /// The window, and the stage on it: as told above, or as the player has left the one and his screen needs the other.
    enum class Frame {
        told,
        player
    };
    Frame frame = Frame::told;
    int antiAliasing = 0; ///< samples for each pixel
};

/// The file that TUSKFALL_DEPLOYMENT names, or else the one that came with the program.
std::filesystem::path deploymentFile();

/// How the player has left the window.
struct WindowRecord {
    machine::BaseRecord<int> width { "BasicGameSetting", "Window Width", 0 };
    machine::BaseRecord<int> height { "BasicGameSetting", "Window Height", 0 };
    machine::BaseRecord<bool> isFullScreen { "BasicGameSetting", "Full Screen", false };
};

/// The whole game: what lasts as long as the program does, and a displayed frame at a time. The player's program and
/// played runs drive the same one.
class Program {
public:
    /// Fails when there is nothing to play on.
    static base::Result<std::unique_ptr<Program>> open(const ProgramSettings& settings);
    ~Program();

    /// Input, then everything that moves.
    void advance(double seconds);
    void draw();
    /// Shows the player what has been drawn, if it is new to him.
    void present();

    /// The player looks at something else: nothing moves, and nothing is drawn that he has seen already.
    bool isResting() const;
    /// Waits so long for him.
    void rest(double seconds);

    /// The window was closed, or the game cannot go on.
    bool isOver() const { return isOver_ || !failure().empty(); }
    /// Why the game cannot go on; empty otherwise.
    const std::string& failure() const;
    /// Once it is over: keeps what the player has reached. Fails with what he has to be told before he leaves.
    base::Result<base::Done> finish();

    /// The stage fills the window as well as its shape allows: at every frame, or else only when it is told to.
    bool isSupportResize = true;
    void resizeStage();

    static constexpr std::uint32_t KEYCODE_FOR_SNAPSHOT = machine::KeyCode::F7;
    /// Puts a picture of the stage among the player's pictures, unless another key was pressed. It may well fail.
    void saveSnapShot(std::optional<std::uint32_t> keyCode = {}) const;

    void close() { isOver_ = true; }

    display::Stage& stage() { return stage_; }
    display::Painter& painter() { return *painter_; }

private:
    Program(const ProgramSettings& settings, const StageSize& size, std::unique_ptr<machine::Stores> stores, std::unique_ptr<machine::Window> window);

    /// To whoever asks later, and to the log.
    void describeDevice(const ProgramSettings& settings, const StageSize& size) const;
    void save();
    void listenToWindow();
    void rememberWindow();
    base::Point stagePosition(base::Point pixel);

    std::filesystem::path saveFolder_;
    std::unique_ptr<machine::Stores> stores_;
    ui::Announcements announcements_;
    std::unique_ptr<machine::Window> window_; // none: nothing is seen
    std::optional<WindowRecord> windowRecord_; // none: its size does not matter
    std::unique_ptr<display::Painter> painter_;
    display::Stage stage_;
    std::unique_ptr<StartUp> startUp_;
    std::vector<base::Connection> connections_;
    bool isExposed_ = false; // while it rests
    bool isOver_ = false;
};

} // namespace app
