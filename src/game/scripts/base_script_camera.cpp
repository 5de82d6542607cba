#include "scripts/base_script.h"

#include "base/border.h"

// What part of the level is seen, and how far one can go.
namespace scripts {

/// The view keeps to the knight from now on, wherever he is put.
void BaseScript::followPlayer()
{
    space::Camera& camera = screen().camera();
    camera.focusOn(&player_->cameraTarget());
    camera.moveTo(player_->position());
    camera.delayMovement(0.965, 0.955);
    camera.validScreenOffsetXFunc = [this] {
        const auto& coordination = player_->coordination();
        return !player_->isOnWallJump() && !coordination.hasLeftCollision() && !coordination.hasRightCollision();
    };
}

void BaseScript::setScreenCenterWithRatio()
{
    if (!player_)
        return;
    space::Camera& camera = screen().camera();
    const auto& coordination = std::as_const(*player_).coordination();
    const bool isRising = coordination.isTowardsUp();
    const bool isOnWallJump = player_->isOnWallJump();

    // How far below the middle of the stage the knight's surroundings are shown.
    double ratioY = -0.15;
    if (coordination.isStickOnWall() && recorder().isHold(keys().down))
        ratioY = 0.75;
    else if (player_->cameraTarget().isTowardsDownOverTolerance() && !player_->isDying())
        ratioY = 0.61;
    else if (isRising)
        ratioY = isOnWallJump ? -0.55 : -0.375;

    const bool isWalkingDown = player_->decision().isGoingDownSlope() && player_->cameraTarget().y() > camera.y();
    const double delayDown = isWalkingDown ? 0.7 : 0.95;
    double delayUp = isLargeScreen() ? 0.96 : 0.94;
    if (isOnWallJump)
        delayUp = 0.92;
    camera.delayMovement(isRising ? 0.945 : 0.965, isRising ? delayUp : delayDown);

    const double lookAhead = player_->isBoosting() && coordination.scaleMovement() == 1 ? 1.05 : 0.2;
    const double currentY = camera.screenOffsetY() / camera.stageHeight();
    camera.setScreenCenterWithRatio(player_->cameraTarget().isMirrorX() ? -lookAhead : lookAhead, 0.7 * currentY + 0.3 * ratioY);
}

void BaseScript::focusCameraImmediately()
{
    screen().focusCameraImmediately(boundary_ ? &*boundary_ : nullptr);
}

void BaseScript::importBoundaries()
{
    boundary_.emplace(screen().camera(), map_.getObjectGroupByName("Boundaries").exportAsRectList());
    boundary_->restrictByStage(scale_);
    addPostCycle(*boundary_);
    boundary_->update(); // the first area comes into force in silence
    boundary_->onSwappingBoundaryFunc = [this] { swapBoundary(); };
    boundary_->onFailToBoundFunc = [this](space::BaseCoordination&, const space::Boundary2D* boundary) { failToBound(boundary); };
    screen().focusCameraImmediately(&*boundary_);
}

/// The world holds its breath while the camera goes over into the next area.
void BaseScript::swapBoundary()
{
    setWorldStill(true);
    resumeObjects_ = tween::mainJuggler().call(0.5, [this] { setWorldStill(false); });
}

/// With it stand the clocks that run against the player, and what he presses meanwhile waits for the next step.
void BaseScript::setWorldStill(bool value)
{
    tweenRoot().setPaused(value);
    setGameObjectPaused(value);
    if (value)
        recorder().update(); // this step has heard its keys
    recorder().setActivated(!value);
    hud_->combo().setActivated(!value);
    rushClock_.setActivated(!value);
}

void BaseScript::failToBound(const space::Boundary2D* boundary)
{
    if (player_->hp().value() <= 0 || !boundary)
        return;
    const std::uint32_t beyond = boundary->getOutBorder(player_->x(), player_->y());
    if (beyond & base::Border::TOP)
        return; // he may jump out
    if (beyond & base::Border::BOTTOM) {
        player_->hp().setValue(0);
        player_->onDamagedEffect();
    } else
        boundary->restrictXAxis(player_->coordination());
}

} // namespace scripts
