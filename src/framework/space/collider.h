#pragma once

#include "base/geometry.h"
#include "base/link.h"

#include <array>
#include <cstdint>
#include <memory>
#include <vector>

namespace space {

class ColliderCollection2D;
class IGameObject;
class IInteraction;
class QuadTreeNode;
class StaticGridPlane;
class TerrainCollider;
struct CollisionRect;

/// A rectangle that detects contacts between game objects. Two colliders react when they overlap, their teams share no bit,
/// and one sends a code that the other accepts. Each then delivers its matching interactions.
class RectCollider {
public:
    /// The team of a collider that is switched off: it shares a bit with everybody, so it meets nobody.
    static constexpr std::uint32_t NO_TEAM = 0xFFFFFFFF;

    /// The alpha with which colliders are shown.
    static constexpr double ALPHA = 0.25;

    RectCollider(std::uint32_t teamCode, double width, double height, std::uint32_t color = 0xFF0000);
    virtual ~RectCollider();
    RectCollider(const RectCollider&) = delete;
    RectCollider& operator=(const RectCollider&) = delete;

    /// The place, relative to the position of the object that owns the collider, and the size.
    double x() const { return shape_.x; }
    double y() const { return shape_.y; }
    double width() const { return shape_.width; }
    double height() const { return shape_.height; }
    const base::Rectangle& shape() const { return shape_; }
    void setX(double value) { setShape({ value, shape_.y, shape_.width, shape_.height }); }
    void setY(double value) { setShape({ shape_.x, value, shape_.width, shape_.height }); }
    void setWidth(double value) { setShape({ shape_.x, shape_.y, value, shape_.height }); }
    void setHeight(double value) { setShape({ shape_.x, shape_.y, shape_.width, value }); }
    void setShape(const base::Rectangle& value);
    /// The size relative to the one at construction.
    double scaleX() const { return madeWidth_ == 0 ? 1 : shape_.width / madeWidth_; }
    double scaleY() const { return madeHeight_ == 0 ? 1 : shape_.height / madeHeight_; }
    void setScaleX(double value) { setWidth(value * madeWidth_); }
    void setScaleY(double value) { setHeight(value * madeHeight_); }
    void offset(double dx, double dy = 0);
    /// Enlarges the collider on every side; negative values shrink it.
    void inflate(double dx, double dy = 0);

    /// The rectangle in the level. For the colliders of an object it is updated only when the object moves, so a new shape
    /// counts from the next move on.
    const base::Rectangle& rect() const { return rect_; }

    /// The corners that a visible collision plane draws, clockwise from the top left, relative to the collection.
    virtual std::array<base::Point, 4> corners() const;
    std::uint32_t color() const { return color_; }
    void setColor(std::uint32_t value) { color_ = value; }

    /// Colliders are numbered in the order in which they are made, from 1.
    std::uint32_t uid() const { return uid_; }
    /// The number of the collider's node in a `TerrainPath`, or 0 if it has none. It can be set only once.
    std::uint32_t pathId() const { return pathId_; }
    void setPathId(std::uint32_t value);

    /// The team as others see it: `NO_TEAM` while the collider is off.
    std::uint32_t teamCode() const { return adjustTeamCode_; }
    void setTeamCode(std::uint32_t value);

    std::uint32_t inwardActionCode() const { return inwardActionCode_; }
    std::uint32_t outwardActionCode() const { return outwardActionCode_; }
    bool hasAction() const { return (inwardActionCode_ | outwardActionCode_) != 0; }

    /// These add an interaction that the collider accepts from others, or sends to them. Several colliders may share an
    /// interaction.
    RectCollider& addInwardAction(std::shared_ptr<IInteraction> action);
    RectCollider& addOutwardAction(std::shared_ptr<IInteraction> action);
    /// These add plain codes. They have no effect of their own, but they trigger the interactions of the other collider.
    RectCollider& addInwardAction(std::uint32_t codes);
    RectCollider& addOutwardAction(std::uint32_t codes);

    /// How many updates of the plane the collider stays on after `switchOn`; -1 means for ever. Setting it to -1 also
    /// switches the collider on. Setting it to 0 or more switches the collider off, so that it waits for `switchOn`.
    int lifeCycle() const { return lifeCycle_; }
    void setLifeCycle(int value);
    int currentLifeCycle() const { return currentLifeCycle_; }
    void setCurrentLifeCycle(int value);
    bool isSwitchedOn() const { return currentLifeCycle_ != 0; }
    void switchOn();
    void switchOff();
    void spendLifeCycle();

    /// Follows the activation of the collection.
    bool isActivated() const { return isActivated_; }
    void setActivated(bool value);

    ColliderCollection2D* collection() const { return collection_; }
    IGameObject* owner() const;

    /// This collider if it is a terrain tile; otherwise null.
    TerrainCollider* asTerrain() const { return terrain_; }

    /// Delivers the matching interactions. `in` holds the codes that the other collider sends and this one accepts, `out`
    /// the reverse.
    void applyInteractions(std::uint32_t in, std::uint32_t out, IGameObject& other, const CollisionRect& result);
    /// Whether it has interactions of its own, not only plain codes.
    bool hasInteractions() const { return !inwardList_.empty() || !outwardList_.empty(); }

    // The cell of the collider in the quad tree of its plane: the level, and the cell's number on that level. Both are -1
    // while the collider has no cell.
    int level() const { return level_; }
    int segment() const { return segment_; }
    /// The node that holds the collider, or null.
    QuadTreeNode* node() const { return node_; }
    /// Nothing uses this index yet. It is there for trees that number their items.
    int nodeIndex = -1;
    /// Gives the collider the smallest cell that contains all of it. If none does, it gets a cell of level 0, where it is
    /// tested against all others. `maxLevel` is the deepest level of the tree. The two segments are the cells of that level
    /// in which the collider's top left and bottom right corners lie. Returns whether the collider has a new cell; if so,
    /// it has been removed from its old node.
    bool setDimension(int maxLevel, std::uint32_t topLeftSegment, std::uint32_t bottomRightSegment);
    /// Removes the collider from the tree. Its plane must then find a new cell for it.
    void resetDimension();
    void removeFromNode();

    /// Whether the place or the size has changed since the collider was last put into a cell.
    bool hasChanged() const { return level_ == -1 || hasDimensionChanged_; }
    /// Marks the collider as changed or not. A change also marks its collection.
    void setChanged(bool value);

protected:
    /// The bounds of the solid part, relative to the collection.
    virtual base::Rectangle bounds() const { return shape_; }

    TerrainCollider* terrain_ = nullptr;
    base::Rectangle rect_;

private:
    friend class ColliderCollection2D;
    friend class QuadTreeNode;
    friend class StaticGridPlane;
    using Interactions = std::vector<std::shared_ptr<IInteraction>>;

    void refreshTeam();
    void leaveGrid();
    void deliver(const Interactions& list, std::uint32_t code, IGameObject& self, IGameObject& other, const CollisionRect& result);

    // These members stand together, next to `rect_`, because the planes read them most often.
    std::uint32_t adjustTeamCode_;
    std::uint32_t inwardActionCode_ = 0;
    std::uint32_t outwardActionCode_ = 0;
    int level_ = -1;
    int segment_ = -1;
    std::uint32_t teamCode_;
    int lifeCycle_ = -1;
    int currentLifeCycle_ = -1;
    bool isActivated_ = true;
    bool hasDimensionChanged_ = true;

    base::Rectangle shape_;
    double madeWidth_;
    double madeHeight_;
    ColliderCollection2D* collection_ = nullptr;
    QuadTreeNode* node_ = nullptr;
    base::Link<StaticGridPlane> grid_; ///< the plane that holds this collider as a static one
    base::Link<StaticGridPlane> ground_; ///< the plane that tests this moving collider against the static ones
    std::uint32_t visit_ = 0; ///< the number of the last test by `grid_` that included this collider
    std::uint32_t uid_;
    std::uint32_t pathId_ = 0;
    std::uint32_t color_;
    Interactions inwardList_;
    Interactions outwardList_;
};

} // namespace space
