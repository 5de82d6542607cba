#pragma once

#include "widgets/scroller.h"

namespace widgets {

/// A long text to read, which a finger scrolls.
class ScrollingText : public Scroller {
public:
    std::type_index styleClass() const override { return typeid(ScrollingText); }

    /// Paragraphs are parted by line ends; each may stand further to the right.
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
    /// How much is added to the distance of lines.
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
