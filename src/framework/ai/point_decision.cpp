#include "ai/point_decision.h"

#include "base/random.h"

#include <cmath>
#include <numbers>

namespace ai {

namespace {

    int draw(int count)
    {
        return static_cast<int>(base::uniformRandom() * count);
    }

} // namespace

Points getPolygon(int edges, double radius, double startAngle)
{
    Points points;
    for (int i = 0; i < edges; ++i) {
        const double angle = std::numbers::pi * (startAngle / 180 + 2.0 * i / edges);
        points.push_back({ radius * std::cos(angle), radius * std::sin(angle) });
    }
    return points;
}

namespace {

    /// `count` numbers, spread evenly from -delta to delta.
    std::vector<double> spread(double delta, int count)
    {
        std::vector<double> numbers;
        for (int i = 0; i < count; ++i)
            numbers.push_back(i * 2 * delta / std::max(1, count - 1) - delta);
        return numbers;
    }

} // namespace

Points getColumns(double deltaX, double deltaY, int columns, int rows)
{
    Points points;
    for (const double x : spread(deltaX, columns)) {
        for (const double y : spread(deltaY, rows))
            points.push_back({ x, y });
    }
    return points;
}

Points getRows(double deltaX, double deltaY, int columns, int rows)
{
    Points points;
    for (const double y : spread(deltaY, rows)) {
        for (const double x : spread(deltaX, columns))
            points.push_back({ x, y });
    }
    return points;
}

void PointDecision::setDestinations(base::Point origin, Points destinations, int segments)
{
    origin_ = origin;
    destinations_ = std::move(destinations);
    numSegments_ = std::max(1, segments);
    currentSegment_ = 0;
    if (currentIndex_ >= static_cast<int>(destinations_.size()))
        currentIndex_ = 0;
}

base::Point PointDecision::currentDestination() const
{
    if (destinations_.empty())
        return origin_;
    const base::Point offset = destinations_[currentIndex_];
    return { origin_.x + offset.x, origin_.y + offset.y };
}

void PointDecision::nextDestination(Loop)
{
    const int length = static_cast<int>(destinations_.size()) / numSegments_;
    if (length == 0)
        return;
    if (numSegments_ > 1) {
        currentIndex_ = currentSegment_ * length + draw(length);
        currentSegment_ = (currentSegment_ + 1) % numSegments_;
        return;
    }
    // The last point is left out of the draw. It is chosen if the draw hits the current point.
    const int drawn = draw(length - 1);
    currentIndex_ = drawn == currentIndex_ ? length - 1 : drawn;
}

double PointDecision::setSpeedWithDestination(const cycle::Timer& timer,
    base::Point destination, values::VelocityProperty* speedX, values::VelocityProperty* speedY, tween::Ease ease, AutoMirror autoMirror)
{
    double deltaX = destination.x - coordination_.x();
    double deltaY = destination.y - coordination_.y();
    const double seconds = std::hypot(deltaX, deltaY) * secondsPerPixel_;
    const double duration = std::max(timer.frameDuration(), seconds); // no movement is shorter than a step
    if (autoMirror.x) {
        coordination_.setMirrorX(deltaX < 0);
        deltaX = std::abs(deltaX);
    }
    if (autoMirror.y) {
        coordination_.setMirrorY(deltaY < 0);
        deltaY = std::abs(deltaY);
    }
    if (speedX)
        speedX->setVelocity(timer, deltaX, duration, ease);
    if (speedY)
        speedY->setVelocity(timer, deltaY, duration, ease);
    return seconds;
}

} // namespace ai
