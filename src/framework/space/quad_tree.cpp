#include "space/quad_tree.h"

#include "space/collide_check.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

namespace space {

namespace {

    /// A node with more colliders than this, in itself and below, is split.
    constexpr int MANY = 5;

    constexpr std::uint32_t ALL = RectCollider::NO_TEAM;

} // namespace

std::vector<QuadTreeNode> QuadTreeNode::createTree()
{
    std::size_t count = 0;
    for (int level = 0; level <= MAX_NODE_LEVEL; ++level)
        count += std::size_t(1) << 2 * level;
    std::vector<QuadTreeNode> tree(count);
    // The children of the nodes of one level follow each other on the next.
    for (std::size_t i = 0, child = 1; child < count; ++i, child += 4) {
        tree[i].children_ = &tree[child];
        for (std::size_t slot = 0; slot < 4; ++slot) {
            tree[child + slot].parent_ = &tree[i];
            tree[child + slot].level_ = tree[i].level_ + 1;
        }
    }
    return tree;
}

QuadTreeNode& QuadTreeNode::childFor(const RectCollider& collider) const
{
    return children_[collider.segment_ >> 2 * (collider.level_ - level_ - 1) & 3];
}

void QuadTreeNode::keep(RectCollider& collider)
{
    const bool isDeeper = collider.level_ > level_;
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
}

void QuadTreeNode::addItem(RectCollider& collider)
{
    if (hasChildren_ && collider.level_ > level_)
        childFor(collider).addItem(collider);
    else
        keep(collider);
    setNumNodeItems(numNodeItems_ + 1);
}

void QuadTreeNode::removeItem(RectCollider& collider)
{
    for (QuadTreeNode* node = this; node; node = node->parent_)
        node->setNumNodeItems(node->numNodeItems_ - 1);
    // The counting may have moved the collider up.
    QuadTreeNode& holder = *collider.node_;
    const auto place = std::ranges::find(holder.items_, &collider, &Item::collider);
    if (place == holder.items_.end())
        throw std::logic_error("Not finding a collider means wrong code.");
    holder.takeOut(place - holder.items_.begin());
}

void QuadTreeNode::updateTeam(const RectCollider& collider)
{
    std::ranges::find(items_, &collider, &Item::collider)->teamCode = collider.teamCode();
}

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
    constexpr double INFINITE = std::numeric_limits<double>::infinity();
    all_ = { .teamCode = ALL, .left = INFINITE, .right = -INFINITE };
    for (Item& item : items_) {
        item.left = item.collider->rect().x;
        item.right = item.collider->rect().right();
        all_.left = std::min(all_.left, item.left);
        all_.right = std::max(all_.right, item.right);
    }
    if (items_.empty())
        return;
    const auto count = [this](std::uint32_t team) {
        isActivated_ |= team != ALL;
        all_.teamCode &= team;
    };
    count(items_[0].teamCode);
    for (std::size_t i = items_.size(); i-- > 1;) {
        // A reaction may have taken colliders out.
        if (i >= items_.size() || items_[i].teamCode == ALL)
            continue;
        count(items_[i].teamCode);
        // When all the others share a team bit, none of them meet.
        if (const std::uint32_t common = collideWithItems(items_[i], i)) {
            all_.teamCode &= common;
            break;
        }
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

std::uint32_t QuadTreeNode::collideWithItems(Item first, std::size_t end)
{
    std::uint32_t common = ALL;
    std::size_t i = end;
    while (true) {
        // Most are passed over; nothing else may stand in this loop.
        do {
            if (i == 0)
                return common;
            common &= items_[--i].teamCode;
        } while (!first.canMeet(items_[i]));
        meet(*first.collider, *items_[i].collider);
        first.teamCode = first.collider->teamCode();
        i = std::min(i, items_.size());
    }
}

} // namespace space
