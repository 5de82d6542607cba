#pragma once

#include <stdexcept>

namespace base {

/// Lets the newest object of a class be found from anywhere. When that object is destroyed, the one before it is found
/// again. A manager has a `Current` as a member. Usually it is the last member, so that the manager is found only while all
/// its other members exist. Usually a static function of the manager calls `find` or `get`:
///
///     static PromoteManager* find() { return base::Current<PromoteManager>::find(); }
///     ...
///     base::Current<PromoteManager> current_ { *this };
template <class T>
class Current {
public:
    explicit Current(T& self)
        : self_(self)
        , previous_(newest_)
    {
        newest_ = this;
    }
    /// Allows only one object at a time: making a second one throws an error with the text `duplicate`.
    Current(T& self, const char* duplicate)
        : Current(self)
    {
        if (previous_)
            throw std::logic_error(duplicate);
    }
    ~Current()
    {
        Current** link = &newest_;
        while (*link != this)
            link = &(*link)->previous_;
        *link = previous_;
    }
    Current(const Current&) = delete;
    Current& operator=(const Current&) = delete;

    /// The newest object, or none.
    static T* find() { return newest_ ? &newest_->self_ : nullptr; }
    /// The newest object. While there is none, this throws an error with the text `missing`.
    static T& get(const char* missing)
    {
        if (!newest_)
            throw std::logic_error(missing);
        return newest_->self_;
    }

private:
    static inline Current* newest_ = nullptr;

    T& self_;
    Current* previous_;
};

} // namespace base
