/*
 * Checks the game center managers in three settings: the default one with no service behind it, a
 * subclass that claims support, and the Kongregate one from a missing portal to a logged-in
 * player. Much of their behaviour shows only as alerts, so the fixture provides the stage and
 * pop-up layer, and takeAlert reads and closes one alert at a time. A manager registers itself
 * when constructed and there may be only one, so each test builds its own.
 */
#include "centres/kongregate_game_center_manager.h"
#include "centres/portal_statistics.h"

#include "save/local_data_manager.h"
#include "support/control_stage.h"
#include "support/test_extension.h"
#include "ui/notification.h"
#include "widgets/alert.h"

namespace {

using centres::DefaultGameCenterManager;
using centres::KongregateGameCenterManager;

struct GameCenters : testing::Test {
    /// Closes the open alert with one of its buttons. Returns its message, or an empty text if no alert is open.
    std::string takeAlert(std::size_t button = 0)
    {
        const auto all = popUps.all();
        // A pop-up of another type casts to null and counts as no alert.
        const auto alert = all.empty() ? nullptr : std::dynamic_pointer_cast<widgets::Alert>(all.back());
        if (!alert)
            return {};
        stage.advance(0.02);
        // The shared pointer keeps the alert alive after its button has closed it, so the message
        // can still be read. A button index out of range throws.
        alert->buttons().buttons().at(button)->trigger();
        return alert->message();
    }

    // The stage must stay declared before popUps, which is built on it. Members are destroyed in
    // reverse order, so the stage also outlives the layer.
    ControlStage stage;
    widgets::PopUps popUps { stage.stage };
    machine::Stores stores { {} };
    save::LocalDataManager data;
};

// Without a service the actions return false. A failed achievement stays silent, while a failed
// score or view tells the player, and no sign-in is offered.
TEST_F(GameCenters, WithoutAServiceOnlySlotsAreKept)
{
    EXPECT_THROW(DefaultGameCenterManager::CURRENT_MANAGER(), std::logic_error);
    DefaultGameCenterManager manager;
    centres::IGameCenter& center = DefaultGameCenterManager::CURRENT_MANAGER();
    EXPECT_THROW(DefaultGameCenterManager(), std::logic_error);
    const char* unsupported = "Sorry. This is not support on this device yet.";
    EXPECT_FALSE(center.submitAchievement("a"));
    EXPECT_EQ(takeAlert(), "");
    EXPECT_FALSE(center.submitScore("b", 1));
    EXPECT_EQ(takeAlert(), unsupported);
    EXPECT_FALSE(center.showAchievementsView());
    EXPECT_EQ(takeAlert(), unsupported);
    EXPECT_FALSE(center.showLeaderboardView());
    EXPECT_EQ(takeAlert(), unsupported);
    center.showCenterSupportAlert();
    EXPECT_EQ(takeAlert(), "");

    // Turns the outcome of getLocalSlot into text. The message is copied into a static string
    // because the pointer from what() dies with the exception. The next failure overwrites it, so
    // a result must be compared before the next call.
    const auto problem = [&] {
        try {
            return center.getLocalSlot(1) ? "a slot" : "none";
        } catch (const std::exception& error) {
            static std::string message;
            return (message = error.what()).c_str();
        }
    };
    EXPECT_STREQ(problem(), "[WARNING] Remembet to set the factory function of default slot.");
    manager.slotDataFactory = [](int) -> std::shared_ptr<save::LBaseSlotData> { throw std::runtime_error("no memory"); };
    EXPECT_STREQ(problem(), "An error occur when reading slot data: no memory");
    // A null slot from the factory is a valid answer, unlike a missing factory or one that throws.
    manager.slotDataFactory = [](int) { return nullptr; };
    EXPECT_STREQ(problem(), "none");
    // Must get through with neither a service nor a slot. An exception here would fail the test.
    center.syncAllSlots();
}

// The offer to sign in appears once per manager, whereas showSignInAlert can still ask later.
// Button 1 accepts and starts the set-up; button 0 closes the alert and leaves the count at 1.
TEST_F(GameCenters, TheyPraiseAchievementsOnlyOnce)
{
    struct Service : DefaultGameCenterManager {
        bool isSupported() const override { return true; }
        void setUpGameCenter() override { ++numSetUps; }
        int numSetUps = 0;
    } service;
    service.showCenterSupportAlert();
    EXPECT_EQ(takeAlert(1), "There are game achievements for you to unlock, but sign in is needed beforehand. Act now?");
    EXPECT_EQ(service.numSetUps, 1);
    service.showCenterSupportAlert();
    EXPECT_EQ(takeAlert(), "");
    service.showSignInAlert();
    EXPECT_EQ(takeAlert(0), "Sign in is needed. Act now?");
    EXPECT_EQ(service.numSetUps, 1);
}

TEST_F(GameCenters, ThePortalMakesAGuestAPlayer)
{
    KongregateGameCenterManager portal;
    portal.setUpGameCenter(); // there is no portal
    EXPECT_FALSE(portal.isAvaliable());
    EXPECT_TRUE(portal.isGuest());

    TestExtension api("kongregate");
    portal.setUpGameCenter(); // the portal refuses
    EXPECT_FALSE(portal.isAvaliable());
    api.takeCalls();
    api.answers() = { { "services.connect", nullptr }, { "services.isGuest", true }, { "services.getUserId", 17 },
        { "services.getUsername", "Bob" }, { "services.getGameAuthToken", "t" }, { "stats.submit", nullptr } };
    // Before a connection both calls give up without asking the portal, which is why the record
    // below holds only the calls of setUpGameCenter.
    EXPECT_EQ(portal.username(), "");
    EXPECT_FALSE(portal.submitScore("Level", 4));
    portal.setUpGameCenter();
    portal.setUpGameCenter(); // the second call does nothing
    EXPECT_EQ(api.takeCalls(), "services.connect[] services.isGuest[] ");
    // The portal is connected now, but a guest's score is still refused.
    EXPECT_FALSE(portal.submitScore("Level", 4));
    const auto button = portal.createLoginButton(nullptr, nullptr);
    button->trigger();
    EXPECT_EQ(takeAlert(), "Sorry. This is not support on this device yet."); // the portal shows no sign-in box
    EXPECT_FALSE(button->isSelected());

    // Must exist before the login is reported, since that is when the greeting is shown.
    ui::NotificationManager notifications({ .width = 100, .height = 20, .tweenDuration = 1, .showDuration = 1 });
    // The answer changes before the event is sent, because the login handling works from what the
    // portal replies at that moment.
    api.answers()["services.isGuest"] = false;
    api.tell("login");
    EXPECT_TRUE(button->isSelected());
    const auto shown = popUps.layer().children().back();
    EXPECT_EQ(dynamic_cast<ui::Notification&>(*shown).label(), "Welcome Back, Bob!");
    EXPECT_EQ(portal.user_id(), 17);
    EXPECT_EQ(portal.token(), "t");
    api.takeCalls();
    EXPECT_TRUE(portal.submitScore("Level", 4));
    centres::addPortalStatistic("Treasure Opened");
    // A submission asks again whether the player is a guest. addPortalStatistic takes the same way
    // through the current manager and submits a 1.
    EXPECT_EQ(api.takeCalls(), R"(services.isGuest[] stats.submit["Level",4] services.isGuest[] stats.submit["Treasure Opened",1] )");
    EXPECT_THROW(portal.submitScore("Level", -1), std::invalid_argument);
}

} // namespace
