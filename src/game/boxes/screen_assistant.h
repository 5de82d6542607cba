#pragma once

#include "layout/gui_grid.h"

namespace boxes {

/// Builds the grid of a box, rows below each other, and places things into its cells.
class ScreenAssistant {
public:
    struct Structure {
        double titleHeight = 0; // with 0 there is no title
        std::vector<std::string> menuLabels = {}; // the names of the menu rows
        std::optional<layout::Row> finalRow = {};
        double height = 55; // the height of each menu row
        double verticalGap = 10; // the gap below each menu row
        layout::GUIGrid::Dock dock = layout::GUIGrid::Dock::top;
        double topPadding = 0;
    };
    /// Makes a grid as wide as the stage minus the paddings.
    static layout::GUIGrid buildVerticalStructure(const Structure& structure, double paddingLeft = 10, double paddingRight = 10);
    static layout::GUIGrid buildMenuStructure(const Structure& structure, double padding = 10)
    {
        return buildVerticalStructure(structure, padding, padding);
    }
    static layout::GUIGrid buildBoxStructure(const Structure& structure, double padding = 100)
    {
        return buildVerticalStructure(structure, 0, padding);
    }

    explicit ScreenAssistant(layout::GUIGrid structure)
        : structure_(std::move(structure))
    {
    }

    layout::GUIGrid& structure() { return structure_; }
    const layout::GUIGrid& structure() const { return structure_; }

    /// Adds a child that fills cells.
    template <class Child>
    Child& addChild(
        display::Container& sprite, const layout::AreaNames& cellNames, std::shared_ptr<Child> object, const layout::Insets& padding = {}) const
    {
        structure_.setRectTo(*object, cellNames, padding);
        return sprite.addChild(std::move(object));
    }
    /// Adds a child that fills a part of the cells, given in shares of their size. Shares below 0 or above 1 reach beyond the
    /// cells.
    template <class Child>
    Child& addChildWithPercent(display::Container& sprite, const layout::AreaNames& cellNames, std::shared_ptr<Child> object, double hFrom = 0,
        double hTo = 1, double vFrom = 0, double vTo = 1) const
    {
        return addChild(sprite, cellNames, std::move(object), structure_.getPaddingWithPercent(cellNames, hFrom, hTo, vFrom, vTo));
    }
    /// Adds a child at the top left corner of a cell. The child keeps its size.
    template <class Child>
    Child& addChildWithPoint(
        display::Container& sprite, const std::string& cellName, std::shared_ptr<Child> object, const layout::Insets& padding = {}) const
    {
        structure_.setPointTo(*object, cellName, padding);
        return sprite.addChild(std::move(object));
    }
    /// Adds a child that fills cells, except for `offsetX` units at the left and `offsetY` units at the top.
    template <class Child>
    Child& addChildWithOffset(display::Container& sprite, const layout::AreaNames& cellNames, std::shared_ptr<Child> object, double offsetX = 0,
        double offsetY = 0) const
    {
        return addChild(sprite, cellNames, std::move(object), layout::GUIGrid::getPaddingWithOffset(offsetX, offsetY));
    }
    /// Adds a background under the whole grid.
    display::Node& addBackground(
        display::Container& sprite, std::shared_ptr<display::Node> displayObject, const layout::Insets& padding = {}) const
    {
        return sprite.addChildAt(structure_.createBackground(std::move(displayObject), padding), 0);
    }

    /// Makes the object turn and scale about its middle, without moving it.
    static void shiftPivotToCenter(display::Node& object);
    static void shiftPivot(display::Node& object, double diffX = 0, double diffY = 0);

private:
    layout::GUIGrid structure_;
};

} // namespace boxes
