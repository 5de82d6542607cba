/*
 * Connects the game to the Kongregate portal: signing in, the player's identity and his
 * statistics. `setUpGameCenter` must succeed first; until then `api_` is null, the queries give
 * their fallback values and the player counts as a guest. Whether he was signed in from the start
 * or signs in later, control ends in `signInHandler`, which tells the rest of the game.
 */
#include "centres/kongregate_game_center_manager.h"

#include "base/log.h"
#include "centres/portal_statistics.h"
#include "text/locale_manager.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"
#include "ui/notification.h"

namespace centres {

KongregateGameCenterManager::KongregateGameCenterManager(SlotDataFactory slotDataFactory, Debug debug)
    : DefaultGameCenterManager(std::move(slotDataFactory))
    , debug_(debug)
{
}

// Without the API the extension isn't touched and the caller gets `otherwise` back.
template <class Result>
Result KongregateGameCenterManager::ask(const std::string& name, Result otherwise) const
{
    return isAvaliable() ? machine::askExtension(EXTENSION_ID, name, std::move(otherwise)) : otherwise;
}

// Needs a non-null `api_`, which callers ensure beforehand. True means only that the call didn't
// throw; its result is dropped.
bool KongregateGameCenterManager::tell(const std::string& name, const machine::ExtensionContext::Value& arguments) const
{
    try {
        api_->call(name, arguments);
        return true;
    } catch (const std::exception& refusal) {
        base::log(std::string("[WARNING] ") + refusal.what());
        return false;
    }
}

bool KongregateGameCenterManager::isGuest() const
{
    return ask("services.isGuest", true);
}

double KongregateGameCenterManager::user_id() const
{
    return ask("services.getUserId", 0.0);
}

std::string KongregateGameCenterManager::username() const
{
    return ask("services.getUsername", std::string());
}

std::string KongregateGameCenterManager::token() const
{
    return ask("services.getGameAuthToken", std::string());
}

void KongregateGameCenterManager::setUpGameCenter()
{
    if (isAvaliable())
        return;
    api_ = machine::createExtContext(EXTENSION_ID);
    // Connected before `services.connect` is called, so that a login reported during that call
    // isn't missed.
    if (api_)
        telling_ = api_->status.connect([this](const std::string& code, const std::string&) {
            if (code == "login")
                signInHandler();
        });
    // Undoes the half-finished setup. With `api_` null again, `isAvaliable` stays false and a
    // later call can try anew.
    if (!api_ || !tell("services.connect")) {
        telling_.disconnect();
        api_.reset();
        return base::log("[WARNING] Fail to load Kongregate API.");
    }
    // A player who is already signed in is greeted at once, without waiting for a "login" status.
    if (isGuest())
        debugAlert("The portal answers.");
    else
        signInHandler();
}

void KongregateGameCenterManager::signInHandler()
{
    debugAlert("Signed in: " + username());
    onGameCenterSignInSucceeded();
    if (auto* notifications = ui::NotificationManager::CurrentManager())
        notifications->push(std::make_shared<ui::Notification>(text::convertLanguage(text::LOCALE_TITLE_WELCOME_BACK) + ", " + username() + "!"));
    else
        base::log("[WARNING] Notification Manager not declare.");
}

// Only opens the registration box; success arrives later as the "login" status. The silence
// argument has no effect here.
void KongregateGameCenterManager::signIn(Silence)
{
    if (!isAvaliable() || !isGuest())
        return;
    debugAlert("The portal answers. Guest " + username() + " signs in.");
    if (!tell("services.showRegistrationBox"))
        ui::createAlertNotSupport({}, text::LOCALE_TITLE_LOG_IN);
}

// The button keeps `this` for its click, so the manager must outlive it.
std::shared_ptr<widgets::Button> KongregateGameCenterManager::createLoginButton(
    std::shared_ptr<display::Node> icon, std::shared_ptr<display::Node> selectedIcon)
{
    return ui::createGUILoginButton(
        { .icon = std::move(icon), .style = { ui::DefaultTheme::TRANSPARENT_SKIN }, .triggeredFunc = [this] { signIn(); } },
        std::move(selectedIcon), onGameCenterSignInSucceeded);
}

bool KongregateGameCenterManager::submitScore(const std::string& statisticName, int value)
{
    // Checked first, so for a guest -5 returns false, while for a signed-in player it throws. Zero
    // is accepted. This check also guarantees `tell` its `api_`.
    if (isGuest())
        return false;
    if (value < 0)
        throw std::invalid_argument("Score (" + statisticName + ") less than 0");
    debugAlert("Try submit score...");
    return tell("stats.submit", { statisticName, value });
}

// Does nothing if there is no current manager or if it is not the portal's.
void addPortalStatistic(const std::string& name, int value)
{
    if (auto* portal = dynamic_cast<KongregateGameCenterManager*>(base::Current<DefaultGameCenterManager>::find()))
        portal->submitScore(name, value);
}

void KongregateGameCenterManager::debugAlert(const std::string& message) const
{
    if (debug_ == Debug::yes)
        ui::createAlertWithBack(message, "Debug");
}

} // namespace centres
