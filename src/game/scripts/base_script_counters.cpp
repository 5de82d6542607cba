#include "scripts/base_script.h"

#include "catalog/frame_resource.h"
#include "catalog/random.h"
#include "catalog/vantor_sound_manager.h"
#include "scripts/fly_in.h"
#include "scripts/level_boxes.h"

// What the player sees counted while he plays.
namespace scripts {

std::vector<layout::Row> BaseScript::hudRows()
{
    const space::Camera& camera = screen().camera();
    return Hud::levelRows(camera.stageWidth(), camera.stageHeight());
}

void BaseScript::createHud()
{
    if (isRushMode())
        rushClock_.emplace(values::CounterProperty::Direction::up);
    hud_.emplace(*this, *planes_.interface, hudRows(), economy_, rushClock_ ? &*rushClock_ : nullptr);
    hud_->addTouchControls(recorder_, keys_);
    boxes_ = std::make_unique<LevelBoxes>(*this, *hud_, economy_);
    combo_.emplace(*this, *hud_);
    comboEvents_.push_back(combo_->glowed.connect([this] { flyToCombo(0.3); }));
    comboEvents_.push_back(combo_->burnt.connect([this] {
        flyToCombo(0.85);
        transform();
    }));
    comboEvents_.push_back(combo_->burntOut.connect([this](int hits) {
        if (!boxes_->hasShownComplete() || !boxes_->hasShownFail())
            player_->bonusCoins(hits);
        untransform();
    }));
}

void BaseScript::startGame()
{
    ObjectFactories::startGame();
    resumeTimer();
    playMusic();
}

void BaseScript::playMusic()
{
    if (auto* sounds = catalog::VantorSoundManager::CurrentManager())
        sounds->playGameplayBGM();
}

void BaseScript::showCombo()
{
    combo_->hit();
}

void BaseScript::hideComboValue()
{
    combo_->hide();
}

void BaseScript::showHP(values::NumericProperty& hp)
{
    hud_->showHP(hp);
}

void BaseScript::flyToCell(base::Point from, const char* cell)
{
    flyToCounter(*planes_.interface, std::make_shared<display::Image>(catalog::FrameResource::texture("effect small.psd/spot/spot1")), from,
        hud_->designer().getRect({ cell }));
}

void BaseScript::flyToCombo(double alpha)
{
    const auto star = std::make_shared<display::Image>(catalog::FrameResource::texture("effect small.psd/star/star5Corner"));
    star->setAlpha(alpha);
    star->setScale(0.4 + 0.3 * catalog::RNG().randomFloat());
    scripts::flyToCombo(*planes_.interface, star, player_->globalPosition(), combo_->rect());
}

void BaseScript::showAddCoinUIAnimation(double x, double y)
{
    flyToCell({ x, y }, "coin");
}

void BaseScript::showAddKeyUIAnimation(double x, double y)
{
    flyToCell({ x, y }, "key");
}

void BaseScript::showAddStarUIAnimation(double x, double y)
{
    flyToCell({ x, y }, "star");
}

void BaseScript::showAddHPUIAnimation(double x, double y)
{
    flyToCell({ x, y }, "hp");
}

double BaseScript::getDropA(double hp) const
{
    return assets_.hpDropRate.getDropA(hp);
}

double BaseScript::getDropB(double hp) const
{
    return assets_.hpDropRate.getDropB(hp);
}

} // namespace scripts
