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
        return other.x >= rect.x && other.x < rect.right() && other.y >= rect.y && other.y < rect.bottom()
            && other.right() > rect.x && other.right() <= rect.right() && other.bottom() > rect.y && other.bottom() <= rect.bottom();
    }

    /// Turns given sizes and shares into lengths that fill the room.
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
            if (shares > 0)
                share_ = (room - fixed) / shares;
            else if (sizes == Sizes::inProportion)
                ratio_ = room / fixed;
        }

        double operator()(double length) const { return std::isnan(length) ? share_ : length * ratio_; }

    private:
        double share_ = 0;
        double ratio_ = 1;
    };

    /// Puts gaps between equal parts. A single part stands between two gaps.
    template <class Part>
    std::vector<Part> split(
        const std::string& name, int amount, double gap, const std::function<Part(const std::string& name)>& part, const Part& space)
    {
        std::vector<Part> parts;
        if (amount == 1)
            return { space, part(name + "_0"), space };
        for (int i = 0; i < std::max(amount, amount == 0 ? 1 : 0); ++i) {
            if (i > 0 && gap != 0)
                parts.push_back(space);
            parts.push_back(part(name + "_" + std::to_string(i)));
        }
        return parts;
    }

} // namespace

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

GUIDesigner& GUIDesigner::set(const std::string& name, const base::Rectangle& rect, const std::optional<Insets>& resize)
{
    if (has(name))
        throw std::invalid_argument("Duplicate gui designer name: " + name);
    const base::Rectangle area = resized(rect, resize);
    areas_[name] = area;
    if (!isContentLocked_ && area != content_ && !covers(area, content_))
        makeRoomFor(area);
    return *this;
}

GUIDesigner& GUIDesigner::setContent(const std::string& name, const std::optional<Insets>& resize)
{
    const base::Rectangle rest = resized(content_, resize);
    isContentLocked_ = true;
    set(name, rest);
    content_ = rest;
    return *this;
}

void GUIDesigner::makeRoomFor(const base::Rectangle& area)
{
    const double centerX = bounds_.x + bounds_.width / 2;
    const double centerY = bounds_.y + bounds_.height / 2;
    if (!area.contains({ centerX, area.y })) {
        if (area.x + area.width / 2 < centerX) {
            const double taken = std::max(0.0, area.right() - content_.x);
            content_.x += taken;
            content_.width -= taken;
        } else {
            content_.width -= std::max(0.0, content_.right() - area.x);
        }
    }
    if (!area.contains({ area.x, centerY })) {
        if (area.y + area.height / 2 < centerY) {
            const double taken = std::max(0.0, area.bottom() - content_.y);
            content_.y += taken;
            content_.height -= taken;
        } else {
            content_.height -= std::max(0.0, content_.bottom() - area.y);
        }
    }
}

GUIDesigner& GUIDesigner::buildStructure(
    const std::vector<Row>& rows, const AreaNames& names, const std::optional<Insets>& resize, Sizes sizes)
{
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
        if (cell.name != SPACE)
            set(cell.name, { x, y, width, height });
        x += width;
    }
    return *this;
}

GUIDesigner& GUIDesigner::splitVertical(const std::string& name, int amount, double height, double gap, const AreaNames& names,
    const std::optional<Insets>& resize, Sizes sizes)
{
    return buildStructure(split<Row>(
                              name, amount, gap, [height](const std::string& name) { return Row { height, { { name } } }; }, Row { gap }),
        names, resize, sizes);
}

GUIDesigner& GUIDesigner::splitHorizontal(
    const std::string& name, int amount, double width, double gap, const AreaNames& names, const std::optional<Insets>& resize, Sizes sizes)
{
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
    for (const auto& [name, rect] : structure.areas_)
        set(name, rect);
    return *this;
}

Row GUIDesigner::buildEvenGapRow(double height, double leftPadding, double rightPadding, const std::vector<Cell>& cells)
{
    Row row { height };
    if (leftPadding != 0)
        row.cells.push_back({ SPACE, leftPadding });
    for (std::size_t i = 0; i < cells.size(); ++i) {
        if (i > 0)
            row.cells.push_back({ SPACE });
        row.cells.push_back(cells[i]);
    }
    if (rightPadding != 0)
        row.cells.push_back({ SPACE, rightPadding });
    return row;
}

Row GUIDesigner::buildEvenObjectWidthRow(
    double height, double leftPadding, double rightPadding, double gap, const std::vector<std::string>& names)
{
    Row row { height };
    if (leftPadding != 0)
        row.cells.push_back({ SPACE, leftPadding });
    for (const std::string& name : names) {
        row.cells.push_back({ name });
        if (gap != 0 && name != names.back())
            row.cells.push_back({ SPACE, gap });
    }
    if (rightPadding != 0)
        row.cells.push_back({ SPACE, rightPadding });
    return row;
}

base::Rectangle GUIDesigner::getRect(const AreaNames& names, const std::optional<Insets>& resize) const
{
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
        box = box ? box->united(area) : area;
    }
    return resized(*box, resize);
}

Insets GUIDesigner::getResizeWithRatio(const AreaNames& names, double hStart, double hEnd, double vStart, double vEnd) const
{
    const base::Rectangle rect = getRect(names);
    return { rect.width * hStart, rect.height * vStart, rect.width * (1 - hEnd), rect.height * (1 - vEnd) };
}

void GUIDesigner::place(display::Node& node, const AreaNames& names, const std::optional<Insets>& resize) const
{
    const base::Rectangle rect = resized(wholeUnits(getRect(names)), resize);
    node.setPosition(rect.x, rect.y);
    node.setWidth(rect.width);
    node.setHeight(rect.height);
}

base::Point GUIDesigner::alignedPosition(base::Point size, base::Point before, const AreaNames& names, std::uint32_t border, double gap,
    const std::optional<Insets>& resize) const
{
    const base::Rectangle rect = getRect(names, resize);
    base::Point place = before;
    if (border & Border::LEFT)
        place.x = rect.x + gap;
    else if (border & Border::CENTER)
        place.x = rect.x + (rect.width - size.x) / 2;
    else if (border & Border::RIGHT)
        place.x = rect.right() - size.x - gap;
    if (border & Border::TOP)
        place.y = rect.y + gap;
    else if (border & Border::MIDDLE)
        place.y = rect.y + (rect.height - size.y) / 2;
    else if (border & Border::BOTTOM)
        place.y = rect.bottom() - size.y - gap;
    return place;
}

void GUIDesigner::align(
    display::Node& node, const AreaNames& names, std::uint32_t border, double gap, const std::optional<Insets>& resize) const
{
    const base::Point place = alignedPosition({ node.width(), node.height() }, { node.x(), node.y() }, names, border, gap, resize);
    node.setPosition(place.x, place.y);
}

void GUIDesigner::alignMultiple(const std::vector<display::Node*>& nodes, const AreaNames& names, widgets::Direction direction,
    std::uint32_t border, double gap, const std::optional<Insets>& resize) const
{
    const bool isAcross = direction == widgets::Direction::horizontal;
    const double signX = (border & Border::RIGHT) && !(border & Border::LEFT) ? -1 : 1;
    const double signY = (border & Border::BOTTOM) && !(border & Border::TOP) ? -1 : 1;
    double run = 0;
    const display::Node* first = nullptr;
    for (display::Node* node : nodes) {
        if (!node)
            continue;
        if (!first)
            first = node;
        align(*node, names, border, 0, resize);
        isAcross ? node->setX(node->x() + signX * run) : node->setY(node->y() + signY * run);
        if (node->width() == 0 || node->height() == 0) {
            base::log("[WARNING] Need to set the size of object before align.");
            continue;
        }
        run += (isAcross ? node->width() : node->height()) + gap;
    }
    if (!first || !(border & (isAcross ? Border::CENTER : Border::MIDDLE)))
        return;
    const double shift = (run - (isAcross ? first->width() : first->height()) - gap) / 2;
    for (display::Node* node : nodes) {
        if (node)
            isAcross ? node->setX(node->x() - shift) : node->setY(node->y() - shift);
    }
}

void GUIDesigner::fit(
    display::Node& node, const AreaNames& names, Fit fit, double maxWidth, double maxHeight, const std::optional<Insets>& resize) const
{
    const base::Rectangle rect = getRect(names, resize);
    if (std::isnan(maxWidth) && std::isnan(maxHeight)) {
        maxWidth = rect.width;
        maxHeight = rect.height;
    }
    const bool covers = fit == Fit::cover;
    const double missing = covers ? 0 : std::numeric_limits<double>::max();
    const double across = std::isnan(maxWidth) ? missing : maxWidth / node.width();
    const double down = std::isnan(maxHeight) ? missing : maxHeight / node.height();
    node.setScale(covers ? std::max(across, down) : std::min(across, down));
    if (covers)
        return node.setPosition(rect.x, rect.y);
    const base::Point size = widgets::measure(node);
    node.setPosition(rect.x + (rect.width - size.x) / 2, rect.y + (rect.height - size.y) / 2);
}

void GUIDesigner::setRatio(display::Node& node, double hStart, double hEnd, double vStart, double vEnd)
{
    const double width = node.width();
    const double height = node.height();
    node.setPosition(node.x() + width * hStart, node.y() + height * vStart);
    node.setWidth(width * (hEnd - hStart));
    node.setHeight(height * (vEnd - vStart));
}

} // namespace layout
