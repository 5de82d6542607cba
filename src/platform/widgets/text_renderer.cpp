/*
 * Keeps one text node as the only child it adds, and carries the control's settings over to it.
 * Apart from `setColor`, the setters end in `invalidate()`, and `refresh()` then applies format,
 * colour and size limits in that order and reports the resulting size. The two fit methods work
 * from outside this cycle: they change scale and maximum width and measure the result.
 */
#include "widgets/text_renderer.h"

#include <cmath>

namespace widgets {

TextRenderer::TextRenderer(std::string text)
    : node_(std::make_shared<display::Text>(display::TextFormat {}, std::move(text)))
{
    node_->setTruncate(false);
    addChild(node_);
}

void TextRenderer::setText(const std::string& value)
{
    if (value == text())
        return;
    node_->setText(value);
    invalidate();
}

const TextFormats& TextRenderer::formats() const
{
    // The result is a reference, so the fallback has to outlive the call.
    static const TextFormats none;
    return formats_ ? *formats_ : none;
}

void TextRenderer::setTextFormats(const TextFormats& value)
{
    formats_ = value;
    invalidate();
}

void TextRenderer::setColor(std::uint32_t value)
{
    color_ = value;
    node_->setColor(value);
}

// Drops the override alone. The colour of the format returns when `refresh()` sets the format
// again.
void TextRenderer::resetColor()
{
    color_.reset();
    invalidate();
}

void TextRenderer::setWordWrap(bool value)
{
    node_->setWordWrap(value);
    invalidate();
}

void TextRenderer::setTruncate(bool value)
{
    node_->setTruncate(value);
    invalidate();
}

void TextRenderer::setLeading(double value)
{
    node_->setLeading(value);
    invalidate();
}

base::Point TextRenderer::fitWidth(double room)
{
    // Undoes an earlier shrink, so that the text is measured at full size. A text 250 wide in a
    // room of 200 then gets the scale 0.8.
    setScale(1);
    setMaxWidth(room);
    const base::Point size = measure(*this);
    if (size.x <= room || room <= 0)
        return size;
    setScale(room / size.x);
    return measure(*this);
}

base::Point TextRenderer::fitSize(base::Point room)
{
    constexpr double STEP = 0.95, SMALLEST = 0.5;
    setWordWrap(true);
    for (double scale = 1;; scale *= STEP) {
        setScale(scale);
        // The limit counts in unscaled units: a room of 190 at scale 0.95 allows lines of 200.
        setMaxWidth(room.x / scale);
        const base::Point size = measure(*this);
        // The loop ends at a scale of about 0.49 at the latest, even if the text is still too
        // large.
        if ((size.x <= room.x && size.y <= room.y) || scale < SMALLEST)
            return size;
    }
}

void TextRenderer::refresh()
{
    node_->setFormat(isEnabled() ? formats().normal : formats().disabled);
    // Has to follow `setFormat`, which brings a colour of its own.
    if (color_)
        node_->setColor(*color_);
    // Without this, a width or height set by an earlier refresh would stay after the explicit one
    // is gone.
    node_->clearSize();
    node_->setMaxWidth(maxWidth());
    if (!std::isnan(explicitWidth()))
        node_->setWidth(explicitWidth());
    if (!std::isnan(explicitHeight()))
        node_->setHeight(explicitHeight());
    setActualSize(node_->width(), node_->height()); // the text may be wider than `maxWidth`
}

const display::Access* TextRenderer::findAccess(display::Property property) const
{
    static constexpr display::Access TABLE[] = {
        display::member<&TextRenderer::text, &TextRenderer::setText>(display::Property::text),
        display::member<&TextRenderer::color, &TextRenderer::setColor>(display::Property::color),
    };
    const display::Access* own = display::find(TABLE, property);
    return own ? own : Control::findAccess(property);
}

} // namespace widgets
