#include "ui/default_theme.h"

#include "ui/gui_factories.h"
#include "widgets/button_group.h"
#include "widgets/scroller.h"
#include "widgets/slider.h"

namespace ui {

using display::Property;
using widgets::Button;
using widgets::ButtonState;
using widgets::StateSkins;

namespace {

    /// One look for pressed buttons, whether they are selected or not.
    StateSkins stateSkins(const widgets::Skin& up, const widgets::Skin& selected, const widgets::Skin& down, const widgets::Skin& disabled,
        const widgets::Skin& selectedDisabled)
    {
        return { up, selected,
            { { { ButtonState::down, false }, down }, { { ButtonState::down, true }, down }, { { ButtonState::disabled, false }, disabled },
                { { ButtonState::disabled, true }, selectedDisabled } } };
    }

} // namespace

void DefaultTheme::setSkins(Button& button, StateSkins skins, double size)
{
    widgets::SkinProperties properties { { Property::textureScale, settings_.scale } };
    if (size > 0) {
        properties[Property::width] = scaled(size);
        properties[Property::height] = scaled(size);
    }
    skins.properties = skinProperties(button, std::move(properties), &skins);
    button.setStateSkins(std::move(skins));
}

void DefaultTheme::buttonInitializer(Button& button)
{
    const widgets::Skin up = skin("buttons/button/button-up-skin", BUTTON_SCALE9_GRID);
    const widgets::Skin disabled = skin("buttons/button-disabled-skin", BUTTON_SCALE9_GRID);
    setSkins(button, stateSkins(up, up, skin("buttons/button/button-down-skin", BUTTON_SCALE9_GRID), disabled, disabled), 66);
    setSimpleButtonStyles(button);
}

void DefaultTheme::setSimpleButtonStyles(Button& button)
{
    button.setDisabledLabel(""); // who wants a text on a disabled button sets it afterwards
    button.setPadding(chosen(button.padding(), { scaled(8), scaled(16), scaled(8), scaled(16) }));
    if (button.gap() == 0)
        button.setGap(scaled(12));
    button.setMinSize(scaled(66), scaled(66));
    button.setMinTouchSize(10, 10);
    displayObjectInitializer(button);
}

void DefaultTheme::alertButtonGroupButtonInitializer(Button& button)
{
    buttonInitializer(button);
    button.setMinWidth(scaled(120));
}

void DefaultTheme::addButtonStyles()
{
    const auto standard = [this](Button& button) { buttonInitializer(button); };
    add<Button>("", standard);
    add<Button>(PRIMARY_SKIN, [this](Button& button) { buttonPrimarySkinInitializer(button); });
    add<Button>(SECONDARY_SKIN, [this](Button& button) { buttonSecondarySkinInitializer(button); });
    add<Button>(BACK_BUTTON_SKIN, standard);
    add<Button>(MENU_BUTTON_SKIN, standard);
    add<Button>(ALERT_BUTTON, [this](Button& button) { alertButtonGroupButtonInitializer(button); });
    add<Button>(CUSTOM_SKIN, [this](Button& button) { setSimpleButtonStyles(button); });
    add<Button>(TRANSPARENT_SKIN, [this](Button& button) {
        if (!button.defaultSkin())
            button.setDefaultSkin(createQuad(0, 0));
        setSimpleButtonStyles(button);
    });
    add<Button>(widgets::ButtonGroup::BUTTON, [this](Button& button) {
        const widgets::Skin up = skin("buttons/button/button-up-skin", BUTTON_SCALE9_GRID);
        const widgets::Skin disabled = skin("buttons/button-disabled-skin", BUTTON_SCALE9_GRID);
        setSkins(button, stateSkins(up, up, skin("buttons/button/button-down-skin", BUTTON_SCALE9_GRID), up, disabled), 88);
        button.setPadding({ scaled(8), scaled(16), scaled(8), scaled(16) });
        button.setGap(scaled(12));
        button.setMinSize(scaled(88), scaled(88));
        button.setMinTouchSize(scaled(88), scaled(88));
        displayObjectInitializer(button);
    });

    add<Button>(widgets::Scroller::SCROLL_BAR_THUMB, [this](Button& thumb) {
        thumb.setDefaultSkin(makeBackground("thumb/scrollbar-thumb-skin", SCROLLBAR_THUMB_SCALE9_GRID));
        thumb.setMinTouchSize(scaled(12), scaled(12));
    });
    add<Button>(widgets::Slider::TRACK, [](Button&) {});
    add<Button>(widgets::Slider::THUMB, [this](Button& thumb) {
        setSkins(thumb,
            { .byDefault = skin("thumb/thumb-skin", {}), .selectedByDefault = skin("thumb/thumb-disabled-skin", {}) },
            0);
        thumb.setMinTouchSize(scaled(66), scaled(66));
    });
    add<widgets::Slider>("", [this](widgets::Slider& slider) {
        slider.track().setDefaultSkin(makeBackground(
            "inset-background-skin", INSET_BACKGROUND_SCALE9_GRID, { { Property::height, scaled(22) }, { Property::alpha, 0.65 } }));
    });
}

} // namespace ui
