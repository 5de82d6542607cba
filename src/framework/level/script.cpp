/*
 * Runs a level from loading to its end. `load` waits for the assets, `loadGame` adds the first
 * init and update to the loader, and `updateProgress` checks in each engine frame whether loader
 * and bar are done. After an optional countdown, `startGame` lifts the loading pause. `update`
 * then catches up on the steps that are due and runs the cycle lists in a fixed order.
 * `isDisposed_` stops work that is still under way when the level ends.
 */
#include "level/script.h"

#include "ai/behavior_tree.h"
#include "base/log.h"
#include "machine/engine.h"
#include "motion/tween_message.h"
#include "space/game_object.h"
#include "ui/loading_progress.h"
#include "widgets/pop_ups.h"

namespace level {

Script::Script(double stageWidth, double stageHeight, cycle::Timer timer)
    : timer_(std::move(timer))
    , screen_(std::make_shared<BaseGameScreen>(stageWidth, stageHeight))
    , frames_(*this)
{
    screen_->setGameScript(this);
    // Activating or deactivating a list does not change the cycles in it.
    for (cycle::NodeCycle* list : { &preCycle_, &gameObjectCycle_, &postCycle_ })
        list->setBatchActivate(false);
    failure_ = loader_.onFailure.connect([this](const std::string& message) { fail(message); });
    stopped_ = machine::engine().stopped.connect([this] {
        if (autoDeactivate)
            pauseGame(Pause::focus);
    });
    // `autoDeactivate` need not be asked here: without a `focus` pause this call does nothing.
    started_ = machine::engine().started.connect([this] { resumeGame(Pause::focus); });
    ai::BehaviorTree::resetPhases();
}

Script::~Script()
{
    setLoadProgressBar({});
    screen_->setGameScript(nullptr);
}

void Script::setLoadProgressBar(std::shared_ptr<ui::BaseLoadingProgress> value)
{
    if (loadProgressBar_)
        widgets::PopUps::current().remove(*loadProgressBar_);
    loadProgressBar_ = std::move(value);
}

void Script::registerGameObject(space::IGameObject& object)
{
    // After the end the lists are no longer updated, so a late object is disposed instead of
    // registered.
    if (isDisposed_)
        object.dispose();
    else
        gameObjectCycle_.registerCycle(object);
}

void Script::unregisterGameObject(space::IGameObject& object)
{
    gameObjectCycle_.unregisterCycle(object);
}

void Script::load()
{
    if (loadProgressBar_)
        widgets::PopUps::current().add(loadProgressBar_);
    if (!assetQueue_)
        return loadGame();
    assetQueue_->loadQueue([this](double ratio) {
        if (ratio == 1 && !isDisposed_)
            loadGame();
    });
}

void Script::loadGame()
{
    // Must be read before the two steps below are added, since they would make the loader look
    // busy in every case.
    hasSteps_ = !loader_.isEmpty();
    preCycle_.registerFirst(tweenRoot_.emplace(timer_));
    loader_.addFuncObject("Initialize", [this] { init(); });
    loader_.addFuncObject("Attempt First Update", [this] { update(); });
    loader_.apply();
    progress_ = machine::engine().enterFrame.connect([this](double) { updateProgress(); });
}

void Script::init()
{
    timer_.reset();
    for (cycle::NodeCycle* list : { &preCycle_, &gameObjectCycle_, &postCycle_, &completeCycle_ })
        list->init();
    screen_->init();
    pool_.setOpen(true);
}

void Script::fail(const std::string& message)
{
    Script::exitGame(); // not the override: that may use objects that were never made
    loadingFailed(message);
}

void Script::updateProgress()
{
    // The bar must finish too, or it would be removed halfway. If the loader had steps of its own,
    // its progress drives the bar, so 0.5 gives 50; otherwise the bar is sent straight to 100 with
    // `loadDelay_`.
    if (loader_.isCompleted() && (!loadProgressBar_ || loadProgressBar_->isCompleted()))
        postload();
    else if (loadProgressBar_ && hasSteps_)
        loadProgressBar_->updateProgress(loader_.progress() * 100, loadDuration_, 0, tween::cubicIn);
    else if (loadProgressBar_)
        loadProgressBar_->updateProgress(100, loadDuration_, loadDelay_, tween::cubicIn);
}

void Script::postload()
{
    if (isDisposed_)
        return;
    progress_.disconnect();
    setLoadProgressBar({});
    if (countDownMessage_)
        showCountDownMessage();
    else
        startGame();
}

void Script::showCountDownMessage()
{
    screen_->addChild(countDownMessage_);
    countDownLeft_ = countDownMessage_->duration();
    // If `duration()` is 3, the arrivals leave 2, 1 and 0, and only the third passes true to
    // `countDown`.
    countDownMessage_->show(
        1, { .onComplete = [this] { startGame(); }, .onArrived = [this](display::Node&) { countDown(--countDownLeft_ == 0); } });
}

void Script::startGame()
{
    if (countDownMessage_)
        countDownMessage_->removeFromParent();
    isGameReady_ = true;
    gameStarted();
    resumeGame(Pause::loading);
}

void Script::pauseGame(Pause reason, const void* who)
{
    // Read before the new reason goes in, because only the first pause stops the frames.
    const bool wasPaused = isPaused();
    pauses_.emplace(reason, who);
    if (wasPaused)
        return;
    tween::mainJuggler().remove(frames_);
    juggler_.setActivated(false);
    gamePaused();
}

void Script::resumeGame(Pause reason, const void* who)
{
    // Reason and `who` must both match the pause to be lifted. The game goes on only when no pause
    // is left, so regaining the focus does not end a pause with another reason.
    if (pauses_.erase({ reason, who }) == 0 || isPaused())
        return;
    tween::mainJuggler().add(frames_);
    timer_.resume();
    juggler_.setActivated(true);
    gameResumed();
}

void Script::pauseOrResumeGame()
{
    if (isPaused())
        resumeGame();
    else
        pauseGame();
}

void Script::setFramePaused(bool value)
{
    if (std::exchange(isFramePaused_, value) == value)
        return;
    for (cycle::NodeCycle* list : { &preCycle_, &gameObjectCycle_, &postCycle_, &completeCycle_ })
        list->setActivated(!value);
}

void Script::exitGame()
{
    if (isDisposed_)
        return;
    dispose();
    gameExited();
}

void Script::dispose()
{
    progress_.disconnect();
    loader_.clear();
    setLoadProgressBar({});
    if (countDownMessage_)
        countDownMessage_->removeMessages();
    // This pause stays in place, so lifting other ones later cannot start the game again.
    pauseGame(Pause::ended);
    isDisposed_ = true;
}

void Script::update()
{
    isUpdating_ = true;
    timer_.update();
    const int numSteps = timer_.elapseFrames();
    // With 3 steps due, `left` goes 2, 1, 0, and `updateScreen` is called once, in the last step,
    // with 3. With none due, the loop is skipped and the screen only glides.
    for (int left = numSteps - 1; left >= 0 && !isDisposed_; --left) {
        timer_.setElapseFrames(left);
        updateFrame();
        if (left == 0)
            screen_->updateScreen(numSteps);
        timer_.setTotalElapseFrames(timer_.totalElapseFrames() + 1);
    }
    timer_.setElapseFrames(-1);
    if (!isDisposed_)
        screen_->glide(timer_.pendingShare());
    if (isDebug)
        logStatistics();
    isUpdating_ = false;
}

void Script::logStatistics() const
{
    const auto objects = gameObjectCycle_.children();
    base::log("========== NEW FRAME START HERE ============");
    base::log("Stat on gameobject. #activated: " + std::to_string(std::ranges::count_if(objects, &cycle::Cycle::isActivated)) + "  "
        + std::to_string(objects.size()));
}

void Script::updateFrame()
{
    // Any list may end the level or pause the frames, so both are tested anew. After an end
    // nothing more runs, and a frame pause skips the later lists, the screen and `completeCycle_`.
    for (cycle::NodeCycle* list : { &preCycle_, &gameObjectCycle_, &postCycle_ }) {
        if (list->isActivated())
            list->update();
        if (isDisposed_)
            return;
    }
    if (isFramePaused_)
        return;
    screen_->update();
    completeCycle_.update();
}

} // namespace level
