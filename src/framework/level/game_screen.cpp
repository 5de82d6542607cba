#include "level/game_screen.h"

#include "space/collision_plane.h"
#include "space/plane.h"

#include <algorithm>

namespace level {

BaseGameScreen::BaseGameScreen(double stageWidth, double stageHeight)
    : camera_(stageWidth, stageHeight)
{
    camera_.init();
}

BaseGameScreen::~BaseGameScreen() = default;

void BaseGameScreen::insertPlane(std::shared_ptr<space::BasePlane> plane, Touch touch)
{
    plane->setTouchable(touch == Touch::on);
    std::erase(planes_, plane.get());
    planes_.push_back(plane.get());
    addChildAt(std::move(plane), planes_.size() - 1); // what else is shown lies above the planes
}

void BaseGameScreen::insertCollisionPlane(std::shared_ptr<space::BaseCollisionPlane> plane)
{
    plane->setTouchable(false);
    plane->setVisible(false);
    collisionPlanes_.push_back(plane.get());
    addChildAt(std::move(plane), planes_.size() + collisionPlanes_.size() - 1);
}

template <class Function>
void BaseGameScreen::forEachPlane(Function function)
{
    for (std::size_t i = collisionPlanes_.size(); i-- > 0;) {
        if (collisionPlanes_[i]->isActivated())
            function(*collisionPlanes_[i]);
    }
    for (std::size_t i = planes_.size(); i-- > 0;) {
        if (planes_[i]->isActivated())
            function(*planes_[i]);
    }
}

void BaseGameScreen::update()
{
    camera_.update();
    for (std::size_t i = collisionPlanes_.size(); i-- > 0;) {
        if (collisionPlanes_[i]->isActivated())
            collisionPlanes_[i]->update();
    }
}

void BaseGameScreen::updateScreen(int numSteps)
{
    numSteps_ = numSteps;
    for (std::size_t i = planes_.size(); i-- > 0;) {
        if (planes_[i]->isActivated())
            planes_[i]->update();
    }
    forEachPlane([this](space::BasePlane& plane) {
        plane.beginGlide();
        if (camera_.isActivated())
            camera_.applyFocusOnPlane(plane);
    });
    camera_.applyTargetPosition();
}

void BaseGameScreen::glide(double share)
{
    forEachPlane([&](space::BasePlane& plane) { plane.glide((1 - share) / numSteps_); });
}

void BaseGameScreen::focusCameraImmediately(cycle::Cycle* boundary)
{
    camera_.applyTargetPosition();
    if (boundary)
        boundary->update();
    camera_.update();
    if (camera_.isActivated())
        forEachPlane([this](space::BasePlane& plane) { camera_.applyFocusOnPlane(plane, space::Camera::Move::atOnce); });
}

} // namespace level
