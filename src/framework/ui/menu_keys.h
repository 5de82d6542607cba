#pragma once

#include "base/signal.h"

#include <cstdint>

namespace ui {

/// A box that can be answered by keys.
class KeyAnswers {
public:
    virtual ~KeyAnswers() = default;
    /// Enter: what a player who reads on would choose.
    virtual void confirm() = 0;
    /// Escape: back, without any change.
    virtual void cancel() = 0;
};

/// Enter and Escape answer the topmost box, as on every desktop.
class MenuKeys {
public:
    MenuKeys();

    /// Escape was pressed while no box is open.
    base::Signal<> escaped;

private:
    void onKeyDown(std::uint32_t code);

    base::Connection keys_;
};

} // namespace ui
