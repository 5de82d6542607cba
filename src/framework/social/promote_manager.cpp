/*
 * Loads a list of games from a server, then a logo for each, and fills the buttons and the list
 * box with them. The constructor connects the loader's signals and sends the list request;
 * `takeGames` turns the reply into logo requests and keeps each game in `awaited_` until its
 * picture arrives and `addGame` shows it. A game's place in the list is also the index of its
 * button, so both are filled together in `addGame`. `show` opens the box once the list has an
 * entry.
 */
#include "social/promote_manager.h"

#include "base/json.h"
#include "base/log.h"
#include "base/random.h"
#include "base/text.h"
#include "display/thumbnail.h"
#include "online/params.h"
#include "online/reply_text.h"
#include "online/uri.h"
#include "text/fonts_manager.h"
#include "text/texts.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"
#include "ui/list_item_data.h"
#include "widgets/scrolling_text.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace social {

namespace {

    constexpr double LOGO_SIZE = 60;

    // The most that is read, however much a server sends.
    constexpr std::size_t MOST_GAMES = 100;
    constexpr std::size_t LONGEST_TEXT = 10000;

    std::shared_ptr<widgets::Button> makeArrow(const char* picture)
    {
        return ui::createGUIButton({ .icon = ui::createImage(ui::DefaultTheme::current().texture(picture), 0.75),
            .style = { ui::DefaultTheme::TRANSPARENT_SKIN } });
    }

    std::shared_ptr<ui::DrillDownList> makeList(widgets::PageIndicator& pages)
    {
        auto list = std::make_shared<ui::DrillDownList>(makeArrow("prev"), makeArrow("next"), 40, 40);
        list->styleNames().add(ui::DefaultTheme::TRANSPARENT_SKIN);
        list->setItemRendererStyleNames({ ui::DefaultTheme::TRANSPARENT_SKIN });
        list->setLayout(pages.createLayout());
        pages.bindTo(*list);
        list->setLoop(true);
        list->setAutoIconPosition(true);
        list->setIconOffset(16, 0); // beside the text
        list->setDataProvider(std::make_shared<widgets::ListCollection>());
        return list;
    }

} // namespace

// `makeList` uses `pages_`, which works because `pages_` is declared before `list_` and so is
// built first. Keep that order in the class.
PromoteManager::PromoteManager(Setting setting)
    : setting_(std::move(setting))
    , list_(setting_.list ? setting_.list : makeList(*pages_))
{
    // A list that the caller supplies may come without a data provider, but `listArr` dereferences
    // it without a check.
    if (!list_->dataProvider())
        list_->setDataProvider(std::make_shared<widgets::ListCollection>());
    list_->setAutoIconPosition(true);
    // Button i opens game i. The handlers hold `this`, so the buttons must not be triggered after
    // the manager is gone.
    for (std::size_t i = 0; i < setting_.numButtons; ++i) {
        buttons_.push_back(ui::createGUIButton({ .style = { ui::DefaultTheme::TRANSPARENT_SKIN }, .triggeredFunc = [this, i] { show(i); } }));
        buttons_[i]->setVisible(false);
    }
    answered_ = loader_.onComplete.connect([this](const machine::HttpReply& reply) { takeGames(reply.body); });
    pictured_ = loader_.onPicture.connect([this](const std::optional<display::Picture>& logo, const online::Params&) {
        // Taking the game out of `awaited_` means that each logo request adds its game at most
        // once; a picture for an unknown request is ignored.
        if (auto game = awaited_.extract(loader_.currentRequest()))
            addGame(game.mapped(), logo);
    });
    if (setting_.isDebug)
        failed_ = loader_.onError.connect([this](const machine::HttpReply&) { addPlaceholders(); });
    // `listRequest_` stays null here, and that is how `isAvailable` and `show` recognize that the
    // service is off.
    if (setting_.url.empty())
        return;
    listRequest_ = std::make_shared<machine::HttpRequest>(
        machine::HttpRequest { .url = online::Url(setting_.url).addParam("type", setting_.gameID).toString() });
    loader_.load(listRequest_);
}

void PromoteManager::takeGames(const std::string& json)
{
    const auto games = base::parseJson(json);
    // An empty array counts as an answer too, so `show` does not ask again after it.
    hasGames_ = games.is_array();
    if (!hasGames_)
        throw std::runtime_error("Cannot catch JSON for promotion."); // the next `show` asks again
    for (const auto& game : games) {
        const auto text = [&game](const char* member) { return base::urlDecode(online::textOf(game, member)); };
        const auto shown = [&text](const char* member) { return online::shownText(text(member), LONGEST_TEXT); };
        const std::string id = text("id");
        // The limit counts the games that still wait for their logos. Entries without an id and
        // this game itself are skipped.
        if (id.empty() || id == setting_.gameID || awaited_.size() == MOST_GAMES)
            continue;
        // `text` has already decoded the logo's name, so it is encoded again to fit into the
        // address.
        const auto request = std::make_shared<machine::HttpRequest>(
            machine::HttpRequest { .url = online::URI::PROMOTE_RESOURSE_DOMAIN + base::urlEncode(text("logo")), .contentType = "binary" });
        // The game is stored before its request is loaded, so that the picture handler can find it
        // however soon the reply comes.
        awaited_[request] = { id, shown("name"), text("link"), shown("genre"), shown("description") };
        loader_.load(request);
    }
}

void PromoteManager::addGame(const Game& game, const std::optional<display::Picture>& logo)
{
    // Leaving the game out of both the list and the buttons keeps their places equal.
    if (!logo)
        return base::log("[WARNING] " + game.name + " has no logo that can be shown.");
    const auto texture = display::createThumbnail(*logo, LOGO_SIZE);
    // The size is read before the entry is added, so it is the index that the new game will get.
    // With two buttons, the third game has place 2 and appears in the list only.
    if (const std::size_t place = listArr().size(); place < buttons_.size()) {
        // The thumbnail is made for `LOGO_SIZE` and scaled down for the button: an `iconSize` of
        // 30 gives 30 / 60 = 0.5.
        buttons_[place]->setDefaultIcon(ui::createImage(texture, setting_.iconSize / LOGO_SIZE));
        buttons_[place]->setVisible(true);
    }
    // An entry with this id is a notice rather than a game, so its description stands without a
    // genre.
    const bool isMessage = game.id == "MESSAGE";
    const auto entry = std::make_shared<ui::DescriptiveListItemData>(
        texture, game.name, isMessage ? game.description : "Genre: " + game.genre + "\n\n" + game.description);
    entry->setStorage(game.link);
    entry->setAccessoryFactory([](ui::SimpleListItemData&) {
        auto text = std::make_shared<widgets::ScrollingText>(); // some descriptions are long
        text->styleNames().add(text::FontsManager::NORMAL_TEXT_FORMAT_LEFT);
        text->setScrollBars(widgets::Scroller::Bars::fixed);
        text->setHeight(1); // fits into any row; the row then stretches it over the free room
        // The handler holds a plain pointer, because a shared one would make the text own itself
        // and never be freed.
        text->created.always([text = text.get()] { text->setPadding({ 0, 12, 0, 0 }); }); // the text starts level with the logo
        return text;
    });
    list_->dataProvider()->add(entry);
}

/// Fills the buttons with test entries, so that developers can see where the buttons are.
void PromoteManager::addPlaceholders()
{
    display::Picture red(50, 50);
    std::ranges::fill(red.pixels, 0xFFFF0000u);
    // Games that have already arrived keep their buttons; only the remaining ones are filled. The
    // loop ends because `addGame` adds an entry whenever it gets a picture.
    while (listArr().size() < buttons_.size()) {
        base::log("[WARNING] Debug mode of cross promotion.");
        addGame({ .id = "TESTING",
                    .name = "TESTING " + std::to_string(listArr().size()),
                    .link = "https://game.example/",
                    .genre = "NULL",
                    .description
                    = "THIS SHOULD BE SHOWN IN DEBUG MODE ONLY... ENSURE YOUR INTERNET IS ON. OTHERWISE, PLEASE REPORT THIS TO US." },
            red);
    }
}

std::shared_ptr<ui::PromoteResponseBox> PromoteManager::defaultPromoteResponseBox(PromoteManager& manager)
{
    const auto box = std::make_shared<ui::PromoteResponseBox>(
        manager.list_, ui::ContentBox::Setting { .title = text::LOCALE_LABEL_MORE_OUR_GAMES, .fit = ui::Fit::content });
    box->frame().setContentResize(layout::Insets { 0, -20, 0, 5 });
    return box;
}

void PromoteManager::openRandomPageHandler()
{
    // With an empty list there is no index to choose, so `show` is left to report that and to
    // reload.
    if (!isListDataInit())
        return show();
    // The product is cut to a whole index: with 4 games, 0.6 gives 2.4 and so game 2. The random
    // number must stay below 1.
    show(static_cast<std::size_t>(base::uniformRandom() * static_cast<double>(listArr().size())));
}

void PromoteManager::show(std::optional<std::size_t> game, widgets::Modal modal, widgets::PopUps::OverlayFactory overlay)
{
    if (!isListDataInit()) {
        // The list is requested again only if no valid one has been read. The alert appears in
        // either case, and the player has to open the box again later.
        if (listRequest_ && !hasGames_)
            loader_.load(listRequest_);
        if (listRequest_)
            ui::createAlertNoInternet();
        else
            ui::createAlertNotSupport();
        return;
    }
    if (!box_) {
        const base::Rectangle stage = layout::GUIDesigner::createScreenGUI().bounds();
        // On a stage of 1000 by 300 the list gets min(400, 800) = 400 by min(300, 240) = 240. This
        // happens once, before the box is made around the list.
        list_->setSize(std::min(400.0, stage.width * 0.8), std::min(300.0, stage.height * 0.8));
        box_ = promoteResponseBoxFactory(*this);
    }
    box_->show(modal, std::move(overlay));
    if (game)
        list_->scrollToIndex(*game);
}

} // namespace social
