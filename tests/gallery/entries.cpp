/*
 * Builds the gallery pages for the larger pieces of the framework: list rows with accessories, a
 * paged list, a map, a loading pop-up, messages and a whole screen. ENTRY_PAGES lists the page
 * functions and entryPages() hands them to main, which puts a fresh Page on the stage, calls one
 * function and advances the time before it draws. The functions therefore only set up a state or
 * start a movement, and return. What flows in rows goes through Page::show, while parts with a
 * place of their own are added directly to the page or to the pop-ups.
 */
#include "page.h"

#include "base/files.h"
#include "catalog/frame_resource.h"
#include "text/fonts_manager.h"
#include "ui/base_joystick.h"
#include "ui/default_theme.h"
#include "ui/drill_down_list.h"
#include "ui/gui_factories.h"
#include "ui/list_item_renderer.h"
#include "ui/loading_progress.h"
#include "ui/message_strip.h"
#include "ui/scale_bar.h"
#include "ui/simple_top_down_map.h"
#include "ui/template_screen.h"
#include "widgets/page_indicator.h"
#include "widgets/toggles.h"

namespace gallery {

// These pages show what the framework offers beyond single controls: rows of entries, pages, maps and screens.

namespace {

    using layout::Highlight;
    using ui::DefaultTheme;
    using Row = ui::SimpleListItemRenderer;
    using Items = widgets::ListCollection::Items;

    // The theme is asked at each call and not once at program start, because main loads the
    // atlases and makes the look anew for each stage size.
    std::shared_ptr<const display::Texture> picture(const char* name) { return DefaultTheme::current().texture(name); }

    /// Shows a list of these entries.
    template <class Kind>
    void showRows(Page& page, const Items& items, base::Point size, const char* style, std::function<void(Kind&)> prepare)
    {
        // Callers have to name Kind, as it can't be deduced from a lambda. Their lambdas take a
        // Row&, so a Kind must convert to that.
        const auto list = std::make_shared<widgets::List>();
        list->styleNames().add(DefaultTheme::TRANSPARENT_SKIN);
        list->setItemRendererStyleNames({ style });
        // The factory holds its own copy of prepare, since the list can ask for rows after
        // showRows has returned. Each call makes a new row and prepares it before the list gets
        // it.
        list->setItemRendererFactory([prepare] {
            auto row = std::make_shared<Kind>();
            prepare(*row);
            return row;
        });
        list->setDataProvider(std::make_shared<widgets::ListCollection>(items));
        // The size comes before page.show, which measures the list to decide whether it still fits
        // into the current row.
        list->setSize(size.x, size.y);
        page.show(list);
    }

    void showAchievements(Page& page)
    {
        Items items;
        // The first element spells out std::pair and so fixes the type of the list; the others can
        // then be plain braces. The counts give a full entry, 10 of 10 steps, a partial one, 3 of
        // 10, and one without progress.
        for (const auto& [steps, label] : { std::pair(10, "Collector"), { 3, "Jumper" }, { 0, "Dragon slayer" } }) {
            const auto entry = std::make_shared<ui::AchievementListItemData>("", picture("ui/star"), label, "Ten times in one level.");
            entry->setMaxSteps(10);
            entry->setAddSteps(steps);
            items.push_back(entry);
        }
        showRows<ui::AchievementListItemRenderer>(page, items, { 460, 300 }, DefaultTheme::SEPARATED_LINE_ITEM_RENDERER, [](Row&) {});
    }

    /// Shows accessories at each side of a row, and locked entries.
    void showEntries(Page& page)
    {
        const auto entry = [](const char* label, ui::SimpleListItemData::AccessoryFactory accessory) {
            return std::make_shared<ui::SimpleListItemData>(picture("ui/coin"), label, std::move(accessory));
        };
        // Both accessory functions return a new node at each call, so entries that share a
        // function don't share a node.
        const auto makeCheck = [](ui::SimpleListItemData&) { return std::make_shared<widgets::Check>(); };
        const auto makeStars = [](ui::SimpleListItemData&) { return ui::ScaleBar::create3StarsBar({ .width = 70, .value = 2 }); };
        // The same data object goes into both lists below, last in the first list and first in the
        // second.
        const auto locked = entry("Locked", makeCheck);
        // The function answers false for whatever entry it gets, so this one can't unlock while
        // the page runs.
        locked->setValidateIsUnlockedFunc([](const ui::SimpleListItemData&) { return false; }).setDisableProperties(nullptr, "Not yet");
        showRows<Row>(page, { entry("Open", makeCheck), locked }, { 220, 130 }, DefaultTheme::PRIMARY_SKIN, [](Row& row) {
            row.setAccessoryPosition(Row::AccessoryPosition::right);
            row.setAccessorySize(40);
            row.setHeight(60);
        });
        // On the narrowest stage, 480, this list still stands beside the first: it starts at 8 +
        // 220 + 8 = 236 and ends at 456, within the limit of 480 - 8 = 472. Wider lists would wrap
        // and push the next row down.
        showRows<ui::SimpleGroupedListItemRenderer>(page, { locked, entry("Open", makeCheck) }, { 220, 130 }, DefaultTheme::SECONDARY_SKIN,
            [](Row& row) { row.setAccessoryPosition(Row::AccessoryPosition::left); });
        page.nextRow();
        showRows<Row>(page, { entry("Fitted", makeStars) }, { 220, 110 }, DefaultTheme::PRIMARY_SKIN, [](Row& row) { row.setHeight(100); });
        showRows<ui::BackpackListItemRenderer>(page, { entry("Backpack", makeStars) }, { 220, 110 }, "",
            [](Row& row) { row.setPadding({ 8, 12, 22, 12 }); });
    }

    // The list and its indicator depend on each other: the indicator supplies the layout of the
    // list and is then bound to it. Both become children of the page, which keeps them alive
    // together.
    void showPages(Page& page)
    {
        const auto arrow = [](const char* name) {
            return ui::createGUIButton({ .icon = ui::createImage(picture(name), 0.75), .style = { DefaultTheme::TRANSPARENT_SKIN } });
        };
        const auto list = std::make_shared<ui::DrillDownList>(arrow("prev"), arrow("next"), 50, 50);
        const auto pages = std::make_shared<widgets::PageIndicator>();
        list->setLayout(pages->createLayout());
        pages->bindTo(*list);
        list->setAutoIconPosition(true);
        list->setItemRendererStyleNames({ DefaultTheme::PRIMARY_SKIN });
        Items items;
        for (const char* label : { "First", "Second", "Third" })
            items.push_back(std::make_shared<ui::DescriptiveListItemData>(picture("ui/heart"), label, "A page with a longer text under its name."));
        list->setItemRendererFactory([] {
            auto row = std::make_shared<Row>();
            row->setPadding({ 8, 30, 8, 30 }); // leaves room for the arrows
            row->setSize(300, 150);
            return row;
        });
        list->setDataProvider(std::make_shared<widgets::ListCollection>(items));
        // The row, the page size and the list are all 300 by 150, so that one entry fills exactly
        // one page. Change the three together.
        list->setPageSize(300, 150);
        list->setSize(300, 150);
        page.show(list);
        // Page::show gives a node its place in the row, so a position of one's own has to be set
        // after it.
        list->setPosition(60, 40);
        page.show(pages);
        // The list ends at 40 + 150 = 190, which puts the indicator 30 below it.
        pages->setPosition(170, 220);
        list->invalidate(); // moves the arrows along with the list
        // Goes to the middle one of three entries, which has a neighbour on each side.
        list->scrollToPageIndex(1, 0, 0.2);
    }

    void showMap(Page& page)
    {
        const auto map = std::make_shared<ui::SimpleTopDownMap>(1000, 1000, 50, 50, 0.7);
        // The first argument is the key by which addLocation picks a texture below, so both have
        // to use the same numbers.
        map->addTextureType(1, catalog::FrameResource::texture("map.psd/mapTop/normal"));
        map->addTextureType(2, catalog::FrameResource::texture("map.psd/mapTop/star"));
        // The places form a zigzag, as x % 2 switches between 0 and 1: (0, 0), (1000, 1000),
        // (2000, 0), (3000, 1000) and so on.
        for (int x = 0; x < 6; ++x)
            map->addLocation({ x * 1000.0, x % 2 * 1000.0 }, 1, ui::SimpleTopDownMap::Shown::now);
        // Lies halfway between the zigzag points (2000, 0) and (3000, 1000).
        map->addLocation({ 2500, 500 }, 2, ui::SimpleTopDownMap::Shown::now);
        map->addLocation({ 3500, 1500 }, 2); // not found yet
        map->addChildLocateAt(ui::createImage(picture("ui/heart"), 0.5), { 1500, 1500 });
        page.show(map);
        page.nextRow();
        const auto part = [](const char* name, double alpha) { return ui::createImage(picture(name), 1, { .alpha = alpha }); };
        page.show(std::make_shared<ui::BaseJoystick>(part("joystick/stick top", 0.5), part("joystick/stick", 0.5), part("joystick/panel", 0.5)));
    }

    // Leaves the page itself empty: the progress goes to the pop-ups, so taking the page off the
    // stage doesn't remove it.
    void showLoading(Page&)
    {
        const auto movie = base::readFile(base::programFolder() / "assets/movies/loading.xml");
        const auto start = display::TextureAtlas::load(base::programFolder() / "assets/atlases/start.xml");
        const auto progress = std::make_shared<ui::MovieLoadingProgress>(ui::MovieObject::Text { *movie, *start });
        progress->setBackgroundSkin(ui::createQuad(0));
        widgets::PopUps::current().add(progress);
        // Half of the page's time is given to the change, which leaves the other half before the
        // picture is taken.
        progress->updateProgress(60, Page::SECONDS / 2);
    }

    /// Shows a running count-down, and a message at the lower edge.
    void showMessages(Page& page)
    {
        auto strip = std::make_unique<ui::MessageStrip>(text::FontsManager::NORMAL_TEXT_FORMAT);
        strip->show("The merchant has something new. Look for him behind the mill!");
        // The strip belongs to a local unique_ptr and would be destroyed on return, so the page
        // takes it over.
        page.keep(std::move(strip));
        motion::Nodes numbers;
        for (const char* number : { "3", "2", "1" })
            numbers.push_back(ui::createGUIRenderer(number, text::FontsManager::TITLE_TEXT_FORMAT));
        const auto count = std::make_shared<motion::TweenMessage>(numbers);
        page.addChild(count);
        // The numbers get their sizes before their pivots are aligned, and after the message
        // joined the page; Page::show also adds a node first and measures it then.
        for (const auto& number : numbers)
            widgets::measure(*number);
        count->alignChildrenPivots();
        count->show(0.75, { .delayRemove = 0.5 });
    }

    /// A screen made only of parts of the framework. It measures nothing: each part goes into an area that has a name.
    class HelpScreen : public ui::InBetweenScreen {
    public:
        HelpScreen()
            : InBetweenScreen("HelpScreen", "How to play", ui::createGUIButton({ .label = text::LOCALE_LABEL_BACK, .style = { DefaultTheme::SECONDARY_SKIN } }),
                ui::createGUIButton({ .label = text::LOCALE_LABEL_START, .style = { DefaultTheme::SECONDARY_SKIN } }))
        {
        }

    protected:
        void templateInitializeHandler() override
        {
            // Names the areas that the calls below refer to, so it has to run first. The upper
            // part is split into "left" and "right", the part of 40 into "goal" and "stars".
            frame().designer().buildStructure({ { layout::SHARE, { { "left" }, { "right" } } }, { 40, { { "goal" }, { "stars" } } } }, { Highlight::CONTENT });
            const auto explain = [this](const char* text, const char* area) {
                const auto shown = ui::createGUIRenderer(text, text::FontsManager::NORMAL_TEXT_FORMAT);
                shown->setWordWrap(true);
                addChildWithResize(shown, { area }, layout::Insets { 10, 20, 10, 0 });
            };
            explain("Walk with the stick or the arrows. Jump over what hurts.", "left");
            explain("Strike the statue at the end of the road until it breaks.", "right");
            // The text is aligned to the right of its area and the stars to the left of theirs, so
            // the two meet at the border between them.
            frame().addChildWithAlign(ui::createGUIRenderer("Find all three:"), { "goal" }, base::Border::MIDDLE_RIGHT);
            frame().addChildWithAlign(ui::ScaleBar::create3StarsBar({ .width = 100, .value = 3 }), { "stars" }, base::Border::MIDDLE_LEFT);
        }
    };

    void showScreen(Page& page)
    {
        // A screen isn't part of a row, so it is added without Page::show, which would measure it
        // and move it by the margin.
        page.addChild(std::make_shared<HelpScreen>());
    }

    // Main builds file names from these names, such as "map-480.png", so a name must not occur
    // twice, not even in the tables of other page groups. A page function that isn't listed
    // doesn't run.
    constexpr PageMaker ENTRY_PAGES[] = { { "achievements", showAchievements }, { "entries", showEntries }, { "pages", showPages }, { "map", showMap },
        { "loading", showLoading }, { "messages", showMessages }, { "screen", showScreen } };

} // namespace

// The span points into an array with static storage, so it stays valid for the whole run.
std::span<const PageMaker> entryPages() { return ENTRY_PAGES; }

} // namespace gallery
