/*
 * Turns the words of a command into things in the running game. `findAll` filters the list that
 * `visibleNodes` collects from the stage, `find` takes the last match, and `pointOf` takes the
 * middle of that one. `objectsOf` walks the lists of the level instead of the display tree, so it
 * also returns objects that cannot be seen.
 */
#include "finder.h"

#include "app/game_world.h"
#include "base/class_name.h"
#include "display/container.h"
#include "level/base_coordinator.h"
#include "widgets/control.h"

#include <cstdio>

namespace playtest {

namespace {

    // A node is added before its children, and these in their own order. `find` relies on this
    // when it takes the last match as the topmost. Returning early at a hidden node also skips its
    // whole branch.
    void collect(display::Node& node, std::vector<display::Node*>& nodes)
    {
        if (!node.isVisible() || node.alpha() == 0)
            return;
        nodes.push_back(&node);
        if (const auto* container = dynamic_cast<display::Container*>(&node)) {
            for (const auto& child : container->children())
                collect(*child, nodes);
        }
    }

    // A node that lacks the property, or holds a value of another type in it, is no match rather
    // than an error.
    bool showsText(const display::Node& node, display::Property property, const std::string& what)
    {
        const auto value = node.property(property);
        const std::string* text = value ? std::get_if<std::string>(&*value) : nullptr;
        return text && *text == what;
    }

    bool hasStyle(const display::Node& node, const std::string& what)
    {
        const auto* control = dynamic_cast<const widgets::Control*>(&node);
        return control && control->styleNames().contains(what);
    }

    bool showsPicture(const display::Node& node, const std::shared_ptr<const display::Texture>& picture)
    {
        const auto value = node.property(display::Property::source);
        const auto* texture = value ? std::get_if<std::shared_ptr<const display::Texture>>(&*value) : nullptr;
        // Compares the pointers, not the pixels. Without the check of `picture`, a name that is no
        // picture would match nodes whose texture is null.
        return picture && texture && *texture == picture;
    }

} // namespace

std::vector<display::Node*> visibleNodes(display::Node& top)
{
    std::vector<display::Node*> nodes;
    collect(top, nodes);
    return nodes;
}

std::vector<display::Node*> findAll(Session& session, const std::string& what)
{
    const auto* world = app::GameWorld::find();
    const auto picture = world ? world->picture(what) : nullptr;
    std::vector<display::Node*> found;
    for (display::Node* node : visibleNodes(session.stage())) {
        // The tests are joined in one condition, so a node that matches in several ways is listed
        // once.
        if (node->name() == what || showsText(*node, display::Property::label, what) || showsText(*node, display::Property::text, what)
            || hasStyle(*node, what) || showsPicture(*node, picture))
            found.push_back(node);
    }
    return found;
}

display::Node& find(Session& session, const std::string& what)
{
    const auto found = findAll(session, what);
    if (found.empty())
        throw std::runtime_error("nothing on the screen is called '" + what + "'");
    return *found.back();
}

base::Point pointOf(Session& session, const std::string& what)
{
    base::Point point;
    char rest = 0;
    // The `%c` catches anything after the second number. "10,20" fills two fields and is a point,
    // but "10,20x" fills three and is looked up as a name.
    if (std::sscanf(what.c_str(), "%lf,%lf%c", &point.x, &point.y, &rest) == 2)
        return point;
    const base::Rectangle box = rectangleOf(find(session, what));
    return { box.x + box.width / 2, box.y + box.height / 2 };
}

std::vector<level::SimpleGameObject*> objectsOf(const cycle::NodeCycle& list)
{
    std::vector<level::SimpleGameObject*> all;
    for (cycle::Cycle* child : list.children()) {
        if (auto* object = dynamic_cast<level::SimpleGameObject*>(child))
            all.push_back(object);
        // Not an `else`: a child that is both an object and a group is listed itself and then
        // searched. The members come before the target, and a target that is null or of another
        // type is left out.
        if (const auto* group = dynamic_cast<const level::BaseCoordinator*>(child)) {
            const auto members = objectsOf(*group);
            all.insert(all.end(), members.begin(), members.end());
            if (auto* target = dynamic_cast<level::SimpleGameObject*>(group->target()))
                all.push_back(target);
        }
    }
    return all;
}

base::Rectangle rectangleOf(const display::Node& node)
{
    return node.boundsBy(node.matrixToStage());
}

std::string kindOf(const space::IGameObject& object)
{
    const std::string text = base::className(object);
    // For "stage::Coin" the last colon is at 6, so the text from 7 on is "Coin". Without a colon,
    // `npos + 1` wraps to 0 and the whole name is kept.
    return text.substr(text.rfind(':') + 1);
}

Json toJson(const base::Rectangle& rectangle)
{
    // Keeps two decimals: 12.3456 becomes 1234.56, then 1235, then 12.35.
    const auto round = [](double value) { return std::round(value * 100) / 100; };
    return { { "x", round(rectangle.x) }, { "y", round(rectangle.y) }, { "width", round(rectangle.width) },
        { "height", round(rectangle.height) } };
}

} // namespace playtest
