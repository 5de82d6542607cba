#pragma once

#include "session.h"

#include <map>

namespace playtest {

using Words = std::vector<std::string>;

/// Does what a line asks, and gives the members of its answer. An exception tells what is wrong.
using Command = Json (*)(Session& session, const Words& words);
using Commands = std::map<std::string, Command>;

// These are the tables of commands, one for each subject.
const Commands& timeCommands();
const Commands& inputCommands();
const Commands& playerCommands();
const Commands& pictureCommands();
const Commands& sceneCommands();
const Commands& serviceCommands();

/// A word of the line as a number. Throws if it is missing or no number.
double number(const Words& words, std::size_t index);
const std::string& word(const Words& words, std::size_t index);

/// Splits a line at blanks. A word in double quotes may hold some.
Words split(const std::string& line);

/// Makes one member of what `state` shows.
using State = Json (*)(Session& session);
const std::vector<std::pair<std::string, State>>& states();
/// The member of that name. Throws if there is none.
Json stateOf(Session& session, std::string_view name);

} // namespace playtest
