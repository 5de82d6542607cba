// Plays the whole game without a screen. Lines on standard input drive it; each answer is a line of JSON.
#include "command.h"

#include "machine/stores.h"

#include <SDL.h>
#include <ctime>
#include <iostream>

namespace {

using namespace playtest;

// Goes through the tables in the order given, so a name that stood in two of them would run the
// command of the earlier table.
Command find(const std::string& name)
{
    for (const Commands* table : { &timeCommands(), &inputCommands(), &playerCommands(), &pictureCommands(), &sceneCommands(), &serviceCommands() }) {
        // Ends at the first hit. A name that is in no table leaves the loop and becomes an
        // exception, which answer() turns into an error line.
        if (const auto command = table->find(name); command != table->end())
            return command->second;
    }
    throw std::runtime_error("nobody knows the line '" + name + "'");
}

Json answer(Session& session, const std::string& line)
{
    // The result of the command is merged into this object, so a command that returned "ok" itself
    // would overwrite the value set here.
    Json answer { { "ok", true } };
    try {
        const Words words = split(line);
        answer.update(find(words.at(0))(session, words));
        // An error that the game survived still makes the line fail. takeErrors() also empties the
        // list, so the next line is not blamed for it.
        if (const auto errors = session.takeErrors(); !errors.empty())
            throw std::runtime_error("the game caught: " + errors.front());
    } catch (const std::exception& error) {
        // Replaces the whole object, so nothing that the command had already returned is mixed
        // with the error.
        answer = { { "ok", false }, { "error", error.what() } };
    }
    return answer;
}

std::int64_t dateOf(const std::string& text)
{
    // Zeroed because strptime fills in only the year, month and day, which leaves the time at
    // midnight.
    std::tm day {};
    if (!strptime(text.c_str(), "%Y-%m-%d", &day))
        throw std::runtime_error("a date is written YYYY-MM-DD");
    // timegm reads the fields as UTC, so the time zone of the computer has no influence:
    // 2025-01-11 gives 1736553600 seconds, or 1736553600000 milliseconds.
    return static_cast<std::int64_t>(timegm(&day)) * 1000;
}

Settings settingsOf(const Words& options)
{
    Settings settings { .program = { .deploymentFile = app::deploymentFile(), .picture = app::ProgramSettings::Picture::none },
        .date = dateOf("2025-01-11") };
    // An option with a value moves i onto that value, and the step of the loop then leads to the
    // next option. If an option is repeated, the last one counts.
    for (std::size_t i = 0; i < options.size(); ++i) {
        const std::string& option = options[i];
        if (option == "--pictures")
            settings.program.picture = app::ProgramSettings::Picture::window;
        else if (option == "--save")
            settings.program.saveFolder = word(options, ++i);
        else if (option == "--deployment")
            settings.program.deploymentFile = word(options, ++i);
        else if (option == "--sound")
            settings.sound = word(options, ++i);
        else if (option == "--device")
            settings.device = word(options, ++i);
        else if (option == "--density")
            settings.program.density = number(options, ++i);
        else if (option == "--date")
            settings.date = dateOf(word(options, ++i));
        else if (option == "--size") {
            // "800x600" fills both fields and returns 2, while "800" returns 1 and is refused.
            if (std::sscanf(word(options, ++i).c_str(), "%dx%d", &settings.program.width, &settings.program.height) != 2)
                throw std::runtime_error("a size is written WIDTHxHEIGHT");
        } else
            throw std::runtime_error("nobody knows the option " + option);
    }
    return settings;
}

} // namespace

int main(int count, char** arguments)
{
    // Has to come before the Session, which opens the program.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    bool hasFailed = false;
    try {
        Session session(settingsOf(Words(arguments + 1, arguments + count)));
        // isOver() is asked first, so no further line is awaited once the game has ended.
        for (std::string line; !session.program().isOver() && std::getline(std::cin, line);) {
            if (line.empty() || line[0] == '#')
                continue;
            const Json result = answer(session, line);
            // A failed line does not end the run, but it makes the exit code 1.
            hasFailed |= !result["ok"].get<bool>();
            // Bytes that are not valid UTF-8 are replaced, since dump() would throw on them
            // otherwise. The flush lets a driver that waits for each answer read it at once.
            std::cout << result.dump(-1, ' ', false, Json::error_handler_t::replace) << std::endl;
        }
    } catch (const std::exception& error) {
        std::cout << Json { { "ok", false }, { "error", error.what() } }.dump() << std::endl;
        return 1;
    }
    return hasFailed ? 1 : 0;
}
