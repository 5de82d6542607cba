#pragma once

#include "layout/gui_designer.h"
#include "widgets/control.h"

namespace layout {

/// Rows of named cells below each other, with fixed sizes. Unlike in `GUIDesigner`, nothing is rounded.
class GUIGrid {
public:
    enum class Dock {
        top,
        middle,
        bottom
    };

    explicit GUIGrid(const std::vector<Row>& rows = {}, Dock dock = Dock::top, double topPadding = 0, double bottomPadding = 0);

    /// Makes a row of cells that are spread over the stage with equal gaps. The last cell ends at the right padding.
    static Row buildEvenGapRow(double height, double leftPadding, double rightPadding, const std::vector<Cell>& cells);
    /// Makes a row of equally wide cells that fill the stage between the paddings.
    static Row buildEvenObjectWidthRow(
        double height, double leftPadding, double rightPadding, double gap, const std::vector<std::string>& names);
    /// Makes a gap. If `name` is given, a cell without width marks its place.
    static Row buildEmptyRow(double height, const std::string& name = {});

    void addRowInfo(const Row& row);
    /// Adds a cell. Throws for a name that is there already.
    void addCellInfo(const std::string& name, const base::Rectangle& rect);
    void merge(const GUIGrid& structure);

    double width() const { return width_; }
    double height() const { return height_; }
    void setDock(Dock value) { dock_ = value; }

    /// The place of a cell, counted from the top left of the grid; none if there is no cell of that name.
    std::optional<base::Rectangle> get(const std::string& name) const;
    /// The top left corner of a cell on the stage.
    base::Point getPoint(const std::string& name) const;
    /// The box around the cells on the stage.
    base::Rectangle getRect(const AreaNames& names, const Insets& padding = {}) const;
    /// The padding that leaves only a part of the cells, given in shares of their size: `hFrom` 0.25 and `hTo` 0.75 leave
    /// the middle half of the width. Shares below 0 or above 1 reach beyond the cells.
    Insets getPaddingWithPercent(const AreaNames& names, double hFrom = 0, double hTo = 1, double vFrom = 0, double vTo = 1) const;

    /// Makes a padding that moves only the top left corner.
    static Insets getPaddingWithOffset(double x, double y) { return { x, y, 0, 0 }; }

    void setPointTo(display::Node& node, const std::string& name, const Insets& padding = {}) const;
    void setSizeTo(display::Node& node, const AreaNames& names, const Insets& padding = {}) const;
    void setRectTo(display::Node& node, const AreaNames& names, const Insets& padding = {}) const;

    /// Makes a control that holds the nodes and is as large as the grid.
    std::shared_ptr<widgets::Control> createSprite(
        const std::vector<std::shared_ptr<display::Node>>& children, std::shared_ptr<widgets::Control> sprite = nullptr) const;
    /// Makes the picture as large as the grid without the padding, and returns it.
    std::shared_ptr<display::Node> createBackground(std::shared_ptr<display::Node> background, const Insets& padding = {}) const;

private:
    double top() const;

    std::map<std::string, base::Rectangle> cells_;
    double width_ = 0;
    double height_ = 0;
    Dock dock_;
    double topPadding_;
    double bottomPadding_;
};

} // namespace layout
