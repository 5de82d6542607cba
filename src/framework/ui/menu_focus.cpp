#include "ui/menu_focus.h"

#include "display/nine_slice.h"
#include "display/stage.h"
#include "display/touch.h"
#include "ui/default_theme.h"
#include "ui/drill_down_list.h"
#include "ui/scale_bar.h"
#include "widgets/image_loader.h"
#include "widgets/pop_ups.h"
#include "widgets/slider.h"
#include "widgets/text_input.h"

#include <algorithm>
#include <cmath>

namespace ui {

using Way = MenuFocus::Way;
using base::Rectangle;

namespace {

    constexpr double SLIDER_STEPS = 10;
    constexpr double SCROLL_SECONDS = 0.2;

    bool isAcross(Way way) { return way == Way::left || way == Way::right; }
    double signOf(Way way) { return way == Way::left || way == Way::up ? -1 : 1; }

    Rectangle onStage(const display::Node& node)
    {
        return node.boundsIn(*node.stage());
    }
    base::Point middleOf(const Rectangle& box) { return { box.x + box.width / 2, box.y + box.height / 2 }; }

    /// What can be tapped, and the scrollers on the way to it.
    struct Choices {
        explicit Choices(const display::Container& root)
        {
            collect(root);
            // Rows come into sight by themselves: what only scrolls them would be in the way.
            for (const widgets::Scroller* scroller : scrollers) {
                const auto* list = dynamic_cast<const DrillDownList*>(scroller);
                if (list && !list->snapsToPages())
                    std::erase_if(controls, [list](const auto* control) { return control == list->preIcon() || control == list->nextIcon(); });
            }
        }

        void collect(const display::Container& container)
        {
            for (const auto& child : container.children()) {
                const bool isRow = dynamic_cast<const widgets::ItemRenderer*>(child.get()) != nullptr; // it may only be scrolled away
                if ((child->isVisible() || isRow) && child->isTouchable())
                    add(*child);
            }
        }

        void add(display::Node& node)
        {
            auto* control = dynamic_cast<widgets::Control*>(&node);
            if (control && (!control->isEnabled() || control->styleNames().contains(widgets::Scroller::SCROLL_BAR_THUMB)))
                return;
            if (auto* row = dynamic_cast<widgets::ItemRenderer*>(control)) {
                const std::size_t before = controls.size();
                if (auto* accessory = dynamic_cast<widgets::Control*>(row->accessory()); accessory && accessory->isTouchable())
                    add(*accessory);
                // Where no row can be chosen, one with a control of its own is there for that control.
                if (controls.size() == before || (row->owner() && row->owner()->isSelectable()))
                    controls.push_back(row);
                return;
            }
            if (dynamic_cast<widgets::Button*>(control) || dynamic_cast<widgets::Slider*>(control)
                || dynamic_cast<widgets::TextInput*>(control) || dynamic_cast<ScaleBar*>(control) || dynamic_cast<widgets::ImageLoader*>(control))
                return controls.push_back(control);
            if (auto* scroller = dynamic_cast<widgets::Scroller*>(control))
                scrollers.push_back(scroller);
            if (const auto* inner = dynamic_cast<const display::Container*>(&node))
                collect(*inner);
        }

        bool contains(const widgets::Control* control) const { return std::ranges::find(controls, control) != controls.end(); }

        std::vector<widgets::Control*> controls;
        std::vector<widgets::Scroller*> scrollers;
    };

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
        return !own || (own == scroller && !own->snapsToPages()) || onStage(*own).contains(middleOf(onStage(control)));
    }

    /// How far it is from one box to another, and how far the other one lies beside the way.
    struct Distance {
        Distance(const Rectangle& from, const Rectangle& to, Way way)
        {
            const base::Point step { middleOf(to).x - middleOf(from).x, middleOf(to).y - middleOf(from).y };
            const base::Point apart { std::max(to.x - from.right(), from.x - to.right()),
                std::max(to.y - from.bottom(), from.y - to.bottom()) };
            ahead = (isAcross(way) ? step.x : step.y) * signOf(way);
            beside = std::max(0.0, (isAcross(way) ? apart.y : apart.x) + 1); // neighbours that touch do not lie ahead
            shift = std::abs(isAcross(way) ? step.y : step.x);
        }
        double ahead, beside, shift;
    };

    /// How far one leaves the way.
    enum class Turn {
        none,
        outOfList, // also while its next row only scrolls into sight
        half,
        any
    };

    /// The nearest of those that lie straight ahead. Left and right stay in the row; up and down lead on to those within 45
    /// degrees, and then to any: from the last corner there is a way back.
    widgets::Control* nearest(const Choices& choices, const widgets::Control& chosen, Way way)
    {
        const Rectangle from = onStage(chosen);
        const widgets::Scroller* scroller = scrollerOf(chosen);
        widgets::Control* best = nullptr;
        auto bestCost = std::pair(Turn::any, std::numeric_limits<double>::infinity());
        for (widgets::Control* control : choices.controls) {
            if (control == &chosen || !isInSight(*control, scroller))
                continue;
            const Distance to(from, onStage(*control), way);
            if (to.ahead < 1 || (isAcross(way) && to.beside > 0))
                continue;
            const Turn turn = to.beside > to.ahead             ? Turn::any
                : to.beside > 0                                ? Turn::half
                : scroller && scrollerOf(*control) != scroller ? Turn::outOfList
                                                               : Turn::none;
            const std::pair cost(turn, to.ahead + 3 * to.beside + 0.3 * to.shift);
            if (cost < bestCost) {
                bestCost = cost;
                best = control;
            }
        }
        return best;
    }

    void scrollTo(widgets::Scroller& scroller, const widgets::Control& control)
    {
        const Rectangle box = control.boundsIn(scroller);
        const auto missing = [](double begin, double end, double room) { return begin < 0 ? begin : std::max(0.0, end - room); };
        const base::Point way { missing(box.x, box.right(), scroller.width()), missing(box.y, box.bottom(), scroller.height()) };
        if (way.x != 0 || way.y != 0)
            scroller.scrollTo({ scroller.horizontalScrollPosition() + way.x, scroller.verticalScrollPosition() + way.y }, SCROLL_SECONDS);
    }

    widgets::List* listToChooseFrom(widgets::Control& control)
    {
        const auto* row = dynamic_cast<const widgets::ItemRenderer*>(&control);
        return row && row->owner() && row->owner()->isSelectable() ? row->owner() : nullptr;
    }

    /// A picture that explains itself to the mouse does so to the frame, too.
    void explain(widgets::Control& control)
    {
        if (!dynamic_cast<widgets::ImageLoader*>(&control))
            return;
        display::Touch touch;
        touch.phase = display::TouchPhase::hover;
        touch.target = control.shared_from_this();
        display::TouchEvent event({ touch });
        control.touched(event);
    }

    bool isField(const widgets::Control* control) { return dynamic_cast<const widgets::TextInput*>(control) != nullptr; }

    bool isTransparent(const widgets::Control& control) { return control.styleNames().contains(DefaultTheme::TRANSPARENT_SKIN); }

    /// As it is seen: the frame comes and goes with it.
    double alphaOf(const display::Node& node)
    {
        double alpha = 1;
        for (const display::Node* above = &node; above; above = above->parent())
            alpha *= above->alpha();
        return alpha;
    }

} // namespace

MenuFocus::Choice& MenuFocus::choiceOf(const display::Container& root)
{
    const auto known = std::ranges::find_if(choices_, [&](const Choice& choice) { return choice.root == &root; });
    return known != choices_.end() ? *known : choices_.emplace_back(Choice { &root, {}, {} });
}

void MenuFocus::forgetClosed()
{
    std::erase_if(choices_, [](const Choice& choice) { return !choice.root || !choice.root->stage(); });
}

widgets::Control* MenuFocus::chosenIn(const display::Container& root)
{
    widgets::Control* chosen = choiceOf(root).control.get();
    return chosen && chosen->stage() && chosen->isInside(root) ? chosen : nullptr;
}

void MenuFocus::show(const display::Container& root, widgets::Control* firstChoice, double seconds)
{
    seconds_ += seconds;
    const Choices choices(root);
    widgets::Control* chosen = chosenIn(root);
    if (!choices.contains(chosen)) {
        // It may have been switched off by what it did: the next one in its row takes over.
        const Rectangle before = chosen ? choiceOf(root).place : Rectangle {};
        chosen = nullptr;
        double shortest = std::numeric_limits<double>::infinity();
        for (widgets::Control* control : choices.controls) {
            const Rectangle box = onStage(*control);
            const double way = std::abs(middleOf(box).x - middleOf(before).x);
            if (std::min(box.bottom(), before.bottom()) - std::max(box.y, before.y) > before.height / 2 && way < shortest) {
                shortest = way;
                chosen = control;
            }
        }
        if (!chosen)
            chosen = choices.contains(firstChoice) || choices.controls.empty() ? firstChoice : choices.controls.front();
        if (!chosen || !chosen->stage())
            return hide();
        mark(root, *chosen); // the box itself sees to it that one sees it
        if (auto* field = dynamic_cast<widgets::TextInput*>(chosen))
            field->setFocus();
    }
    choiceOf(root).place = onStage(*chosen);
    frame(*chosen);
}

void MenuFocus::hide()
{
    if (frame_)
        frame_->setVisible(false);
}

void MenuFocus::move(const display::Container& root, Way way)
{
    widgets::Control* chosen = chosenIn(root);
    if (!chosen)
        return;
    if (auto* slider = dynamic_cast<widgets::Slider*>(chosen); slider && isAcross(way)) {
        slider->setValue(slider->value() + signOf(way) * std::max(slider->step(), (slider->maximum() - slider->minimum()) / SLIDER_STEPS));
        return slider->released();
    }
    if (auto* rating = dynamic_cast<ScaleBar*>(chosen); rating && isAcross(way)) {
        rating->setValue(rating->value() + signOf(way) * rating->measurementUnit());
        return rating->changed();
    }
    const Choices choices(root);
    if (widgets::Control* control = nearest(choices, *chosen, way))
        return choose(root, *control);
    for (widgets::Scroller* text : choices.scrollers) {
        const auto* list = dynamic_cast<const widgets::List*>(text);
        if (!isAcross(way) && (!list || !list->isSelectable()))
            text->scrollTo(
                { text->horizontalScrollPosition(), text->verticalScrollPosition() + signOf(way) * text->height() / 2 }, SCROLL_SECONDS);
    }
}

void MenuFocus::next(const display::Container& root, Order order)
{
    widgets::Control* chosen = chosenIn(root);
    if (auto* field = widgets::TextInput::focused(); field && field->isInside(root)) {
        chosen = field;
        field->clearFocus();
    }
    auto controls = Choices(root).controls;
    std::erase_if(controls, [&](const auto* control) { return control != chosen && !isInSight(*control, nullptr); });
    if (controls.empty())
        return;
    // Whatever begins above the middle of the first one stands in its line.
    std::ranges::sort(controls, {}, [](const auto* control) { return onStage(*control).y; });
    for (auto line = controls.begin(); line != controls.end();) {
        const double middle = middleOf(onStage(**line)).y;
        const auto end = std::find_if(line, controls.end(), [middle](const auto* control) { return onStage(*control).y > middle; });
        std::sort(line, end, [](const auto* left, const auto* right) { return onStage(*left).x < onStage(*right).x; });
        line = end;
    }
    // Who writes goes on to write: what clears a field comes after the last one.
    std::vector<widgets::Control*> fields;
    std::ranges::copy_if(controls, std::back_inserter(fields), isField);
    std::stable_partition(controls.begin(), std::find_if(controls.rbegin(), controls.rend(), isField).base(), [&](const auto* control) {
        return isField(control) || std::ranges::none_of(fields, [place = middleOf(onStage(*control))](const auto* field) { return onStage(*field).contains(place); });
    });
    const auto place = std::ranges::find(controls, chosen) - controls.begin();
    const auto count = std::ssize(controls);
    const auto to = place == count ? 0 : (place + (order == Order::forward ? 1 : count - 1)) % count;
    widgets::Control& control = *controls[static_cast<std::size_t>(to)];
    choose(root, control);
    if (auto* field = dynamic_cast<widgets::TextInput*>(&control))
        field->setFocus();
}

bool MenuFocus::press(const display::Container& root)
{
    widgets::Control* chosen = isShown() ? chosenIn(root) : nullptr;
    if (!chosen || !chosen->isEnabled() || chosen == widgets::TextInput::focused() || listToChooseFrom(*chosen))
        return false;
    if (auto* button = dynamic_cast<widgets::Button*>(chosen))
        button->trigger();
    else if (auto* field = dynamic_cast<widgets::TextInput*>(chosen))
        field->setFocus();
    else
        return !dynamic_cast<ScaleBar*>(chosen);
    return true;
}

void MenuFocus::mark(const display::Container& root, widgets::Control& control)
{
    choiceOf(root).control = &control;
    if (widgets::List* list = listToChooseFrom(control))
        list->setSelectedIndex(static_cast<int>(dynamic_cast<widgets::ItemRenderer&>(control).index()));
    explain(control);
}

void MenuFocus::choose(const display::Container& root, widgets::Control& control)
{
    mark(root, control);
    if (widgets::Scroller* scroller = scrollerOf(control); scroller && !scroller->snapsToPages())
        scrollTo(*scroller, control);
}

void MenuFocus::frame(const widgets::Control& control)
{
    if (!frame_) {
        frame_ = std::make_shared<display::NineSlice>(DefaultTheme::currentTheme().texture("focus-skin"), Rectangle { 16, 16, 8, 8 }, 0.6);
        frame_->setTouchable(false);
        frame_->setName("focus");
    }
    Rectangle box = onStage(control);
    double margin = 5;
    if (isField(&control))
        margin = 1; // the caret shows the rest
    else if (dynamic_cast<const widgets::ItemRenderer*>(control.parent()))
        margin = 2; // its neighbours above and below are close
    if (const auto* button = dynamic_cast<const widgets::Button*>(&control);
        button && isTransparent(control) && button->label().empty() && button->defaultIcon() && button->defaultIcon()->stage()) {
        box = onStage(*button->defaultIcon()); // all that one sees of it
        margin = 6;
    }
    constexpr double EDGE = 2; // of the stage
    const display::Stage& stage = *control.stage();
    const double left = std::max(box.x - margin, EDGE), top = std::max(box.y - margin, EDGE);
    frame_->setPosition(left, top);
    frame_->setWidth(std::min(box.right() + margin, stage.width() - EDGE) - left);
    frame_->setHeight(std::min(box.bottom() + margin, stage.height() - EDGE) - top);
    const bool isPicture = dynamic_cast<const widgets::ImageLoader*>(&control) != nullptr; // it may be faint by itself
    frame_->setAlpha((isPicture ? alphaOf(*control.parent()) : alphaOf(control)) * (0.8 + 0.2 * std::sin(seconds_ * 6)));
    frame_->setVisible(true);
    display::Container& layer = widgets::PopUps::current().layer();
    if (layer.children().empty() || layer.children().back() != frame_)
        layer.addChild(frame_);
}

} // namespace ui
