/*
 * Describes the running game as JSON, one function for each named part. The table in states()
 * joins names and functions, and both the whole state and stateOf() go through it. A part can be
 * asked for at any time, so each function that depends on the world or a level first checks that
 * it exists and otherwise gives a substitute such as null or an empty list. Positions in the menu
 * are places on the stage, whereas those of the knight and the objects come from the level's
 * coordination.
 */
#include "finder.h"

#include "app/game_world.h"
#include "bosses/base_boss.h"
#include "catalog/vantor_theme.h"
#include "display/texture_clip.h"
#include "machine/sound_manager.h"
#include "profile/character_properties.h"
#include "tween/timeline.h"
#include "ui/default_template.h"
#include "ui/drill_down_list.h"
#include "ui/menu_keys.h"
#include "widgets/alert.h"
#include "widgets/item_renderer.h"
#include "widgets/list.h"
#include "widgets/slider.h"
#include "widgets/text_input.h"

#include <malloc.h>
#ifdef __SANITIZE_ADDRESS__
// Declared by hand for memory(), which can't take its figure from mallinfo2() when the sanitizer
// replaces the allocator.
extern "C" std::size_t __sanitizer_get_current_allocated_bytes(); // g++ has this function, but no header for it
#endif

namespace playtest {

namespace {

    // Null while the game is loading and also while no level is there, so callers need only one
    // check.
    scripts::BaseScript* script()
    {
        const auto* world = app::GameWorld::find();
        return world ? world->script() : nullptr;
    }

    Json screen(Session&)
    {
        const auto* world = app::GameWorld::find();
        // Before the world exists there is no navigator to ask, so a fixed word stands for the
        // screen.
        return world ? Json(world->navigator().activeScreenID()) : Json("loading");
    }

    /// The titles of the open boxes.
    Json boxes(Session&)
    {
        Json titles = Json::array();
        // Pop-ups are not asked for until the world exists.
        if (!app::GameWorld::find())
            return titles;
        for (const auto& popUp : widgets::PopUps::current().all()) {
            // Searches the visible nodes inside each pop-up, because the title may sit on a nested
            // node. A pop-up without a frame or ribbon adds nothing, and one with several adds
            // several titles.
            for (display::Node* node : visibleNodes(*popUp)) {
                if (const auto* frame = dynamic_cast<const ui::DefaultTemplate*>(node))
                    titles.push_back(frame->title());
                const auto* ribbon = dynamic_cast<const widgets::Button*>(node); // the title of a box in a level
                if (ribbon && ribbon->styleNames().contains(catalog::VantorTheme::BANNER_SKIN))
                    titles.push_back(ribbon->label());
            }
        }
        return titles;
    }

    Json alerts(Session&)
    {
        Json messages = Json::array();
        if (!app::GameWorld::find())
            return messages;
        for (const auto& popUp : widgets::PopUps::current().all()) {
            // Here the pop-up itself has to be the alert; its children are not searched.
            if (const auto* alert = dynamic_cast<const widgets::Alert*>(popUp.get()))
                messages.push_back(alert->message());
        }
        return messages;
    }

    bool canBeTouched(const display::Node& node)
    {
        // Climbs to the root, so a single untouchable ancestor makes everything below it
        // untouchable.
        return node.isTouchable() && (!node.parent() || canBeTouched(*node.parent()));
    }

    /// Whether no scroller hides this place of the node.
    bool isInSight(const display::Node& node, base::Point place)
    {
        // Begins with the node itself and goes up, since an outer scroller can hide what an inner
        // one shows. The place is given on the stage and converted for each node, because a clip
        // is compared in the coordinates of its own node.
        for (const display::Node* above = &node; above; above = above->parent()) {
            if (above->clip() && !above->clip()->contains(above->stageToLocal(place)))
                return false;
        }
        return true;
    }

    /// Whether a node is something to use: a button, a row that can be chosen, a slider as a whole, or a text field.
    bool isForUse(const display::Node& node)
    {
        // Sliders and text fields are settled first, so the rules for buttons below don't apply to
        // them.
        if (dynamic_cast<const widgets::Slider*>(&node) || dynamic_cast<const widgets::TextInput*>(&node))
            return true;
        const auto* row = dynamic_cast<const widgets::ItemRenderer*>(&node);
        // A button directly inside a slider is left out, as the slider already stands for it. A
        // row of a list counts only if the list lets rows be chosen.
        return dynamic_cast<const widgets::Button*>(&node) && !dynamic_cast<const widgets::Slider*>(node.parent())
            && (!row || row->owner()->isSelectable());
    }

    bool canBeUsed(const widgets::Control& control)
    {
        // The thumb of a scroll bar is excluded by its style name, as it would otherwise pass for
        // a button.
        return control.isEnabled() && canBeTouched(control) && !control.styleNames().contains(widgets::Scroller::SCROLL_BAR_THUMB);
    }

    /// The controls that can be used in the topmost box, or on the screen if no box is open. A control that no finger can reach
    /// is marked as covered.
    Json menu(Session& session)
    {
        Json controls = Json::array();
        if (!app::GameWorld::find())
            return controls;
        // Gathered before the controls are listed, because each control is compared with the
        // arrows of all lists.
        std::vector<const display::Node*> arrows; // the arrows of lists
        display::Node* top = &session.stage();
        for (const auto& popUp : widgets::PopUps::current().all()) {
            // The last match wins, so a later pop-up replaces an earlier one. Pop-ups of other
            // kinds don't take over the menu, and with no match the whole stage is searched.
            if (dynamic_cast<const ui::KeyAnswers*>(popUp.get()) || dynamic_cast<const widgets::Alert*>(popUp.get()))
                top = popUp.get();
        }
        const auto nodes = visibleNodes(*top);
        for (const display::Node* node : nodes) {
            if (const auto* list = dynamic_cast<const ui::DrillDownList*>(node)) {
                for (const display::Node* arrow : { list->preIcon(), list->nextIcon() })
                    if (arrow)
                        arrows.push_back(arrow);
            }
        }
        for (display::Node* node : nodes) {
            // The order matters: the cast to a reference would throw for a node that is no
            // control, and isForUse() sorts such nodes out first.
            if (!isForUse(*node) || !canBeUsed(dynamic_cast<const widgets::Control&>(*node)))
                continue;
            const base::Rectangle box = rectangleOf(*node);
            // The place to tap: a box at x 100 with a width of 60 has its middle at 130.
            const base::Point middle { box.x + box.width / 2, box.y + box.height / 2 };
            // A control whose middle is off the stage or scrolled out of sight is omitted
            // altogether, not listed as covered.
            if (!session.stage().boundsBy({}).contains(middle) || !isInSight(*node, middle))
                continue;
            // Asks the whole stage rather than the top box, so that anything lying above the
            // control is found.
            const display::Node* hit = session.stage().hitTest(middle);
            // The hit may be a part of an arrow, such as its picture, so being inside one is
            // enough.
            const bool isArrowHit = hit && std::ranges::any_of(arrows, [hit](const auto* arrow) { return hit->isInside(*arrow); });
            const auto* button = dynamic_cast<const widgets::Button*>(node);
            // A control is covered if a tap at its middle hits nothing or hits something outside
            // it. A list's arrow lying there is the exception. "turnsList" is true only for the
            // arrows themselves, so that a driver can tell them from rows.
            controls.push_back({ { "label", button ? button->label() : "" }, { "x", middle.x }, { "y", middle.y },
                { "covered", !hit || (!hit->isInside(*node) && !isArrowHit) },
                { "turnsList", std::ranges::find(arrows, node) != arrows.end() } });
        }
        return controls;
    }

    Json music(Session&)
    {
        const auto* sounds = machine::SoundManager::currentManager();
        return sounds ? sounds->playingOn(machine::SoundTrack::BGM_TRACK) : "";
    }

    /// The part of the level that the player sees.
    Json viewOf(scripts::BaseScript& script)
    {
        // The terrain plane stands for the view, as its position and scale tell which part is
        // shown.
        const space::BasePlane* shown = script.planes().terrain;
        if (!shown)
            return nullptr;
        const space::Camera& camera = script.screen().camera();
        // The plane moves against the camera, hence the minus signs, and dividing by the scale
        // turns stage lengths into level lengths. At x -300 and scale 2 the view begins at 150,
        // and a stage 960 wide shows 480.
        return playtest::toJson(base::Rectangle { -shown->x() / shown->scale(), -shown->y() / shown->scale(), camera.stageWidth() / shown->scale(),
            camera.stageHeight() / shown->scale() });
    }

    Json level(Session&)
    {
        scripts::BaseScript* script = playtest::script();
        if (!script)
            return nullptr;
        const tiled::TiledMap* map = script->isGameReady() ? &script->map() : nullptr; // before that, the map may not be read yet
        const auto& camera = script->screen().camera();
        // Width and height are tiles times tile size, so 40 tiles of 32 give 1280. They are 0
        // until the level is ready.
        return { { "key", script->levelKey() }, { "playing", script->isGameReady() }, { "paused", script->isPaused() },
            { "steps", script->timer().totalElapseFrames() }, { "rush", script->isRushMode() }, { "time", script->rushTime() },
            { "width", map ? map->mapWidth * map->tilewidth : 0 }, { "height", map ? map->mapHeight * map->tileheight : 0 },
            { "camera", { { "x", camera.x() }, { "y", camera.y() } } }, { "view", viewOf(*script) } };
    }

    Json stars(Session&)
    {
        // Null means that there is no level, which differs from a level with 0 stars.
        return script() ? Json(script()->numStars()) : nullptr;
    }

    Json combo(Session&)
    {
        // Told apart in the same way: null without a level, a number within one.
        return script() ? Json(script()->comboHits()) : nullptr;
    }

    double weightOf(const profile::BaseSet& outfit)
    {
        // The properties are calculated only for an outfit with helmet, armor and weapon;
        // otherwise the weight is given as 0. A missing shield does not matter here.
        return outfit.helmet && outfit.armor && outfit.weapon ? profile::calculateProperties(outfit).weight : 0;
    }

    std::string speedName(profile::SpeedType speed)
    {
        // Without a default case, compilers can warn when a new speed has no name here.
        switch (speed) {
        case profile::SpeedType::fast:
            return "fast";
        case profile::SpeedType::normal:
            return "normal";
        case profile::SpeedType::slow:
            return "slow";
        case profile::SpeedType::overweight:
            return "overweight";
        }
        return "";
    }

    Json knight(Session&)
    {
        // A level without a player gives null, just like no level at all.
        actors::Player* knight = script() ? script()->player() : nullptr;
        if (!knight)
            return nullptr;
        // as_const selects the const version of coordination(), as this function only reads.
        const auto& coordination = std::as_const(*knight).coordination();
        // The damage changes its sign on the way out: a stored value of -12 is reported as 12.
        return { { "x", coordination.x() }, { "y", coordination.y() }, { "hp", knight->hp().value() }, { "maxHp", knight->hp().maximum() },
            { "damage", -knight->damage()->value() }, { "weight", weightOf(knight->equipment()) },
            { "speed", speedName(knight->speedType()) }, { "facing", coordination.isMirrorX() ? "left" : "right" },
            { "state", knight->stateName() }, { "onGround", coordination.isStickOnGround() } };
    }

    Json toJson(level::SimpleGameObject& object)
    {
        // These four fields are there for every object. The others depend on its type, so a reader
        // must expect them to be missing.
        Json entry { { "kind", kindOf(object) }, { "x", object.coordination().x() }, { "y", object.coordination().y() },
            { "active", object.isActivated() } };
        if (auto* unit = dynamic_cast<actors::BaseGroundUnit*>(&object); unit && !unit->name().empty()) {
            entry["name"] = unit->name();
            entry["state"] = unit->stateName();
        }
        // Comes after the block for units, so for a boss that is also a named unit the boss's
        // state replaces the one set there.
        if (const auto* boss = dynamic_cast<const bosses::BaseBoss*>(&object))
            entry["state"] = boss->stateName();
        if (auto* living = dynamic_cast<actors::BaseObject*>(&object))
            entry["hp"] = living->hp().value();
        // Only the first collider is reported, even if the object has several.
        if (const auto colliders = object.colliders().colliders(); !colliders.empty())
            entry["box"] = playtest::toJson(colliders.front()->rect());
        return entry;
    }

    Json objects(Session&)
    {
        Json all = Json::array();
        // Without a level the list is empty rather than null.
        if (script()) {
            for (level::SimpleGameObject* object : objectsOf(script()->gameObjects()))
                all.push_back(toJson(*object));
        }
        return all;
    }

    Json wallet(Session&)
    {
        // The profile is not touched while the game is loading.
        if (!app::GameWorld::find())
            return nullptr;
        auto& slot = profile::LPlayerSlot::current();
        return { { "coins", slot.coins().balance() }, { "keys", slot.keys().balance() } };
    }

    /// The memory that the game uses, in kB. The system's own figure also counts memory that was freed but not given back.
    Json memory(Session&)
    {
#ifdef __SANITIZE_ADDRESS__
        return __sanitizer_get_current_allocated_bytes() / 1000;
#else
        // Adds the bytes in use in the heap to those in blocks that malloc mapped separately.
        // Large blocks are missing from the first number.
        const auto used = mallinfo2();
        return (used.uordblks + used.hblkhd) / 1000;
#endif
    }

    Json alive(Session&)
    {
        const tween::Juggler& moving = tween::mainJuggler();
        // Clips inside a level run on the level's own juggler, so they are counted there and added
        // to those of the main one.
        const int inLevel = script() ? script()->juggler().numMembersOf<display::TextureClip>() : 0;
        // "objects" counts the direct children of the level's object container, and is 0 without a
        // level.
        return { { "objects", script() ? script()->gameObjects().children().size() : 0 }, { "tweens", tween::root().numMembers() },
            { "calls", moving.numMembersOf<tween::Timeline>() }, { "clips", moving.numMembersOf<display::TextureClip>() + inLevel },
            { "sounds", machine::mixer().numPlaying() } };
    }

} // namespace

// The order here is the order of the keys in the full state, because Json keeps the order of
// insertion.
const std::vector<std::pair<std::string, State>>& states()
{
    static const std::vector<std::pair<std::string, State>> all {
        { "screen", screen },
        { "boxes", boxes },
        { "alerts", alerts },
        { "menu", menu },
        { "music", music },
        { "wallet", wallet },
        { "level", level },
        { "knight", knight },
        { "stars", stars },
        { "combo", combo },
        { "objects", objects },
        { "alive", alive },
        { "memory", memory },
    };
    return all;
}

Json stateOf(Session& session, std::string_view name)
{
    // Only the part that was asked for is made. Unlike the state command, which passes over
    // unknown names, this throws for them.
    for (const auto& [known, make] : states()) {
        if (known == name)
            return make(session);
    }
    throw std::runtime_error("the state has no " + std::string(name));
}

} // namespace playtest
