#include "app/game_assets.h"

#include "base/log.h"

namespace app {

std::shared_ptr<display::FrameMovie> GameAssets::loadMovie(const std::string& name) const
{
    auto movie = display::FrameMovie::load(folder / "movies" / (name + ".xml"), start);
    if (movie)
        return *movie;
    base::log("[WARNING] " + movie.error());
    return nullptr;
}

} // namespace app
