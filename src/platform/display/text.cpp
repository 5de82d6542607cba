#include "display/text.h"

#include "base/text.h"
#include "display/line_breaks.h"
#include "display/sprite_quad.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace display {

namespace {

    constexpr double UNLIMITED = std::numeric_limits<double>::infinity();

    /// The share of a line's spare room that lies before it.
    double shareBefore(TextAlign align)
    {
        if (align == TextAlign::center)
            return 0.5;
        return align == TextAlign::right ? 1 : 0;
    }

} // namespace

Text::Text(TextFormat format, std::string text)
    : text_(std::move(text))
    , format_(std::move(format))
    , maxWidth_(UNLIMITED)
{
}

void Text::setText(std::string value)
{
    if (value == text_)
        return;
    text_ = std::move(value);
    layout_.reset();
}

void Text::setFormat(TextFormat value)
{
    format_ = std::move(value);
    layout_.reset();
}

void Text::setWordWrap(bool value)
{
    wordWrap_ = value;
    layout_.reset();
}

void Text::setTruncate(bool value)
{
    truncate_ = value;
    layout_.reset();
}

void Text::setLeading(double value)
{
    leading_ = value;
    layout_.reset();
}

void Text::setWidth(double value)
{
    width_ = value;
    layout_.reset();
}

void Text::setHeight(double value)
{
    height_ = value;
}

void Text::clearSize()
{
    width_.reset();
    height_.reset();
    layout_.reset();
}

void Text::setMaxWidth(double value)
{
    maxWidth_ = value;
    layout_.reset();
}

double Text::width() const
{
    return width_.value_or(textWidth());
}

double Text::height() const
{
    return height_.value_or(textHeight());
}

double Text::textWidth() const
{
    return layout().width;
}

double Text::textHeight() const
{
    return layout().height;
}

int Text::numLines() const
{
    return layout().lines;
}

double Text::lineHeight() const
{
    return format_.font ? format_.font->lineHeight() * format_.size : 0;
}

base::Point Text::positionOf(std::size_t character) const
{
    const auto& places = layout().places;
    return places.empty() ? base::Point {} : places[std::min(character, places.size() - 1)];
}

std::size_t Text::characterAt(base::Point point) const
{
    const auto& places = layout().places;
    const double lineY = std::clamp(std::floor(point.y / (lineHeight() + leading_)), 0.0, numLines() - 1.0) * (lineHeight() + leading_);
    std::size_t best = 0;
    for (std::size_t i = 0; i < places.size(); ++i) {
        const auto distance = [&](std::size_t character) {
            return std::pair(std::abs(places[character].y - lineY), std::abs(places[character].x - point.x));
        };
        if (distance(i) < distance(best))
            best = i;
    }
    return best;
}

double Text::baseline() const
{
    return format_.font ? format_.font->baseline() * format_.size : 0;
}

const Text::Layout& Text::layout() const
{
    if (!layout_)
        layout_ = format_.font ? makeLayout() : Layout {};
    return *layout_;
}

Text::Layout Text::makeLayout() const
{
    const double size = format_.size;
    const double limit = width_.value_or(maxWidth_) / size * (1 + 1e-9); // the text must fit into a box of exactly its width
    const std::u32string characters = base::charactersOf(text_);
    Wrap wrap = truncate_ ? Wrap::dots : Wrap::none;
    if (wordWrap_)
        wrap = format_.align == TextAlign::center || !width_ ? Wrap::balanced : Wrap::full;
    const std::vector<Line> lines = brokenIntoLines(*format_.font, characters, limit, wrap);

    Layout layout;
    for (const Line& line : lines)
        layout.width = std::max(layout.width, line.width() * size);
    const double boxWidth = width_.value_or(layout.width);
    layout.places.resize(characters.size() + 1);
    double y = 0;
    for (const Line& line : lines) {
        double x = (boxWidth - line.width() * size) * shareBefore(format_.align);
        // The blank at which a line was broken is placed at the end of that line.
        std::size_t character = line.begin;
        for (const Letter& letter : line.letters) {
            while (character <= letter.index)
                layout.places[character++] = { x, y };
            if (letter.glyph->texture)
                layout.glyphs.push_back({ letter.glyph, x, y });
            x += letter.glyph->advance * size;
        }
        std::fill(layout.places.begin() + static_cast<std::ptrdiff_t>(character), layout.places.end(), base::Point { x, y });
        y += lineHeight() + leading_;
    }
    // Letters of the same page are drawn one after the other, which takes fewer draw calls.
    std::ranges::stable_sort(layout.glyphs, {}, [](const PlacedGlyph& placed) { return placed.glyph->texture->page().get(); });
    layout.height = y - leading_;
    layout.lines = static_cast<int>(lines.size());
    return layout;
}

base::Rectangle Text::boundsBy(const Matrix& matrix) const
{
    return matrix.apply(base::Rectangle { 0, 0, width(), height() });
}

const Access* Text::findAccess(Property property) const
{
    static constexpr Access TABLE[] = {
        member<&Text::text, &Text::setText>(Property::text),
        member<&Text::color, &Text::setColor>(Property::color),
    };
    const Access* own = find(TABLE, property);
    return own ? own : Node::findAccess(property);
}

void Text::draw(Painter& painter, const DrawState& state)
{
    const double size = format_.size;
    DrawState own = state;
    for (const PlacedGlyph& placed : layout().glyphs) {
        const base::Rectangle& box = placed.glyph->box;
        const Texture& texture = *placed.glyph->texture;
        own.matrix = state.matrix * Matrix { 1, 0, 0, 1, placed.x + box.x * size, placed.y + box.y * size };
        painter.drawQuad(own, texture.page().get(), textureCorners(texture, box.width * size, box.height * size, format_.color));
    }
}

} // namespace display
