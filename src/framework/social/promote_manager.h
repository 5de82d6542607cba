#pragma once

#include "base/current.h"
#include "online/request_loader.h"
#include "ui/drill_down_list.h"
#include "ui/promote_response_box.h"
#include "widgets/page_indicator.h"

#include <map>
#include <optional>
#include <vector>

namespace social {

/// The developer's other games. A server sends the list, and each game is shown as soon as its logo is loaded.
class PromoteManager {
public:
    struct Setting {
        std::string url; // if it is empty, the service is off
        std::string gameID; // the id of this game, which the list leaves out
        std::shared_ptr<ui::DrillDownList> list = {}; // if it is null, the manager makes a list
        std::size_t numButtons = 2;
        double iconSize = 30; // the size of the logos on the buttons
        bool isDebug = false; // shows red test entries if loading fails
    };
    explicit PromoteManager(Setting setting);

    /// The manager. Throws if there is none.
    static PromoteManager& CurrentManager() { return base::Current<PromoteManager>::get("Not Declare Promote."); }
    /// The manager, or none.
    static PromoteManager* find() { return base::Current<PromoteManager>::find(); }

    /// Whether the service is on.
    bool isAvailable() const { return listRequest_ != nullptr; }

    /// The buttons with the logos of the first games. Each button is hidden until its logo is loaded.
    const std::vector<std::shared_ptr<widgets::Button>>& buttons() const { return buttons_; }
    ui::DrillDownList& list() { return *list_; }
    /// The games in the order in which their logos were loaded.
    const widgets::ListCollection::Items& listArr() const { return list_->dataProvider()->items(); }
    bool isListDataInit() const { return !listArr().empty(); }

    /// Opens the box at a game, or at the game that was shown last.
    void show(std::optional<std::size_t> game = {}, widgets::Modal modal = widgets::Modal::yes, widgets::PopUps::OverlayFactory overlay = {});
    void openRandomPageHandler();

    /// Makes the box when it is first shown.
    std::function<std::shared_ptr<ui::PromoteResponseBox>(PromoteManager&)> promoteResponseBoxFactory = defaultPromoteResponseBox;
    static std::shared_ptr<ui::PromoteResponseBox> defaultPromoteResponseBox(PromoteManager& manager);

    /// What the server tells about a game.
    struct Game {
        std::string id = {};
        std::string name = {};
        std::string link = {};
        std::string genre = {};
        std::string description = {};
    };
    /// Adds a game. Without a logo it is left out.
    void addGame(const Game& game, const std::optional<display::Picture>& logo);

private:
    void takeGames(const std::string& json);
    void addPlaceholders();

    Setting setting_;
    online::RequestLoader::Request listRequest_; // none if the service is off
    bool hasGames_ = false;
    online::RequestLoader loader_ { 5 };
    std::map<online::RequestLoader::Request, Game> awaited_; // the games by the requests for their logos
    std::vector<std::shared_ptr<widgets::Button>> buttons_;
    const std::shared_ptr<widgets::PageIndicator> pages_ = std::make_shared<widgets::PageIndicator>(); ///< the pages of the list
    std::shared_ptr<ui::DrillDownList> list_;
    std::shared_ptr<ui::PromoteResponseBox> box_;
    base::Connection answered_;
    base::Connection pictured_;
    base::Connection failed_;
    base::Current<PromoteManager> current_ { *this, "there is a manager of our games already" };
};

} // namespace social
