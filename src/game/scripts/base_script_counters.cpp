/*
 * Sets up the HUD with its combo counter, the touch controls and the boxes, and ties the combo to
 * the economy and to the knight's transformation. `createHud` makes the connections, and the later
 * events run through them: earning prolongs the combo, a burning combo transforms the knight, and
 * its end pays him and turns him back. The music and the stars that fly to the combo are also
 * handled here.
 */
#include "scripts/base_script.h"

#include "catalog/frame_resource.h"
#include "catalog/random.h"
#include "catalog/vantor_sound_manager.h"
#include "scripts/fly_in.h"
#include "scripts/level_boxes.h"

// The part of the script that makes the counters, the touch controls and the boxes.
namespace scripts {

std::shared_ptr<keys::InterfacePlane> BaseScript::createInterfacePlane()
{
    const space::Camera& camera = screen().camera();
    return Hud::createInterfacePlane(*this, recorder(), Hud::levelPlan(camera.stageWidth(), camera.stageHeight()));
}

void BaseScript::createHud()
{
    // The HUD comes first because the boxes and the combo are built on it. It gets the clock only
    // in rush mode, and null otherwise.
    hud_.emplace(*this, *planes_.interface, economy_, isRushMode() ? &rushClock_ : nullptr);
    if (!online::Deployment::isWeb())
        touchControls_.emplace(*this, *planes_.interface, recorder(), keys());
    boxes_ = std::make_unique<LevelBoxes>(*this, *hud_, economy_);
    Combo& combo = hud_->addCombo(*this);
    // The handler holds a reference to the combo, so the combo must live as long as this
    // connection.
    comboEvents_.push_back(economy_.earned.connect([&combo] { combo.prolong(); }));
    comboEvents_.push_back(combo.glowed.connect([this] { showAddComboUIAnimation(); }));
    comboEvents_.push_back(combo.burnt.connect([this] {
        showAddComboUIAnimation(0.85);
        transform();
    }));
    comboEvents_.push_back(combo.burntOut.connect([this](int hits) {
        // Whoever completes the level after the fail box has been shown gets no coins for the
        // combo. Otherwise a combo of 12 hits pays `bonusCoins(12)`. The knight is turned back
        // either way.
        const bool hasWonAfterFailing = boxes_->hasShownComplete() && boxes_->hasShownFail();
        if (!hasWonAfterFailing)
            player_->bonusCoins(hits);
        untransform();
    }));
}

void BaseScript::startGame()
{
    Script::startGame();
    rushClock_.resumeTimer();
    playGameplayBGM();
}

void BaseScript::playGameplayBGM()
{
    // This is also called when a boss has been beaten. The knight may be dying by then.
    const bool isOver = boxes_->hasShownComplete() || player_->isDying();
    if (!isOver)
        catalog::VantorSoundManager::CurrentManager().playGameplayBGM();
}

void BaseScript::showAddComboUIAnimation(double alpha, std::uint32_t color)
{
    const auto star = std::make_shared<display::Image>(catalog::FrameResource::texture("effect small.psd/star/star5Corner"));
    star->setAlpha(alpha);
    star->setColor(color);
    // Varies the size between 0.4 and 0.7; a random number of 0.5 gives 0.55.
    star->setScale(0.4 + 0.3 * catalog::RNG().randomFloat());
    flyToCombo(*planes_.interface, star, player_->globalPosition(), hud_->combo().rect());
}

} // namespace scripts
