/*
 * Fills gallery pages with controls in several states and styles, and with the standard alerts.
 * showStatesOf does the repeated work for anything that is a button: it makes one control per
 * state, places it and then puts it into that state. The other functions build lists, headers,
 * notes and pop-ups directly, and lines() supplies the lists with entries. The functions reach
 * main through PAGES and stylePages(), and rely on main to put the page on the stage first and to
 * clear touches and pop-ups afterwards.
 */
#include "page.h"

#include "catalog/vantor_theme.h"
#include "display/quad.h"
#include "ui/gui_factories.h"
#include "ui/notification.h"
#include "widgets/callout.h"
#include "widgets/grouped_list.h"
#include "widgets/numeric_stepper.h"
#include "widgets/panel.h"
#include "widgets/progress_bar.h"
#include "widgets/slider.h"
#include "widgets/toggles.h"

namespace gallery {

// These pages show more states and styles of controls, and the standard alerts.

namespace {

    using catalog::VantorTheme;
    using ui::DefaultTheme;

    /// Shows the same control at rest, selected, under a finger and disabled.
    template <class Make>
    void showStatesOf(Page& page, Make make, bool hasDisabledLabel = true)
    {
        for (const std::string state : { "Normal", "Selected", "Pressed", "Disabled" }) {
            // Held as a plain Button, so make may return any kind of button, such as a Tab or a
            // ToggleSwitch.
            const std::shared_ptr<widgets::Button> button = make(state);
            page.show(button);
            button->setSelected(state == "Selected");
            // Comes after page.show, because the finger goes to the middle of the place where the
            // button stands at that moment and doesn't follow it later.
            if (state == "Pressed")
                page.press(*button);
            if (state == "Disabled") {
                // A control that shows no label of its own must not get one for this state either,
                // so its caller passes false.
                if (hasDisabledLabel)
                    button->setDisabledLabel(state);
                button->setEnabled(false);
            }
        }
        page.nextRow();
    }

    void showStates(Page& page)
    {
        // Each style fills one row of four states, since showStatesOf ends with nextRow.
        for (const char* style :
            { DefaultTheme::ALERT_BUTTON, DefaultTheme::HALF_ALPHA_SKIN, DefaultTheme::INVERT_SKIN, widgets::ButtonGroup::BUTTON })
            showStatesOf(page, [style](const std::string& state) { return ui::createGUIButton({ .label = state, .style = { style } }); });
    }

    void showChoices(Page& page)
    {
        showStatesOf(page, [](const std::string& state) { return std::make_shared<widgets::Tab>(state); });
        showStatesOf(page, [](const std::string& state) { return std::make_shared<widgets::Check>(state); });
        showStatesOf(page, [](const std::string& state) { return std::make_shared<widgets::Radio>(state); });
        const auto stepper = std::make_shared<widgets::NumericStepper>();
        stepper->styleNames().add(VantorTheme::YELLOW_TEXT);
        page.show(stepper);
    }

    void showTracks(Page& page)
    {
        // The switch is made without a label, so the state name is ignored here and the last
        // argument keeps the disabled label off.
        showStatesOf(
            page, [](const std::string&) { return std::make_shared<widgets::ToggleSwitch>(); }, false);
        for (const char* style : { "", VantorTheme::WEB_SLIDER }) {
            const auto slider = std::make_shared<widgets::Slider>();
            slider->styleNames().add(style);
            slider->setMaximum(10);
            slider->setValue(4);
            slider->setWidth(110);
            page.show(slider);
        }
        // The bar is vertical, so its length is given by the height.
        const auto bar = std::make_shared<widgets::ProgressBar>(widgets::Direction::vertical);
        bar->setValue(0.6);
        bar->setHeight(150);
        page.show(bar);
    }

    // A list entry with a text and the drill-down icon of the theme. The icon is looked up at each
    // call, so the entry holds no texture itself.
    struct Line : widgets::ListItem {
        explicit Line(std::string text)
            : text(std::move(text))
        {
        }
        std::string label() const override { return text; }
        std::shared_ptr<const display::Texture> accessoryTexture() const override
        {
            return DefaultTheme::current().textures().listAccessoryDrillDownIconTexture;
        }
        std::string text;
    };

    // Makes new entries at each call, so no two lists share one.
    widgets::ListCollection::Items lines()
    {
        widgets::ListCollection::Items items;
        for (const char* text : { "Castle", "Forest", "Swamp" })
            items.push_back(std::make_shared<Line>(text));
        return items;
    }

    void showRows(Page& page)
    {
        for (const char* style : { DefaultTheme::SEPARATED_LINE_ITEM_RENDERER, VantorTheme::QUEST_SKIN, DefaultTheme::PRIMARY_SKIN }) {
            const auto list = std::make_shared<widgets::List>();
            list->setItemRendererStyleNames({ style });
            list->setDataProvider(std::make_shared<widgets::ListCollection>(lines()));
            list->setPadding(15);
            // At this width three lists fit side by side on the 480 stage: they start at 8, 164
            // and 320, and the last ends at 468, below the limit of 472.
            list->setWidth(148);
            page.show(list);
            list->setSelectedIndex(1);
        }
    }

    void showPicker(Page& page)
    {
        const auto picker = ui::createGUIPickerList({ .dataProvider = std::make_shared<widgets::ListCollection>(lines()) });
        picker->setSelectedIndex(1);
        page.show(picker);
        // Triggered last, when the picker has its selection and its place on the page.
        picker->trigger();
    }

    void showGroups(Page& page)
    {
        for (const char* style : { "", widgets::GroupedList::INSET, DefaultTheme::TRANSPARENT_SKIN }) {
            const auto list = std::make_shared<widgets::GroupedList>();
            list->styleNames().add(style);
            list->setGroups({ { "Places", lines(), "3 of 20" } });
            // Turned into a string to compare the characters; two plain pointers would be compared
            // by address.
            if (std::string(style) != DefaultTheme::TRANSPARENT_SKIN) // keeps the rows within the frame
                list->setPadding(12);
            list->setWidth(148);
            page.show(list);
        }
    }

    void showHeaders(Page& page)
    {
        // Called anew for each header, as a node can't have two parents.
        const auto child = [](const char* label) {
            return ui::createGUIButton({ .label = label, .style = { DefaultTheme::DEFAULT_HEADER_CHILD } });
        };
        for (const char* style : { "", DefaultTheme::TRANSPARENT_SKIN }) {
            const auto header = std::make_shared<widgets::Header>("Title");
            header->styleNames().add(style);
            header->setLeftItems({ child("Back") });
            header->setRightItems({ child("Next") });
            page.show(header);
            // Page::show has put the header at the margin, x = 8. This moves it to the left edge
            // and keeps its y.
            header->setX(0);
            page.nextRow();
        }
        const auto toolbar = std::make_shared<widgets::ScrollContainer>();
        toolbar->styleNames().add(widgets::ScrollContainer::TOOLBAR);
        for (const char* label : { "Cut", "Copy", "Paste" })
            toolbar->addItem(ui::createGUIButton({ .label = label }));
        page.show(toolbar);
        page.nextRow();
        const auto panel = std::make_shared<widgets::Panel>();
        panel->header().setTitle("Panel");
        panel->addItem(ui::createGUIRenderer("What it holds"));
        page.show(panel);
    }

    void showNotes(Page& page)
    {
        const std::shared_ptr<const display::Texture> star = DefaultTheme::current().texture("ui/star");
        const auto note = std::make_shared<ui::Notification>("You have a new star!", ui::createScaledImage(star));
        note->setSize(240, 60);
        page.show(note);
        for (const char* label : { "Sign in", "Signed in" }) {
            const auto login = std::make_shared<base::Signal<>>();
            // The button receives the signal by reference, so the page keeps it alive. Only the
            // shared pointer is copied, and login can still be used below.
            page.keep(login);
            page.show(ui::createGUILoginButton({ .icon = ui::createImage(star, 0.5), .label = label },
                ui::createImage(DefaultTheme::current().texture("ui/coin"), 0.5), *login));
            // Fired once the button has been made with this signal, so that only the second button
            // is told of a login.
            if (std::string(label) == "Signed in")
                (*login)();
        }
        page.nextRow();

        const auto button = ui::createGUIButton({ .label = "Sticky", .style = { DefaultTheme::SECONDARY_SKIN } });
        page.show(button);
        const auto icon = std::make_shared<ui::StickyIcon>(star, *button);
        icon->setOffset(ui::StickyIcon::Ratio { 1, 0 });
        icon->setScale(0.5);
        // Added without Page::show, so that the icon takes no place in the row and stays with its
        // button.
        page.addChild(icon);
        page.nextRow();

        const auto pole = std::make_shared<display::Quad>(20, 20, 0xFFD200);
        page.addChild(pole);
        // The pole gets its place before the callouts are shown around it. On the 480 stage its
        // left edge stands at 240, and its top at 220.
        pole->setPosition(page.stage()->width() / 2, 220);
        using Side = widgets::Callout::Side;
        // As one pole serves all four sides, a single picture shows each direction.
        for (const auto& [side, text] : { std::pair(Side::above, "Above"), { Side::below, "Below" }, { Side::left, "Left" }, { Side::right, "Right" } })
            widgets::Callout::show(ui::createGUIRenderer(text), *pole, side, widgets::Callout::CloseBy::owner);
    }

    /// Shows the standard alerts on top of each other, without the `kind` topmost ones.
    template <int kind>
    void showAlerts(Page&)
    {
        // The number is a template argument because the table needs plain function pointers: each
        // value gives a function of its own, where a lambda that captures the number couldn't be
        // converted.
        ui::testAlerts();
        // The last pop-up is the topmost, and the list is asked again in each round because it has
        // become shorter. With kind 2 the two topmost alerts go and the third from the top is left
        // in front. There must be at least kind pop-ups, as back() needs a list that isn't empty.
        for (int i = 0; i < kind; ++i)
            widgets::PopUps::current().remove(*widgets::PopUps::current().all().back());
    }

    // The last four entries run the same template and differ only in how many alerts they take
    // away, so their names depend on the order in which ui::testAlerts opens the alerts.
    constexpr PageMaker PAGES[] = { { "states", showStates }, { "choices", showChoices }, { "tracks", showTracks }, { "rows", showRows }, { "picker", showPicker },
        { "groups", showGroups }, { "headers", showHeaders }, { "notes", showNotes }, { "back", showAlerts<0> }, { "issue", showAlerts<1> }, { "internet", showAlerts<2> }, { "support", showAlerts<3> } };

} // namespace

std::span<const PageMaker> stylePages() { return PAGES; }

} // namespace gallery
