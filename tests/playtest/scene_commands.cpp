#include "command.h"

#include "base/random.h"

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

    Json seed(Session&, const Words& words)
    {
        base::seedUniformRandom(static_cast<std::uint32_t>(number(words, 1)));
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
    static const Commands commands { { "state", state }, { "log", log }, { "seed", seed }, { "quit", quit } };
    return commands;
}

} // namespace playtest
