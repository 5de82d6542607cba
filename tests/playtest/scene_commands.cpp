#include "command.h"

#include "app/game_world.h"
#include "base/files.h"
#include "base/random.h"
#include "catalog/random.h"

namespace playtest {

namespace {

    Json state(Session& session, const Words&)
    {
        Json all = Json::object();
        for (const auto& [name, make] : states())
            all[name] = make(session);
        return all;
    }

    Json log(Session& session, const Words&)
    {
        return { { "log", session.takeLog() } };
    }

    Json start(Session&, const Words& words)
    {
        app::GameWorld* world = app::GameWorld::current();
        if (!world)
            throw std::runtime_error("the game is still loading: wait 3");
        rules::GameStart start { word(words, 1) };
        std::string document;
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
        if (start.key.starts_with("Chal_"))
            start.mode = rules::GameStart::Mode::challenge;
        world->start(start, std::move(document));
        return Json::object();
    }

    Json seed(Session&, const Words& words)
    {
        const auto value = static_cast<std::uint32_t>(number(words, 1));
        base::seedUniformRandom(value);
        catalog::RNG() = base::XORShiftStar32(value);
        return Json::object();
    }

    Json quit(Session& session, const Words&)
    {
        session.program().close();
        return Json::object();
    }

} // namespace

const Commands& sceneCommands()
{
    static const Commands commands { { "start", start }, { "state", state }, { "log", log }, { "seed", seed }, { "quit", quit } };
    return commands;
}

} // namespace playtest
