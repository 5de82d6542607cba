/*
 * Keeps the child nodes of a container and passes drawing, bounds and touches down to them.
 * `insert` and `removeChild` change the tree first and tell the nodes afterwards, because
 * listeners may change the tree again. `isOnStage_` records what a node was last told, while
 * `stage()` says where it is now, and comparing the two avoids double or outdated calls. Once
 * flattened, a container draws a recorded mesh, but `hitTest` and `boundsBy` still use the live
 * children.
 */
#include "display/container.h"

#include "base/uncaught.h"
#include "display/painter.h"

#include <algorithm>
#include <stdexcept>

namespace display {

namespace {

    /// Collects the node and all below it, parents first.
    void collect(Node& node, std::vector<std::shared_ptr<Node>>& all)
    {
        all.push_back(node.shared_from_this());
        if (const auto* container = dynamic_cast<Container*>(&node)) {
            for (const auto& child : container->children())
                collect(*child, all);
        }
    }

} // namespace

Container::Container() = default;

Container::~Container()
{
    // Children may outlive the container, and their `parent_` would then point to freed memory.
    for (const auto& child : children_)
        child->parent_ = nullptr;
}

void Container::insert(std::shared_ptr<Node> child, std::size_t index)
{
    // Otherwise the tree would contain a loop, and `collect` would never return.
    if (isInside(*child))
        throw std::invalid_argument("a node cannot be put into itself");
    // So adding a child again only moves it; `addChild` brings it to the top.
    if (child->parent_ == this)
        return setIndexOf(*child, index);
    child->removeFromParent();
    child->parent_ = this;
    children_.insert(children_.begin() + static_cast<std::ptrdiff_t>(std::min(index, children_.size())), child);
    onChildrenChanged();
    if (!stage())
        return;
    // The list is made before any listener runs and shares ownership, so the nodes in it outlive
    // whatever the listeners do.
    std::vector<std::shared_ptr<Node>> added;
    collect(*child, added);
    for (const auto& node : added) {
        if (node->isOnStage_ || !node->stage()) // a listener may have changed everything
            continue;
        // Set before the call: if the listener takes the node out and puts it back, the inner
        // calls see the right state.
        node->isOnStage_ = true;
        base::guarded([&] { node->onAddedToStage(); });
    }
}

void Container::removeChild(Node& child)
{
    const auto index = indexOf(child);
    if (!index)
        return;
    const std::shared_ptr<Node> kept = children_[*index]; // perhaps nobody else holds it
    std::vector<std::shared_ptr<Node>> removed;
    if (child.isOnStage_)
        collect(child, removed);
    // The child is unlinked before the listeners run, so that `stage()` no longer finds the old
    // stage through this parent.
    children_.erase(children_.begin() + static_cast<std::ptrdiff_t>(*index));
    child.parent_ = nullptr;
    onChildrenChanged();
    for (const auto& node : removed) {
        // Skips nodes that an inner call has already told, and those that a listener has put back
        // on a stage.
        if (!node->isOnStage_ || node->stage())
            continue;
        node->isOnStage_ = false;
        base::guarded([&] { node->onRemovedFromStage(); });
    }
}

void Container::removeChildren()
{
    // Listeners may change the list during a removal, so each round looks at it afresh and no
    // iterator is kept.
    while (!children_.empty())
        removeChild(*children_.back());
}

std::optional<std::size_t> Container::indexOf(const Node& child) const
{
    if (child.parent_ != this)
        return {};
    const auto place = std::find_if(children_.begin(), children_.end(), [&](const auto& other) { return other.get() == &child; });
    return static_cast<std::size_t>(place - children_.begin());
}

void Container::setIndexOf(Node& child, std::size_t index)
{
    const auto from = indexOf(child);
    if (!from)
        throw std::invalid_argument("not a child of this container");
    const auto at = [this](std::size_t index) { return children_.begin() + static_cast<std::ptrdiff_t>(index); };
    const std::size_t to = std::min(index, children_.size() - 1);
    // The nodes between the two places shift by one and keep their order. In A B C D, moving D to
    // 1 gives A D B C, and moving A to 2 gives B C A D.
    if (to < *from)
        std::rotate(at(to), at(*from), at(*from + 1));
    else
        std::rotate(at(*from), at(*from + 1), at(to + 1));
}

void Container::flatten()
{
    isFlattened_ = true;
    // A second call drops the old picture, so the next drawing records the children anew.
    mesh_.reset();
}

base::Rectangle Container::boundsBy(const Matrix& matrix) const
{
    if (children_.empty())
        return { matrix.tx, matrix.ty, 0, 0 };
    base::Rectangle box;
    for (const auto& child : children_)
        box = box.united(child->boundsBy(matrix * child->matrix()));
    return box;
}

Node* Container::hitTest(base::Point point)
{
    // Goes backwards, because the child drawn last lies on top and must be hit first.
    for (auto child = children_.rbegin(); child != children_.rend(); ++child) {
        Node& node = **child;
        if (!node.isVisible() || !node.isTouchable())
            continue;
        const Matrix matrix = node.matrix();
        // A flat matrix has no inverse, so the point could not be brought into the child's
        // coordinates.
        if (matrix.isFlat())
            continue;
        const base::Point inside = matrix.inverted().apply(point);
        if (node.clip() && !node.clip()->contains(inside))
            continue;
        if (Node* hit = node.hitTest(inside))
            return hit;
    }
    return nullptr;
}

void Container::drawChildren(Painter& painter, const DrawState& state)
{
    for (const auto& child : children_)
        child->render(painter, state);
}

void Container::draw(Painter& painter, const DrawState& state)
{
    if (!isFlattened_)
        return drawChildren(painter, state);
    // The children are recorded with the plain state that `record` supplies. The container's own
    // state is applied at each `drawMesh`, so it may still change.
    if (!mesh_)
        mesh_ = std::make_unique<Mesh>(painter.record([&](const DrawState& plain) { drawChildren(painter, plain); }));
    painter.drawMesh(state, *mesh_);
}

} // namespace display
