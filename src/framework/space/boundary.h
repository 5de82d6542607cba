#pragma once

#include "base/geometry.h"
#include "cycle/cycle.h"

#include <cstdint>
#include <functional>
#include <span>
#include <vector>

namespace space {

class BaseCoordination;
class Camera;

/// An area of the level, and the part of it where the centre of the view may be.
class Boundary2D {
public:
    explicit Boundary2D(const base::Rectangle& area)
        : activeRect_(area)
        , rect_(area)
    {
    }

    /// Smaller than the rectangle by the paddings, on each side.
    static Boundary2D createBoundaryWith(const base::Rectangle& rect, double paddingX = 0, double paddingY = 0);
    /// What the camera shows, and where it may be in a level of that size.
    static Boundary2D createScreenBoundary(const Camera& camera);
    static Boundary2D createCameraBoundary(const Camera& camera, double width, double height);

    const base::Rectangle& activeRect() const { return activeRect_; }
    const base::Rectangle& rect() const { return rect_; }

    bool isActive(double x, double y) const { return activeRect_.contains({ x, y }); }
    /// The sides beyond which a point lies, as `base::Border` bits.
    std::uint32_t getOutBorder(double x, double y) const;

    /// Puts a coordination that lies beyond the area back inside, so far from the edge.
    void restrictXAxis(BaseCoordination& coordination, double offset = 1) const;
    void restrictYAxis(BaseCoordination& coordination, double offset = 1) const;

    /// Shrinks the part for the view's centre by the size of the view.
    void restrictByView(double viewWidth, double viewHeight);

    /// Moves that part.
    void offset(double x, double y);

    /// Pushes a coordination back into the part for the view's centre.
    void limit(BaseCoordination& coordination) const;

private:
    base::Rectangle activeRect_;
    base::Rectangle rect_;
};

/// The areas of a level, of which one is in force: the one where the camera's target is. It holds the camera inside.
class MultiBoundary2D : public cycle::Cycle {
public:
    MultiBoundary2D(Camera& camera, std::span<const base::Rectangle> areas);

    /// The smallest rectangle around all areas.
    base::Rectangle activeRect() const;
    base::Rectangle rect() const;

    /// Shrinks every area by the stage as shown at this scale.
    void restrictByStage(double scale = 1);

    /// Moves the parts for the view's centre of all areas.
    void offset(double x, double y);

    /// The one in force, or none.
    const Boundary2D* currentBoundary() const { return current_; }
    /// Otherwise the area in force holds nobody.
    bool needRestrictTarget = true;

    /// Called when another area comes into force.
    std::function<void()> onSwappingBoundaryFunc;
    /// Called in each step in which no area holds the camera's target, with the area in force.
    std::function<void(const Boundary2D*)> onFailToBoundFunc;

    bool update() override;

private:
    Camera& camera_;
    std::vector<Boundary2D> list_;
    const Boundary2D* current_ = nullptr;
};

} // namespace space
