#pragma once

#include "widgets/align.h"
#include "widgets/list.h"

namespace widgets {

/// A symbol for each page, one of which is the present one. A tap beside it turns the page. It can make the layout of a
/// list with pages and follow that list, which follows it.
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
    /// Tiles in rows or in columns, whose pages lie beside or below each other.
    std::shared_ptr<TiledLayout> createLayout(
        Direction layoutDirection = Direction::horizontal, Direction scrollDirection = Direction::horizontal);
    /// The list, which has its layout by now, snaps to pages. They are counted once, when it has been laid out first.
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
    bool isFollowing_ = false; // the list has turned by itself
    std::vector<base::Connection> bound_;
};

} // namespace widgets
