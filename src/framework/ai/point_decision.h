#pragma once

#include "ai/patrol_decision.h"
#include "values/velocity_property.h"

#include <vector>

namespace ai {

using Points = std::vector<base::Point>;

/// The corners of a regular polygon, clockwise. The first one lies at `startAngle` degrees; 0 is to the right.
Points getPolygon(int edges, double radius, double startAngle = 0);
/// The points of a grid from -deltaX to deltaX and from -deltaY to deltaY, column by column or row by row.
Points getColumns(double deltaX, double deltaY, int columns, int rows);
Points getRows(double deltaX, double deltaY, int columns, int rows);

/// Sends a flying unit from point to point around an origin.
class PointDecision : public BaseDecision {
public:
    /// The unit flies `distance` pixels in `seconds` seconds.
    PointDecision(space::BaseCoordination& coordination, double distance, double seconds)
        : BaseDecision(coordination)
        , secondsPerPixel_(seconds / distance)
    {
    }

    /// Sets the points as offsets from the origin. They are cut into `segments` groups of the same size, which take turns.
    void setDestinations(base::Point origin, Points destinations, int segments = 1);
    base::Point currentDestination() const;
    /// The ways to choose the next point. They make no difference yet: the point is always chosen at random.
    enum class Loop {
        LOOP_FORWARD,
        LOOP_BACKWARD,
        LOOP_BACK_AND_FORE,
        LOOP_RANDOM
    };
    /// Chooses a point of the next segment. If there is only one segment, it is any point but the current one.
    void nextDestination(Loop type = Loop::LOOP_RANDOM);

    /// The axes on which the unit turns toward its destination.
    struct AutoMirror {
        bool x = false;
        bool y = false;
    };
    /// Sets the velocities so that the unit flies to the destination, and returns the seconds of the flight. Either
    /// velocity may be null.
    double setSpeedWithDestination(const cycle::Timer& timer, base::Point destination, values::VelocityProperty* speedX,
        values::VelocityProperty* speedY, tween::Ease ease = tween::quadOut, AutoMirror autoMirror = { false, false });
    /// Does the same for the current destination.
    double setSpeed(const cycle::Timer& timer, values::VelocityProperty* speedX, values::VelocityProperty* speedY,
        tween::Ease ease = tween::quadOut, AutoMirror autoMirror = { false, false })
    {
        return setSpeedWithDestination(timer, currentDestination(), speedX, speedY, ease, autoMirror);
    }

private:
    double secondsPerPixel_;
    base::Point origin_;
    Points destinations_;
    int numSegments_ = 1;
    int currentSegment_ = 0;
    int currentIndex_ = 0;
};

} // namespace ai
