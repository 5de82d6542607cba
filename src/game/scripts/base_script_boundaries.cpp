#include "scripts/base_script.h"

#include "base/border.h"
#include "scripts/marker_import.h"

// Where one can go.
namespace scripts {

void BaseScript::importMarkers()
{
    stars_ = MarkerImport(*this, counts_).run();
    if (!player_)
        return; // told when the level begins
    addGameObject(*player_);
    importBoundaries();
    spawns_.follow(*player_);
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
