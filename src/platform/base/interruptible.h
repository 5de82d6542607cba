#pragma once

#include <utility>

namespace base {

/// A member for objects that may be destroyed during a call that they make. A function that makes such calls creates a `Work`
/// first, and returns as soon as the `Work` is interrupted.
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

    /// Interrupts all work of the object. The object itself is not destroyed.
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
