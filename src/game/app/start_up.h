#pragma once

#include "base/signal.h"
#include "display/stage.h"
#include "display/texture_atlas.h"

#include <filesystem>
#include <memory>
#include <string>

namespace app {

class GameWorld;

/// From the first picture to the root world: a loading picture stands for at least two seconds, while the atlases are
/// read, one in a frame.
class StartUp {
public:
    StartUp(display::Stage& stage, std::filesystem::path assets);
    ~StartUp();

    /// Why there can be no game: a missing or broken file. Empty when all is well.
    const std::string& failure() const { return failure_; }
    /// None while it is still loading.
    GameWorld* world() const { return world_.get(); }

private:
    void advance(double seconds);
    void loadNext();

    display::Stage& stage_;
    std::filesystem::path assets_;
    double time_ = 0;
    std::vector<display::TextureAtlas> atlases_;
    std::unique_ptr<GameWorld> world_;
    std::string failure_;
    base::Connection frames_;
};

} // namespace app
