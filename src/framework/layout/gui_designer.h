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

/// Names of areas. Several names stand for the box around their areas, an empty list for the whole plan.
using AreaNames = std::vector<std::string>;

/// Whether rows or cells are scaled to fill the room. They never are if one of them has the size `SHARE`, since that one
/// takes the rest of the room.
enum class Sizes {
    asGiven,
    inProportion
};

/// The plan of a screen or a box: named areas within its bounds, against which controls are placed. The content is what
/// remains in the middle. Each new area at a side is taken away from it, until the content is locked.
class GUIDesigner {
public:
    static constexpr const char* SPACE = Row::SPACE;
    /// An area that is always there. Its size is that of the window in pixels, not in units of the stage.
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
    /// Makes a plan of the stage that leaves these paddings free.
    static GUIDesigner createScreenGUI(double left = 0, double top = 0, double right = 0, double bottom = 0);
    /// Makes a plan of this size in the middle of the stage.
    static GUIDesigner createCenterGUI(double width, double height, double offsetX = 0, double offsetY = 0);
    /// The width or height of the stage, minus `size` and both paddings, divided by 2.
    static double calculatePadding(widgets::Direction direction, double size, double padding1 = 0, double padding2 = 0);

    /// Does nothing here. A derived class whose plan grows with its contents can override this to limit its size.
    virtual void setMaxSize(double /*maxWidth*/, double /*maxHeight*/) { }

    /// Another plan of the same bounds with copies of the areas. Its content covers the bounds and is not locked.
    GUIDesigner clone() const;
    /// Copies the areas into another plan, where they replace areas of the same names. The content of that plan stays as it
    /// is.
    GUIDesigner& clone(GUIDesigner& into) const;

    const base::Rectangle& bounds() const { return bounds_; }
    const base::Rectangle& content() const { return content_; }
    /// Whether new areas leave the content as it is.
    bool isContentLocked() const { return isContentLocked_; }
    void setContentLocked(bool value) { isContentLocked_ = value; }

    /// Names an area; a name can be given once.
    GUIDesigner& set(const std::string& name, const base::Rectangle& rect, const std::optional<Insets>& resize = {});
    /// Names the content and locks it, so that later areas take nothing away from it.
    GUIDesigner& setContent(const std::string& name, const std::optional<Insets>& resize = {});
    /// Divides the areas `names` into rows, one below the other, and each row into cells. Each named cell becomes an area
    /// of its own.
    GUIDesigner& buildStructure(
        const std::vector<Row>& rows, const AreaNames& names = {}, const std::optional<Insets>& resize = {}, Sizes sizes = Sizes::asGiven);
    GUIDesigner& addRowInfo(
        double y, double height, const std::vector<Cell>& cells, const base::Rectangle& room, Sizes sizes = Sizes::asGiven);
    /// These divide the areas `names` into equal parts below or beside each other, with gaps between them. The parts are
    /// called NAME_0, NAME_1 and so on. If `amount` is 1, there is one gap before the part and one after it.
    GUIDesigner& splitVertical(const std::string& name, int amount, double height = SHARE, double gap = SHARE, const AreaNames& names = {},
        const std::optional<Insets>& resize = {}, Sizes sizes = Sizes::asGiven);
    GUIDesigner& splitHorizontal(const std::string& name, int amount, double width = SHARE, double gap = SHARE, const AreaNames& names = {},
        const std::optional<Insets>& resize = {}, Sizes sizes = Sizes::asGiven);
    /// Adds the areas of another plan.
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
    /// Returns the width or the height of the areas, and sets it for the given nodes.
    double getLength(widgets::Direction direction, const AreaNames& names, const std::optional<Insets>& resize = {},
        const std::vector<display::Node*>& nodes = {}) const;
    /// The insets that cut the areas down to a part. The arguments are shares of the width and height: `hStart` 0.25 and
    /// `hEnd` 0.75 keep the middle half of the width.
    Insets getResizeWithRatio(const AreaNames& names, double hStart = 0, double hEnd = 1, double vStart = 0, double vEnd = 1) const;

    /// Lets the node fill the areas, in whole units.
    void place(display::Node& node, const AreaNames& names = {}, const std::optional<Insets>& resize = {}) const;
    /// Aligns a node with an edge, a corner or the middle of the areas. `gap` moves it inwards. If `border` has no bit for
    /// an axis, the node does not move along it. If `placed` is given, that node is moved instead, as if it had the size of
    /// `node`.
    void align(display::Node& node, const AreaNames& names, std::uint32_t border = base::Border::TOP_LEFT, double gap = 0,
        const std::optional<Insets>& resize = {}, display::Node* placed = nullptr) const;
    /// Places several nodes one after another, away from the edge with which they are aligned. Null pointers are left out.
    /// If the gap is NaN, each node is aligned by itself.
    /// If `placed` is given, it holds one entry for each node: another node to move instead, or a null pointer to move the
    /// node itself.
    void alignMultiple(const std::vector<display::Node*>& nodes, const AreaNames& names, widgets::Direction direction = widgets::Direction::horizontal,
        std::uint32_t border = base::Border::TOP_LEFT, double gap = 0, const std::optional<Insets>& resize = {},
        const std::vector<display::Node*>& placed = {}) const;

    enum class Fit {
        inside, // as large as fits into the areas, centred
        cover // just large enough to cover the areas, from the top left
    };
    /// Scales the node to the areas or to the given sizes. If only one size is given, only that one counts. If `placed` is
    /// given, that node is scaled instead.
    void fit(display::Node& node, const AreaNames& names, Fit fit = Fit::cover, double maxWidth = SHARE, double maxHeight = SHARE,
        const std::optional<Insets>& resize = {}, display::Node* placed = nullptr) const;

    /// Returns the rectangle that something of this size would fill.
    base::Rectangle fit(const base::Rectangle& size, const AreaNames& names, Fit fit = Fit::cover, double maxWidth = SHARE,
        double maxHeight = SHARE, const std::optional<Insets>& resize = {}) const;

    enum class Place {
        kept, // the picture stays where it is
        free // the picture moves, so that the new pivot lies where the old one was
    };
    /// Moves the pivots of nodes to an edge, a corner or the centre.
    static void setPivot(const std::vector<display::Node*>& nodes, std::uint32_t border, Place place = Place::kept);
    /// Reduces a text to the height of its letters and aligns it with the bottom or the middle of its former box. With
    /// `TOP` nothing changes.
    static void adjustTextRendererVerticalAlignment(widgets::TextRenderer& renderer, std::uint32_t border = base::Border::BOTTOM);
    static void setOffset(display::Node& node, double x, double y);
    /// Lets a node grow at each edge.
    static void setInflate(display::Node& node, double dx, double dy);
    /// The largest scale at which the bounds fit on the screen, from `multiplier` down to 0.5 in steps of 0.5.
    double getTabletMultiplier(base::Point screen, double multiplier = 2) const;

    /// Narrows a node to a part of itself, in shares of its size.
    static void setRatio(display::Node& node, double hStart = 0, double hEnd = 1, double vStart = 0, double vEnd = 1);

protected:
    /// These set the node's x to `rect.right() - distance`, and its y to `rect.bottom() - distance`.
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
