/*
 * Turns the item of a list into a button with label, icon and accessory. New data only sets
 * `isDataOld_` and marks the row; the next `refresh` commits the item before the button is laid
 * out, so several changes in one frame cost one commit. Pictures of the item are shown by loaders
 * that are kept and given new textures. In measuring and layout, the accessory's share is added
 * to, or taken from, the area that `Button` handles.
 */
#include "widgets/item_renderer.h"

#include "widgets/list.h"
#include "widgets/slider.h"

#include <cmath>

namespace widgets {

void ItemRenderer::setData(std::shared_ptr<ListItem> value)
{
    data_ = std::move(value);
    updateData();
}

void ItemRenderer::updateData()
{
    isDataOld_ = true;
    invalidate();
}

void ItemRenderer::setPlace(List& owner, std::size_t index)
{
    // The row keeps a plain pointer, which does not keep the list alive. The index is only as
    // current as the last call.
    owner_ = &owner;
    index_ = index;
}

void ItemRenderer::setIconLoaderFactory(LoaderFactory value)
{
    iconLoaderFactory_ = std::move(value);
    // Letting go of the old loader makes `commitIcon` ask the new factory for the next one.
    iconLoader_.reset();
    updateData();
}

void ItemRenderer::setAccessory(std::shared_ptr<display::Node> value)
{
    if (value == accessory_)
        return;
    replacePart(accessory_, std::move(value));
    invalidate();
}

void ItemRenderer::setAccessoryLoaderFactory(LoaderFactory value)
{
    accessoryLoaderFactory_ = std::move(value);
    updateData();
}

void ItemRenderer::setHasIcon(bool value)
{
    hasIcon_ = value;
    updateData();
}

void ItemRenderer::commitData()
{
    setLabel(data_ ? data_->label() : "");
    commitIcon();
    commitAccessory();
}

void ItemRenderer::commitIcon()
{
    const auto texture = data_ && hasIcon_ ? data_->texture() : nullptr;
    if (!texture) {
        // Only an icon that came from the item is removed. A default icon that was set in another
        // way stays.
        if (iconLoader_ && defaultIcon() == iconLoader_)
            setDefaultIcon({});
        return;
    }
    if (!iconLoader_)
        iconLoader_ = iconLoaderFactory_ ? iconLoaderFactory_() : std::make_shared<ImageLoader>();
    iconLoader_->setSource(texture);
    setDefaultIcon(iconLoader_);
}

void ItemRenderer::commitAccessory()
{
    const auto texture = data_ ? data_->accessoryTexture() : nullptr;
    if (!texture) {
        // As with the icon, an accessory that was set by `setAccessory` from elsewhere stays while
        // the item has no texture for it. An item with such a texture replaces it.
        if (accessoryLoader_ && accessory_ == accessoryLoader_)
            setAccessory({});
        return;
    }
    if (!accessoryLoader_)
        accessoryLoader_ = accessoryLoaderFactory_ ? accessoryLoaderFactory_() : std::make_shared<ImageLoader>();
    accessoryLoader_->setSource(texture);
    setAccessory(accessoryLoader_);
}

void ItemRenderer::refresh()
{
    // The flag is cleared before the commit, so an `updateData` during `commitData` sets it again
    // and is not lost. The commit comes before `Button::refresh`, which then works with the new
    // label and icon.
    if (std::exchange(isDataOld_, false))
        commitData();
    Button::refresh();
}

void ItemRenderer::trigger()
{
    const auto kept = weak_from_this().lock(); // selecting the row may remove it
    if (owner_ && owner_->isSelectable()) {
        owner_->setSelectedIndex(static_cast<int>(index_));
        // Selecting may have taken the row out of the list, and then there is nothing to scroll
        // to.
        if (isInside(*owner_))
            owner_->scrollIntoSight(*this); // the row may have been only partly visible
    }
    Button::trigger();
}

display::Node* ItemRenderer::hitTest(base::Point point)
{
    return base::Rectangle { 0, 0, width(), height() }.contains(point) ? Button::hitTest(point) : nullptr;
}

bool ItemRenderer::isPressedBy(const display::Node& target) const
{
    // Searches upwards from the touched node. A button or slider on the way takes the press for
    // itself, so the row does not react. The search must stop before the row, which is a button
    // too.
    for (const display::Node* node = &target; node && node != this; node = node->parent()) {
        if (dynamic_cast<const Button*>(node) || dynamic_cast<const Slider*>(node))
            return false;
    }
    return true;
}

base::Point ItemRenderer::contentSize() const
{
    base::Point size = Button::contentSize();
    // An accessory that is placed manually adds nothing to the measured size.
    if (!accessory_ || accessoryPosition_ == AccessoryPosition::manual)
        return size;
    const base::Point accessory = measure(*accessory_);
    // With a content of 100 by 20, an accessory of 30 by 40 and a gap of 10, the row needs 100 by
    // 70 with the accessory below, and 140 by 40 with it beside.
    if (accessoryPosition_ == AccessoryPosition::bottom)
        return { std::max(size.x, accessory.x), size.y + spaceBeforeAccessory() + accessory.y };
    return { size.x + spaceBeforeAccessory() + accessory.x, std::max(size.y, accessory.y) };
}

double ItemRenderer::spaceBeforeAccessory() const
{
    // `gap` may itself be infinite or NaN. The result is finite in any case, because it enters
    // into sizes and positions.
    const double space = std::isfinite(accessoryGap_) ? accessoryGap_ : gap();
    return std::isfinite(space) ? space : 0;
}

void ItemRenderer::layoutContent(const base::Rectangle& area)
{
    if (!accessory_)
        return Button::layoutContent(area);
    const base::Point size = measure(*accessory_);
    const double gap = spaceBeforeAccessory();
    base::Rectangle rest = area;
    base::Point place;
    // For an area from 10 to 210, an accessory 30 wide and a gap of 10, 160 remain for the
    // button's content. On the right, the accessory stands at 180 and the content at 10; on the
    // left, the accessory stands at 10 and the content at 50. If the area is too small, the
    // content gets 0 and not a negative size.
    switch (accessoryPosition_) {
    case AccessoryPosition::right:
        rest.width = std::max(0.0, area.width - size.x - gap);
        place = { area.right() - size.x, area.y + (area.height - size.y) / 2 };
        break;
    case AccessoryPosition::left:
        rest.width = std::max(0.0, area.width - size.x - gap);
        rest.x = area.right() - rest.width;
        place = { area.x, area.y + (area.height - size.y) / 2 };
        break;
    case AccessoryPosition::bottom:
        rest.height = std::max(0.0, area.height - size.y - gap);
        place = { area.x + (area.width - size.x) * shareBefore(horizontalAlign()), area.bottom() - size.y };
        break;
    // The content gets the whole area, and the accessory may overlap it.
    case AccessoryPosition::manual:
        break;
    }
    Button::layoutContent(rest);
    // The offset is added last and moves only the accessory; the room for the label and icon stays
    // the same.
    accessory_->setPosition(place.x + accessoryOffset_.x, place.y + accessoryOffset_.y);
}

} // namespace widgets
