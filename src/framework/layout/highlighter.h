#pragma once

#include "layout/gui_designer.h"

namespace layout {

/// The regions of a screen's or box's template.
struct Highlight {
    static constexpr const char* LEFT_DOCK = "LEFT_DOCK";
    static constexpr const char* RIGHT_DOCK = "RIGHT_DOCK";
    static constexpr const char* TOP_DOCK = "TOP_DOCK";
    static constexpr const char* BOTTOM_DOCK = "BOTTOM_DOCK";
    static constexpr const char* CONTENT = "CONTENT";
    static constexpr const char* BACKGROUND = "BACKGROUND";
    static constexpr const char* FOREGROUND = "FOREGROUND";
    static constexpr const char* TITLE = "TITLE";
    static constexpr const char* RESPONSE_AREA = "RESPONSE_AREA";
};

/// Defines named areas in the designer of a template. Each struct below only adds a constructor for one kind of area,
/// and can therefore be stored as a plain `Highlighter`.
class Highlighter {
public:
    explicit Highlighter(std::function<void(GUIDesigner&)> build)
        : build_(std::move(build))
    {
    }

    void buildTo(GUIDesigner& designer) const { build_(designer); }

private:
    std::function<void(GUIDesigner&)> build_;
};

/// Gives the name to the whole stage, even where it lies outside the bounds of the designer.
struct ScreenHighlighter : Highlighter {
    explicit ScreenHighlighter(std::string name);
};
/// Gives the name to everything within the bounds of the designer.
struct AreaHighlighter : Highlighter {
    explicit AreaHighlighter(std::string name, std::optional<Insets> resize = {});
};
/// Names a strip along the top. Without a name it is called TOP_DOCK.
struct TopDockHighlighter : Highlighter {
    explicit TopDockHighlighter(double height, std::string_view name = {}, std::optional<Insets> resize = {});
};
/// Names a strip along the bottom. Without a name it is called BOTTOM_DOCK.
struct BottomDockHighlighter : Highlighter {
    explicit BottomDockHighlighter(double height, std::string_view name = {}, std::optional<Insets> resize = {});
};
/// Names the area that the other highlighters leave free. Use this one last, since areas that are named later take nothing
/// away from the content. Without a name it is called CONTENT.
struct ContentHighlighter : Highlighter {
    explicit ContentHighlighter(std::string_view name = {}, std::optional<Insets> resize = {});
};

/// The highlighters of a template. `buildTo` applies them in the order in which they were added.
class GroupHighlighter {
public:
    void addItem(Highlighter highlighter) { list_.push_back(std::move(highlighter)); }
    void buildTo(GUIDesigner& designer) const
    {
        for (const Highlighter& highlighter : list_)
            highlighter.buildTo(designer);
    }

private:
    std::vector<Highlighter> list_;
};

} // namespace layout
