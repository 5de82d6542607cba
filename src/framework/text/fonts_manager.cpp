#include "text/fonts_manager.h"

#include "base/numbers.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace text {

using display::TextAlign;

FontsManager::FontsManager(const Defaults& defaults)
    : defaultTextColor(defaults.color.value_or(0xFFFFFF))
    , defaultDisabledTextColor(defaults.disabledColor.value_or(defaults.color.value_or(0x999999)))
    , fontSize_(base::toInt32(defaults.fontSize))
    , titleFontSize_(base::toInt32(defaults.titleFontSize.value_or(defaults.fontSize + 3)))
    , descriptiveFontSize_(base::toInt32(defaults.descriptiveFontSize.value_or(defaults.fontSize - 3)))
{
}

void FontsManager::addFont(
    const std::string& key, std::shared_ptr<display::Font> font, IsDefault isDefault, const std::string& fontName)
{
    if (isDefault == IsDefault::yes) {
        defaultFont_ = font;
        defaultFontName_ = fontName.empty() ? key : fontName;
    }
    fonts_[key] = std::move(font);
}

std::shared_ptr<display::Font> FontsManager::getFont(const std::string& key) const
{
    const auto found = fonts_.find(key);
    return found == fonts_.end() ? nullptr : found->second;
}

const std::string& FontsManager::getFontDescriptionKey(const display::Font* font) const
{
    const auto found = std::ranges::find(fonts_, font, [](const auto& entry) { return entry.second.get(); });
    if (found == fonts_.end())
        throw std::invalid_argument("a format needs a font that was added");
    return found->first;
}

std::string FontsManager::getFontFormatKey(const display::TextFormat& format) const
{
    std::string align = "center";
    if (format.align != TextAlign::center)
        align = format.align == TextAlign::left ? "left" : "right";
    return getBitmapFontKey(format) + "_" + base::numberText(format.size) + "_" + std::to_string(format.color) + "_" + align;
}

const display::TextFormat& FontsManager::addFontFormat(const display::TextFormat& format)
{
    return formats_.emplace(getFontFormatKey(format), format).first->second;
}

const display::TextFormat* FontsManager::getFontFormat(const std::string& key) const
{
    const auto found = formats_.find(key);
    return found == formats_.end() ? nullptr : &found->second;
}

void FontsManager::initialize()
{
    const auto add = [this](const char* name, int size, TextAlign align, IsDefault isDefault = IsDefault::no) {
        addKitFontFormat(name, { .size = size, .align = align }, isDefault);
    };
    add(TITLE_TEXT_FORMAT, titleFontSize_, TextAlign::center);
    add(TITLE_TEXT_FORMAT_LEFT, titleFontSize_, TextAlign::left);
    add(TITLE_TEXT_FORMAT_RIGHT, titleFontSize_, TextAlign::right);
    add(NORMAL_TEXT_FORMAT, fontSize_, TextAlign::center);
    add(NORMAL_TEXT_FORMAT_LEFT, fontSize_, TextAlign::left, IsDefault::yes);
    add(NORMAL_TEXT_FORMAT_RIGHT, fontSize_, TextAlign::right);
    add(DEFAULT_DESCRIPTIVE_TEXT_LEFT_FORMAT, descriptiveFontSize_, TextAlign::left);
    add(DEFAULT_DESCRIPTIVE_TEXT_RIGHT_FORMAT, descriptiveFontSize_, TextAlign::right);
    add(DEFAULT_DESCRIPTIVE_TEXT_FORMAT, descriptiveFontSize_, TextAlign::center);
}

FontsManager& FontsManager::addKitFontFormat(const std::string& styleName, const Style& style, IsDefault isDefault)
{
    const auto font = style.fontKey.empty() ? defaultFont_ : getFont(style.fontKey);
    if (!font)
        throw std::invalid_argument("the text style " + styleName + " has no font");
    const display::TextFormat normal { font, style.size.value_or(fontSize_), style.color.value_or(defaultTextColor), style.align };
    display::TextFormat disabled = normal;
    disabled.color = style.disabledColor.value_or(defaultDisabledTextColor);
    return addDetailKitFontFormat(styleName, normal, disabled, isDefault);
}

FontsManager& FontsManager::addDetailKitFontFormat(
    const std::string& styleName, const display::TextFormat& normal, const display::TextFormat& disabled, IsDefault isDefault)
{
    if (styles_.contains(styleName))
        throw std::invalid_argument("the text style " + styleName + " is there already");
    const widgets::TextFormats& formats = styles_[styleName] = { addFontFormat(normal), addFontFormat(disabled) };
    if (isDefault == IsDefault::yes)
        defaultKitFontFormat_ = formats;
    return *this;
}

const widgets::TextFormats* FontsManager::getKitFontFormat(const std::string& styleName) const
{
    const auto found = styles_.find(styleName);
    return found == styles_.end() ? nullptr : &found->second;
}

const widgets::TextFormats* FontsManager::searchKitFontFormat(const widgets::StyleNames& names) const
{
    for (const std::string& name : names) {
        if (const auto* formats = getKitFontFormat(name))
            return formats;
    }
    return nullptr;
}

void FontsManager::fontFormatInitializer(widgets::Control& control, const FormatUse& use, const widgets::TextFormats* formats) const
{
    widgets::TextFormats taken = formats ? *formats : defaultKitFontFormat_;
    if (use.ignoreDisabledFormat)
        taken.disabled = taken.normal;
    if (!use.useBitmapFont)
        taken.normal.font = taken.disabled.font = inputFont();
    control.setTextFormats(taken);
}

double FontsManager::adjustFontSize(double size, double scale)
{
    return std::max(4.0, std::floor(size * scale / 8 + 0.5) * 8) + 4;
}

display::TextFormat FontsManager::cloneFormatFrom(
    const widgets::TextRenderer& from, widgets::TextRenderer& to, const FormatChange& change, Mood mood)
{
    if (!from.hasFormat())
        throw std::logic_error("Need init before clone textRenderer format.");
    const bool isEnabled = mood == Mood::enabled;
    display::TextFormat format = isEnabled ? from.formats().normal : from.formats().disabled;
    if (change.font)
        format.font = change.font;
    format.size = change.size.value_or(format.size);
    format.color = change.color.value_or(format.color);
    format.align = change.align.value_or(format.align);
    widgets::TextFormats formats = to.hasFormat() ? to.formats() : widgets::TextFormats { format, format };
    (isEnabled ? formats.normal : formats.disabled) = format;
    to.setTextFormats(formats);
    to.setLeading(change.leading.value_or(from.leading()));
    return format;
}

} // namespace text
