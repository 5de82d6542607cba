/*
 * Keeps controls laid out by collecting the changed ones and refreshing them together.
 * `invalidate` marks a control and queues it if it is on the stage; the queue runs when the engine
 * announces that layout is due, or through `validateControls`. `validate` initializes and styles a
 * control once, then calls `refresh`. A changed size is reported to the nearest control above,
 * which may invalidate itself and so join the next round.
 */
#include "widgets/control.h"

#include "machine/engine.h"
#include "widgets/style_sheet.h"

#include <cmath>

namespace widgets {

/// The controls on the stage that have changed since the last frame.
class ValidationQueue {
public:
    static ValidationQueue& only()
    {
        static ValidationQueue queue;
        return queue;
    }

    void add(Control& control)
    {
        if (!std::exchange(control.isQueued_, true))
            controls_.emplace_back(&control);
    }

    void run()
    {
        // A child that changes its size can change its parent, which then lays out its children again. Controls that still change
        // after the last round continue in the next frame.
        for (int round = 0; round < 10 && !controls_.empty(); ++round) {
            struct Entry {
                // Holds the control while others in the same round are validated, since one of
                // them may remove it.
                std::shared_ptr<display::Node> control;
                int depth;
            };
            std::vector<Entry> entries;
            // The list is emptied first, so controls that are invalidated during this round gather
            // for the next one.
            for (const auto& link : std::exchange(controls_, {})) {
                if (Control* control = link.get()) {
                    control->isQueued_ = false;
                    entries.push_back({ control->weak_from_this().lock(), depth(*control) });
                }
            }
            // Parents go before their children, because their layout can still change the
            // children.
            std::stable_sort(
                entries.begin(), entries.end(), [](const Entry& left, const Entry& right) { return left.depth < right.depth; });
            for (const Entry& entry : entries) {
                // A control that has left the stage stays invalid, and `onAddedToStage` queues it
                // again.
                if (entry.control && entry.control->stage())
                    base::guarded([&] { static_cast<Control&>(*entry.control).validate(); });
            }
        }
    }

private:
    ValidationQueue()
        : frame_(machine::engine().layoutDue.connect([this] { run(); }))
    {
    }

    static int depth(const display::Node& node)
    {
        int depth = 0;
        for (const display::Node* parent = node.parent(); parent; parent = parent->parent())
            ++depth;
        return depth;
    }

    std::vector<base::Link<Control>> controls_;
    base::Connection frame_;
};

void validateControls()
{
    ValidationQueue::only().run();
}

base::Point measure(display::Node& node)
{
    // Pending changes are applied first, as the bounds would otherwise be out of date.
    if (auto* styled = dynamic_cast<Styled*>(&node))
        styled->validate();
    const base::Rectangle box = node.bounds();
    return { box.width, box.height };
}

Control::Control() = default;
Control::~Control() = default;

void Control::setWidth(double value)
{
    setSize(value, explicitHeight_);
}

void Control::setHeight(double value)
{
    setSize(explicitWidth_, value);
}

void Control::setSize(double width, double height)
{
    change(explicitWidth_, width);
    change(explicitHeight_, height);
    // NaN stands for a size that isn't set; the present one then stays until the next refresh
    // measures it.
    setActualSize(std::isnan(width) ? width_ : width, std::isnan(height) ? height_ : height);
}

void Control::setEnabled(bool value)
{
    change(isEnabled_, value);
}

void Control::setMeasuredSize(double width, double height)
{
    // `std::clamp` needs ordered limits, so the maximum wins over a larger minimum: 50 and 40 give
    // 40.
    const auto limited = [](double value, double least, double most) { return std::clamp(value, std::min(least, most), most); };
    setActualSize(std::isnan(explicitWidth_) ? limited(width, minWidth_, maxWidth_) : explicitWidth_,
        std::isnan(explicitHeight_) ? limited(height, minHeight_, maxHeight_) : explicitHeight_);
}

void Control::stretch(const std::shared_ptr<display::Node>& background) const
{
    if (!background)
        return;
    background->setWidth(width_);
    background->setHeight(height_);
    // A node whose `setWidth` ignores its scale, such as a `NineSlice`, can now be too large.
    const base::Rectangle seen = background->bounds();
    // With a width of 100 and a scale of 2, 200 is seen, so the width becomes 100 * 100 / 200 = 50
    // and fills 100.
    if (seen.width > width_)
        background->setWidth(width_ * width_ / seen.width);
    if (seen.height > height_)
        background->setHeight(height_ * height_ / seen.height);
}

void Control::setActualSize(double width, double height)
{
    // Stopping at an equal size keeps parent and child from notifying each other endlessly.
    if (width == width_ && height == height_)
        return;
    width_ = width;
    height_ = height;
    resized();
    tellControlAbove();
}

void Control::setInLayout(bool value)
{
    if (std::exchange(isInLayout_, value) != value)
        tellControlAbove();
}

void Control::tellControlAbove()
{
    Control* above = nullptr;
    // Plain containers in between are skipped, as they do no layout.
    for (display::Node* node = parent(); node && !above; node = node->parent())
        above = dynamic_cast<Control*>(node);
    if (above && !above->isValidating_) // a parent that lays out its children knows their new sizes
        above->onChildResized(*this);
}

void Control::invalidate()
{
    isInvalid_ = true;
    // During a refresh the flag is enough, because the loop in `validate` sees it and makes
    // another pass.
    if (!isValidating_ && stage())
        ValidationQueue::only().add(*this);
}

void Control::initializeOnce()
{
    // The flag is never cleared, so a nested call during `initialize` returns at once too.
    if (std::exchange(isInitializing_, true))
        return;
    initialize();
    isInitialized_ = true;
    initialized();
    if (const StyleSheet* styles = StyleSheet::find())
        styles->apply(*this);
}

void Control::validate()
{
    initializeOnce();
    // A refresh that leads back to its own control must not start a second one inside the first.
    if (isValidating_)
        return;
    for (int pass = 0; pass < 3 && isInvalid_; ++pass) {
        isInvalid_ = false; // cleared first, so that a control that fails is not tried again in every frame
        isValidating_ = true;
        base::guarded([this] { refresh(); });
        isValidating_ = false;
    }
    // Still invalid after three passes, the control waits for a later round instead of blocking
    // this one.
    if (isInvalid_)
        invalidate();
    if (!std::exchange(isCreated_, true))
        created();
}

void Control::onAddedToStage()
{
    initializeOnce();
    Container::onAddedToStage();
    if (isInvalid_)
        invalidate();
}

base::Rectangle Control::boundsBy(const display::Matrix& matrix) const
{
    return matrix.apply(base::Rectangle { 0, 0, width_, height_ });
}

base::Rectangle Control::touchArea() const
{
    const double width = std::max(width_, minTouchSize_.x);
    const double height = std::max(height_, minTouchSize_.y);
    // The extra room is shared between both sides: a control 20 wide with a minimum of 44 is
    // touched from -12 to 32.
    return { (width_ - width) / 2, (height_ - height) / 2, width, height };
}

display::Node* Control::hitTest(base::Point point)
{
    // Children come first, even where they reach beyond the control's own area.
    if (display::Node* hit = Container::hitTest(point))
        return hit;
    return touchArea().contains(point) ? this : nullptr;
}

} // namespace widgets
