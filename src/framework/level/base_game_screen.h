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

/// The picture of a running level: its planes from back to front, and the camera that moves them. Some planes are not to be
/// seen: colliders meet in them.
class BaseGameScreen : public display::Container {
public:
    BaseGameScreen(double stageWidth, double stageHeight);
    ~BaseGameScreen() override;

    /// The level that runs here. Another one can only come when it has ended: else it is paused, and that is an error.
    Script* gameScript() const { return gameScript_; }
    void setGameScript(Script* value);

    space::Camera& camera() { return camera_; }
    /// In the order in which they were added; the last one takes the place of one that leaves.
    const std::vector<space::BasePlane*>& planeList() const { return planeList_; }

    enum class Touch {
        off,
        on
    };
    /// On top of the others, also if it was here already. It leaves another screen.
    template <class Plane>
    Plane& addPlane(std::shared_ptr<Plane> plane, Touch touch = Touch::off)
    {
        Plane& added = *plane;
        insertPlane(std::move(plane), touch);
        return added;
    }
    /// Takes a plane off the screen that shows it, whichever that is.
    void removePlane(space::BasePlane& plane);

    /// Mirrored across the stage.
    void setInvertX(bool isInvert);

    /// The planes begin. Those that come later begin with the next pass.
    void init();
    /// Switched off, its picture stands still; the colliders meet all the same.
    bool isActivated() const { return isActivated_; }
    void setActivated(bool value) { isActivated_ = value; }

    /// One step: the camera, then the collision planes, those added last first.
    void update();
    /// After the last step of a displayed frame: the pictures follow their objects, and the planes the camera.
    void updateScreen(int numSteps = 1);
    /// Each displayed frame: everything is drawn between the last two steps, at this share of the way.
    void glide(double share);

    /// Shows the camera's target at once, within the boundary.
    void focusCameraImmediately(cycle::Cycle* boundary = nullptr);

private:
    void insertPlane(std::shared_ptr<space::BasePlane> plane, Touch touch);
    /// From the last to the first, as long as they are switched on. New ones begin, disposed ones leave.
    template <class Function>
    void forEachPlane(Function function);

    Script* gameScript_ = nullptr;
    space::Camera camera_;
    std::vector<space::BasePlane*> planeList_;
    bool isActivated_ = true;
    int numSteps_ = 1; ///< of the last displayed frame that had any
};

} // namespace level
