// Measures what a player would feel. Prints one line each: what, measured, target.
#include "app/game_world.h"
#include "app/program.h"
#include "machine/frame_pace.h"

#include <algorithm>
#include <chrono>
#include <cstdio>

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
    double average = 0;
    double worst = 0;
};

FrameTimes measureFrames(app::Program& program, int count)
{
    FrameTimes times;
    for (int i = 0; i < count; ++i) {
        const double begin = now();
        program.advance(machine::FramePace::FRAME);
        program.draw();
        const double milliseconds = (now() - begin) * 1000;
        times.average += milliseconds / count;
        times.worst = std::max(times.worst, milliseconds);
    }
    return times;
}

} // namespace

int main()
{
    const double begin = now();
    const auto opened = app::Program::open({ .picture = app::ProgramSettings::Picture::None });
    if (!opened) {
        std::fprintf(stderr, "%s\n", opened.error().c_str());
        return 1;
    }
    app::Program& program = **opened;
    program.advance(machine::FramePace::FRAME);
    program.draw();
    print("start to first picture", now() - begin, "s", 0.5);

    const FrameTimes loading = measureFrames(program, 150);
    print("worst frame of the start", loading.worst, "ms", 100);
    const FrameTimes title = measureFrames(program, 500);
    print("work in a frame of the title screen", title.average, "ms", 2);
    print("worst of them", title.worst, "ms", 10);
    print("draw calls", program.painter().drawCalls(), "", 15);
}
