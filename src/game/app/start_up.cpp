#include "app/start_up.h"

#include "app/game_world.h"
#include "display/image.h"
#include "machine/engine.h"

namespace app {

namespace {

    constexpr const char* ATLASES[] = { "start", "ui", "mapicon", "tiles", "objects" };
    constexpr double SHORTEST_TIME = 2;

} // namespace

StartUp::StartUp(display::Stage& stage, std::filesystem::path assets)
    : stage_(stage)
    , assets_(std::move(assets))
    , frames_(machine::engine().enterFrame.connect([this](double seconds) { advance(seconds); }))
{
}

StartUp::~StartUp() = default;

void StartUp::advance(double seconds)
{
    time_ += seconds;
    if (atlases_.size() < std::size(ATLASES))
        return loadNext();
    if (time_ < SHORTEST_TIME)
        return;
    frames_.disconnect();
    stage_.removeChildren();
    world_ = std::make_unique<GameWorld>(stage_, GameWorld::Atlases { atlases_[0], atlases_[1], atlases_[2], atlases_[3], atlases_[4] }, assets_);
}

void StartUp::loadNext()
{
    auto atlas = display::TextureAtlas::load(assets_ / "atlases" / (std::string(ATLASES[atlases_.size()]) + ".xml"));
    if (!atlas) {
        failure_ = "The game is not complete: " + atlas.error() + ".";
        frames_.disconnect();
        return;
    }
    atlases_.push_back(std::move(*atlas));
    if (atlases_.size() > 1)
        return;
    const auto title = std::make_shared<display::Image>(atlases_[0].getTexture("title"));
    title->setPosition((stage_.width() - title->width()) / 2, (stage_.height() - title->height()) / 2);
    stage_.addChild(title);
}

} // namespace app
