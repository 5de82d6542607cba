#include "tween/timeline.h"

#include "base/uncaught.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace tween {

namespace {

    std::int64_t microseconds(double seconds)
    {
        return std::llround(seconds * 1e6);
    }

    double seconds(std::int64_t microseconds)
    {
        return static_cast<double>(microseconds) / 1e6;
    }

    /// The entry that controls each number: the one that started last.
    std::map<std::pair<const void*, int>, const Entry*>& movers()
    {
        // Never destroyed, because tweens that live until the program ends still use it.
        static auto& all = *new std::map<std::pair<const void*, int>, const Entry*>;
        return all;
    }

    bool moves(const Entry& entry, const Number& number)
    {
        const auto mover = movers().find({ number.target, number.property });
        return mover != movers().end() && mover->second == &entry;
    }

} // namespace

/// A tween, or a plain call if it has neither changes nor a duration.
class Entry {
public:
    Entry(std::int64_t at, Tween tween)
        : start(at + microseconds(tween.delay))
        , duration_(microseconds(tween.duration))
        , tween_(std::move(tween))
    {
        for (const Change& change : tween_.changes) {
            if (change.from)
                change.number.set(*change.from);
        }
    }

    ~Entry() { release(); }

    std::int64_t end() const { return start + duration_ * tween_.count; }

    /// Sets the numbers to their values at this time, and completes the tween at its end.
    void render(std::int64_t time)
    {
        renderedAt_ = time;
        if (!hasBegun_) {
            if (!tell(Tween::Moment::start))
                return;
            begin();
        }
        const bool isAtEnd = time >= end();
        const double position = tween_.ease(positionIn(time, isAtEnd));
        for (std::size_t i = 0; i < tween_.changes.size(); ++i) {
            const Change& change = tween_.changes[i];
            if (!isMine(change.number))
                continue;
            // The end value is set exactly, without a rounding error.
            change.number.set(position == 1 ? change.to : from_[i] + (change.to - from_[i]) * position);
        }
        if (const std::int64_t before = std::exchange(play_, playAt(time)); play_ > before && !tell(Tween::Moment::repeat))
            return;
        if (!tell(Tween::Moment::update) || !isAtEnd)
            return;
        release();
        isOver = true;
        if (const auto complete = tween_.onComplete)
            base::guarded(complete);
    }

    bool isRenderedAt(std::int64_t time) const { return hasBegun_ && renderedAt_ == time; }

    /// Returns to an earlier time. Everything after that time will be played again.
    void goBack(std::int64_t time)
    {
        if (!hasBegun_ || time >= end())
            return;
        isOver = false;
        renderedAt_ = time;
        takeOver();
        if (time >= start)
            return render(time);
        for (std::size_t i = 0; i < tween_.changes.size(); ++i) {
            if (isMine(tween_.changes[i].number))
                tween_.changes[i].number.set(from_[i]);
        }
        release();
        from_.clear();
        hasBegun_ = false;
        play_ = 0;
    }

    const std::int64_t start;
    bool isOver = false;

private:
    void begin()
    {
        hasBegun_ = true;
        for (const Change& change : tween_.changes) {
            const double now = isAlive(change.number) ? change.number.get() : 0;
            from_.push_back(change.from.value_or(now));
        }
        takeOver();
    }

    /// Calls `onProgress`. Returns false if the call has moved the entry to another time or removed it.
    bool tell(Tween::Moment moment) const
    {
        const std::int64_t time = renderedAt_;
        if (tween_.onProgress)
            base::guarded([&] { tween_.onProgress(moment); });
        return !isOver && renderedAt_ == time;
    }

    /// The number of the repetition that runs at this time, counted from 0.
    std::int64_t playAt(std::int64_t time) const
    {
        return time >= end() || duration_ == 0 ? tween_.count - 1 : (time - start) / duration_;
    }

    void takeOver()
    {
        for (const Change& change : tween_.changes) {
            if (change.number.target)
                movers()[{ change.number.target, change.number.property }] = this;
        }
    }

    void release()
    {
        for (const Change& change : tween_.changes) {
            if (moves(*this, change.number))
                movers().erase({ change.number.target, change.number.property });
        }
    }

    /// The share of the way from start to end. It grows from 0 to 1 in each repetition; if repetitions alternate, it returns to 0
    /// in every second one.
    double positionIn(std::int64_t time, bool isAtEnd) const
    {
        const std::int64_t play = playAt(time);
        const double position = isAtEnd ? 1 : static_cast<double>(time - start - play * duration_) / static_cast<double>(duration_);
        return tween_.repeat == Tween::Repeat::alternate && play % 2 == 1 ? 1 - position : position;
    }

    static bool isAlive(const Number& number) { return !number.life || !number.life->expired(); }

    bool isMine(const Number& number) const { return isAlive(number) && (!number.target || moves(*this, number)); }

    std::int64_t duration_; // of one repetition
    Tween tween_;
    std::vector<double> from_;
    bool hasBegun_ = false;
    std::int64_t renderedAt_ = 0;
    std::int64_t play_ = 0; // the number of the present repetition
};

Timeline::~Timeline()
{
    clear();
}

void Timeline::add(double at, Tween tween)
{
    if (!isActive()) {
        clear();
        time_ = -microseconds(delay_);
    }
    const auto entry = std::make_shared<Entry>(microseconds(at), std::move(tween));
    const auto place = std::upper_bound(
        entries_.begin(), entries_.end(), entry, [](const auto& a, const auto& b) { return a->start < b->start; });
    entries_.insert(place, entry);
    join();
}

void Timeline::join()
{
    if (!juggler())
        (home_ ? *home_ : root()).add(*this);
}

void Timeline::appendMultiple(std::vector<Tween> tweens, double offset, double stagger)
{
    double at = endOfPending() + offset;
    for (Tween& tween : tweens) {
        add(at, std::move(tween));
        at += stagger;
    }
}

void Timeline::call(double at, std::function<void()> function)
{
    add(at, Tween { .onComplete = std::move(function) });
}

void Timeline::clear()
{
    work_.interrupt();
    for (const auto& entry : entries_)
        entry->isOver = true; // stops an entry that has cleared the timeline by its own call
    entries_.clear();
    time_ = 0;
    if (juggler())
        juggler()->remove(*this);
}

bool Timeline::isActive() const
{
    return std::any_of(entries_.begin(), entries_.end(), [](const auto& entry) { return !entry->isOver; });
}

double Timeline::duration() const
{
    std::int64_t end = 0;
    for (const auto& entry : entries_)
        end = std::max(end, entry->end());
    return seconds(end);
}

double Timeline::time() const
{
    return seconds(time_);
}

double Timeline::progress() const
{
    return entries_.empty() ? std::nan("") : std::max(0.0, std::min(1.0, time() / duration()));
}

void Timeline::setProgress(double value)
{
    const std::int64_t target = microseconds(value * duration());
    // This calls the base function, because that of a derived class may do nothing during a pause.
    if (target >= time_)
        return Timeline::advanceTime(seconds(target - time_));
    time_ = target;
    join();
    const Work work(work_);
    const auto entries = entries_; // an entry may add others
    const auto goBack = [&](Entry& entry) {
        entry.goBack(target);
        return !work.isInterrupted() && time_ == target; // an entry may also jump to another time
    };
    std::size_t numBegun = entries.size();
    // Entries that begin after `target` are undone, the newest first. So a number that several of them move gets back the
    // value that it had before the first one.
    while (numBegun > 0 && entries[numBegun - 1]->start > target) {
        if (!goBack(*entries[--numBegun]))
            return;
    }
    // The others return to `target`, the newest last: it controls the numbers that several of them move.
    for (std::size_t i = 0; i < numBegun; ++i) {
        if (!goBack(*entries[i]))
            return;
    }
}

void Timeline::advanceTime(double step)
{
    time_ += microseconds(step);
    if (time_ < 0)
        return; // the delay is not over
    // An entry may call this function while it is being played. Then the outer call ends, and the inner one plays the rest.
    if (step > 0)
        work_.interrupt();
    const Work work(work_);
    for (std::size_t i = 0; i < entries_.size() && entries_[i]->start <= time_; ++i) {
        const std::shared_ptr<Entry> entry = entries_[i]; // keeps the entry: its call may change `entries_`
        if (!entry->isOver && !entry->isRenderedAt(time_) && !base::guarded([&] { entry->render(time_); }))
            entry->isOver = true;
        if (work.isInterrupted())
            return;
    }
    if (const auto update = onUpdate)
        base::guarded(update);
    if (work.isInterrupted() || isActive())
        return;
    if (juggler()) // it may have left its juggler already
        juggler()->remove(*this);
    if (const auto complete = onComplete)
        base::guarded(complete);
}

void Running::finish()
{
    if (const auto timeline = std::exchange(timeline_, nullptr); timeline && timeline->isActive())
        timeline->advanceTime(timeline->duration() - timeline->time());
}

void Running::keep()
{
    static std::vector<std::shared_ptr<Timeline>> kept;
    std::erase_if(kept, [](const auto& timeline) { return !timeline->juggler(); });
    if (timeline_)
        kept.push_back(std::move(timeline_));
}

Running play(Tween tween, Juggler& juggler)
{
    auto timeline = std::make_shared<Timeline>(&juggler);
    timeline->add(0, std::move(tween));
    return Running(std::move(timeline));
}

Running Juggler::call(double seconds, std::function<void()> function)
{
    return play({ .delay = seconds, .onComplete = std::move(function) }, *this);
}

Running delayedCall(double seconds, std::function<void()> function)
{
    return root().call(seconds, std::move(function));
}

} // namespace tween
