#pragma once

#include "base/geometry.h"
#include "cycle/cycle.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <vector>

namespace space {

class BaseCoordination;
class FrameCollection2D;

/// An area, and the part of it in which its targets are held. At first that is all of it.
class Boundary2D : public cycle::Cycle {
public:
    explicit Boundary2D(const base::Rectangle& area = {})
        : Boundary2D(area, area)
    {
    }

    /// Makes a boundary that is smaller than the rectangle by the paddings, on each side.
    static Boundary2D createBoundaryWith(const base::Rectangle& rect, double paddingX = 0, double paddingY = 0);
    /// These make a boundary of the stage, and one for the places where its centre may be in a level of that size.
    static Boundary2D createScreenBoundary();
    static Boundary2D createCameraBoundary(double width, double height);

    base::Rectangle& activeRect() { return activeRect_; }
    base::Rectangle& rect() { return rect_; }
    const base::Rectangle& activeRect() const { return activeRect_; }
    const base::Rectangle& rect() const { return rect_; }

    bool isActive(double x, double y) const { return activeRect_.contains({ x, y }); }
    /// The sides beyond which a point lies, as `base::Border` bits.
    std::uint32_t getOutBorder(double x, double y) const;

    /// Puts a coordination that lies beyond the area back inside, so far from the edge.
    void restrictXAxis(BaseCoordination& coordination, double offsetX = 1) const;
    void restrictYAxis(BaseCoordination& coordination, double offsetY = 1) const;

    /// Leaves the places where the centre of the stage may be, as shown at this scale.
    void restrictByStage(double scale = 1);

    // Pushes a target back in each update; the target must outlive the boundary. Pictures must lie inside as a whole, and
    // what they follow is pushed.
    void limitCoordination(BaseCoordination& coordination);
    void limitShapeCollection(FrameCollection2D& shapeCollection);
    std::vector<cycle::Cycle*>& targets() { return limitList_; }

    bool update() override;
    /// Pushes the targets at once rather than with the next update of each.
    void updateTargets();

private:
    Boundary2D(const base::Rectangle& area, const base::Rectangle& rect)
        : activeRect_(area)
        , rect_(rect)
    {
    }

    base::Rectangle activeRect_;
    base::Rectangle rect_;
    std::vector<cycle::Cycle*> limitList_;
};

/// The areas of a level, of which one is in force: the one where the coordination is, or where it looks if it is a camera. It
/// holds the coordination inside.
class MultiBoundary2D : public cycle::Cycle {
public:
    MultiBoundary2D(BaseCoordination& coordination, std::span<const base::Rectangle> areas);

    /// The smallest rectangle around all areas.
    base::Rectangle activeRect() const;
    base::Rectangle rect() const;

    void restrictByStage(double scale = 1);
    /// Moves the parts in which the areas hold their targets.
    void offset(double x, double y);

    /// The area in force, or none.
    const Boundary2D* currentBoundary() const { return currentBoundary_; }
    /// Whether the area in force holds its targets.
    bool needRestrictTarget = true;

    /// Called when another area comes into force.
    std::function<void()> onSwappingBoundaryFunc;
    /// Called in each step in which no area holds the point, with the area in force.
    std::function<void(BaseCoordination&, const Boundary2D*)> onFailToBoundFunc;

    void init() override;
    bool update() override;

private:
    BaseCoordination& coordination_;
    std::vector<std::unique_ptr<Boundary2D>> list_;
    Boundary2D* currentBoundary_ = nullptr;
};

} // namespace space
