#pragma once

#include <limits>
#include <string>
#include <vector>

namespace layout {

/// A height or a width that takes an equal share of what the fixed ones leave.
constexpr double SHARE = std::numeric_limits<double>::quiet_NaN();

/// A part of a row. Cells called "SPACE" take room and name nothing.
struct Cell {
    std::string name;
    double width = SHARE;
};

struct Row {
    static constexpr const char* SPACE = "SPACE";

    double height = SHARE;
    std::vector<Cell> cells = {};

    /// Makes a row of cells with the same gap between every two of them, and a space at each end.
    static Row spaced(double height, double leftPadding, double rightPadding, const std::vector<Cell>& cells, double gap = SHARE);
    /// Makes a row of cells of one width, with a gap between every two of them. The last name must differ from all others,
    /// or a gap is missing.
    static Row equal(
        double height, double leftPadding, double rightPadding, double gap, const std::vector<std::string>& names, double width = SHARE);
};

} // namespace layout
