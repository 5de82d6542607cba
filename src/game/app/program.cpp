#include "app/program.h"

#include "app/game_world.h"
#include "app/start_up.h"
#include "base/files.h"
#include "base/numbers.h"
#include "display/gl_painter.h"
#include "display/null_painter.h"
#include "machine/device.h"
#include "machine/engine.h"
#include "machine/game_pads.h"
#include "machine/keyboard.h"
#include "machine/sound_manager.h"
#include "online/deployment.h"
#include "ui/gui_factories.h"

namespace app {

namespace {

    /// The name, the id and the version of the game stand here and nowhere else.
    const machine::DeviceUtils::Application TUSKFALL { "tuskfall", "Tuskfall", "3.1.0" };

    void announce(const std::string& message)
    {
        ui::Announcements::add([message] { ui::createAlertOnIssue(message); });
    }

} // namespace

std::filesystem::path deploymentFile()
{
    const char* named = std::getenv("TUSKFALL_DEPLOYMENT");
    return named ? std::filesystem::path(named) : base::programFolder() / "assets/deployment.json";
}

base::Result<std::unique_ptr<Program>> Program::open(const ProgramSettings& settings)
{
    machine::DeviceUtils::setApplication(TUSKFALL);
    auto stores = std::make_unique<machine::Stores>(settings.saveFolder);
    if (stores->isTaken())
        return base::Error { std::string(TUSKFALL.name) + " is already running." };
    std::unique_ptr<machine::Window> window;
    if (settings.picture == ProgramSettings::Picture::Window) {
        machine::WindowSettings wanted { .title = TUSKFALL.name, .width = settings.width, .height = settings.height };
        if (settings.frame == ProgramSettings::Frame::player) {
            WindowRecord record;
            wanted.width = record.width.value();
            wanted.height = record.height.value();
            if (record.isFullScreen.value())
                wanted.frame = machine::WindowSettings::Frame::FullScreen;
        }
        auto opened = machine::Window::open(wanted);
        if (!opened)
            return opened.failure();
        window = std::move(*opened);
    }
    return std::unique_ptr<Program>(new Program(settings, std::move(stores), std::move(window)));
}

Program::Program(const ProgramSettings& settings, std::unique_ptr<machine::Stores> stores, std::unique_ptr<machine::Window> window)
    : stores_(std::move(stores))
    , window_(std::move(window))
    , stage_(settings.width / settings.density, settings.height / settings.density)
{
    connections_.push_back(stores_->writingFailed.connect([folder = settings.saveFolder.string()] {
        announce("Your progress can't be saved: the folder " + folder + " is full or can't be written.");
    }));
    stores_->check();
    if (!settings.deploymentFile.empty()) {
        if (auto deployment = online::Deployment::read(settings.deploymentFile))
            online::Deployment::use(std::move(*deployment));
        else
            announce("The online services are off: " + deployment.error() + ".");
    }

    if (window_) {
        painter_ = std::make_unique<display::GlPainter>();
        if (settings.frame == ProgramSettings::Frame::player)
            windowRecord_.emplace();
        if (const auto icon = display::readPicture(base::programFolder() / "assets/atlases/icon-0.png"))
            window_->setIcon(*icon);
        listenToWindow();
    } else
        painter_ = std::make_unique<display::NullPainter>();
    const auto screen = window_ ? window_->screen() : machine::Window::Screen { settings.width, settings.height };
    machine::DeviceUtils::setScreen(
        { screen.width, screen.height, screen.dotsPerInch, settings.density, window_ ? window_->driver() : "none" });
    connections_.push_back(machine::engine().enterFrame.connect([this](double seconds) { stage_.advance(seconds); }));
    startUp_ = std::make_unique<StartUp>(stage_, base::programFolder() / "assets");
}

Program::~Program()
{
    rememberWindow();
    machine::engine().start();
}

void Program::listenToWindow()
{
    connections_.push_back(window_->pointer.connect([this](const machine::Pointer& pointer) { point(pointer); }));
    connections_.push_back(
        window_->wheel.connect([this](base::Point pixel, double steps) { stage_.turnWheel(stagePosition(pixel), steps); }));
    connections_.push_back(window_->activated.connect([this] { setActive(true); }));
    connections_.push_back(window_->deactivated.connect([this] { setActive(false); }));
    connections_.push_back(window_->closed.connect([this] { close(); }));
    connections_.push_back(window_->exposed.connect([this] { isExposed_ = true; }));
    connections_.push_back(machine::keyboard().textInputSwitched.connect([this] {
        const auto& area = machine::keyboard().textInputArea();
        window_->setTextInput(area ? std::optional(stage_.stageToPixel().apply(*area)) : std::nullopt);
    }));
}

base::Point Program::stagePosition(base::Point pixel)
{
    stage_.setTargetSize(window_->width(), window_->height());
    return stage_.pixelToStage(pixel);
}

void Program::point(const machine::Pointer& pointer)
{
    using Phase = machine::Pointer::Phase;
    const base::Point position = stagePosition(pointer.position);
    switch (pointer.phase) {
    case Phase::Hover:
        return stage_.touch(pointer.id, display::TouchPhase::hover, position);
    case Phase::Began:
        return stage_.touch(pointer.id, display::TouchPhase::began, position);
    case Phase::Moved:
        return stage_.touch(pointer.id, display::TouchPhase::moved, position);
    case Phase::Ended:
        return stage_.touch(pointer.id, display::TouchPhase::ended, position);
    case Phase::Left:
        return stage_.endHover(pointer.id);
    }
}

/// Its own size is the one to come back to from full screen.
void Program::rememberWindow()
{
    if (!windowRecord_)
        return;
    windowRecord_->isFullScreen.setValue(window_->isFullScreen());
    if (window_->hasOwnSize()) {
        windowRecord_->width.setValue(static_cast<int>(window_->size().x));
        windowRecord_->height.setValue(static_cast<int>(window_->size().y));
    }
}

void Program::setActive(bool value)
{
    isResting_ = !value;
    using machine::SoundManager;
    SoundManager::setSilent(SoundManager::Silence::Inactive, !value);
    GameWorld* const world = GameWorld::current();
    scripts::BaseScript* const level = world ? world->script() : nullptr;
    if (value) {
        machine::engine().start();
        if (level)
            level->activateApplication();
        return;
    }
    // Whoever leaves lets go of everything: otherwise the knight would run on when he comes back.
    stage_.cancelTouches();
    machine::keyboard().releaseAll();
    machine::gamePads().releaseAll();
    if (level)
        level->deactivateApplication();
    machine::engine().stop();
    if (world)
        world->save();
    if (window_) {
        window_->keepAwake(false);
        rememberWindow();
    }
    stores_->flush();
}

void Program::advance(double seconds)
{
    if (window_)
        window_->pollEvents();
    stores_->poll();
    machine::engine().advance(seconds);
    if (window_) {
        const GameWorld* const world = GameWorld::current();
        const scripts::BaseScript* const level = world ? world->script() : nullptr;
        window_->keepAwake(level && !level->isPaused());
    }
    if (!startUp_->failure().empty())
        failure_ = startUp_->failure();
    isOver_ |= !failure_.empty();
}

void Program::rest(double seconds)
{
    window_->waitForEvents(seconds);
    stores_->poll();
    machine::engine().advance(seconds); // it stands still; only the net and the clocks go on
    if (std::exchange(isExposed_, false))
        draw();
}

void Program::draw()
{
    if (window_)
        stage_.setTargetSize(window_->width(), window_->height());
    stage_.drawFrame(*painter_);
    if (window_)
        window_->present();
}

} // namespace app
