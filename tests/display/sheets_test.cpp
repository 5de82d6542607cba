/*
 * Packs pages into sheets without drawing: places are taken and given back, and sheets are known
 * by number. `take` does not open a sheet; when it finds no room, the caller opens one and asks
 * again. One test fills a single sheet, the other mixes random places over many rounds.
 */
#include "display/sheets.h"

#include <random>

using display::Sheets;
using display::SheetSize;

TEST(Sheets, AreAsLargeAsTheyMustBeAndCloseWhenEmpty)
{
    Sheets sheets({ 8192, 8192 }, 6);
    const std::vector<SheetSize> pages(9, { 2042, 1022 });
    const auto size = sheets.sizeFor(pages);
    ASSERT_TRUE(size);
    // The nine pages need 2042 * 1022 * 9 = 18,782,316 pixels, and the sheet may waste less than 2
    // percent on top.
    EXPECT_LT(double(size->width) * size->height, 2042.0 * 1022 * 9 * 1.02);
    // 4096 * 4096 is 16,777,216, less than the pages need together.
    EXPECT_FALSE(Sheets({ 4096, 4096 }, 6).sizeFor(pages));

    const std::size_t kept = sheets.open(Sheets::Stay::kept, *size);
    std::vector<Sheets::Place> places;
    for (const SheetSize& page : pages) {
        places.push_back(*sheets.take(Sheets::Stay::kept, page.width, page.height));
        EXPECT_EQ(places.back().sheet, kept);
    }
    EXPECT_FALSE(sheets.take(Sheets::Stay::kept, 100, 100));
    EXPECT_TRUE(sheets.closeEmpty().empty());
    for (const Sheets::Place& place : places)
        sheets.giveBack(place);
    EXPECT_EQ(sheets.closeEmpty(), std::vector { kept });
}

TEST(Sheets, JoinWhatIsGivenBackInAnyOrder)
{
    Sheets sheets({ 4096, 4096 }, 6);
    std::mt19937 chance(1);
    std::vector<Sheets::Place> places;
    std::size_t numOpened = 0;
    for (int tour = 0; tour < 200; ++tour) {
        const std::size_t lasting = places.size();
        for (int i = 0; i < 8; ++i) {
            const int width = 100 + static_cast<int>(chance() % 1500), height = 100 + static_cast<int>(chance() % 500);
            auto place = sheets.take(Sheets::Stay::lent, width, height);
            if (!place) {
                // The new sheet is sized for this very place, so the second `take` must succeed.
                numOpened = sheets.open(Sheets::Stay::lent, sheets.sizeFor(Sheets::Stay::lent, width, height));
                place = sheets.take(Sheets::Stay::lent, width, height);
            }
            ASSERT_TRUE(place);
            for (const Sheets::Place& other : places) {
                // Sides that merely touch are allowed: 0 to 100 and 100 to 200 do not overlap.
                EXPECT_FALSE(other.sheet == place->sheet && other.x < place->x + place->width && place->x < other.x + other.width
                    && other.y < place->y + place->height && place->y < other.y + other.height)
                    << "two pictures in one place";
            }
            places.push_back(*place);
        }
        std::shuffle(places.begin() + static_cast<std::ptrdiff_t>(lasting), places.end(), chance);
        while (places.size() > 3) { // a few places stay taken
            const auto leaving = places.begin() + static_cast<std::ptrdiff_t>(chance() % places.size());
            // The place is given back first, because `erase` makes the iterator invalid.
            sheets.giveBack(*leaving);
            places.erase(leaving);
        }
    }
    // This is the number `open` returned last; it stays low only if freed room is joined and found
    // again.
    EXPECT_LT(numOpened, 8u) << "what was given back is used again";
}
