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

/// An area (`activeRect`), and the part of it in which targets are kept (`rect`). By default both are the same.
class Boundary2D : public cycle::Cycle {
public:
    explicit Boundary2D(const base::Rectangle& area = {})
        : Boundary2D(area, area)
    {
    }

    /// Makes a boundary that is smaller than the rectangle by the paddings, on each side.
    static Boundary2D createBoundaryWith(const base::Rectangle& rect, double paddingX = 0, double paddingY = 0);
    /// Makes a boundary around the stage.
    static Boundary2D createScreenBoundary();
    /// Makes a boundary for a camera that must not show anything outside a level of this size.
    static Boundary2D createCameraBoundary(double width, double height);

    base::Rectangle& activeRect() { return activeRect_; }
    base::Rectangle& rect() { return rect_; }
    const base::Rectangle& activeRect() const { return activeRect_; }
    const base::Rectangle& rect() const { return rect_; }

    bool isActive(double x, double y) const { return activeRect_.contains({ x, y }); }
    /// The sides beyond which a point lies, as `base::Border` bits.
    std::uint32_t getOutBorder(double x, double y) const;

    /// These put a coordination that lies outside the area back inside, at this distance from the edge.
    void restrictXAxis(BaseCoordination& coordination, double offsetX = 1) const;
    void restrictYAxis(BaseCoordination& coordination, double offsetY = 1) const;

    /// Shrinks `rect` to the positions at which a camera with this scale shows nothing outside the old `rect`. If the view
    /// is larger than `rect`, only the middle remains.
    void restrictByStage(double scale = 1);

    // These add a target that each update pushes back into `rect`. The target must outlive the boundary. A shape collection
    // is kept inside as a whole: the push moves the coordination that the collection follows.
    void limitCoordination(BaseCoordination& coordination);
    void limitShapeCollection(FrameCollection2D& shapeCollection);
    std::vector<cycle::Cycle*>& targets() { return limitList_; }

    bool update() override;
    /// Updates the coordinations of all targets now, so that pending pushes take effect.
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

/// The areas of a level. A coordination can move from one area into another, but not out of all of them. The area that
/// holds it is the current one, and stays so until another one holds it instead. For a camera, the place of its target
/// decides which area is current.
class MultiBoundary2D : public cycle::Cycle {
public:
    MultiBoundary2D(BaseCoordination& coordination, std::span<const base::Rectangle> areas);

    /// The smallest rectangle around all areas.
    base::Rectangle activeRect() const;
    base::Rectangle rect() const;

    void restrictByStage(double scale = 1);
    /// Moves the `rect` of every area.
    void offset(double x, double y);

    /// The current area; null if there is none.
    const Boundary2D* currentBoundary() const { return currentBoundary_; }
    /// Whether the current area keeps the coordination inside.
    bool needRestrictTarget = true;

    /// Called when the current area has changed.
    std::function<void()> onSwappingBoundaryFunc;
    /// Called in each step in which the coordination, or the camera's target, is outside all areas. The arguments are the
    /// coordination and the area that it has left; null if it was in none.
    std::function<void(BaseCoordination&, const Boundary2D*)> onFailToBoundFunc;

    void init() override;
    bool update() override;

private:
    BaseCoordination& coordination_;
    std::vector<std::unique_ptr<Boundary2D>> list_;
    Boundary2D* currentBoundary_ = nullptr;
};

} // namespace space
