#pragma once

#include <memory>

namespace base {

/// The base class of objects that may be destroyed while others still refer to them. An object can live several lives: a new life
/// begins when the object is taken from a pool, reset or revived.
class Linkable {
public:
    Linkable() = default;
    Linkable(const Linkable&) = delete;
    Linkable& operator=(const Linkable&) = delete;

    /// Every link made so far reads empty from now on.
    void beginNewLife() { life_.reset(); }

protected:
    ~Linkable() = default;

private:
    template <class T>
    friend class Link;

    std::weak_ptr<const void> life() const
    {
        if (!life_)
            life_ = std::make_shared<char>();
        return life_;
    }

    mutable std::shared_ptr<const void> life_;
};

/// A reference without ownership to one life of an object; reads empty once that life has ended.
template <class T>
class Link {
public:
    Link() = default;
    Link(std::nullptr_t) { }
    Link(T* target)
        : target_(target)
    {
        if (target)
            life_ = target->life();
    }

    T* get() const { return life_.expired() ? nullptr : target_; }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    explicit operator bool() const { return get() != nullptr; }
    friend bool operator==(const Link& link, const T* target) { return link.get() == target; }

private:
    T* target_ = nullptr;
    std::weak_ptr<const void> life_;
};

} // namespace base
