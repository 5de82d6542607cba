/*
 * Moves content behind a window by finger, wheel, scroll bar or call. `refresh` lays out the
 * content and derives `view_`, the visible size, and `maximum_`, the furthest position; positions
 * run from 0 to there. Each change of position goes through `moveTo`, which also updates the
 * thumbs and edges and emits `scrolled`. A touch passes through `press`, `follow` and, if it
 * became a drag, `letGo`. Glides start in `scrollTo` and finish in `rest`, which emits
 * `scrollComplete`.
 */
#include "widgets/scroller.h"

#include "display/node_number.h"
#include "display/stage.h"

#include <cmath>

namespace widgets {

namespace {

    constexpr double DRAG_DISTANCE = 6; // a finger that has moved this far begins to scroll
    constexpr double RESISTANCE = 0.33; // how much of a finger's movement the content follows beyond its ends
    constexpr double THROW_SECONDS = 0.9;
    constexpr double RETURN_SECONDS = 0.3;
    constexpr double PAGE_SPEED = 150; // in units per second; a faster finger turns the page
    constexpr double WHEEL_DISTANCE = 40; // for each step of the wheel
    constexpr double WHEEL_SECONDS = 0.2;
    constexpr double BAR_MARGIN = 2;
    constexpr double ITEM_SECONDS = 0.2;

    // Within the range the position is unchanged. With a maximum of 100, 130 becomes 109.9 and -30
    // becomes -9.9.
    double resisted(double position, double maximum)
    {
        if (position < 0)
            return position * RESISTANCE;
        return position > maximum ? maximum + (position - maximum) * RESISTANCE : position;
    }

} // namespace

Scroller::Scroller()
    : window_(std::make_shared<display::Container>())
    , content_(std::make_shared<display::Container>())
{
    window_->addChild(content_);
    addChild(window_);
}

void Scroller::setBackgroundSkin(std::shared_ptr<display::Node> value)
{
    // The original size is noted now, because `refresh` stretches the skin later but needs this as
    // the smallest size of the scroller.
    backgroundSize_ = value ? base::Point { value->width(), value->height() } : base::Point {};
    replacePart(backgroundSkin_, std::move(value), 0);
    invalidate();
}

base::Point Scroller::pageSize() const
{
    // NaN means that no page size is set; a page is then as large as the view.
    return { std::isnan(pageSize_.x) ? view_.x : pageSize_.x, std::isnan(pageSize_.y) ? view_.y : pageSize_.y };
}

base::Point Scroller::limited(base::Point position) const
{
    return { std::clamp(position.x, 0.0, maximum_.x), std::clamp(position.y, 0.0, maximum_.y) };
}

void Scroller::scrollTo(base::Point position, double seconds)
{
    // The limits must belong to the current content before the goal is cut to them.
    validate();
    position = goal_ = limited(position);
    gliding_.stop();
    // A jump, or a call with nothing to move, still ends in `rest`, so listeners get
    // `scrollComplete` in this case too.
    if (seconds <= 0 || position == position_) {
        moveTo(position);
        return rest();
    }
    // Each axis is animated as a number of its own. The setter starts from the current position
    // and replaces one coordinate, so the two do not overwrite each other.
    const auto axis = [this](double base::Point::*coordinate) {
        const auto set = [this, coordinate](double value) {
            base::Point next = position_;
            next.*coordinate = value;
            moveTo(next);
        };
        return tween::Number { [this, coordinate] { return position_.*coordinate; }, set, this };
    };
    gliding_ = tween::play({ .duration = seconds,
                               .changes = { { axis(&base::Point::x), position.x }, { axis(&base::Point::y), position.y } },
                               .ease = tween::cubicOut,
                               .onComplete = [this] { rest(); } },
        tween::mainJuggler());
}

void Scroller::scrollIntoSight(const display::Node& node)
{
    constexpr double SECONDS = 0.2;
    const base::Rectangle box = node.boundsIn(*this);
    // Gives the shortest way that brings the node into sight, or 0 if it is there already. In a
    // room of 200, a node from 180 to 230 gives 30, and one that begins at -15 gives -15.
    const auto missing = [](double begin, double end, double room) { return begin < 0 ? begin : std::max(0.0, end - room); };
    const base::Point way { missing(box.x, box.right(), width()), missing(box.y, box.bottom(), height()) };
    if (!snapsToPages_ && (way.x != 0 || way.y != 0))
        scrollTo({ position_.x + way.x, position_.y + way.y }, SECONDS);
}

void Scroller::scrollToPage(int horizontalPage, int verticalPage, double seconds)
{
    validate();
    // Pages count from 0. A page beyond the end is cut by `scrollTo`: with pages of 320 and a
    // maximum of 640, page 3 leads to 640.
    scrollTo({ horizontalPage * pageSize().x, verticalPage * pageSize().y }, seconds);
}

// Does not limit the position, because a drag may go beyond the ends.
void Scroller::moveTo(base::Point position)
{
    position_ = position;
    content_->setPosition(-position.x, -position.y);
    onSeen({ position.x, position.y, view_.x, view_.y });
    placeThumb(horizontalThumb_, Direction::horizontal);
    placeThumb(verticalThumb_, Direction::vertical);
    if (edges_ && !snapsToPages_) {
        const base::Rectangle seen { window_->x() - LETTER_BORDER, window_->y(), view_.x + 2 * LETTER_BORDER, view_.y };
        // The last argument tells how far the content continues at the top, right, bottom and
        // left. At 30 of 100 downwards, 30 are hidden above and 70 below.
        edges_->place(*window_, clip().value_or(seen), { position.y, maximum_.x - position.x, maximum_.y - position.y, position.x });
    }
    scrolled();
}

/// The position of the nearest item, or of the item `steps` further on.
double Scroller::itemAt(double position, double itemSize, double steps) const
{
    // With items of 40, position 95 gives 80, and one step further gives 120. An item size of 0
    // leaves the position as it is.
    return itemSize > 0 ? (std::round(position / itemSize) + steps) * itemSize : position;
}

void Scroller::refresh()
{
    const Padding around { padding_.top + frame().top, padding_.right + frame().right, padding_.bottom + frame().bottom,
        padding_.left + frame().left };
    // A width or height that is not set is NaN and stays NaN after the subtraction, which tells
    // the layout to choose.
    Room room { explicitWidth() - around.across(), explicitHeight() - around.down(), maxWidth() - around.across(),
        maxHeight() - around.down() };
    base::Point size = layOutContent(room);
    setMeasuredSize(std::max(size.x + around.across(), backgroundSize_.x), std::max(size.y + around.down(), backgroundSize_.y));
    view_ = { width() - around.across(), height() - around.down() };
    // The content is laid out again if the final view differs from the room offered first. NaN
    // differs from everything, so a size that was not set leads to this second pass.
    if (view_.x != room.width || view_.y != room.height)
        size = layOutContent({ view_.x, view_.y, view_.x, view_.y });

    stretch(backgroundSkin_);
    window_->setPosition(around.left, around.top);
    // The clip is widened at the sides by at most the space around the window.
    const double left = std::min(around.left, LETTER_BORDER);
    const double right = std::min(around.right, LETTER_BORDER);
    window_->setClip(isClipped_ ? std::optional(base::Rectangle { -left, 0, view_.x + left + right, view_.y }) : std::nullopt);
    // The limit is never negative, which `limited` relies on. A direction that is switched off
    // gets 0.
    maximum_ = { horizontalPolicy_ == Policy::off ? 0 : std::max(0.0, size.x - view_.x),
        verticalPolicy_ == Policy::off ? 0 : std::max(0.0, size.y - view_.y) };
    // A drag or glide keeps its position, which may lie beyond the ends. At rest, the position is
    // pulled back if the content has shrunk.
    moveTo(isScrolling() ? position_ : limited(position_));
}

void Scroller::onTouch(display::TouchEvent& event)
{
    const auto& touches = event.touches();
    // The touch is looked up by its number, so a second finger does not disturb the one that
    // scrolls.
    const auto held = std::find_if(touches.begin(), touches.end(), [this](const display::Touch& touch) { return touch.id == touch_; });
    if (touch_ < 0 || held == touches.end()) {
        touch_ = -1;
        if (const display::Touch* began = event.touchOn(*this, display::TouchPhase::began); began && isEnabled())
            press(*began);
    } else if (held->phase == display::TouchPhase::moved) {
        follow(held->positionIn(*this));
    } else if (held->phase == display::TouchPhase::ended) {
        touch_ = -1;
        // A touch that never became a drag is a tap and leaves the content where it is.
        if (std::exchange(isDragging_, false))
            letGo();
    }
    Control::onTouch(event);
}

void Scroller::press(const display::Touch& touch)
{
    heldThumb_ = nullptr;
    for (const auto& thumb : { verticalThumb_, horizontalThumb_ }) {
        if (thumb && touch.target->isInside(*thumb))
            heldThumb_ = thumb.get();
    }
    touch_ = touch.id;
    // A thumb is dragged at once, without the distance that a finger on the content must cover
    // first.
    isDragging_ = heldThumb_ != nullptr;
    if (gliding_.isActive()) { // a touch stops the gliding
        gliding_.stop();
        isDragging_ = true;
        stage()->captureTouch(touch_, *this);
    }
    touchStart_ = lastTouch_ = touch.positionIn(*this);
    // `follow` calculates from these starting points and not from its last step, so the resistance
    // does not add up from event to event.
    positionStart_ = position_;
    speed_ = {};
    lastTouchTime_ = tween::mainJuggler().elapsedTime();
}

void Scroller::follow(base::Point point)
{
    // The way is reversed: a finger that moves up or left raises the position.
    const base::Point way { touchStart_.x - point.x, touchStart_.y - point.y };
    if (heldThumb_)
        return dragThumb(way);
    const bool isAcross = canScroll(horizontalPolicy_, maximum_.x);
    const bool isDown = canScroll(verticalPolicy_, maximum_.y);
    // Only a direction that can scroll starts a drag. Until then the touch is not captured, so a
    // tap stays with the control under the finger.
    if (!isDragging_ && ((isAcross && std::abs(way.x) > DRAG_DISTANCE) || (isDown && std::abs(way.y) > DRAG_DISTANCE))) {
        isDragging_ = true;
        stage()->captureTouch(touch_, *this);
    }
    if (!isDragging_)
        return;
    const double now = tween::mainJuggler().elapsedTime();
    // Several events can come at the same juggler time. They are left out here to avoid a division
    // by zero, and their movement counts in the next measurement.
    if (const double seconds = now - lastTouchTime_; seconds > 0) {
        // The new speed counts two thirds and the old one a third, which evens out jerks. From
        // rest, 10 units in 0.02 seconds are 500 per second and give about 333.
        speed_ = { (speed_.x + 2 * (lastTouch_.x - point.x) / seconds) / 3, (speed_.y + 2 * (lastTouch_.y - point.y) / seconds) / 3 };
        lastTouch_ = point;
        lastTouchTime_ = now;
    }
    moveTo({ isAcross ? resisted(positionStart_.x + way.x, maximum_.x) : position_.x,
        isDown ? resisted(positionStart_.y + way.y, maximum_.y) : position_.y });
}

void Scroller::dragThumb(base::Point way)
{
    const bool isVertical = heldThumb_ == verticalThumb_.get();
    const auto axis = isVertical ? &base::Point::y : &base::Point::x;
    const double room = isVertical ? view_.y - heldThumb_->height() : view_.x - heldThumb_->width();
    base::Point place = position_;
    // The thumb's free way stands for the whole range. With a view of 200, a thumb of 50 and a
    // maximum of 600, a finger that moves 15 down scrolls by 60. The lower limit of 1 prevents a
    // division by zero.
    place.*axis = positionStart_.*axis - way.*axis * maximum_.*axis / std::max(room, 1.0);
    moveTo(limited(place));
}

void Scroller::letGo()
{
    if (tween::mainJuggler().elapsedTime() - lastTouchTime_ > 0.1) // the finger rested before it was lifted
        speed_ = {};
    // `scrollTo` limits its goal, so the current position is enough to return to the nearest end.
    if (limited(position_) != position_)
        return scrollTo(position_, RETURN_SECONDS);
    if (snapsToPages_) {
        // A fast finger goes to the next page in its direction, a slow one to the nearest. At 1.2
        // pages, a speed of 200 leads to page 2 and a speed of 0 to page 1.
        const auto page = [](double position, double pageSize, double speed) {
            const double place = pageSize > 0 ? position / pageSize : 0;
            return static_cast<int>(speed > PAGE_SPEED ? std::ceil(place)
                    : speed < -PAGE_SPEED              ? std::floor(place)
                                                       : std::round(place));
        };
        return scrollToPage(page(position_.x, pageSize().x, speed_.x), page(position_.y, pageSize().y, speed_.y), RETURN_SECONDS);
    }
    // The content continues at the speed of the finger and slows down.
    const double share = THROW_SECONDS / 3;
    // `cubicOut` starts at three times its average speed, so a third of the duration makes the
    // glide begin as fast as the finger: 300 per second gives 90 units in 0.9 seconds.
    const base::Point aim { position_.x + speed_.x * share, position_.y + speed_.y * share };
    const bool isThrown = speed_ != base::Point {};
    if (snapsToItems_)
        return scrollTo({ itemAt(aim.x, scrollStep().x), itemAt(aim.y, scrollStep().y) }, isThrown ? THROW_SECONDS : ITEM_SECONDS);
    // Without a throw the duration is 0, so the content rests at once.
    scrollTo(aim, isThrown ? THROW_SECONDS : 0);
}

/// Whether the wheel moves this scroller. Of the scrollers under the mouse, it moves the innermost one that has more to show.
bool Scroller::isTurnedOn(const display::Node& target) const
{
    // The search goes from the target outwards. An inner scroller with more to show ends it before
    // an outer one is reached, so one turn does not move both.
    for (const display::Node* node = &target; node; node = node->parent()) {
        const auto* scroller = dynamic_cast<const Scroller*>(node);
        if (scroller && (scroller == this || scroller->hasMore()))
            return scroller == this;
    }
    return false;
}

void Scroller::turn(double steps)
{
    // The wheel scrolls down if that is possible, and across only otherwise.
    const bool isDown = canScroll(verticalPolicy_, maximum_.y);
    if (isDragging_ || !isEnabled() || (!isDown && !canScroll(horizontalPolicy_, maximum_.x)))
        return;
    const auto coordinate = isDown ? &base::Point::y : &base::Point::x;
    base::Point place = aim();
    // One event turns one page, however many steps it has, and positive steps lead back: from 640
    // with pages of 320, 3 steps go to 320.
    if (const double page = pageSize().*coordinate; snapsToPages_ && page > 0)
        place.*coordinate = (std::round(place.*coordinate / page) - std::copysign(1, steps)) * page;
    else if (snapsToItems_)
        place.*coordinate = itemAt(place.*coordinate, scrollStep().*coordinate, -steps);
    else
        place.*coordinate -= steps * WHEEL_DISTANCE;
    scrollTo(place, WHEEL_SECONDS);
}

void Scroller::onAddedToStage()
{
    Control::onAddedToStage();
    // The signal belongs to the stage, so the connection is made anew each time the scroller is
    // added and ended when it leaves.
    wheel_ = stage()->wheel.connect([this](const display::Node& target, double steps) {
        if (isTurnedOn(target))
            turn(steps);
    });
}

void Scroller::onRemovedFromStage()
{
    wheel_.disconnect();
    touch_ = -1;
    // `letGo` may start a glide, so it comes before the check that ends glides.
    if (std::exchange(isDragging_, false))
        letGo();
    if (gliding_.isActive())
        scrollTo(goal_); // so that it is at rest when it is shown again
    Control::onRemovedFromStage();
}

void Scroller::rest()
{
    if (bars_ == Bars::floating) {
        std::vector<tween::Change> changes;
        for (const auto& thumb : { horizontalThumb_, verticalThumb_ }) {
            if (thumb)
                changes.push_back({ display::number(*thumb, display::Property::alpha), 0 });
        }
        fading_ = tween::play({ .duration = 0.3, .changes = changes }, tween::mainJuggler());
    }
    scrollComplete();
}

void Scroller::placeThumb(std::shared_ptr<Button>& thumb, Direction direction)
{
    const bool isVertical = direction == Direction::vertical;
    const double seen = isVertical ? view_.y : view_.x;
    const double maximum = isVertical ? maximum_.y : maximum_.x;
    if (bars_ == Bars::none || maximum <= 0 || seen <= 0) {
        if (thumb)
            thumb->setVisible(false);
        return;
    }
    if (!thumb) {
        thumb = std::make_shared<Button>();
        thumb->setHasLabel(false);
        thumb->styleNames().add(SCROLL_BAR_THUMB);
        // Invisible at first, so a floating thumb does not appear before something scrolls.
        thumb->setAlpha(0);
        addChild(thumb);
        // Its thickness is needed below for the distance from the edge.
        thumb->validate();
    }
    thumb->setVisible(true);
    thumb->setTouchable(bars_ == Bars::fixed); // a thumb that fades out cannot be dragged
    if (bars_ == Bars::fixed || isScrolling()) {
        // A fade that is still running would make the thumb invisible again.
        fading_.stop();
        thumb->setAlpha(1);
    }
    // Beyond the ends the thumb stops at the end of its way, although the content moves on.
    const double position = std::clamp(isVertical ? position_.y : position_.x, 0.0, maximum);
    // The thumb takes the same share of the view as the view takes of the content, but at least
    // 15. A view of 200 with a maximum of 600 gives 50; at position 300 it then stands at 75 of
    // 150.
    const double length = std::max(seen * seen / (seen + maximum), 15.0);
    const double along = (seen - length) * position / maximum;
    if (isVertical) {
        thumb->setHeight(length);
        thumb->setPosition(width() - thumb->width() - BAR_MARGIN, window_->y() + along);
    } else {
        thumb->setWidth(length);
        thumb->setPosition(window_->x() + along, height() - thumb->height() - BAR_MARGIN);
    }
}

} // namespace widgets
