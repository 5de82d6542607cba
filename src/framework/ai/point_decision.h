#pragma once

#include "ai/patrol_decision.h"
#include "values/velocity_property.h"

#include <vector>

namespace ai {

using Points = std::vector<base::Point>;

/// The corners of a regular polygon, from the right one clockwise.
Points getPolygon(int edges, double radius);
/// A grid from -deltaX to deltaX and from -deltaY to deltaY, column by column.
Points getColumns(double deltaX, double deltaY, int columns, int rows);

/// Sends a flying unit from point to point around the place where it began.
class PointDecision : public BaseDecision {
public:
    /// It flies so many pixels in so many seconds.
    PointDecision(space::BaseCoordination& coordination, double distance, double seconds)
        : BaseDecision(coordination)
        , secondsPerPixel_(seconds / distance)
    {
    }

    /// Offsets from the origin, cut into segments of the same length that take turns.
    void setDestinations(base::Point origin, Points destinations, int segments = 1);
    base::Point currentDestination() const;
    /// Chooses a point by chance: of the next segment, or of a single one any but the current.
    void nextDestination();

    /// Aims both velocities at the destination, turns the unit that way and answers the seconds of the flight.
    double setSpeedWithDestination(
        base::Point destination, values::VelocityProperty& speedX, values::VelocityProperty& speedY, tween::Ease ease = tween::quadOut);

private:
    double secondsPerPixel_;
    base::Point origin_;
    Points destinations_;
    int numSegments_ = 1;
    int currentSegment_ = 0;
    int currentIndex_ = 0;
};

} // namespace ai
