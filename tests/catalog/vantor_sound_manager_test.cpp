/*
 * Checks the one shared sound manager: creating it must log nothing, and a run of menu, boss and
 * gameplay calls must announce the right tracks through onPlay and leave one sound in the mixer.
 */
#include "catalog/vantor_sound_manager.h"

#include "base/log.h"
#include "machine/stores.h"

namespace {

TEST(VantorSoundManager, HasAFileForEverySoundAndOneMusicAtATime)
{
    const machine::Stores stores({});
    std::string warnings;
    base::setLogSink([&](std::string_view line) { warnings += line; });
    catalog::VantorSoundManager& manager = catalog::VantorSoundManager::CurrentManager();
    base::setLogSink({});
    EXPECT_EQ(warnings, "");
    EXPECT_EQ(&catalog::VantorSoundManager::CurrentManager(), &manager);

    std::string played;
    const auto heard = manager.onPlay.connect([&](const std::string& name) { played += name + " "; });
    manager.playMenuBGM();
    manager.playBossBGM();
    manager.playBossBGM();
    manager.stopBGM();
    manager.playBossBGM(); // plays nothing, since this is still the same fight
    manager.playGameplayBGM();
    manager.playBossBGM();
    // Six play calls give four names: the second and third boss calls stay silent until the
    // gameplay track has played in between.
    EXPECT_EQ(played, "DOUBLE_POLKA Highest_Motivation RAINBOW_RUSH Highest_Motivation ");
    machine::mixer().advance(0);
    EXPECT_EQ(machine::mixer().numPlaying(), 1);
    manager.stopBGM();
    machine::mixer().advance(0.1);
}

} // namespace
