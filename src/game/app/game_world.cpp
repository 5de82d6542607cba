#include "app/game_world.h"

#include "app/about_screen.h"
#include "app/main_screen.h"
#include "app/save_check.h"
#include "app/stats.h"
#include "base/files.h"
#include "base/log.h"
#include "boxes/play_box.h"
#include "boxes/rush_box.h"
#include "boxes/selection_box.h"
#include "centres/kongregate_game_center_manager.h"
#include "centres/local_game_center_manager.h"
#include "cycle/func_loader.h"
#include "keys/game_input_manager.h"
#include "keys/game_pad_setup_box.h"
#include "machine/engine.h"
#include "machine/keyboard.h"
#include "online/deployment.h"
#include "profile/level_list_item_data.h"
#include "profile/player_set.h"
#include "profile/set_names.h"
#include "profile/slot_factory.h"
#include "save/setting_manager.h"
#include "scripts/advanced_script.h"
#include "scripts/menu_script.h"
#include "ui/curtain.h"
#include "ui/gui_factories.h"

#include <algorithm>

namespace app {

namespace {

    constexpr const char* MAIN_SCREEN = "MainScreen";
    constexpr const char* ABOUT_SCREEN = "AboutScreen";
    constexpr const char* MENU_GAME_SCREEN = "MenuGameScreen";
    constexpr const char* GAME_SCREEN = "GameScreen";

    constexpr const char* HUB = "menu0";

    std::unique_ptr<centres::DefaultGameCenterManager> makeGameCenter()
    {
        if (online::Deployment::isWeb())
            return std::make_unique<centres::KongregateGameCenterManager>(profile::makeSlot);
        return std::make_unique<centres::LocalGameCenterManager>(profile::makeSlot);
    }

} // namespace

GameWorld::GameWorld(display::Stage& stage, const GameAssets& assets)
    : BaseWorld(stage)
    , stage_(stage)
    , assets_(assets)
    , levelAssets_ { assets.ui, assets.objects, assets.tileSets, hpDropRate_, assets.loadMovie("loading") }
    , sprites_(assets.ui, assets.bosses)
    , mapIcons_(assets.mapIcon)
    , sounds_(assets.folder / "sounds")
    , gameCenter_(makeGameCenter())
    , look_(stage, assets.start, assets.ui, assets.folder)
{
    cycle::FuncLoader::isDebugMode = online::Deployment::isDebug();
    look_.locale().record().applySettingFunc = save::SettingManager::showRestartMessage;
    connections_.push_back(uri_.onBlocked.connect([] {
        ui::Announcements::add([] {
            ui::createAlertOnIssue(
                text::convertLanguage(text::LOCALE_MESSAGE_LOCATION_BLOCK_SERVICE) + " " + text::convertLanguage(text::LOCALE_MESSAGE_ON_RESTART));
        });
    }));
    if (const std::string damages = checkSave(); !damages.empty())
        ui::Announcements::add([damages] { ui::createAlertOnIssue(damages); });
    uri_.switchURI();
    uri_.checkURI();
    services_.emplace();
    hpDropRate_.loadTable();

    auto& settings = save::SettingManager::CurrentManager();
    settings.applyMuteVolume();
    settings.applyBGMVolume(35);
    settings.applySFXVolume();

    connections_.push_back(rules::gameStarts().connect([this](const std::string& event) { startChosen(event); }));
    connections_.push_back(
        keys::GameInputManager::currentManager().setUpNeeded.connect([this](const std::string& id) { padsToSetUp_.insert(id); }));
    noteDevices();
    addScreens();
    listenToMenuKeys();
    connections_.push_back(machine::engine().enterFrame.connect([this](double) {
        ui::Announcements::setPlayer(player());
        setUpGamePad();
    }));
    saving_.start();
    sounds_.playTheme();
    navigator_->showScreen(MAIN_SCREEN);
    if (gameCenter_->hasSignInRecord())
        gameCenter_->setUpGameCenter();
    services_->onGameReady();
}

GameWorld::~GameWorld()
{
    save();
    navigator_->removeFromParent(); // a running level ends while everything that it needs still exists
    navigator_.reset();
}

void GameWorld::save()
{
    gameCenter_->syncAllSlots();
}

ui::Announcements::Player GameWorld::player() const
{
    using Player = ui::Announcements::Player;
    if (gameScreen_->script())
        return Player::playing;
    return isComing() || widgets::PopUps::current().hasModal() ? Player::busy : Player::free;
}

/// Whether the screen is changing or a level is still loading.
bool GameWorld::isComing() const
{
    const scripts::BaseScript* const level = script();
    return navigator_->isSwitching() || (level && !level->isGameReady());
}

/// Notes which device the player uses. A mouse is ignored, since players who click also use keys.
void GameWorld::noteDevices()
{
    using Device = keys::KeyRecorder::Device;
    const auto note = [](Device device) { keys::KeyRecorder::lastDevice = device; };
    connections_.push_back(machine::keyboard().keyDown.connect([note](std::uint32_t) { note(Device::keyboard); }));
    connections_.push_back(machine::gamePads().change.connect([note](const machine::GamePadChange& change) {
        if (change.isClearMove())
            note(Device::pad);
    }));
    connections_.push_back(stage_.touched.connect([note](const display::TouchEvent& event) {
        constexpr int MOUSE = 0;
        if (std::ranges::any_of(event.touches(), [](const display::Touch& touch) { return touch.id != MOUSE; }))
            note(Device::screen);
    }));
}

void GameWorld::addScreens()
{
    const auto mainFrame = look_.screenPrototype().clone();
    mainFrame->setTitle("").setContentResize({}, 0);
    const auto mainScreen = std::make_shared<MainScreen>(
        MAIN_SCREEN, assets_.start.getTexture("title"), *mainFrame, layout::GUIDesigner::createCenterGUI(310, 75, 0, 75));
    const auto aboutFrame = look_.screenPrototype().clone();
    aboutFrame->setContentResize(layout::Insets { 30, 10, 30, 10 });
    const auto aboutScreen = std::make_shared<AboutScreen>(
        ABOUT_SCREEN, assets_.folder / "texts", *aboutFrame, layout::GUIDesigner::createCenterGUI(420, 270, 0, 10));
    menuGameScreen_ = std::make_shared<GameMenuScreen>(MENU_GAME_SCREEN, [this] { return makeScript({ HUB }, {}); });
    gameScreen_ = std::make_shared<level::GameScreen>(GAME_SCREEN);
    addScreen(mainScreen);
    addScreen(aboutScreen);
    addScreen(menuGameScreen_);
    addScreen(gameScreen_);

    connections_.push_back(mainScreen->btnPlay->triggered.connect([this] { play(); }));
    transitBetweenScreens(*mainScreen, mainScreen->btnAbout.get(), *aboutScreen, &aboutScreen->btnBack());
    transitScreenWhen(*menuGameScreen_, level::Script::EVENT_GAME_EXIT, *mainScreen);
    transitScreenWhen(*gameScreen_, level::Script::EVENT_GAME_EXIT, *menuGameScreen_);
}

void GameWorld::listenToMenuKeys()
{
    ui::MenuKeys& menuKeys = look_.menuKeys();
    menuKeys.toStandard = [](const machine::GamePadChange& change) { return keys::GameInputManager::currentManager().toStandard(change); };
    connections_.push_back(menuKeys.escaped.connect([this] {
        if (scripts::BaseScript* level = script())
            level->pauseByPlayer();
    }));
    connections_.push_back(menuKeys.lookedAround.connect([this] {
        if (scripts::BaseScript* level = script())
            level->showMapByPlayer();
    }));
}

/// Opens the box that sets up a pad. If a level is loading, the box waits until the level runs, and then pauses it. If the
/// pad was unplugged, the box waits until it is plugged in again.
void GameWorld::setUpGamePad()
{
    using Pause = level::Script::Pause;
    const widgets::PopUps& popUps = widgets::PopUps::current();
    const bool isBoxLeaving = popUps.hasModal() && !popUps.isAsking();
    const auto open = padSetUp_.lock();
    const auto pad = std::ranges::find_if(padsToSetUp_, keys::GameInputManager::isPluggedIn);
    if (pad == padsToSetUp_.end() || isComing() || isBoxLeaving || (open && open->hasShown()))
        return;
    const std::string id = *pad;
    const auto box = std::make_shared<keys::GamePadSetupResponseBox>(id);
    if (scripts::BaseScript* level = script())
        level->pauseGame(Pause::setUp);
    box->onCloseFunc = [this, id] {
        padsToSetUp_.erase(id);
        if (scripts::BaseScript* level = script())
            level->resumeGame(Pause::setUp);
    };
    box->show();
    padSetUp_ = box;
}

/// Called when the player presses START. Until he has won the first level, this starts it directly.
void GameWorld::play()
{
    if (boxes::LevelBox::startFirstLevel())
        return;
    dress();
    showGame(MENU_GAME_SCREEN);
}

/// Starts the level that a box has put into the shared data.
void GameWorld::startChosen(const std::string& event)
{
    using Mode = rules::GameStart::Mode;
    const bool isChallenge = event == boxes::PlayBox::EVENT_START_CHALLENGE_GAME;
    const auto entry = std::any_cast<std::shared_ptr<profile::LevelListItemData>>(
        ui::BaseScreen::getSharedData(isChallenge ? boxes::ChallengeBox::SHARED_DATA : boxes::LevelBox::SHARED_DATA));
    start({ entry->key(), event == boxes::RushBox::EVENT_START_SPEED_NORMAL_GAME ? Mode::rush : Mode::normal, entry });
}

/// Puts on the chosen equipment. Returns false if it is too heavy. While the wardrobe is closed, the knight's
/// first outfit replaces equipment that is too heavy, because the player can't choose anything lighter.
bool GameWorld::dress()
{
    if (equipment_.newProperties().speedType == profile::SpeedType::overweight && !profile::LLevelSlot::current().isWardrobeOpen()) {
        equipment_.setNewEquipment(profile::PlayerSet(profile::FREEDOM));
        equipment_.apply();
    }
    return equipment_.setEquipmentToPlayer();
}

bool GameWorld::start(const rules::GameStart& start, std::string document)
{
    if (navigator_->isSwitching() || gameScreen_->script())
        return false;
    if (!dress()) {
        // The player reads this after the alert about the weight.
        ui::Announcements::add([] { ui::createAlertOnIssue("Please ensure the equipments are properly set."); });
        return false;
    }
    rules::GameStart known = start;
    if (!known.entry) // it was not chosen from a list
        known.entry = std::make_shared<profile::LevelListItemData>(profile::LLevelSlot::shared(), start.key, nullptr, "");
    gameScreen_->setScriptFactory([this, known, document = std::move(document)] { return makeScript(known, document); });
    showGame(GAME_SCREEN);
    return true;
}

std::filesystem::path GameWorld::mapFile(const std::string& key) const
{
    return assets_.folder / "levels/maps" / (key + ".tmx");
}

void GameWorld::showGame(const std::string& screen)
{
    navigator_->showScreen(screen);
    if (navigator_->isSwitching()) // menus need some time to leave
        ui::lowerCurtain(scripts::BaseScript::makeCover(assets_.loadMovie("loading")));
}

std::unique_ptr<scripts::BaseScript> GameWorld::makeScript(const rules::GameStart& start, std::string document) const
{
    if (document.empty()) {
        if (auto map = base::readFile(mapFile(start.entry ? start.entry->levelData() : start.key)))
            document = std::move(*map);
        else
            base::log("[WARNING] " + map.error()); // the level tells the player that it cannot be loaded
    }
    if (start.key == HUB)
        return std::make_unique<scripts::MenuScript>(std::move(document), levelAssets_, stage_.width(), stage_.height());
    std::unique_ptr<scripts::BaseScript> script;
    if (profile::LLevelSlot::isChallenge(start.key))
        script = std::make_unique<scripts::AdvancedScript>(start.key, std::move(document), levelAssets_, stage_.width(), stage_.height());
    else
        script = std::make_unique<scripts::BaseScript>(
            start.key, std::move(document), levelAssets_, stage_.width(), stage_.height(), start.mode);
    script->setLvlData(start.entry);
    return script;
}

void GameWorld::showStats()
{
    GameWorld* const world = find();
    if (!world)
        return base::log("[WARNING] Build a world before showing stats.");
    if (!world->stats_)
        world->stats_ = std::make_shared<Stats>(world->stage_);
    world->stage_.addChild(world->stats_);
}

scripts::BaseScript* GameWorld::script() const
{
    level::Script* const script = gameScreen_->script() ? gameScreen_->script() : menuGameScreen_->script();
    return static_cast<scripts::BaseScript*>(script); // `makeScript` makes no others
}

std::shared_ptr<const display::Texture> GameWorld::picture(std::string_view name) const
{
    for (const display::TextureAtlas* atlas : { &assets_.start, &assets_.ui, &assets_.bosses, &assets_.mapIcon, &assets_.tiles, &assets_.objects }) {
        if (auto texture = atlas->getTexture(name))
            return texture;
    }
    return nullptr;
}

} // namespace app
