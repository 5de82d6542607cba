#include "app/stats.h"

#include "display/painter.h"
#include "display/stage.h"

#include <cmath>
#include <fstream>
#include <unistd.h>

namespace app {

namespace {

    double megabytesInUse()
    {
        double all = 0, resident = 0;
        std::ifstream("/proc/self/statm") >> all >> resident;
        return resident * static_cast<double>(::sysconf(_SC_PAGESIZE)) / (1 << 20);
    }

} // namespace

Stats::Stats(display::Stage& stage)
    : TextRenderer("FPS: -")
    , counting_(stage.frame.connect([this](double seconds) { count(seconds); }))
{
    setTouchable(false);
}

void Stats::count(double seconds)
{
    constexpr double INTERVAL = 0.5;
    ++frames_;
    seconds_ += seconds;
    if (seconds_ < INTERVAL)
        return;
    setText("FPS: " + std::to_string(std::lround(frames_ / seconds_)) + "\nMEM: " + std::to_string(std::lround(megabytesInUse()))
        + "\nDRW: " + std::to_string(display::Painter::current().drawCalls()));
    frames_ = 0;
    seconds_ = 0;
}

} // namespace app
