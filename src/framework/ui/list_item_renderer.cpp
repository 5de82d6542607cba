#include "ui/list_item_renderer.h"

#include "motion/effect_juggler.h"
#include "widgets/list.h"
#include "widgets/slider.h"

#include <cmath>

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

void SimpleListItemRenderer::setAccessorySize(double width, double height)
{
    accessorySize_ = { width, height };
    invalidate();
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
    if (item->customPropertiesFunc())
        item->customPropertiesFunc()(*this);
    ItemRenderer::commitData();
    setAccessory(item->createAccessory());
    connectAccessory();
    updateAccessory();
    if (onCommitData_)
        onCommitData_(*this);
    const base::Point size = item->itemRendererSize();
    if (!std::isnan(size.x))
        setWidth(size.x);
    if (!std::isnan(size.y))
        setHeight(size.y);
}

void SimpleListItemRenderer::connectAccessory()
{
    accessoryConnections_.clear();
    const auto tell = [this](AccessoryEvent event) {
        return [this, event] {
            if (accessoryEvent_)
                accessoryEvent_(event, *this, *accessory());
            else if (entry())
                entry()->onEvent(event, *this, *accessory());
            updateAccessory();
        };
    };
    if (auto* button = dynamic_cast<Button*>(accessory())) {
        accessoryConnections_.push_back(button->triggered.connect(tell(AccessoryEvent::triggered)));
        if (button->isToggle())
            accessoryConnections_.push_back(button->changed.connect(tell(AccessoryEvent::changed)));
    } else if (auto* slider = dynamic_cast<widgets::Slider*>(accessory())) {
        accessoryConnections_.push_back(slider->changed.connect(tell(AccessoryEvent::changed)));
    }
}

void SimpleListItemRenderer::updateAccessory()
{
    const auto wanted = accessory() && entry() ? entry()->accessoryProperty() : std::nullopt;
    if (wanted && accessory()->property(wanted->property) != wanted->value)
        accessory()->setProperty(wanted->property, wanted->value);
}

void SimpleListItemRenderer::refresh()
{
    if (isAutoScaleIcon_ && iconLoader()) { // square, so that the labels of a list begin below each other
        const double side = height() - padding().down();
        iconLoader()->setSize(side, side);
    }
    ItemRenderer::refresh();
    if (!selectedSkinAnimator_)
        return;
    if (isSelected())
        selectedSkinAnimator_->setTarget(skin());
    else if (selectedSkinAnimator_->target() == skin())
        selectedSkinAnimator_->setTarget(nullptr);
}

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
    else if (!isBelow && accessoryPosition() != AccessoryPosition::manual && !text) // a text stands in the middle
        node->setHeight(area.height);
    if (text && text->wordWrap() && isBelow)
        node->setWidth(area.width);
    if (isBelow && !std::isnan(explicitHeight()) && std::isnan(accessorySize_.y))
        return fitBelow(*node, area);
    ItemRenderer::layoutContent(area);
}

/// In a row of fixed height the accessory takes what label and icon leave, or stands right below them.
void SimpleListItemRenderer::fitBelow(display::Node& accessory, const base::Rectangle& area)
{
    const base::Point above = Button::contentSize();
    Button::layoutContent({ area.x, area.y, area.width, above.y });
    const double top = area.y + (above.y > 0 ? above.y + (std::isfinite(gap()) ? gap() : 0) : 0);
    if (area.bottom() - top >= widgets::measure(accessory).y)
        accessory.setHeight(area.bottom() - top);
    const base::Point size = widgets::measure(accessory);
    accessory.setPosition(
        area.x + (area.width - size.x) * widgets::shareBefore(horizontalAlign()) + accessoryOffset().x, top + accessoryOffset().y);
}

void AchievementListItemRenderer::commitData()
{
    SimpleListItemRenderer::commitData();
    if (iconLoader() && entry())
        iconLoader()->setColor(entry()->isUnlocked() ? 0xFFFFFF : 0);
}

} // namespace ui
