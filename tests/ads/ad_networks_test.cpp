/*
 * Sends requests through the manager to four ad networks and lets scripted extensions answer in
 * place of native code. A call goes from the manager to a network and on to its extension, which
 * records it; `tell` sends a library event the other way, which can change visibility, mute the
 * mixer and add analytics events. The `take` functions return what was gathered and empty it, so a
 * comparison covers only what happened since the last one. An extension and its answers must be
 * set up before the network is created, because the network asks at once whether it is supported.
 */
#include "ads/ad_colony_advertiser.h"
#include "ads/ad_network_manager.h"
#include "ads/admob_advertiser.h"
#include "ads/chart_boost_advertiser.h"
#include "ads/vungle_advertiser.h"

#include "machine/desktop.h"
#include "machine/engine.h"
#include "machine/sound_manager.h"
#include "support/test_extension.h"
#include "support/test_services.h"
#include "support/test_stage.h"

namespace {

using ads::AdNetworkManager;
using online::FacebookAnalytics;

/// Tests the ad networks with the real manager. Their native libraries are simulated.
class AdNetworks : public Services {
protected:
    // Makes a new manager with this one network. Ownership goes to the manager, so the returned
    // reference must not be used after `manager` is filled again.
    template <class Network>
    Network& use(std::unique_ptr<Network> network)
    {
        Network& used = *network;
        AdNetworkManager::Networks networks;
        networks.push_back(std::move(network));
        manager.emplace(server.address() + "/ads", std::move(networks));
        return used;
    }
    // Sets the answer before the request goes out and waits for it, so the chosen advertisement
    // has been asked for on return. The HTTP status stays as the test left it.
    void ask(const char* moment, const std::string& type)
    {
        answer = type;
        manager->requestAdType(moment);
        finishRequests();
    }
    /// The events since the last call, with the details that the network adds to them.
    std::string takeEvents() { return std::exchange(events, {}); }

    TestStage stage;
    FacebookAnalytics analytics { "v2.3", "" };
    std::string events;
    // Members are destroyed in reverse order: first the manager, then this connection, and only
    // then the string it writes to and the analytics it listens to.
    base::Connection tracking = analytics.tracked.connect([this](const FacebookAnalytics::Event& event) {
        // This fixed order makes the text predictable, whatever the order in the event. Details
        // that are missing are skipped, so a failure with a reason reads "Ad Load Failure: no fill
        // ChartBoost 5.1.4 ".
        for (const char* name : { "_eventName", "show", "errorMsg", "Ad Network Name", "Ad Network SDK Version" }) {
            if (const auto value = event.find(name); value != event.end())
                events += std::get<std::string>(value->second) + (name == std::string("_eventName") ? ": " : " ");
        }
    });
    // Empty at first, because each test chooses its own networks. It must be filled before `ask`.
    std::optional<AdNetworkManager> manager;
};

bool isSilent()
{
    return machine::mixer().volume() == 0;
}

TEST_F(AdNetworks, WithoutTheirLibrariesTellSoAndAskForNothing)
{
    AdNetworkManager::Networks networks;
    networks.push_back(std::make_unique<ads::AdmobAdvertiser>("a", "i"));
    networks.push_back(std::make_unique<ads::ChartBoostAdvertiser>(
        ads::ChartBoostAdvertiser::Account(), ads::ChartBoostAdvertiser::Account(), "Default", "https://games.example/"));
    // Moving the vector into the manager moves the pointers and not the objects, so this reference
    // stays good after the `emplace` below.
    auto& chartboost = static_cast<ads::ChartBoostAdvertiser&>(*networks.back());
    networks.push_back(std::make_unique<ads::VungleAdvertiser>("a", "i"));
    networks.push_back(std::make_unique<ads::AdColonyAdvertiser>("a", ads::AdColonyAdvertiser::Zones()));
    manager.emplace(server.address() + "/ads", std::move(networks));
    // The reports follow the order in which the networks were added.
    EXPECT_EQ(takeEvents(),
        "Ad Network Not Support: Admob unknown Ad Network Not Support: ChartBoost 5.1.4 "
        "Ad Network Not Support: Vungle 2.4.3 Ad Network Not Support: AdColony 2.2.1/2.5.0 ");
    // No network can be used, so there is nothing to choose from and no request leaves. Naming a
    // type directly fails as well.
    ask(AdNetworkManager::STATUS_GAME_PAUSE, "VG_VIDEO");
    EXPECT_EQ(takeAsked(), "");
    EXPECT_FALSE(manager->showAd("VG_VIDEO"));

    std::string opened;
    machine::setBrowser([&](const std::string& address) { opened = address; });
    chartboost.showMoreApps();
    // The function refers to the local `opened`, so it has to be taken back before the test ends.
    machine::setBrowser({});
    EXPECT_EQ(opened, "https://games.example/");
}

TEST_F(AdNetworks, AdmobShowsPicturesAndKeepsTheGameQuiet)
{
    TestExtension google("com.moonquay.googleplay");
    google.answers() = { { "isSupported", true }, { "addKeyword", nullptr }, { "ShowInterstitial", true } };
    use(std::make_unique<ads::AdmobAdvertiser>("a", "i", std::vector<std::string> { "game", "action" }));
    EXPECT_NE(google.takeCalls().find(R"(addKeyword["game"] addKeyword["action"])"), std::string::npos);

    ask(AdNetworkManager::STATUS_GAME_WIN, "AM_INTERSTITIAL");
    EXPECT_NE(google.takeCalls().find("ShowInterstitial[null]"), std::string::npos); // a desktop has no unit id
    EXPECT_EQ(takeEvents(), "Ad Requested: Admob unknown Ad Mediator Success: AM_INTERSTITIAL ");
    // A finger is down when the picture appears. The manager must drop this touch, since its end
    // may go to the advertisement and the game would wait for it.
    stage.stage.touch(1, display::TouchPhase::began, { 10, 10 });
    google.tell("onAdLoaded");
    EXPECT_TRUE(stage.stage.touches().empty());
    EXPECT_TRUE(manager->isVisible());
    EXPECT_TRUE(isSilent());
    google.tell("onAdClosed");
    google.tell("onAdClosed"); // some libraries report it twice
    EXPECT_FALSE(manager->isVisible());
    EXPECT_FALSE(isSilent());
    google.tell("onAdFailedToLoad");
    // Neither report of the closing adds an event: the text holds just the success and the later
    // failure.
    EXPECT_EQ(takeEvents(), "Ad Show Success: Admob unknown Ad Load Failure: Admob unknown ");
}

TEST_F(AdNetworks, ABannerThatComesTooLateIsHidden)
{
    TestExtension google("com.moonquay.googleplay");
    google.answers() = { { "isSupported", true }, { "ShowBanner", true }, { "HideBanner", nullptr } };
    use(std::make_unique<ads::AdmobAdvertiser>("a", "i", std::vector<std::string>(), ads::AdmobAdvertiser::Mode::banner));
    google.takeCalls();
    EXPECT_TRUE(manager->showAd("AM_BANNER"));
    EXPECT_NE(google.takeCalls().find(R"(ShowBanner[false,"SMART_BANNER_Landscape",20,null])"), std::string::npos);
    // Switched off between the request and the arrival of the banner. The late `onAdLoaded` must
    // then lead to `HideBanner` and leave the sound alone.
    manager->setEnabled(false);
    google.tell("onAdLoaded");
    EXPECT_NE(google.takeCalls().find("HideBanner[]"), std::string::npos);
    EXPECT_FALSE(manager->isVisible());
    // The same report now counts as a visible banner, which mutes the game until `closeAll`.
    manager->setEnabled(true);
    google.tell("onAdLoaded");
    EXPECT_TRUE(isSilent());
    manager->closeAll();
    EXPECT_FALSE(isSilent());
}

TEST_F(AdNetworks, VunglePlaysWhatItHas)
{
    TestExtension vungle("vungle");
    vungle.answers() = { { "isSupported", true }, { "create", nullptr }, { "isAdAvailable", false }, { "playAd", nullptr } };
    use(std::make_unique<ads::VungleAdvertiser>("a", "i"));
    // The ids reach the library in the reverse order of the constructor: "i" first, then "a".
    EXPECT_EQ(vungle.takeCalls(), R"(isSupported[] create["i","a"] setSoundEnabled[true] )");
    // Nothing is available, so the attempt ends as a load failure right after the request.
    manager->showAd("VG_VIDEO");
    EXPECT_EQ(takeEvents(), "Ad Requested: Vungle 2.4.3 Ad Load Failure: Vungle 2.4.3 ");
    vungle.answers()["isAdAvailable"] = true;
    vungle.takeCalls();
    manager->showAd("VG_VIDEO");
    EXPECT_EQ(vungle.takeCalls(), "isAdAvailable[] playAd[true,17] ");
    // Now higher than wide. The second argument of `playAd` changes from 17 to 10, so the shape of
    // the stage is read at each showing and not remembered.
    stage.stage.setSize(360, 640);
    manager->showAd("VG_VIDEO");
    EXPECT_EQ(vungle.takeCalls(), "isAdAvailable[] playAd[true,10] ") << "the device is held upright";
    vungle.tell("AD_STARTED");
    EXPECT_TRUE(manager->isVisible());
    vungle.tell("AD_FINISHED");
    EXPECT_FALSE(manager->isVisible());
    vungle.tell("AD_STARTED");
    stage.tap({ 10, 10 }); // a touch reaches the game, so the advertisement must have closed
    EXPECT_FALSE(manager->isVisible());
}

TEST_F(AdNetworks, AdColonyHasAZoneForEachMoment)
{
    TestExtension adColony("adcolony");
    adColony.answers() = { { "isSupported", true }, { "configure", nullptr }, { "isVideoAvailable", true }, { "showVideoAd", true },
        { "cancelVideoAd", nullptr } };
    use(std::make_unique<ads::AdColonyAdvertiser>("app", ads::AdColonyAdvertiser::Zones { "z1", "z2", "z3", "z4" }));
    EXPECT_EQ(adColony.takeCalls(), R"(isSupported[] isConfigured[] configure["version=1.1","app","z1","z2","z3","z4"] )");
    // Five moments share four zones: `game_win_immediate` uses "z3" like `game_lose`.
    const std::pair<const char*, const char*> cases[] = {
        { "game_loading", "z1" },
        { "game_pause", "z2" },
        { "game_lose", "z3" },
        { "game_win", "z4" },
        { "game_win_immediate", "z3" },
    };
    for (const auto& [moment, zone] : cases) {
        ask(moment, "AC_VIDEO");
        EXPECT_EQ(adColony.takeCalls(), "isVideoAvailable[\"" + std::string(zone) + "\"] showVideoAd[\"" + zone + "\"] ") << moment;
    }
    adColony.tell("AdStarted");
    EXPECT_TRUE(isSilent());
    manager->closeAll();
    // All four zones are cancelled in their order, not only "z3", which was asked for last.
    EXPECT_EQ(adColony.takeCalls(), R"(cancelVideoAd["z1"] cancelVideoAd["z2"] cancelVideoAd["z3"] cancelVideoAd["z4"] )");
    EXPECT_FALSE(isSilent());
}

TEST_F(AdNetworks, ChartBoostTellsWhyNothingCame)
{
    TestExtension chartboost("chartboost");
    chartboost.answers() = { { "isSupported", true }, { "isAndroid", true }, { "startWith", nullptr }, { "isAnyViewVisible", false } };
    // `isAndroid` answers true, so `startWith` gets the first account and the second one stays
    // unused.
    auto& network = use(std::make_unique<ads::ChartBoostAdvertiser>(
        ads::ChartBoostAdvertiser::Account { "a", "as" }, ads::ChartBoostAdvertiser::Account { "i", "is" }));
    EXPECT_EQ(chartboost.takeCalls(), R"(isSupported[] isAndroid[] startWith["a","as"] setAutoCacheAds[true] )");
    manager->showAd("CB_INTERSTITIAL");
    // The name counts for this call only. The others were given none and use "Default", even
    // `cacheMoreApps` right after it.
    network.showMoreApps("Shop");
    network.cacheAll();
    EXPECT_EQ(chartboost.takeCalls(),
        R"(showInterstitial["Default"] showMoreApps["Shop"] cacheInterstitial["Default"] cacheMoreApps["Default"] )");
    takeEvents();
    chartboost.tell("didFailToLoadInterstitial", "no fill");
    EXPECT_EQ(takeEvents(), "Ad Load Failure: no fill ChartBoost 5.1.4 ");
    chartboost.tell("didDisplayInterstitial");
    EXPECT_TRUE(isSilent());
    chartboost.tell("didClickInterstitial");
    chartboost.tell("didCloseInterstitial");
    EXPECT_FALSE(isSilent());
}

TEST_F(AdNetworks, TheMediatorChoosesTheAdvertisement)
{
    manager.emplace(server.address() + "/ads", AdNetworkManager::Networks());
    std::string shown;
    // The comma expression first notes the film and then returns true, which reports that it was
    // shown.
    manager->addAdType("VIDEO", [&] { return shown = "video", true; });
    // A name can be taken once. The refused call leaves the first function in place, as the rows
    // below show.
    EXPECT_THROW(manager->addAdType("VIDEO", {}), std::logic_error);
    const struct {
        int status;
        const char* answer;
        const char* shown;
    } cases[] = { { 200, "VIDEO", "video" }, { 200, "EMPTY", "" }, { 200, "VIDEO\n", "video" }, { 500, "", "video" } };
    for (const auto& row : cases) {
        status = row.status;
        shown.clear();
        ask(AdNetworkManager::STATUS_GAME_PAUSE, row.answer);
        EXPECT_EQ(shown, row.shown) << row.answer;
    }
    EXPECT_EQ(takeAsked().substr(0, 26), "GET /ads?status=game_pause");
    shown.clear();
    // Not sent through `ask`, so that something can happen before the answer. The last row left
    // status 500 and an empty answer, which would show the film, so an empty `shown` is due to the
    // switching off alone.
    manager->requestAdType(AdNetworkManager::STATUS_GAME_PAUSE);
    manager->setEnabled(false); // the player continues before the answer arrives
    finishRequests();
    EXPECT_EQ(shown, "");
    manager->setEnabled(true);
    manager->requestAdType(AdNetworkManager::STATUS_GAME_PAUSE);
    machine::engine().stop(); // the player has switched to another window
    finishRequests();
    machine::engine().start();
    // Compared after the restart, so this also covers a film that would merely wait for the player
    // to return.
    EXPECT_EQ(shown, "");
    manager->setEnabled(false);
    // Forgets the earlier requests; otherwise the empty text below could not show that a disabled
    // manager sends none.
    takeAsked();
    ask(AdNetworkManager::STATUS_GAME_PAUSE, "VIDEO");
    EXPECT_EQ(takeAsked(), "");
}

TEST_F(AdNetworks, RewardsComeFromTheFirstFilmThatIsReady)
{
    manager.emplace("", AdNetworkManager::Networks());
    EXPECT_EQ(manager->incentiveAdIndex(), -1);
    bool isFirstReady = false;
    std::string played;
    manager->addIncentiveFunc([&] { return isFirstReady; }, [&] { played += "first "; });
    manager->addIncentiveFunc([] { return true; }, [&] { played += "second "; });
    // The first film is not ready yet, so the index points to the second. Once both are ready the
    // earlier one wins, which gives "second first ".
    EXPECT_TRUE(manager->showIncentiveAd(manager->incentiveAdIndex()));
    isFirstReady = true;
    EXPECT_TRUE(manager->showIncentiveAd(manager->incentiveAdIndex()));
    isFirstReady = false;
    // Index 0 exists, but its film is no longer ready: readiness is asked again at the showing.
    // The index -1, which means that there is no film, is refused as well.
    EXPECT_FALSE(manager->showIncentiveAd(0));
    EXPECT_FALSE(manager->showIncentiveAd(-1));
    EXPECT_EQ(played, "second first ");
}

} // namespace
