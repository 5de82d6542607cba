#pragma once

#include "display/touch.h"
#include "tween/timeline.h"
#include "widgets/button.h"
#include "widgets/fading_edges.h"
#include "widgets/layout.h"

#include <optional>

namespace widgets {

/// Shows a part of content that may be larger than the scroller. A finger drags the content or throws it, and the mouse
/// wheel scrolls it. The content never comes to rest beyond its ends. If it snaps to pages, it comes to rest on a whole
/// page.
class Scroller : public Control {
public:
    enum class Policy {
        automatic, // only if the content is too large
        on,
        off
    };
    enum class Bars {
        none,
        floating, // only while it scrolls
        fixed // whenever the content is too large; they are drawn over it and can be dragged
    };

    /// The style name of the thumbs of its scroll bars. Each thumb is a button.
    static constexpr const char* SCROLL_BAR_THUMB = "scroll-bar-thumb";

    Scroller();

    Policy horizontalScrollPolicy() const { return horizontalPolicy_; }
    void setHorizontalScrollPolicy(Policy value) { change(horizontalPolicy_, value); }
    Policy verticalScrollPolicy() const { return verticalPolicy_; }
    void setVerticalScrollPolicy(Policy value) { change(verticalPolicy_, value); }

    double horizontalScrollPosition() const { return position_.x; }
    double verticalScrollPosition() const { return position_.y; }
    double maxHorizontalScrollPosition() const { return maximum_.x; }
    double maxVerticalScrollPosition() const { return maximum_.y; }
    /// The size of one item, if the content is a list.
    virtual base::Point scrollStep() const { return { 10, 10 }; }
    bool isScrolling() const { return isDragging_ || gliding_.isActive(); }
    /// The position at which the content will come to rest.
    base::Point aim() const { return gliding_.isActive() ? goal_ : position_; }

    /// Scrolls to a position, at once or within this many seconds.
    void scrollTo(base::Point position, double seconds = 0);
    void scrollToPage(int horizontalPage, int verticalPage, double seconds = 0.5);
    /// Scrolls until all of this node is visible. Does nothing if the content snaps to pages.
    void scrollIntoSight(const display::Node& node);

    /// Whether the content comes to rest only on whole pages.
    bool snapsToPages() const { return snapsToPages_; }
    void setSnapsToPages(bool value) { change(snapsToPages_, value); }
    int horizontalPageIndex() const { return pageAt(aim().x, pageSize().x); }
    int verticalPageIndex() const { return pageAt(aim().y, pageSize().y); }
    int horizontalPageCount() const { return pageAt(maximum_.x, pageSize().x) + 1; }
    int verticalPageCount() const { return pageAt(maximum_.y, pageSize().y) + 1; }
    /// Whether the content comes to rest only where an item begins. The wheel then moves it by one item.
    void setSnapsToItems(bool value) { snapsToItems_ = value; }
    /// Sets the size of a page; NaN makes it as large as the visible area.
    void setPageSize(double width, double height) { change(pageSize_, base::Point { width, height }); }

    const Padding& padding() const { return padding_; }
    void setPadding(const Padding& value) { change(padding_, value); }
    display::Node* backgroundSkin() const { return backgroundSkin_.get(); }
    void setBackgroundSkin(std::shared_ptr<display::Node> value);
    /// Whether content outside the visible area is hidden.
    bool isClipped() const { return isClipped_; }
    void setClipped(bool value) { change(isClipped_, value); }
    void setScrollBars(Bars value) { change(bars_, value); }
    /// Makes the content fade into this colour at each edge where more can be scrolled into view. Only the first call has
    /// an effect. Content that snaps to pages does not fade.
    void setEdgeColor(std::uint32_t value)
    {
        if (!edges_)
            edges_.emplace(value);
    }

    base::Signal<> scrolled;
    /// Emitted when the content has come to rest.
    base::Signal<> scrollComplete;

protected:
    /// The node that holds what is scrolled.
    display::Container& content() const { return *content_; }
    /// Places the content and returns its size.
    virtual base::Point layOutContent(const Room& room) = 0;
    /// The room that other parts, such as a header, take around the visible area.
    virtual Padding frame() const { return {}; }
    /// Called with the visible part of the content.
    virtual void onSeen(const base::Rectangle&) { }

    base::Point view() const { return view_; }

    void refresh() override;
    void onTouch(display::TouchEvent& event) override;
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    bool canScroll(Policy policy, double maximum) const { return policy != Policy::off && (maximum > 0 || policy == Policy::on); }
    int pageAt(double position, double pageSize) const { return pageSize > 0 ? static_cast<int>(std::lround(position / pageSize)) : 0; }
    base::Point pageSize() const;
    base::Point limited(base::Point position) const;
    void moveTo(base::Point position);
    void press(const display::Touch& touch);
    void follow(base::Point point);
    void dragThumb(base::Point way);
    void letGo();
    void turn(double steps);
    bool isTurnedOn(const display::Node& target) const;
    bool hasMore() const
    {
        return (horizontalPolicy_ != Policy::off && maximum_.x > 0) || (verticalPolicy_ != Policy::off && maximum_.y > 0);
    }
    void rest();
    void placeThumb(std::shared_ptr<Button>& thumb, Direction direction);
    double itemAt(double position, double itemSize, double steps = 0) const;

    std::shared_ptr<display::Container> window_;
    std::shared_ptr<display::Container> content_;
    std::shared_ptr<display::Node> backgroundSkin_;
    std::shared_ptr<Button> horizontalThumb_;
    std::shared_ptr<Button> verticalThumb_;
    base::Point backgroundSize_; // the original size of the background
    Padding padding_;
    Policy horizontalPolicy_ = Policy::automatic;
    Policy verticalPolicy_ = Policy::automatic;
    Bars bars_ = Bars::floating;
    bool isClipped_ = true;
    bool snapsToPages_ = false;
    bool snapsToItems_ = false;
    std::optional<FadingEdges> edges_;

    base::Point view_;
    base::Point position_;
    base::Point maximum_;
    base::Point pageSize_ { std::numeric_limits<double>::quiet_NaN(), std::numeric_limits<double>::quiet_NaN() };

    int touch_ = -1;
    bool isDragging_ = false;
    const Button* heldThumb_ = nullptr; // the thumb that is being dragged, if any
    base::Point touchStart_;
    base::Point positionStart_;
    base::Point speed_; // in units per second
    base::Point lastTouch_;
    double lastTouchTime_ = 0;
    tween::Running gliding_;
    base::Point goal_; // where the gliding ends
    base::Connection wheel_;
    tween::Running fading_; // fades the bars out
};

} // namespace widgets
