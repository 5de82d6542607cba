#pragma once

#include <utility>

namespace base {

/// A member for objects that make calls by which they may be destroyed. A function that makes such calls begins a `Work`
/// before them, and returns as soon as that is interrupted.
class Interruptible {
public:
    Interruptible() = default;
    Interruptible(const Interruptible&) = delete;
    Interruptible& operator=(const Interruptible&) = delete;
    ~Interruptible() { interrupt(); }

    class Work {
    public:
        explicit Work(Interruptible& owner)
            : owner_(&owner)
            , outer_(std::exchange(owner.work_, this))
        {
        }
        Work(const Work&) = delete;
        Work& operator=(const Work&) = delete;
        ~Work()
        {
            if (owner_)
                owner_->work_ = outer_;
        }

        bool isInterrupted() const { return !owner_; }

    private:
        friend class Interruptible;

        Interruptible* owner_;
        Work* outer_;
    };

    /// Ends everything that the object is doing. The object itself stays.
    void interrupt()
    {
        while (work_) {
            work_->owner_ = nullptr;
            work_ = work_->outer_;
        }
    }

private:
    Work* work_ = nullptr; ///< the innermost work
};

} // namespace base
