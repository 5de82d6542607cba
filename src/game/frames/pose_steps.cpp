#include "frames/pose_steps.h"

#include <map>

namespace frames {

namespace {

    using profile::ANGLE_135;
    using profile::ANGLE_225;
    using profile::ANGLE_45;
    using profile::ANGLE_NEG_135;
    using profile::ANGLE_NEG_25;
    using profile::ANGLE_NEG_45;
    using Faces = GroundUnitFrame::Faces;

    /// The picture whose name is `layer` followed by `state`; none if `state` is null.
    consteval catalog::Sprite sprite(const char* layer, const char* state)
    {
        return state ? catalog::Sprite::find(layer, state) : catalog::Sprite();
    }
    consteval PoseStep leftHand(const char* state)
    {
        return { .kind = PoseStep::SPRITE, .layers = leftHandImage, .sprite = sprite("character.psd/left hand/", state) };
    }
    consteval PoseStep rightHand(const char* state)
    {
        return { .kind = PoseStep::SPRITE, .layers = rightHandImage, .sprite = sprite("character.psd/right hand/", state) };
    }
    consteval PoseStep flash(const char* state)
    {
        return { .kind = PoseStep::SPRITE, .layers = flashImage, .sprite = sprite("flash.psd/flash/", state) };
    }
    consteval PoseStep legs(const char* onGround, const char* inAir)
    {
        return { .kind = PoseStep::LEGS, .sprite = sprite("character.psd/leg/", onGround), .inAir = sprite("character.psd/leg/", inAir) };
    }
    consteval PoseStep legs(const char* state) { return legs(state, state); }
    /// Sets the legs, even those of units whose legs are otherwise fixed.
    consteval PoseStep allLegs(const char* state)
    {
        return { .kind = PoseStep::SPRITE, .layers = legImage, .sprite = sprite("character.psd/leg/", state) };
    }
    constexpr PoseStep face(catalog::Sprite Faces::*face) { return { .kind = PoseStep::FACE, .face = face }; }
    constexpr PoseStep faceIfAny(catalog::Sprite Faces::*face) { return { .kind = PoseStep::FACE_IF_ANY, .face = face }; }

    constexpr PoseStep rel(std::uint32_t layers, double dx, double dy, double rotation = 0)
    {
        return { .kind = PoseStep::RELATIVE, .layers = layers, .x = dx, .y = dy, .rotation = rotation };
    }
    constexpr PoseStep hold(double dx, double dy) { return { .kind = PoseStep::HOLD, .x = dx, .y = dy }; }
    constexpr PoseStep at(std::uint32_t layers, const char* anchor, double rotation = 0)
    {
        return { .kind = PoseStep::ABSOLUTE, .layers = layers, .anchor = anchor, .rotation = rotation };
    }
    constexpr PoseStep near(std::uint32_t layers, const char* anchor, double dx, double dy)
    {
        return { .kind = PoseStep::ABSOLUTE, .layers = layers, .anchor = anchor, .x = dx, .y = dy };
    }
    constexpr PoseStep raise() { return { .kind = PoseStep::RAISE, .anchor = "left hand-wave" }; }
    constexpr PoseStep move(std::uint32_t layers, double dx, double dy)
    {
        return { .kind = PoseStep::MOVE, .layers = layers, .x = dx, .y = dy };
    }
    constexpr PoseStep fullCircle(double offsetX) { return { .kind = PoseStep::FULL_CIRCLE, .x = offsetX }; }
    constexpr PoseStep swing(const char* anchor, double halfCircle, double others)
    {
        return { .kind = PoseStep::SWING, .anchor = anchor, .x = halfCircle, .rotation = others };
    }
    constexpr PoseStep swingFlash() { return { .kind = PoseStep::SWING_FLASH }; }
    constexpr PoseStep hide(std::uint32_t layers) { return { .kind = PoseStep::HIDE, .layers = layers }; }
    constexpr PoseStep strike() { return { .kind = PoseStep::STRIKE }; }
    constexpr PoseStep sink(double y) { return { .kind = PoseStep::SINK, .y = y }; }
    constexpr PoseStep stun(int picture) { return { .kind = PoseStep::STUN, .x = static_cast<double>(picture) }; }
    constexpr PoseStep guard() { return { .kind = PoseStep::GUARD }; }

    using Table = std::map<Pose, std::vector<PoseStep>>;

    Table makeTable()
    {
        using enum Pose;
        return {
            { animIdle0, { rel(rightHandImage, 0, -1), rel(leftHandImage, 0, -1), hold(0, 0), fullCircle(20) } },
            { animIdle1,
                { rel(groupRightHandImage, 0, 1), rel(groupLeftHandImage, 0, 1), hold(0, 1), rel(groupBodyImage, 0, 1),
                    fullCircle(20) } },
            { animIdle2, { rel(groupHeadImage, 0, 1.5) } },
            { animIdle3, {} },

            { animFall,
                { legs("jump"), leftHand("wave"), rightHand("wave"), raise(), at(shieldImage, "right hand-wave", 0.5),
                    rel(rightHandImage, 0, -1), rel(leftHandImage, 0, -1) } },
            { animWallFall,
                { legs("run1"), leftHand("wave"), rightHand("normal"), raise(), at(shieldImage, "right hand-normal", 0.5),
                    rel(rightHandImage, 0, -1), rel(leftHandImage, 0, -1) } },
            { animLandOnGround,
                { legs("run2"), rel(groupRightHandImage, 0, 2), rel(groupLeftHandImage, 0, 2), hold(0, 2),
                    rel(groupBodyImage, 0, 2), rel(groupHeadImage, 0, 3), sink(5) } },

            { animMove0,
                { legs("run1"), rel(groupBodyImage, 2, 1), rel(groupHeadImage, 4, 1), rel(rightHandImage, 2, 2), hold(0, 0),
                    fullCircle(40) } },
            { animMove1, { legs("run2"), rel(leftHandImage, 2, 2), fullCircle(40) } },
            { animMove2, { legs("run3"), fullCircle(40), rel(shieldImage, 2, 3) } },
            { animMove3, {} },

            { animJump0,
                { legs("jump"), rel(groupBodyImage, 0, 2), rel(groupHeadImage, 0, 3), rel(rightHandImage, 0, 2),
                    rel(leftHandImage, 0, 2), hold(0, 0) } },
            { animJump1,
                { leftHand("wave"), rightHand("wave"), raise(), at(shieldImage, "right hand-wave", 0.5),
                    rel(groupBodyImage, 0, 0) } },
            { animJump2, { rel(groupHeadImage, 0, 0), rel(rightHandImage, 0, 0), rel(leftHandImage, 0, 0) } },
            { animJump3, { rel(rightHandImage, 0, -2), rel(leftHandImage, 0, -2) } },
            { animJump4, {} },

            { animDefence,
                { legs("run1", "jump"), rightHand("defence"), rel(weaponImage, 3, -2, 0.25), fullCircle(20),
                    near(shieldImage, "right hand-defence", 5, 0), rel(groupBodyImage, 1, 1), rel(groupHeadImage, 1, 2), guard() } },
            { animDefendFailure,
                { legs("back", "jump"), rightHand("wave"), rel(weaponImage, 3, -2, 0.25), fullCircle(20),
                    at(shieldImage, "right hand-wave"), rel(groupBodyImage, -2, 1), rel(groupHeadImage, -3, 2) } },

            { animAttackCommon, { face(&Faces::attack) } },

            { animAttackPartialCircle0,
                { face(&Faces::attack), legs("run1", "jump"), leftHand("wave"), rightHand("forward"),
                    at(shieldImage, "right hand-forward"), swing("left hand-wave", ANGLE_NEG_45, ANGLE_NEG_25) } },
            { animAttackPartialCircle1,
                { legs("normal", "jump"), leftHand("down"), rightHand("up"), swingFlash(), at(shieldImage, "right hand-up"),
                    rel(groupBodyImage, 2, 2), rel(groupHeadImage, 3, 3), rel(rightHandImage, 3, 2), rel(leftHandImage, 2, 2),
                    swing("left hand-down", ANGLE_225, 0.07), move(weaponImage | flashImage, 2, 0), strike() } },
            { animAttackPartialCircle2, { hide(flashImage) } },

            { animAttackFullCircle0,
                { face(&Faces::attack), legs(nullptr, "jump"), leftHand("flat"), rightHand("forward"),
                    at(weaponImage, "body-full circle", ANGLE_NEG_135) } },
            { animAttackFullCircle1,
                { legs(nullptr, "run2"), leftHand("down"), rightHand("defence"), flash("giant-hammer1"),
                    rel(groupBodyImage, 3, 1), rel(groupHeadImage, 5, 1), at(weaponImage, "body-full circle", ANGLE_NEG_45),
                    strike() } },
            { animAttackFullCircle2,
                { leftHand("flat"), rightHand("forward"), flash("giant-hammer2"),
                    at(weaponImage, "body-full circle", ANGLE_45) } },
            { animAttackFullCircle3,
                { leftHand("down"), rightHand("defence"), flash("giant-hammer3"),
                    at(weaponImage, "body-full circle", ANGLE_135) } },
            { animAttackFullCircle4,
                { leftHand("flat"), rightHand("forward"), flash("giant-hammer4"), rel(groupBodyImage, -3, 1),
                    rel(groupHeadImage, -7, 1), at(weaponImage, "body-full circle", ANGLE_NEG_135) } },
            { animAttackFullCircle5, { hide(flashImage) } },

            { animAttackForwardSpike0,
                { face(&Faces::attack), legs(nullptr, "jump"), leftHand("down"), rightHand("up"), rel(leftHandImage, -3, 0),
                    at(weaponImage, "right hand-forward") } },
            { animAttackForwardSpike1,
                { leftHand("normal"), rightHand("forward"), flash("spear"), rel(groupBodyImage, 2, 0),
                    rel(groupHeadImage, 10, 0), rel(leftHandImage, 5, 0), rel(rightHandImage, 8, 0), move(weaponImage, 51, 0),
                    strike() } },
            { animAttackForwardSpike2, { legs("run2", nullptr), hide(flashImage) } },
            { animAttackForwardSpike3, {} },

            { animAttackBow0,
                { face(&Faces::attack), leftHand("flat"), rightHand("forward"), at(weaponImage, "left hand-flat") } },
            { animAttackBow1, { rightHand("draw"), near(weaponImage, "left hand-flat", -2, 0) } },
            { animAttackBow2, { rightHand("wave"), near(weaponImage, "left hand-flat", 2, 0) } },

            { animHoldStaff0,
                { face(&Faces::attack), leftHand("wave"), at(weaponImage, "left hand-wave", -0.5), rel(rightHandImage, 0, -2) } },
            { animHoldStaff1, { leftHand("down"), at(weaponImage, "left hand-down"), rel(rightHandImage, 0, 0) } },
            { animHoldStaff2, {} },

            { animThrowItem0,
                { face(&Faces::attack), leftHand("flat"), rightHand("draw"), rel(groupBodyImage, -2, 2),
                    rel(groupHeadImage, -3, 3), rel(rightHandImage, 3, 2), rel(leftHandImage, 2, 2) } },
            { animThrowItem1,
                { leftHand("down"), rightHand("throw"), legs("run2"), rel(groupBodyImage, 2, 0), rel(groupHeadImage, 3, 0),
                    rel(rightHandImage, 3, 0), rel(leftHandImage, 2, 0) } },

            { animAttack0, { face(&Faces::attack), leftHand("flat"), rightHand("forward") } },
            { animAttack1, {} },
            { animAttackFailure,
                { allLegs("back"), rightHand("wave"), rel(groupBodyImage, -3, 0), rel(rightHandImage, -3, 4),
                    near(shieldImage, "right hand-wave", 0, 4), rel(leftHandImage, -5, -4), move(weaponImage, -8, -4),
                    rel(groupHeadImage, -10, 0) } },

            { animFaceChangeWhenLowHp, { faceIfAny(&Faces::lowHp) } },
            { animFaceChangeWhenDamaged, { face(&Faces::damaged) } },
            { animKnockbacked, {} },

            { animStun0, { stun(1) } },
            { animStun1, { stun(2) } },
            { animStun2, { stun(3) } },

            { animDead0,
                { face(&Faces::death), allLegs("kneel"), hide(weaponImage | shieldImage),
                    rel(groupBodyImage | groupHeadImage | groupLeftHandImage | groupRightHandImage, 4, 6),
                    rel(legImage, 4, 5) } },
            { animDead1,
                { rightHand("wave"), leftHand("wave"), rel(groupHeadImage, 8, 9),
                    rel(groupLeftHandImage | groupRightHandImage, 5, 7), rel(groupBodyImage, 5, 8) } },
        };
    }

} // namespace

const std::vector<PoseStep>& poseSteps(Pose pose)
{
    static const Table table = makeTable();
    return table.at(pose);
}

} // namespace frames
