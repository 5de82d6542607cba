#include "social/promote_manager.h"

#include "base/log.h"
#include "base/text.h"
#include "online/params.h"
#include "online/reply_text.h"
#include "online/uri.h"
#include "text/fonts_manager.h"
#include "text/texts.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"
#include "ui/list_item_data.h"

#include <nlohmann/json.hpp>

namespace social {

namespace {

    constexpr double LOGO_SIZE = 60;
    constexpr double ICON_SIZE = 30; // of a logo on a button
    constexpr std::size_t MOST_GAMES = 30;
    constexpr std::size_t LONGEST_NAME = 30;
    constexpr std::size_t LONGEST_DESCRIPTION = 220;

    std::shared_ptr<widgets::Button> makeArrow(const char* picture)
    {
        return ui::createGUIButton({ .icon = ui::createImage(ui::DefaultTheme::currentTheme().texture(picture), 0.75),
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

PromoteManager::PromoteManager(const std::string& url, std::string gameID)
    : gameID_(std::move(gameID))
    , list_(makeList(*pages_))
{
    for (std::size_t i = 0; i < buttons_.size(); ++i) {
        buttons_[i] = ui::createGUIButton({ .style = { ui::DefaultTheme::TRANSPARENT_SKIN }, .triggeredFunc = [this, i] { show(i); } });
        buttons_[i]->setVisible(false);
    }
    answered_ = loader_.onComplete.connect([this](const machine::HttpReply& reply) { takeGames(reply.body); });
    pictured_ = loader_.onPicture.connect([this](const std::optional<display::Picture>& logo, const online::Params&) {
        if (auto game = awaited_.extract(loader_.currentRequest()))
            addGame(game.mapped(), logo);
    });
    if (url.empty())
        return;
    listRequest_ = std::make_shared<machine::HttpRequest>(machine::HttpRequest { .url = online::Url(url).addParam("type", gameID_).toString() });
    loader_.load(listRequest_);
}

void PromoteManager::takeGames(const std::string& json)
{
    const auto games = nlohmann::json::parse(json, nullptr, false);
    hasGames_ = games.is_array();
    if (!hasGames_)
        return base::log("[WARNING] The list of our games is no list."); // asked for anew when the player wants to see it
    for (const auto& game : games) {
        const auto text = [&game](const char* member) { return base::urlDecode(online::textOf(game, member)); };
        const auto shown = [&text](const char* member, std::size_t longest) { return online::shownText(text(member), longest); };
        const std::string id = text("id");
        if (id.empty() || id == gameID_ || awaited_.size() == MOST_GAMES)
            continue;
        const auto request = std::make_shared<machine::HttpRequest>(
            machine::HttpRequest { .url = online::URI::PROMOTE_RESOURSE_DOMAIN + base::urlEncode(text("logo")), .contentType = "binary" });
        awaited_[request] = { id, shown("name", LONGEST_NAME), text("link"), shown("genre", LONGEST_NAME),
            shown("description", LONGEST_DESCRIPTION) };
        loader_.load(request);
    }
}

void PromoteManager::addGame(const Game& game, const std::optional<display::Picture>& picture)
{
    if (!picture)
        return base::log("[WARNING] " + game.name + " has no logo that can be shown.");
    const auto texture = display::Texture::from(*picture, std::max(picture->width, picture->height) / LOGO_SIZE);
    if (const std::size_t place = gameCount(); place < buttons_.size()) {
        buttons_[place]->setDefaultIcon(ui::createImage(texture, ICON_SIZE / LOGO_SIZE));
        buttons_[place]->setVisible(true);
    }
    const bool isMessage = game.id == "MESSAGE";
    const auto entry = std::make_shared<ui::DescriptiveListItemData>(
        texture, game.name, isMessage ? game.description : "Genre: " + game.genre + "\n\n" + game.description);
    entry->setStorage(game.link);
    entry->setRendererAccessoryStyleName(text::FontsManager::NORMAL_TEXT_FORMAT_LEFT);
    list_->dataProvider()->add(entry);
}

void PromoteManager::show(std::optional<std::size_t> game)
{
    if (gameCount() == 0) {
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
        list_->setSize(std::min(400.0, stage.width * 0.8), std::min(300.0, stage.height * 0.8));
        box_ = std::make_shared<ui::PromoteResponseBox>(text::LOCALE_LABEL_MORE_OUR_GAMES, list_, ui::Fit::content);
    }
    box_->show();
    if (game)
        list_->scrollToIndex(*game);
}

} // namespace social
