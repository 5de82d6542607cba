#pragma once

#include <cstdint>
#include <vector>

namespace space {

class RectCollider;

/// A node of the quad tree that finds the pairs of colliders that may meet. All nodes exist from the start; a node
/// hands colliders down to its children only while there are many.
class QuadTreeNode {
public:
    static constexpr int MAX_NODE_LEVEL = 5;

    /// The whole tree, the root first, then level after level.
    static std::vector<QuadTreeNode> createTree();

    /// On the root: files the collider by its level and segment.
    void addItem(RectCollider& collider);
    /// On the node that holds the collider.
    void removeItem(RectCollider& collider);

    /// Lets the colliders of this node and its descendants meet each other and those of the nodes above. Of two
    /// colliders in one node the one that was added later comes first.
    void checkCollision();

private:
    struct Item {
        RectCollider* collider;
        bool isDeeper; ///< belongs to a deeper level than the node's
    };

    /// From the left to the right edge of a collider.
    struct Span {
        double left;
        double right;
        bool overlaps(const Span& other) const { return left < other.right && other.left < right; }
    };

    QuadTreeNode& childFor(const RectCollider& collider) const;
    void keep(RectCollider& collider);
    void takeOut(std::size_t index);
    void setNumNodeItems(int value);
    void createChildren();
    void collapseChildren();
    void collideWithinNode();
    void collideWithAncestor(QuadTreeNode& ancestor);

    int level_ = 0;
    QuadTreeNode* parent_ = nullptr;
    QuadTreeNode* children_ = nullptr; ///< the four of them, one after the other
    bool hasChildren_ = false;
    int numNodeItems_ = 0; ///< with those of all descendants
    int nextLevelLength_ = 0; ///< how many of `items_` belong deeper
    std::vector<Item> items_;

    // Of the current pass:
    std::vector<Span> spans_; ///< of `items_`: most candidates stand side by side, which these tell at once
    bool isActivated_ = false; ///< holds a collider that is on
    std::uint32_t overlapTeamCode_ = 0; ///< the team bits that all its colliders share
};

} // namespace space
