#pragma once

#include "base/current.h"
#include "online/request_loader.h"
#include "ui/drill_down_list.h"
#include "ui/promote_response_box.h"
#include "widgets/page_indicator.h"

#include <array>
#include <map>
#include <optional>

namespace social {

/// The maker's other games: a hosted script lists them, and each one is shown as soon as its logo has arrived.
class PromoteManager {
public:
    /// An empty address switches it off. `gameID` tells which game needs no word here.
    PromoteManager(const std::string& url, std::string gameID);

    /// None before it is made.
    static PromoteManager* current() { return base::Current<PromoteManager>::find(); }

    /// With the logos of the first games; hidden until they have one.
    const std::array<std::shared_ptr<widgets::Button>, 2>& buttons() const { return buttons_; }
    std::size_t gameCount() const { return list_->dataProvider()->length(); }

    /// Opens the box on a game, or on the one that was shown last.
    void show(std::optional<std::size_t> game = {});

private:
    struct Game {
        std::string id, name, link, genre, description;
    };

    void takeGames(const std::string& json);
    void addGame(const Game& game, const std::optional<display::Picture>& picture);

    std::string gameID_;
    online::RequestLoader::Request listRequest_; // none when switched off
    bool hasGames_ = false;
    online::RequestLoader loader_ { 5 };
    std::map<online::RequestLoader::Request, Game> awaited_; // by the request for the logo
    std::array<std::shared_ptr<widgets::Button>, 2> buttons_;
    const std::shared_ptr<widgets::PageIndicator> pages_ = std::make_shared<widgets::PageIndicator>(); ///< it is not shown
    std::shared_ptr<ui::DrillDownList> list_;
    std::shared_ptr<ui::PromoteResponseBox> box_;
    base::Connection answered_;
    base::Connection pictured_;
    base::Current<PromoteManager> current_ { *this };
};

} // namespace social
