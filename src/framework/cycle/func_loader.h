#pragma once

#include "base/interruptible.h"
#include "base/signal.h"
#include "machine/frame_pace.h"

#include <functional>
#include <limits>
#include <memory>
#include <string>
#include <vector>

namespace cycle {

class FuncLoader;

/// A call that is kept for later.
class FuncObject {
public:
    explicit FuncObject(std::function<void()> func)
        : func_(std::move(func))
    {
    }
    virtual ~FuncObject() = default;

    /// Calls the function and returns `duration` plus the seconds that the call took. If `duration` is -1, no time is
    /// counted and the result is -1.
    virtual double apply(double duration = 0);
    std::shared_ptr<FuncLoader> getLoader(std::string debugMsg) const;

private:
    std::function<void()> func_;
};

/// A step of long work that runs in slices between the displayed frames, so that the picture keeps moving.
class FuncLoader : public FuncObject {
public:
    /// The default time limit: 30% of the time between two displayed frames.
    static double DEFAULT_TIME_LIMIT() { return 0.3 / machine::FramePace::frameRate(); }
    static constexpr double UNLIMITED = std::numeric_limits<double>::max();
    /// Whether each named step is logged when it runs.
    static inline bool isDebugMode = false;
    /// A step that ends the slice, unless the time limit is `UNLIMITED`. Put it among the steps of a group.
    static const std::shared_ptr<FuncLoader>& BREAK();

    FuncLoader(std::string debugMsg, std::function<void()> func)
        : FuncObject(std::move(func))
        , debugMsg_(std::move(debugMsg))
    {
    }

    /// The finished part of the work, from 0 to 1. A step that stays below 1 is called again in the next slice.
    std::function<double()> progressFunc;
    double progress() const { return progressFunc ? progressFunc() : defaultProgressFunc(); }
    bool isCompleted() const { return progress() >= 1; }

    /// The time limit of a slice in seconds. After it no further step begins, but a running step is never interrupted.
    double timeLimit() const { return timeLimit_; }
    virtual void setTimeLimit(double value) { timeLimit_ = value; }

    double apply(double duration = 0) override;

    /// The name of the step that runs, or would run next.
    virtual std::string currentStep() const { return debugMsg_; }

    /// Ends the work before its time: no step that is left will run. A step may call this.
    virtual void clear() { }

protected:
    virtual double defaultProgressFunc() const { return hasRun_ ? 1 : 0; }

private:
    std::string debugMsg_;
    double timeLimit_ = DEFAULT_TIME_LIMIT();
    bool hasRun_ = false;
};

/// Runs steps one after the other. Nested groups share the time of a slice.
class GroupFuncLoader : public FuncLoader {
public:
    explicit GroupFuncLoader(const std::vector<std::shared_ptr<FuncLoader>>& loaders = {});
    ~GroupFuncLoader() override { GroupFuncLoader::clear(); }

    // Adds a step. That is allowed while the group runs, even by one of its steps: the new one waits for the next slice.
    void addFuncLoader(std::shared_ptr<FuncLoader> loader);
    void addFuncObject(std::string debugMsg, std::function<void()> func);
    /// Adds all calls of the list as steps. `debugMsg` names the first step, unless it is a `FuncLoader` with its own name.
    void addFuncs(const std::string& debugMsg, const std::vector<std::shared_ptr<FuncObject>>& list);

    void setTimeLimit(double value) override;
    double apply(double duration = 0) override;
    std::string currentStep() const override { return index_ < loaders_.size() ? loaders_[index_]->currentStep() : ""; }

    /// Releases all steps. An empty group is complete.
    void clear() override;
    bool isEmpty() const { return loaders_.empty(); }

protected:
    double defaultProgressFunc() const override;

    using Work = base::Interruptible::Work;
    base::Interruptible work_; ///< notices when a step clears or destroys the group

private:
    std::vector<std::shared_ptr<FuncLoader>> loaders_;
    std::size_t index_ = 0; ///< the first step that is not finished
};

/// A group that runs by itself: one slice in each displayed frame, until all steps are done. Then it releases them.
class FuncLoaderManager : public GroupFuncLoader {
public:
    using GroupFuncLoader::GroupFuncLoader;

    double apply(double duration = 0) override;
    void runSlice();
    void clear() override;

    /// The seconds that the latest slice took.
    double duration() const { return duration_; }

    /// Emitted with the reason when a step has failed. No further step runs then.
    base::Signal<const std::string&> onFailure;

private:
    double duration_ = 0;
    base::Connection slices_;
};

} // namespace cycle
