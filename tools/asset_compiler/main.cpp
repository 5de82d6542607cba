// Turns the sources in assets/ into the files that the game loads. cmake/assets.cmake runs it.
#include "atlas.h"
#include "font.h"
#include "kept_sprites.h"
#include "sheet.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <cstdlib>
#include <exception>
#include <fstream>
#include <iostream>
#include <mutex>
#include <optional>
#include <span>
#include <stdexcept>
#include <thread>

namespace {

// The number of threads that drawAll starts, however few drawings there are; a thread that finds
// none left ends at once.
constexpr int THREADS = 4;

const char USAGE[] = R"(usage:
  asset_compiler atlas TARGET SHARED [SHEET.svg|PICTURE.png...]   TARGET.xml and its pages TARGET-0.png ...
  asset_compiler folders TARGET SHARED [...]                      the same, but each folder has pages of its own
  asset_compiler font TARGET FONT                                 TARGET.png and TARGET.xml
)";

assets::Picture draw(const assets::Drawing& drawing)
{
    try {
        // Rounded up so that a fraction of a pixel isn't cut off: a width of 10.3 at scale 2 makes
        // 20.6 and so 21 pixels.
        return assets::drawSvg(
            drawing.document, int(std::ceil(drawing.width * drawing.scale)), int(std::ceil(drawing.height * drawing.scale)));
    } catch (const std::exception& error) {
        throw std::runtime_error(drawing.name + ": " + error.what());
    }
}

// The threads share one counter and each takes the next index until none is left, so a slow
// drawing holds up only its own thread. No two threads write to the same element, which is why
// sprites needs no lock, and the result keeps the order of the drawings.
std::vector<assets::Sprite> drawAll(const std::vector<assets::Drawing>& drawings)
{
    std::vector<std::optional<assets::Sprite>> sprites(drawings.size());
    std::atomic<size_t> next = 0;
    std::exception_ptr failure;
    std::mutex failing;
    {
        // The destructor of jthread joins, so at the end of this block all threads are done and
        // their results can be read without the lock.
        std::vector<std::jthread> threads;
        for (int i = 0; i < THREADS; i++) {
            threads.emplace_back([&] {
                try {
                    for (size_t index; (index = next++) < drawings.size();)
                        sprites[index] = assets::trimmed(drawings[index].name, draw(drawings[index]), drawings[index].scale);
                } catch (...) {
                    // An exception that left the thread would end the program. The failing thread
                    // takes no more drawings while the others go on; if several fail, the last to
                    // get here decides what is thrown.
                    const std::lock_guard lock(failing);
                    failure = std::current_exception();
                }
            });
        }
    }
    if (failure)
        std::rethrow_exception(failure);

    std::vector<assets::Sprite> result;
    // Without a failure every index has been drawn, so each optional holds a sprite.
    for (auto& sprite : sprites)
        result.push_back(std::move(*sprite));
    return result;
}

/// The bytes of this program. A change of it may draw everything in another way.
const std::string& program()
{
    static const std::string bytes = [] {
        std::ifstream file("/proc/self/exe", std::ios::binary);
        return std::string(std::istreambuf_iterator<char>(file), {});
    }();
    return bytes;
}

/// The file that keeps the sprites of a sheet. Its name depends on all that they are drawn from. The path is empty unless
/// TUSKFALL_SHELF names a folder.
std::filesystem::path placeOf(const std::string& sheet, const std::vector<assets::Drawing>& drawings)
{
    const char* const shelf = std::getenv("TUSKFALL_SHELF");
    if (!shelf)
        return {};
    std::size_t key = 0;
    // The factor makes the order count: hashes 5 and 7 give 5 * 31 + 7 = 162, the other way round
    // 7 * 31 + 5 = 222.
    const auto add = [&key](std::string_view text) { key = key * 31 + std::hash<std::string_view>()(text); };
    add(program());
    for (const assets::Drawing& drawing : drawings) {
        add(drawing.name);
        add(drawing.document);
        add(std::to_string(drawing.width) + " " + std::to_string(drawing.height) + " " + std::to_string(drawing.scale));
    }
    return std::filesystem::path(shelf) / (sheet + "-" + std::to_string(key) + ".sprites");
}

std::vector<assets::Sprite> spritesOf(const std::filesystem::path& sheet, const std::filesystem::path& shared)
{
    const std::vector<assets::Drawing> drawings = assets::readSheet(sheet, shared);
    const std::filesystem::path place = placeOf(sheet.stem(), drawings);
    // With an empty path nothing can be read here and keepSprites returns at once, so the sheet is
    // drawn on each run.
    if (auto kept = assets::readKeptSprites(place))
        return std::move(*kept);
    std::vector<assets::Sprite> sprites = drawAll(drawings);
    assets::keepSprites(place, sprites);
    return sprites;
}

void makeAtlas(const std::filesystem::path& target, const std::filesystem::path& shared, std::span<char*> sources, assets::Pages pages)
{
    std::vector<assets::Sprite> sprites;
    for (const std::filesystem::path source : sources) {
        if (source.extension() == ".png") {
            const assets::Picture picture = assets::readPng(source);
            // A PNG goes in uncut: it has no offset, and its frame is as large as the picture.
            sprites.push_back({ source.stem().string(), picture, 0, 0, picture.width, picture.height, assets::SCALE });
        } else {
            std::ranges::move(spritesOf(source, shared), std::back_inserter(sprites));
        }
    }

    // Sorting puts equal names side by side, which adjacent_find needs to see them, even if they
    // come from different sources.
    std::ranges::sort(sprites, {}, &assets::Sprite::name);
    const auto twice = std::ranges::adjacent_find(sprites, {}, &assets::Sprite::name);
    if (twice != sprites.end())
        throw std::runtime_error("two sprites are called " + twice->name);
    assets::writeAtlas(target.parent_path(), target.filename().string(), assets::SCALE, sprites, pages);
}

} // namespace

int main(int count, char** words)
{
    // The program's own name is left out: arguments[0] is the command and arguments[1] the target,
    // which bakeFont takes second.
    const std::span arguments(words + 1, size_t(count - 1));
    const std::string_view command = count > 1 ? words[1] : "";
    try {
        // count includes the program's name, so "atlas TARGET SHARED" makes 4 and the list of
        // sources may be empty.
        if ((command == "atlas" || command == "folders") && count > 3)
            makeAtlas(
                arguments[1], arguments[2], arguments.subspan(3), command == "atlas" ? assets::Pages::common : assets::Pages::ofFolders);
        else if (command == "font" && count == 4)
            assets::bakeFont(arguments[2], arguments[1]);
        else {
            std::cerr << USAGE;
            // 2 stands for a wrong call, 1 for a failure during the work.
            return 2;
        }
    } catch (const std::exception& error) {
        std::cerr << "asset_compiler: " << error.what() << '\n';
        return 1;
    }
    return 0;
}
