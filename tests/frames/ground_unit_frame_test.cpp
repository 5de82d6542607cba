/*
 * Poses whole dolls, such as the knight, the orc and the ghost, and checks where their layers,
 * sprites, colours and colliders end up. A typical test builds a frame for a team, arms it through
 * `wield`, shows a pose and reads a layer back through `placeOf`. Showing a pose changes the
 * layers, and `reset` brings the frame back to its neutral state, so cases that share one frame
 * reset it before each pose.
 */
#include "frames/units/enemy_frames.h"
#include "frames/units/npc_frames.h"
#include "frames/units/player_frame.h"

#include "profile/armor.h"
#include "profile/helmet.h"
#include "profile/player_set.h"
#include "profile/shield.h"
#include "rules/teams.h"

#include <gtest/gtest.h>

namespace frames {

namespace {

    using profile::Weapon;

    // The defaulted comparison has no tolerance, so coordinates and angle must match exactly. The
    // stream operator lets a failed check print both places in words.
    struct Place {
        double x, y, rotation;
        friend bool operator==(const Place&, const Place&) = default;
        friend std::ostream& operator<<(std::ostream& out, const Place& place)
        {
            return out << place.x << ", " << place.y << " turned " << place.rotation;
        }
    };

    Place placeOf(const GroundUnitFrame& frame, DollLayer layer)
    {
        const SingleLayerFrame& image = frame.layer(layer);
        return { image.x(), image.y(), image.rotation() };
    }

    void wield(GroundUnitFrame& frame, const char* weapon)
    {
        profile::BaseSet set = profile::PlayerSet(profile::FREEDOM);
        // The start of the name picks the list: "Weapon_00003" is looked up among the `Weapon`
        // entries, while "DeathWeapon_00001" has that word only further on and is looked up among
        // the `EnemyWeapon` ones.
        set.weapon = std::string_view(weapon).starts_with("Weapon") ? &Weapon::getWeapon(weapon)
                                                                    : &profile::EnemyWeapon::getWeapon(weapon);
        // The reset comes after the new equipment, so a test starts from the neutral pose with
        // this weapon already in hand.
        frame.setEquipmentTexture(set);
        frame.reset();
    }

} // namespace

TEST(GroundUnitFrame, WeaponsStrikeWhereTheirTrailIs)
{
    PlayerFrame knight(rules::TEAM_PLAYER);
    wield(knight, "Weapon_00001");
    EXPECT_EQ(knight.flashCollider()->shape(), (base::Rectangle { -19, -85, 91, 109 }));
    // Holding a weapon gives the collider its shape but leaves it switched off. It is on once the
    // swing has reached its second pose.
    EXPECT_FALSE(knight.flashCollider()->isSwitchedOn());
    knight.show(Pose::animAttackPartialCircle0);
    knight.show(Pose::animAttackPartialCircle1);
    EXPECT_TRUE(knight.flashCollider()->isSwitchedOn());
    EXPECT_TRUE(knight.layer(flashImage).isVisible());
    knight.reset();
    EXPECT_FALSE(knight.layer(flashImage).isVisible());

    DeathFrame reaper(rules::TEAM_ENEMY);
    wield(reaper, "DeathWeapon_00001");
    EXPECT_EQ(reaper.flashCollider()->shape(), (base::Rectangle { 3, -106, 80, 157 }));
}

TEST(GroundUnitFrame, ASwungWeaponIsTurnedByItsKind)
{
    // The swung weapons wind up at (20, -38), which is where "left hand-wave" stands from the body
    // centre in the character setting. Kinds of weapon differ in the angles, not in these places.
    const struct {
        const char* weapon;
        Place windUp;
        Place end;
    } cases[] = {
        { "Weapon_00001", { 20, -38, profile::ANGLE_NEG_45 }, { 20, -14, profile::ANGLE_225 } },
        { "Weapon_00003", { 20, -38, profile::ANGLE_NEG_25 }, { 20, -14, 0.07 } },
        { "DeathWeapon_00001", { 20, -38, profile::ANGLE_NEG_25 }, { 20, -14, 0.07 } },
        // This weapon isn't swung, so it stays in the hand.
        { "OrcWeapon_00002", { 16, -17, 0 }, { 18, -17, 0 } },
    };
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.weapon);
        PlayerFrame knight(rules::TEAM_PLAYER);
        wield(knight, expected.weapon);
        knight.show(Pose::animAttackPartialCircle0);
        EXPECT_EQ(placeOf(knight, weaponImage), expected.windUp);
        knight.show(Pose::animAttackPartialCircle1);
        EXPECT_EQ(placeOf(knight, weaponImage), expected.end);
    }
}

TEST(GroundUnitFrame, PosesStartFromTheNeutralPlace)
{
    PlayerFrame knight(rules::TEAM_PLAYER);
    wield(knight, "Weapon_00007");
    EXPECT_EQ(knight.layer(weaponImage).x(), -4) << "the giant hammer is held farther to the left than other weapons";
    knight.show(Pose::animIdle1);
    // Showing the pose twice proves that offsets do not add up: the body is at 1 and not at 2,
    // because a pose counts from the neutral place.
    knight.show(Pose::animIdle1);
    EXPECT_EQ(placeOf(knight, bodyImage), (Place { 0, 1, 0 }));
    EXPECT_EQ(placeOf(knight, leftHandImage), (Place { 0, 1, 0 }));
    EXPECT_EQ(placeOf(knight, weaponImage), (Place { -4, -16, 0 }));
    knight.show(Pose::animMove0);
    EXPECT_EQ(knight.layer(weaponImage).x(), -24);
    knight.show(Pose::animLandOnGround);
    // Landing shifts the pivot of the whole frame, so `reset` has to restore that too and not just
    // the layers.
    EXPECT_EQ(knight.pivotY(), -5);
    knight.reset();
    EXPECT_EQ(knight.pivotY(), 0);
    EXPECT_EQ(placeOf(knight, bodyImage), (Place { 0, 0, 0 }));
}

TEST(GroundUnitFrame, LegsFollowThePoseUnlessTheyAreFixed)
{
    const catalog::Sprite ghostLegs = "character.psd/leg/ghost";
    // The knight's legs depend on the ground as well as the pose: in defence they are "run1" on
    // the ground and "jump" off it. The ghost keeps its own legs in both cases, but a failed
    // attack or death replaces them with the same sprites as the knight's.
    const struct {
        Pose pose;
        bool isStickOnGround;
        catalog::Sprite knight, ghost;
    } cases[] = {
        { Pose::animFall, false, "character.psd/leg/jump", ghostLegs },
        { Pose::animDefence, true, "character.psd/leg/run1", ghostLegs },
        { Pose::animDefence, false, "character.psd/leg/jump", ghostLegs },
        { Pose::animAttackFullCircle0, true, "character.psd/leg/normal", ghostLegs },
        { Pose::animAttackFullCircle0, false, "character.psd/leg/jump", ghostLegs },
        { Pose::animAttackFailure, true, "character.psd/leg/back", "character.psd/leg/back" },
        { Pose::animDead0, true, "character.psd/leg/kneel", "character.psd/leg/kneel" },
    };
    PlayerFrame knight(rules::TEAM_PLAYER);
    GhostFrame ghost(rules::TEAM_ENEMY);
    for (const auto& expected : cases) {
        SCOPED_TRACE(static_cast<int>(expected.pose));
        knight.reset();
        ghost.reset();
        knight.show(expected.pose, expected.isStickOnGround);
        ghost.show(expected.pose, expected.isStickOnGround);
        EXPECT_EQ(knight.layer(legImage).sprite(), expected.knight);
        EXPECT_EQ(ghost.layer(legImage).sprite(), expected.ghost);
    }
}

TEST(GroundUnitFrame, OnlyThoseWithSuchAFaceShowThatTheyAreWeak)
{
    PlayerFrame knight(rules::TEAM_PLAYER);
    OrcFrame orc(rules::TEAM_ENEMY);
    // The list type is spelled out because pointers to two different classes in bare braces give
    // the loop no common type to deduce.
    for (GroundUnitFrame* frame : std::initializer_list<GroundUnitFrame*> { &knight, &orc }) {
        frame->reset();
        frame->show(Pose::animFaceChangeWhenLowHp);
    }
    EXPECT_EQ(knight.layer(faceImage).sprite(), catalog::Sprite("character.psd/face/injuried"));
    EXPECT_EQ(orc.layer(faceImage).sprite(), catalog::Sprite("character.psd/face/orc"));
}

TEST(GroundUnitFrame, AWeaponForTwoHandsLeavesNoneForTheShield)
{
    PlayerFrame knight(rules::TEAM_PLAYER);
    wield(knight, "Weapon_00001");
    EXPECT_TRUE(knight.layer(shieldImage).isVisible());
    wield(knight, "Weapon_00002");
    EXPECT_FALSE(knight.layer(shieldImage).isVisible());
}

TEST(GroundUnitFrame, StoneOrcsGetTheirColoursBack)
{
    OrcAdvanceFrame orc(rules::TEAM_ENEMY);
    // The last of the four colours is the one the legs wear once the stone is gone.
    orc.setSkinColor({ 0x4BBF87, 0x4BBF87, 0x4BBF87, 0xAF5328 });
    orc.setFace(OrcAdvanceFrame::STATUS_STONE | OrcAdvanceFrame::STATUS_MAD_1);
    orc.reset();
    EXPECT_EQ(orc.layer(faceImage).sprite(), catalog::Sprite("character.psd/face/orc_stone"));
    EXPECT_EQ(orc.layer(legImage).color(), 0x777777u);
    EXPECT_EQ(orc.layer(weaponImage).color(), 0x777777u);
    // Without arguments the stone state is dropped. The weapon then returns to plain white,
    // 0xFFFFFF, and takes no skin colour.
    orc.setFace();
    orc.reset();
    EXPECT_EQ(orc.layer(legImage).color(), 0xAF5328u);
    EXPECT_EQ(orc.layer(weaponImage).color(), 0xFFFFFFu);
}

TEST(GroundUnitFrame, CollidersFitTheBody)
{
    PlayerFrame knight(rules::TEAM_PLAYER);
    EXPECT_EQ(knight.bodyCollider()->shape(), (base::Rectangle { -16.5, -55, 29, 46 }));
    // This shares its left edge and width with the "support" rectangle of the setting and ends at
    // the same bottom, -14 + 15 = -4 + 5 = 1, but it starts 10 higher.
    EXPECT_EQ(knight.groundCollider()->shape(), (base::Rectangle { -24, -14, 39, 15 }));
}

} // namespace frames
