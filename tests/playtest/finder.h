#pragma once

#include "command.h"

#include "level/simple_game_object.h"

namespace playtest {

/// What a picture shows, from the bottom to the top: visible nodes whose parents are visible too.
std::vector<display::Node*> visibleNodes(display::Node& top);

/// The visible nodes with this label, text, name, style name or picture, the topmost last.
std::vector<display::Node*> findAll(Session& session, const std::string& what);

/// The topmost of them. Throws when there is none.
display::Node& find(Session& session, const std::string& what);

/// A point "X,Y", or the middle of what is found.
base::Point pointOf(Session& session, const std::string& what);

/// "stage::Coin" is told as "Coin".
std::string kindOf(const space::IGameObject& object);

/// The objects of this list, also those of a group, like platforms that move in step, and what starts it.
std::vector<level::SimpleGameObject*> objectsOf(const cycle::NodeCycle& list);

/// In stage units.
base::Rectangle rectangleOf(const display::Node& node);
Json toJson(const base::Rectangle& rectangle);

} // namespace playtest
