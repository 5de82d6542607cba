#pragma once

#include "widgets/scroller.h"

namespace widgets {

/// A long text that can be scrolled.
class ScrollingText : public Scroller {
public:
    std::type_index styleClass() const override { return typeid(ScrollingText); }

    /// A paragraph with its indentation. `setText` begins a new paragraph at each line break.
    struct Paragraph {
        std::string text;
        double indent = 0;
    };
    std::string text() const;
    void setText(std::string_view value);
    void setParagraphs(const std::vector<Paragraph>& value);

    bool hasFormat() const { return format_.font != nullptr; }
    const display::TextFormat& format() const { return format_; }
    void setFormat(const display::TextFormat& value);
    void setTextFormats(const TextFormats& value) override { setFormat(value.normal); }
    /// Sets the additional distance between lines.
    void setLeading(double value) { change(leading_, value); }

protected:
    base::Point layOutContent(const Room& room) override;
    void onSeen(const base::Rectangle& area) override;
    const display::Access* findAccess(display::Property property) const override;

private:
    struct Line {
        std::shared_ptr<display::Text> node;
        double indent;
    };
    std::vector<Line> lines_;
    display::TextFormat format_;
    double leading_ = 0;
};

} // namespace widgets
