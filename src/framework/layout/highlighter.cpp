#include "layout/highlighter.h"

#include "display/stage.h"

namespace layout {

Highlighter Highlighter::screen(std::string name)
{
    return Highlighter([name = std::move(name)](GUIDesigner& designer) {
        const display::Stage& stage = display::Stage::current();
        designer.set(name, wholeUnits({ 0, 0, stage.width(), stage.height() }));
    });
}

Highlighter Highlighter::area(std::string name, std::optional<Insets> resize)
{
    return Highlighter([=](GUIDesigner& designer) { designer.buildStructure({ { SHARE, { { name } } } }, {}, resize); });
}

Highlighter Highlighter::topDock(double height, std::string name, std::optional<Insets> resize)
{
    return Highlighter([=](GUIDesigner& designer) { designer.buildStructure({ { height, { { name } } }, {} }, {}, resize); });
}

Highlighter Highlighter::bottomDock(double height, std::string name, std::optional<Insets> resize)
{
    return Highlighter([=](GUIDesigner& designer) { designer.buildStructure({ {}, { height, { { name } } } }, {}, resize); });
}

Highlighter Highlighter::content(std::string name, std::optional<Insets> resize)
{
    return Highlighter([=](GUIDesigner& designer) { designer.setContent(name, resize); });
}

} // namespace layout
