#include "ui/default_theme.h"

#include "ui/gui_factories.h"
#include "widgets/slider.h"
#include "widgets/toggles.h"

namespace ui {

using display::Property;
using widgets::Button;
using widgets::ButtonState;
using widgets::Skin;
using widgets::StateSkins;

namespace {

    /// The skins of a button. Pressed buttons look the same whether they are selected or not.
    StateSkins stateSkins(const Skin& up, const Skin& selected, const Skin& down, const Skin& disabled, const Skin& selectedDisabled)
    {
        return { up, selected,
            { { { ButtonState::down, false }, down }, { { ButtonState::down, true }, down }, { { ButtonState::disabled, false }, disabled },
                { { ButtonState::disabled, true }, selectedDisabled } } };
    }

} // namespace

void DefaultTheme::setSkins(Button& button, StateSkins skins, double width, double height)
{
    skins.properties[Property::textureScale] = settings_.scale;
    if (width > 0) {
        skins.properties[Property::width] = scaled(width);
        skins.properties[Property::height] = scaled(height);
    }
    displayObjectPropertiesInitializer(button, skins);
    button.setStateSkins(std::move(skins));
}

void DefaultTheme::buttonInitializer(Button& button)
{
    setSkins(button,
        stateSkins(textures_.buttonUpSkinTextures, textures_.buttonSelectedSkinTextures, textures_.buttonDownSkinTextures,
            textures_.buttonDisabledSkinTextures, textures_.buttonSelectedDisabledSkinTextures),
        66, 66);
    setSimpleButtonStyles(button);
}

void DefaultTheme::setDisabledIcon(Button& button) const
{
    if (!textures_.defaultDisabledIconTextures)
        return;
    double scale = 1;
    if (display::Node* const icon = button.defaultIcon().get()) { // scaled like the icon that it replaces
        widgets::measure(*icon);
        scale = icon->scaleX();
    }
    button.setDisabledIcon(createImage(textures_.defaultDisabledIconTextures, scale));
}

void DefaultTheme::setSimpleButtonStyles(Button& button)
{
    setDisabledIcon(button);
    button.setDisabledLabel(""); // a disabled button shows no text, unless one is set afterwards
    button.setPadding(chosen(button.padding(), { scaled(8), scaled(16), scaled(8), scaled(16) }));
    if (button.gap() == 0)
        button.setGap(scaled(12));
    button.setMinSize(scaled(66), scaled(66));
    button.setMinTouchSize(10, 10);
    displayObjectInitializer(button);
}

void DefaultTheme::buttonCleanInitializer(Button& button)
{
    if (!button.defaultSkin())
        button.setDefaultSkin(createQuad(0, 0));
    button.setShrinking(true);
    setSimpleButtonStyles(button);
}

void DefaultTheme::buttonGroupButtonInitializer(Button& button)
{
    setSkins(button,
        stateSkins(textures_.buttonUpSkinTextures, textures_.buttonSelectedSkinTextures, textures_.buttonDownSkinTextures,
            textures_.buttonSelectedSkinTextures, textures_.buttonSelectedDisabledSkinTextures),
        88, 88);
    button.setPadding({ scaled(8), scaled(16), scaled(8), scaled(16) });
    button.setGap(scaled(12));
    button.setMinSize(scaled(88), scaled(88));
    button.setMinTouchSize(scaled(88), scaled(88));
    displayObjectInitializer(button);
}

void DefaultTheme::alertButtonGroupButtonInitializer(Button& button)
{
    buttonInitializer(button);
    button.setMinWidth(scaled(120));
}

/// Styles a button of the dialogue box and gives it an arrow as its icon.
void DefaultTheme::setStepSkins(Button& button, const Skin& up, const Skin& disabledUp, const char* icon)
{
    setSkins(button, stateSkins(up, up, disabledUp, disabledUp, disabledUp), 66, 66);
    setSimpleButtonStyles(button);
    button.setDefaultIcon(createImage(texture(icon), 0.5));
}

void DefaultTheme::dialogBoxNextButtonInitializer(Button& button)
{
    setStepSkins(button, textures_.buttonNextUpSkinTextures, textures_.buttonNextDisabledUpSkinTextures, "next");
}

void DefaultTheme::dialogBoxPrevButtonInitializer(Button& button)
{
    setStepSkins(button, textures_.buttonPrevUpSkinTextures, textures_.buttonPrevDisabledUpSkinTextures, "prev");
}

void DefaultTheme::dialogBoxSkipButtonInitializer(Button& button)
{
    setStepSkins(button, textures_.buttonSkipUpSkinTextures, textures_.buttonSkipDisabledUpSkinTextures, "next_bottom");
}

void DefaultTheme::pickerListButtonInitializer(Button& button)
{
    button.styleNames().add(IS_SCALED);
    button.styleNames().add(INTERNAL_HAS_DEFAULT_ICON);
    buttonInitializer(button);
    button.setGap(std::numeric_limits<double>::infinity());
    button.setIconPosition(widgets::IconPosition::right);
    button.setHorizontalAlign(widgets::HorizontalAlign::left);
}

void DefaultTheme::tabInitializer(widgets::Tab& tab)
{
    setSkins(tab,
        { textures_.tabHeaderSkinTextures, textures_.tabSelectedSkinTextures,
            { { { ButtonState::down, false }, textures_.tabDownSkinTextures },
                { { ButtonState::disabled, true }, textures_.tabSelectedDisabledSkinTextures } } },
        88, 88);
    tab.setPadding(chosen(tab.padding(), { scaled(8), scaled(16), scaled(8), scaled(16) }));
    tab.setLabelOffset(0, -3);
    tab.setIconPosition(widgets::IconPosition::top);
    displayObjectInitializer(tab);
}

void DefaultTheme::simpleScrollBarThumbInitializer(Button& thumb)
{
    thumb.setDefaultSkin(makeBackground(textures_.scrollBarThumbSkinTextures));
    thumb.setMinTouchSize(scaled(12), scaled(12));
}

void DefaultTheme::sliderThumbInitializer(Button& thumb)
{
    const double side = std::holds_alternative<std::uint32_t>(textures_.thumbSkinTextures) ? 66 : 0; // a colour has no size of its own
    setSkins(thumb, { .byDefault = textures_.thumbSkinTextures, .selectedByDefault = textures_.thumbDisabledSkinTextures }, side, side);
    thumb.setMinTouchSize(scaled(66), scaled(66));
}

void DefaultTheme::sliderInitializer(widgets::Slider& slider)
{
    slider.track().setDefaultSkin(
        makeBackground(textures_.insetBackgroundSkinTextures, { { Property::height, scaled(22) }, { Property::alpha, 0.65 } }));
    slider.setMinTouchSize(0, scaled(66)); // as high as its thumb
}

void DefaultTheme::toggleSwitchOnTrackInitializer(Button& track)
{
    setSkins(track,
        { .byDefault = textures_.insetBackgroundSkinTextures, .selectedByDefault = textures_.insetBackgroundDisabledSkinTextures }, 148, 66);
    track.setMinTouchSize(scaled(88), scaled(88));
}

void DefaultTheme::toggleSwitchThumbInitializer(Button& thumb)
{
    setSkins(thumb, { .byDefault = textures_.thumbSkinTextures, .selectedByDefault = textures_.thumbDisabledSkinTextures }, 66, 66);
    thumb.setMinTouchSize(scaled(88), scaled(88));
}

void DefaultTheme::toggleSwitchInitializer(widgets::ToggleSwitch& toggle)
{
    toggleSwitchOnTrackInitializer(toggle);
    displayObjectInitializer(toggle);
}

void DefaultTheme::setChoiceIcons(Button& button, StateSkins icons)
{
    displayObjectPropertiesInitializer(button, icons);
    button.setStateIcons(std::move(icons));
    button.setGap(scaled(12));
    button.setHorizontalAlign(widgets::HorizontalAlign::left);
    displayObjectInitializer(button);
}

void DefaultTheme::checkInitializer(widgets::Check& check)
{
    setChoiceIcons(check,
        { textures_.checkIconTexture, textures_.checkSelectedIconTexture,
            { { { ButtonState::disabled, false }, textures_.checkDisabledIconTexture },
                { { ButtonState::disabled, true }, textures_.checkSelectedDisabledIconTexture } },
            { { Property::scale, settings_.checkScale } } });
}

void DefaultTheme::radioInitializer(widgets::Radio& radio)
{
    setChoiceIcons(radio,
        { textures_.radioIconTexture, textures_.radioSelectedIconTexture,
            { { { ButtonState::disabled, false }, textures_.radioDisabledIconTexture },
                { { ButtonState::disabled, true }, textures_.radioSelectedDisabledIconTexture } },
            { { Property::scale, settings_.scale } } });
    radio.setMinTouchSize(scaled(88), scaled(88));
}

} // namespace ui
