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

    /// Whether lines that are too wide are broken: at blanks, or within a word that is too wide itself. If the text is centred,
    /// or no width was set, its lines become about equally long.
    bool wordWrap() const { return wordWrap_; }
    void setWordWrap(bool value);
    /// Whether lines that are too wide are cut and end in "...". This has no effect with word wrap.
    bool truncate() const { return truncate_; }
    void setTruncate(bool value);
    /// How much is added to the distance between lines.
    double leading() const { return leading_; }
    void setLeading(double value);

    /// The size of the text box: the one that was set, or else the size of the text. Setting it does not change the scale.
    double width() const override;
    double height() const override;
    void setWidth(double value) override;
    void setHeight(double value) override;
    /// Forgets the size that was set: the box is as large as the text again.
    void clearSize();
    /// An upper limit for the width of the text while no width is set; infinite at first.
    void setMaxWidth(double value);

    /// The size of the text alone.
    double textWidth() const;
    double textHeight() const;
    /// The distance from the top of the box to the baseline of the first line.
    double baseline() const;

    int numLines() const;
    double lineHeight() const;

    /// Where a character begins, at the top of its line; the end of the text counts as one more character.
    base::Point positionOf(std::size_t character) const;
    /// The character before which the caret is placed by a click at this point.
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
