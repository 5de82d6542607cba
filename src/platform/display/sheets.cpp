#include "display/sheets.h"

#include <algorithm>
#include <cstdint>
#include <limits>

namespace display {

namespace {

    /// Room for the pictures of any level: on one sheet they are drawn in fewer calls.
    constexpr SheetSize LEVEL { 2056, 5000 };
    /// Room for pictures that do not fit on the first sheet, such as the icons of a dialog box.
    constexpr SheetSize MORE { 1024, 512 };
    constexpr SheetSize MADE { 512, 512 };

    /// The place that two places form together; none if they do not share a whole side.
    std::optional<Sheets::Place> joined(const Sheets::Place& a, const Sheets::Place& b)
    {
        if (a.sheet != b.sheet)
            return {};
        if (a.y == b.y && a.height == b.height && (a.x + a.width == b.x || b.x + b.width == a.x))
            return Sheets::Place { a.sheet, std::min(a.x, b.x), a.y, a.width + b.width, a.height };
        if (a.x == b.x && a.width == b.width && (a.y + a.height == b.y || b.y + b.height == a.y))
            return Sheets::Place { a.sheet, a.x, std::min(a.y, b.y), a.width, a.height + b.height };
        return {};
    }

    /// Whether the pictures, one after the other, find room in that many columns of this height.
    bool fits(std::span<const SheetSize> pictures, int numColumns, int height)
    {
        std::vector<int> columns(static_cast<std::size_t>(numColumns));
        return std::ranges::all_of(pictures, [&](const SheetSize& picture) {
            const auto column = std::ranges::find_if(columns, [&](int filled) { return filled + picture.height <= height; });
            if (column == columns.end())
                return false;
            *column += picture.height;
            return true;
        });
    }

} // namespace

/// Cuts the place out of the free one that fits best, on the first sheet that has room. The fewer sheets are used, the fewer
/// draw calls are needed.
std::optional<Sheets::Place> Sheets::take(Stay stay, int width, int height)
{
    constexpr std::pair NONE { std::numeric_limits<std::size_t>::max(), 0 };
    const auto rest = [&](const Place& place) {
        const int across = place.width - width, down = place.height - height;
        const bool fits = across >= 0 && down >= 0 && sheets_[place.sheet].stay == stay;
        return fits ? std::pair(place.sheet, std::min(across, down)) : NONE;
    };
    const auto best = std::ranges::min_element(free_, {}, rest);
    if (best == free_.end() || rest(*best) == NONE)
        return {};
    const Place place = *best;
    free_.erase(best);
    const int across = place.width - width, down = place.height - height;
    // The rest becomes two free places, beside the picture and below it. Pictures kept for good stand in columns, so the
    // place beside them has the full height. For other pictures, the cut is made so that one of the two is as large as
    // possible.
    const bool sideIsTall = stay == Stay::kept || std::int64_t(across) * place.height > std::int64_t(place.width) * down;
    const Place beside { place.sheet, place.x + width, place.y, across, sideIsTall ? place.height : height };
    const Place below { place.sheet, place.x, place.y + height, sideIsTall ? width : place.width, down };
    for (const Place& part : { beside, below }) {
        if (part.width > 0 && part.height > 0)
            free_.push_back(part);
    }
    Sheet& sheet = sheets_[place.sheet];
    sheet.isUsed = true;
    ++sheet.numPlaces;
    return Place { place.sheet, place.x, place.y, width, height };
}

void Sheets::giveBack(const Place& place)
{
    if (--sheets_[place.sheet].numPlaces == 0) {
        std::erase_if(free_, [&](const Place& part) { return part.sheet == place.sheet; });
        free_.push_back(wholeOf(place.sheet));
        return;
    }
    Place whole = place;
    for (std::size_t i = 0; i < free_.size();) {
        if (const auto larger = joined(whole, free_[i])) {
            whole = *larger;
            free_.erase(free_.begin() + static_cast<std::ptrdiff_t>(i));
            i = 0;
        } else
            ++i;
    }
    free_.push_back(whole);
}

std::size_t Sheets::open(Stay stay, SheetSize size)
{
    sheets_.push_back({ .stay = stay, .size = size });
    free_.push_back(wholeOf(sheets_.size() - 1));
    return sheets_.size() - 1;
}

std::vector<std::size_t> Sheets::closeEmpty()
{
    std::vector<std::size_t> closed;
    for (std::size_t i = 0; i < sheets_.size(); ++i) {
        Sheet& sheet = sheets_[i];
        if (!sheet.isOpen || !sheet.isUsed || sheet.numPlaces > 0)
            continue;
        sheet.isOpen = false;
        std::erase_if(free_, [i](const Place& part) { return part.sheet == i; });
        closed.push_back(i);
    }
    return closed;
}

/// The whole sheet without its first `corner_` rows.
Sheets::Place Sheets::wholeOf(std::size_t sheet) const
{
    const SheetSize size = sheets_[sheet].size;
    return { sheet, 0, corner_, size.width, size.height - corner_ };
}

SheetSize Sheets::sizeFor(Stay stay, int width, int height) const
{
    const bool isFirst = std::ranges::none_of(sheets_, [stay](const Sheet& sheet) { return sheet.isOpen && sheet.stay == stay; });
    const SheetSize usual = stay == Stay::made ? MADE
        : isFirst                              ? LEVEL
                                               : MORE;
    return { std::min(largest_.width, std::max(width, usual.width)), std::min(largest_.height, std::max(height + corner_, usual.height)) };
}

std::optional<SheetSize> Sheets::sizeFor(std::span<const SheetSize> pictures) const
{
    int width = 0, total = 0;
    for (const SheetSize& picture : pictures) {
        width = std::max(width, picture.width);
        total += picture.height;
    }
    std::optional<SheetSize> best;
    const auto area = [](const SheetSize& size) { return std::int64_t(size.width) * size.height; };
    for (int numColumns = 1; numColumns * width <= largest_.width; ++numColumns) {
        int height = total / numColumns;
        while (height + corner_ <= largest_.height && !fits(pictures, numColumns, height))
            height += 4;
        const SheetSize size { numColumns * width, height + corner_ };
        if (size.height <= largest_.height && (!best || area(size) < area(*best)))
            best = size;
    }
    return best;
}

} // namespace display
