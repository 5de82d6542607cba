#pragma once

#include "display/font.h"
#include "display/node.h"

#include <string>
#include <vector>

namespace display {

enum class TextAlign {
    left,
    center,
    right
};

struct TextFormat {
    std::shared_ptr<Font> font;
    double size = 16;
    std::uint32_t color = 0xFFFFFF;
    TextAlign align = TextAlign::left;
};

/// A text of one format. "\n" breaks lines.
class Text : public Node {
public:
    explicit Text(TextFormat format = {}, std::string text = {});

    const std::string& text() const { return text_; }
    void setText(std::string value);
    const TextFormat& format() const { return format_; }
    void setFormat(TextFormat value);
    std::uint32_t color() const { return format_.color; }
    void setColor(std::uint32_t value) { format_.color = value; }

    /// Lines that are too wide break at blanks, words that are too wide anywhere. The lines of a centred text, or of one
    /// whose box follows it, become equally long.
    bool wordWrap() const { return wordWrap_; }
    void setWordWrap(bool value);
    /// Without word wrap, lines that are too wide end in "...".
    bool truncate() const { return truncate_; }
    void setTruncate(bool value);
    /// How much is added to the distance of lines.
    double leading() const { return leading_; }
    void setLeading(double value);

    /// The size of the text box: as told, else as large as the text. Setting it leaves the scale alone.
    double width() const override;
    double height() const override;
    void setWidth(double value) override;
    void setHeight(double value) override;
    /// Lets the box follow the text again.
    void clearSize();
    /// An upper limit for the width of a box that follows its text; infinite at first.
    void setMaxWidth(double value);

    /// The size of the text alone.
    double textWidth() const;
    double textHeight() const;
    /// The distance from the top of the box to where the letters of the first line stand.
    double baseline() const;

    int numLines() const;
    double lineHeight() const;

    /// Where a character begins, at the top of its line; the end of the text counts as one more character.
    base::Point positionOf(std::size_t character) const;
    /// The character before which a caret stands that is set at this point.
    std::size_t characterAt(base::Point point) const;

    base::Rectangle boundsBy(const Matrix& matrix) const override;
    const Access* findAccess(Property property) const override;

protected:
    void draw(Painter& painter, const DrawState& state) override;

private:
    struct PlacedGlyph {
        const Glyph* glyph;
        double x;
        double y;
    };
    struct Layout {
        std::vector<PlacedGlyph> glyphs;
        std::vector<base::Point> places; // of all characters, and the end of the text
        double width = 0;
        double height = 0;
        int lines = 0;
    };
    const Layout& layout() const;
    Layout makeLayout() const;

    std::string text_;
    TextFormat format_;
    bool wordWrap_ = false;
    bool truncate_ = true;
    double leading_ = 0;
    std::optional<double> width_;
    std::optional<double> height_;
    double maxWidth_;
    mutable std::optional<Layout> layout_;
};

} // namespace display
