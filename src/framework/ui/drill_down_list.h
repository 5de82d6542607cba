#pragma once

#include "widgets/list.h"

namespace ui {

/// A list with two arrows that turn its pages, or scroll it by what is seen.
class DrillDownList : public widgets::List {
public:
    /// Gives the arrows this size. Only buttons can be pressed; other nodes are just shown. Without arrows it is a plain
    /// list.
    explicit DrillDownList(std::shared_ptr<display::Node> preIcon = {}, std::shared_ptr<display::Node> nextIcon = {}, double width = 100,
        double height = 100);

    display::Node* preIcon() const { return preIcon_.get(); }
    display::Node* nextIcon() const { return nextIcon_.get(); }

    void setStyle(widgets::Direction direction);
    bool isHorizontal() const { return horizontalScrollPolicy() != Policy::off; }
    bool isVertical() const { return !isHorizontal() && verticalScrollPolicy() != Policy::off; }

    /// How much stays in sight when an arrow scrolls a list without pages.
    void setScrollGap(double value) { scrollGap_ = value; }
    /// Whether an arrow is hidden at the end to which it points.
    void setAutoHideIcon(bool value) { change(autoHideIcon_, value); }
    /// Whether the arrows stand on the edges past which they lead, moved outwards and along them by the offsets.
    void setAutoIconPosition(bool value) { change(autoIconPosition_, value); }
    void setIconOffset(double x, double y) { change(iconOffset_, base::Point { x, y }); }
    /// Whether turning a page selects the item of that number.
    void setAutoSelection(bool value) { autoSelection_ = value; }
    /// Whether the pages go round, so that both arrows stay.
    void setLoop(bool value) { change(isLoop_, value); }

    void setEnabled(bool value) override;
    /// Whether all entries are enabled. Their rows show it when they are refreshed next.
    bool isListItemEnable() const { return isListItemEnable_; }
    void setListItemEnable(bool value);

    /// Scrolls to the chosen row. False if it is in sight already, or if there is none.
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
