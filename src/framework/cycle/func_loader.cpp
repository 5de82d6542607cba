/*
 * Runs long work as a queue of steps, one slice per `sliceDue` signal. `FuncLoaderManager::apply`
 * only connects to that signal; each slice then hands a running duration from step to step, and
 * nested groups add to the same sum. A group stops at its time limit and keeps `index_`, where the
 * next slice goes on. A step may clear or destroy its group, so the group checks for that before
 * it touches its members again.
 */
#include "cycle/func_loader.h"

#include "base/log.h"
#include "base/time.h"
#include "machine/engine.h"

namespace cycle {

double FuncObject::apply(double duration)
{
    const double begin = base::secondsSinceStart();
    if (func_)
        func_();
    return duration == -1 ? -1 : duration + base::secondsSinceStart() - begin;
}

std::shared_ptr<FuncLoader> FuncObject::getLoader(std::string debugMsg) const
{
    return std::make_shared<FuncLoader>(std::move(debugMsg), func_);
}

const std::shared_ptr<FuncLoader>& FuncLoader::BREAK()
{
    static const auto marker = std::make_shared<FuncLoader>("", nullptr);
    return marker;
}

double FuncLoader::apply(double duration)
{
    if (isDebugMode && !debugMsg_.empty())
        base::log("[Quarn] Script Loading... " + debugMsg_ + " ...");
    const double end = FuncObject::apply(duration);
    // Not reached if the function throws, so a failed step still counts as unfinished and
    // `currentStep` can name it.
    hasRun_ = true;
    // Under simulated time each step counts as a quarter of the time limit, so that slices are the same on every machine.
    return base::isTimeSimulated() ? duration + timeLimit_ / 4 : end;
}

GroupFuncLoader::GroupFuncLoader(const std::vector<std::shared_ptr<FuncLoader>>& loaders)
    : FuncLoader("", nullptr)
{
    for (const auto& loader : loaders)
        addFuncLoader(loader);
}

void GroupFuncLoader::addFuncLoader(std::shared_ptr<FuncLoader> loader)
{
    // A nested group compares the shared duration with its own limit, so both limits must agree.
    loader->setTimeLimit(timeLimit());
    loaders_.push_back(std::move(loader));
}

void GroupFuncLoader::addFuncObject(std::string debugMsg, std::function<void()> func)
{
    addFuncLoader(std::make_shared<FuncLoader>(std::move(debugMsg), std::move(func)));
}

void GroupFuncLoader::addFuncs(const std::string& debugMsg, const std::vector<std::shared_ptr<FuncObject>>& list)
{
    for (const auto& item : list) {
        const auto loader = std::dynamic_pointer_cast<FuncLoader>(item);
        addFuncLoader(loader ? loader : item->getLoader(item == list.front() ? debugMsg : "..."));
    }
}

void GroupFuncLoader::setTimeLimit(double value)
{
    FuncLoader::setTimeLimit(value);
    for (const auto& loader : loaders_)
        loader->setTimeLimit(value);
}

void GroupFuncLoader::clear()
{
    work_.interrupt();
    for (const auto& loader : loaders_)
        loader->clear();
    loaders_.clear();
    index_ = 0;
}

double GroupFuncLoader::defaultProgressFunc() const
{
    return loaders_.empty() ? 1 : static_cast<double>(index_) / static_cast<double>(loaders_.size());
}

double GroupFuncLoader::apply(double duration)
{
    const Work work(work_);
    const std::size_t end = loaders_.size();
    // A duration of 0 lets one step begin whatever the limit. With a limit of 0.005 and steps of
    // 0.002 seconds, the third begins at 0.004 and the fourth waits.
    while (index_ < end && (duration == 0 || duration < timeLimit())) {
        const std::shared_ptr<FuncLoader> loader = loaders_[index_]; // the list may grow meanwhile
        if (loader != BREAK()) {
            duration = loader->apply(duration);
            if (work.isInterrupted())
                return duration;
            // `index_` stays here, so the next slice calls this same step again.
            if (!loader->isCompleted())
                break;
        }
        ++index_;
        if (loader == BREAK() && timeLimit() != UNLIMITED)
            break;
    }
    return duration;
}

double FuncLoaderManager::apply(double duration)
{
    slices_ = machine::engine().sliceDue.connect([this] { runSlice(); });
    return duration;
}

void FuncLoaderManager::runSlice()
{
    const Work work(work_);
    try {
        const double duration = GroupFuncLoader::apply();
        if (work.isInterrupted())
            return;
        duration_ = duration;
    } catch (...) {
        const std::string reason = base::reportUncaught();
        // A step that ends the loader and then throws is not reported through `onFailure`, because
        // the members may be gone.
        if (work.isInterrupted())
            return;
        base::log("[WARNING] Loading has failed at: " + currentStep());
        slices_.disconnect();
        onFailure(reason); // may destroy this loader
        return;
    }
    if (isCompleted())
        clear();
}

void FuncLoaderManager::clear()
{
    slices_.disconnect();
    GroupFuncLoader::clear();
}

} // namespace cycle
