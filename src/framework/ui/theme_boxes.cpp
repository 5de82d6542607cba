#include "ui/default_theme.h"

#include "display/stage.h"
#include "ui/default_template.h"
#include "ui/dialog_box.h"
#include "ui/gui_factories.h"
#include "widgets/alert.h"
#include "widgets/callout.h"

namespace ui {

using widgets::Alert;
using widgets::Header;

namespace {

    /// An alert leaves room around itself unless its maker has said how large it may become.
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

void DefaultTheme::defaultTemplateInitializer(DefaultTemplate& drawn)
{
    if (drawn.ownerKind() == OwnerKind::box && !drawn.foregroundSkin())
        drawn.setForegroundSkin(createGUIBackground());
}

void DefaultTheme::addBoxStyles()
{
    add<Alert>("", [this](Alert& alert) { alertInitializer(alert); });
    add<widgets::ButtonGroup>("", [this](widgets::ButtonGroup& group) {
        group.setMinWidth(scaled(560));
        group.row().gap = scaled(16);
    });
    add<widgets::ButtonGroup>(Alert::BUTTON_GROUP, [this](widgets::ButtonGroup& group) { alertButtonGroupInitializer(group); });
    add<DefaultTemplate>("", [this](DefaultTemplate& drawn) { defaultTemplateInitializer(drawn); });

    add<DialogBox>("", [this](DialogBox& box) {
        box.setBackgroundSkin(makeBackground("buttons/button/button-up-skin", BUTTON_SCALE9_GRID));
    });
    const auto steps = [this](const char* icon) {
        return [this, icon](widgets::Button& button) {
            buttonInitializer(button);
            button.setDefaultIcon(createImage(texture(icon), 0.5));
        };
    };
    add<widgets::Button>(DialogBox::DIALOG_BOX_NEXT_BUTTON, steps("next"));
    add<widgets::Button>(DialogBox::DIALOG_BOX_PREV_BUTTON, steps("prev"));
    add<widgets::Button>(DialogBox::DIALOG_BOX_SKIP_BUTTON, steps("next_bottom"));

    add<widgets::Callout>("", [this](widgets::Callout& callout) {
        using Side = widgets::Callout::Side;
        callout.setStagePadding(scaled(settings_.calloutPadding));
        callout.setMinSize(scaled(20), scaled(20));
        callout.setPadding(scaled(12));
        callout.setBackgroundSkin(makeBackground("callout/callout-background-skin", settings_.calloutGrid, skinProperties(callout, {})));
        for (const auto& [side, arrow] :
            { std::pair(Side::above, "bottom"), { Side::below, "top" }, { Side::left, "right" }, { Side::right, "left" } })
            callout.setArrowSkin(side, makeBackground(std::string("callout/callout-arrow-") + arrow, {}, skinProperties(callout, {})));
        callout.setArrowGap(scaled(-8));
    });
}

void DefaultTheme::addHeaderStyles()
{
    const auto header = [this](Header& header) {
        header.setMinSize(scaled(88), scaled(88));
        header.setPadding(chosen(header.padding(), scaled(14)));
        header.setBackgroundSkin(makeBackground("header-skin", HEADER_SCALE9_GRID));
        header.setSize(display::Stage::current().width(), settings_.headerHeight);
        displayObjectInitializer(header);
    };
    add<Header>("", header);
    add<Header>(TRANSPARENT_SKIN, [header](Header& bar) {
        header(bar);
        bar.setBackgroundSkin({});
    });
    add<Header>(Alert::HEADER, [this](Header& header) {
        header.setMinSize(scaled(88), scaled(88));
        header.setPadding({ scaled(14), scaled(18), scaled(14), scaled(18) });
    });
    add<Header>(widgets::Panel::HEADER, [this](Header& header) {
        header.setMinSize(scaled(88), scaled(88));
        header.setPadding({ scaled(18), scaled(14), scaled(18), scaled(14) });
        header.setBackgroundSkin(makeBackground("callout/callout-background-skin", settings_.calloutGrid));
        displayObjectInitializer(header);
    });
    add<widgets::Panel>("", [this](widgets::Panel& panel) {
        panel.setBackgroundSkin(makeBackground("callout/callout-background-skin", settings_.calloutGrid));
        panel.setPadding(scaled(14));
    });
}

} // namespace ui
