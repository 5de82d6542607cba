#pragma once

#include "space/collide_check.h"

#include <cstdint>
#include <limits>
#include <memory>
#include <vector>

namespace space {

/// A node of the quad tree that finds the pairs of colliders that may collide. All nodes exist from the start. A node
/// passes colliders on to its children only while there are many in it and below it.
class QuadTreeNode {
public:
    /// Creates a whole tree: the root, followed by all nodes of each deeper level up to `maxNodeLevel`. `maxItemsLength`
    /// is only stored; it does not decide when a node is split.
    static std::vector<QuadTreeNode> createTree(
        std::shared_ptr<const ICollideCheck> collideCheck, int maxNodeLevel = 5, int maxItemsLength = 5);
    /// The index of a node in the tree; -1 for a negative level.
    static int CalculateIndex(int level, int segment);

    const ICollideCheck& collideCheck() const { return *collideCheck_; }
    int maxNodeLevel() const { return maxNodeLevel_; }
    int maxItemsLength() const { return maxItemsLength_; }
    int level() const { return level_; }
    int segment() const { return segment_; }
    const QuadTreeNode* parent() const { return parent_; }
    /// The number of colliders in this node and all below it.
    int numNodeItems() const { return numNodeItems_; }

    /// Adds the collider to the node for its cell or, while that node is not in use, to the nearest one above it. Call
    /// this on the root.
    void addItem(RectCollider& collider);
    /// Removes a collider. Call this on the node that holds it.
    void removeItem(RectCollider& collider);
    /// Call this when the team of a collider has changed.
    void updateTeam(const RectCollider& collider);

    /// Tests the colliders of this node and its descendants against each other and against those of the nodes above. The
    /// colliders of a node are visited from last to first.
    void checkCollision();

    /// Whether any collider of this node was switched on in the last `checkCollision`.
    bool isActivated() const { return isActivated_; }
    /// The team bits that all colliders of this node shared in the last `checkCollision`.
    std::uint32_t overlapTeamCode() const { return all_.teamCode; }

private:
    /// A collider with copies of the values that quickly rule out a collision. An item can also summarise several
    /// colliders.
    struct Item {
        RectCollider* collider = nullptr;
        std::uint32_t teamCode = RectCollider::NO_TEAM; ///< for several colliders, the bits that all share
        bool isDeeper = false; ///< whether it belongs to a deeper level than the node's
        // The left and right edges as of the last `checkCollision`.
        double left = std::numeric_limits<double>::infinity();
        double right = -std::numeric_limits<double>::infinity();

        void include(const Item& other);

        bool canMeet(const Item& other) const
        {
            // `&` is used instead of `&&` to avoid branches, which the processor could hardly predict here.
            return (left < other.right) & (other.left < right) & ((teamCode & other.teamCode) == 0);
        }
    };
    /// The number of items that one entry of `groups_` summarises, so that they can be skipped together.
    static constexpr std::size_t GROUP = 8;

    QuadTreeNode& childFor(const RectCollider& collider) const;
    void keep(RectCollider& collider);
    void takeOut(std::size_t index);
    void setNumNodeItems(int value);
    void createChildren();
    void collapseChildren();
    void collideWithinNode();
    void collideWithAncestor(QuadTreeNode& ancestor);
    /// Tests one collider against those of `items_` before the index `end`, from last to first.
    void collideWithItems(Item first, std::size_t end);

    std::shared_ptr<const ICollideCheck> collideCheck_;
    int maxNodeLevel_ = 0;
    int maxItemsLength_ = 0;
    int level_ = 0;
    int segment_ = 0;
    QuadTreeNode* parent_ = nullptr;
    QuadTreeNode* children_ = nullptr; ///< the first of the four children, which are stored side by side
    bool hasChildren_ = false;
    int numNodeItems_ = 0;
    int nextLevelLength_ = 0; ///< how many of `items_` belong to a deeper level
    std::vector<Item> items_;
    std::vector<Item> groups_;

    bool isActivated_ = false;
    Item all_;
};

} // namespace space
