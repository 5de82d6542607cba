#include "ui/default_theme.h"

#include "text/fonts_manager.h"
#include "ui/gui_factories.h"
#include "widgets/numeric_stepper.h"
#include "widgets/page_indicator.h"
#include "widgets/progress_bar.h"
#include "widgets/text_input.h"

namespace ui {

using display::Property;
using text::FontsManager;

void DefaultTheme::textInputInitializer(widgets::TextInput& input)
{
    const auto background = [this](const widgets::Skin& skin, std::uint32_t tint, double alpha) {
        return makeBackground(skin,
            { { Property::width, scaled(264) }, { Property::height, scaled(66) }, { Property::color, tint }, { Property::alpha, alpha } });
    };
    input.setSkins({ background(textures_.insetBackgroundSkinTextures, 0x777777, 0.75),
        background(textures_.insetBackgroundFocusSkinTextures, 0x777777, 1),
        background(textures_.insetBackgroundDisabledSkinTextures, 0xFFFFFF, 1) });
    input.setMinSize(scaled(66), scaled(66));
    input.setMinTouchSize(scaled(66), scaled(66));
    input.setPadding({ scaled(8), scaled(16), scaled(8), scaled(16) });
    const FontsManager& fonts = FontsManager::current();
    widgets::TextFormats prompt = fonts.defaultKitFontFormat();
    prompt.normal.color = 0xB4AEC2; // dimmer than typed text
    input.setTextFormats(prompt);
    input.setEditorFormat({ fonts.inputFont(), double(fonts.inputFontSize), fonts.defaultTextColor });
    const auto* owner = dynamic_cast<const widgets::Control*>(input.parent());
    displayObjectInitializer(input, owner ? &owner->styleNames() : nullptr);
}

void DefaultTheme::numericStepperInitializer(widgets::NumericStepper& stepper)
{
    stepper.incrementButton().setLabel("+");
    stepper.decrementButton().setLabel("-");
}

void DefaultTheme::numericStepperTextInputInitializer(widgets::TextInput& input)
{
    const widgets::SkinProperties size { { Property::width, scaled(66) }, { Property::height, scaled(66) } };
    input.setSkins({ makeBackground(textures_.insetBackgroundSkinTextures, size), {},
        makeBackground(textures_.insetBackgroundDisabledSkinTextures, size) });
    input.setPadding({ 0, scaled(8), 0, scaled(8) });
    input.setEditable(false);
    const FontsManager& fonts = FontsManager::current();
    input.setEditorFormat({ fonts.inputFont(), double(fonts.inputFontSize), fonts.defaultTextColor, display::TextAlign::center });
    if (const auto* stepper = dynamic_cast<const widgets::Control*>(input.parent())) {
        if (const auto* formats = getKitFontFormat(*stepper))
            setTextStyle(input, formats, stepper->styleNames());
    }
}

void DefaultTheme::progressBarInitializer(widgets::ProgressBar& bar)
{
    const bool isAcross = bar.direction() == widgets::Direction::horizontal;
    const auto skins = [&](const widgets::Skin& background, const widgets::Skin& fill) {
        return widgets::ProgressBar::Skins {
            makeBackground(background,
                { { Property::width, scaled(isAcross ? 264 : 22) }, { Property::height, scaled(isAcross ? 22 : 264) },
                    { Property::alpha, 0.75 } }),
            makeBackground(fill, { { Property::width, scaled(12) }, { Property::height, scaled(12) } }),
        };
    };
    bar.setSkins(skins(textures_.insetBackgroundSkinTextures, textures_.progressBarFillSkinTextures),
        skins(textures_.insetBackgroundDisabledSkinTextures, textures_.progressBarDisabledSkinTextures));
}

std::shared_ptr<display::Node> DefaultTheme::pageIndicatorNormalSymbolFactory() const
{
    return createImage(textures_.pageIndicatorNormalSkinTexture);
}

std::shared_ptr<display::Node> DefaultTheme::pageIndicatorSelectedSymbolFactory() const
{
    return createImage(textures_.pageIndicatorSelectedSkinTexture);
}

void DefaultTheme::pageIndicatorInitializer(widgets::PageIndicator& indicator)
{
    indicator.setSymbolFactories([this] { return pageIndicatorNormalSymbolFactory(); }, [this] { return pageIndicatorSelectedSymbolFactory(); });
    indicator.setGap(scaled(12));
    indicator.setPadding(scaled(12));
    indicator.setMinTouchSize(scaled(44), scaled(44));
}

} // namespace ui
