/*
 * Sleeps until the next frame is due and counts time in whole frames.
 */
#include "machine/frame_pace.h"

#include "base/time.h"

#include <chrono>
#include <cmath>
#include <thread>

namespace machine {

namespace {
    double framesPerSecond = 1 / FramePace::FRAME;
} // namespace

double FramePace::frameRate()
{
    return framesPerSecond;
}

void FramePace::setFrameRate(double value)
{
    framesPerSecond = value;
}

FramePace::FramePace()
    : last_(base::secondsSinceStart())
{
}

double FramePace::wait()
{
    const double frame = 1 / framesPerSecond;
    const double early = last_ + frame - base::secondsSinceStart();
    if (early > 0)
        std::this_thread::sleep_for(std::chrono::duration<double>(early));
    // With frames of 0.02 s and 0.07 s gone, 3.5 is cut to 3 and 0.06 is returned; the other 0.01
    // counts towards the next frame. At least one frame is returned, even if rounding gives 0.
    const double seconds = frame * std::max(1.0, std::floor((base::secondsSinceStart() - last_) / frame));
    last_ += seconds;
    return seconds;
}

void FramePace::restart()
{
    last_ = base::secondsSinceStart();
}

} // namespace machine
