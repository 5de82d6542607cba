/*
 * Sorts colliders into a tree of nodes and finds the pairs that may collide. A collider enters at
 * the root and sinks to its own level as far as nodes are split; counts along its path decide when
 * nodes split or merge. A check runs from the root down, because each node first refreshes its
 * edges and team bits, which its descendants then read. Pairs that pass these quick tests go to
 * `meet`, whose reactions may change the lists during the check.
 */
#include "space/quad_tree.h"

#include <algorithm>
#include <stdexcept>

namespace space {

namespace {

    /// A node with more colliders than this, in itself and below, is split.
    constexpr int MANY = 5;

    // The neutral start value for the `&=` in `include`; as an item's own code it marks a collider
    // that is switched off.
    constexpr std::uint32_t ALL = RectCollider::NO_TEAM;

} // namespace

// Widens the edges and keeps only the team bits that all share: codes 01 and 11 give 01, and spans
// 10 to 20 and 15 to 40 give 10 to 40. A summary may be too wide, which costs time, but must not
// be too narrow, or collisions would be missed.
void QuadTreeNode::Item::include(const Item& other)
{
    teamCode &= other.teamCode;
    left = std::min(left, other.left);
    right = std::max(right, other.right);
}

// The levels above hold (4^level - 1) / 3 nodes. Level 2, segment 3 gives 15 / 3 + 3 = 8.
int QuadTreeNode::CalculateIndex(int level, int segment)
{
    return level < 0 ? -1 : ((1 << 2 * level) - 1) / 3 + segment;
}

std::vector<QuadTreeNode> QuadTreeNode::createTree(
    std::shared_ptr<const ICollideCheck> collideCheck, int maxNodeLevel, int maxItemsLength)
{
    // The first index of the level after the deepest equals the number of nodes: 1365 for level 5.
    const std::size_t count = CalculateIndex(maxNodeLevel + 1, 0);
    std::vector<QuadTreeNode> tree(count);
    for (QuadTreeNode& node : tree) {
        node.collideCheck_ = collideCheck;
        node.maxNodeLevel_ = maxNodeLevel;
        node.maxItemsLength_ = maxItemsLength;
    }
    // Each level is stored right after the one above it, with the four children of a node side by side.
    for (std::size_t i = 0, child = 1; child < count; ++i, child += 4) {
        // Node 1 gets nodes 5 to 8, for example. Nodes of the deepest level keep a null pointer,
        // which stops `createChildren`.
        tree[i].children_ = &tree[child];
        for (std::size_t slot = 0; slot < 4; ++slot) {
            tree[child + slot].parent_ = &tree[i];
            tree[child + slot].level_ = tree[i].level_ + 1;
            tree[child + slot].segment_ = int(tree[i].segment_ << 2 | slot);
        }
    }
    // The nodes point into the vector's buffer. Moving the vector keeps them valid, but a copy
    // would still point to the old nodes.
    return tree;
}

// The collider must belong to a deeper level than this node. With level 3 and segment 00 10 01 11,
// the root shifts by 4 bits and picks child 2.
QuadTreeNode& QuadTreeNode::childFor(const RectCollider& collider) const
{
    // On level n, `segment()` has n + 1 pairs of bits. The first pair tells in which quarter of the whole area the collider
    // lies. The tree ignores this pair, so colliders from different quarters can share a node;
    // `RectCollideCheck::hasValidCollision` tells them apart.
    return children_[collider.segment() >> 2 * (collider.level() - level_ - 1) & 3];
}

// Leaves `numNodeItems_` to the caller. The new item has an empty span, so it meets nothing until
// the next check reads its edges.
void QuadTreeNode::keep(RectCollider& collider)
{
    const bool isDeeper = collider.level() > level_;
    items_.push_back({ &collider, collider.teamCode(), isDeeper });
    nextLevelLength_ += isDeeper;
    collider.node_ = this;
}

void QuadTreeNode::takeOut(std::size_t index)
{
    nextLevelLength_ -= items_[index].isDeeper;
    items_[index].collider->node_ = nullptr;
    items_[index] = items_.back();
    items_.pop_back();
    // The last item may have come from another group, whose summary does not cover this one. The
    // removed item's share stays in until the next check.
    if (index < items_.size() && index / GROUP < groups_.size())
        groups_[index / GROUP].include(items_[index]);
}

void QuadTreeNode::addItem(RectCollider& collider)
{
    if (hasChildren_ && collider.level() > level_)
        childFor(collider).addItem(collider);
    else
        keep(collider);
    // Counted after the collider is stored, because this call may split the node and hand the
    // collider down.
    setNumNodeItems(numNodeItems_ + 1);
}

void QuadTreeNode::removeItem(RectCollider& collider)
{
    for (QuadTreeNode* node = this; node; node = node->parent_)
        node->setNumNodeItems(node->numNodeItems_ - 1);
    // Changing the counts may have merged nodes and so moved the collider to an ancestor.
    QuadTreeNode& holder = *collider.node_;
    const auto place = std::ranges::find(holder.items_, &collider, &Item::collider);
    if (place == holder.items_.end())
        throw std::logic_error("Not finding a collider means wrong code.");
    holder.takeOut(place - holder.items_.begin());
}

// Call this on the node that holds the collider. The group loses bits at once but gains none
// before the next check, so it is never skipped wrongly on account of this change.
void QuadTreeNode::updateTeam(const RectCollider& collider)
{
    const std::size_t index = std::ranges::find(items_, &collider, &Item::collider) - items_.begin();
    items_[index].teamCode = collider.teamCode();
    if (index / GROUP < groups_.size())
        groups_[index / GROUP].teamCode &= collider.teamCode();
}

// A node is merged through a change in one of its children. As `removeItem` counts upwards, the
// child still sees the parent's old count: a parent that drops from 6 to 5 stays split until a
// later change below it.
void QuadTreeNode::setNumNodeItems(int value)
{
    numNodeItems_ = value;
    if (value > MANY && nextLevelLength_ > 0)
        createChildren();
    else if (parent_ && parent_->numNodeItems_ <= MANY)
        parent_->collapseChildren();
}

void QuadTreeNode::createChildren()
{
    if (hasChildren_ || !children_)
        return;
    // Backwards, because `takeOut` fills the gap with the last item, which has already been looked
    // at.
    for (std::size_t i = items_.size(); i-- > 0;) {
        if (!items_[i].isDeeper)
            continue;
        RectCollider& collider = *items_[i].collider;
        takeOut(i);
        childFor(collider).addItem(collider);
    }
    hasChildren_ = true;
}

void QuadTreeNode::collapseChildren()
{
    if (!hasChildren_)
        return;
    for (int slot = 0; slot < 4; ++slot) {
        QuadTreeNode& child = children_[slot];
        // Brings everything from further down into the child first, so that one loop can then
        // empty it. This node's own count already includes these colliders.
        child.collapseChildren();
        while (!child.items_.empty()) {
            RectCollider& collider = *child.items_.back().collider;
            child.takeOut(child.items_.size() - 1);
            keep(collider);
        }
        child.numNodeItems_ = 0;
    }
    hasChildren_ = false;
}

void QuadTreeNode::checkCollision()
{
    isActivated_ = false;
    if (numNodeItems_ <= 0)
        return;
    collideWithinNode();
    if (isActivated_) {
        for (QuadTreeNode* ancestor = parent_; ancestor; ancestor = ancestor->parent_) {
            if (ancestor->isActivated_)
                collideWithAncestor(*ancestor);
        }
    }
    if (hasChildren_) {
        for (int slot = 0; slot < 4; ++slot)
            children_[slot].checkCollision();
    }
}

void QuadTreeNode::collideWithinNode()
{
    all_ = {};
    // Rounds up: 17 items need 3 groups.
    groups_.assign((items_.size() + GROUP - 1) / GROUP, {});
    for (std::size_t i = 0; i < items_.size(); ++i) {
        Item& item = items_[i];
        item.left = item.collider->rect().x;
        item.right = item.collider->rect().right();
        groups_[i / GROUP].include(item);
        isActivated_ |= item.teamCode != ALL;
    }
    for (const Item& group : groups_)
        all_.include(group);
    if (all_.teamCode != 0) // all share a team, so that none can collide
        return;
    // Each item is tested against those before it, so a pair comes up once and index 0 needs no
    // turn.
    for (std::size_t i = items_.size(); i-- > 1;) {
        // A reaction to a collision may have removed colliders.
        if (i < items_.size() && items_[i].teamCode != ALL)
            collideWithItems(items_[i], i);
    }
}

void QuadTreeNode::collideWithAncestor(QuadTreeNode& ancestor)
{
    if (!all_.canMeet(ancestor.all_))
        return;
    for (std::size_t i = items_.size(); i-- > 0;) {
        if (i < items_.size() && items_[i].teamCode != ALL && items_[i].canMeet(ancestor.all_))
            ancestor.collideWithItems(items_[i], ancestor.items_.size());
    }
}

// `first` is a copy because a reaction may move or reallocate the items. The range is cut at
// multiples of `GROUP`: an end of 17 gives 16, then 8, then 0.
void QuadTreeNode::collideWithItems(Item first, std::size_t end)
{
    while (end > 0) {
        const std::size_t begin = (end - 1) / GROUP * GROUP;
        if (begin / GROUP < groups_.size() && first.canMeet(groups_[begin / GROUP])) {
            for (std::size_t i = end; i-- > begin;) {
                if (i >= items_.size() || !first.canMeet(items_[i]))
                    continue;
                meet(*collideCheck_, *first.collider, *items_[i].collider);
                // The reaction may have changed the team or switched the collider off, which must
                // count for the next tests.
                first.teamCode = first.collider->teamCode();
            }
        }
        end = begin;
    }
}

} // namespace space
