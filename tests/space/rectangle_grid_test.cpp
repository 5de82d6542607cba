#include "display/quad.h"
#include "space/rectangle_grid.h"

using base::Rectangle;
using space::RectangleGrid;

TEST(RectangleGrid, CutsItsAreaIntoCells)
{
    RectangleGrid grid(64, 64, { 0, 0, 650, 128 });
    EXPECT_EQ(grid.numColumn(), 11);
    grid.setAutoCeiling(false);
    EXPECT_EQ(grid.numColumn(), 10);
    EXPECT_EQ(grid.getLastRowRect(1, 1), (Rectangle { 64, 64, 512, 64 }));
    grid.setFillRect({ 0, 0, 640, 128 });
    EXPECT_EQ(grid.getBorderRect(1), (Rectangle { -64, -64, 768, 256 }));
    EXPECT_EQ(grid.getCellRect(1, 2), (Rectangle { 128, 64, 64, 64 }));
    EXPECT_EQ(grid.getLastRowRect(0, 0, Rectangle { 10, 20, 1, 1 }), (Rectangle { 10, 84, 640, 64 }));
    display::Quad quad;
    grid.setRectTo(1, 2, quad, 5);
    EXPECT_EQ(quad.bounds(), (Rectangle { 133, 64, 64, 64 }));
    grid.setFillRectFromColumnAndRow(10, 20, 3, 2);
    EXPECT_EQ(grid.fillRect(), (Rectangle { 10, 20, 192, 128 }));
    EXPECT_EQ(RectangleGrid(0, 0, { 0, 0, 5, 5 }).numColumn(), 0);
}

TEST(RectangleGrid, WalksFromWhereARectangleStarts)
{
    const RectangleGrid grid(64, 64, { 0, 0, 256, 128 });
    std::string cells;
    grid.forEachCellWithinRect(
        { 128, -3, 10, 10 }, [&](int row, int column) { cells += std::to_string(row) + std::to_string(column) + " "; });
    EXPECT_EQ(cells, "02 03 12 13 ");
}
