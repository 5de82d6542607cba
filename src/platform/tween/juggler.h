#pragma once

#include "base/interruptible.h"

#include <algorithm>
#include <functional>
#include <vector>

namespace tween {

class Juggler;
class Running;

/// Something that moves with time while a juggler holds it. It leaves its juggler when it ends.
class Animatable {
public:
    Animatable() = default;
    Animatable(const Animatable&) = delete;
    Animatable& operator=(const Animatable&) = delete;
    virtual ~Animatable();

    virtual void advanceTime(double seconds) = 0;

    /// The juggler that moves it, or none.
    Juggler* juggler() const { return juggler_; }

protected:
    using Work = base::Interruptible::Work;
    base::Interruptible work_; ///< a call may destroy what makes it

private:
    friend class Juggler;

    Juggler* juggler_ = nullptr;
};

/// Moves its members in the order in which they were added. A juggler can be a member of another.
class Juggler : public Animatable {
public:
    /// Lets all members go.
    ~Juggler() override;

    /// Takes a member over from any other juggler. One that it holds already keeps its place. What is added during an advance
    /// moves from the next one on.
    void add(Animatable& member);
    void remove(Animatable& member);
    bool contains(const Animatable& member) const { return member.juggler_ == this; }
    bool isEmpty() const { return numMembers() == 0; }
    int numMembers() const;
    /// How many members are of this kind.
    template <class Kind>
    int numMembersOf() const
    {
        return static_cast<int>(
            std::count_if(members_.begin(), members_.end(), [](const Animatable* member) { return dynamic_cast<const Kind*>(member); }));
    }

    /// Calls the function once after so many seconds.
    Running call(double seconds, std::function<void()> function);

    /// The clock goes on first, then the members move. A member that fails does not stop the others.
    void advanceTime(double seconds) override;
    /// Whether its members are being moved right now.
    bool isAdvancing() const { return depth_ > 0; }

    /// The sum of all advances, in seconds.
    double elapsedTime() const { return elapsedTime_; }

    /// How fast its members move, compared with its own clock.
    double timeScale = 1;

private:
    std::vector<Animatable*> members_; // null: has left during an advance
    double elapsedTime_ = 0;
    int depth_ = 0;
};

/// The juggler that moves once per displayed frame, also while a level is paused.
Juggler& mainJuggler();

/// The juggler on which timelines and tweens play unless told otherwise: displayed frames move it outside a level, the steps
/// of the game while a level lives.
Juggler& root();

/// Sets that juggler. A level puts its own there; a null pointer brings the one of displayed frames back.
void setRoot(Juggler* juggler);

/// Moves the root of displayed frames on.
void advanceDisplayRoot(double seconds);

} // namespace tween
