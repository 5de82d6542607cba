/*
 * Runs the camera and the planes in each step and in each displayed frame. update does the camera
 * and the collision planes, updateScreen the other planes and the focus, and glide uses the step
 * count that updateScreen stored. All of them walk the list through forEachPlane, which allows for
 * planes that are removed on the way. The list holds bare pointers and the child list keeps the
 * planes alive, so insertPlane and removePlane must change both.
 */
#include "level/base_game_screen.h"

#include "level/script.h"
#include "space/plane.h"

#include <algorithm>
#include <stdexcept>

namespace level {

BaseGameScreen::BaseGameScreen(double stageWidth, double stageHeight)
    : camera_(stageWidth, stageHeight)
{
    camera_.init();
}

BaseGameScreen::~BaseGameScreen()
{
    // A plane that is held elsewhere outlives the screen and must not point back to it.
    for (space::BasePlane* plane : planeList_)
        plane->setShowIn(nullptr);
}

void BaseGameScreen::setGameScript(Script* value)
{
    // Null is accepted even while a level runs. When another level is refused, the old one stays
    // set, but paused.
    if (value && gameScript_ && !gameScript_->isDisposed()) {
        gameScript_->pauseGame();
        throw std::logic_error("Need clear script in the game screen first.");
    }
    gameScript_ = value;
}

void BaseGameScreen::insertPlane(std::shared_ptr<space::BasePlane> plane, Touch touch)
{
    // Must come before setShowIn, which would hide where the plane was shown until now. A plane
    // that is already here moves to the top.
    removePlane(*plane);
    plane->setTouchable(touch == Touch::on);
    plane->setShowIn(this);
    planeList_.push_back(plane.get());
    addChildAt(std::move(plane), planeList_.size() - 1); // what else is shown lies above the planes
}

void BaseGameScreen::removePlane(space::BasePlane& plane)
{
    if (!plane.showIn())
        return;
    if (plane.showIn() != this)
        return plane.showIn()->removePlane(plane);
    const auto place = std::ranges::find(planeList_, &plane);
    if (place == planeList_.end())
        return;
    *place = planeList_.back();
    planeList_.pop_back();
    plane.setShowIn(nullptr);
    removeChild(plane); // this may destroy the plane
}

void BaseGameScreen::setInvertX(bool isInvert)
{
    setScaleX(isInvert ? -1 : 1);
    // A scale of -1 mirrors the picture around x = 0, out of the stage. The shift brings it back:
    // on a stage 800 wide, a point at 100 appears at 700.
    setX(isInvert ? camera_.stageWidth() : 0);
}

template <class Function>
void BaseGameScreen::forEachPlane(Function function)
{
    // Counts down, because removing the present plane fills its place with the last one, which has
    // had its turn. If B of A, B, C goes, C takes its place and A still follows.
    for (std::size_t i = planeList_.size(); i-- > 0;) {
        if (i >= planeList_.size()) // some planes have been taken off
            continue;
        space::BasePlane& plane = *planeList_[i];
        const auto held = plane.shared_from_this(); // it may be taken off while it is updated
        plane.init();
        function(plane);
    }
}

template <class Function>
void BaseGameScreen::forEachActivePlane(Function function)
{
    forEachPlane([&](space::BasePlane& plane) {
        if (plane.isDisposed())
            removePlane(plane);
        else if (plane.isActivated())
            function(plane);
    });
}

void BaseGameScreen::init()
{
    forEachPlane([](space::BasePlane&) {});
}

void BaseGameScreen::update()
{
    camera_.update();
    forEachActivePlane([](space::BasePlane& plane) {
        if (plane.forCollisionCheck())
            plane.update();
    });
}

void BaseGameScreen::updateScreen(int numSteps)
{
    if (!isActivated_)
        return;
    numSteps_ = numSteps;
    forEachActivePlane([this](space::BasePlane& plane) {
        // Collision planes get their update in each step, from update, so they are left out here.
        if (!plane.forCollisionCheck())
            plane.update();
        plane.beginGlide();
        if (camera_.isActivated())
            camera_.applyFocusOnPlane(plane);
    });
    camera_.applyTargetPosition();
}

void BaseGameScreen::glide(double share)
{
    // The rest of the way shrinks to 0 as the share nears 1, and is divided because one step is
    // only a part of what the last update covered: three steps and a share of 0.25 give 0.25.
    if (isActivated_)
        forEachActivePlane([&](space::BasePlane& plane) { plane.glide((1 - share) / numSteps_); });
}

void BaseGameScreen::focusCameraImmediately(cycle::Cycle* boundary)
{
    camera_.applyTargetPosition();
    // The boundary runs between the jump and the camera's update, so that it can still correct the
    // new position.
    if (boundary)
        boundary->update();
    camera_.update();
    if (!camera_.isActivated())
        return;
    // Includes planes that are switched off, so that they are in place when they are switched on.
    forEachPlane([this](space::BasePlane& plane) {
        if (!plane.isDisposed())
            camera_.applyFocusOnPlane(plane, space::Camera::Move::atOnce);
    });
}

} // namespace level
