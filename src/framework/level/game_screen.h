#pragma once

#include "display/container.h"
#include "space/camera.h"

namespace cycle {
class Cycle;
}
namespace space {
class BaseCollisionPlane;
class BasePlane;
} // namespace space

namespace level {

/// The picture of a running level: its planes from back to front, the camera that moves them, and the collision planes.
class BaseGameScreen : public display::Container {
public:
    BaseGameScreen(double stageWidth, double stageHeight);
    ~BaseGameScreen() override;

    space::Camera& camera() { return camera_; }

    enum class Touch {
        off,
        on
    };
    /// On top of the others.
    template <class Plane>
    Plane& addPlane(std::shared_ptr<Plane> plane, Touch touch = Touch::off)
    {
        Plane& added = *plane;
        insertPlane(std::move(plane), touch);
        return added;
    }

    /// Colliders of the planes added last meet first. The plane is hidden; visible it shows them above all pictures.
    template <class Plane>
    Plane& addCollisionPlane(std::unique_ptr<Plane> plane)
    {
        Plane& added = *plane;
        insertCollisionPlane(std::move(plane));
        return added;
    }

    /// One step: the camera, then the collision planes.
    void update();
    /// After the last step of a displayed frame: the pictures follow their objects, and the planes the camera.
    void updateScreen(int numSteps = 1);
    /// Each displayed frame: everything is drawn between the last two steps, at this share of the way.
    void glide(double share);

    /// Shows the camera's target at once, within the boundary.
    void focusCameraImmediately(cycle::Cycle* boundary = nullptr);

private:
    void insertPlane(std::shared_ptr<space::BasePlane> plane, Touch touch);
    void insertCollisionPlane(std::shared_ptr<space::BaseCollisionPlane> plane);
    /// From the last to the first, as long as they are switched on.
    template <class Function>
    void forEachPlane(Function function);

    space::Camera camera_;
    std::vector<space::BasePlane*> planes_;
    int numSteps_ = 1; ///< of the last displayed frame that had any
    std::vector<space::BaseCollisionPlane*> collisionPlanes_;
};

} // namespace level
