/*
 * Creates the knight and the boss of a level. The knight is made once and then only moved, with
 * the camera and the equipment tied to him at his creation. A boss is chosen by the level number,
 * remembered as the current one and added to the game objects.
 */
#include "scripts/base_script.h"

#include "bosses/boss_cow.h"
#include "bosses/boss_death.h"
#include "bosses/boss_orc.h"
#include "bosses/boss_spider.h"
#include "profile/character_equip_info.h"
#include "profile/player_set.h"

namespace scripts {

actors::Player& BaseScript::createPlayer(double x, double y)
{
    // A repeated call keeps the same knight, so references to him stay good and the camera and
    // equipment are not bound a second time.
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
    // The function looks at the state of the knight when it is called: a wall jump or contact on
    // the left or right makes the answer false.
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

bosses::BaseBoss& BaseScript::createBoss(double x, double y, cycle::WaveTrigger& trigger)
{
    const auto make = [&]() -> bosses::BaseBoss& {
        switch (level_) {
        case 5:
            return create<bosses::BossCow>(*this, x, y, trigger);
        case 10:
            return create<bosses::BossSpider>(*this, x, y, trigger);
        case 15:
            return create<bosses::BossOrc>(*this, x, y, trigger);
        case 20:
            return create<bosses::BossDeath>(*this, x, y, trigger);
        // Any level but 5, 10, 15 and 20 ends here, before currentBoss_ is touched.
        default:
            throw std::runtime_error("Level " + std::to_string(level_) + " has no boss.");
        }
    };
    bosses::BaseBoss& boss = make();
    currentBoss_ = &boss;
    return addGameObject(boss);
}

} // namespace scripts
