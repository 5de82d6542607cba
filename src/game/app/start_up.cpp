#include "app/start_up.h"

#include "app/game_world.h"
#include "display/painter.h"
#include "machine/engine.h"
#include "tween/juggler.h"
#include "ui/announcements.h"
#include "ui/gui_factories.h"

namespace app {

namespace {

    constexpr double SHORTEST_TIME = 2;

    struct Atlas {
        const char* name;
        display::TextureAtlas GameAssets::*place;
        display::TextureAtlas::Pages pages;
    };
    using Pages = display::TextureAtlas::Pages;
    constexpr Atlas ATLASES[] = {
        { "start", &GameAssets::start, Pages::kept }, // the movies are made of this one
        { "ui", &GameAssets::ui, Pages::kept },
        { "bosses", &GameAssets::bosses, Pages::lent },
        { "tiles", &GameAssets::tiles, Pages::lent }, // a level needs only the tiles of its own world
        { "objects", &GameAssets::objects, Pages::lent },
        { "mapicon", &GameAssets::mapIcon, Pages::lent },
    };
    constexpr std::size_t NUM_FILES = std::size(ATLASES) + 1; // the last one stands for the tile sets

} // namespace

StartUp::StartUp(display::Stage& stage, std::filesystem::path assets)
    : BaseFrame(stage)
    , preloader_(stage, MoviePreloader::NextFrame::whenReady, SHORTEST_TIME)
    , frames_(machine::engine().enterFrame.connect([this](double seconds) { advance(seconds); }))
    , damages_(display::Painter::current().damaged.connect([this](const std::string& fault) { tellDamage(fault); }))
{
    assets_.folder = std::move(assets);
}

StartUp::~StartUp() = default;

void StartUp::advance(double seconds)
{
    const bool isFirst = numLoaded_ == 0;
    display::Painter& painter = display::Painter::current();
    if (painter.readOn() && numLoaded_ < NUM_FILES) {
        if (const auto loaded = loadNext(); !loaded)
            giveUp(loaded.error());
        else if (isFirst) {
            painter.readOn(display::Painter::Wait::yes); // the splash needs these pictures
            showSplash();
        }
    }
    if (!failure_.empty())
        return;
    if (splash_ && !splash_->isComplete())
        return;
    if (!std::exchange(isSplashOver_, true)) {
        stage().removeChildren();
        splash_.reset();
        preloader_.show(assets_.loadMovie("loading"));
    }
    preloader_.advance(seconds, static_cast<double>(numLoaded_) / NUM_FILES);
    if (!preloader_.isReady())
        return;
    frames_.disconnect();
    stage().removeChildren();
    world_ = std::make_unique<GameWorld>(stage(), assets_);
    MoviePreloader overlay(stage(), MoviePreloader::NextFrame::stay); // covers the first screen with the same movie
    overlay.show(preloader_.displayObject());
    overlay.onPreloadComplete();
}

void StartUp::giveUp(const std::string& fault)
{
    failure_ = "The game is not complete: " + fault + ".";
    frames_.disconnect();
}

/// Reports a damaged picture. Before the menus exist, the game can't start without it. Later the game goes on, and the
/// player is told only once.
void StartUp::tellDamage(const std::string& fault)
{
    if (!world_)
        return giveUp(fault);
    damages_.disconnect();
    ui::Announcements::add([fault] { ui::createAlertOnIssue("Some pictures are missing until the game is installed again: " + fault + "."); });
}

base::Result<base::Done> StartUp::loadNext()
{
    if (numLoaded_ == std::size(ATLASES)) {
        const display::TextureAtlas* const atlases[] = { &assets_.ui, &assets_.objects, &assets_.tiles };
        auto tileSets = tiled::readTileSets(assets_.folder / "levels", atlases);
        if (!tileSets)
            return tileSets.failure();
        assets_.tileSets = std::move(*tileSets);
        // The painter puts all textures of `Pages::lent` atlases on large sheets. Holding one such texture keeps its sheet
        // open: opening a sheet while a level loads would take too long.
        pure_ = assets_.objects.getTexture("Pure");
    } else {
        const auto& [name, place, pages] = ATLASES[numLoaded_];
        auto loaded = display::TextureAtlas::load(assets_.folder / "atlases" / (std::string(name) + ".xml"), pages);
        if (!loaded)
            return loaded.failure();
        assets_.*place = std::move(*loaded);
    }
    ++numLoaded_;
    return base::Done {};
}

/// Shows the splash as large as fits, in the middle. It plays by itself.
void StartUp::showSplash()
{
    splash_ = assets_.loadMovie("splash");
    if (!splash_)
        return;
    stage().addChild(splash_);
    const Box size { splash_->nominalWidth(), splash_->nominalHeight() };
    fitScreen(*splash_, size, { sWidth(), sHeight() }, {});
    alignCenter(*splash_, size.width);
    alignMiddle(*splash_, size.height);
    tween::mainJuggler().add(*splash_);
}

} // namespace app
