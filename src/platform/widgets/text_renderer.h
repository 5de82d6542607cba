#pragma once

#include "widgets/control.h"

namespace widgets {

/// The outlines of letters reach so far beyond the box of their text.
constexpr double LETTER_BORDER = 2;

/// A text as a control: the theme gives it its format unless it has one.
class TextRenderer : public Control {
public:
    explicit TextRenderer(std::string text = {});

    std::type_index styleClass() const override { return typeid(TextRenderer); }

    const std::string& text() const { return node_->text(); }
    void setText(const std::string& value);

    bool hasFormat() const { return formats_.has_value(); }
    /// Of the enabled text.
    const display::TextFormat& format() const { return formats().normal; }
    const TextFormats& formats() const;
    void setFormat(const display::TextFormat& value) { setTextFormats({ value, value }); }
    void setTextFormats(const TextFormats& value) override;
    /// In place of the format's colour.
    std::uint32_t color() const { return node_->color(); }
    void setColor(std::uint32_t value);
    bool hasOwnColor() const { return color_.has_value(); }
    void resetColor();

    bool wordWrap() const { return node_->wordWrap(); }
    void setWordWrap(bool value);
    /// Off at first: texts that are too long show whole.
    bool truncate() const { return node_->truncate(); }
    void setTruncate(bool value);
    double leading() const { return node_->leading(); }
    void setLeading(double value);

    /// Draws the text smaller if it is too wide: better small than cut. Answers its size.
    base::Point fitWidth(double room);
    /// The same for a text that breaks its lines to the room.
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
