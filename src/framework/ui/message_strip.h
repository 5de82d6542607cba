#pragma once

#include "tween/timeline.h"
#include "widgets/text_renderer.h"

namespace ui {

/// A line or two at the lower edge of the stage, above everything, that leaves by itself.
class MessageStrip {
public:
    /// `style` is the name of a text style.
    explicit MessageStrip(std::string style)
        : style_(std::move(style))
    {
    }
    ~MessageStrip() { close(); }

    void show(const std::string& text);
    void close();
    bool isShown() const { return leaving_.isActive(); }

private:
    std::string style_;
    std::shared_ptr<display::Container> strip_;
    tween::Running coming_;
    tween::Running leaving_;
};

} // namespace ui
