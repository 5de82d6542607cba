#pragma once

#include "base/border.h"
#include "display/node.h"
#include "layout/insets.h"
#include "layout/row.h"
#include "widgets/align.h"
#include "widgets/text_renderer.h"

#include <map>
#include <string>
#include <vector>

namespace layout {

/// Names of areas; several stand for the box around them, none for the bounds.
using AreaNames = std::vector<std::string>;

/// Whether fixed sizes are stretched to fill the room.
enum class Sizes {
    asGiven,
    inProportion
};

/// The plan of a screen or a box: named areas within its bounds, against which controls are placed. Each area named at
/// a side takes its strip away from the content, until the content is locked.
class GUIDesigner {
public:
    static constexpr const char* SPACE = Row::SPACE;
    /// An area that is always there: all pixels of the window.
    static constexpr const char* CURRENT_SCREEN = "currentscreen";

    GUIDesigner() = default;
    explicit GUIDesigner(const base::Rectangle& bounds)
        : bounds_(bounds)
        , content_(bounds)
    {
    }

    virtual ~GUIDesigner() = default;
    GUIDesigner(const GUIDesigner&) = default;
    GUIDesigner& operator=(const GUIDesigner&) = default;

    static GUIDesigner createGUI(const base::Rectangle& bounds, const Insets& padding = {});
    /// Makes a plan of the stage without these paddings.
    static GUIDesigner createScreenGUI(double left = 0, double top = 0, double right = 0, double bottom = 0);
    /// Makes a plan of this size in the middle of the stage.
    static GUIDesigner createCenterGUI(double width, double height, double offsetX = 0, double offsetY = 0);
    /// The padding that centres something of this size on the stage, between two given paddings.
    static double calculatePadding(widgets::Direction direction, double size, double padding1 = 0, double padding2 = 0);

    /// Limits a plan that grows with what it holds. This one keeps its bounds.
    virtual void setMaxSize(double /*maxWidth*/, double /*maxHeight*/) { }

    /// Another plan of the same bounds with copies of the areas; its content is whole and free again.
    GUIDesigner clone() const;
    /// Puts copies of the areas into another plan, in place of those of the same names. Its content stays as it is.
    GUIDesigner& clone(GUIDesigner& into) const;

    const base::Rectangle& bounds() const { return bounds_; }
    const base::Rectangle& content() const { return content_; }
    /// Whether new areas leave the content as it is.
    bool isContentLocked() const { return isContentLocked_; }
    void setContentLocked(bool value) { isContentLocked_ = value; }

    /// Names an area; a name can be given once.
    GUIDesigner& set(const std::string& name, const base::Rectangle& rect, const std::optional<Insets>& resize = {});
    /// Gives what is left in the middle this name. Nothing takes anything away from it afterwards.
    GUIDesigner& setContent(const std::string& name, const std::optional<Insets>& resize = {});
    /// Names the cells of rows below each other.
    GUIDesigner& buildStructure(
        const std::vector<Row>& rows, const AreaNames& names = {}, const std::optional<Insets>& resize = {}, Sizes sizes = Sizes::asGiven);
    GUIDesigner& addRowInfo(
        double y, double height, const std::vector<Cell>& cells, const base::Rectangle& room, Sizes sizes = Sizes::asGiven);
    /// Names equal areas NAME_0, NAME_1 … below or beside each other. A single one stands between two gaps.
    GUIDesigner& splitVertical(const std::string& name, int amount, double height = SHARE, double gap = SHARE, const AreaNames& names = {},
        const std::optional<Insets>& resize = {}, Sizes sizes = Sizes::asGiven);
    GUIDesigner& splitHorizontal(const std::string& name, int amount, double width = SHARE, double gap = SHARE, const AreaNames& names = {},
        const std::optional<Insets>& resize = {}, Sizes sizes = Sizes::asGiven);
    /// Takes over the areas of another designer.
    GUIDesigner& merge(const GUIDesigner& structure);

    /// Makes a gap, or one named cell over the whole width.
    static Row buildEmptyRow(double height, const std::string& name = {});
    /// Makes a row of cells with equal spaces between them.
    static Row buildEvenGapRow(double height, double leftPadding, double rightPadding, const std::vector<Cell>& cells);
    /// Makes a row of equal cells with fixed gaps between them.
    static Row buildEvenObjectWidthRow(
        double height, double leftPadding, double rightPadding, double gap, const std::vector<std::string>& names);

    bool has(const std::string& name) const { return areas_.contains(name); }
    /// The box around the areas. Throws for a name that was never given.
    base::Rectangle getRect(const AreaNames& names = {}, const std::optional<Insets>& resize = {}) const;
    /// The corner, the middle of an edge or the centre of the areas.
    base::Point getPoint(const AreaNames& names, std::uint32_t border = base::Border::TOP_LEFT, const std::optional<Insets>& resize = {}) const;
    base::Point getSize(const AreaNames& names, const std::optional<Insets>& resize = {}) const;
    /// The width or the height of the areas, which the given nodes get too.
    double getLength(widgets::Direction direction, const AreaNames& names, const std::optional<Insets>& resize = {},
        const std::vector<display::Node*>& nodes = {}) const;
    /// The insets that leave this part of the areas, in shares of their size.
    Insets getResizeWithRatio(const AreaNames& names, double hStart = 0, double hEnd = 1, double vStart = 0, double vEnd = 1) const;

    /// Lets the node fill the areas, in whole units.
    void place(display::Node& node, const AreaNames& names = {}, const std::optional<Insets>& resize = {}) const;
    /// Lets a node stick to an edge or a corner, or to the middle. The gap moves it inwards. In a direction without a bit it
    /// stays as it was. The node that is placed may be another than the one whose size counts.
    void align(display::Node& node, const AreaNames& names, std::uint32_t border = base::Border::TOP_LEFT, double gap = 0,
        const std::optional<Insets>& resize = {}, display::Node* placed = nullptr) const;
    /// Places several nodes one after another, away from the edge that they stick to. Null pointers are left out. If the gap
    /// is NaN, each stands alone at the edge. Others may be placed in their stead, as with `align`.
    void alignMultiple(const std::vector<display::Node*>& nodes, const AreaNames& names, widgets::Direction direction = widgets::Direction::horizontal,
        std::uint32_t border = base::Border::TOP_LEFT, double gap = 0, const std::optional<Insets>& resize = {},
        const std::vector<display::Node*>& placed = {}) const;

    enum class Fit {
        inside, // as large as possible, centred
        cover // as small as possible, from the top left
    };
    /// Scales the node, or the one that is placed in its stead, to the areas or to the given sizes. If only one size is
    /// given, only that one counts.
    void fit(display::Node& node, const AreaNames& names, Fit fit = Fit::cover, double maxWidth = SHARE, double maxHeight = SHARE,
        const std::optional<Insets>& resize = {}, display::Node* placed = nullptr) const;

    /// Does the same for something that has no scale.
    base::Rectangle fit(const base::Rectangle& size, const AreaNames& names, Fit fit = Fit::cover, double maxWidth = SHARE,
        double maxHeight = SHARE, const std::optional<Insets>& resize = {}) const;

    enum class Place {
        kept, // what one sees stays where it is
        free // the pivot comes to where the old one was
    };
    /// Puts the pivots of nodes to an edge or a corner, or to the centre.
    static void setPivot(const std::vector<display::Node*>& nodes, std::uint32_t border, Place place = Place::kept);
    /// Lets a text as high as its letters stand at the bottom or in the middle of the box that it had.
    static void adjustTextRendererVerticalAlignment(widgets::TextRenderer& renderer, std::uint32_t border = base::Border::BOTTOM);
    static void setOffset(display::Node& node, double x, double y);
    /// Lets a node grow at each edge.
    static void setInflate(display::Node& node, double dx, double dy);
    /// How much larger everything can be, in halves, so that the bounds still fit on a screen of this size.
    double getTabletMultiplier(base::Point screen, double multiplier = 2) const;

    /// Narrows a node to a part of itself, in shares of its size.
    static void setRatio(display::Node& node, double hStart = 0, double hEnd = 1, double vStart = 0, double vEnd = 1);

protected:
    /// Where `align` puts a node: so far from the right or the lower end of the areas.
    virtual void alignHorizontal(const base::Rectangle& rect, display::Node& node, double distance) const;
    virtual void alignVertical(const base::Rectangle& rect, display::Node& node, double distance) const;

private:
    void alignTo(const base::Rectangle& rect, display::Node& node, base::Point size, std::uint32_t border, double gap) const;
    void makeRoomFor(const base::Rectangle& area);

    base::Rectangle bounds_;
    base::Rectangle content_;
    std::map<std::string, base::Rectangle> areas_;
    bool isContentLocked_ = false;
};

} // namespace layout
