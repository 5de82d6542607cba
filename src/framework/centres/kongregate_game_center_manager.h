#pragma once

#include "centres/default_game_center_manager.h"
#include "machine/extension.h"
#include "widgets/button.h"

namespace centres {

/// The web portal that hosts the game. It knows the players who have signed in there, and keeps their statistics.
class KongregateGameCenterManager : public DefaultGameCenterManager {
public:
    /// Whether an alert reports each step.
    enum class Debug {
        no,
        yes
    };

    explicit KongregateGameCenterManager(SlotDataFactory slotDataFactory = {}, Debug debug = Debug::no);

    bool isSupported() const override { return true; }
    /// Whether the portal answers. Until then every player is a guest.
    bool isAvaliable() const { return api_ != nullptr; }
    bool isGuest() const;
    double user_id() const;
    std::string username() const;
    std::string token() const;

    /// Always true: the portal itself remembers its players.
    bool hasSignInRecord() const override { return true; }
    void setUpGameCenter() override;
    /// Lets the portal ask a guest to register.
    void signIn(Silence = Silence::no) override;

    /// Makes a button that is selected as soon as the player has signed in.
    std::shared_ptr<widgets::Button> createLoginButton(std::shared_ptr<display::Node> icon, std::shared_ptr<display::Node> selectedIcon);

    /// Sends the portal a value for a statistic of the player. Returns whether the portal has accepted it.
    bool submitScore(const std::string& statisticName, int value) override;

private:
    static constexpr const char* EXTENSION_ID = "kongregate";

    template <class Result>
    Result ask(const std::string& name, Result otherwise) const;
    /// Calls a function of the portal. Returns false if the call fails.
    bool tell(const std::string& name, const machine::ExtensionContext::Value& arguments = machine::ExtensionContext::Value::array()) const;
    void debugAlert(const std::string& message) const;
    void signInHandler();

    Debug debug_;
    std::shared_ptr<machine::ExtensionContext> api_; // none before it is set up
    base::Connection telling_;
};

} // namespace centres
