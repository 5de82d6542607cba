#pragma once

#include "boxes/game_response_box.h"
#include "boxes/purchase_equipment_box.h"
#include "rules/level.h"

namespace boxes {

/// The box of a character who sells things in a level.
class ShopBox : public GameResponseBox {
public:
    bool show(const Centering& centering = {}) override;

protected:
    ShopBox(rules::ILevel& level, std::string title, const std::vector<std::string>& rows, double totalPadding = 100);

    void initialize() override;

    /// The column of an offer, and the number of columns.
    struct Place {
        int column = 0;
        int columns = 1;
    };
    /// Adds a button. A tap on it takes the price, calls `give` and closes the shop. If there are too few coins, only an
    /// alert appears.
    widgets::Button& addOffer(const char* icon, const std::string& label, std::uint32_t price, Place place, std::function<void()> give);
    /// Disables an offer that is not for sale in this level. It becomes pale, but its label can still be read.
    void withhold(widgets::Button& offer);

    rules::ILevel& level_;

private:
    struct Price {
        widgets::Button* offer;
        std::shared_ptr<widgets::Button> tag;
        std::uint32_t coins;
    };
    std::string title_;
    std::vector<std::string> rows_;
    std::vector<Price> prices_;
};

/// Death sells a ticket. With it the knight comes back to life above Death's head.
class DeathResponseBox : public ShopBox {
public:
    explicit DeathResponseBox(rules::ILevel& level);

    /// Returns the place where Death stands now.
    std::function<base::Point()> sellerPlace;

    bool show(const Centering& centering = {}) override;

protected:
    void initialize() override;

private:
    base::Point respawnPoint() const;

    widgets::Button* ticket_ = nullptr;
};

/// The healer sells health and keys.
class HealerResponseBox : public ShopBox {
public:
    explicit HealerResponseBox(rules::ILevel& level);

    bool show(const Centering& centering = {}) override;

protected:
    void initialize() override;

private:
    widgets::Button* keys_ = nullptr;
};

/// The merchant sells the four pieces of one set.
class PurchaseListResponseBox : public ShopBox {
public:
    PurchaseListResponseBox(rules::ILevel& level, const profile::BaseSet& set);

    bool show(const Centering& centering = {}) override;
    /// Closes the shop, and the box that shows one of its pieces.
    void close() override;

protected:
    void initialize() override;
    void onAnswer(widgets::Button& button) override;

private:
    struct Offer {
        const profile::BaseEquipment* item; ///< null if there is nothing to buy
        std::shared_ptr<widgets::Button> button;
    };

    void refreshList();
    void playEntrance();

    std::vector<Offer> offers_;
    std::shared_ptr<PurchaseEquipmentResponseBox> response_;
    tween::Running entrance_;
};

} // namespace boxes
