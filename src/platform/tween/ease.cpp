#include "tween/ease.h"

#include <cmath>
#include <numbers>

namespace tween {

namespace {

    template <int N>
    double power(double t)
    {
        double result = t;
        for (int i = 1; i < N; ++i)
            result *= t;
        return result;
    }

    /// Reverses a curve, so that it ends in the way in which `in` starts.
    template <Ease in>
    double out(double t)
    {
        return 1 - in(1 - t);
    }

    /// Runs a curve in the first half of the time, and its reverse in the second half.
    template <Ease in>
    double inOut(double t)
    {
        return t < 0.5 ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
    }

} // namespace

double linear(double t) { return t; }

double quadIn(double t) { return power<2>(t); }
double quadOut(double t) { return out<quadIn>(t); }
double quadInOut(double t) { return inOut<quadIn>(t); }

double cubicIn(double t) { return power<3>(t); }
double cubicOut(double t) { return out<cubicIn>(t); }

double quartIn(double t) { return power<4>(t); }

double quintIn(double t) { return power<5>(t); }
double quintOut(double t) { return out<quintIn>(t); }

double expoIn(double t) { return out<expoOut>(t); }
double expoOut(double t) { return t >= 1 ? 1 : 1 - std::exp2(-10 * t); }
double expoInOut(double t) { return inOut<expoIn>(t); }

double elasticIn(double t) { return out<elasticOut>(t); }
double elasticOut(double t)
{
    if (t <= 0 || t >= 1)
        return t <= 0 ? 0 : 1;
    constexpr double PERIOD = 0.3;
    return std::exp2(-10 * t) * std::sin((t - PERIOD / 4) * 2 * std::numbers::pi / PERIOD) + 1;
}

double bounceIn(double t) { return out<bounceOut>(t); }
double bounceOut(double t)
{
    // Four parabolas: the fall and three rebounds.
    constexpr double STEEPNESS = 7.5625;
    if (t < 1 / 2.75)
        return STEEPNESS * t * t;
    const auto rebound = [](double time, double floor) { return STEEPNESS * time * time + floor; };
    if (t < 2 / 2.75)
        return rebound(t - 1.5 / 2.75, 0.75);
    if (t < 2.5 / 2.75)
        return rebound(t - 2.25 / 2.75, 0.9375);
    return rebound(t - 2.625 / 2.75, 0.984375);
}

} // namespace tween
