#include "ui/menu_focus.h"

#include "display/nine_slice.h"
#include "display/stage.h"
#include "ui/default_theme.h"
#include "widgets/item_renderer.h"
#include "widgets/list.h"
#include "widgets/pop_ups.h"
#include "widgets/scroller.h"
#include "widgets/slider.h"
#include "widgets/text_input.h"

#include <algorithm>
#include <cmath>

namespace ui {

using Way = MenuFocus::Way;
using base::Rectangle;

namespace {

    constexpr double MARGIN = 5; // of the frame around a control
    constexpr double SLIDER_STEPS = 10;
    constexpr double SCROLL_SECONDS = 0.2;

    bool isAcross(Way way) { return way == Way::left || way == Way::right; }
    double signOf(Way way) { return way == Way::left || way == Way::up ? -1 : 1; }

    /// What can be tapped, and the scrollers on the way to it.
    struct Choices {
        std::vector<widgets::Control*> controls;
        std::vector<widgets::Scroller*> scrollers;

        void collect(const display::Container& container)
        {
            for (const auto& child : container.children()) {
                if (child->isVisible() && child->isTouchable())
                    add(*child);
            }
        }

        void add(display::Node& node)
        {
            auto* control = dynamic_cast<widgets::Control*>(&node);
            if (control && !control->isEnabled())
                return;
            if (auto* row = dynamic_cast<widgets::ItemRenderer*>(control)) {
                const std::size_t before = controls.size();
                if (auto* accessory = dynamic_cast<widgets::Control*>(row->accessory()))
                    add(*accessory);
                // Where no row can be chosen, one with a control of its own is there for that control.
                if (controls.size() == before || (row->owner() && row->owner()->isSelectable()))
                    controls.push_back(row);
                return;
            }
            if (dynamic_cast<widgets::Button*>(control) || dynamic_cast<widgets::Slider*>(control)
                || dynamic_cast<widgets::TextInput*>(control))
                return controls.push_back(control);
            if (auto* scroller = dynamic_cast<widgets::Scroller*>(control))
                scrollers.push_back(scroller);
            if (const auto* inner = dynamic_cast<const display::Container*>(&node))
                collect(*inner);
        }
    };

    Rectangle onStage(const display::Node& node)
    {
        return node.boundsIn(*node.stage());
    }

    widgets::Scroller* scrollerOf(const display::Node& node)
    {
        for (display::Container* parent = node.parent(); parent; parent = parent->parent()) {
            if (auto* scroller = dynamic_cast<widgets::Scroller*>(parent))
                return scroller;
        }
        return nullptr;
    }

    /// Far scrolled rows are reached from their neighbours only.
    bool isInSight(const widgets::Control& control, const widgets::Scroller* scroller)
    {
        const widgets::Scroller* own = scrollerOf(control);
        if (!own || (own == scroller && !own->snapsToPages()))
            return true;
        const Rectangle box = onStage(control);
        const Rectangle window = onStage(*own);
        return window.contains({ box.x + box.width / 2, box.y + box.height / 2 });
    }

    /// How far it is from one box to another this way; what lies beside the way counts three times. Infinite: not there.
    double distance(const Rectangle& from, const Rectangle& to, Way way)
    {
        const base::Point step { to.x + to.width / 2 - from.x - from.width / 2, to.y + to.height / 2 - from.y - from.height / 2 };
        const double ahead = (isAcross(way) ? step.x : step.y) * signOf(way);
        const base::Point apart { std::max(to.x - from.right(), from.x - to.right()), std::max(to.y - from.bottom(), from.y - to.bottom()) };
        const double beside = std::max(0.0, isAcross(way) ? apart.y : apart.x);
        if (ahead < 1 || beside > 2 * ahead)
            return std::numeric_limits<double>::infinity();
        return ahead + 3 * beside + 0.6 * std::abs(isAcross(way) ? step.y : step.x);
    }

    void scrollTo(widgets::Scroller& scroller, const widgets::Control& control)
    {
        const Rectangle box = control.boundsIn(scroller);
        const auto missing = [](double begin, double end, double room) { return begin < 0 ? begin : std::max(0.0, end - room); };
        const base::Point way { missing(box.x, box.right(), scroller.width()), missing(box.y, box.bottom(), scroller.height()) };
        if (way.x != 0 || way.y != 0)
            scroller.scrollTo({ scroller.horizontalScrollPosition() + way.x, scroller.verticalScrollPosition() + way.y }, SCROLL_SECONDS);
    }

} // namespace

bool MenuFocus::isChosenIn(const display::Container& root) const
{
    return chosen_ && frame_ && frame_->isVisible() && chosen_->stage() && chosen_->isInside(root) && chosen_->isEnabled();
}

void MenuFocus::move(const display::Container& root, Way way)
{
    Choices choices;
    choices.collect(root);
    if (!isChosenIn(root)) {
        // The largest control is the most important one, and among equal rows the selected one.
        const auto weight = [](const widgets::Control* control) {
            const auto* button = dynamic_cast<const widgets::Button*>(control);
            return std::pair(control->width() * control->height(), button && button->isSelected());
        };
        std::erase_if(choices.controls, [](const widgets::Control* control) { return !isInSight(*control, nullptr); });
        if (const auto first = std::ranges::max_element(choices.controls, {}, weight); first != choices.controls.end())
            choose(**first);
        return;
    }
    if (auto* slider = dynamic_cast<widgets::Slider*>(chosen_.get()); slider && isAcross(way)) {
        slider->setValue(slider->value() + signOf(way) * std::max(slider->step(), (slider->maximum() - slider->minimum()) / SLIDER_STEPS));
        return slider->released();
    }
    const Rectangle from = onStage(*chosen_);
    const widgets::Scroller* scroller = scrollerOf(*chosen_);
    widgets::Control* nearest = nullptr;
    double shortest = std::numeric_limits<double>::infinity();
    for (widgets::Control* control : choices.controls) {
        if (control == chosen_.get() || !isInSight(*control, scroller))
            continue;
        if (const double length = distance(from, onStage(*control), way); length < shortest) {
            shortest = length;
            nearest = control;
        }
    }
    if (nearest)
        return choose(*nearest);
    for (widgets::Scroller* text : choices.scrollers) {
        if (!isAcross(way))
            text->scrollTo(
                { text->horizontalScrollPosition(), text->verticalScrollPosition() + signOf(way) * text->height() / 2 }, SCROLL_SECONDS);
    }
}

void MenuFocus::next(const display::Container& root)
{
    if (auto* field = widgets::TextInput::focused()) {
        choose(*field);
        field->clearFocus();
    }
    move(root, Way::down);
    if (auto* field = dynamic_cast<widgets::TextInput*>(chosen_.get()))
        field->setFocus();
}

bool MenuFocus::press(const display::Container& root)
{
    if (!isChosenIn(root) || chosen_.get() == widgets::TextInput::focused())
        return false;
    if (auto* button = dynamic_cast<widgets::Button*>(chosen_.get()))
        button->trigger();
    else if (auto* field = dynamic_cast<widgets::TextInput*>(chosen_.get()))
        field->setFocus();
    return true;
}

void MenuFocus::choose(widgets::Control& control)
{
    chosen_ = base::Link<widgets::Control>(&control);
    if (widgets::Scroller* scroller = scrollerOf(control); scroller && !scroller->snapsToPages())
        scrollTo(*scroller, control);
    if (!frame_) {
        frame_ = std::make_shared<display::NineSlice>(DefaultTheme::currentTheme().texture("focus-skin"), Rectangle { 16, 16, 8, 8 }, 0.6);
        frame_->setTouchable(false);
    }
    widgets::PopUps::current().layer().addChild(frame_);
    display::Stage& stage = *control.stage();
    frames_ = stage.frame.connect([this](double seconds) { follow(seconds); });
    touches_ = stage.touched.connect([this](const display::TouchEvent&) { frame_->setVisible(false); });
    frame_->setVisible(true);
    follow(0);
}

void MenuFocus::follow(double seconds)
{
    if (!chosen_ || !chosen_->stage()) {
        frame_->setVisible(false);
        return;
    }
    seconds_ += seconds;
    const Rectangle box = onStage(*chosen_);
    frame_->setPosition(box.x - MARGIN, box.y - MARGIN);
    frame_->setWidth(box.width + 2 * MARGIN);
    frame_->setHeight(box.height + 2 * MARGIN);
    frame_->setAlpha(0.8 + 0.2 * std::sin(seconds_ * 6));
}

} // namespace ui
