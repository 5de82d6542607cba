/*
 * Commands that act as the player's input. The word at index 0 is the command itself, so arguments
 * start at 1. Keys go through the session's `Hand`, which maps them to the current device, while
 * `tap`, `drag`, `wheel` and `finger` act on the stage directly. Some commands play frames so that
 * the game can react. Others, such as `hold` and `finger`, return at once, so that several inputs
 * can be combined before time moves on.
 */
#include "finder.h"

#include "machine/game_pads.h"
#include "machine/keyboard.h"
#include "ui/base_world.h"

namespace playtest {

namespace {

    /// The code of a key. `name` is the action to which the key is bound, or the code itself.
    std::uint32_t keyOf(const std::string& name)
    {
        using machine::KeyCode;
        static const std::map<std::string, std::uint32_t> bound {
            { "left", KeyCode::LEFT },
            { "right", KeyCode::RIGHT },
            { "jump", KeyCode::UP },
            { "attack", KeyCode::F },
            { "down", KeyCode::D },
        };
        if (const auto key = bound.find(name); key != bound.end())
            return key->second;
        // Only digits may pass, since `stoul` alone would read "3a" as 3. A number too large for
        // it still throws.
        if (name.empty() || name.find_first_not_of("0123456789") != std::string::npos)
            throw std::runtime_error("nobody knows the key '" + name + "'");
        return static_cast<std::uint32_t>(std::stoul(name));
    }

    Json by(Session& session, const Words& words)
    {
        session.hand().take(word(words, 1));
        return Json::object();
    }

    Json hold(Session& session, const Words& words)
    {
        for (std::size_t i = 1; i < words.size(); ++i)
            session.hand().press(keyOf(words[i]));
        return Json::object();
    }

    Json release(Session& session, const Words& words)
    {
        for (std::size_t i = 1; i < words.size(); ++i)
            session.hand().release(keyOf(words[i]));
        return Json::object();
    }

    Json press(Session& session, const Words& words)
    {
        const std::uint32_t key = keyOf(word(words, 1));
        session.hand().press(key);
        session.play(number(words, 2));
        session.hand().release(key);
        return Json::object();
    }

    Json back(Session& session, const Words&)
    {
        machine::keyboard().back();
        session.playFrame();
        return Json::object();
    }

    Json tap(Session& session, const Words& words)
    {
        using display::TouchPhase;
        // Looked up once, because the node may move or vanish when it is pressed. The answer tells
        // where the tap went.
        const base::Point point = pointOf(session, word(words, 1));
        session.stage().touch(0, TouchPhase::hover, point);
        session.stage().touch(0, TouchPhase::began, point);
        // A frame passes between press and release, so that the game runs once with the finger
        // down.
        session.playFrame();
        session.stage().touch(0, TouchPhase::ended, point);
        session.playFrame();
        return { { "x", point.x }, { "y", point.y } };
    }

    Json drag(Session& session, const Words& words)
    {
        using display::TouchPhase;
        // Both places are found before the touch begins, since dragging may move the very nodes
        // that are named.
        const base::Point from = pointOf(session, word(words, 1)), to = pointOf(session, word(words, 2));
        // At least one frame, so that a time of 0 neither skips the move nor divides by 0 below.
        const int frames = std::max(1, static_cast<int>(number(words, 3) / Session::FRAME));
        session.stage().touch(0, TouchPhase::began, from);
        for (int i = 1; i <= frames; ++i) {
            // Runs from `1 / frames` to exactly 1. With 4 frames from x = 0 to 100, the finger is
            // at 25, 50, 75 and 100, so it reaches the goal before it is lifted.
            const double part = static_cast<double>(i) / frames;
            session.stage().touch(0, TouchPhase::moved, { from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part });
            session.playFrame();
        }
        session.stage().touch(0, TouchPhase::ended, to);
        session.playFrame();
        return Json::object();
    }

    Json wheel(Session& session, const Words& words)
    {
        session.stage().turnWheel(pointOf(session, word(words, 1)), number(words, 2));
        session.playFrame();
        return Json::object();
    }

    Json finger(Session& session, const Words& words)
    {
        // The last place of each finger that is down. It outlives the command, because `finger ID
        // up` names no point and the touch must end where it was. `tap` and `drag` use id 0, and
        // the touch controls of `Hand` use 1 to 3.
        static std::map<int, base::Point> fingers;
        const int id = static_cast<int>(number(words, 1));
        if (word(words, 2) == "up") {
            // Takes the entry out of the map, so the next use of this id begins a new touch. The
            // handle is empty if the finger was not down.
            const auto held = fingers.extract(id);
            if (!held)
                throw std::runtime_error("this finger is up");
            session.stage().touch(id, display::TouchPhase::ended, held.mapped());
            return Json::object();
        }
        const base::Point point = pointOf(session, words[2]);
        // The map is asked before the line below stores the point. In the other order, no touch
        // would ever begin.
        session.stage().touch(id, fingers.contains(id) ? display::TouchPhase::moved : display::TouchPhase::began, point);
        fingers[id] = point;
        return Json::object();
    }

    Json type(Session& session, const Words& words)
    {
        if (!machine::keyboard().isTextInput())
            throw std::runtime_error("no text field has the focus");
        machine::keyboard().type(word(words, 1));
        session.playFrame();
        return Json::object();
    }

    // `pad out` and `pad unknown` change which pad is plugged in. Any other first word is the name
    // of a control, which is moved to the value that follows.
    Json pad(Session& session, const Words& words)
    {
        if (word(words, 1) == "out") {
            session.hand().pullOutPad();
            return Json::object();
        }
        if (words[1] == "unknown") {
            session.hand().plugInUnknownPad();
            return Json::object();
        }
        // Plugs in the usual pad if there is none. After `pad unknown`, this is the id of the
        // unknown pad, so its controls can be moved in the same way.
        const std::string& id = session.hand().padId();
        machine::gamePads().move(id, words[1], number(words, 2));
        return { { "id", id } };
    }

    Json focus(Session&, const Words& words)
    {
        ui::BaseWorld* const world = ui::BaseWorld::CURRENT_WORLD();
        if (!world)
            throw std::runtime_error("the game has not started yet");
        // Any word other than "on" stops the engine.
        if (word(words, 1) == "on")
            world->startEngineHandler();
        else
            world->stopEngineHandler();
        return Json::object();
    }

} // namespace

const Commands& inputCommands()
{
    static const Commands commands { { "by", by }, { "hold", hold }, { "release", release }, { "press", press }, { "back", back }, { "tap", tap }, { "drag", drag },
        { "wheel", wheel }, { "finger", finger }, { "type", type }, { "pad", pad }, { "focus", focus } };
    return commands;
}

} // namespace playtest
