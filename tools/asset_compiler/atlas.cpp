/*
 * Trims sprites, packs them into page pictures and writes these with an XML list of where each
 * sprite lies. `trimmed` prepares a sprite and remembers its place on the canvas; `writeAtlas`
 * then groups the sprites and calls `fillPage` until no index of a group is waiting. Packed places
 * include the border on all sides, while the XML tells the place of the picture inside it. The
 * code of stb_rect_pack is compiled here, and font.cpp relies on it when linking.
 */
#include "atlas.h"

#include <pugixml.hpp>
#define STB_RECT_PACK_IMPLEMENTATION
#include <stb/stb_rect_pack.h>

#include <algorithm>
#include <map>
#include <stdexcept>

namespace assets {

namespace {

    constexpr int PAGE_WIDTH = 2040; // four of them and the gaps between them fill a sheet of the painter
    constexpr int PAGE_HEIGHT = 1020; // four of them, too; small pages need less memory while they are read
    constexpr int FOLDER_HEIGHT = 2040; // a folder should be on one
    constexpr int BORDER = 2; // the edge pixels go on for so long, so that scaled neighbours don't shine through

    // x and y are the corner of the picture itself; BORDER pixels around it must be reserved as
    // well. Clamping repeats the edge: columns -2 and -1 both read column 0. The picture needs at
    // least one pixel, which `trimmed` provides even for an empty drawing.
    void place(const Picture& picture, int x, int y, Picture& page)
    {
        for (int row = -BORDER; row < picture.height + BORDER; row++) {
            for (int column = -BORDER; column < picture.width + BORDER; column++) {
                page.at(x + column, y + row)
                    = picture.at(std::clamp(column, 0, picture.width - 1), std::clamp(row, 0, picture.height - 1));
            }
        }
    }

    /// Puts as many of the sprites as fit on one page. The others are left in `waiting`.
    std::vector<stbrp_rect> fillPage(const std::vector<Sprite>& sprites, std::vector<int>& waiting, int height)
    {
        std::vector<stbrp_rect> places;
        for (const int index : waiting) {
            const Picture& picture = sprites[index].picture;
            // The id carries the index of the sprite through the packing.
            places.push_back({ index, picture.width + 2 * BORDER, picture.height + 2 * BORDER, 0, 0, 0 });
        }
        // With one node for each pixel of the width, the packer need not round widths up.
        std::vector<stbrp_node> nodes(PAGE_WIDTH);
        stbrp_context context;
        stbrp_init_target(&context, PAGE_WIDTH, height, nodes.data(), PAGE_WIDTH);
        stbrp_pack_rects(&context, places.data(), int(places.size()));

        // The indices live on as ids in `places`, so the list can be built anew from those that
        // found no room. If nothing fitted, the result is empty and `waiting` is as long as
        // before.
        waiting.clear();
        for (const auto& place : places) {
            if (!place.was_packed)
                waiting.push_back(place.id);
        }
        std::erase_if(places, [](const stbrp_rect& place) { return !place.was_packed; });
        return places;
    }

} // namespace

Sprite trimmed(std::string name, const Picture& canvas, double scale)
{
    // Starts with an inside-out box that the first visible pixel turns right. `right` and `bottom`
    // are exclusive: columns 5 to 9 give left 5 and right 10.
    int left = canvas.width, top = canvas.height, right = 0, bottom = 0;
    for (int y = 0; y < canvas.height; y++) {
        for (int x = 0; x < canvas.width; x++) {
            if (canvas.at(x, y) >> 24) {
                left = std::min(left, x);
                top = std::min(top, y);
                right = std::max(right, x + 1);
                bottom = std::max(bottom, y + 1);
            }
        }
    }
    if (right == 0)
        left = top = 0; // nothing drawn: one transparent pixel stands for it
    // Widens the box by the pixel for fading, but not beyond the canvas: 5 and 10 become 4 and 11.
    // For an empty canvas, 0 and 0 become 0 and 1.
    left = std::max(left - 1, 0);
    top = std::max(top - 1, 0);
    right = std::min(right + 1, canvas.width);
    bottom = std::min(bottom + 1, canvas.height);

    Picture picture(right - left, bottom - top);
    for (int y = 0; y < picture.height; y++)
        std::copy_n(&canvas.pixels[size_t(top + y) * canvas.width + left], picture.width, &picture.at(0, y));
    return { std::move(name), std::move(picture), left, top, canvas.width, canvas.height, scale };
}

void writeAtlas(const std::filesystem::path& folder, const std::string& name, double scale, const std::vector<Sprite>& sprites, Pages pages)
{
    pugi::xml_document document;
    auto atlas = document.append_child("TextureAtlas");
    atlas.append_attribute("scale") = scale;

    // The key is the folder with its slash, "forest/" for "forest/tree". A name without a slash
    // gets the empty key, because npos + 1 is 0. With common pages all sprites share that key.
    // Without sprites there is no group, and the XML lists no pages.
    std::map<std::string, std::vector<int>> groups;
    for (int index = 0; index < int(sprites.size()); index++) {
        const std::string& path = sprites[index].name;
        groups[pages == Pages::ofFolders ? path.substr(0, path.rfind('/') + 1) : ""].push_back(index);
    }
    auto group = groups.begin();
    // The number goes up with every page, the group only when it has been used up, so page numbers
    // run on across folders.
    for (int number = 0; group != groups.end(); number++) {
        std::vector<int>& waiting = group->second;
        const auto places = fillPage(sprites, waiting, pages == Pages::ofFolders ? FOLDER_HEIGHT : PAGE_HEIGHT);
        // Nothing fitted on an empty page, so another try would fail as well and the loop would
        // never end. With its borders, a sprite may be up to 2036 wide.
        if (places.empty())
            throw std::runtime_error(sprites[waiting.front()].name + " is larger than a page");
        int pageWidth = 0, pageHeight = 0;
        for (const auto& place : places) {
            pageWidth = std::max(pageWidth, place.x + place.w);
            pageHeight = std::max(pageHeight, place.y + place.h);
        }

        // 1100 becomes 2040, while 900 stays.
        if (pageWidth > PAGE_WIDTH / 2)
            pageWidth = PAGE_WIDTH; // pages of one width lie in columns on the painter's sheet, without gaps

        Picture page(pageWidth, pageHeight);
        const std::string file = name + "-" + std::to_string(number) + ".png";
        atlas.append_child("Page").append_attribute("path") = file.c_str();
        for (const auto& [index, width, height, x, y, packed] : places) {
            const Sprite& sprite = sprites[index];
            place(sprite.picture, x + BORDER, y + BORDER, page);
            auto entry = atlas.append_child("SubTexture");
            entry.append_attribute("name") = sprite.name.c_str();
            entry.append_attribute("page") = number;
            entry.append_attribute("x") = x + BORDER;
            entry.append_attribute("y") = y + BORDER;
            entry.append_attribute("width") = sprite.picture.width;
            entry.append_attribute("height") = sprite.picture.height;
            // Negative, because the frame is told as seen from the picture: one that begins at 4
            // on its canvas has its frame at -4.
            entry.append_attribute("frameX") = -sprite.left;
            entry.append_attribute("frameY") = -sprite.top;
            entry.append_attribute("frameWidth") = sprite.frameWidth;
            entry.append_attribute("frameHeight") = sprite.frameHeight;
            if (sprite.scale != scale)
                entry.append_attribute("scale") = sprite.scale;
        }
        writePng(folder / file, page);
        if (waiting.empty())
            ++group;
    }
    // Comes after the pages, so an error on the way can leave PNG files without a list.
    if (!document.save_file((folder / (name + ".xml")).c_str(), " "))
        throw std::runtime_error("can't write " + (folder / (name + ".xml")).string());
}

} // namespace assets
