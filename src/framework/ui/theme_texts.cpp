#include "ui/default_theme.h"

#include "text/fonts_manager.h"
#include "widgets/scrolling_text.h"

namespace ui {

using text::FontsManager;

/// Gives a text the format of the first text style among its style names. Inside a row, the style names of the row go
/// first. If none of them is a text style, the text gets the default format. A text that has a format already keeps it.
void DefaultTheme::textRendererInitializer(widgets::TextRenderer& renderer)
{
    renderer.setSmoothing(settings_.textSmoothing);
    if (renderer.hasFormat())
        return;
    const auto* row = dynamic_cast<const widgets::ItemRenderer*>(renderer.parent());
    const widgets::TextFormats* found = row ? getKitFontFormat(*row) : nullptr;
    if (!found)
        found = getKitFontFormat(renderer);
    setTextStyle(renderer, found, row ? row->styleNames() : renderer.styleNames());
}

void DefaultTheme::alertMessageInitializer(widgets::TextRenderer& renderer)
{
    renderer.styleNames().add(FontsManager::NORMAL_TEXT_FORMAT);
    textRendererInitializer(renderer);
    renderer.setWordWrap(true);
}

void DefaultTheme::scrollTextInitializer(widgets::ScrollingText& text)
{
    if (!text.hasFormat())
        setTextStyle(text, getKitFontFormat(text), text.styleNames());
    text.setPadding(10);
}

void DefaultTheme::stickyIconInitializer(StickyIcon& icon)
{
    icon.pivotOnMiddle();
    for (const std::string& name : icon.styleNames()) {
        if (const auto found = stickyIconPosition_.find(name); found != stickyIconPosition_.end())
            return icon.setOffset(found->second);
    }
}

} // namespace ui
