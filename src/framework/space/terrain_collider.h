#pragma once

#include "base/numbers.h"
#include "space/collider.h"

#include <span>

namespace space {

/// One tile of ground, one-way platform, wall or roof. Its surface runs straight from one height at the left edge to
/// another at the right edge.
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

    /// The ratios tell the solid part of the height at the left and at the right edge, measured from the bottom of a
    /// floor and from the top of a ceiling.
    TerrainCollider(std::uint32_t teamCode, std::uint32_t type, double ratio1, double ratio2, double width, double height,
        std::uint32_t color = 0xFFFFFF);

    /// Makes tiles side by side from a cell on, whose surfaces meet. There is one tile less than there are ratios.
    static std::vector<std::shared_ptr<TerrainCollider>> createHorizontalTerrain(std::uint32_t teamCode, std::uint32_t type, int offsetRow,
        int offsetColumn, double tileWidth, double tileHeight, std::span<const double> ratios, std::uint32_t color = 0xFFFFFF);

    std::uint32_t type() const { return type_; }
    /// Changes the bits; the shape stays.
    void setType(std::uint32_t value) { type_ = value; }
    bool isOneWayPlatform() const { return type_ & TYPE_ONE_WAY_PLATFORM; }

    /// How steep the surface is, as height per width. Above 0 a floor rises to the right, and a ceiling comes down.
    double slope() const { return slope_; }
    double ratio1() const { return ratio1_; }
    double ratio2() const { return ratio2_; }

    /// The y of the surface at an x of the level.
    double calculateY(double x) const;
    /// A point of the surface: 0 lies at the left edge, 1 at the right one.
    base::Point surfaceAt(double share) const;
    std::array<base::Point, 4> corners() const override;

    /// Whether a point of the level lies in what is solid.
    bool covers(base::Point point) const;

    /// Whether an x of the level lies over the tile, or over one half of it. The centre belongs to both.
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
