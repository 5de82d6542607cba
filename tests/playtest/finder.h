#pragma once

#include "command.h"

#include "level/simple_game_object.h"

namespace playtest {

/// All nodes that are seen, from the bottom to the top: they and their parents are visible.
std::vector<display::Node*> visibleNodes(display::Node& top);

/// The visible nodes with this label, text, name, style name or picture, the topmost last.
std::vector<display::Node*> findAll(Session& session, const std::string& what);

/// The topmost of these nodes. Throws if there is none.
display::Node& find(Session& session, const std::string& what);

/// The point "X,Y", or the middle of the node that is found.
base::Point pointOf(Session& session, const std::string& what);

/// The class of an object without its namespace: "Coin" for a `stage::Coin`.
std::string kindOf(const space::IGameObject& object);

/// The objects of a list, including those of groups such as platforms that move in step, and what starts them.
std::vector<level::SimpleGameObject*> objectsOf(const cycle::NodeCycle& list);

/// The rectangle of a node in stage units.
base::Rectangle rectangleOf(const display::Node& node);
Json toJson(const base::Rectangle& rectangle);

} // namespace playtest
