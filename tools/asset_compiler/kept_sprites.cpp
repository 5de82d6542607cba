/*
 * Stores a list of sprites in a gzip file and loads it back: first their count, then for each
 * sprite a header, its name and its pixels. Reader and writer must pass through these parts in the
 * same order, since nothing in the file marks them. Values are copied as they lie in memory, so a
 * file fits only programs with the same layout and byte order. If the file ends early, the reader
 * returns nothing instead of a shorter list.
 */
#include "kept_sprites.h"

#include <unistd.h>
#include <zlib.h>

#include <memory>
#include <type_traits>

namespace assets {

namespace {

    using File = std::unique_ptr<gzFile_s, decltype(&gzclose)>;

    /// Everything about a sprite but its name and its pixels, which follow it in the file.
    struct Header {
        double scale;
        int nameLength, width, height, left, top, frameWidth, frameHeight;
    };
    static_assert(std::is_trivially_copyable_v<Header>);

    template <class Item>
    bool read(const File& file, Item* items, std::size_t count)
    {
        // gzfread counts whole items, so a file that ends within one fails, while a count of zero,
        // as for an empty name, succeeds.
        return gzfread(items, sizeof(Item), count, file.get()) == count;
    }

    template <class Item>
    bool write(const File& file, const Item* items, std::size_t count)
    {
        return gzfwrite(items, sizeof(Item), count, file.get()) == count;
    }

    bool writeSprite(const File& file, const Sprite& sprite)
    {
        const Picture& picture = sprite.picture;
        const Header header { sprite.scale, int(sprite.name.size()), picture.width, picture.height, sprite.left, sprite.top,
            sprite.frameWidth, sprite.frameHeight };
        return write(file, &header, 1) && write(file, sprite.name.data(), sprite.name.size())
            && write(file, picture.pixels.data(), picture.pixels.size());
    }

    std::optional<Sprite> readSprite(const File& file)
    {
        Header header;
        if (!read(file, &header, 1))
            return {};
        // Name and picture get their full size first, because the reads below fill them in place.
        Sprite sprite { std::string(header.nameLength, ' '), Picture(header.width, header.height), header.left, header.top,
            header.frameWidth, header.frameHeight, header.scale };
        if (!read(file, sprite.name.data(), sprite.name.size())
            || !read(file, sprite.picture.pixels.data(), sprite.picture.pixels.size()))
            return {};
        return sprite;
    }

} // namespace

std::optional<std::vector<Sprite>> readKeptSprites(const std::filesystem::path& path)
{
    const File file(gzopen(path.c_str(), "rb"), gzclose);
    std::size_t count;
    if (!file || !read(file, &count, 1))
        return {};
    std::vector<Sprite> sprites;
    while (sprites.size() < count) {
        auto sprite = readSprite(file);
        if (!sprite)
            return {};
        sprites.push_back(std::move(*sprite));
    }
    return sprites;
}

void keepSprites(const std::filesystem::path& path, const std::vector<Sprite>& sprites)
{
    if (path.empty())
        return;
    const std::filesystem::path unfinished = path.string() + "." + std::to_string(getpid()); // others may write it, too
    File file(gzopen(unfinished.c_str(), "wb1"), gzclose);
    if (!file)
        return;
    const std::size_t count = sprites.size();
    bool isWhole = write(file, &count, 1);
    for (const Sprite& sprite : sprites)
        isWhole = isWhole && writeSprite(file, sprite);
    // gzclose writes out what is still buffered, so a full disk may show only here. It stands
    // before the && to run even after a failed write, and release() prevents a second close.
    isWhole = gzclose(file.release()) == Z_OK && isWhole;
    std::error_code ignored;
    // Only a whole file gets the final name, so no reader finds a half-written one there.
    if (isWhole)
        std::filesystem::rename(unfinished, path, ignored);
    else
        std::filesystem::remove(unfinished, ignored);
}

} // namespace assets
