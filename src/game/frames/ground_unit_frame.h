#pragma once

#include "catalog/sprite.h"
#include "frames/doll_layer.h"
#include "frames/multi_layer_frame.h"
#include "frames/pose.h"
#include "profile/base_set.h"
#include "profile/weapon.h"
#include "space/collider.h"

#include <cstdint>
#include <memory>

namespace frames {

struct PoseStep;
class DefenceFrame;
class StunFrame;

/// The layered picture of all ground units: the knight, orcs, ghosts, characters. It shows their equipment and their
/// poses, and has their colliders. It always looks to the right; its owner mirrors it.
class GroundUnitFrame : public MultiLayerFrame {
public:
    /// The faces of one kind of unit.
    struct Faces {
        catalog::Sprite normal;
        catalog::Sprite attack;
        catalog::Sprite damaged;
        catalog::Sprite damaged2 = {}; ///< no pose shows it yet
        catalog::Sprite lowHp;
        catalog::Sprite death;
    };
    struct SkinColors {
        std::uint32_t body = 0;
        std::uint32_t leftArm = 0;
        std::uint32_t rightArm = 0;
        std::uint32_t leg = 0;
    };

    /// The anchors of hands and body.
    static const FrameParser& characterSetting();

    const std::shared_ptr<space::RectCollider>& bodyCollider() const { return bodyCollider_; }
    /// The collider below the feet, which notices the ground before the knight lands.
    const std::shared_ptr<space::RectCollider>& boostCollider() const { return boostCollider_; }
    const std::shared_ptr<space::RectCollider>& groundCollider() const { return groundCollider_; }
    /// The collider with which the weapon strikes. Poses switch it on for one step.
    const std::shared_ptr<space::RectCollider>& flashCollider() const { return flashCollider_; }

    SingleLayerFrame& layer(DollLayer layer) const;

    /// Sets the colours, which are seen from the next `reset` on.
    virtual void setSkinColor(const SkinColors& colors) { skin_ = colors; }
    /// Puts the pictures of equipment on the doll. Locked pieces are drawn black.
    void setEquipmentTexture(const profile::BaseSet& set);

    /// Brings back the neutral look, from which every action starts.
    void reset() override;

    /// Shows a pose. Some poses of the legs depend on whether the unit stands on something.
    void show(Pose pose, bool isStickOnGround = true);

protected:
    enum class Legs {
        moving,
        fixed
    };

    /// A new frame must be reset before it is seen.
    GroundUnitFrame(std::uint32_t teamCode, const Faces& faces, Legs legs = Legs::moving, double extraFlashHeight = 0);

    Faces faces_;
    SkinColors skin_;
    /// The tint of equipment that is not locked.
    std::uint32_t fullColor_ = 0xFFFFFF;

private:
    void perform(const PoseStep& step, bool isStickOnGround);
    void placeFlashCollider();
    /// Places a full-circle weapon this far to the left of the hand. Other weapons stay where they are.
    void offsetXWhenFullCircleWeapon(double offsetX);
    double weaponRotation() const;

    Legs legs_;
    double extraFlashHeight_;
    std::shared_ptr<space::RectCollider> bodyCollider_;
    std::shared_ptr<space::RectCollider> boostCollider_;
    std::shared_ptr<space::RectCollider> groundCollider_;
    std::shared_ptr<space::RectCollider> flashCollider_;
    profile::Weapon::Type weaponType_ = profile::Weapon::TYPE_NONE;
    profile::Weapon::Type lastWeaponType_ = profile::Weapon::TYPE_NONE;
    double weaponStartAngle_ = 0;
    StunFrame* stun_;
    DefenceFrame* defence_;
};

inline constexpr GroundUnitFrame::SkinColors HUMAN_SKIN { 0xA0A0A0, 0xFFE5BD, 0xFFE5BD, 0xA0A0A0 };
inline constexpr GroundUnitFrame::SkinColors ORC_SKIN { 0x4BBF87, 0x4BBF87, 0x4BBF87, 0xAF5328 };
inline constexpr GroundUnitFrame::SkinColors GHOST_SKIN { 0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF };
inline constexpr GroundUnitFrame::SkinColors DEATH_SKIN { 0x626262, 0x626262, 0x626262, 0xFFFFFF };

} // namespace frames
