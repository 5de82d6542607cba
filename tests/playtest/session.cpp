#include "session.h"

#include "base/log.h"
#include "base/time.h"
#include "base/uncaught.h"
#include "machine/desktop.h"
#include "machine/http.h"
#include "machine/sound_manager.h"

#include <chrono>
#include <thread>

namespace playtest {

Session::Session(const Settings& settings)
    : hasPictures_(settings.program.picture == app::ProgramSettings::Picture::Window)
{
    base::simulateTime(settings.date);
    base::setLogSink([this](std::string_view line) { note("log", std::string(line)); });
    base::setUncaughtHook([this](const std::string& message) { errors_.push_back(message); });
    machine::setBrowser([this](const std::string& address) { note("browser", address); });
    auto program = app::Program::open(settings.program);
    if (!program)
        throw std::runtime_error(program.error());
    program_ = std::move(*program);
    for (const std::string& warning : program_->warnings())
        note("message", warning);
}

Session::~Session()
{
    program_.reset();
    base::setLogSink({});
    base::setUncaughtHook({});
    machine::setBrowser({});
}

void Session::playFrame()
{
    // Time stands still while a web request is open, so that its answer always comes in the same frame.
    const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(5);
    while (machine::http().isBusy() && std::chrono::steady_clock::now() < limit) {
        machine::http().poll();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    base::advanceTime(FRAME);
    program_->advance(FRAME);
    ++frames_;
    if (!program_->failure().empty())
        throw std::runtime_error(program_->failure());
    if (!sounds_) {
        if (auto* sounds = machine::SoundManager::currentManager())
            sounds_ = sounds->onPlay.connect([this](const std::string& name) { note("sound", name); });
    }
}

void Session::play(double seconds)
{
    for (double time = FRAME / 2; time < seconds; time += FRAME)
        playFrame();
}

void Session::note(const std::string& kind, const std::string& what)
{
    log_.push_back({ { "frame", frames_ }, { "kind", kind }, { "what", what } });
}

} // namespace playtest
