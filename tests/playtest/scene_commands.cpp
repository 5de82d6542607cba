/*
 * Carries out the lines that start a level, change it or the player's profile, and report what is
 * going on. A command receives the words of its line, with its own name at index 0, and returns
 * the JSON that is merged into the answer. Trouble is reported by throwing. Commands that need a
 * running level get it through level(), and those that need its player go through knight(), so
 * neither has to check for null.
 */
#include "command.h"

#include "app/game_world.h"
#include "base/files.h"
#include "base/random.h"
#include "catalog/random.h"
#include "level/particle_emitter.h"
#include "machine/records.h"
#include "profile/armor.h"
#include "profile/character_equip_info.h"
#include "profile/helmet.h"
#include "profile/level_slot.h"
#include "profile/player_set.h"
#include "profile/player_slot.h"
#include "profile/set_names.h"
#include "profile/shield.h"
#include "profile/weapon.h"
#include "space/quad_tree_plane.h"
#include "space/static_grid_plane.h"

#include <algorithm>

namespace playtest {

namespace {

    /// Returns the whole state, or only the named parts.
    Json state(Session& session, const Words& words)
    {
        Json all = Json::object();
        for (const auto& [name, make] : states()) {
            // The search includes the command's own name, which does no harm because no part is
            // called "state". A name that fits no part adds nothing to the answer.
            if (words.size() < 2 || std::ranges::find(words, name) != words.end())
                all[name] = make(session);
        }
        return all;
    }

    // Taking the log empties it, so the next call returns only what was noted in between.
    Json log(Session& session, const Words&)
    {
        return { { "log", session.takeLog() } };
    }

    Json start(Session&, const Words& words)
    {
        app::GameWorld* world = app::GameWorld::find();
        if (!world)
            throw std::runtime_error("the game is still loading: wait 3");
        rules::GameStart start { word(words, 1) };
        std::string document;
        // The words after the key may come in any order: "rush" sets the mode, and any other word
        // is a file whose text serves as the level. Of several files, the last one counts.
        for (std::size_t i = 2; i < words.size(); ++i) {
            if (words[i] == "rush") {
                start.mode = rules::GameStart::Mode::rush;
                continue;
            }
            auto file = base::readFile(words[i]);
            if (!file)
                throw std::runtime_error(file.error());
            document = std::move(*file);
        }
        // The level's own map file has to exist only if no text was read, so a level from a file
        // can have a key without a map.
        if (document.empty() && !std::filesystem::exists(world->mapFile(start.key)))
            throw std::runtime_error("there is no level " + start.key);
        if (!world->start(start, std::move(document)))
            throw std::runtime_error("a level can't start now");
        return Json::object();
    }

    // Throws unless the world exists and has a script, which lets callers chain calls on the
    // result.
    scripts::BaseScript& level()
    {
        const app::GameWorld* world = app::GameWorld::find();
        if (!world || !world->script())
            throw std::runtime_error("no level is running");
        return *world->script();
    }

    actors::Player& knight()
    {
        // The cast gives null both for a missing knight and for one that is not an actors::Player,
        // so a single check covers both.
        auto* player = dynamic_cast<actors::Player*>(level().knight());
        if (!player)
            throw std::runtime_error("no level is playing");
        return *player;
    }

    Json place(Session&, const Words& words)
    {
        // Both numbers are read before anything moves, so a word that is refused leaves the knight
        // where it was.
        const double x = number(words, 1), y = number(words, 2);
        knight().coordination().moveTo(x, y);
        knight().cameraTarget().moveTo(x, y); // the level may kill a knight whose camera target is outside all areas
        level().focusCameraImmediately();
        return Json::object();
    }

    Json set(Session&, const Words& words)
    {
        const std::string& what = word(words, 1);
        const double amount = number(words, 2);
        // Reaches the amount by adding or taking the difference. From 30 to 100 coins, missing is
        // 70 and is purchased; from 100 to 30 it is -70 and goes to consume() with its minus sign.
        const auto fill = [&](save::LGroupConsumableData& wallet) {
            const double missing = amount - wallet.balance();
            if (missing >= 0)
                wallet.purchase(missing);
            else
                wallet.LGroupConsumableData::consume(missing); // without the sound of coins that are spent
        };
        // Coins and keys belong to the profile and can be set without a level, while "hp" and
        // "boss" need one. With no current boss, "boss" ends in the same error as an unknown word.
        if (what == "coins")
            fill(profile::LPlayerSlot::current().coins());
        else if (what == "keys")
            fill(profile::LPlayerSlot::current().keys());
        else if (what == "hp")
            knight().hp().setValue(amount);
        else if (actors::BaseObject* boss = what == "boss" ? level().currentBoss() : nullptr)
            boss->hp().setValue(amount);
        else
            throw std::runtime_error("there is no '" + what + "' to set");
        return Json::object();
    }

    /// Marks levels as won, and their bosses as beaten.
    Json win(Session&, const Words& words)
    {
        // The number in the second word applies to all levels named after it.
        for (std::size_t i = 2; i < words.size(); ++i) {
            profile::LLevelSlot::current().setComplete(words[i], number(words, 1));
            machine::BaseRecord<double>("defeated", words[i]).setValue(1);
        }
        return Json::object();
    }

    // Takes either the name of a set or four pieces in the order helmet, armor, weapon, shield.
    // The number of words decides which: exactly one after the command means a set.
    Json wear(Session&, const Words& words)
    {
        // FREEDOM is accepted whether or not the list of names holds it.
        if (words.size() == 2 && words[1] != profile::FREEDOM && !std::ranges::count(profile::setNameList, words[1]))
            throw std::runtime_error("no set is called " + words[1]);
        profile::BaseSet outfit = words.size() == 2
            ? profile::BaseSet(profile::PlayerSet(words[1]))
            : profile::BaseSet { &profile::Helmet::getHelmet(word(words, 1)), &profile::Armor::getArmor(word(words, 2)),
                  &profile::Weapon::getWeapon(word(words, 3)), &profile::Shield::getShield(word(words, 4)) };
        // Locked pieces would be shown black.
        for (const profile::BaseEquipment* item : outfit.pieces()) {
            // An outfit may have empty places.
            if (!item)
                continue;
            profile::LEquipmentData::current().recordUnlockSet(*item);
            profile::LEquipmentData::current().recordPurchase(*item);
        }
        // The outfit is handed over first, and only then can setEquipmentToPlayer() judge it and
        // refuse.
        auto& equipment = profile::CharacterEquipInfo::CURRENT_EQUIP_INFO();
        equipment.setNewEquipment(outfit);
        if (!equipment.setEquipmentToPlayer())
            throw std::runtime_error("that is too heavy");
        return Json::object();
    }

    Json seed(Session&, const Words& words)
    {
        // One number seeds three separate generators. Leaving one out would let its results differ
        // between runs that use the same seed.
        const auto value = static_cast<std::uint32_t>(number(words, 1));
        base::seedUniformRandom(value);
        catalog::RNG() = base::XORShiftStar32(value);
        level::ParticleEmitter::RNG_EFFECT() = base::XORShiftStar32(value);
        return Json::object();
    }

    /// Shows or hides the colliders of the running level.
    Json colliders(Session&, const Words& words)
    {
        // Refuses other words before the planes are touched, so below anything but "on" can only
        // mean "off".
        if (word(words, 1) != "on" && word(words, 1) != "off")
            throw std::runtime_error("on or off?");
        const auto& planes = level().planes();
        planes.ground->setVisible(words[1] == "on");
        planes.collision->setVisible(words[1] == "on");
        return Json::object();
    }

    Json quit(Session& session, const Words&)
    {
        // The answer to this line is still printed, because main() asks whether the game is over
        // only before it reads the next one.
        session.program().close();
        return Json::object();
    }

} // namespace

// The table is built at the first call and shared afterwards. Its keys are what find() compares
// with the first word of a line.
const Commands& sceneCommands()
{
    static const Commands commands { { "start", start }, { "state", state }, { "log", log }, { "place", place }, { "set", set },
        { "wear", wear }, { "win", win }, { "seed", seed }, { "colliders", colliders }, { "quit", quit } };
    return commands;
}

} // namespace playtest
