#pragma once

#include "app/base_frame.h"
#include "app/game_assets.h"
#include "app/movie_preloader.h"
#include "base/result.h"
#include "base/signal.h"
#include "display/stage.h"

#include <memory>
#include <string>

namespace app {

class GameWorld;

/// Loads the files of the game and then makes the `GameWorld`. Meanwhile the splash plays once, and then the loading movie runs
/// for at least two seconds and shows how much has been loaded. Each frame loads at most one atlas.
class StartUp : private BaseFrame {
public:
    StartUp(display::Stage& stage, std::filesystem::path assets);
    ~StartUp();

    /// The reason why there can be no game: a missing or broken file. It is empty if all is well.
    const std::string& failure() const { return failure_; }

private:
    void advance(double seconds);
    void giveUp(const std::string& fault);
    void tellDamage(const std::string& fault);
    base::Result<base::Done> loadNext();
    void showSplash();

    GameAssets assets_;
    std::size_t numLoaded_ = 0;
    std::shared_ptr<const display::Texture> pure_;
    std::shared_ptr<display::FrameMovie> splash_;
    bool isSplashOver_ = false;
    MoviePreloader preloader_;
    std::unique_ptr<GameWorld> world_;
    std::string failure_;
    base::Connection frames_;
    base::Connection damages_; // reports damaged pictures, until the player has been told
};

} // namespace app
