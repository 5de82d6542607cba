#include "scripts/spawn_watch.h"

#include "actors/player.h"
#include "online/deployment.h"
#include "scripts/base_script.h"
#include "scripts/unseen_spawn_point.h"
#include "space/plane.h"

namespace scripts {

namespace {

    // Objects are awake within this distance from the knight, in widths and heights of the stage.
    constexpr double REACH = 1.5 / 0.7;
    // The number of steps between two checks of this distance.
    constexpr int FREQUENCY = 87;
    constexpr int FREQUENCY_WEB = 50;
    // If the knight moves this many pixels, the check comes earlier: he must not fall through objects that still sleep.
    constexpr double LONGEST_WAY = 300;

} // namespace

void SpawnWatch::add(std::shared_ptr<level::BaseSpawnPoint> point)
{
    if (window_)
        window_->addSpawnPoint(std::move(point));
    else
        early_.push_back(std::move(point));
}

void SpawnWatch::watch(level::SimpleGameObject& object, int maxSpawn)
{
    add(std::make_shared<level::CoordinationSpawnPoint>([&object] { return &object; }, maxSpawn));
}

void SpawnWatch::watch(space::IGameObject& object, const base::Rectangle& area)
{
    const auto point = std::make_shared<level::StaticSpawnPoint>(object, base::Point { area.x, area.y });
    point->spreadWithinRect(area);
    add(point);
}

void SpawnWatch::watchUnseen(space::IGameObject& object, const base::Rectangle& area)
{
    unseen_.push_back(std::make_shared<UnseenSpawnPoint>(
        object, area, script_.timer(), [this](const base::Rectangle& area) { return isSeen(area); }));
    add(unseen_.back());
}

bool SpawnWatch::isSeen(const base::Rectangle& area) const
{
    const space::Camera& camera = script_.screen().camera();
    const space::BasePlane& shown = *script_.planes().terrain; // the picture follows the camera with a delay
    const base::Rectangle picture {
        -shown.x() / scale_,
        -shown.y() / scale_,
        camera.stageWidth() / scale_,
        camera.stageHeight() / scale_,
    };
    return !area.intersection(picture).isEmpty();
}

void SpawnWatch::follow(actors::Player& knight)
{
    using Window = level::SpawnPointManager2D;
    const double reachX = script_.screen().camera().stageWidth() * REACH;
    const double reachY = script_.screen().camera().stageHeight() * REACH;
    window_.emplace(script_.timer(), Window::Mode::horizontal, knight.coordination(), Window::Reach { reachX, reachX },
        Window::Reach { reachY, reachY }, online::Deployment::isWeb() ? FREQUENCY_WEB : FREQUENCY);
    window_->longestWay = LONGEST_WAY;
    revived_ = knight.revived.connect([this] {
        for (const auto& point : unseen_)
            point->perform();
    });
    window_->addSpawnPoints(early_);
    script_.addPreCycle(*window_);
}

} // namespace scripts
