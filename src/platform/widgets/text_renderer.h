#pragma once

#include "widgets/control.h"

namespace widgets {

/// How far the outlines of letters reach beyond the box of their text.
constexpr double LETTER_BORDER = 2;

/// A text as a control. The theme sets its format, unless it already has one.
class TextRenderer : public Control {
public:
    explicit TextRenderer(std::string text = {});

    std::type_index styleClass() const override { return typeid(TextRenderer); }

    const std::string& text() const { return node_->text(); }
    void setText(const std::string& value);

    bool hasFormat() const { return formats_.has_value(); }
    /// The format of the text while the control is enabled.
    const display::TextFormat& format() const { return formats().normal; }
    const TextFormats& formats() const;
    void setFormat(const display::TextFormat& value) { setTextFormats({ value, value }); }
    void setTextFormats(const TextFormats& value) override;
    /// The colour of the text. Setting it replaces that of the format.
    std::uint32_t color() const { return node_->color(); }
    void setColor(std::uint32_t value);
    bool hasOwnColor() const { return color_.has_value(); }
    void resetColor();

    bool wordWrap() const { return node_->wordWrap(); }
    void setWordWrap(bool value);
    /// Whether a text that is too long ends in "...". By default, it is shown in full.
    bool truncate() const { return node_->truncate(); }
    void setTruncate(bool value);
    double leading() const { return node_->leading(); }
    void setLeading(double value);

    /// Shrinks the text if it is wider than the room. Returns its size.
    base::Point fitWidth(double room);
    /// Breaks the text into lines. If they are too large for the room, the text shrinks, at most to about half. Returns its
    /// size.
    base::Point fitSize(base::Point room);

    double baseline() const { return node_->baseline(); }
    double textWidth() const { return node_->textWidth(); }
    double textHeight() const { return node_->textHeight(); }
    int numLines() const { return node_->numLines(); }

    const display::Access* findAccess(display::Property property) const override;

protected:
    void refresh() override;

private:
    std::shared_ptr<display::Text> node_;
    std::optional<TextFormats> formats_;
    std::optional<std::uint32_t> color_;
};

} // namespace widgets
