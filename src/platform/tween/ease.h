#pragma once

namespace tween {

/// The shape of a movement: maps the share of time that has passed to the share of the way, both from 0 to 1.
using Ease = double (*)(double);

double linear(double t);

double quadIn(double t);
double quadOut(double t);
double quadInOut(double t);

/// The display's "easeIn", "easeOut" and "easeInOut".
double cubicIn(double t);
double cubicOut(double t);
double cubicInOut(double t);

double quartIn(double t);
double quartOut(double t);
double quartInOut(double t);

double quintIn(double t);
double quintOut(double t);
double quintInOut(double t);

double sineIn(double t);
double sineOut(double t);
double sineInOut(double t);

double expoIn(double t);
double expoOut(double t);
double expoInOut(double t);

/// Swings beyond the ends before it settles.
double elasticIn(double t);
double elasticOut(double t);

double bounceIn(double t);
double bounceOut(double t);
double bounceInOut(double t);

/// Draws back first, or goes too far.
double backIn(double t);
double backOut(double t);

} // namespace tween
