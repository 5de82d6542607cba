#pragma once

#include "session.h"

#include <map>

namespace playtest {

using Words = std::vector<std::string>;

/// Does what a line asks and gives the members of its answer. Throws what is wrong.
using Command = Json (*)(Session& session, const Words& words);
using Commands = std::map<std::string, Command>;

// One table for each subject.
const Commands& timeCommands();
const Commands& inputCommands();
const Commands& playerCommands();
const Commands& pictureCommands();
const Commands& sceneCommands();
const Commands& serviceCommands();

/// A word of the line as a number; throws when it is missing or none.
double number(const Words& words, std::size_t index);
const std::string& word(const Words& words, std::size_t index);

/// Splits at blanks; a word in double quotes may hold some.
Words split(const std::string& line);

/// One member of what `state` shows, made anew at each call. A part of the game that comes along adds its own here.
using State = Json (*)(Session& session);
const std::vector<std::pair<std::string, State>>& states();
/// The member of that name; throws when there is none.
Json stateOf(Session& session, std::string_view name);

} // namespace playtest
