/*
 * Runs a challenge level: the number in the level key picks a set of rules, and these decide the
 * knight's outfit, the scrolling of the view and whether the orcs are stone. The constructor reads
 * the rules once, and the overrides consult them while the level is built and in each step. With a
 * scrolling view, `createPlayer` sets the camera going and `updateFrame` kills a knight who falls
 * behind it.
 */
#include "scripts/advanced_script.h"

#include "actors/orc_advanced.h"
#include "profile/player_set.h"
#include "profile/set_names.h"

namespace scripts {

using space::ScrollerCameraTarget;

namespace {

    // How many pixels the view moves in a step.
    constexpr double SPEED_RIGHT = 2;
    // Negative because y grows downwards.
    constexpr double SPEED_UP = -0.5;
    constexpr double TOLERANCE_BELOW = 10; // how many pixels below the stage the knight survives

    /// Returns the number of the level whose colours a challenge uses.
    std::uint32_t styleOf(std::uint32_t challenge)
    {
        // The index is the challenge number: 4 gives 8, and 7 and 8 both give 19. A number past
        // the end of the table, from 9 on, gives 21.
        constexpr std::uint32_t LEVELS[] = { 0, 0, 6, 6, 8, 11, 16, 19, 19 };
        return challenge < std::size(LEVELS) ? LEVELS[challenge] : 21;
    }

} // namespace

// The rules are looked up through `this->levelKey()` because the parameter of that name has
// already been moved from. `isAllStone_` is initialised from `rules_`, so `rules_` must stay
// declared before it.
AdvancedScript::AdvancedScript(
    std::string levelKey, std::string mapDocument, const LevelAssets& assets, double stageWidth, double stageHeight)
    : BaseScript(std::move(levelKey), std::move(mapDocument), assets, stageWidth, stageHeight)
    , rules_(challengeRulesOf(this->levelKey()))
{
    // Any other outfit fixes nothing, so the knight keeps what the player has chosen.
    if (rules_.outfit == Outfit::reaper)
        fixPlayerSet(actors::Player::SPECIAL_SET());
    else if (rules_.outfit == Outfit::freedom)
        fixPlayerSet(profile::PlayerSet(profile::FREEDOM));
}

std::unique_ptr<Scenery> AdvancedScript::createScenery()
{
    return std::make_unique<Scenery>(map(), assets(), planes(), level(), styleOf(level()));
}

actors::Player& AdvancedScript::createPlayer(base::Point place)
{
    actors::Player& player = BaseScript::createPlayer(place);
    player.cameraTarget().moveTo(place); // the restrictions below count from this place
    if (rules_.scroll == Scroll::right)
        player.cameraTarget().setRestriction(ScrollerCameraTarget::KEEP_MAXIMUM).setOffsetPerFrame(SPEED_RIGHT);
    else if (rules_.scroll == Scroll::up)
        player.cameraTarget().setRestriction(ScrollerCameraTarget::FREE, ScrollerCameraTarget::KEEP_MINIMUM).setOffsetPerFrame(0, SPEED_UP);
    return player;
}

actors::BaseObject& AdvancedScript::createOrc(base::Point place, std::string_view setName)
{
    using actors::OrcAdvanced;
    auto& orc = create<OrcAdvanced>(*this, place, setName);
    return isAllStoneOrc() ? orc.goStone(OrcAdvanced::WithGhost::no, OrcAdvanced::HasCountDown::no) : orc;
}

void AdvancedScript::setScreenCenterWithRatio()
{
    if (rules_.scroll != Scroll::right) // a view that scrolls to the right by itself does not look ahead of the knight
        BaseScript::setScreenCenterWithRatio();
}

void AdvancedScript::showCompleteGame()
{
    player()->cameraTarget().setOffsetPerFrame();
    BaseScript::showCompleteGame();
}

void AdvancedScript::updateFrame()
{
    constexpr int STEPS = 12;
    // The counter starts at 0, so the first step after `setPlayerOnFire` makes a fire at once. It
    // is then set to 12 and reaches 0 again twelve steps later.
    if (isPlayerOnFire_ && --stepsToFire_ <= 0) {
        player()->generateFire();
        stepsToFire_ = STEPS;
    }
    if (rules_.scroll != Scroll::none) {
        const base::Point seen = player()->globalPosition();
        const bool isLeftBehind = rules_.scroll == Scroll::right ? seen.x < 0 : seen.y > screen().camera().stageHeight() + TOLERANCE_BELOW;
        // After a win the knight may leave the view without dying.
        if (isLeftBehind && !isWon())
            player()->hp().setValue(0);
    }
    BaseScript::updateFrame();
}

void AdvancedScript::transform()
{
    if (!player()->isTransformDeath())
        player()->transformToSet();
}

void AdvancedScript::untransform()
{
    player()->unTransform();
}

} // namespace scripts
