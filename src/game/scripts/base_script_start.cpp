#include "scripts/base_script.h"

#include "actors/base_npc_unit.h"
#include "ads/ad_network_manager.h"
#include "base/numbers.h"
#include "catalog/sounds.h"
#include "catalog/vantor_sound_manager.h"
#include "centres/default_game_center_manager.h"
#include "rules/physics.h"
#include "scripts/level_boxes.h"
#include "scripts/level_rules.h"
#include "stage/star.h"
#include "ui/curtain.h"
#include "ui/gui_factories.h"
#include "ui/loading_progress.h"
#include "widgets/pop_ups.h"

#include <algorithm>
#include <stdexcept>

// The part of the script that starts and ends a level, and reports its results.
namespace scripts {

/// Shows an advertisement while the level loads, since nobody plays then.
void BaseScript::advertise()
{
    if (auto* ads = ads::AdNetworkManager::find()) {
        ads->setEnabled(true); // a box of the previous level may have switched them off when it closed
        ads->requestAdType(ads::AdNetworkManager::STATUS_GAME_LOADING);
    }
    // The longest time for which the cover stays down because of an advertisement, in seconds. After that the cover rises,
    // and the level waits, paused, until the advertisement has closed.
    constexpr double LONGEST_ADVERTISEMENT = 60;
    patience_ = tween::mainJuggler().call(LONGEST_ADVERTISEMENT, [] {});
}

std::shared_ptr<ui::MovieLoadingProgress> BaseScript::makeCover(std::shared_ptr<display::FrameMovie> loadingMovie)
{
    auto cover = std::make_shared<ui::MovieLoadingProgress>(std::move(loadingMovie));
    cover->setBackgroundSkin(ui::createQuad(0));
    cover->setPadding({ 0, 50, 0, 0 }); // the movie plays in the same place as at the start of the program
    return cover;
}

void BaseScript::updateProgress()
{
    if (starting_.isActive())
        return;
    const auto* ads = ads::AdNetworkManager::find();
    if (loadProgressBar() && ads && ads->isVisible() && patience_.isActive())
        return loadProgressBar()->hold(); // the player would miss the start behind an advertisement
    Script::updateProgress();
}

void BaseScript::postload()
{
    const std::shared_ptr<ui::BaseLoadingProgress> cover = loadProgressBar();
    if (!cover)
        return Script::postload();
    setLoadProgressBar({});
    ui::raiseCurtain(cover);
    focusCameraImmediately(); // the first update has put the knight in his place
    starting_ = tween::mainJuggler().call(ui::CURTAIN_SECONDS, [this] { Script::postload(); });
}

void BaseScript::countDown(bool isLast)
{
    catalog::playSound(isLast ? catalog::SFX_CountdownEnd : catalog::SFX_Countdown);
}

void BaseScript::init()
{
    if (!player_)
        throw std::runtime_error("Map " + levelKey_ + ": Need player spawn location @ " + std::to_string(level_) + ".");
    Script::init();
    if (showStat)
        counts().log(level_, std::ranges::count_if(rulesOf(levelKey_).sales, [](std::string_view set) { return !set.empty(); }));
    if (lvlData_)
        lvlData_->setUnderProgress();
    centres::DefaultGameCenterManager::CURRENT_MANAGER().syncAllSlots();
    track(TRACK_EVENT_GAME_START);
}

LevelCounts BaseScript::counts() const
{
    LevelCounts counts = counts_;
    counts.numStatue = factories_.numStatue();
    return counts;
}

void BaseScript::track(const std::string& event, Place place) const
{
    constexpr double REGION = 6 * rules::TILE;
    online::FacebookAnalytics::Event parameters { { "level", levelKey_ } };
    if (player_ && place == Place::told) {
        const auto unitOf = [this](double unit) {
            return levelKey_ + ", " + std::to_string(base::toInt32(player_->x() / unit)) + ", "
                + std::to_string(base::toInt32(player_->y() / unit));
        };
        parameters["playerPos"] = unitOf(REGION);
        parameters["playerAbsPos"] = unitOf(1);
    }
    online::FacebookAnalytics::track(event, std::move(parameters));
}

int BaseScript::starsInHand() const
{
    const auto onTheirWay = std::ranges::count_if(stars_, [](const stage::Star* star) { return star->isBeingCollected(); });
    return std::min(numStars() + static_cast<int>(onTheirWay), static_cast<int>(economy_.stars.maximum()));
}

void BaseScript::winGame()
{
    boxes_->win(starsInHand());
}

bool BaseScript::isWon() const
{
    return boxes_->isWon();
}

void BaseScript::showCompleteGame()
{
    boxes_->showComplete(starsInHand());
}

void BaseScript::showFailGame()
{
    boxes_->showFail();
}

void BaseScript::pauseByPlayer()
{
    if (isGameReady() && !isPaused())
        boxes_->togglePause();
}

void BaseScript::showMapByPlayer()
{
    if (isGameReady() && !isPaused() && hud_->mapButton().isVisible())
        boxes_->toggleMap();
}

void BaseScript::exitGame()
{
    if (isDisposed())
        return;
    economy_.record();
    if (player_ && !boxes_->hasShownComplete() && !boxes_->hasShownFail())
        track(TRACK_EVENT_GAME_EXIT, Place::told);
    Script::exitGame();
}

BaseScript::~BaseScript()
{
    widgets::PopUps::current().removeAll(); // boxes of this level must not stay open after it
    catalog::VantorSoundManager::CurrentManager().playTheme();
}

} // namespace scripts
