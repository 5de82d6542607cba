#pragma once

#include "motion/tween_message.h"

#include <string>

namespace ui {

/// A short message at the lower edge of the stage, above everything else. It disappears by itself.
class MessageStrip {
public:
    /// `style` is the name of a text style.
    explicit MessageStrip(std::string style)
        : style_(std::move(style))
    {
    }
    ~MessageStrip() { close(); }

    /// `onGone` is called when the message has disappeared by itself.
    void show(const std::string& text, std::function<void()> onGone = {});
    void close();
    bool isShown() const { return message_ && message_->numChildren() > 0; }

private:
    std::string style_;
    std::shared_ptr<motion::TweenMessage> message_;
};

} // namespace ui
