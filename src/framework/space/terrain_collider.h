#pragma once

#include "base/numbers.h"
#include "space/collider.h"

#include <span>

namespace space {

/// One tile of ground, one-way platform, wall or roof. Its surface is a straight line, level or sloped, from the left
/// edge to the right edge.
class TerrainCollider : public RectCollider {
public:
    static constexpr std::uint32_t FORCE_TOWARDS_UP = 1; ///< a floor: solid below the surface
    static constexpr std::uint32_t FORCE_TOWARDS_DOWN = 2; ///< a ceiling: solid above the surface
    static constexpr std::uint32_t FORCE_TOWARDS_LEFT = 4;
    static constexpr std::uint32_t FORCE_TOWARDS_RIGHT = 8;
    static constexpr std::uint32_t HORIZONTAL_FORCE = FORCE_TOWARDS_LEFT | FORCE_TOWARDS_RIGHT;
    static constexpr std::uint32_t VERTICAL_FORCE = FORCE_TOWARDS_UP | FORCE_TOWARDS_DOWN;
    static constexpr std::uint32_t TYPE_ROOF = 0x20000000;
    static constexpr std::uint32_t TYPE_ONE_WAY_PLATFORM = 0x40000000;

    static constexpr std::uint32_t TERRAIN_GROUND = FORCE_TOWARDS_UP | HORIZONTAL_FORCE;
    static constexpr std::uint32_t TERRAIN_ONE_WAY_PLATFORM = TYPE_ONE_WAY_PLATFORM | FORCE_TOWARDS_UP;
    static constexpr std::uint32_t TERRAIN_WALL = FORCE_TOWARDS_DOWN | HORIZONTAL_FORCE;
    static constexpr std::uint32_t TERRAIN_ROOF = TYPE_ROOF | TERRAIN_WALL;

    /// The ratios are the solid part of the height at the left and at the right edge, measured from the bottom of a floor
    /// and from the top of a ceiling.
    TerrainCollider(std::uint32_t teamCode, std::uint32_t type, double ratio1, double ratio2, double width, double height,
        std::uint32_t color = 0xFFFFFF);

    /// Makes a row of tiles with a continuous surface, starting at the given cell. There is one tile fewer than there are
    /// ratios.
    static std::vector<std::shared_ptr<TerrainCollider>> createHorizontalTerrain(std::uint32_t teamCode, std::uint32_t type, int offsetRow,
        int offsetColumn, double tileWidth, double tileHeight, std::span<const double> ratios, std::uint32_t color = 0xFFFFFF);

    std::uint32_t type() const { return type_; }
    /// Changes the type but not the shape.
    void setType(std::uint32_t value) { type_ = value; }
    bool isOneWayPlatform() const { return type_ & TYPE_ONE_WAY_PLATFORM; }

    /// The steepness of the surface, as height per width. With a positive slope, a floor rises to the right and a ceiling
    /// descends.
    double slope() const { return slope_; }
    double ratio1() const { return ratio1_; }
    double ratio2() const { return ratio2_; }

    /// The y of the surface at this x. Both are coordinates of the level.
    double calculateY(double x) const;
    /// A point of the surface: a share of 0 is its left end, 1 its right end.
    base::Point surfaceAt(double share) const;
    std::array<base::Point, 4> corners() const override;

    /// Whether a point of the level lies in the solid part of the tile.
    bool covers(base::Point point) const;

    /// Whether an x coordinate lies between the edges of the tile, or within one half of it. The centre belongs to both
    /// halves.
    bool isBetweenLeftRight(double value) const { return rect_.x <= value && value <= rect_.right(); }
    bool isBetweenLeftCenter(double value) const { return rect_.x <= value && value <= center(); }
    bool isBetweenRightCenter(double value) const { return center() <= value && value <= rect_.right(); }

    /// A number that connected tiles share, or 0.
    std::uint32_t platformID() const { return platformID_; }
    void setPlatformID(std::uint32_t value) { platformID_ = value; }

private:
    base::Rectangle bounds() const override;
    double center() const { return rect_.x + (base::toInt32(rect_.width) >> 1); }

    std::uint32_t type_;
    double ratio1_;
    double ratio2_;
    double slope_;
    std::uint32_t platformID_ = 0;
};

} // namespace space
