/*
 * Keeps display objects in a map by code and shows on them how a value changed. Objects enter
 * through addDisplayObject, where the derived formatters check the type before the base class
 * stores them. Later calls to setValue look up the object by its code and set its look from the
 * old and the new value; while the formatter is disabled, only the old value counts.
 */
#include "ui/display_object_formatter.h"

#include "base/numbers.h"
#include "display/image.h"
#include "widgets/image_loader.h"

#include <cmath>
#include <stdexcept>

namespace ui {

std::shared_ptr<display::Node> BaseDisplayObjectFormatter::addDisplayObject(
    std::uint32_t code, std::shared_ptr<display::Node> displayObject)
{
    // Checked first, since emplace would silently keep the old entry.
    if (displayObjects_.contains(code))
        throw std::invalid_argument("Duplicated displayobject code.");
    // The map holds what the format function returns, while the caller gets back the object passed
    // in. The type checks of the derived classes see only the latter.
    displayObjects_.emplace(code, defaultFormat_ ? defaultFormat_(displayObject) : displayObject);
    return displayObject;
}

display::Node* BaseDisplayObjectFormatter::displayObject(std::uint32_t code) const
{
    const auto found = displayObjects_.find(code);
    return found == displayObjects_.end() ? nullptr : found->second.get();
}

std::shared_ptr<display::Node> CodeImageFormatter::addDisplayObject(std::uint32_t code, std::shared_ptr<display::Node> displayObject)
{
    if (!dynamic_cast<display::Image*>(displayObject.get()) && !dynamic_cast<widgets::ImageLoader*>(displayObject.get()))
        throw std::invalid_argument("DisplayObject must be image");
    return BaseDisplayObjectFormatter::addDisplayObject(code, std::move(displayObject));
}

void CodeImageFormatter::setValue(std::uint32_t code, double oldValue, double newValue, const FormatterOptions&)
{
    display::Node* const icon = displayObject(code);
    if (!icon)
        return;
    // The code serves as a bit mask. With code 4, an old value of 5 and a new value of 1, the bit
    // was set and no longer is, so the icon gets the colour for lost.
    const bool was = (base::toUint32(oldValue) & code) != 0;
    // While disabled, the new state equals the old one, so the icon always gets the kept colour
    // and only its alpha tells whether the bit was set.
    const bool is = isEnabled() ? (base::toUint32(newValue) & code) != 0 : was;
    const std::uint32_t color = was == is ? colors_.kept
        : is                              ? colors_.gained
                                          : colors_.lost;
    icon->setProperty(display::Property::color, static_cast<double>(color));
    icon->setAlpha(was || is ? 1 : 0.3);
}

void CodeImageFormatter::setCode(std::uint32_t oldValue, std::uint32_t newValue)
{
    for (const auto& [code, icon] : displayObjects())
        setValue(code, oldValue, newValue);
}

std::string NumericTxtRendererFormatter::defaultTextFunction(double, double newValue, double delta) const
{
    // The change is NaN as soon as either value is, so a caller can pass NaN for an unknown value.
    if (std::isnan(delta))
        return defaultText;
    // Only a rise needs an explicit plus sign; a change of 0 is shown without a sign.
    return base::numberText(newValue) + " (" + (delta > 0 ? "+" : "") + base::numberText(delta) + ")";
}

std::string NumericTxtRendererFormatter::defaultDisabledTextFunction(double value)
{
    return base::numberText(value);
}

std::shared_ptr<display::Node> NumericTxtRendererFormatter::addDisplayObject(
    std::uint32_t code, std::shared_ptr<display::Node> displayObject)
{
    if (!dynamic_cast<widgets::TextRenderer*>(displayObject.get()))
        throw std::invalid_argument("DisplayObject must be textrenderer");
    return BaseDisplayObjectFormatter::addDisplayObject(code, std::move(displayObject));
}

void NumericTxtRendererFormatter::setValue(std::uint32_t code, double oldValue, double newValue, const FormatterOptions& options)
{
    auto* const text = dynamic_cast<widgets::TextRenderer*>(displayObject(code));
    if (!text)
        return;
    if (!isEnabled()) {
        // A function in the options takes precedence for this call only; otherwise the formatter's
        // own one is used.
        text->setText((options.disabledTextFunction ? options.disabledTextFunction : disabledTextFunction)(oldValue));
        return text->setColor(colors_.neutral);
    }
    const double delta = newValue - oldValue;
    text->setText((options.textFunction ? options.textFunction : textFunction)(oldValue, newValue, delta));
    // Inversion affects the colour but not the text: a fall from 10 to 7 still passes -3 to the
    // text function, yet its gain of 3 picks the positive colour. A NaN fails both comparisons and
    // ends up neutral.
    const double gain = options.isColorInverted ? -delta : delta;
    text->setColor(gain > 0 ? colors_.positive
            : gain < 0      ? colors_.negative
                            : colors_.neutral);
}

void NumericTxtRendererFormatter::setText(const std::string& text)
{
    // The cast to a reference throws std::bad_cast for another type, so a format function must
    // return a text renderer here.
    for (const auto& [code, renderer] : displayObjects())
        dynamic_cast<widgets::TextRenderer&>(*renderer).setText(text);
}

} // namespace ui
