/*
 * Each constructor wraps one kind of area in a function that the base class keeps. The designer is
 * touched only when `buildTo` runs that function, so the captures hold copies of the arguments.
 */
#include "layout/highlighter.h"

#include "base/text.h"
#include "display/stage.h"

namespace layout {

ScreenHighlighter::ScreenHighlighter(std::string name)
    : Highlighter([name = std::move(name)](GUIDesigner& designer) {
        // The stage is measured when the area is built, not when the highlighter is made.
        const display::Stage& stage = display::Stage::current();
        designer.set(name, wholeUnits({ 0, 0, stage.width(), stage.height() }));
    })
{
}

// One row with one cell, both taking the whole room, covers the plan.
AreaHighlighter::AreaHighlighter(std::string name, std::optional<Insets> resize)
    : Highlighter([=](GUIDesigner& designer) { designer.buildStructure({ { SHARE, { { name } } } }, {}, resize); })
{
}

TopDockHighlighter::TopDockHighlighter(double height, std::string_view name, std::optional<Insets> resize)
    : Highlighter([=, name = base::textOr(name, Highlight::TOP_DOCK)](GUIDesigner& designer) {
        designer.buildStructure({ { height, { { name } } }, {} }, {}, resize);
    })
{
}

BottomDockHighlighter::BottomDockHighlighter(double height, std::string_view name, std::optional<Insets> resize)
    : Highlighter([=, name = base::textOr(name, Highlight::BOTTOM_DOCK)](GUIDesigner& designer) {
        // The unnamed row comes first and pushes the strip to the bottom.
        designer.buildStructure({ {}, { height, { { name } } } }, {}, resize);
    })
{
}

ContentHighlighter::ContentHighlighter(std::string_view name, std::optional<Insets> resize)
    : Highlighter([=, name = base::textOr(name, Highlight::CONTENT)](GUIDesigner& designer) { designer.setContent(name, resize); })
{
}

} // namespace layout
