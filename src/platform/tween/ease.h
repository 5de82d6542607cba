#pragma once

namespace tween {

/// The shape of a movement: maps the share of time that has passed to the share of the way. Both begin at 0 and end at 1.
using Ease = double (*)(double);

double linear(double t);

double quadIn(double t);
double quadOut(double t);
double quadInOut(double t);

double cubicIn(double t);
double cubicOut(double t);

double quartIn(double t);

double quintIn(double t);
double quintOut(double t);

double expoIn(double t);
double expoOut(double t);
double expoInOut(double t);

/// Swings like a spring, `elasticIn` at the start and `elasticOut` at the end.
double elasticIn(double t);
double elasticOut(double t);

double bounceIn(double t);
double bounceOut(double t);

} // namespace tween
