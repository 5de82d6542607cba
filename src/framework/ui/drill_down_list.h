#pragma once

#include "widgets/list.h"

namespace ui {

/// A list with two arrows that turn its pages or, without pages, scroll it by about its visible size.
class DrillDownList : public widgets::List {
public:
    /// `width` and `height` are the size of each arrow. Only buttons can be pressed; other nodes are just shown. Without
    /// arrows, this is a plain list.
    explicit DrillDownList(std::shared_ptr<display::Node> preIcon = {}, std::shared_ptr<display::Node> nextIcon = {}, double width = 100,
        double height = 100);

    display::Node* preIcon() const { return preIcon_.get(); }
    display::Node* nextIcon() const { return nextIcon_.get(); }

    void setStyle(widgets::Direction direction);
    bool isHorizontal() const { return horizontalScrollPolicy() != Policy::off; }
    bool isVertical() const { return !isHorizontal() && verticalScrollPolicy() != Policy::off; }

    /// How much stays in sight when an arrow scrolls a list without pages.
    void setScrollGap(double value) { scrollGap_ = value; }
    /// Whether an arrow is hidden when the list is scrolled to the end at which the arrow points.
    void setAutoHideIcon(bool value) { change(autoHideIcon_, value); }
    /// Whether each arrow is placed on the edge of the list at which it points.
    void setAutoIconPosition(bool value) { change(autoIconPosition_, value); }
    /// Moves the arrows that are placed on the edges. In the direction in which the list scrolls, a positive offset moves
    /// both arrows outwards.
    void setIconOffset(double x, double y) { change(iconOffset_, base::Point { x, y }); }
    /// Whether turning to a page selects the item with the same index.
    void setAutoSelection(bool value) { autoSelection_ = value; }
    /// Whether both arrows are also shown on the first and the last page. `nextIcon` then leads from the last page to the
    /// first, and `preIcon` from the first to the last.
    void setLoop(bool value) { change(isLoop_, value); }

    void setEnabled(bool value) override;
    /// Whether all entries are enabled. A row shows a change only when it next loads its entry.
    bool isListItemEnable() const { return isListItemEnable_; }
    void setListItemEnable(bool value);

    /// Scrolls to the selected row. Returns false if the row is already in sight, or if none is selected.
    bool scrollToChoice();
    void scrollToPageIndex(int horizontalPageIndex, int verticalPageIndex, double seconds = 0.5);

protected:
    void refresh() override;

private:
    enum class Step {
        back,
        on
    };
    void turn(Step step);
    void refreshIcons();
    void placeIcons();
    void raise(const std::shared_ptr<display::Node>& icon);

    std::shared_ptr<display::Node> preIcon_;
    std::shared_ptr<display::Node> nextIcon_;
    double scrollGap_ = 50;
    base::Point iconOffset_;
    bool autoHideIcon_ = true;
    bool autoIconPosition_ = false;
    bool autoSelection_ = false;
    bool isLoop_ = false;
    bool isListItemEnable_ = true;
    base::Connection scrolling_;
};

} // namespace ui
