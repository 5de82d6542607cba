#pragma once

#include "base/uncaught.h"

#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace base {

/// A listener stays connected for as long as its `Connection` lives. Owners hold the `Connection` as a member, so that the
/// listener ends with its owner.
class [[nodiscard]] Connection {
public:
    Connection() = default;
    explicit Connection(std::shared_ptr<bool> connected)
        : connected_(std::move(connected))
    {
    }
    Connection(Connection&&) noexcept = default;
    Connection& operator=(Connection&& other) noexcept
    {
        disconnect();
        connected_ = std::move(other.connected_);
        return *this;
    }
    ~Connection() { disconnect(); }

    void disconnect()
    {
        if (connected_)
            *connected_ = false;
        connected_.reset();
    }

    /// Lets the listener stay connected for as long as the signal itself lives.
    void keep() { connected_.reset(); }

    explicit operator bool() const { return connected_ && *connected_; }

private:
    std::shared_ptr<bool> connected_;
};

/// Calls its listeners in the order in which they were connected. A listener that throws does not stop the others. A listener
/// that is connected during a call of the signal waits for the next call; one that is disconnected is skipped.
template <class... Arguments>
class Signal {
public:
    using Listener = std::function<void(Arguments...)>;

    Connection connect(Listener listener)
    {
        auto connected = std::make_shared<bool>(true);
        if (!state_)
            state_ = std::make_shared<State>();
        if (state_->entries.size() == state_->entries.capacity())
            state_->dropDisconnected(); // otherwise a signal that is never called would grow for ever
        state_->entries.push_back(std::make_shared<Entry>(Entry { std::move(listener), connected }));
        return Connection(std::move(connected));
    }
    /// Connects a listener for as long as the signal itself lives.
    void always(Listener listener) { connect(std::move(listener)).keep(); }

    void operator()(Arguments... arguments) const
    {
        if (!state_)
            return;
        const std::shared_ptr<State> state = state_; // a listener may destroy the signal
        const std::size_t count = state->entries.size();
        ++state->depth;
        for (std::size_t i = 0; i < count; ++i) {
            const std::shared_ptr<Entry> entry = state->entries[i];
            if (*entry->connected)
                guarded([&] { entry->listener(arguments...); });
        }
        --state->depth;
        state->dropDisconnected();
    }

private:
    struct Entry {
        Listener listener;
        std::shared_ptr<bool> connected;
    };
    struct State {
        std::vector<std::shared_ptr<Entry>> entries;
        int depth = 0; ///< the number of calls of the signal that have not returned yet

        void dropDisconnected()
        {
            if (depth == 0)
                std::erase_if(entries, [](const auto& entry) { return !*entry->connected; });
        }
    };
    std::shared_ptr<State> state_;
};

} // namespace base
