#include "ui/default_theme.h"

#include "text/fonts_manager.h"
#include "widgets/alert.h"
#include "widgets/item_renderer.h"

namespace ui {

using widgets::TextRenderer;

namespace {

    /// A text inside a row takes the style of the row; one without a style gets the common one.
    void styleText(TextRenderer& text)
    {
        if (text.hasFormat())
            return;
        const text::FontsManager& fonts = text::FontsManager::current();
        const auto* row = dynamic_cast<const widgets::ItemRenderer*>(text.parent());
        const widgets::TextFormats* formats = row ? fonts.searchKitFontFormat(row->styleNames()) : nullptr;
        if (!formats)
            formats = fonts.searchKitFontFormat(text.styleNames());
        if (!formats)
            formats = &fonts.defaultKitFontFormat();
        const widgets::Control& flagged = row ? static_cast<const widgets::Control&>(*row) : text;
        const bool staysNormal = flagged.styleNames().contains(DefaultTheme::IGNORE_DISABLED_FONT_FORMAT);
        text.setTextFormats({ formats->normal, staysNormal ? formats->normal : formats->disabled });
    }

} // namespace

void DefaultTheme::addTextStyles()
{
    add<TextRenderer>("", styleText);
    add<TextRenderer>(widgets::Alert::MESSAGE, [](TextRenderer& text) {
        text.styleNames().add(text::FontsManager::NORMAL_TEXT_FORMAT);
        styleText(text);
        text.setWordWrap(true);
    });
}

} // namespace ui
