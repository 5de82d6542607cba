#pragma once

#include "command.h"

#include "level/simple_game_object.h"

namespace playtest {

/// `top` and the nodes within it, in the order in which they are drawn. Hidden and fully transparent nodes are left out,
/// with all that they contain.
std::vector<display::Node*> visibleNodes(display::Node& top);

/// The visible nodes with this label, text, name, style name or picture, the topmost last.
std::vector<display::Node*> findAll(Session& session, const std::string& what);

/// The topmost node that `findAll` finds. Throws if there is none.
display::Node& find(Session& session, const std::string& what);

/// The point if `what` is written "X,Y", or else the middle of the node that `find` finds.
base::Point pointOf(Session& session, const std::string& what);

/// The class of an object without its namespace: "Coin" for a `stage::Coin`.
std::string kindOf(const space::IGameObject& object);

/// The objects of a list. In place of a group (`level::BaseCoordinator`), its members and its target are listed.
std::vector<level::SimpleGameObject*> objectsOf(const cycle::NodeCycle& list);

/// The rectangle of a node in stage units.
base::Rectangle rectangleOf(const display::Node& node);
Json toJson(const base::Rectangle& rectangle);

} // namespace playtest
