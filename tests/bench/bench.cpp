// Measures what a player would feel. Prints one line each: what, measured, target.
// bench [LEVEL [MAP.tmx]]
#include "app/game_world.h"
#include "app/program.h"
#include "base/files.h"
#include "machine/frame_pace.h"
#include "machine/keyboard.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <functional>

namespace {

double now()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

void print(const char* what, double measured, const char* unit, double target)
{
    std::printf("%-52s %9.2f %-3s (target %g)%s\n", what, measured, unit, target, measured > target ? "  TOO MUCH" : "");
}

/// The work of displayed frames, in milliseconds.
struct FrameTimes {
    double total = 0;
    double worst = 0;
    int count = 0;

    double average() const { return total / count; }
};

FrameTimes measureFrames(app::Program& program, const std::function<bool(int frame)>& goesOn)
{
    FrameTimes times;
    for (; goesOn(times.count); ++times.count) {
        const double begin = now();
        program.advance(machine::FramePace::FRAME);
        program.draw();
        const double milliseconds = (now() - begin) * 1000;
        times.total += milliseconds;
        times.worst = std::max(times.worst, milliseconds);
    }
    return times;
}

std::function<bool(int)> forFrames(int count)
{
    return [count](int frame) { return frame < count; };
}

/// Needs a screen, or SDL_VIDEODRIVER=offscreen.
void measureFirstPicture()
{
    const double begin = now();
    const auto program = app::Program::open({ .picture = app::ProgramSettings::Picture::Window });
    if (!program) {
        std::printf("start to first picture: not measured. %s\n", program.error().c_str());
        return;
    }
    (*program)->advance(machine::FramePace::FRAME);
    (*program)->draw();
    print("start to first picture", now() - begin, "s", 0.5);
}

} // namespace

int main(int count, char** arguments)
{
    measureFirstPicture();
    // From here on nothing is seen: the time of the graphics card is left out.
    const auto opened = app::Program::open({ .picture = app::ProgramSettings::Picture::None });
    if (!opened) {
        std::fprintf(stderr, "%s\n", opened.error().c_str());
        return 1;
    }
    app::Program& program = **opened;
    const FrameTimes loading = measureFrames(program, [](int) { return !app::GameWorld::find(); });
    print("worst frame of the start", loading.worst, "ms", 100);
    measureFrames(program, forFrames(50));
    const FrameTimes title = measureFrames(program, forFrames(500));
    print("work in a frame of the title screen", title.average(), "ms", 2);
    print("worst of them", title.worst, "ms", 10);

    app::GameWorld& world = *app::GameWorld::find();
    const std::string level = count > 1 ? arguments[1] : "0Av2";
    const auto map = count > 2 ? base::readFile(arguments[2]) : base::Result<std::string>(std::string());
    if (!map) {
        std::fprintf(stderr, "%s\n", map.error().c_str());
        return 1;
    }
    world.start({ .key = level }, *map);
    const FrameTimes start = measureFrames(program, [&](int) { return !world.script() || !world.script()->isGameReady(); });
    print("loading the level, all slices added", start.total / 1000, "s", 0.3);
    print("worst frame of them", start.worst, "ms", 20);

    // The knight runs and jumps through the level.
    machine::keyboard().press(machine::KeyCode::RIGHT);
    const FrameTimes play = measureFrames(program, [](int frame) {
        if (frame % 40 == 0)
            machine::keyboard().press(machine::KeyCode::UP);
        if (frame % 40 == 15)
            machine::keyboard().release(machine::KeyCode::UP);
        return frame < 2000;
    });
    print("work in a frame of the level", play.average(), "ms", 2);
    print("worst of them", play.worst, "ms", 10);
    print("draw calls", program.painter().drawCalls(), "", 15);
    print("three minutes of play", play.average() * 180 / machine::FramePace::FRAME / 1000, "s", 3);
}
