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

/// Names one standard area of a template in its designer. The content comes last and takes what the others leave.
class Highlighter {
public:
    /// The whole stage, whatever the bounds are.
    static Highlighter screen(std::string name);
    /// The bounds.
    static Highlighter area(std::string name, std::optional<Insets> resize = {});
    /// A strip along the top or the bottom; a height of SHARE takes half. Without a name it is called TOP_DOCK or BOTTOM_DOCK.
    static Highlighter topDock(double height, std::string name = {}, std::optional<Insets> resize = {});
    static Highlighter bottomDock(double height, std::string name = {}, std::optional<Insets> resize = {});
    /// What is left, which nothing takes away afterwards. Without a name it is called CONTENT.
    static Highlighter content(std::string name = {}, std::optional<Insets> resize = {});

    void buildTo(GUIDesigner& designer) const { build_(designer); }

private:
    explicit Highlighter(std::function<void(GUIDesigner&)> build)
        : build_(std::move(build))
    {
    }

    std::function<void(GUIDesigner&)> build_;
};

/// The areas of a whole frame, named in the order in which they were added.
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
