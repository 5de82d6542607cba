/*
 * Loads an entry into a list row and arranges what the entry brings along. `commitData` passes the
 * entry's state to the row, makes a new accessory, applies the entry's property to it and only
 * then connects its events to the functions in `accessoryEvents_`, which belong to the row and
 * outlast its accessories. A refresh scales the icon and hands the selected row's skin to a shared
 * animator. Layout sizes the accessory, and `fitBelow` takes over for one at the bottom of a row
 * of fixed height.
 */
#include "ui/list_item_renderer.h"

#include "motion/effect_juggler.h"
#include "ui/base_component.h"
#include "ui/scale_bar.h"
#include "widgets/list.h"
#include "widgets/numeric_stepper.h"
#include "widgets/scrolling_text.h"
#include "widgets/slider.h"
#include "widgets/text_input.h"
#include "widgets/toggles.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace ui {

SimpleListItemRenderer::SimpleListItemRenderer(BubbleTrigger bubble)
{
    setAccessoryPosition(AccessoryPosition::bottom);
    if (bubble == BubbleTrigger::yes)
        triggered.always([this] {
            if (owner())
                owner()->itemTriggered(data());
        });
}

SimpleListItemRenderer& SimpleListItemRenderer::setAccessorySize(double width, double height, double topPadding, Below below)
{
    accessorySize_ = { width, height };
    accessoryTopPadding_ = topPadding;
    accessoryBelow_ = below;
    invalidate();
    return *this;
}

SimpleListItemRenderer& SimpleListItemRenderer::setAccessoryEvent(AccessoryEvent event, AccessoryEventFunc value)
{
    // `emplace` keeps an existing function, so a second one for the same event throws instead of
    // replacing it.
    if (!accessoryEvents_.emplace(event, std::move(value)).second)
        throw std::logic_error("this event of the accessory has a function already");
    return *this;
}

void SimpleListItemRenderer::commitData()
{
    SimpleListItemData* item = entry();
    if (!item)
        return ItemRenderer::commitData();
    setEnabled(item->isEnabled() && item->isUnlocked());
    if (item->defaultSkin())
        setDefaultSkin(item->defaultSkin());
    setDisabledIcon(item->disabledIcon());
    setDisabledLabel(item->disabledText().empty() ? item->label() : item->disabledText());
    if (!item->texture() && dynamic_cast<display::Image*>(defaultIcon().get()))
        setDefaultIcon({}); // the icon of the previous entry
    if (item->customPropertiesFunc())
        item->customPropertiesFunc()(*this);
    ItemRenderer::commitData();
    setAccessory(item->createAccessory());
    updateAccessory();
    connectAccessory(); // only now, since setting up the accessory must not trigger events
    if (onCommitData_)
        onCommitData_(*this);
    // The own size is noted once, before the first entry size is applied, and from then on each
    // entry sets the size again. With an own size of 300 by 80, an entry size of (0, 120) gives
    // 300 by 120, and a later (0, 0) brings back 300 by 80.
    if (item->hasItemRendererSize() && !ownSize_)
        ownSize_ = { explicitWidth(), explicitHeight() };
    const base::Point size = item->itemRendererSize();
    if (ownSize_)
        setSize(size.x > 0 ? size.x : ownSize_->x, size.y > 0 ? size.y : ownSize_->y);
}

void SimpleListItemRenderer::connectAccessory()
{
    accessoryConnections_.clear();
    // The function is looked up when the event occurs, so one that is set after the entry was
    // loaded still gets called.
    const auto tell = [this](AccessoryEvent event) {
        return [this, event] {
            if (const auto found = accessoryEvents_.find(event); found != accessoryEvents_.end())
                found->second(*this, *accessory());
        };
    };
    const auto tellChanges = [&](auto* control) {
        if (control)
            accessoryConnections_.push_back(control->changed.connect(tell(AccessoryEvent::changed)));
    };
    if (auto* button = dynamic_cast<Button*>(accessory())) {
        accessoryConnections_.push_back(button->triggered.connect(tell(AccessoryEvent::triggered)));
        tellChanges(button->isToggle() ? button : nullptr);
    }
    tellChanges(dynamic_cast<widgets::Slider*>(accessory()));
    tellChanges(dynamic_cast<widgets::NumericStepper*>(accessory()));
    tellChanges(dynamic_cast<widgets::TextInput*>(accessory()));
    tellChanges(dynamic_cast<ScaleBar*>(accessory()));
}

void SimpleListItemRenderer::updateAccessory()
{
    const auto wanted = accessory() && entry() ? entry()->accessoryProperty() : std::nullopt;
    if (wanted && accessory()->property(wanted->property) != wanted->value)
        accessory()->setProperty(wanted->property, wanted->value);
}

void SimpleListItemRenderer::refresh()
{
    scaleIcon();
    ItemRenderer::refresh();
    if (!selectedSkinAnimator_)
        return;
    // Since the animator is shared, a row that is not selected may only withdraw its own skin. If
    // the newly selected row refreshes first, the animator already holds that row's skin, and
    // clearing it regardless would take the new target away.
    if (isSelected())
        selectedSkinAnimator_->setTarget(skin());
    else if (selectedSkinAnimator_->target() == skin())
        selectedSkinAnimator_->setTarget(nullptr);
}

void SimpleListItemRenderer::scaleIcon()
{
    if (!isAutoScaleIcon_ || !iconLoader())
        return;
    const double side = height() - padding().down();
    if (isStacked())
        iconLoader()->setWidth(width() - padding().across());
    else
        iconLoader()->setSize(side, side); // so that all labels of a list are aligned
}

namespace {

    /// Centres a check box that has no label.
    void centre(widgets::Check& check)
    {
        check.validate(); // applies the theme, which aligns it left
        if (check.label().empty())
            check.setHorizontalAlign(widgets::HorizontalAlign::center);
    }

    /// The distance from the top of an accessory to where its picture begins.
    double hiddenTop(const display::Node& accessory)
    {
        if (const auto* component = dynamic_cast<const BaseComponent*>(&accessory)) {
            const auto* sheet = dynamic_cast<const BaseSheet*>(component);
            const display::Node* skin = component->backgroundSkin() || !sheet ? component->backgroundSkin() : sheet->foregroundSkin();
            return skin ? skin->y() + hiddenTop(*skin) : 0;
        }
        const auto* image = dynamic_cast<const display::Image*>(&accessory);
        const auto* loader = dynamic_cast<const widgets::ImageLoader*>(&accessory);
        auto texture = image ? image->texture() : nullptr;
        if (loader)
            texture = loader->source();
        if (!texture)
            return 0;
        // A texture of 100 by 50 whose content begins at 10, shown at 100 by 100, gives 20 for an
        // image, which is scaled by 2 vertically. A loader uses the smaller of both scales, here
        // 1, and gives 10.
        const double down = accessory.height() / texture->height();
        return texture->content().y * (image ? down : std::min(accessory.width() / texture->width(), down));
    }

} // namespace

void SimpleListItemRenderer::layoutContent(const base::Rectangle& area)
{
    display::Node* node = accessory();
    if (!node)
        return ItemRenderer::layoutContent(area);
    if (!std::isnan(accessorySize_.x))
        node->setWidth(accessorySize_.x);
    const auto* text = dynamic_cast<widgets::TextRenderer*>(node);
    const bool isBelow = accessoryPosition() == AccessoryPosition::bottom;
    if (!std::isnan(accessorySize_.y))
        node->setHeight(accessorySize_.y);
    else if (!isBelow && accessoryPosition() != AccessoryPosition::manual && !text) // a text keeps its height and is centred
        node->setHeight(area.height);
    if (isBelow && ((text && text->wordWrap()) || dynamic_cast<widgets::ScrollingText*>(node)))
        node->setWidth(area.width);
    if (auto* check = dynamic_cast<widgets::Check*>(node))
        centre(*check);
    // Without a fixed row height there is no remainder to fill, and a set accessory height or
    // `NOT_FITTED` rules out fitting, so these cases go to the base class.
    if (isBelow && !std::isnan(explicitHeight()) && std::isnan(accessorySize_.y) && accessoryTopPadding_ != NOT_FITTED)
        return fitBelow(*node, area);
    ItemRenderer::layoutContent(area);
}

/// Places the accessory below label and icon in a row of fixed height. It fills the remaining height if that is large
/// enough. Otherwise it keeps its size, and moves up by the empty space above its picture.
void SimpleListItemRenderer::fitBelow(display::Node& accessory, const base::Rectangle& area)
{
    // Given only the height of their own content, label and icon stand at the top, which leaves
    // the rest of the area to the accessory.
    Button::layoutContent({ area.x, area.y, area.width, Button::contentSize().y });
    const auto endOf = [this](const display::Node* part) {
        // A gap that is not finite counts as 0, since it would push the accessory out of the row.
        return part ? part->bounds().bottom() + (std::isfinite(gap()) ? gap() : 0) : 0;
    };
    const auto* const label = labelRenderer();
    // Only the entry's own picture pushes the accessory down. Any other icon may stand beside the accessory.
    const bool isBelowIcon = accessoryBelow_ == Below::iconAndLabel && icon() == iconLoader();
    double top = std::max({ area.y, isBelowIcon ? endOf(icon()) : 0, label && !label->text().empty() ? endOf(label) : 0 });
    top += accessoryTopPadding_;
    // With an area from 10 to 110 and `top` at 45, a height of 65 remains. An accessory of 50 is
    // stretched to 65. One of 80 keeps its height, and if its picture begins 12 below its upper
    // edge, `top` becomes 33.
    if (area.bottom() - top >= widgets::measure(accessory).y)
        accessory.setHeight(area.bottom() - top);
    else
        top -= hiddenTop(accessory);
    const base::Point size = widgets::measure(accessory);
    accessory.setPosition(
        area.x + (area.width - size.x) * widgets::shareBefore(horizontalAlign()) + accessoryOffset().x, top + accessoryOffset().y);
}

void SimpleGroupedListItemRenderer::commitData()
{
    // This has to come first, because the base class also disables rows of locked entries, which
    // the line below undoes.
    SimpleListItemRenderer::commitData();
    if (entry())
        setEnabled(entry()->isEnabled());
}

void AchievementListItemRenderer::commitData()
{
    SimpleListItemRenderer::commitData();
    // The colour is set in both cases, since the row may have shown a locked entry before and
    // would otherwise stay black.
    if (iconLoader() && entry())
        iconLoader()->setColor(entry()->isUnlocked() ? 0xFFFFFF : 0);
}

} // namespace ui
