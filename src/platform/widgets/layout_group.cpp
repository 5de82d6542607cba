#include "widgets/layout_group.h"

namespace widgets {

void LayoutGroup::setLayout(std::shared_ptr<Layout> value)
{
    layout_ = std::move(value);
    invalidate();
}

void LayoutGroup::setBackgroundSkin(std::shared_ptr<display::Node> value)
{
    backgroundSize_ = value ? base::Point { value->width(), value->height() } : base::Point {};
    replacePart(backgroundSkin_, std::move(value), 0);
}

void LayoutGroup::refresh()
{
    Layout::Items items;
    for (const auto& child : children()) {
        const auto* control = dynamic_cast<const Control*>(child.get());
        if (child != backgroundSkin_ && (!control || control->isInLayout()))
            items.push_back(child.get());
    }

    base::Point content;
    if (layout_) {
        content = layout_->layOut(items, { explicitWidth(), explicitHeight(), maxWidth(), maxHeight() });
    } else {
        for (display::Node* item : items) {
            if (auto* control = dynamic_cast<Control*>(item))
                control->validate();
            const base::Rectangle box = item->bounds();
            content = { std::max(content.x, box.right()), std::max(content.y, box.bottom()) };
        }
    }
    setMeasuredSize(std::max(content.x, backgroundSize_.x), std::max(content.y, backgroundSize_.y));
    if (layout_ && (width() != content.x || height() != content.y))
        layout_->layOut(items, { width(), height(), width(), height() });

    stretch(backgroundSkin_);
    setClip(isClipped_ ? std::optional(base::Rectangle { 0, 0, width(), height() }) : std::nullopt);
}

} // namespace widgets
