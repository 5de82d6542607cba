/*
 * Divides a rectangle into named areas and puts display nodes into them. `buildStructure` turns
 * rows and cells into areas, which `set` stores by name. `getRect` looks them up, joins several
 * into one, and supplies the methods that place, align or fit a node. Meanwhile `set` cuts
 * `content_` down to the room that the areas leave free, until `setContent` names that room and
 * locks it. Looking up an unknown name or setting a duplicate one throws `std::invalid_argument`.
 */
#include "layout/gui_designer.h"

#include "base/log.h"
#include "display/stage.h"
#include "widgets/control.h"

#include <cmath>
#include <stdexcept>

namespace layout {

using base::Border;

namespace {

    bool covers(const base::Rectangle& rect, const base::Rectangle& other)
    {
        // An `other` without width is not covered if it sits on the left or right edge, but it is
        // if it lies further in. The same holds for height. Equal rectangles cover each other
        // unless they are empty.
        return other.x >= rect.x && other.x < rect.right() && other.y >= rect.y && other.y < rect.bottom()
            && other.right() > rect.x && other.right() <= rect.right() && other.bottom() > rect.y && other.bottom() <= rect.bottom();
    }

    /// Turns the sizes of rows or cells into lengths. Those with the size `SHARE` divide the rest of the room equally.
    class Shares {
    public:
        template <class Parts, class Length>
        Shares(const Parts& parts, Length length, double room, Sizes sizes)
        {
            double fixed = 0;
            int shares = 0;
            for (const auto& part : parts) {
                if (std::isnan(length(part)))
                    ++shares;
                else
                    fixed += length(part);
            }
            // In a room of 100, the lengths 20, `SHARE` and `SHARE` give 40 to each share. Fixed
            // lengths are stretched only if there is no share: with `inProportion`, 10 and 30 get
            // the ratio 2.5 and become 25 and 75.
            if (shares > 0)
                share_ = (room - fixed) / shares;
            else if (sizes == Sizes::inProportion)
                ratio_ = room / fixed;
        }

        // `SHARE` is NaN, so it must be tested with `isnan`; a comparison with `==` would never be
        // true.
        double operator()(double length) const { return std::isnan(length) ? share_ : length * ratio_; }

    private:
        double share_ = 0;
        double ratio_ = 1;
    };

    /// Shortens the stretch given by `start` and `length` so that it does not overlap the area from `from` to `to`. If that
    /// area lies before `middle`, `start` moves; if it lies after `middle`, the end moves. If it contains `middle`, nothing
    /// changes.
    void giveWay(double& start, double& length, double from, double to, double middle)
    {
        if (from <= middle && middle < to)
            return;
        if ((from + to) / 2 < middle) {
            // Take a stretch from 0 to 100 with its middle at 50. An area from 0 to 20 moves the
            // start to 20 and leaves a length of 80. An area from 90 to 100 then takes 10 off the
            // end. The limit of 0 keeps an area that does not reach the stretch from lengthening
            // it.
            const double taken = std::max(0.0, to - start);
            start += taken;
            length -= taken;
        } else {
            length -= std::max(0.0, start + length - from);
        }
    }

    /// The scale at which `size` fits `maxWidth` and `maxHeight`. If one of them is NaN, only the other counts. If both are
    /// NaN, the size of `rect` replaces them.
    double fittingScale(const base::Rectangle& rect, base::Point size, GUIDesigner::Fit fit, double maxWidth, double maxHeight)
    {
        if (std::isnan(maxWidth) && std::isnan(maxHeight)) {
            maxWidth = rect.width;
            maxHeight = rect.height;
        }
        const bool covers = fit == GUIDesigner::Fit::cover;
        const double missing = covers ? 0 : std::numeric_limits<double>::max();
        const double across = std::isnan(maxWidth) ? missing : maxWidth / size.x;
        const double down = std::isnan(maxHeight) ? missing : maxHeight / size.y;
        return covers ? std::max(across, down) : std::min(across, down);
    }

    /// Puts gaps between equal parts. A single part stands between two gaps.
    template <class Part>
    std::vector<Part> split(
        const std::string& name, int amount, double gap, const std::function<Part(const std::string& name)>& part, const Part& space)
    {
        // With the gap `SHARE` and a fixed size, the two gaps around a single part divide the rest
        // equally, which centres the part. An amount of 3 with the name "a" gives a_0, gap, a_1,
        // gap, a_2.
        std::vector<Part> parts;
        if (amount == 1)
            return { space, part(name + "_0"), space };
        const int count = amount == 0 ? 1 : amount; // the amount 0 means one part without gaps
        for (int i = 0; i < count; ++i) {
            // NaN is unequal to 0, so gaps of the size `SHARE` are inserted too.
            if (i > 0 && gap != 0)
                parts.push_back(space);
            parts.push_back(part(name + "_" + std::to_string(i)));
        }
        return parts;
    }

    /// The size with the scale applied. The width and height of controls leave the scale out.
    base::Point seenSize(const display::Node& node)
    {
        const base::Rectangle box = node.bounds();
        return { box.width, box.height };
    }

} // namespace

GUIDesigner GUIDesigner::createGUI(const base::Rectangle& bounds, const Insets& padding)
{
    return GUIDesigner({ bounds.x + padding.left, bounds.y + padding.top, bounds.width - padding.left - padding.right,
        bounds.height - padding.top - padding.bottom });
}

GUIDesigner GUIDesigner::createScreenGUI(double left, double top, double right, double bottom)
{
    const display::Stage& stage = display::Stage::current();
    return GUIDesigner({ left, top, stage.width() - left - right, stage.height() - top - bottom });
}

GUIDesigner GUIDesigner::createCenterGUI(double width, double height, double offsetX, double offsetY)
{
    const display::Stage& stage = display::Stage::current();
    return GUIDesigner({ (stage.width() - width) / 2 + offsetX, (stage.height() - height) / 2 + offsetY, width, height });
}

double GUIDesigner::calculatePadding(widgets::Direction direction, double size, double padding1, double padding2)
{
    // Half of what is left on the stage once the size and both paddings are taken off. For a stage
    // width of 800, a size of 500 and paddings of 20 and 30, that is 125.
    const display::Stage& stage = display::Stage::current();
    return ((direction == widgets::Direction::horizontal ? stage.width() : stage.height()) - size - padding1 - padding2) / 2;
}

GUIDesigner GUIDesigner::clone() const
{
    // The copy receives the bounds and the areas. The state of `content_` and its lock is not
    // handed over.
    GUIDesigner copy(bounds_);
    return clone(copy);
}

GUIDesigner& GUIDesigner::clone(GUIDesigner& into) const
{
    // Writes to the map directly instead of calling `set`. An area of the same name is therefore
    // overwritten without an exception, and the content of `into` does not shrink. `merge` differs
    // in both respects.
    for (const auto& [name, rect] : areas_)
        into.areas_[name] = rect;
    return into;
}

GUIDesigner& GUIDesigner::set(const std::string& name, const base::Rectangle& rect, const std::optional<Insets>& resize)
{
    if (has(name))
        throw std::invalid_argument("Duplicate gui designer name: " + name);
    const base::Rectangle area = resized(rect, resize);
    areas_[name] = area;
    // An area that encloses the whole content, such as a background, takes no room from it. The
    // test for equality is needed for empty content, which `covers` would not recognise as covered
    // by its equal.
    if (!isContentLocked_ && area != content_ && !covers(area, content_))
        makeRoomFor(area);
    return *this;
}

GUIDesigner& GUIDesigner::setContent(const std::string& name, const std::optional<Insets>& resize)
{
    // The lock comes before `set`, so that storing the content as an area does not make the
    // content give way to itself. `content_` takes over the resized rectangle, so a second call
    // resizes from there, not from the original room.
    const base::Rectangle rest = resized(content_, resize);
    isContentLocked_ = true;
    set(name, rest);
    content_ = rest;
    return *this;
}

void GUIDesigner::makeRoomFor(const base::Rectangle& area)
{
    // The axes are handled separately, measured from the middle of the bounds. In bounds of 800 by
    // 600 at the origin, a bar of 800 by 50 along the top contains the middle in x, so the width
    // stays; in y it lies before the middle, so the content starts at 50. An area in a corner cuts
    // both axes.
    const base::Point middle = bounds_.middle();
    giveWay(content_.x, content_.width, area.x, area.right(), middle.x);
    giveWay(content_.y, content_.height, area.y, area.bottom(), middle.y);
}

GUIDesigner& GUIDesigner::buildStructure(
    const std::vector<Row>& rows, const AreaNames& names, const std::optional<Insets>& resize, Sizes sizes)
{
    // Without names the whole bounds are divided. The heights are settled before the first row is
    // laid out, since a share depends on the fixed heights of all rows.
    const base::Rectangle room = getRect(names, resize);
    const Shares heights(
        rows, [](const Row& row) { return row.height; }, room.height, sizes);
    double y = room.y;
    for (const Row& row : rows) {
        const double height = heights(row.height);
        addRowInfo(y, height, row.cells, room, sizes);
        y += height;
    }
    return *this;
}

GUIDesigner& GUIDesigner::addRowInfo(double y, double height, const std::vector<Cell>& cells, const base::Rectangle& room, Sizes sizes)
{
    const Shares widths(
        cells, [](const Cell& cell) { return cell.width; }, room.width, sizes);
    double x = room.x;
    for (const Cell& cell : cells) {
        const double width = widths(cell.width);
        // Gaps move `x` on but are not stored. They share one name, so storing a second one would
        // throw.
        if (cell.name != SPACE)
            set(cell.name, { x, y, width, height });
        x += width;
    }
    return *this;
}

GUIDesigner& GUIDesigner::splitVertical(const std::string& name, int amount, double height, double gap, const AreaNames& names,
    const std::optional<Insets>& resize, Sizes sizes)
{
    // The gap rows have no cells and leave no area behind. With a room 320 high, an amount of 3,
    // the height `SHARE` and a gap of 10, each part is 100 high.
    return buildStructure(split<Row>(
                              name, amount, gap, [height](const std::string& name) { return Row { height, { { name } } }; }, Row { gap }),
        names, resize, sizes);
}

GUIDesigner& GUIDesigner::splitHorizontal(
    const std::string& name, int amount, double width, double gap, const AreaNames& names, const std::optional<Insets>& resize, Sizes sizes)
{
    // The single row has the height `SHARE`, so its cells fill the full height of the room.
    return buildStructure({ { SHARE,
                              split<Cell>(
                                  name, amount, gap,
                                  [width](const std::string& name) {
                                      return Cell { name, width };
                                  },
                                  Cell { SPACE, gap }) } },
        names, resize, sizes);
}

GUIDesigner& GUIDesigner::merge(const GUIDesigner& structure)
{
    // Goes through `set`, so a name that exists in both throws, and the added areas can shrink the
    // content.
    for (const auto& [name, rect] : structure.areas_)
        set(name, rect);
    return *this;
}

Row GUIDesigner::buildEmptyRow(double height, const std::string& name)
{
    // A row without a name only moves the following rows down; no area is stored for it.
    return name.empty() ? Row { height } : Row { height, { { name } } };
}

Row GUIDesigner::buildEvenGapRow(double height, double leftPadding, double rightPadding, const std::vector<Cell>& cells)
{
    return Row::spaced(height, leftPadding, rightPadding, cells);
}

Row GUIDesigner::buildEvenObjectWidthRow(
    double height, double leftPadding, double rightPadding, double gap, const std::vector<std::string>& names)
{
    return Row::equal(height, leftPadding, rightPadding, gap, names);
}

base::Rectangle GUIDesigner::getRect(const AreaNames& names, const std::optional<Insets>& resize) const
{
    // No names stand for the whole bounds, not for an empty area.
    if (names.empty())
        return resized(bounds_, resize);
    std::optional<base::Rectangle> box;
    for (const std::string& name : names) {
        base::Rectangle area;
        if (name == CURRENT_SCREEN) {
            const display::Stage& stage = display::Stage::current();
            area = { 0, 0, double(stage.targetWidth()), double(stage.targetHeight()) };
        } else if (const auto found = areas_.find(name); found != areas_.end()) {
            area = found->second;
        } else {
            throw std::invalid_argument("No such label: " + name);
        }
        // Areas are joined first and resized once at the end, so the insets apply to the outer
        // edges of the joined area and not to the seams between its parts.
        box = box ? box->united(area) : area;
    }
    return resized(*box, resize);
}

base::Point GUIDesigner::getPoint(const AreaNames& names, std::uint32_t border, const std::optional<Insets>& resize) const
{
    return base::pointOf(getRect(names, resize), border);
}

base::Point GUIDesigner::getSize(const AreaNames& names, const std::optional<Insets>& resize) const
{
    const base::Rectangle rect = getRect(names, resize);
    return { rect.width, rect.height };
}

double GUIDesigner::getLength(widgets::Direction direction, const AreaNames& names, const std::optional<Insets>& resize,
    const std::vector<display::Node*>& nodes) const
{
    const base::Point size = getSize(names, resize);
    const bool isAcross = direction == widgets::Direction::horizontal;
    // The nodes are changed as well as measured against: each gets the length along the chosen
    // axis and keeps its other one. Unlike in `alignMultiple`, null is not allowed in the list.
    for (display::Node* node : nodes)
        isAcross ? node->setWidth(size.x) : node->setHeight(size.y);
    return isAcross ? size.x : size.y;
}

Insets GUIDesigner::getResizeWithRatio(const AreaNames& names, double hStart, double hEnd, double vStart, double vEnd) const
{
    const base::Rectangle rect = getRect(names);
    // The end ratios count from the left and top, so 1 means no inset on that side. For a width of
    // 200, 0.25 and 0.75 give insets of 50 on the left and on the right.
    return { rect.width * hStart, rect.height * vStart, rect.width * (1 - hEnd), rect.height * (1 - vEnd) };
}

void GUIDesigner::place(display::Node& node, const AreaNames& names, const std::optional<Insets>& resize) const
{
    // Rounding comes before the resize, so insets with fractions take effect unrounded.
    const base::Rectangle rect = resized(wholeUnits(getRect(names)), resize);
    node.setPosition(rect.x, rect.y);
    node.setWidth(rect.width);
    node.setHeight(rect.height);
}

void GUIDesigner::alignHorizontal(const base::Rectangle& rect, display::Node& node, double distance) const
{
    node.setX(rect.right() - distance);
}

void GUIDesigner::alignVertical(const base::Rectangle& rect, display::Node& node, double distance) const
{
    node.setY(rect.bottom() - distance);
}

void GUIDesigner::alignTo(const base::Rectangle& rect, display::Node& node, base::Point size, std::uint32_t border, double gap) const
{
    // Gives the distance from the far edge of the area back to the near edge of the node. In a
    // width of 100 from x = 0, with a size of 20 and a gap of 5, `LEFT` gives 95 and so x = 5,
    // `CENTER` gives 60 and x = 40, `RIGHT` gives 25 and x = 75. If several bits are set, the
    // start goes before the middle and the middle before the end. Without a bit for an axis, the
    // node stays where it is on that axis.
    const auto distance = [&](double room, double size, std::uint32_t start, std::uint32_t middle, std::uint32_t end) {
        return border & start ? std::optional(room - gap)
            : border & middle ? std::optional((room + size) / 2 + (border & end ? gap : 0))
            : border & end    ? std::optional(size + gap)
                              : std::nullopt;
    };
    if (const auto found = distance(rect.width, size.x, Border::LEFT, Border::CENTER, Border::RIGHT))
        alignHorizontal(rect, node, *found);
    if (const auto found = distance(rect.height, size.y, Border::TOP, Border::MIDDLE, Border::BOTTOM))
        alignVertical(rect, node, *found);
}

void GUIDesigner::align(display::Node& node, const AreaNames& names, std::uint32_t border, double gap, const std::optional<Insets>& resize,
    display::Node* placed) const
{
    // `node` supplies the size, but `placed`, if given, is the one that moves.
    alignTo(getRect(names, resize), placed ? *placed : node, seenSize(node), border, gap);
}

void GUIDesigner::alignMultiple(const std::vector<display::Node*>& nodes, const AreaNames& names, widgets::Direction direction,
    std::uint32_t border, double gap, const std::optional<Insets>& resize, const std::vector<display::Node*>& placed) const
{
    if (!placed.empty() && placed.size() != nodes.size())
        throw std::invalid_argument("each node needs one that is placed");
    std::vector<display::Node*> targets = nodes;
    // A null entry in `placed` means that the node itself is moved.
    for (std::size_t i = 0; i < placed.size(); ++i) {
        if (placed[i])
            targets[i] = placed[i];
    }
    const base::Rectangle rect = getRect(names, resize);
    const bool isAcross = direction == widgets::Direction::horizontal;
    const auto axis = isAcross ? &base::Point::x : &base::Point::y;
    const auto [start, end] = isAcross ? std::pair(Border::LEFT, Border::RIGHT) : std::pair(Border::TOP, Border::BOTTOM);
    // From the right or bottom edge the nodes line up backwards, so the first one in the list lies
    // at the edge.
    const double inwards = (border & end) && !(border & start) ? -1 : 1;
    const auto length = [axis](const display::Node& node) { return seenSize(node).*axis; };
    const auto move = [axis](display::Node& node, double way) {
        base::Point place { node.x(), node.y() };
        place.*axis += way;
        node.setPosition(place);
    };
    double run = 0;
    const display::Node* first = nullptr;
    for (std::size_t i = 0; i < nodes.size(); ++i) {
        if (!nodes[i])
            continue;
        display::Node& target = *targets[i];
        // The gap is 0 here because `run` adds the distances afterwards. With a NaN gap there is
        // no row: the nodes are aligned independently and may overlap.
        alignTo(rect, target, seenSize(*nodes[i]), border, 0);
        if (std::isnan(gap))
            continue;
        if (!first)
            first = &target;
        move(target, inwards * run);
        // A target without a size is still moved to the current place, but it adds neither length
        // nor gap to `run`.
        if (const base::Point size = seenSize(target); size.x == 0 || size.y == 0) {
            base::log("[WARNING] Need to set the size of object before align.");
            continue;
        }
        run += length(target) + gap;
    }
    if (!first || !(border & (isAcross ? Border::CENTER : Border::MIDDLE)))
        return;
    // `run` ends with one gap too many, which is taken off here. The first node already stands in
    // the middle, so half of its length is not part of the way back. With `CENTER`, three nodes 20
    // wide and a gap of 10 give a `run` of 90 and a shift of 30.
    const double shift = (run - length(*first) - gap) / 2;
    for (std::size_t i = 0; i < nodes.size(); ++i) {
        if (nodes[i])
            move(*targets[i], -shift);
    }
}

void GUIDesigner::fit(display::Node& node, const AreaNames& names, Fit fit, double maxWidth, double maxHeight,
    const std::optional<Insets>& resize, display::Node* placed) const
{
    const base::Rectangle rect = getRect(names, resize);
    display::Node& target = placed ? *placed : node;
    // The scale replaces the one the target had; it is not multiplied with it.
    target.setScale(fittingScale(rect, { node.width(), node.height() }, fit, maxWidth, maxHeight));
    // A covering node starts at the upper left corner of the area, so what is too large sticks out
    // on the right or at the bottom.
    if (fit == Fit::cover)
        return target.setPosition(rect.x, rect.y);
    const base::Point size = widgets::measure(node);
    target.setPosition(rect.x + (rect.width - size.x) / 2, rect.y + (rect.height - size.y) / 2);
}

base::Rectangle GUIDesigner::fit(const base::Rectangle& size, const AreaNames& names, Fit fit, double maxWidth, double maxHeight,
    const std::optional<Insets>& resize) const
{
    const base::Rectangle rect = getRect(names, resize);
    // Only the width and height of `size` count; its position is ignored. Fitting 200 by 100 into
    // an area of 100 by 100 at the origin without covering gives the scale 0.5 and a result of 100
    // by 50 at y = 25.
    const double scale = fittingScale(rect, { size.width, size.height }, fit, maxWidth, maxHeight);
    const double width = size.width * scale;
    const double height = size.height * scale;
    if (fit == Fit::cover)
        return { rect.x, rect.y, width, height };
    return { rect.x + (rect.width - width) / 2, rect.y + (rect.height - height) / 2, width, height };
}

void GUIDesigner::setPivot(const std::vector<display::Node*>& nodes, std::uint32_t border, Place place)
{
    // An axis without an edge uses its middle, so a border of `TOP` alone means the middle of the
    // top edge.
    if (!(border & (Border::LEFT | Border::RIGHT)))
        border |= Border::CENTER;
    if (!(border & (Border::TOP | Border::BOTTOM)))
        border |= Border::MIDDLE;
    for (display::Node* node : nodes) {
        if (!node)
            continue;
        const base::Rectangle before = node->bounds();
        node->setPivot(base::pointOf(node->boundsBy({}), border));
        const base::Rectangle moved = node->bounds();
        // A new pivot shifts the picture while the position stays the same. The difference between
        // the bounds before and after undoes this, and because bounds include the scale, it fits
        // scaled nodes too.
        if (place == Place::kept)
            setOffset(*node, before.x - moved.x, before.y - moved.y);
    }
}

void GUIDesigner::adjustTextRendererVerticalAlignment(widgets::TextRenderer& renderer, std::uint32_t border)
{
    if (border & Border::TOP)
        return;
    const double before = renderer.height();
    // Clearing the height lets `validate` lay the text out at its natural height, so `textHeight`
    // must be read after it. If the height drops from 60 to 20, `MIDDLE` moves the renderer down
    // by 20, and a border with neither `TOP` nor `MIDDLE` by 40.
    renderer.setHeight(SHARE);
    renderer.validate();
    const double height = renderer.textHeight();
    renderer.setHeight(height);
    renderer.setY(renderer.y() + (before - height) / (border & Border::MIDDLE ? 2 : 1));
}

void GUIDesigner::setOffset(display::Node& node, double x, double y)
{
    node.setPosition(node.x() + x, node.y() + y);
}

void GUIDesigner::setInflate(display::Node& node, double dx, double dy)
{
    // Both sizes are read before either is set, so a change of the width cannot affect the new
    // height. The node grows by `dx` and `dy` on both sides, and negative values shrink it.
    const base::Point size { node.width(), node.height() };
    setOffset(node, -dx, -dy);
    node.setWidth(size.x + 2 * dx);
    node.setHeight(size.y + 2 * dy);
}

double GUIDesigner::getTabletMultiplier(base::Point screen, double multiplier) const
{
    if (multiplier <= 0.5)
        return 0.5;
    // Steps down by 0.5 until the bounds fit the divided screen. For bounds of 400 by 300 and a
    // screen of 1000 by 600, 3 fails in width, 2.5 fails in height with 240, and 2 fits exactly.
    // The result is never below 0.5, even if the bounds do not fit then.
    const bool fits = screen.x / multiplier >= bounds_.width && screen.y / multiplier >= bounds_.height;
    return fits ? multiplier : getTabletMultiplier(screen, multiplier - 0.5);
}

void GUIDesigner::setRatio(display::Node& node, double hStart, double hEnd, double vStart, double vEnd)
{
    // The ratios refer to the present size, so a second call cuts from the reduced node. A width
    // of 200 with 0.25 and 0.75 moves the node by 50 and leaves it 100 wide.
    const double width = node.width();
    const double height = node.height();
    node.setPosition(node.x() + width * hStart, node.y() + height * vStart);
    node.setWidth(width * (hEnd - hStart));
    node.setHeight(height * (vEnd - vStart));
}

} // namespace layout
