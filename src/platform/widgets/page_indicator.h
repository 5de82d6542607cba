#pragma once

#include "widgets/align.h"
#include "widgets/list.h"

namespace widgets {

/// Shows a symbol for each page and marks the current page. A tap on either side of the marked symbol turns the page. An
/// indicator that is bound to a list turns the pages of that list, and follows when it is scrolled.
class PageIndicator : public Control {
public:
    using SymbolFactory = std::function<std::shared_ptr<display::Node>()>;

    std::type_index styleClass() const override { return typeid(PageIndicator); }

    int pageCount() const { return pageCount_; }
    void setPageCount(int value) { change(pageCount_, value); }
    int selectedIndex() const { return selectedIndex_; }
    void setSelectedIndex(int value);
    base::Signal<> changed;

    void setSymbolFactories(SymbolFactory normal, SymbolFactory selected);
    void setGap(double value) { change(gap_, value); }
    void setPadding(const Padding& value) { change(padding_, value); }

    std::function<std::shared_ptr<TiledLayout>()> tiledRowsLayoutFactory = [] { return std::make_shared<TiledRowsLayout>(); };
    std::function<std::shared_ptr<TiledLayout>()> tiledColumnsLayoutFactory = [] { return std::make_shared<TiledColumnsLayout>(); };
    /// Makes a layout for a list with pages. `layoutDirection` decides whether the tiles form rows or columns, and
    /// `scrollDirection` whether the pages lie beside or below each other. For a list that will be bound to this indicator,
    /// both must be the same: the indicator looks for pages only in `layoutDirection`.
    std::shared_ptr<TiledLayout> createLayout(
        Direction layoutDirection = Direction::horizontal, Direction scrollDirection = Direction::horizontal);
    /// Connects the indicator to a list, which must already have its layout. The list then snaps to pages. Its
    /// pages are counted only once, after its first layout.
    void bindTo(List& list);

protected:
    void refresh() override;
    void onTouch(display::TouchEvent& event) override;

private:
    void countPages();
    void followList();
    void turnList();

    int pageCount_ = 1;
    int selectedIndex_ = 0;
    SymbolFactory normal_;
    SymbolFactory selected_;
    double gap_ = 0;
    Padding padding_;

    base::Link<List> list_;
    std::optional<Direction> layoutDirection_;
    bool isFollowing_ = false; // the index is just being taken from the list
    std::vector<base::Connection> bound_;
};

} // namespace widgets
