#include "ui/default_theme.h"

#include "display/stage.h"
#include "ui/base_screen.h"
#include "ui/default_template.h"
#include "ui/dialog_box.h"
#include "widgets/alert.h"
#include "widgets/callout.h"

namespace ui {

using display::Property;
using widgets::Alert;
using widgets::Header;

namespace {

    /// Limits a control to a share of the stage, unless its maximum size was already set.
    void limitToStage(widgets::Control& control, double share)
    {
        const display::Stage& stage = display::Stage::current();
        if (!std::isfinite(control.maxWidth()) || control.maxWidth() == 0)
            control.setMaxWidth(stage.width() * share);
        if (!std::isfinite(control.maxHeight()) || control.maxHeight() == 0)
            control.setMaxHeight(stage.height() * share);
    }

} // namespace

void DefaultTheme::alertInitializer(Alert& alert)
{
    alert.setClipped(false);
    alert.setBackgroundSkin(createGUIBackground());
    alert.setPadding(chosen(alert.padding(), { 0, scaled(20), scaled(16), scaled(20) }));
    if (alert.gap() == 0)
        alert.setGap(scaled(16));
    limitToStage(alert, settings_.scale);
}

void DefaultTheme::alertButtonGroupInitializer(widgets::ButtonGroup& group)
{
    group.row().horizontalAlign = widgets::HorizontalAlign::center;
    group.row().verticalAlign = widgets::VerticalAlign::justify;
    group.row().gap = scaled(12);
    group.row().padding = scaled(12);
    group.setButtonStyleName(ALERT_BUTTON);
}

void DefaultTheme::buttonGroupInitializer(widgets::ButtonGroup& group)
{
    group.setMinWidth(scaled(560));
    group.row().gap = scaled(16);
}

void DefaultTheme::dialogBoxInitializer(DialogBox& box)
{
    box.setBackgroundSkin(makeBackground(textures_.dialogBackgroundSkinTextures, { { Property::textureScale, 1 } }));
}

void DefaultTheme::defaultTemplateInitializer(DefaultTemplate& drawn)
{
    if (drawn.target() && !dynamic_cast<const BaseScreen*>(drawn.target()) && !drawn.foregroundSkin())
        drawn.setForegroundSkin(createGUIBackground());
}

void DefaultTheme::headerInitializer(Header& header)
{
    header.setMinSize(scaled(88), scaled(88));
    header.setPadding(chosen(header.padding(), scaled(14)));
    if (header.gap() == 0)
        header.setGap(scaled(8));
    header.setTitleGap(scaled(12));
    header.setBackgroundSkin(displayObjectPropertiesInitializer(header, makeBackground(textures_.headerSkinTextures)));
    header.setSize(display::Stage::current().width(), settings_.headerHeight);
    displayObjectInitializer(header);
}

void DefaultTheme::cleanHeaderInitializer(Header& header)
{
    headerInitializer(header);
    header.setBackgroundSkin({});
}

void DefaultTheme::headerWithoutBackgroundInitializer(Header& header)
{
    header.setMinSize(scaled(88), scaled(88));
    header.setPadding({ scaled(14), scaled(18), scaled(14), scaled(18) });
}

void DefaultTheme::panelHeaderInitializer(Header& header)
{
    header.setMinSize(scaled(88), scaled(88));
    header.setPadding({ scaled(18), scaled(14), scaled(18), scaled(14) });
    header.setGap(scaled(8));
    header.setTitleGap(scaled(12));
    header.setBackgroundSkin(makeBackground(textures_.popUpBackgroundSkinTextures));
    displayObjectInitializer(header);
}

void DefaultTheme::panelInitializer(widgets::Panel& panel)
{
    panel.setBackgroundSkin(makeBackground(textures_.popUpBackgroundSkinTextures));
    panel.setPadding(scaled(14));
}

void DefaultTheme::scrollContainerToolbarInitializer(widgets::ScrollContainer& toolbar)
{
    if (!toolbar.layout()) {
        const auto row = std::make_shared<widgets::HorizontalLayout>();
        row->padding = scaled(14);
        row->gap = scaled(8);
        toolbar.setLayout(row);
    }
    toolbar.setMinSize(scaled(88), scaled(88));
    if (!toolbar.backgroundSkin())
        toolbar.setBackgroundSkin(
            makeBackground(textures_.headerSkinTextures, { { Property::width, scaled(88) }, { Property::height, scaled(88) } }));
    displayObjectInitializer(toolbar);
}

void DefaultTheme::calloutInitializer(widgets::Callout& callout)
{
    using Side = widgets::Callout::Side;
    const auto dressed = [&](const widgets::Skin& skin) { return displayObjectPropertiesInitializer(callout, makeBackground(skin)); };
    callout.setStagePadding(scaled(settings_.calloutPadding));
    callout.setMinSize(scaled(20), scaled(20));
    callout.setPadding(scaled(12));
    callout.setBackgroundSkin(dressed(textures_.popUpBackgroundSkinTextures));
    callout.setArrowSkin(Side::above, dressed(textures_.calloutBottomArrowSkinTexture));
    callout.setArrowSkin(Side::below, dressed(textures_.calloutTopArrowSkinTexture));
    callout.setArrowSkin(Side::left, dressed(textures_.calloutRightArrowSkinTexture));
    callout.setArrowSkin(Side::right, dressed(textures_.calloutLeftArrowSkinTexture));
    callout.setArrowGap(scaled(-8));
}

} // namespace ui
