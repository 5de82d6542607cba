/*
 * A chest that can be opened once, for a key or, in rush mode, by mere contact.
 * reactToInteraction() shows the dialog and passes the jump key to keyPressHandler(), which spends
 * a key and opens the chest or tells that one is needed. Derived classes can replace the
 * animation, the lines and that handler. isOpened_ ties it together: it ends all further reactions
 * and tells setActivated() which picture to show.
 */
#include "actors/treasure_unit.h"

#include "catalog/frame_resource.h"
#include "catalog/random.h"
#include "catalog/sounds.h"
#include "centres/portal_statistics.h"
#include "frames/settings.h"
#include "frames/units/collectable_frames.h"
#include "keys/key_recorder.h"
#include "level/game_clip.h"
#include "rules/economy.h"
#include "space/plane.h"
#include "space/quad_tree_plane.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

namespace actors {

namespace {

    const std::string HAS_KEY[] = { "Open the chest?" };
    const std::string NEEDS_KEY[] = { "Need a key." };

    std::shared_ptr<level::GameClip> makeOpening()
    {
        auto clip = std::make_shared<level::GameClip>(catalog::FrameResource::textures({ "treasure.psd/treasure/normal",
            "treasure.psd/treasure/open1", "treasure.psd/treasure/open2", "treasure.psd/treasure/open3", "treasure.psd/treasure/open4" }));
        // The opening plays once, so the chest stays on its last picture.
        clip->setLoop(false);
        return clip;
    }

} // namespace

TreasureUnit::TreasureUnit(rules::ILevel& level, base::Point place)
    : TreasureUnit(level, place, makeOpening(), DialogInteraction::Hint::pressJump)
{
}

TreasureUnit::TreasureUnit(
    rules::ILevel& level, base::Point place, std::shared_ptr<level::GameClip> animation, DialogInteraction::Hint hint)
    : BaseAnimatedObject(level, place, {}, level.planes().passiveObject, level.planes().collision)
    , collider_(&addCollider(frames::TreasureFrame().collider()))
    , dialogInteraction_(std::make_shared<DialogInteraction>(level, hint))
{
    // The clip waits on the closed chest until open() plays it.
    setupAnimation(std::move(animation), &frames::treasureSetting()).stop();
    collider_->addInwardAction(dialogInteraction_);
}

void TreasureUnit::setActivated(bool value)
{
    BaseAnimatedObject::setActivated(value);
    // The animation must not run just because the chest becomes active. An opened chest goes
    // straight to its last frame, which is 4 for the five pictures of makeOpening(), and doesn't
    // open again before the player's eyes.
    animation()->stop();
    if (isOpened_)
        animation()->setCurrentFrame(animation()->numFrames() - 1);
    if (!value)
        dialogInteraction_->close();
}

bool TreasureUnit::update()
{
    dialogInteraction_->update();
    return BaseAnimatedObject::update();
}

void TreasureUnit::reactToInteraction(const space::Contact& contact)
{
    auto* const dialog = contact.as<DialogInteraction>();
    if (isOpened_ || !dialog)
        return;
    // This comes before the dialog, so in rush mode neither a line nor the jump key is needed.
    if (level_.isRushMode())
        return open();
    dialog->perform(dialogs(), *this, contact.collider);
    if (level_.recorder().isPressed(level_.keys().jump))
        keyPressHandler();
}

std::span<const std::string> TreasureUnit::dialogs() const
{
    return level_.economy().hasKey() ? HAS_KEY : NEEDS_KEY;
}

void TreasureUnit::keyPressHandler()
{
    // spendKey() tests and takes the key in one call, so its result alone decides.
    if (level_.economy().spendKey())
        open();
    else
        tellKeyIsNeeded();
}

void TreasureUnit::open()
{
    // This keeps later contacts from paying out a second time.
    isOpened_ = true;
    collider_->setLifeCycle(0);
    catalog::playSound(catalog::SFX_TreasureUnlock);
    centres::addPortalStatistic("Treasure Opened");
    animation()->play();
    spawnCoins();
}

void TreasureUnit::spawnCoins()
{
    // The fraction is cut off. With a random number of 0.5, draw(5, 6) is 8.5 and gives 8. Numbers
    // from 0 to just below 1 give 6 to 10 small coins, 2 to 6 large ones, and 2 to 4 bombs in rush
    // mode. Each loop draws its count once, at its start.
    const auto draw = [](double range, double least) { return static_cast<int>(catalog::RNG().randomFloat() * range + least); };
    if (level_.isRushMode()) {
        for (int left = draw(3, 2); left > 0; --left)
            throwBomb();
        return;
    }
    for (int left = draw(5, 6); left > 0; --left)
        level_.factories().createGroundCoinWith(rules::CoinSize::small, position());
    for (int left = draw(5, 2); left > 0; --left)
        level_.factories().createGroundCoinWith(rules::CoinSize::large, position());
    if (catalog::RNG().randomFloat() < 0.4)
        throwBomb();
}

// Nothing about the chest changes here, so the knight can try again later.
void TreasureUnit::tellKeyIsNeeded()
{
    catalog::playSound(catalog::SFX_TreasureLock);
    const auto key = ui::createImage(ui::DefaultTheme::current().texture("ui/key"), 0.75);
    ui::createAlert("A key is needed to open the treasure chest.", "Find a Key", { { "OK" } }, key);
}

} // namespace actors
