/*
 * Plays a real challenge map step by step and checks the script around it, then the tables that
 * say what a level counts and sells. Challenge puts the script together with its assets, and
 * begin() must run before a test touches the player, because the level is only ready after some
 * steps of the engine. The tests share the engine, the random generators and the log sink, so the
 * runs that are compared seed the generators anew. The rules at the end are looked up by the
 * level's key and need no stage.
 */
#include "scripts/advanced_script.h"

#include "actors/orc.h"
#include "ads/ad_network_manager.h"
#include "base/files.h"
#include "base/log.h"
#include "catalog/random.h"
#include "machine/engine.h"
#include "profile/character_equip_info.h"
#include "profile/set_names.h"
#include "profile/unit_names.h"
#include "scripts/level_rules.h"
#include "support/box_stage.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

/// A challenge in which the first `BORDER` pixels are an area of their own for the camera.
struct Challenge {
    static constexpr int BORDER = 640;

    void begin()
    {
        level.load();
        while (!level.isGameReady())
            machine::engine().advance(0.02);
    }

    // Puts a boundary of its own right behind the opening tag of the group, so it comes first
    // among the areas. The map has to contain exactly this tag; otherwise the text would land in a
    // wrong place.
    static std::string map(const std::filesystem::path& levels)
    {
        const std::string areas = "<objectgroup name=\"Boundaries\">";
        std::string text = *base::readFile(levels / "maps/Chal_2.tmx");
        return text.insert(text.find(areas) + areas.size(), "<object x=\"0\" y=\"0\" width=\"" + std::to_string(BORDER) + "\" height=\"9999\"/>");
    }

    // The order of the members matters: the assets take the atlas, the tile sets and the hearts,
    // and the level takes the assets. Being last, the level is also destroyed first, while the
    // things it uses still exist.
    BoxStage stage;
    profile::CharacterEquipInfo equipment { profile::PlayerSet(profile::FREEDOM) };
    const rules::HpDropLoader hearts;
    const std::filesystem::path levels = base::programFolder() / "assets/levels";
    const decltype(tiled::readTileSets(levels)) tileSets = tiled::readTileSets(levels);
    const scripts::LevelAssets assets { stage.atlas, stage.atlas, *tileSets, hearts };
    scripts::AdvancedScript level { "Chal_2", map(levels), assets, 640, 360 };
};

/// What happens in a challenge while the knight stands at its beginning.
struct Course {
    double damage;
    // The steps to either side added up, so walking back and forth does not cancel out.
    double orcsWay;
};

Course playFor(double seconds, bool isPlayerOnFire, bool isAllStone)
{
    // Both generators start from the same numbers in each run, so two courses differ by the
    // switches alone.
    catalog::RNG() = base::XORShiftStar32(1);
    base::seedUniformRandom(1);
    Challenge challenge;
    scripts::AdvancedScript& level = challenge.level;
    // The switches are set before the level is loaded.
    if (isPlayerOnFire)
        level.setPlayerOnFire();
    if (isAllStone)
        level.setAllStone();
    challenge.begin();

    const double health = level.player()->hp().value();
    // The soldier starts 900 pixels to the right of the knight, at his height.
    const actors::BaseObject& orc = *level.createGroundEnemy({ level.player()->x() + 900, level.player()->y() }, "soldier");
    double way = 0;
    for (double time = 0; time < seconds; time += 0.02) {
        const double before = orc.x();
        machine::engine().advance(0.02);
        way += std::abs(orc.x() - before);
    }
    return { health - level.player()->hp().value(), way };
}

} // namespace

TEST(AdvancedScript, CanBurnBehindTheKnightAndTurnItsOrcsToStone)
{
    const Course plain = playFor(4, false, false);
    EXPECT_EQ(plain.damage, 0);
    // The orc walks when nothing holds it, so the way of exactly 0 below is due to the stone.
    EXPECT_GT(plain.orcsWay, 20);
    const Course harder = playFor(4, true, true);
    EXPECT_GT(harder.damage, 0);
    EXPECT_EQ(harder.orcsWay, 0);
}

TEST(BaseScript, HearsAKeyOnceThoughTheCameraGoesOverInThatStep)
{
    Challenge challenge;
    challenge.begin();
    scripts::AdvancedScript& level = challenge.level;
    auto& knight = level.player()->coordination();
    // The knight is put at 620 and then at 660, across the border at 640. The engine steps before
    // each move, so the second one is still unnoticed when the key goes down, and camera and key
    // fall into the same step.
    for (const int x : { Challenge::BORDER - 20, Challenge::BORDER + 20 }) {
        machine::engine().advance(0.1);
        ASSERT_TRUE(level.recorder().isActivated());
        knight.moveTo(x, knight.y());
    }
    level.recorder().keyDown(level.keys().jump);
    machine::engine().advance(0.04);
    ASSERT_FALSE(level.recorder().isActivated()) << "the recorder is off while the camera moves to the next area";
    // The recorder went off during that step, so the key must not stay pressed until the camera
    // has arrived.
    EXPECT_FALSE(level.recorder().isPressed(level.keys().jump));
}

TEST(BaseScript, KeepsAdvertisementsAwayAsLongAsItIsPlayed)
{
    const ads::AdNetworkManager ads("", {});
    Challenge challenge;
    challenge.begin();
    EXPECT_FALSE(ads.isEnabled());
    challenge.level.exitGame();
    EXPECT_TRUE(ads.isEnabled());
}

TEST(BaseScript, MakesAnEntryKnightForAKnightAlone)
{
    Challenge challenge;
    challenge.begin();
    scripts::AdvancedScript& level = challenge.level;
    const auto* knight = dynamic_cast<const actors::Orc*>(level.createGroundEnemy({ 900, 0 }, profile::ENEMY_KNIGHT));
    ASSERT_TRUE(knight);
    EXPECT_EQ(knight->name(), profile::ENEMY_ENTRYKNIGHT);
    // The entry knight cannot be asked for by its own name; it comes only in place of a knight.
    EXPECT_EQ(level.createGroundEnemy({ 900, 0 }, profile::ENEMY_ENTRYKNIGHT), nullptr);
}

TEST(LevelCounts, TellWhatALevelIsWorth)
{
    std::string lines;
    base::setLogSink([&lines](std::string_view line) { lines += std::string(line) + "\n"; });
    scripts::LevelCounts { 20, 1, 3, 3, 2, 4, 0, 1, 2, 5, 6 }.log(7, 8);
    // The sink refers to the local string, so it has to be taken away before the string is gone.
    base::setLogSink({});
    EXPECT_EQ(lines,
        "[Stat] #level\t 7 #estimated max. net gain\t 572.5\n"
        "[Stat] #star\t 3 #coin\t 20 #key\t 1 #treasure\t 2 #enemy\t 3 #statue\t 4 #boss\t 0\n"
        "[Stat] #StartPt\t 1 #Healer\t 2 #Merchant\t 5 #Sets\t 8 #Death\t 6\n");
}

TEST(LevelRules, GoByTheNumberWhereALevelHasNoneOfItsOwn)
{
    using namespace scripts;
    const struct {
        std::string_view key;
        Boss boss;
        std::string_view firstSet;
    } cases[] = {
        { "1Av2", Boss::none, "" },
        { "1Bv2", Boss::none, profile::EMPEROR },
        { "Chal_1", Boss::none, profile::EMPEROR },
        { "6Av2", Boss::none, profile::DEMON },
        { "6Bv2", Boss::none, profile::DIVINE },
        { "Chal_5A", Boss::cow, "" },
        { "16Bv2", Boss::none, profile::PURITY },
        { "3", Boss::none, "" },
    };
    for (const auto& one : cases) {
        EXPECT_EQ(rulesOf(one.key).boss, one.boss) << one.key;
        // An empty set means that the rules name nothing for the first merchant, as for level 3.
        EXPECT_EQ(rulesOf(one.key).sales[0], one.firstSet) << one.key;
    }
}

TEST(LevelRules, GiveEachMerchantHisSet)
{
    using namespace profile;
    // The rules of level 3 name no set, and yet each of its merchants gets FREEDOM. In the rows of
    // 4 and 6Av2, which name at least one set, the empty places stay empty.
    const struct {
        std::string_view key;
        std::string_view sets[3];
    } cases[] = {
        { "4", { SLEEPY, CAT, "" } },
        { "6Av2", { DEMON, "", "" } },
        { "3", { FREEDOM, FREEDOM, FREEDOM } },
    };
    for (const auto& one : cases) {
        for (std::size_t merchant = 0; merchant < 3; ++merchant)
            EXPECT_EQ(scripts::saleOf(one.key, merchant), one.sets[merchant]) << one.key << ", " << merchant;
    }
}
