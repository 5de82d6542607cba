#include "command.h"

#include "machine/keyboard.h"
#include "rules/physics.h"

#include <cmath>

namespace playtest {

/// These commands react as a player does, so that the files in `runs/` still work after small changes of the
/// game.
namespace {

    using machine::KeyCode;
    using rules::TILE;

    constexpr double REACH_OF_STICK = 84; ///< how many pixels the knight's first weapon reaches
    constexpr double PATIENCE = 12; ///< seconds after which `run` fails and `jump` waits no longer

    Json look(Session& session, std::string_view name)
    {
        Json seen = stateOf(session, name);
        if (seen.is_null())
            throw std::runtime_error("no knight is in play");
        return seen;
    }

    void press(Session& session, std::uint32_t key, double seconds)
    {
        session.hand().press(key);
        session.play(seconds);
        session.hand().release(key);
    }

    void stop(Session& session)
    {
        for (const std::uint32_t key : { KeyCode::LEFT, KeyCode::RIGHT }) {
            if (session.hand().isDown(key))
                session.hand().release(key);
        }
    }

    void runTo(Session& session, bool isRight)
    {
        const std::uint32_t key = isRight ? KeyCode::RIGHT : KeyCode::LEFT;
        if (session.hand().isDown(key))
            return;
        stop(session);
        session.hand().press(key);
    }

    /// `run right COLUMN` runs to a column and jumps over obstacles. The knight is still running when the command ends.
    Json run(Session& session, const Words& words)
    {
        const bool isRight = word(words, 1) == "right";
        const double goal = number(words, 2) * TILE;
        const auto place = [&] { return look(session, "knight")["x"].get<double>(); };
        runTo(session, isRight);
        const int last = session.frames() + static_cast<int>(PATIENCE / Session::FRAME);
        for (double before = place(); (before < goal) == isRight; before = place()) {
            if (session.frames() > last)
                throw std::runtime_error("the knight is held up at column " + std::to_string(before / TILE));
            session.play(0.1);
            if (std::abs(place() - before) < 1)
                press(session, KeyCode::UP, 0.4);
        }
        return Json::object();
    }

    /// `jump SECONDS` waits until the knight stands, and then jumps with the key held for this time.
    Json jump(Session& session, const Words& words)
    {
        for (double time = 0; !look(session, "knight")["onGround"] && time < PATIENCE; time += Session::FRAME)
            session.playFrame();
        session.play(0.05);
        press(session, KeyCode::UP, number(words, 1));
        return Json::object();
    }

    Json stand(Session& session, const Words& words)
    {
        stop(session);
        session.play(number(words, 1));
        return Json::object();
    }

    /// The distance to the nearest enemy at about the knight's height, if there is one within `reach` pixels. It is negative if
    /// the enemy is on the left.
    std::optional<double> distanceToEnemy(Session& session, double reach)
    {
        const Json knight = look(session, "knight");
        std::optional<double> nearest;
        for (const Json& object : look(session, "objects")) {
            const std::string kind = object["kind"];
            const bool isEnemy = kind == "Orc" || kind.ends_with("Bat") || kind == "Bee" || kind.starts_with("Boss");
            if (!isEnemy || !object["active"] || object["hp"] <= 0)
                continue;
            const double x = object["x"].get<double>() - knight["x"].get<double>();
            const double y = object["y"].get<double>() - knight["y"].get<double>();
            if (std::abs(x) < reach && std::abs(y) < 70 && (!nearest || std::abs(x) < std::abs(*nearest)))
                nearest = x;
        }
        return nearest;
    }

    /// `fight PIXELS` fights until no enemy is left within that distance.
    Json fight(Session& session, const Words& words)
    {
        const int last = session.frames() + static_cast<int>(60 / Session::FRAME);
        while (const auto distance = distanceToEnemy(session, number(words, 1))) {
            if (session.frames() > last)
                throw std::runtime_error("the fight does not end");
            runTo(session, *distance > 0);
            session.play(0.04);
            if (std::abs(*distance) > REACH_OF_STICK)
                continue;
            stop(session);
            press(session, KeyCode::F, 0.1);
            session.play(0.2);
        }
        stop(session);
        return Json::object();
    }

} // namespace

const Commands& playerCommands()
{
    static const Commands commands { { "run", run }, { "jump", jump }, { "stand", stand }, { "fight", fight } };
    return commands;
}

} // namespace playtest
