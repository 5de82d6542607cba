// Shows everybody who walks in this game in the poses of his actions, one row for each costume or enemy:
//   contact_sheet OUT.png [NAME...]
// A name is an equipment set ("cat"), an enemy or character ("soldier"), or a weapon ("Weapon_00007").
// Without names: all sets, then all weapons, then all enemies.

#include "base/files.h"
#include "catalog/frame_resource.h"
#include "centres/default_game_center_manager.h"
#include "display/gl_painter.h"
#include "display/stage.h"
#include "frames/units/enemy_frames.h"
#include "frames/units/npc_frames.h"
#include "frames/units/player_frame.h"
#include "machine/stores.h"
#include "machine/window.h"
#include "profile/armor.h"
#include "profile/enemy_set.h"
#include "profile/equipment_data.h"
#include "profile/helmet.h"
#include "profile/player_set.h"
#include "profile/shield.h"
#include "profile/slot_factory.h"
#include "profile/unit_names.h"
#include "rules/teams.h"
#include "save/local_data_manager.h"

#include <SDL.h>
#include <iostream>

using namespace frames;
using profile::Weapon;

namespace {

// Cells are measured in units of the game: one takes 150 * 1.4 = 210 pixels each way.
constexpr double CELL_WIDTH = 150;
constexpr double CELL_HEIGHT = 150;
constexpr double PIXELS_PER_UNIT = 1.4; // as in the game

using Poses = std::vector<Pose>;

/// The blow of a weapon up to the moment at which it hits, and its wind-up.
std::pair<Poses, Poses> blowOf(Weapon::Type type)
{
    using enum Pose;
    // The wind-up is the first of the pair, the hit the second. Each second list starts with the
    // poses of the first, as the blow passes through them.
    switch (type) {
    case Weapon::TYPE_FULL_CIRCLE:
        return { { animAttackFullCircle0 }, { animAttackFullCircle0, animAttackFullCircle1, animAttackFullCircle2 } };
    case Weapon::TYPE_FORWARD_SPIKE:
        return { { animAttackForwardSpike0 }, { animAttackForwardSpike0, animAttackForwardSpike1 } };
    case Weapon::TYPE_BOW:
        return { { animAttackBow0, animAttackBow1 }, { animAttackBow0, animAttackBow1, animAttackBow2 } };
    case Weapon::TYPE_STAFF:
        return { { animHoldStaff0 }, { animHoldStaff0, animHoldStaff1 } };
    case Weapon::TYPE_THROW:
        return { { animThrowItem0 }, { animThrowItem0, animThrowItem1 } };
    // Also the case for a set without a weapon, for which momentsOf passes TYPE_NONE.
    default:
        return { { animAttackPartialCircle0 }, { animAttackPartialCircle0, animAttackPartialCircle1 } };
    }
}

// Each entry is one column: the poses to go through in turn, of which the last is the one to look
// at. Only the wind-up and the hit depend on the set, so the number of entries is the same for all
// sets, and main relies on that to find the width of the picture.
std::vector<Poses> momentsOf(const profile::BaseSet& set)
{
    using enum Pose;
    const auto [windUp, hit] = blowOf(set.weapon ? set.weapon->type() : Weapon::TYPE_NONE);
    return {
        { animIdle0 },
        { animIdle0, animIdle1, animIdle2 },
        { animMove0 },
        { animMove0, animMove1 },
        { animMove0, animMove1, animMove2 },
        { animJump0 },
        { animJump0, animJump1, animJump2 },
        { animFall },
        { animWallFall },
        { animLandOnGround },
        windUp,
        hit,
        { animDefence },
        { animDefendFailure },
        { animFaceChangeWhenDamaged, animStun0 },
        { animDead0 },
        { animDead0, animDead1 },
    };
}

// What addRow needs for one row. It holds a function instead of a frame because every column gets
// a frame of its own. The set is held by value, so a Model may be made from a temporary one.
struct Model {
    std::function<std::shared_ptr<GroundUnitFrame>()> make;
    profile::BaseSet set;
    GroundUnitFrame::SkinColors skin;
};

// The skin depends on the armor here, whereas the other models have a fixed colour.
Model knightIn(const profile::BaseSet& set)
{
    return { [] { return std::make_shared<PlayerFrame>(rules::TEAM_PLAYER); }, set, PlayerFrame::tint(HUMAN_SKIN, set.armor) };
}

template <class Frame, class... Arguments>
std::function<std::shared_ptr<GroundUnitFrame>()> maker(Arguments... arguments)
{
    // The arguments are captured by copy, because the function is called long after maker has
    // returned. maker<GhostFrame>(GhostFrame::Rank::king) thus makes GhostFrame(TEAM_ENEMY, king)
    // on each call.
    return [=] { return std::make_shared<Frame>(rules::TEAM_ENEMY, arguments...); };
}

// The order of the tests matters: weapons are known by their prefix and player sets by the list,
// and whatever is left is looked up among the enemy sets, where the merchant and the other
// characters are found as well.
Model modelOf(std::string_view name)
{
    if (name.starts_with("Weapon_")) {
        // Helmet, armor and shield are the same for all weapons, so that such rows differ only by
        // the weapon and its blow.
        profile::BaseSet set { &profile::Helmet::getHelmet("Helmet_00003"), &profile::Armor::getArmor("Armor_00003"),
            &Weapon::getWeapon(name), &profile::Shield::getShield("Shield_00001") };
        return knightIn(set);
    }
    if (name == profile::FREEDOM || std::ranges::count(profile::setNameList, name))
        return knightIn(profile::PlayerSet(name));

    const profile::EnemySet& set = profile::EnemySet::get(name);
    if (name == profile::ENEMY_GHOST)
        return { maker<GhostFrame>(), set, GHOST_SKIN };
    if (name == profile::ENEMY_GHOST_KING)
        return { maker<GhostFrame>(GhostFrame::Rank::king), set, GHOST_SKIN };
    if (name == profile::ENEMY_DEATH)
        return { maker<DeathFrame>(), set, DEATH_SKIN };
    if (name == profile::NPC_MERCHANT)
        return { maker<MerchantFrame>(), set, HUMAN_SKIN };
    if (name == profile::NPC_HEALER)
        return { maker<HealerFrame>(), set, HUMAN_SKIN };
    if (name == profile::NPC_MENU_KING)
        return { maker<MenuNPCFrame>(), set, HUMAN_SKIN };
    if (name == profile::NPC_MENU_WITCH)
        return { maker<MenuNPCWitchFrame>(), set, HUMAN_SKIN };
    if (name == profile::NPC_MENU_SOLDIER_A || name == profile::NPC_MENU_SOLDIER_B)
        return { maker<MenuNPCSoldierFrame>(), set, HUMAN_SKIN };
    // Whoever has no frame of his own above is an orc in his own equipment. Among the names of
    // allNames these are the ones from ENEMY_SOLDIER to ENEMY_NINJA.
    return { maker<OrcFrame>(), set, ORC_SKIN };
}

// The order here is the order of the rows from top to bottom.
std::vector<std::string> allNames()
{
    std::vector<std::string> names { std::string(profile::FREEDOM) };
    for (const std::string_view set : profile::setNameList)
        names.emplace_back(set);
    // Weapons that name a set get no row here, but can still be asked for by name.
    for (const Weapon& weapon : Weapon::rows()) {
        if (weapon.setName() == profile::NA)
            names.emplace_back(weapon.id());
    }
    // This list is kept by hand: a new unit must be added to show up in a run without names.
    for (const std::string_view unit : { profile::ENEMY_SOLDIER, profile::ENEMY_RANGER, profile::ENEMY_KNIGHT,
             profile::ENEMY_WORKER, profile::ENEMY_DEFENDER_1, profile::ENEMY_DEFENDER_2, profile::ENEMY_WIZARD,
             profile::ENEMY_BOMB_THROWER, profile::ENEMY_POISON_THROWER, profile::ENEMY_NINJA, profile::ENEMY_GHOST,
             profile::ENEMY_GHOST_KING, profile::ENEMY_DEATH, profile::NPC_MERCHANT, profile::NPC_HEALER,
             profile::NPC_MENU_KING, profile::NPC_MENU_SOLDIER_A, profile::NPC_MENU_SOLDIER_B, profile::NPC_MENU_WITCH })
        names.emplace_back(unit);
    return names;
}

// The upper edge y is in units of the game, like the cells.
void addRow(display::Stage& stage, const Model& model, double y)
{
    double x = 0;
    for (const Poses& poses : momentsOf(model.set)) {
        // A new frame for each column, so that no pose of the column before has an effect on this
        // one.
        auto frame = model.make();
        frame->setEquipmentTexture(model.set);
        frame->setSkinColor(model.skin);
        frame->reset();
        // Nothing is drawn between the poses. The stage is drawn once, after all rows are
        // complete, and so shows each frame as its last pose has left it.
        for (const Pose pose : poses)
            frame->show(pose);
        // The frame's position lies a little left of the middle and near the bottom of the cell:
        // in the first one at 67.5 and 127.5 of 150 units.
        frame->setPosition(x + 0.45 * CELL_WIDTH, y + 0.85 * CELL_HEIGHT);
        stage.addChild(std::move(frame));
        x += CELL_WIDTH;
    }
}

// Hands out the value of a result, or prints the error and ends the program with status 1.
// std::exit doesn't run the destructors of the local objects in main.
template <class T>
T orExit(base::Result<T> result)
{
    if (!result) {
        std::cerr << result.error() << '\n';
        std::exit(1);
    }
    return std::move(*result);
}

} // namespace

int main(int count, char** arguments)
{
    if (count < 2) {
        std::cerr << "contact_sheet OUT.png [NAME...]\n";
        return 1;
    }
    // With OUT.png alone both ends are the same, so the list is empty and all names are taken.
    std::vector<std::string> names(arguments + 2, arguments + count);
    if (names.empty())
        names = allNames();

    // SDL chooses its driver when video starts, so the hint has to come before the window. The
    // offscreen driver needs no display.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    // An empty set will do, since only the number of columns counts. The 17 columns make 17 * 150
    // * 1.4 = 3570 pixels, and each name adds 210 to the height.
    const std::size_t columns = momentsOf({}).size();
    const int width = static_cast<int>(static_cast<double>(columns) * CELL_WIDTH * PIXELS_PER_UNIT);
    const int height = static_cast<int>(static_cast<double>(names.size()) * CELL_HEIGHT * PIXELS_PER_UNIT);
    const auto window = orExit(machine::Window::open({ .title = "Contact sheet", .width = width, .height = height }));
    display::GlPainter painter;
    const auto atlas = orExit(display::TextureAtlas::load(base::programFolder() / "assets/atlases/ui.xml"));
    painter.readOn(display::Painter::Wait::yes);
    const catalog::FrameResource sprites(atlas);

    const machine::Stores stores({}); // a save that is kept in memory only
    const save::LocalDataManager data;
    const centres::DefaultGameCenterManager gameCenter(profile::makeSlot);
    // Each name in the list must have an armor, as the result is dereferenced without a test.
    for (const std::string_view set : profile::setNameList)
        profile::LEquipmentData::current().recordUnlockSet(*profile::Armor::getArmorWith(set));

    // The stage is laid out in units, 3570 / 1.4 = 2550 for 17 cells of 150, while the target size
    // below is in pixels.
    display::Stage stage(width / PIXELS_PER_UNIT, height / PIXELS_PER_UNIT);
    stage.setColor(0x96D9D2);
    stage.setTargetSize(width, height);
    // Rows follow each other without a gap: the third begins at 2 * 150 = 300.
    for (std::size_t row = 0; row < names.size(); ++row)
        addRow(stage, modelOf(names[row]), static_cast<double>(row) * CELL_HEIGHT);
    stage.drawFrame(painter);

    const auto picture = orExit(painter.readBack());
    // A file that can't be written ends the program with status 1, too, so that a caller notices
    // it.
    orExit(base::writeFile(arguments[1], display::encodePicture(picture)));
}
