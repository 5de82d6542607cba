#include "boxes/screen_assistant.h"

namespace boxes {

layout::GUIGrid ScreenAssistant::buildVerticalStructure(const Structure& structure, double paddingLeft, double paddingRight)
{
    const auto row = [&](double height, const std::string& name) {
        return layout::GUIGrid::buildEvenObjectWidthRow(height, paddingLeft, paddingRight, 0, { name });
    };
    std::vector<layout::Row> rows;
    if (structure.titleHeight > 0)
        rows.push_back(row(structure.titleHeight, "title"));
    for (const std::string& name : structure.menuLabels) {
        rows.push_back(row(structure.height, name));
        rows.push_back(layout::GUIGrid::buildEmptyRow(structure.verticalGap));
    }
    if (structure.finalRow)
        rows.push_back(*structure.finalRow);
    return layout::GUIGrid(rows, structure.dock, structure.topPadding);
}

void ScreenAssistant::shiftPivotToCenter(display::Node& object)
{
    shiftPivot(object, object.width() / object.scaleX() / 2 - object.pivotX(), object.height() / object.scaleY() / 2 - object.pivotY());
}

void ScreenAssistant::shiftPivot(display::Node& object, double diffX, double diffY)
{
    object.setPosition(object.x() + diffX * object.scaleX(), object.y() + diffY * object.scaleY());
    object.setPivot({ object.pivotX() + diffX, object.pivotY() + diffY });
}

} // namespace boxes
