#include "ui/menu_choices.h"

#include "display/stage.h"
#include "ui/drill_down_list.h"
#include "ui/scale_bar.h"
#include "widgets/image_loader.h"
#include "widgets/slider.h"
#include "widgets/text_input.h"

#include <algorithm>
#include <cmath>

namespace ui {

using base::Rectangle;

namespace {

    Rectangle placeOf(const display::Node& node)
    {
        return node.boundsIn(*node.stage());
    }

    bool isField(const widgets::Control* control) { return dynamic_cast<const widgets::TextInput*>(control) != nullptr; }

    bool isTapped(const widgets::Control* control)
    {
        return dynamic_cast<const widgets::Button*>(control) || dynamic_cast<const widgets::Slider*>(control) || isField(control)
            || dynamic_cast<const ScaleBar*>(control) || dynamic_cast<const widgets::ImageLoader*>(control);
    }

    /// Whether the control can be reached. A control that is scrolled out of sight can only be reached from within the
    /// same scroller, and only if that has no pages.
    bool isInReach(const widgets::Control& control, const widgets::Scroller* scroller)
    {
        const widgets::Scroller* own = MenuChoices::scrollerOf(control);
        return !own || (own == scroller && !own->snapsToPages()) || MenuChoices::isInSight(control);
    }

    /// Whether another row of the same list is selected. This row is then skipped, since choosing it would change the
    /// selection.
    bool isPassedOver(const widgets::Control& control)
    {
        const auto* row = dynamic_cast<const widgets::ItemRenderer*>(&control);
        const widgets::List* list = row ? row->owner() : nullptr;
        return list && list->isSelectable() && list->selectedIndex() >= 0 && static_cast<int>(row->index()) != list->selectedIndex();
    }

    /// Whether two rectangles overlap by more than half the height of the smaller one. Exact alignment is not required,
    /// since buttons may still move a little while a box opens.
    bool isInOneLine(const Rectangle& one, const Rectangle& other)
    {
        return std::min(one.bottom(), other.bottom()) - std::max(one.y, other.y) > std::min(one.height, other.height) / 2;
    }

    /// The distance from one rectangle to another for a move in one direction. `ahead` is measured in this direction, from
    /// centre to centre. The others are measured at right angles to it: `shift` from centre to centre, and `beside` from
    /// edge to edge. If `beside` is 0, the other rectangle lies straight ahead.
    struct Distance {
        Distance(const Rectangle& from, const Rectangle& to, MenuChoices::Way way)
        {
            const bool isAcross = MenuChoices::isAcross(way);
            const base::Point step { to.middle().x - from.middle().x, to.middle().y - from.middle().y };
            const base::Point apart { std::max(to.x - from.right(), from.x - to.right()),
                std::max(to.y - from.bottom(), from.y - to.bottom()) };
            ahead = (isAcross ? step.x : step.y) * MenuChoices::signOf(way);
            beside = std::max(0.0, (isAcross ? apart.y : apart.x) + 1); // touching neighbours are not straight ahead
            shift = std::abs(isAcross ? step.y : step.x);
        }
        double ahead, beside, shift;
    };

    /// How far the way to a control turns aside. Smaller values are preferred.
    enum class Turn {
        none, // straight ahead
        /// Straight ahead, but outside the list of the chosen row. The next row of that list is preferred, even if it is
        /// out of sight.
        outOfList,
        half, // at most 45 degrees aside
        any
    };

    Turn turnTo(const Distance& way, bool isInSameList)
    {
        if (way.beside > way.ahead)
            return Turn::any;
        if (way.beside > 0)
            return Turn::half;
        return isInSameList ? Turn::none : Turn::outOfList;
    }

} // namespace

MenuChoices::MenuChoices(const display::Container& root)
{
    collect(root);
    // Rows scroll into sight when they are chosen, so the arrows that only scroll a list are left out.
    for (const widgets::Scroller* scroller : scrollers_) {
        const auto* list = dynamic_cast<const DrillDownList*>(scroller);
        if (list && !list->snapsToPages())
            std::erase_if(controls_, [list](const auto* control) { return control == list->preIcon() || control == list->nextIcon(); });
    }
}

void MenuChoices::collect(const display::Container& container)
{
    for (const auto& child : container.children()) {
        // Lists hide the rows that are out of sight, but these can still be chosen.
        const bool isRow = dynamic_cast<const widgets::ItemRenderer*>(child.get()) != nullptr;
        if ((child->isVisible() || isRow) && child->isTouchable())
            add(*child);
    }
}

void MenuChoices::add(display::Node& node)
{
    auto* control = dynamic_cast<widgets::Control*>(&node);
    if (control && (!control->isEnabled() || control->styleNames().contains(widgets::Scroller::SCROLL_BAR_THUMB)))
        return;
    if (auto* row = dynamic_cast<widgets::ItemRenderer*>(control)) {
        const std::size_t before = controls_.size();
        if (auto* accessory = dynamic_cast<widgets::Control*>(row->accessory()); accessory && accessory->isTouchable())
            add(*accessory);
        // In a list without selection, a row that contains a control is left out in favour of that control.
        if (controls_.size() == before || (row->owner() && row->owner()->isSelectable()))
            controls_.push_back(row);
        return;
    }
    if (isTapped(control))
        return controls_.push_back(control);
    if (auto* scroller = dynamic_cast<widgets::Scroller*>(control))
        scrollers_.push_back(scroller);
    if (const auto* inner = dynamic_cast<const display::Container*>(&node))
        collect(*inner);
}

bool MenuChoices::contains(const widgets::Control* control) const
{
    return std::ranges::find(controls_, control) != controls_.end();
}

widgets::Scroller* MenuChoices::scrollerOf(const display::Node& node)
{
    for (display::Container* parent = node.parent(); parent; parent = parent->parent()) {
        if (auto* scroller = dynamic_cast<widgets::Scroller*>(parent))
            return scroller;
    }
    return nullptr;
}

bool MenuChoices::isInSight(const display::Node& node)
{
    const widgets::Scroller* scroller = scrollerOf(node);
    return !scroller || scroller->boundsBy({}).contains(node.boundsIn(*scroller).middle());
}

widgets::Control* MenuChoices::nearest(const widgets::Control& chosen, Way way) const
{
    const Rectangle from = placeOf(chosen);
    const widgets::Scroller* scroller = scrollerOf(chosen);
    widgets::Control* best = nullptr;
    std::pair bestCost(Turn::any, std::numeric_limits<double>::infinity());
    for (widgets::Control* control : controls_) {
        if (control == &chosen || !isInReach(*control, scroller))
            continue;
        const Rectangle box = placeOf(*control);
        const Distance to(from, box, way);
        if (to.ahead < 1 || (isAcross(way) ? to.beside > 0 : isInOneLine(from, box)))
            continue;
        const std::pair cost(turnTo(to, !scroller || scrollerOf(*control) == scroller), to.ahead + 3 * to.beside + 0.3 * to.shift);
        if (cost < bestCost) {
            bestCost = cost;
            best = control;
        }
    }
    return best;
}

widgets::Control* MenuChoices::inRowOf(const Rectangle& place) const
{
    widgets::Control* best = nullptr;
    double shortest = std::numeric_limits<double>::infinity();
    for (widgets::Control* control : controls_) {
        const Rectangle box = placeOf(*control);
        const double way = std::abs(box.middle().x - place.middle().x);
        if (isInOneLine(box, place) && way < shortest) {
            shortest = way;
            best = control;
        }
    }
    return best;
}

std::vector<widgets::Control*> MenuChoices::inReadingOrder(const widgets::Control* chosen) const
{
    std::vector<widgets::Control*> controls = controls_;
    std::erase_if(controls, [&](const auto* control) { return control != chosen && (isPassedOver(*control) || !isInReach(*control, nullptr)); });
    // Controls whose top is above the middle of the first one belong to its line.
    std::ranges::sort(controls, {}, [](const auto* control) { return placeOf(*control).y; });
    for (auto line = controls.begin(); line != controls.end();) {
        const double middle = placeOf(**line).middle().y;
        const auto end = std::find_if(line, controls.end(), [middle](const auto* control) { return placeOf(*control).y > middle; });
        std::sort(line, end, [](const auto* left, const auto* right) { return placeOf(*left).x < placeOf(*right).x; });
        line = end;
    }
    // Buttons within a text field, such as one that clears it, come after the last field, so that the player gets from
    // field to field.
    std::vector<widgets::Control*> fields;
    std::ranges::copy_if(controls, std::back_inserter(fields), isField);
    std::stable_partition(controls.begin(), std::find_if(controls.rbegin(), controls.rend(), isField).base(), [&](const auto* control) {
        const base::Point middle = placeOf(*control).middle();
        return isField(control) || std::ranges::none_of(fields, [middle](const auto* field) { return placeOf(*field).contains(middle); });
    });
    return controls;
}

} // namespace ui
