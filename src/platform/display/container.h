#pragma once

#include "display/node.h"

#include <vector>

namespace display {

struct Mesh;

/// A node made of other nodes, drawn in their order.
class Container : public Node {
public:
    Container();
    /// Children that are also owned elsewhere live on.
    ~Container() override;

    /// Adds the child on top, or at an index, and returns it. The child leaves its old parent first.
    template <class Child>
    Child& addChild(std::shared_ptr<Child> child)
    {
        return addChildAt(std::move(child), children_.size());
    }
    template <class Child>
    Child& addChildAt(std::shared_ptr<Child> child, std::size_t index)
    {
        Child& added = *child;
        insert(std::move(child), index);
        return added;
    }

    /// Removes the child. A node that has another parent stays where it is.
    void removeChild(Node& child);
    void removeChildren();

    const std::vector<std::shared_ptr<Node>>& children() const { return children_; }
    std::size_t numChildren() const { return children_.size(); }
    Node& childAt(std::size_t index) const { return *children_.at(index); }
    /// The child's index; none if the node is no child of this container.
    std::optional<std::size_t> indexOf(const Node& child) const;
    void setIndexOf(Node& child, std::size_t index);

    /// Keeps the picture of the children as it is at the next drawing: later changes to them do not show, and drawing
    /// takes less time. For scenery that stands still.
    void flatten();

    base::Rectangle boundsBy(const Matrix& matrix) const override;
    Node* hitTest(base::Point point) override;

protected:
    void draw(Painter& painter, const DrawState& state) override;
    /// Called after a child was added or removed.
    virtual void onChildrenChanged() { }

private:
    void insert(std::shared_ptr<Node> child, std::size_t index);
    void drawChildren(Painter& painter, const DrawState& state);

    std::vector<std::shared_ptr<Node>> children_;
    bool isFlattened_ = false;
    std::unique_ptr<Mesh> mesh_; // made when the flattened container is first drawn
};

} // namespace display
