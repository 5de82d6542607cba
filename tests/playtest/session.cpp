/*
 * Runs the game on a simulated clock and gathers what it does in one log. The constructor sets the
 * clock and hooks before it opens the program, so that events during the start are noted too. From
 * then on playFrame() moves the clock and the program by the same step, and subscribes to the
 * game's managers once the world exists. Callbacks hold a pointer to the session, so they must not
 * outlive it.
 */
#include "session.h"

#include "app/game_world.h"
#include "base/log.h"
#include "base/time.h"
#include "base/uncaught.h"
#include "machine/desktop.h"
#include "machine/http.h"
#include "machine/keyboard.h"
#include "machine/sound_manager.h"
#include "online/facebook_analytics.h"

#include <chrono>
#include <regex>
#include <thread>

namespace playtest {

namespace {

    /// Removes secrets from an address, since people share the logs of runs.
    std::string withoutSecrets(const std::string& address)
    {
        // The first group keeps the separator and the name, and the value up to the next & is
        // replaced: "?key=abc&size=2" becomes "?key=***&size=2".
        static const std::regex secret("([?&](access_token|input_token|client_secret|key)=)[^&]*");
        return std::regex_replace(address, secret, "$1***");
    }

} // namespace

Session::Session(const Settings& settings)
    : hasPictures_(settings.program.picture == app::ProgramSettings::Picture::window)
{
    if (!settings.sound.empty())
        recording_.emplace(settings.sound);
    // Must precede Program::open(), so that the game starts on the simulated date.
    base::simulateTime(settings.date);
    base::setLogSink([this](std::string_view line) { note("log", std::string(line)); });
    base::setUncaughtHook([this](const std::string& message) { errors_.push_back(message); });
    machine::setBrowser([this](const std::string& address) { note("browser", address); });
    keyDown_ = machine::keyboard().keyDown.connect([this](std::uint32_t code) {
        // exchange() returns the key held before. Only a different key restarts the count; another
        // keyDown of the same key lets it run on.
        if (std::exchange(newestKey_, code) != code)
            framesHeld_ = 0;
    });
    keyUp_ = machine::keyboard().keyUp.connect([this](std::uint32_t code) {
        // Releasing an older key does not stop the repeats of the newer one.
        if (code == newestKey_)
            newestKey_ = 0;
    });
    requests_ = machine::http().sent.connect(
        [this](const machine::HttpRequest& request) { note("request", request.method + " " + withoutSecrets(request.url)); });
    if (!settings.device.empty())
        device_.emplace(settings.device, [this](const std::string& kind, const std::string& what) { note(kind, what); });
    auto program = app::Program::open(settings.program);
    if (!program)
        throw std::runtime_error(program.error());
    program_ = std::move(*program);
}

Session::~Session()
{
    // Closes the game while the log and the error list still exist. Left to the order of the
    // members, both would be destroyed before the program.
    program_.reset();
    base::setLogSink({});
    base::setUncaughtHook({});
    machine::setBrowser({});
}

Device& Session::device()
{
    if (!device_)
        throw std::runtime_error("a desktop has no libraries and no pages: --device FILE");
    return *device_;
}

void Session::playFrame()
{
    constexpr int DRAWN = 50; // only one frame in 50 is drawn
    // Time stands still while a web request is open, so that its answer always comes in the same frame. After five seconds
    // the game goes on without it.
    constexpr int LONGEST_WAIT = 5000;
    // The count lives across frames and is reset only when no request is open. Once 5000 is
    // reached, the following frames don't wait at all until the request has ended.
    for (; machine::http().isBusy() && waited_ < LONGEST_WAIT; ++waited_) {
        machine::http().poll();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    if (!machine::http().isBusy())
        waited_ = 0;
    repeatKey();
    base::advanceTime(FRAME);
    program_->advance(FRAME);
    // Draws frames 50, 100 and so on, which is once per simulated second.
    if (++frames_ % DRAWN == 0)
        program_->draw(); // nobody looks at it, but drawing uses and frees memory, as it does in real play
    if (!program_->failure().empty())
        throw std::runtime_error(program_->failure());
    if (const app::GameWorld* world = app::GameWorld::find()) {
        // An empty list means that nobody has subscribed yet, so this happens once.
        if (connections_.empty())
            listenToGame();
        if (std::string screen = world->navigator().activeScreenID(); screen != screen_) {
            note("screen", screen);
            screen_ = std::move(screen);
        }
    }
}

/// Repeats the key that was pressed last while it is held, as systems do.
void Session::repeatKey()
{
    constexpr int FIRST = 25, NEXT = 2; // frames
    // With frames of 0.02 seconds, the first repeat comes after half a second, in frame 25, and
    // then in frames 27, 29 and so on.
    if (newestKey_ != 0 && ++framesHeld_ >= FIRST && (framesHeld_ - FIRST) % NEXT == 0)
        machine::keyboard().press(newestKey_);
}

void Session::listenToGame()
{
    connections_.push_back(
        machine::SoundManager::currentManager()->onPlay.connect([this](const std::string& name) { note("sound", name); }));
    connections_.push_back(save::LocalDataManager::CURRENT_MANAGER().saved.connect([this](const std::string& key) { note("save", key); }));
    connections_.push_back(
        online::FacebookAnalytics::CURRENT_MANAGER().tracked.connect([this](const online::FacebookAnalytics::Event& event) {
            // The name is checked for presence and type first, so an event without a textual name
            // is still noted instead of throwing.
            const auto name = event.find("_eventName");
            note("analytics",
                name != event.end() && std::holds_alternative<std::string>(name->second) ? std::get<std::string>(name->second) : "");
        }));
}

void Session::play(double seconds)
{
    // Starting half a frame in keeps rounding errors from adding or losing a frame: 0.1 seconds
    // gives the times 0.01, 0.03, 0.05, 0.07 and 0.09, so five frames.
    for (double time = FRAME / 2; time < seconds; time += FRAME)
        playFrame();
}

void Session::note(const std::string& kind, const std::string& what)
{
    // playFrame() raises frames_ after the program has advanced. In the first frame, a sound is
    // therefore noted with frame 0 and a change of screen with frame 1.
    log_.push_back({ { "frame", frames_ }, { "kind", kind }, { "what", what } });
}

} // namespace playtest
