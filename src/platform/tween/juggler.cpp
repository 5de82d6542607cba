#include "tween/juggler.h"

#include "base/uncaught.h"

#include <algorithm>

namespace tween {

namespace {

    Juggler& displayRoot()
    {
        static Juggler only;
        return only;
    }

    Juggler* levelRoot = nullptr;

} // namespace

Animatable::~Animatable()
{
    if (juggler_)
        juggler_->remove(*this);
}

Juggler::~Juggler()
{
    for (Animatable* member : members_) {
        if (member)
            member->juggler_ = nullptr;
    }
    if (levelRoot == this)
        levelRoot = nullptr;
}

void Juggler::add(Animatable& member)
{
    if (member.juggler_ == this)
        return;
    if (member.juggler_)
        member.juggler_->remove(member);
    member.juggler_ = this;
    members_.push_back(&member);
}

void Juggler::remove(Animatable& member)
{
    if (member.juggler_ != this)
        return;
    member.juggler_ = nullptr;
    const auto place = std::find(members_.begin(), members_.end(), &member);
    if (depth_ > 0)
        *place = nullptr;
    else
        members_.erase(place);
}

int Juggler::numMembers() const
{
    return static_cast<int>(members_.size() - std::count(members_.begin(), members_.end(), nullptr));
}

void Juggler::advanceTime(double seconds)
{
    elapsedTime_ += seconds;
    const std::size_t count = members_.size();
    const Work work(work_);
    ++depth_;
    for (std::size_t i = 0; i < count; ++i) {
        if (members_[i])
            base::guarded([&] { members_[i]->advanceTime(seconds * timeScale); });
        if (work.isInterrupted())
            return;
    }
    if (--depth_ == 0)
        std::erase(members_, nullptr);
}

Juggler& mainJuggler()
{
    static Juggler only;
    return only;
}

Juggler& root()
{
    return levelRoot ? *levelRoot : displayRoot();
}

void setRoot(Juggler* juggler)
{
    levelRoot = juggler;
}

void advanceDisplayRoot(double seconds)
{
    displayRoot().advanceTime(seconds);
}

} // namespace tween
