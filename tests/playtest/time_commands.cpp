/*
 * Lets time pass for a script: it plays some seconds, plays frame by frame until a value of the
 * state meets a condition, or moves the wall clock without playing a frame. A condition is a
 * dotted path, a relation and a wanted word; the path is followed through the JSON state and the
 * value found there is compared with the word. A condition not met in time ends in an exception.
 */
#include "command.h"

#include "base/time.h"

#include <sstream>

namespace playtest {

namespace {

    Json wait(Session& session, const Words& words)
    {
        session.play(number(words, 1));
        return Json::object();
    }

    /// The value of the state under a path such as "knight.x" or "boxes.0"; null while there is none.
    Json valueAt(Session& session, const std::string& path)
    {
        std::istringstream names(path);
        std::string name;
        std::getline(names, name, '.');
        Json value = stateOf(session, name);
        while (std::getline(names, name, '.')) {
            // A name counts as an index only if it starts with a digit, because std::stoul throws
            // on text without a number.
            if (value.is_object() && value.contains(name))
                value = Json(value[name]);
            else if (value.is_array() && !name.empty() && std::isdigit(static_cast<unsigned char>(name[0]))
                && std::stoul(name) < value.size())
                value = Json(value[std::stoul(name)]);
            else
                return nullptr;
        }
        return value;
    }

    bool equals(const Json& value, const std::string& wanted)
    {
        if (value.is_string())
            return value.get<std::string>() == wanted;
        if (value.is_number())
            return value.get<double>() == std::strtod(wanted.c_str(), nullptr);
        // The dump of true, false or null is the bare word, so "null" also matches a path that
        // leads nowhere.
        return value.dump() == wanted;
    }

    bool matches(const Json& value, const std::string& relation, const std::string& wanted)
    {
        // [1, 2] meets "= 2" and "!= 3" but not "!= 2": one equal item decides.
        if (value.is_array())
            return std::any_of(value.begin(), value.end(), [&](const Json& item) { return matches(item, "=", wanted); })
                == (relation == "=");
        if (value.is_number() && (relation == "<" || relation == ">"))
            return relation == "<" ? value.get<double>() < std::stod(wanted) : value.get<double>() > std::stod(wanted);
        return (relation == "=" || relation == "!=") && equals(value, wanted) == (relation == "=");
    }

    Json until(Session& session, const Words& words)
    {
        const std::string &path = word(words, 1), &relation = word(words, 2), &wanted = word(words, 3);
        if (relation != "=" && relation != "!=" && relation != "<" && relation != ">")
            throw std::runtime_error("a relation is one of = != < >");
        // The limit counts from the current frame; a fraction of a frame is dropped.
        const int last = session.frames() + static_cast<int>(number(words, 4) / Session::FRAME);
        // The condition is tested before a frame is played, so one that already holds costs no
        // time.
        while (!matches(valueAt(session, path), relation, wanted)) {
            if (session.frames() >= last)
                throw std::runtime_error(path + " is " + valueAt(session, path).dump());
            session.playFrame();
        }
        return { { path, valueAt(session, path) } };
    }

    Json clock(Session&, const Words& words)
    {
        base::advanceWallClock(number(words, 1));
        return Json::object();
    }

} // namespace

const Commands& timeCommands()
{
    static const Commands commands { { "wait", wait }, { "until", until }, { "clock", clock } };
    return commands;
}

} // namespace playtest
