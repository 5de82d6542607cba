#pragma once

#include "display/container.h"
#include "space/camera.h"

namespace cycle {
class Cycle;
}
namespace space {
class BasePlane;
} // namespace space

namespace level {

class Script;

/// The picture of a running level: its planes from back to front, and the camera that moves them. Some planes only check
/// collisions.
class BaseGameScreen : public display::Container {
public:
    BaseGameScreen(double stageWidth, double stageHeight);
    ~BaseGameScreen() override;

    /// The level that runs here. `setGameScript` throws if the previous level has not ended yet.
    Script* gameScript() const { return gameScript_; }
    void setGameScript(Script* value);

    space::Camera& camera() { return camera_; }
    /// The planes, in the order in which they were added. When a plane is removed, the last one moves to its place in the
    /// list.
    const std::vector<space::BasePlane*>& planeList() const { return planeList_; }

    enum class Touch {
        off,
        on
    };
    /// Puts a plane on top of the others. It is taken off the screen that showed it before.
    template <class Plane>
    Plane& addPlane(std::shared_ptr<Plane> plane, Touch touch = Touch::off)
    {
        Plane& added = *plane;
        insertPlane(std::move(plane), touch);
        return added;
    }
    /// Removes a plane from the screen that shows it, even if that is not this screen.
    void removePlane(space::BasePlane& plane);

    /// Mirrors the picture, so that left and right are swapped.
    void setInvertX(bool isInvert);

    /// Initialises the planes. Planes that are added later are initialised by the next update.
    void init();
    /// Whether the picture is updated. Collisions are checked in any case.
    bool isActivated() const { return isActivated_; }
    void setActivated(bool value) { isActivated_ = value; }

    /// Does one step: first the camera, then the collision planes, from the last in `planeList` to the first.
    void update();
    /// Called after the last step of a displayed frame: the pictures follow their objects, and the planes follow the
    /// camera.
    void updateScreen(int numSteps = 1);
    /// Called in each displayed frame: everything is drawn between the last two steps, at this share of the way.
    void glide(double share);

    /// Jumps to the camera's target instead of moving there. `boundary` is the cycle that keeps the camera within its area,
    /// if there is one.
    void focusCameraImmediately(cycle::Cycle* boundary = nullptr);

private:
    void insertPlane(std::shared_ptr<space::BasePlane> plane, Touch touch);
    /// Calls a function for each plane, from the last to the first. New planes are initialised first.
    template <class Function>
    void forEachPlane(Function function);
    /// Calls a function for each plane that is switched on, from the last to the first. Disposed planes are removed.
    template <class Function>
    void forEachActivePlane(Function function);

    Script* gameScript_ = nullptr;
    space::Camera camera_;
    std::vector<space::BasePlane*> planeList_;
    bool isActivated_ = true;
    int numSteps_ = 1; ///< how many steps the latest update of the picture covered
};

} // namespace level
