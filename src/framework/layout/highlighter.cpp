#include "layout/highlighter.h"

#include "display/stage.h"

namespace layout {

namespace {

    std::string nameOr(std::string name, const char* standard)
    {
        return name.empty() ? standard : name;
    }

} // namespace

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
    return Highlighter([=, name = nameOr(std::move(name), Highlight::TOP_DOCK)](GUIDesigner& designer) { designer.buildStructure({ { height, { { name } } }, {} }, {}, resize); });
}

Highlighter Highlighter::bottomDock(double height, std::string name, std::optional<Insets> resize)
{
    return Highlighter([=, name = nameOr(std::move(name), Highlight::BOTTOM_DOCK)](GUIDesigner& designer) { designer.buildStructure({ {}, { height, { { name } } } }, {}, resize); });
}

Highlighter Highlighter::content(std::string name, std::optional<Insets> resize)
{
    return Highlighter([=, name = nameOr(std::move(name), Highlight::CONTENT)](GUIDesigner& designer) { designer.setContent(name, resize); });
}

} // namespace layout
