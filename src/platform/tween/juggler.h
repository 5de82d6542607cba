#pragma once

#include "base/interruptible.h"

#include <algorithm>
#include <functional>
#include <vector>

namespace tween {

class Juggler;
class Running;

/// Something that a juggler advances in time. It leaves its juggler when it is destroyed.
class Animatable {
public:
    Animatable() = default;
    Animatable(const Animatable&) = delete;
    Animatable& operator=(const Animatable&) = delete;
    virtual ~Animatable();

    virtual void advanceTime(double seconds) = 0;

    /// The juggler that advances this object, or null.
    Juggler* juggler() const { return juggler_; }

protected:
    using Work = base::Interruptible::Work;
    base::Interruptible work_; ///< notices when a call destroys this object

private:
    friend class Juggler;

    Juggler* juggler_ = nullptr;
};

/// Advances its members in the order in which they were added. A juggler can be a member of another one.
class Juggler : public Animatable {
public:
    /// Releases all members, which stay alive.
    ~Juggler() override;

    /// Adds a member, which leaves its previous juggler. A member that is already here keeps its place. One that is added during
    /// an advance takes part from the next advance on.
    void add(Animatable& member);
    void remove(Animatable& member);
    bool contains(const Animatable& member) const { return member.juggler_ == this; }
    bool isEmpty() const { return numMembers() == 0; }
    int numMembers() const;
    /// The number of members of this kind.
    template <class Kind>
    int numMembersOf() const
    {
        return static_cast<int>(
            std::count_if(members_.begin(), members_.end(), [](const Animatable* member) { return dynamic_cast<const Kind*>(member); }));
    }

    /// Calls the function once, after this many seconds.
    Running call(double seconds, std::function<void()> function);

    /// Adds to `elapsedTime` and then advances the members. A member that fails does not stop the others.
    void advanceTime(double seconds) override;
    /// Whether the members are being advanced right now.
    bool isAdvancing() const { return depth_ > 0; }

    /// The sum of all advances, in seconds.
    double elapsedTime() const { return elapsedTime_; }

    /// The speed at which time passes for the members. `elapsedTime` does not depend on it.
    double timeScale = 1;

private:
    std::vector<Animatable*> members_; // null in place of a member that has left during an advance
    double elapsedTime_ = 0;
    int depth_ = 0;
};

/// The juggler that is advanced once per displayed frame, even while a level is paused.
Juggler& mainJuggler();

/// The default juggler of timelines and tweens. While there is a level, it is the level's own juggler, which advances with
/// the steps of the level. Otherwise it is the display root, which advances once per displayed frame, after `mainJuggler`.
Juggler& root();

/// Makes a level's juggler the default one. Null restores the display root.
void setRoot(Juggler* juggler);

/// Advances the display root. The engine calls this once per displayed frame.
void advanceDisplayRoot(double seconds);

} // namespace tween
