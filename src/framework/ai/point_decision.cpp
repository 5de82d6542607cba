#include "ai/point_decision.h"

#include "base/random.h"
#include "cycle/step.h"

#include <cmath>
#include <numbers>

namespace ai {

namespace {

    int draw(int count)
    {
        return static_cast<int>(base::uniformRandom() * count);
    }

} // namespace

Points getPolygon(int edges, double radius)
{
    Points points;
    for (int i = 0; i < edges; ++i) {
        const double angle = 2 * std::numbers::pi * i / edges;
        points.push_back({ radius * std::cos(angle), radius * std::sin(angle) });
    }
    return points;
}

Points getColumns(double deltaX, double deltaY, int columns, int rows)
{
    const double width = 2 * deltaX / std::max(1, columns - 1);
    const double height = 2 * deltaY / std::max(1, rows - 1);
    Points points;
    for (int column = 0; column < columns; ++column) {
        for (int row = 0; row < rows; ++row)
            points.push_back({ column * width - deltaX, row * height - deltaY });
    }
    return points;
}

void PointDecision::setDestinations(base::Point origin, Points destinations, int segments)
{
    origin_ = origin;
    destinations_ = std::move(destinations);
    numSegments_ = segments;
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

void PointDecision::nextDestination()
{
    const int length = static_cast<int>(destinations_.size()) / numSegments_;
    if (length == 0)
        return;
    if (numSegments_ > 1) {
        currentIndex_ = currentSegment_ * length + draw(length);
        currentSegment_ = (currentSegment_ + 1) % numSegments_;
        return;
    }
    // The last point stands in for the current one.
    const int drawn = draw(length - 1);
    currentIndex_ = drawn == currentIndex_ ? length - 1 : drawn;
}

double PointDecision::setSpeedWithDestination(
    base::Point destination, values::VelocityProperty& speedX, values::VelocityProperty& speedY, tween::Ease ease)
{
    const double deltaX = destination.x - coordination_.x();
    const double deltaY = destination.y - coordination_.y();
    const double seconds = std::max(cycle::STEP_DURATION, std::hypot(deltaX, deltaY) * secondsPerPixel_);
    coordination_.setMirrorX(deltaX < 0);
    speedX.setVelocity(std::abs(deltaX), seconds, ease); // velocities go the way the unit faces
    speedY.setVelocity(deltaY, seconds, ease);
    return seconds;
}

} // namespace ai
