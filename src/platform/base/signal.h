#pragma once

#include "base/uncaught.h"

#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace base {

/// Keeps a listener connected for as long as it lives. Owners hold it as a member, so listeners end with their owner.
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

    /// The listener stays as long as the signal itself.
    void keep() { connected_.reset(); }

    explicit operator bool() const { return connected_ && *connected_; }

private:
    std::shared_ptr<bool> connected_;
};

/// Tells its listeners in the order in which they connected. A listener that fails does not stop the others; one that
/// is connected while the signal is being told waits for the next time, one that is disconnected is skipped.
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
            state_->dropDisconnected(); // a signal that is never told would grow for ever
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
        int depth = 0; ///< how many calls are telling the listeners now

        void dropDisconnected()
        {
            if (depth == 0)
                std::erase_if(entries, [](const auto& entry) { return !*entry->connected; });
        }
    };
    std::shared_ptr<State> state_;
};

} // namespace base
