/*
 * Lays out the basic controls on gallery pages, row by row, in the states that look different:
 * plain, selected, disabled, empty, half full or full. Each function makes its controls, passes
 * them to `page.show` and ends a row with `page.nextRow`. A table at the end names the functions,
 * and `controlPages` hands it out. Several controls are changed after they are shown, and small
 * helpers return them for that purpose.
 */
#include "page.h"

#include "catalog/vantor_theme.h"
#include "ui/dialog_box.h"
#include "ui/display_object_formatter.h"
#include "ui/gui_factories.h"
#include "ui/horizontal_bar.h"
#include "ui/scale_bar.h"
#include "widgets/callout.h"
#include "widgets/list.h"
#include "widgets/numeric_stepper.h"
#include "widgets/page_indicator.h"
#include "widgets/picker_list.h"
#include "widgets/progress_bar.h"
#include "widgets/scrolling_text.h"
#include "widgets/slider.h"
#include "widgets/text_input.h"
#include "widgets/toggles.h"

#include <cmath>

namespace gallery {

namespace {

    using catalog::VantorTheme;
    using ui::DefaultTheme;

    void showButtons(Page& page)
    {
        for (const char* style : { "", DefaultTheme::PRIMARY_SKIN, DefaultTheme::SECONDARY_SKIN, DefaultTheme::TRANSPARENT_SKIN }) {
            // The label doubles as the state to show, which gives three buttons in a row for each
            // of the four styles.
            for (const char* state : { "Button", "Selected", "Disabled" }) {
                const auto button = ui::createGUIToggleButton({ .label = state, .style = { style } });
                // The text is wrapped in a `std::string` because comparing the bare pointers would
                // compare addresses and not letters.
                button->setSelected(std::string(state) == "Selected");
                page.show(button);
                if (std::string(state) == "Disabled") {
                    button->setDisabledLabel(state);
                    button->setEnabled(false);
                }
            }
            page.nextRow();
        }
        page.show(ui::createGUIButton({ .label = "TROUBLESHOOTING", .style = { VantorTheme::BANNER_SKIN } }));
        const auto icon = ui::createImage(DefaultTheme::current().texture("ui/coin"), 0.6);
        page.show(
            ui::createGUIButton({ .icon = icon, .label = "1,250", .style = { VantorTheme::FAKE_BUTTON_SKIN, VantorTheme::LARGER_TEXT } }));
        const auto narrow = ui::createGUIButton({ .label = "Back To Menu", .style = { DefaultTheme::SECONDARY_SKIN } });
        // The width is fixed at 90 to show how a button copes with its label in a given space.
        narrow->setWidth(90);
        page.show(narrow);
    }

    // The smallest item that a list or picker can display: a text of its own and the same star
    // picture for every entry. It has no state, so selecting and disabling are done on the
    // control.
    struct Entry : widgets::ListItem {
        explicit Entry(std::string text)
            : text(std::move(text))
        {
        }
        std::string label() const override { return text; }
        std::shared_ptr<const display::Texture> texture() const override { return DefaultTheme::current().texture("ui/star"); }
        std::string text;
    };

    void showLists(Page& page)
    {
        for (const char* style : { "", DefaultTheme::PRIMARY_SKIN, DefaultTheme::TRANSPARENT_SKIN }) {
            const auto list = std::make_shared<widgets::List>();
            // The style goes to the rows and not to the list itself, so the three lists differ in
            // how their entries look.
            list->setItemRendererStyleNames({ style });
            widgets::ListCollection::Items items;
            for (const char* text : { "Level 1", "Selected", "Disabled", "Level 4", "Level 5" })
                items.push_back(std::make_shared<Entry>(text));
            list->setDataProvider(std::make_shared<widgets::ListCollection>(items));
            list->setScrollBars(widgets::Scroller::Bars::fixed);
            list->setPadding(15);
            list->setSize(148, 200);
            page.show(list);
            // Indices 1 and 2 are the entries named "Selected" and "Disabled", so the texts above
            // must keep their order. The row is fetched once the list has its items and size and
            // is on the page.
            list->setSelectedIndex(1);
            list->rowAt(2)->setDisabledLabel("Disabled");
            list->rowAt(2)->setEnabled(false);
        }
        page.nextRow();
        const auto slider = std::make_shared<widgets::Slider>();
        // The range is set before the value, so 4 is placed on a scale that already ends at 10.
        slider->setMaximum(10);
        slider->setValue(4);
        slider->setWidth(160);
        page.show(slider);
        // The callout points at the slider's thumb, so it is made after the slider has been given
        // its value and its place on the page.
        widgets::Callout::show(ui::createGUIRenderer("Watch out, knight!"), slider->thumb(), widgets::Callout::Side::right);
    }

    void showFields(Page& page)
    {
        // Returns the field so that the caller can change it once it is on the page. All three
        // have the prompt, but the first has no text to take its place.
        const auto field = [&](const char* text) {
            const auto input = std::make_shared<widgets::TextInput>();
            input->setPrompt("Enter Name Here");
            input->setText(text);
            input->setWidth(140);
            page.show(input);
            return input;
        };
        field("");
        field("Knight")->setFocus();
        field("Disabled")->setEnabled(false);
        page.nextRow();
        // Check, radio and switch can all be passed as buttons, so one helper selects any of them.
        // Each kind is shown twice, first as it is made and then selected.
        const auto choose = [&](const std::shared_ptr<widgets::Button>& button) {
            page.show(button);
            button->setSelected(true);
        };
        page.show(std::make_shared<widgets::Check>("Check"));
        choose(std::make_shared<widgets::Check>("Check"));
        page.show(std::make_shared<widgets::Radio>("Radio"));
        choose(std::make_shared<widgets::Radio>("Radio"));
        page.nextRow();
        page.show(std::make_shared<widgets::ToggleSwitch>());
        choose(std::make_shared<widgets::ToggleSwitch>());
        page.show(std::make_shared<widgets::NumericStepper>());
        const auto progress = std::make_shared<widgets::ProgressBar>();
        progress->setValue(0.4);
        page.show(progress);
        page.nextRow();
        const auto pages = std::make_shared<widgets::PageIndicator>();
        pages->setPageCount(4);
        page.show(pages);
        const auto picker = std::make_shared<widgets::PickerList>();
        // The entries are in place before the first is selected, as index 0 means nothing in an
        // empty picker.
        picker->setDataProvider(std::make_shared<widgets::ListCollection>(
            widgets::ListCollection::Items { std::make_shared<Entry>("First"), std::make_shared<Entry>("Second") }));
        picker->setSelectedIndex(0);
        page.show(picker);
        const auto text = std::make_shared<widgets::ScrollingText>();
        // The text is long for an area of 220 by 70, so that there is something to scroll.
        text->setText("The orcs have taken the toy castle.\nBreak the statue at the end of the road! And then the next one, and the next "
                      "one after that.");
        text->setSize(220, 70);
        page.show(text);
    }

    void showDialog(Page& page)
    {
        const auto box = std::make_shared<ui::DialogBox>(std::vector<ui::Dialog> {
            { "Who breaks my statues? You will hear from my cow!", DefaultTheme::current().texture("ui/star") } });
        // The width comes from the stage with 10 to spare on either side if centred, so the page
        // must already be on a stage when this runs.
        box->setSize(page.stage()->width() - 20, 110);
        page.show(box);
    }

    void showBars(Page& page)
    {
        using ui::HorizontalBar;
        for (const double ratio : { 0.0, 0.25, 0.5, 1.0 }) { // the bar that shows the time left for a combo
            const auto bar = HorizontalBar::createQuadBar(100, 7, 2, 0x000000, { .bar = 0xFFD200 });
            bar->setValue(100 * ratio);
            page.show(bar);
        }
        page.nextRow();
        // Three different numbers keep the parts of a bar apart: the value at 30, the delayed
        // value at 50 and the ceiling at 75. The bar is returned because one of them is inverted
        // after it has been shown.
        const auto show = [&](const std::shared_ptr<HorizontalBar>& bar) {
            bar->setValue(30);
            bar->setDelayValue(50);
            bar->setCeiling(75);
            page.show(bar);
            return bar;
        };
        show(HorizontalBar::createQuadBar(100, 16, 3));
        show(HorizontalBar::createQuadBar(100, 16, 3))->setForegroundInvert();
        const auto heart = DefaultTheme::current().texture("ui/star");
        show(HorizontalBar::createDiscreteBar(heart, 3));
        show(HorizontalBar::createSophisticatedBar(100, 16, { ui::createQuad(0x40C040), ui::createQuad(0x202020), ui::createQuad(0x606060) },
            { 2, 2, 2, 10 }, 0x40C040));
        page.nextRow();
        // Half steps show partly filled stars, from none to all three.
        for (const double stars : { 0.0, 0.5, 1.0, 1.5, 2.0, 3.0 }) {
            const auto bar = ui::ScaleBar::create3StarsBar({ .width = 70, .value = stars });
            page.show(bar);
        }
        page.nextRow();
        for (const double stars : { 0.5, 3.25, 5.0 }) {
            // The unit of 0.25 allows quarter stars, which 3.25 makes use of.
            const auto bar = ui::ScaleBar::create5StarsBar({ .width = 140, .value = stars, .measurementUnit = 0.25 });
            page.show(bar);
        }
        page.nextRow();
        for (const double value : { 0.0, 0.4, 1.0 }) {
            const auto bar = std::make_shared<widgets::ProgressBar>();
            bar->setValue(value);
            bar->setWidth(140);
            page.show(bar);
        }
    }

    void showFormatters(Page& page)
    {
        // The two passes show the same rows with comparing on and then off. The formatters are
        // made anew in each pass, so codes used in the first can be used again in the second.
        for (const bool isComparing : { true, false }) {
            ui::NumericTxtRendererFormatter numbers;
            ui::CodeImageFormatter icons;
            numbers.setEnabled(isComparing);
            icons.setEnabled(isComparing);
            // Against the earlier value of 100 these are more, the same, less, and no number at
            // all.
            for (const double now : { 120.0, 100.0, 80.0, std::nan("") }) {
                // Each text needs a bit of its own, and the number of children supplies it, as it
                // grows with every `show`. If the page starts empty and gains one child each time,
                // the first four codes are 1, 2, 4 and 8, and the second pass begins at 1 << 8 =
                // 256 after four texts and four icons. The count must stay below 32, the width of
                // the shifted number.
                const auto code = 1u << page.numChildren();
                const auto text = ui::createGUIRenderer();
                numbers.addDisplayObject(code, text);
                numbers.setValue(code, 100, now);
                page.show(text);
            }
            page.nextRow();
            for (const std::uint32_t state : { 0u, 1u, 2u, 3u }) { // bit 0 is the state before, bit 1 the state now
                const auto icon = ui::createImageLoader(DefaultTheme::current().texture("armor/double_jump"));
                icons.addDisplayObject(1u << state, icon);
                // The icon's own bit is set in the earlier mask, in the present one, in both or in
                // neither. For state 2 the code is 4, the earlier mask 0 and the present one 4:
                // gained just now. State 1 is the reverse, with code 2 in the earlier mask alone.
                icons.setValue(1u << state, state & 1 ? 1u << state : 0, state & 2 ? 1u << state : 0);
                page.show(icon);
            }
            page.nextRow();
        }
    }

    constexpr PageMaker PAGES[] = { { "buttons", showButtons }, { "lists", showLists }, { "fields", showFields }, { "bars", showBars },
        { "dialog", showDialog }, { "formatters", showFormatters } };

} // namespace

// The table has static lifetime, so the returned view stays valid after the call.
std::span<const PageMaker> controlPages() { return PAGES; }

} // namespace gallery
