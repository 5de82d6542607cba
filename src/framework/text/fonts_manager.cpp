#include "text/fonts_manager.h"

#include "base/numbers.h"

#include <stdexcept>

namespace text {

using display::TextAlign;

FontsManager::FontsManager(const Defaults& defaults)
    : fontSize_(base::toInt32(defaults.fontSize))
    , titleFontSize_(base::toInt32(defaults.titleFontSize.value_or(defaults.fontSize + 3)))
    , descriptiveFontSize_(base::toInt32(defaults.descriptiveFontSize.value_or(defaults.fontSize - 3)))
    , defaultTextColor_(defaults.color.value_or(0xFFFFFF))
    , defaultDisabledTextColor_(defaults.disabledColor.value_or(defaults.color.value_or(0x999999)))
{
}

void FontsManager::addFont(const std::string& key, std::shared_ptr<display::Font> font, IsDefault isDefault)
{
    if (isDefault == IsDefault::yes)
        defaultFont_ = font;
    fonts_[key] = std::move(font);
}

std::shared_ptr<display::Font> FontsManager::getFont(const std::string& key) const
{
    const auto found = fonts_.find(key);
    return found == fonts_.end() ? nullptr : found->second;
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

void FontsManager::addKitFontFormat(const std::string& styleName, const Style& style, IsDefault isDefault)
{
    const auto font = style.fontKey.empty() ? defaultFont_ : getFont(style.fontKey);
    if (!font)
        throw std::invalid_argument("the text style " + styleName + " has no font");
    widgets::TextFormats formats;
    formats.normal = { font, style.size.value_or(fontSize_), style.color.value_or(defaultTextColor_), style.align };
    formats.disabled = formats.normal;
    formats.disabled.color = style.disabledColor.value_or(defaultDisabledTextColor_);
    if (!styles_.emplace(styleName, formats).second)
        throw std::invalid_argument("the text style " + styleName + " is there already");
    if (isDefault == IsDefault::yes)
        defaultKitFontFormat_ = formats;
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

} // namespace text
