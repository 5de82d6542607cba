/*
 * Stacks rows of named cells into one map of rectangles and answers where they lie on the stage.
 * Cells are stored relative to the grid's own corner. `top()` supplies the vertical shift from the
 * dock, the paddings and the current stage height, so `getRect` and the setters built on it follow
 * later changes. Only rows enlarge `width_` and `height_`; cells added one by one or merged do
 * not.
 */
#include "layout/gui_grid.h"

#include "display/stage.h"

#include <stdexcept>

namespace layout {

namespace {

    // Negative paddings enlarge the rectangle.
    base::Rectangle padded(const base::Rectangle& rect, const Insets& padding)
    {
        return { rect.x + padding.left, rect.y + padding.top, rect.width - padding.left - padding.right,
            rect.height - padding.top - padding.bottom };
    }

} // namespace

GUIGrid::GUIGrid(const std::vector<Row>& rows, Dock dock, double topPadding, double bottomPadding)
    : dock_(dock)
    , topPadding_(topPadding)
    , bottomPadding_(bottomPadding)
{
    for (const Row& row : rows)
        addRowInfo(row);
}

Row GUIGrid::buildEvenGapRow(double height, double leftPadding, double rightPadding, const std::vector<Cell>& cells)
{
    double gaps = display::Stage::current().width() - leftPadding - rightPadding;
    // With a stage width of 800, paddings of 50 and three cells of 100, 400 remain, which gives
    // two gaps of 200.
    for (const Cell& cell : cells)
        gaps -= cell.width;
    return Row::spaced(height, leftPadding, 0, cells, gaps / (static_cast<double>(cells.size()) - 1));
}

Row GUIGrid::buildEvenObjectWidthRow(
    double height, double leftPadding, double rightPadding, double gap, const std::vector<std::string>& names)
{
    const auto count = static_cast<double>(names.size());
    // With a stage width of 800, paddings of 50, a gap of 20 and four names, each cell is (700 -
    // 60) / 4 = 160 wide.
    const double width = (display::Stage::current().width() - leftPadding - rightPadding - (count - 1) * gap) / count;
    return Row::equal(height, leftPadding, 0, gap, names, width);
}

Row GUIGrid::buildEmptyRow(double height, const std::string& name)
{
    return name.empty() ? Row { height } : Row { height, { { name, 0 } } };
}

void GUIGrid::addRowInfo(const Row& row)
{
    double x = 0;
    for (const Cell& cell : row.cells) {
        // A space moves the next cell on but gets no entry. A repeated name replaces the earlier
        // cell here, whereas `addCellInfo` throws. `height_` is still the top of this row, so it
        // may grow only after the loop.
        if (cell.name != GUIDesigner::SPACE)
            cells_[cell.name] = { x, height_, cell.width, row.height };
        x += cell.width;
    }
    width_ = std::max(width_, x);
    height_ += row.height;
}

void GUIGrid::addCellInfo(const std::string& name, const base::Rectangle& rect)
{
    if (!cells_.emplace(name, rect).second)
        throw std::invalid_argument("there is a cell " + name + " already");
}

void GUIGrid::merge(const GUIGrid& structure)
{
    for (const auto& [name, rect] : structure.cells_)
        addCellInfo(name, rect);
}

double GUIGrid::top() const
{
    // For a stage height of 600, a grid of 200 and paddings of 40 and 20, `room` is 380. The top
    // is then 40, 210 or 380 for top, middle and bottom.
    const double room = display::Stage::current().height() - height_ - bottomPadding_;
    switch (dock_) {
    case Dock::middle:
        return (room - topPadding_) / 2 + topPadding_;
    case Dock::bottom:
        return room;
    default:
        return topPadding_;
    }
}

std::optional<base::Rectangle> GUIGrid::get(const std::string& name) const
{
    const auto found = cells_.find(name);
    return found == cells_.end() ? std::nullopt : std::optional(found->second);
}

base::Point GUIGrid::getPoint(const std::string& name) const
{
    // Going through `getRect` adds the dock's shift and throws for an unknown name, where `get`
    // returns nothing.
    const base::Rectangle rect = getRect({ name });
    return { rect.x, rect.y };
}

base::Rectangle GUIGrid::getRect(const AreaNames& names, const Insets& padding) const
{
    std::optional<base::Rectangle> box;
    for (const std::string& name : names) {
        auto cell = get(name);
        if (!cell)
            throw std::invalid_argument("No such label: " + name);
        // `get` returned a copy, so the shift does not reach the stored cell.
        cell->y += top();
        box = box ? box->united(*cell) : *cell;
    }
    // Without names the box is that of all rows.
    return padded(box.value_or(base::Rectangle { 0, top(), width_, height_ }), padding);
}

Insets GUIGrid::getPaddingWithPercent(const AreaNames& names, double hFrom, double hTo, double vFrom, double vTo) const
{
    const base::Rectangle rect = getRect(names);
    // For a width of 200, shares of 0.25 and 0.75 give 50 on the left and 50 on the right.
    return { rect.width * hFrom, rect.height * vFrom, rect.width * (1 - hTo), rect.height * (1 - vTo) };
}

void GUIGrid::setPointTo(display::Node& node, const std::string& name, const Insets& padding) const
{
    const base::Point point = getPoint(name);
    // Only the left and top paddings count, since the size is not touched.
    node.setPosition(point.x + padding.left, point.y + padding.top);
}

void GUIGrid::setSizeTo(display::Node& node, const AreaNames& names, const Insets& padding) const
{
    const base::Rectangle rect = getRect(names, padding);
    node.setWidth(rect.width);
    node.setHeight(rect.height);
}

void GUIGrid::setRectTo(display::Node& node, const AreaNames& names, const Insets& padding) const
{
    const base::Rectangle rect = getRect(names, padding);
    node.setPosition(rect.x, rect.y);
    setSizeTo(node, names, padding);
}

std::shared_ptr<widgets::Control> GUIGrid::createSprite(
    const std::vector<std::shared_ptr<display::Node>>& children, std::shared_ptr<widgets::Control> sprite) const
{
    if (!sprite)
        sprite = std::make_shared<widgets::Control>();
    sprite->setWidth(width_);
    sprite->setHeight(height_);
    for (const auto& child : children)
        sprite->addChild(child);
    return sprite;
}

std::shared_ptr<display::Node> GUIGrid::createBackground(std::shared_ptr<display::Node> background, const Insets& padding) const
{
    // Counted from the grid's own corner, without `top()`, unlike `getRect`.
    const base::Rectangle rect = padded({ 0, 0, width_, height_ }, padding);
    background->setPosition(rect.x, rect.y);
    background->setWidth(rect.width);
    background->setHeight(rect.height);
    return background;
}

} // namespace layout
