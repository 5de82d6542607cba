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

void BaseGameScreen::update()
{
    camera_.update();
    for (std::size_t i = collisionPlanes_.size(); i-- > 0;)
        collisionPlanes_[i]->update();
}

void BaseGameScreen::updateScreen(int numSteps)
{
    numSteps_ = numSteps;
    for (std::size_t i = planes_.size(); i-- > 0;) {
        planes_[i]->update();
        if (camera_.isActivated())
            camera_.applyFocusOnPlane(*planes_[i]);
    }
    camera_.applyTargetPosition();
}

void BaseGameScreen::glide(double share)
{
    for (space::BasePlane* plane : planes_)
        plane->glide((1 - share) / numSteps_);
}

void BaseGameScreen::focusCameraImmediately(cycle::Cycle* boundary)
{
    camera_.applyTargetPosition();
    if (boundary)
        boundary->update();
    camera_.update();
    if (!camera_.isActivated())
        return;
    for (space::BasePlane* plane : planes_)
        camera_.applyFocusOnPlane(*plane, space::Camera::Move::atOnce);
}

} // namespace level
