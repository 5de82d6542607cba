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
    /// The collider's team has changed.
    void updateTeam(const RectCollider& collider);

    /// Lets the colliders of this node and its descendants meet each other and those of the nodes above. Of two
    /// colliders in one node the one that was added later comes first.
    void checkCollision();

private:
    /// What tells at once that two colliders do not meet stands beside them.
    struct Item {
        RectCollider* collider = nullptr;
        std::uint32_t teamCode = 0;
        bool isDeeper = false; ///< belongs to a deeper level than the node's
        double left = 0; ///< its edges in the current pass
        double right = 0;

        bool canMeet(const Item& other) const
        {
            // Without a branch for each reason: which one decides is hard to predict.
            return (left < other.right) & (other.left < right) & ((teamCode & other.teamCode) == 0);
        }
    };

    QuadTreeNode& childFor(const RectCollider& collider) const;
    void keep(RectCollider& collider);
    void takeOut(std::size_t index);
    void setNumNodeItems(int value);
    void createChildren();
    void collapseChildren();
    void collideWithinNode();
    void collideWithAncestor(QuadTreeNode& ancestor);
    /// Lets one collider meet those of `items_` before that index, from the last to the first. Answers the team bits that
    /// all of these share.
    std::uint32_t collideWithItems(Item first, std::size_t end);

    int level_ = 0;
    QuadTreeNode* parent_ = nullptr;
    QuadTreeNode* children_ = nullptr; ///< the four of them, one after the other
    bool hasChildren_ = false;
    int numNodeItems_ = 0; ///< with those of all descendants
    int nextLevelLength_ = 0; ///< how many of `items_` belong deeper
    std::vector<Item> items_;

    // Of the current pass:
    bool isActivated_ = false; ///< holds a collider that is on
    Item all_; ///< the team bits that all its colliders share, and the edges around them
};

} // namespace space
