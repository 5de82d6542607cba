#include "scripts/base_script.h"

#include "profile/character_equip_info.h"
#include "profile/player_set.h"

namespace scripts {

actors::Player& BaseScript::createPlayer(double x, double y)
{
    if (player_) {
        player_->coordination().moveTo(x, y);
        return *player_;
    }
    player_ = &create<actors::Player>(*this, x, y);
    player_->init();

    space::Camera& camera = screen().camera();
    camera.focusOn(&player_->cameraTarget());
    camera.moveTo(x, y);
    camera.delayMovement(0.965, 0.955);
    camera.validScreenOffsetXFunc = [this] {
        const auto& coordination = player_->coordination();
        return !player_->isOnWallJump() && !coordination.hasLeftCollision() && !coordination.hasRightCollision();
    };
    auto& equipment = profile::CharacterEquipInfo::CURRENT_EQUIP_INFO();
    wearer_ = equipment.setPlayer([this](const profile::BaseSet& set) { return player_->equipSet(set); });
    if (!equipment.setEquipmentToPlayer())
        player_->equipSet(profile::PlayerSet("freedom")); // too heavy: without anything he could not even walk
    return *player_;
}

} // namespace scripts
