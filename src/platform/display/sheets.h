#pragma once

#include <cstddef>
#include <optional>
#include <span>
#include <vector>

namespace display {

struct SheetSize {
    int width;
    int height;
};

/// Finds places for pictures side by side on large sheets. Sheets on which nothing lies any more can be closed.
class Sheets {
public:
    /// How long a picture is kept. Pictures that are removed together share sheets, so that whole sheets become empty.
    enum class Stay {
        kept, // as long as the program
        lent, // as long as a level
        made // by the program itself, for an unknown time
    };

    struct Place {
        std::size_t sheet;
        int x;
        int y;
        int width;
        int height;
    };

    /// `largest` is what the graphics card allows. The first `corner` rows of each sheet stay free.
    Sheets(SheetSize largest, int corner)
        : largest_(largest)
        , corner_(corner)
    {
    }

    /// Whether a sheet can hold a picture of this size.
    bool allow(int width, int height) const { return width <= largest_.width && height + corner_ <= largest_.height; }
    /// Takes a place for a picture; none when no open sheet for this `stay` has room.
    std::optional<Place> take(Stay stay, int width, int height);
    void giveBack(const Place& place);

    /// Opens a sheet and returns its number. No later sheet gets the same number.
    std::size_t open(Stay stay, SheetSize size);
    SheetSize sizeOf(std::size_t sheet) const { return sheets_[sheet].size; }
    bool isEmpty() const { return sheets_.empty(); }
    bool isOpen(std::size_t sheet) const { return sheets_[sheet].isOpen; }
    std::size_t count() const { return sheets_.size(); }
    /// Closes the sheets on which nothing lies any more, and returns their numbers.
    std::vector<std::size_t> closeEmpty();

    /// The size of a new sheet for a picture that no open sheet has room for, and for others like it.
    SheetSize sizeFor(Stay stay, int width, int height) const;
    /// The size of a sheet that holds just these pictures, in columns; none if the graphics card does not allow that size.
    std::optional<SheetSize> sizeFor(std::span<const SheetSize> pictures) const;

private:
    struct Sheet {
        Stay stay;
        SheetSize size;
        int numPlaces = 0;
        bool isOpen = true;
        bool isUsed = false; // whether a picture was ever placed on it
    };

    Place wholeOf(std::size_t sheet) const;

    SheetSize largest_;
    int corner_;
    std::vector<Sheet> sheets_;
    std::vector<Place> free_;
};

} // namespace display
