/*
 * Drives a world of three screens through engine frames and checks which screen a running level
 * leads to, and what becomes of the level when it ends, cannot be made or loses the player's
 * attention. The fixture builds the stage, theme and world; `start` installs a level whose step
 * function belongs to the test, and `frames` lets the engine run it. Events raised inside that
 * step reach the navigator through the screens' event maps, so the tests look at the active screen
 * only after some frames.
 */
#include "level/game_screen.h"

#include "machine/engine.h"
#include "machine/keyboard.h"
#include "machine/sound.h"
#include "support/control_stage.h"
#include "support/expected_errors.h"
#include "ui/base_world.h"
#include "ui/default_theme.h"

#include <gtest/gtest.h>

namespace {

/// A small game: a title, a level, and a screen for the win.
struct SmallGame : ui::BaseWorld {
    explicit SmallGame(display::Stage& stage)
        : BaseWorld(stage)
    {
        // The cast gives the three list elements one type, without which the loop could not deduce
        // its initializer list.
        for (const std::shared_ptr<ui::BaseScreen>& screen : { title, std::shared_ptr<ui::BaseScreen>(play), score })
            addScreen(screen);
        transitBetweenScreensWhen(*title, "start", *play, level::Script::EVENT_GAME_EXIT);
        transitScreenWhen(*play, level::Script::EVENT_GAME_COMPLETE, *score);
        navigator_->showScreen("title");
    }

    /// Starts a level that calls `step` in each of its steps.
    level::Script& start(std::function<void(level::Script&)> step)
    {
        struct Level : level::Script {
            explicit Level(std::function<void(Script&)> step)
                : Script(640, 360)
                , step(std::move(step))
            {
            }
            void updateFrame() override
            {
                Script::updateFrame();
                if (isGameReady())
                    step(*this);
            }
            std::function<void(Script&)> step;
        };
        play->setScriptFactory([step] { return std::make_unique<Level>(step); });
        // Goes back to the title first, because a former run may have ended on another screen and
        // "start" is mapped on the title. The return below dereferences the new script, so the
        // factory must succeed.
        navigator_->showScreen("title");
        title->dispatch("start");
        return *play->script();
    }

    using BaseWorld::navigator_;
    std::shared_ptr<ui::BaseScreen> title = std::make_shared<ui::BaseScreen>("title");
    std::shared_ptr<level::GameScreen> play = std::make_shared<level::GameScreen>("play");
    std::shared_ptr<ui::BaseScreen> score = std::make_shared<ui::BaseScreen>("score");
};

struct WorldWithALevel : testing::Test {
    ControlStage screen;
    widgets::PopUps popUps { screen.stage };
    display::TextureAtlas atlas;
    ui::DefaultTheme theme { atlas, {} };
    SmallGame game { screen.stage };

    static void frames(int count)
    {
        for (int i = 0; i < count; ++i)
            machine::engine().advance(0.02);
    }
};

} // namespace

TEST_F(WorldWithALevel, LeadsOnFromTheMiddleOfAStep)
{
    game.start([](level::Script& level) { level.exitGame(); });
    frames(5);
    EXPECT_EQ(game.navigator().activeScreenID(), "title");
    EXPECT_EQ(game.play->script(), nullptr);
    game.start([](level::Script& level) {
        level.completeGame();
        level.exitGame();
    });
    frames(5);
    EXPECT_EQ(game.navigator().activeScreenID(), "score") << "the first event counts";
}

TEST_F(WorldWithALevel, EveryEventMayLeadOnWhileTheLevelStillRuns)
{
    using level::Script;
    for (const std::string event : { Script::EVENT_GAME_START, Script::EVENT_GAME_PAUSE, Script::EVENT_GAME_RESUME, "none" }) {
        SCOPED_TRACE(event);
        const auto lead = [&] { game.play->eventMap()[event] = "score"; };
        // The step function runs only once the game is ready, so the start event gets its mapping
        // before the level is made.
        if (event == Script::EVENT_GAME_START)
            lead();
        game.start([&](Script& level) {
            lead();
            if (event == "none")
                game.navigator_->showScreen("score");
            level.pauseGame();
            level.resumeGame();
        });
        frames(5);
        EXPECT_EQ(game.navigator().activeScreenID(), "score");
        EXPECT_EQ(game.play->script(), nullptr);
        // Otherwise the mapping for the pause would end the next round early, since the step
        // pauses before it resumes.
        game.play->eventMap().erase(event);
    }
}

TEST_F(WorldWithALevel, LeavesWhenTheLevelCannotBeMade)
{
    const ExpectedErrors errors;
    game.play->setScriptFactory([]() -> std::unique_ptr<level::Script> { throw std::runtime_error("There is no map."); });
    // Dispatches directly, because `start` would install another factory and dereference a script
    // that was never made.
    game.title->dispatch("start");
    frames(5);
    EXPECT_EQ(game.navigator().activeScreenID(), "title");
    EXPECT_EQ(errors.messages(), std::vector<std::string> { "There is no map." });
}

TEST_F(WorldWithALevel, StandsStillAndSilentWhileThePlayerIsAway)
{
    int steps = 0;
    level::Script& level = game.start([&](level::Script&) { ++steps; });
    frames(5);
    machine::keyboard().press(machine::KeyCode::RIGHT);
    game.stopEngineHandler();
    EXPECT_FALSE(machine::keyboard().isDown(machine::KeyCode::RIGHT));
    EXPECT_EQ(machine::mixer().volume(), 0);
    EXPECT_TRUE(level.isPaused());
    steps = 0;
    frames(5);
    EXPECT_EQ(steps, 0);
    ui::BaseWorld::pauseOnDeactivate = false; // takes effect at the next deactivation
    game.startEngineHandler();
    EXPECT_EQ(machine::mixer().volume(), 1);
    game.stopEngineHandler();
    frames(5);
    EXPECT_GT(steps, 0);
    // The flag is static and outlives the fixture, so it is put back for the tests that follow.
    ui::BaseWorld::pauseOnDeactivate = true;
}
