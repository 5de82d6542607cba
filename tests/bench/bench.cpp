// Measures speed and memory as a player would notice them. Each line shows what was measured, its value and the target.
// The program needs a screen.
//   bench [LEVEL [MAP.tmx]]
#include "app/game_world.h"
#include "app/program.h"
#include "base/files.h"
#include "machine/frame_pace.h"
#include "machine/keyboard.h"
#include "widgets/pop_ups.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <fstream>
#include <functional>

namespace {

using machine::FramePace;
using Picture = app::ProgramSettings::Picture;

double secondsOf(clockid_t clock)
{
    timespec time {};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

void print(const std::string& what, double measured, const char* unit, double target)
{
    std::printf("%-52s %9.2f %-5s (target %g)%s\n", what.c_str(), measured, unit, target, measured > target ? "  TOO MUCH" : "");
    std::fflush(stdout);
}

/// The processor time that a series of frames has taken.
struct Frames {
    int count = 0;
    double work = 0; ///< milliseconds on the main thread, without presenting the frames
    double worst = 0; ///< milliseconds of work in the slowest frame
    double processor = 0; ///< processor seconds of all threads

    double average() const { return work / count; }
    /// How many processor cores are busy.
    double cores() const { return processor / (count * FramePace::FRAME); }
};

Frames measure(app::Program& program, const std::function<bool(int frame)>& goesOn)
{
    Frames frames;
    const double begin = secondsOf(CLOCK_PROCESS_CPUTIME_ID);
    for (; goesOn(frames.count); ++frames.count) {
        const double frameBegin = secondsOf(CLOCK_THREAD_CPUTIME_ID);
        program.advance(FramePace::FRAME);
        program.draw();
        const double milliseconds = (secondsOf(CLOCK_THREAD_CPUTIME_ID) - frameBegin) * 1000;
        frames.work += milliseconds;
        frames.worst = std::max(frames.worst, milliseconds);
        program.present();
    }
    frames.processor = secondsOf(CLOCK_PROCESS_CPUTIME_ID) - begin;
    return frames;
}

std::function<bool(int)> forFrames(int count)
{
    return [count](int frame) { return frame < count; };
}

/// Measures frames until something is loaded. Files are read in the time between the frames.
Frames measureLoading(app::Program& program, const std::function<bool()>& isLoaded)
{
    constexpr int LONGEST = 1000; // in frames; otherwise a failed load would never end
    FramePace pace;
    return measure(program, [&](int frame) {
        pace.wait();
        return !isLoaded() && frame < LONGEST;
    });
}

/// The most memory that the program has used so far, in MiB.
double memoryPeak()
{
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;) {
        if (double kilobytes = 0; word == "VmHWM:" && status >> kilobytes)
            return kilobytes / 1024;
    }
    return 0;
}

/// Measures frames in which the knight runs and jumps through the level.
Frames measurePlay(app::Program& program, int count)
{
    machine::keyboard().press(machine::KeyCode::RIGHT);
    const Frames play = measure(program, [count](int frame) {
        if (frame % 40 == 0)
            machine::keyboard().press(machine::KeyCode::UP);
        if (frame % 40 == 15)
            machine::keyboard().release(machine::KeyCode::UP);
        return frame < count;
    });
    machine::keyboard().releaseAll();
    return play;
}

/// Measures the start, the title and a level, with or without pictures. Returns an error message, or an empty text if all went
/// well.
std::string run(Picture picture, const std::string& level, const std::string& map)
{
    const bool isSeen = picture == Picture::window;
    const double begin = secondsOf(CLOCK_MONOTONIC);
    const auto opened = app::Program::open({ .picture = picture });
    if (!opened)
        return opened.error();
    app::Program& program = **opened;
    measure(program, forFrames(1));
    if (isSeen)
        print("start to first picture", secondsOf(CLOCK_MONOTONIC) - begin, "s", 0.15);
    const Frames opening = measureLoading(program, app::GameWorld::find);
    if (!app::GameWorld::find())
        return "The game can't be played: are its assets built?";
    print("worst frame of the start", opening.worst, "ms", isSeen ? 10 : 20);
    measure(program, forFrames(50));
    const Frames title = measure(program, forFrames(300));
    print("work in a frame of the title screen", title.average(), "ms", isSeen ? 2 : 0.1);
    if (isSeen)
        print("processor at the title screen", title.cores(), "cores", 1);

    app::GameWorld& world = *app::GameWorld::find();
    if (map.empty() && !std::filesystem::exists(world.mapFile(level)))
        return "There is no level \"" + level + "\".";
    world.start({ .key = level }, map);
    const auto isReady = [&] { return world.script() && world.script()->isGameReady(); };
    const Frames start = measureLoading(program, isReady);
    if (!isReady())
        return "The level \"" + level + "\" can't be played.";
    print("loading the level, all slices added", start.work / 1000, "s", isSeen ? 1 : 0.3);
    print("worst frame of them", start.worst, "ms", 10);

    const Frames play = measurePlay(program, isSeen ? 500 : 2000);
    print("work in a frame of the level", play.average(), "ms", isSeen ? 2 : 0.1);
    print("worst of them", play.worst, "ms", 5);
    print("draw calls", program.painter().drawCalls(), "", 10);
    if (!isSeen)
        return {};
    print("processor in the level", play.cores(), "cores", 1);
    world.script()->pauseByPlayer();
    measure(program, forFrames(50)); // until the box is open
    print("processor under an open box", measure(program, forFrames(100)).cores(), "cores", 1);
    print("memory, at most", memoryPeak(), "MiB", 260);
    return {};
}

} // namespace

int main(int count, char** arguments)
{
    ui::BaseWorld::pauseOnDeactivate = false; // the game must run on without the focus
    const std::string level = count > 1 ? arguments[1] : "0Av2";
    const auto map = count > 2 ? base::readFile(arguments[2]) : base::Result<std::string>(std::string());
    if (!map) {
        std::fprintf(stderr, "%s\n", map.error().c_str());
        return 1;
    }
    for (const auto& [picture, title] : { std::pair(Picture::window, "With pictures"), { Picture::none, "Without" } }) {
        std::printf("%s\n", title);
        if (const std::string fault = run(picture, level, *map); !fault.empty()) {
            std::fprintf(stderr, "%s\n", fault.c_str());
            return 1;
        }
    }
}
