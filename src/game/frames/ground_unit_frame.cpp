#include "frames/ground_unit_frame.h"

#include "frames/collider.h"
#include "frames/effects/unit_effect_frames.h"
#include "frames/pose_steps.h"
#include "frames/settings.h"
#include "profile/armor.h"
#include "profile/helmet.h"
#include "profile/shield.h"
#include "rules/physics.h"

#include <bit>

namespace frames {

using profile::Weapon;

namespace {

    const FrameParser& flashSetting() { return FrameParser::get("flash", "weapon-center"); }

    /// The trail of a weapon, and where it strikes.
    struct Blow {
        const char* area = nullptr;
        catalog::Sprite flash = {};
    };

    Blow blowOf(Weapon::Type type)
    {
        switch (type) {
        case Weapon::TYPE_HALF_CIRCLE:
            return { "ringA1", "flash.psd/flash/ringA1" };
        case Weapon::TYPE_QUARTER_CIRCLE_1:
            return { "ringA2", "flash.psd/flash/ringA2" };
        case Weapon::TYPE_QUARTER_CIRCLE_2:
            return { "ringB", "flash.psd/flash/ringB" };
        case Weapon::TYPE_QUARTER_CIRCLE_3:
            return { "ringC", "flash.psd/flash/ringC" };
        case Weapon::TYPE_QUARTER_CIRCLE_4:
            return { "ringE", "flash.psd/flash/ringE" };
        case Weapon::TYPE_QUARTER_CIRCLE_R:
            return { "ringR", "flash.psd/flash/ringC" };
        case Weapon::TYPE_FULL_CIRCLE:
            return { "giant hammer" };
        case Weapon::TYPE_FORWARD_SPIKE:
            return { "spear" };
        default:
            return {};
        }
    }

} // namespace

const FrameParser& GroundUnitFrame::characterSetting()
{
    return FrameParser::get("character", "body-center");
}

GroundUnitFrame::GroundUnitFrame(std::uint32_t teamCode, const Faces& faces, Legs legs, double extraFlashHeight)
    : MultiLayerFrame(characterSetting())
    , faces_(faces)
    , legs_(legs)
    , extraFlashHeight_(extraFlashHeight)
    , bodyCollider_(makeCollider(teamCode, setting(), "body"))
    , boostCollider_(makeCollider(teamCode, setting(), "boost"))
    , flashCollider_(makeCollider(teamCode, {}, 1))
{
    // The support reaches further up by the distance that a unit falls in one step, so that no unit falls through the ground.
    base::Rectangle support = setting().getRect("support");
    support.y -= rules::GRAVITY;
    support.height += rules::GRAVITY;
    groundCollider_ = makeCollider(teamCode, support);

    const auto add = [this](const char* name, const FrameParser& setting, const Placement& start = {}) {
        return &addLayer(name, std::make_shared<SingleLayerFrame>(setting, start));
    };
    const base::Point weaponHand = setting().getPosition("left hand-normal");
    const base::Point shieldHand = setting().getPosition("right hand-normal");
    const Placement head { .x = 1, .y = 1 };
    // The layers follow the order of `DollLayer`.
    add("leg", setting());
    add("leftHand", setting());
    add("body", setting());
    add("onBody", setting());
    add("accessory", setting());
    add("head", setting(), head);
    add("face", setting(), head);
    add("onHead", setting(), head);
    add("rightHand", setting());
    add("onRightShoulder", setting())->setSprite("character.psd/left shoulder/normal");
    add("flash", flashSetting(), { .x = weaponHand.x, .y = weaponHand.y });
    add("weapon", weaponSetting(), { .x = weaponHand.x, .y = weaponHand.y });
    add("shield", FrameParser::get("shield", "shield-center"), { .x = shieldHand.x, .y = shieldHand.y });
    stun_ = &addLayer("stun", std::make_shared<StunFrame>(Placement { .y = -20 }));
    defence_ = &addLayer("defence", std::make_shared<DefenceFrame>(Placement { .x = 5, .scaleX = 1.5, .scaleY = 1.5 }));
}

SingleLayerFrame& GroundUnitFrame::layer(DollLayer layer) const
{
    return *layers()[std::countr_zero(static_cast<std::uint32_t>(layer))];
}

void GroundUnitFrame::setEquipmentTexture(const profile::BaseSet& set)
{
    const auto wear = [this](DollLayer on, const profile::BaseEquipment* item) {
        layer(on).setSprite(item ? item->frameTexture() : catalog::Sprite());
        layer(on).setColor(item && item->isLocked() ? 0 : fullColor_);
    };
    wear(onHeadImage, set.helmet);
    wear(onBodyImage, set.armor);
    wear(weaponImage, set.weapon);
    wear(shieldImage, set.shield);
    layer(shieldImage).setVisible(set.shieldInUse());
    if (set.weapon) {
        weaponType_ = set.weapon->type();
        weaponStartAngle_ = set.weapon->startAngle();
    }

    layer(onRightShoulderImage).setVisible(set.withShoulder);
    layer(accessoryImage).setSprite(set.accessory);
}

void GroundUnitFrame::reset()
{
    layer(leftHandImage).setSprite("character.psd/left hand/normal", skin_.leftArm);
    layer(rightHandImage).setSprite("character.psd/right hand/normal", skin_.rightArm);
    layer(faceImage).setSprite(faces_.normal);
    setScale(1);
    for (const DollLayer effect : { stunImage, defenceImage, flashImage })
        layer(effect).setVisible(false);

    if (weaponType_ != lastWeaponType_)
        placeFlashCollider();
    lastWeaponType_ = weaponType_;

    MultiLayerFrame::reset();
    offsetXWhenFullCircleWeapon(20);
}

void GroundUnitFrame::placeFlashCollider()
{
    const char* const area = blowOf(weaponType_).area;
    if (!area)
        return; // weapons that shoot or are thrown never strike
    const base::Point hand = setting().getPosition("left hand-normal");
    base::Rectangle shape = flashSetting().getRect(area);
    shape.x += hand.x;
    shape.y += hand.y;
    shape.height += extraFlashHeight_;
    flashCollider_->setShape(shape);
}

void GroundUnitFrame::offsetXWhenFullCircleWeapon(double offsetX)
{
    if (weaponType_ == Weapon::TYPE_FULL_CIRCLE)
        layer(weaponImage).setX(setting().getPosition("left hand-normal").x - offsetX);
}

double GroundUnitFrame::weaponRotation() const
{
    return weaponType_ == Weapon::TYPE_BOW ? 0.3 : weaponStartAngle_;
}

void GroundUnitFrame::show(Pose pose, bool isStickOnGround)
{
    for (const PoseStep& step : poseSteps(pose))
        perform(step, isStickOnGround);
}

void GroundUnitFrame::perform(const PoseStep& step, bool isStickOnGround)
{
    const auto forEach = [&](auto&& change) {
        for (std::uint32_t rest = step.layers; rest; rest &= rest - 1)
            change(*layers()[std::countr_zero(rest)]);
    };
    const auto anchor = [&] {
        const base::Point point = setting().getPosition(step.anchor);
        return base::Point { point.x + step.x, point.y + step.y };
    };
    SingleLayerFrame& weapon = layer(weaponImage);

    switch (step.kind) {
    case PoseStep::SPRITE:
        forEach([&](auto& layer) { layer.setSprite(step.sprite); });
        break;
    case PoseStep::LEGS: {
        const catalog::Sprite sprite = isStickOnGround ? step.sprite : step.inAir;
        if (sprite && legs_ == Legs::moving)
            layer(legImage).setSprite(sprite);
        break;
    }
    case PoseStep::FACE_IF_ANY:
        if (!(faces_.*step.face))
            break;
        [[fallthrough]];
    case PoseStep::FACE:
        layer(faceImage).setSprite(faces_.*step.face);
        break;
    case PoseStep::RELATIVE:
        forEach([&](auto& layer) { layer.setRelativeCoordination(step.x, step.y, step.rotation); });
        break;
    case PoseStep::HOLD:
        weapon.setRelativeCoordination(step.x, step.y, weaponRotation());
        break;
    case PoseStep::ABSOLUTE:
        forEach([&](auto& layer) { layer.setAbsoluteCoordination(anchor().x, anchor().y, step.rotation); });
        break;
    case PoseStep::RAISE:
        weapon.setAbsoluteCoordination(
            anchor().x, anchor().y, setting().getRotation("left hand-center", "left hand-wave") - 0.5);
        break;
    case PoseStep::MOVE:
        forEach([&](auto& layer) { layer.setAbsoluteCoordination(layer.x() + step.x, layer.y() + step.y, layer.rotation()); });
        break;
    case PoseStep::FULL_CIRCLE:
        offsetXWhenFullCircleWeapon(step.x);
        break;
    case PoseStep::SWING:
        if (blowOf(weaponType_).flash) {
            const base::Point hand = setting().getPosition(step.anchor);
            weapon.setAbsoluteCoordination(hand.x, hand.y, weaponType_ == Weapon::TYPE_HALF_CIRCLE ? step.x : step.rotation);
        }
        break;
    case PoseStep::SWING_FLASH:
        if (const catalog::Sprite flash = blowOf(weaponType_).flash)
            layer(flashImage).setSprite(flash);
        break;
    case PoseStep::HIDE:
        forEach([](auto& layer) { layer.setVisible(false); });
        break;
    case PoseStep::STRIKE:
        flashCollider_->switchOn();
        layer(flashImage).setVisible(true);
        break;
    case PoseStep::SINK:
        setPivotY(-step.y);
        break;
    case PoseStep::STUN:
        stun_->animStun(static_cast<int>(step.x));
        break;
    case PoseStep::GUARD:
        defence_->animDefence1();
        break;
    }
}

} // namespace frames
