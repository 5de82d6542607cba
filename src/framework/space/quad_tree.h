#pragma once

#include "space/collide_check.h"

#include <cstdint>
#include <limits>
#include <memory>
#include <vector>

namespace space {

/// A node of the quad tree that finds the pairs of colliders that may meet. All nodes exist from the start; a node
/// hands colliders down to its children only while there are many.
class QuadTreeNode {
public:
    /// A whole tree so many levels deep, the root first, then level after level. The limit of items can be asked for, but
    /// does not decide when a node is split.
    static std::vector<QuadTreeNode> createTree(
        std::shared_ptr<const ICollideCheck> collideCheck, int maxNodeLevel = 5, int maxItemsLength = 5);
    /// The place of a node in the tree; -1 for a level below 0.
    static int CalculateIndex(int level, int segment);

    const ICollideCheck& collideCheck() const { return *collideCheck_; }
    int maxNodeLevel() const { return maxNodeLevel_; }
    int maxItemsLength() const { return maxItemsLength_; }
    int level() const { return level_; }
    int segment() const { return segment_; }
    const QuadTreeNode* parent() const { return parent_; }
    /// The number of colliders in this node and all below it.
    int numNodeItems() const { return numNodeItems_; }

    /// Files the collider by its level and segment. Call it on the root.
    void addItem(RectCollider& collider);
    /// Removes a collider. Call it on the node that holds it.
    void removeItem(RectCollider& collider);
    /// Call this when the team of a collider has changed.
    void updateTeam(const RectCollider& collider);

    /// Lets the colliders of this node and its descendants meet each other and those of the nodes above. Of two
    /// colliders in one node the one that was added later comes first.
    void checkCollision();

    // Whether the node held a collider that was on in the last pass.
    bool isActivated() const { return isActivated_; }
    /// The team bits that all its colliders shared in the last pass.
    std::uint32_t overlapTeamCode() const { return all_.teamCode; }

private:
    /// A collider with the values by which one sees quickly that two do not meet. An item can also stand for several
    /// colliders.
    struct Item {
        RectCollider* collider = nullptr;
        std::uint32_t teamCode = RectCollider::NO_TEAM; ///< for several colliders, the bits that all share
        bool isDeeper = false; ///< whether it belongs to a deeper level than the node's
        // These hold for the current pass.
        double left = std::numeric_limits<double>::infinity();
        double right = -std::numeric_limits<double>::infinity();

        void include(const Item& other);

        bool canMeet(const Item& other) const
        {
            // This has no branch for each reason, since the processor can hardly predict which one decides.
            return (left < other.right) & (other.left < right) & ((teamCode & other.teamCode) == 0);
        }
    };
    /// The number of items that can be passed over at once.
    static constexpr std::size_t GROUP = 8;

    QuadTreeNode& childFor(const RectCollider& collider) const;
    void keep(RectCollider& collider);
    void takeOut(std::size_t index);
    void setNumNodeItems(int value);
    void createChildren();
    void collapseChildren();
    void collideWithinNode();
    void collideWithAncestor(QuadTreeNode& ancestor);
    /// Lets one collider meet those of `items_` before that index, from the last to the first.
    void collideWithItems(Item first, std::size_t end);

    std::shared_ptr<const ICollideCheck> collideCheck_;
    int maxNodeLevel_ = 0;
    int maxItemsLength_ = 0;
    int level_ = 0;
    int segment_ = 0;
    QuadTreeNode* parent_ = nullptr;
    QuadTreeNode* children_ = nullptr; ///< the four children, one after the other
    bool hasChildren_ = false;
    int numNodeItems_ = 0;
    int nextLevelLength_ = 0; ///< how many of `items_` belong deeper
    std::vector<Item> items_;
    std::vector<Item> groups_;

    bool isActivated_ = false;
    Item all_;
};

} // namespace space
