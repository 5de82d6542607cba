#include "scripts/base_script.h"

#include "base/border.h"

// The part of the script that moves the camera and keeps the knight within the areas of the level.
namespace scripts {

namespace {

    // The lag of the camera: the share of the way to its target that is left after a displayed frame. A higher lag makes
    // the picture calmer, but lets the knight get nearer to the edge.
    constexpr double LAG_ACROSS = 0.965;
    constexpr double LAG_ACROSS_RISING = 0.945;
    constexpr double LAG_START = 0.955; ///< for up and down, until `setScreenCenterWithRatio` changes it
    constexpr double LAG_DOWN = 0.95;
    constexpr double LAG_DOWN_SLOPE = 0.7; ///< with a higher lag the knight would walk out of the picture
    constexpr double LAG_UP = 0.94;
    constexpr double LAG_UP_LARGE_SCREEN = 0.96;
    constexpr double LAG_UP_WALL_JUMP = 0.92;

    // How far from the knight the camera looks, as a share of the stage. A higher share shows more of what lies ahead, and
    // less of what lies behind.
    constexpr double AHEAD = 0.2;
    constexpr double AHEAD_IN_DASH = 1.05; ///< a dash ends before the slow camera gets that far
    constexpr double ABOVE = 0.15;
    constexpr double ABOVE_IN_JUMP = 0.375;
    constexpr double ABOVE_IN_WALL_JUMP = 0.55;
    constexpr double BELOW_IN_FALL = 0.61;
    constexpr double BELOW_ON_WALL = 0.75; ///< while the knight slides down a wall fast

    /// In each displayed frame, the vertical offset of the camera covers this share of the way to its new value. A higher
    /// share moves the view sooner, but makes it jerk when the knight only hops.
    constexpr double TURN = 0.3;

    constexpr double STILL_AT_BORDER = 0.5; ///< the seconds for which the world stops while the camera moves into the next area

} // namespace

/// Moves the view to the knight and lets it follow him from now on.
void BaseScript::followPlayer()
{
    space::Camera& camera = screen().camera();
    camera.focusOn(&player_->cameraTarget());
    camera.moveTo(player_->position());
    camera.delayMovement(LAG_ACROSS, LAG_START);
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

    double down = -ABOVE;
    if (coordination.isStickOnWall() && recorder().isHold(keys().down))
        down = BELOW_ON_WALL;
    else if (player_->cameraTarget().isTowardsDownOverTolerance() && !player_->isDying())
        down = BELOW_IN_FALL;
    else if (isRising)
        down = isOnWallJump ? -ABOVE_IN_WALL_JUMP : -ABOVE_IN_JUMP;

    const bool isWalkingDown = player_->decision().isGoingDownSlope() && player_->cameraTarget().y() > camera.y();
    const double lagDown = isWalkingDown ? LAG_DOWN_SLOPE : LAG_DOWN;
    double lagUp = isLargeScreen() ? LAG_UP_LARGE_SCREEN : LAG_UP;
    if (isOnWallJump)
        lagUp = LAG_UP_WALL_JUMP;
    camera.delayMovement(isRising ? LAG_ACROSS_RISING : LAG_ACROSS, isRising ? lagUp : lagDown);

    const double ahead = player_->isBoosting() && coordination.scaleMovement() == 1 ? AHEAD_IN_DASH : AHEAD;
    const double lastDown = camera.screenOffsetY() / camera.stageHeight();
    camera.setScreenCenterWithRatio(player_->cameraTarget().isMirrorX() ? -ahead : ahead, (1 - TURN) * lastDown + TURN * down);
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
    boundary_->update(); // selects the first area before anything reacts to a change
    boundary_->onSwappingBoundaryFunc = [this] { swapBoundary(); };
    boundary_->onFailToBoundFunc = [this](space::BaseCoordination&, const space::Boundary2D* boundary) { failToBound(boundary); };
    screen().focusCameraImmediately(&*boundary_);
}

/// Called when the knight enters another area. The world stands still while the camera moves there.
void BaseScript::swapBoundary()
{
    setWorldStill(true);
    resumeObjects_ = tween::mainJuggler().call(STILL_AT_BORDER, [this] { setWorldStill(false); });
}

/// Stops the world or lets it go on. The clocks of the combo and of the rush stop with it. Keys that the player presses
/// meanwhile count when the world goes on.
void BaseScript::setWorldStill(bool value)
{
    tweenRoot().setPaused(value);
    setGameObjectPaused(value);
    if (value)
        recorder().update(); // forgets the presses and releases of this step, so that they don't count again
    recorder().setActivated(!value);
    hud_->combo().setActivated(!value);
    rushClock_.setActivated(!value);
}

void BaseScript::failToBound(const space::Boundary2D* boundary)
{
    if (player_->hp().value() <= 0 || !boundary)
        return;
    const std::uint32_t beyond = boundary->getOutBorder(player_->x(), player_->y());
    if (beyond & base::Border::TOP || (beyond & base::Border::BOTTOM && isWon()))
        return; // he may jump out at the top, and after a win he may fall
    if (beyond & base::Border::BOTTOM) {
        player_->hp().setValue(0);
        player_->onDamagedEffect();
    } else
        boundary->restrictXAxis(player_->coordination());
}

} // namespace scripts
