#pragma once

#include "session.h"

#include <map>

namespace playtest {

using Words = std::vector<std::string>;

/// Carries out a line and returns the members of its answer. Throws an exception with the reason if it cannot.
using Command = Json (*)(Session& session, const Words& words);
using Commands = std::map<std::string, Command>;

// The tables of commands, one for each subject.
const Commands& timeCommands();
const Commands& inputCommands();
const Commands& playerCommands();
const Commands& pictureCommands();
const Commands& sceneCommands();
const Commands& serviceCommands();

/// A word of the line as a number. Throws if the word is missing or is not a number.
double number(const Words& words, std::size_t index);
const std::string& word(const Words& words, std::size_t index);

/// Splits a line at blanks. A word in double quotes may contain blanks.
Words split(const std::string& line);

/// Makes one member of the answer to the command `state`.
using State = Json (*)(Session& session);
const std::vector<std::pair<std::string, State>>& states();
/// The member of that name. Throws if there is none.
Json stateOf(Session& session, std::string_view name);

} // namespace playtest
