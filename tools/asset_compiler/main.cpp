// Turns the sources in assets/ into the files that the game loads. cmake/assets.cmake runs it.
#include "atlas.h"
#include "font.h"
#include "sheet.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <exception>
#include <iostream>
#include <mutex>
#include <optional>
#include <span>
#include <stdexcept>
#include <thread>

namespace {

constexpr int THREADS = 4;

const char USAGE[] = R"(usage:
  asset_compiler atlas TARGET SHARED [SHEET.svg|PICTURE.png...]   TARGET.xml and its pages TARGET-0.png ...
  asset_compiler folders TARGET SHARED [...]                      the same, but each folder has pages of its own
  asset_compiler font TARGET FONT                                 TARGET.png and TARGET.xml
)";

assets::Picture draw(const assets::Drawing& drawing)
{
    try {
        return assets::drawSvg(
            drawing.document, int(std::ceil(drawing.width * drawing.scale)), int(std::ceil(drawing.height * drawing.scale)));
    } catch (const std::exception& error) {
        throw std::runtime_error(drawing.name + ": " + error.what());
    }
}

std::vector<assets::Sprite> drawAll(const std::vector<assets::Drawing>& drawings)
{
    std::vector<std::optional<assets::Sprite>> sprites(drawings.size());
    std::atomic<size_t> next = 0;
    std::exception_ptr failure;
    std::mutex failing;
    {
        std::vector<std::jthread> threads;
        for (int i = 0; i < THREADS; i++) {
            threads.emplace_back([&] {
                try {
                    for (size_t index; (index = next++) < drawings.size();)
                        sprites[index] = assets::trimmed(drawings[index].name, draw(drawings[index]), drawings[index].scale);
                } catch (...) {
                    const std::lock_guard lock(failing);
                    failure = std::current_exception();
                }
            });
        }
    }
    if (failure)
        std::rethrow_exception(failure);

    std::vector<assets::Sprite> result;
    for (auto& sprite : sprites)
        result.push_back(std::move(*sprite));
    return result;
}

void makeAtlas(const std::filesystem::path& target, const std::filesystem::path& shared, std::span<char*> sources, assets::Pages pages)
{
    std::vector<assets::Drawing> drawings;
    std::vector<assets::Sprite> sprites;
    for (const std::filesystem::path source : sources) {
        if (source.extension() == ".png") {
            const assets::Picture picture = assets::readPng(source);
            sprites.push_back({ source.stem().string(), picture, 0, 0, picture.width, picture.height, assets::SCALE });
        } else {
            std::ranges::move(assets::readSheet(source, shared), std::back_inserter(drawings));
        }
    }
    std::ranges::move(drawAll(drawings), std::back_inserter(sprites));

    std::ranges::sort(sprites, {}, &assets::Sprite::name);
    const auto twice = std::ranges::adjacent_find(sprites, {}, &assets::Sprite::name);
    if (twice != sprites.end())
        throw std::runtime_error("two sprites are called " + twice->name);
    assets::writeAtlas(target.parent_path(), target.filename().string(), assets::SCALE, sprites, pages);
}

} // namespace

int main(int count, char** words)
{
    const std::span arguments(words + 1, size_t(count - 1));
    const std::string_view command = count > 1 ? words[1] : "";
    try {
        if ((command == "atlas" || command == "folders") && count > 3)
            makeAtlas(
                arguments[1], arguments[2], arguments.subspan(3), command == "atlas" ? assets::Pages::common : assets::Pages::ofFolders);
        else if (command == "font" && count == 4)
            assets::bakeFont(arguments[2], arguments[1]);
        else {
            std::cerr << USAGE;
            return 2;
        }
    } catch (const std::exception& error) {
        std::cerr << "asset_compiler: " << error.what() << '\n';
        return 1;
    }
    return 0;
}
