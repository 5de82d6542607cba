#pragma once

#include "base/signal.h"
#include "cycle/func_loader.h"
#include "cycle/game_juggler.h"
#include "cycle/game_tween.h"
#include "cycle/node_cycle.h"
#include "cycle/pool.h"
#include "cycle/timer.h"
#include "level/asset_queue.h"
#include "level/base_game_screen.h"
#include "level/game_object_registry.h"

#include <concepts>
#include <memory>
#include <optional>
#include <set>
#include <utility>
#include <vector>

namespace motion {
class TweenMessage;
}
namespace ui {
class BaseLoadingProgress;
}

namespace level {

/// Runs one level: loads it piece by piece, updates its objects in steps of equal length, pauses and resumes. The script
/// lives as long as its screen is shown, and then frees everything it has made.
class Script : public IGameObjectRegistry {
public:
    /// By default the clock adds up the seconds of the displayed frames.
    Script(double stageWidth, double stageHeight, cycle::Timer timer = cycle::Timer([] { return tween::mainJuggler().elapsedTime(); }));
    virtual ~Script();
    Script(const Script&) = delete;
    Script& operator=(const Script&) = delete;

    cycle::Timer& timer() { return timer_; }
    /// The picture of the level, for the screen that hosts it.
    BaseGameScreen& screen() { return *screen_; }
    const std::shared_ptr<BaseGameScreen>& sharedScreen() const { return screen_; }
    /// A juggler that advances once per displayed frame, and stands still while the level is paused.
    cycle::GameJuggler& juggler() { return juggler_; }
    /// The default clock of timelines and tweens while the level lives.
    cycle::GameTween& tweenRoot() { return *tweenRoot_; }
    /// Objects that wait to be used again.
    cycle::Pool& pool() { return pool_; }

    /// Makes something that lives as long as this script.
    template <class Object, class... Arguments>
    Object& create(Arguments&&... arguments)
    {
        const auto object = std::make_shared<Object>(std::forward<Arguments>(arguments)...);
        objects_.push_back(object);
        return *object;
    }

    /// Keeps the object that `make` returns, for as long as this script lives.
    template <std::invocable Maker>
    auto& create(Maker make)
    {
        using Object = std::invoke_result_t<Maker>;
        const std::shared_ptr<Object> object(new Object(make()));
        objects_.push_back(object);
        return *object;
    }

    /// These add to the lists of a step, which run in this order: pre list, game objects, post list, the screen, complete
    /// list.
    template <class Item>
    Item& addPreCycle(Item& item) { return preCycle_.registerCycle(item); }
    template <class Item>
    Item& addPostCycle(Item& item) { return postCycle_.registerCycle(item); }
    template <class Item>
    Item& addCompleteCycle(Item& item) { return completeCycle_.registerCycle(item); }
    cycle::NodeCycle& gameObjects() { return gameObjectCycle_; }

    /// Takes an object into the level. After the level has ended the object is disposed instead.
    void registerGameObject(space::IGameObject& object) override;
    void unregisterGameObject(space::IGameObject& object) override;

    /// Whether the log reports after each displayed frame how many game objects there are and how many of them are
    /// activated.
    bool isDebug = false;

    // The loader of the level. Derived scripts add their loading steps before `load` runs them; a step may add others.
    cycle::FuncLoaderManager& loader() { return loader_; }
    void load();
    /// Sets what is loaded before the level itself.
    void setAssetQueue(std::unique_ptr<IAssetQueue> value) { assetQueue_ = std::move(value); }
    /// The bar covers everything while the level loads. Play starts only after the bar has reached its end.
    const std::shared_ptr<ui::BaseLoadingProgress>& loadProgressBar() const { return loadProgressBar_; }
    void setLoadProgressBar(std::shared_ptr<ui::BaseLoadingProgress> value);
    /// Sets how many seconds the bar needs to catch up with the loader.
    void setLoadDuration(double value) { loadDuration_ = value; }
    /// Sets the delay in seconds after which the bar starts if there is nothing to load.
    void setLoadDelay(double value) { loadDelay_ = value; }
    /// Emitted with the reason when a loading step has failed. The level has ended by then.
    base::Signal<const std::string&> loadingFailed;

    /// Whether play has started.
    bool isGameReady() const { return isGameReady_; }
    bool isPaused() const { return !pauses_.empty(); }
    /// The reasons for which a level is paused. Each one is lifted separately, and the level goes on when none is left.
    enum class Pause {
        player,
        focus, // the window has lost the focus
        lostPad,
        setUp, // the player is setting up a game pad
        advertisement, // an advertisement covers the game
        loading,
        ended
    };
    /// Pauses the level. Where several objects can have the same reason, each passes itself as `who`.
    void pauseGame(Pause reason = Pause::player, const void* who = nullptr);
    void resumeGame(Pause reason = Pause::player, const void* who = nullptr);
    /// Resumes a paused level, or pauses a running one, for the reason `Pause::player`.
    void pauseOrResumeGame();
    /// Whether the steps stand still while the level's juggler goes on. When this pause ends, the game objects go on, too,
    /// even if `setGameObjectPaused` has stopped them.
    bool isFramePaused() const { return isFramePaused_; }
    void setFramePaused(bool value);
    /// Whether the game objects stand still while the steps go on.
    bool isGameObjectPaused() const { return !gameObjectCycle_.isActivated(); }
    void setGameObjectPaused(bool value) { gameObjectCycle_.setActivated(!value); }

    /// Whether the level pauses when the engine stops, which happens when the window loses the focus.
    bool autoDeactivate = true;

    /// Sets messages that fly in before play starts, one a second.
    void setCountDownMessage(std::shared_ptr<motion::TweenMessage> value) { countDownMessage_ = std::move(value); }

    /// Ends the level; further calls do nothing. The level is destroyed only when its screen leaves the stage.
    virtual void exitGame();
    bool isDisposed() const { return isDisposed_; }

    base::Signal<> gameStarted;
    base::Signal<> gamePaused;
    base::Signal<> gameResumed;
    base::Signal<> gameExited;
    /// Call this when the player has won.
    void completeGame() { gameCompleted(); }
    base::Signal<> gameCompleted;

    // The names under which the screen dispatches the events of the level.
    static constexpr const char* EVENT_GAME_START = "GAME START";
    static constexpr const char* EVENT_GAME_RESUME = "GAME RESUME";
    static constexpr const char* EVENT_GAME_PAUSE = "GAME PAUSE";
    static constexpr const char* EVENT_GAME_COMPLETE = "GAME END";
    static constexpr const char* EVENT_GAME_EXIT = "close";

    // The events that a level sends to the analytics.
    static constexpr const char* TRACK_EVENT_GAME_START = "Game Start";
    static constexpr const char* TRACK_EVENT_GAME_COMPLETE = "Game Complete";
    static constexpr const char* TRACK_EVENT_GAME_FAIL = "Game Fail";
    static constexpr const char* TRACK_EVENT_GAME_EXIT = "Game Exit";

    /// Does one displayed frame: the steps that are due, then the picture.
    virtual void update();
    bool isUpdating() const { return isUpdating_; }

protected:
    /// The loading step that initialises everything that was registered so far.
    virtual void init();
    /// Called once per displayed frame while the level loads.
    virtual void updateProgress();
    /// Called when all is loaded. It takes the bar away, counts down if there are messages for that, and starts play.
    virtual void postload();
    /// Called when a message of the count-down has arrived.
    virtual void countDown([[maybe_unused]] bool isLast) { }
    virtual void startGame();
    /// Does one step.
    virtual void updateFrame();
    virtual void dispose();

private:
    class Frames : public tween::Animatable {
    public:
        explicit Frames(Script& script)
            : script_(script)
        {
        }
        void advanceTime(double) override
        {
            if (!script_.isFramePaused())
                script_.update();
        }

    private:
        Script& script_;
    };

    void loadGame();
    void fail(const std::string& message);
    void showCountDownMessage();
    void logStatistics() const;

    // These members are freed last, since what is declared below still refers to them.
    cycle::Pool pool_;
    cycle::Timer timer_;
    std::vector<std::shared_ptr<void>> objects_;

    std::shared_ptr<BaseGameScreen> screen_;
    cycle::GameJuggler juggler_ { &tween::mainJuggler() };
    std::optional<cycle::GameTween> tweenRoot_; ///< made before the first loading step
    cycle::NodeCycle preCycle_;
    cycle::NodeCycle gameObjectCycle_;
    cycle::NodeCycle postCycle_;
    cycle::NodeCycle completeCycle_;
    cycle::FuncLoaderManager loader_;
    Frames frames_;
    base::Connection progress_;
    base::Connection failure_;
    base::Connection stopped_; ///< pauses the level when the program stands still
    base::Connection started_;

    std::unique_ptr<IAssetQueue> assetQueue_;
    std::shared_ptr<ui::BaseLoadingProgress> loadProgressBar_;
    double loadDuration_ = 5;
    double loadDelay_ = 1;
    bool hasSteps_ = false; ///< whether the level has steps of its own to load
    std::shared_ptr<motion::TweenMessage> countDownMessage_;
    std::size_t countDownLeft_ = 0; ///< the messages that have not arrived yet
    bool isGameReady_ = false;
    bool isFramePaused_ = false;
    bool isUpdating_ = false;
    std::set<std::pair<Pause, const void*>> pauses_ { { Pause::loading, nullptr } };
    bool isDisposed_ = false;
};

} // namespace level
