// Measures one step of a level in which many objects walk and as many rest, and the part of the step that finds pairs of
// objects that touch.
#include "support/test_walker.h"

#include <cstdio>
#include <ctime>

namespace {

constexpr int STEPS = 3000;

/// The processor time that this program has used.
double microsecondsNow()
{
    return std::clock() * (1e6 / CLOCKS_PER_SEC);
}

/// A walker that turns round at walls.
struct Guard : TestWalker {
    using TestWalker::TestWalker;
    bool update() override
    {
        if (coordination().hasLeftCollision() || coordination().hasRightCollision())
            speed = -speed;
        return TestWalker::update();
    }
};

void print(const char* what, double microseconds, double target)
{
    std::printf("%-48s %8.1f us (target %g)%s\n", what, microseconds, target, microseconds > target ? "  TOO MUCH" : "");
}

/// Measures a level of 200 x 12 tiles, with `count` objects that walk and as many that rest.
void measure(int count, std::uint32_t restingTeam, const char* who, double targetOfStep, double targetOfPairs)
{
    std::vector<std::string> rows(12, "|" + std::string(198, ' ') + "|");
    rows.back() = std::string(200, '#');
    TestLevel level(rows);
    const auto meeting = std::make_shared<space::BaseInteraction>(rules::INTERACTION_ATTACK);
    for (int i = 0; i < 2 * count; ++i) {
        const bool walks = i % 2;
        auto& object = level.addGameObject(level.create<Guard>(level, base::Point { 100 + 12600.0 * i / (2 * count), 704 },
            walks ? 3 + i % 5 * 0.3 : 0, walks ? rules::TEAM_ENEMY : restingTeam));
        object.body.addInwardAction(meeting).addOutwardAction(meeting);
    }
    level.step(100);
    double begin = microsecondsNow();
    level.step(STEPS);
    const double step = (microsecondsNow() - begin) / STEPS;
    begin = microsecondsNow();
    for (int i = 0; i < STEPS; ++i)
        level.collision.update();
    const double pairs = (microsecondsNow() - begin) / STEPS;
    std::printf("%d walking and %d resting objects, %s\n", count, count, who);
    print("  a step", step, targetOfStep);
    print("  finding pairs", pairs, targetOfPairs);
}

} // namespace

int main()
{
    measure(200, rules::TEAM_COLLECTABLE, "who let each other pass", 200, 20);
    measure(200, rules::TEAM_PLAYER, "all enemies", 200, 20);
    measure(1000, rules::TEAM_COLLECTABLE, "who let each other pass", 2000, 200);
    measure(1000, rules::TEAM_PLAYER, "all enemies", 2000, 2000);
}
