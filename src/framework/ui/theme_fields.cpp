#include "ui/default_theme.h"

#include "text/fonts_manager.h"
#include "ui/gui_factories.h"
#include "widgets/numeric_stepper.h"
#include "widgets/page_indicator.h"
#include "widgets/picker_list.h"
#include "widgets/progress_bar.h"
#include "widgets/scrolling_text.h"
#include "widgets/text_input.h"
#include "widgets/toggles.h"

namespace ui {

using display::Property;
using widgets::ButtonState;
using widgets::TextInput;

void DefaultTheme::addFieldStyles()
{
    add<TextInput>("", [this](TextInput& input) {
        const text::FontsManager& fonts = text::FontsManager::current();
        const widgets::SkinProperties size { { Property::width, scaled(264) }, { Property::height, scaled(66) } };
        const auto background = [&](const char* texture, std::optional<std::uint32_t> tint, double alpha) {
            widgets::SkinProperties properties = size;
            properties[Property::alpha] = alpha;
            if (tint)
                properties[Property::color] = *tint;
            return makeBackground(texture, INSET_BACKGROUND_SCALE9_GRID, properties);
        };
        constexpr std::uint32_t TINT = 0x777777;
        input.setSkins({ background("inset-background-skin", TINT, 0.75), background("inset-background-focus-skin", TINT, 1),
            background("inset-background-disabled-skin", {}, 1) });
        input.setMinSize(scaled(66), scaled(66));
        input.setMinTouchSize(scaled(66), scaled(66));
        input.setPadding({ scaled(8), scaled(16), scaled(8), scaled(16) });
        widgets::TextFormats prompt = fonts.defaultKitFontFormat();
        prompt.normal.color = 0xB4AEC2; // paler than what is typed
        input.setTextFormats(prompt);
        input.setEditorFormat({ fonts.inputFont, double(fonts.inputFontSize), fonts.defaultTextColor() });
        const auto* owner = dynamic_cast<const widgets::Control*>(input.parent());
        displayObjectInitializer(input, owner ? &owner->styleNames() : nullptr);
    });
    add<TextInput>(widgets::NumericStepper::TEXT_INPUT, [this](TextInput& input) {
        const text::FontsManager& fonts = text::FontsManager::current();
        const widgets::SkinProperties size { { Property::width, scaled(66) }, { Property::height, scaled(66) } };
        input.setSkins({ makeBackground("inset-background-skin", INSET_BACKGROUND_SCALE9_GRID, size), {},
            makeBackground("inset-background-disabled-skin", INSET_BACKGROUND_SCALE9_GRID, size) });
        input.setEditable(false);
        input.setEditorFormat({ fonts.inputFont, double(fonts.inputFontSize), fonts.defaultTextColor(), display::TextAlign::center });
    });
    add<widgets::NumericStepper>("", [](widgets::NumericStepper& stepper) {
        stepper.incrementButton().setLabel("+");
        stepper.decrementButton().setLabel("-");
    });

    add<widgets::ScrollingText>("", [](widgets::ScrollingText& text) {
        const auto* formats = text::FontsManager::current().searchKitFontFormat(text.styleNames());
        if (!text.hasFormat())
            text.setTextFormats(formats ? *formats : text::FontsManager::current().defaultKitFontFormat());
        text.setPadding(10);
    });
}

void DefaultTheme::addChoiceStyles()
{
    const auto icons = [this](const std::string& kind, double scale) {
        const auto icon = [&](const std::string& name) { return widgets::Skin(skin(kind + "/" + kind + name, {})); };
        return widgets::StateSkins { icon("-icon"), icon("-selected-icon"),
            { { { ButtonState::disabled, false }, icon("-disabled-icon") },
                { { ButtonState::disabled, true }, icon("-selected-disabled-icon") } },
            { { Property::scale, scale } } };
    };
    const auto style = [this](widgets::Button& button, widgets::StateSkins skins) {
        skins.properties = skinProperties(button, std::move(skins.properties));
        button.setStateIcons(std::move(skins));
        button.setGap(scaled(12));
        button.setHorizontalAlign(widgets::HorizontalAlign::left);
        displayObjectInitializer(button);
    };
    add<widgets::Check>("", [icons, style](widgets::Check& check) { style(check, icons("check", 1)); });
    add<widgets::Radio>("", [this, icons, style](widgets::Radio& radio) {
        style(radio, icons("radio", settings_.scale));
        radio.setMinTouchSize(scaled(88), scaled(88));
    });
    add<widgets::Tab>("", [this](widgets::Tab& tab) {
        const widgets::Skin down = skin("tab/tab-down-skin", TAB_SCALE9_GRID);
        setSkins(tab,
            { skin("tab/tab-header-skin", HEADER_SCALE9_GRID), skin("tab/tab-selected-skin", TAB_SCALE9_GRID),
                { { { ButtonState::down, false }, down }, { { ButtonState::down, true }, down },
                    { { ButtonState::disabled, true }, skin("tab/tab-selected-disabled-skin", TAB_SCALE9_GRID) } } },
            88);
        tab.setLabelOffset(0, -3);
        tab.setIconPosition(widgets::IconPosition::top);
        displayObjectInitializer(tab);
    });
    add<widgets::ToggleSwitch>("", [this](widgets::ToggleSwitch& toggle) {
        setSkins(toggle,
            { .byDefault = skin("inset-background-skin", INSET_BACKGROUND_SCALE9_GRID),
                .selectedByDefault = skin("inset-background-focus-skin", INSET_BACKGROUND_SCALE9_GRID) },
            66);
        toggle.setMinWidth(scaled(148));
        toggle.setThumbSkin(makeBackground("thumb/thumb-skin", {}));
        toggle.setMinTouchSize(scaled(88), scaled(88));
        displayObjectInitializer(toggle);
    });

    add<widgets::PickerList>("", [this](widgets::PickerList& picker) {
        buttonInitializer(picker);
        picker.setDefaultIcon(createScaledImage(texture("drop-down-arrow")));
        picker.setIconPosition(widgets::IconPosition::right);
        picker.setGap(std::numeric_limits<double>::infinity());
        picker.setHorizontalAlign(widgets::HorizontalAlign::left);
        picker.setMargin(scaled(64));
        picker.list().setPadding(scaled(20));
    });
}

void DefaultTheme::addProgressStyles()
{
    add<widgets::ProgressBar>("", [this](widgets::ProgressBar& bar) {
        const bool isAcross = bar.direction() == widgets::Direction::horizontal;
        const auto skins = [&](const char* background, const char* fill) {
            return widgets::ProgressBar::Skins {
                makeBackground(background, INSET_BACKGROUND_SCALE9_GRID,
                    { { Property::width, scaled(isAcross ? 264 : 22) }, { Property::height, scaled(isAcross ? 22 : 264) },
                        { Property::alpha, 0.75 } }),
                makeBackground(fill, BUTTON_SCALE9_GRID, { { Property::width, scaled(12) }, { Property::height, scaled(12) } }),
            };
        };
        bar.setSkins(skins("inset-background-skin", "buttons/button/button-up-skin"),
            skins("inset-background-disabled-skin", "buttons/button-disabled-skin"));
    });
    add<widgets::PageIndicator>("", [this](widgets::PageIndicator& indicator) {
        const auto symbol = [this](const char* name) {
            return [texture = texture(name)] { return createImage(texture); };
        };
        indicator.setSymbolFactories(
            symbol("page-indicator/page-indicator-normal-skin"), symbol("page-indicator/page-indicator-selected-skin"));
        indicator.setGap(scaled(12));
        indicator.setPadding(scaled(12));
        indicator.setMinTouchSize(scaled(44), scaled(44));
    });
}

} // namespace ui
