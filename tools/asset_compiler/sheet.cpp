/*
 * Splits an SVG sheet into one complete SVG document for each sprite. readSheet collects in one
 * string what sprites may refer to: the shared style and definitions, the sheet's own forms and
 * those borrowed from other sheets. documentOf then puts this string in front of a single sprite,
 * so that each document can be drawn alone. For a terrain the sprites come from the shared tile
 * cells, and the sheet itself gives only forms.
 */
#include "sheet.h"

#include <pugixml.hpp>

#include <fstream>
#include <sstream>
#include <stdexcept>

namespace assets {

namespace {

    constexpr std::string_view TERRAIN = "_tiles";

    std::string textOf(const std::filesystem::path& path)
    {
        std::ifstream file(path);
        if (!file)
            throw std::runtime_error("can't read " + path.string());
        return { std::istreambuf_iterator<char>(file), {} };
    }

    std::string textOf(const pugi::xml_node& node)
    {
        // format_raw adds no indentation or line breaks, which could show up as spaces within
        // text.
        std::ostringstream text;
        node.print(text, "", pugi::format_raw);
        return text.str();
    }

    pugi::xml_document parsed(const std::filesystem::path& path)
    {
        pugi::xml_document document;
        // pugixml drops text that is only white space unless told otherwise, and with it the blank
        // between two words in elements of their own.
        if (const auto result = document.load_file(path.c_str(), pugi::parse_default | pugi::parse_ws_pcdata); !result)
            throw std::runtime_error(path.string() + ": " + result.description() + " at byte " + std::to_string(result.offset));
        return document;
    }

    bool isSprite(const pugi::xml_node& node)
    {
        // A missing id reads as an empty text without "/", so a group with neither attribute
        // counts as a form.
        return std::string_view(node.name()) == "g"
            && (node.attribute("data-size") || std::string_view(node.attribute("id").value()).find('/') != std::string_view::npos);
    }

    /// Everything of a sheet that is no sprite: what its sprites refer to.
    std::string formsOf(const pugi::xml_node& sheet)
    {
        std::string forms;
        for (const auto& node : sheet.children()) {
            if (!isSprite(node))
                forms += textOf(node);
        }
        return forms;
    }

    /// What the names of its sprites begin with: "objects.psd/" for the files "objects.psd.svg" and "objects.psd.ice.svg",
    /// "ice_tiles/" for a terrain, nothing for "ui.svg".
    std::string prefixOf(const std::string& file)
    {
        // The name comes without its last extension: in "objects.psd.ice" the ".psd" is found at
        // 7, and the first 7 + 4 = 11 characters are "objects.psd".
        if (const size_t end = file.find(".psd"); end != std::string::npos)
            return file.substr(0, end + 4) + "/";
        return file.ends_with(TERRAIN) ? file + "/" : "";
    }

    /// The drawings of other sheets that this one is put together from: `data-with="../ui/character.psd.svg"`.
    std::string borrowedForms(const std::filesystem::path& path, const pugi::xml_node& sheet)
    {
        // Unlike formsOf this takes the sprites of the other sheet, too. Inside <defs> they aren't
        // drawn by themselves, only where something refers to them.
        std::string forms = "<defs>";
        std::istringstream names(sheet.attribute("data-with").value());
        // White space separates the names, so none may contain a blank. Without the attribute the
        // loop doesn't run and <defs> stays empty.
        for (std::string name; names >> name;) {
            const pugi::xml_document other = parsed(path.parent_path() / name);
            for (const auto& node : other.document_element().children())
                forms += textOf(node);
        }
        return forms + "</defs>";
    }

    std::string documentOf(const std::string& forms, const pugi::xml_node& sprite, double width, double height)
    {
        std::ostringstream text;
        // The view begins at the origin, so a sprite has to be drawn there and not at some other
        // place on its sheet.
        text << R"(<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 )"
             << width << ' ' << height << "\">" << forms << textOf(sprite) << "</svg>";
        return text.str();
    }

} // namespace

std::vector<Drawing> readSheet(const std::filesystem::path& path, const std::filesystem::path& shared)
{
    const std::string name = path.stem().string();
    pugi::xml_document document = parsed(path);
    // The order decides: a shared form wins over the sheet's own, and that over a borrowed one.
    std::string forms = "<style>" + textOf(shared / "style.css") + "</style>"
        + formsOf(parsed(shared / "definitions.svg").document_element()) + formsOf(document.document_element())
        + borrowedForms(path, document.document_element()); // of two forms with one name the first counts
    // From here on the document is that of the tile cells, which gives the size, the scale and the
    // sprites. The terrain's own forms must have been collected before; its name still gives the
    // prefix.
    if (name.ends_with(TERRAIN)) {
        document = parsed(shared / "tile_cells.svg");
        forms += formsOf(document.document_element());
    }

    double left, top, sheetWidth, sheetHeight;
    std::istringstream(document.document_element().attribute("viewBox").value()) >> left >> top >> sheetWidth >> sheetHeight;
    // The scale of a sprite is its own data-scale, else that of the document, else SCALE.
    const double scale = document.document_element().attribute("data-scale").as_double(SCALE);
    std::vector<Drawing> drawings;
    for (const auto& sprite : document.document_element().children()) {
        if (!isSprite(sprite))
            continue;
        // Without a data-size the sprite is as large as the whole sheet.
        double width = sheetWidth;
        double height = sheetHeight;
        if (const auto size = sprite.attribute("data-size"))
            std::istringstream(size.value()) >> width >> height;
        drawings.push_back(
            { prefixOf(name) + sprite.attribute("id").value(), documentOf(forms, sprite, width, height), width, height,
                sprite.attribute("data-scale").as_double(scale) });
    }
    return drawings;
}

} // namespace assets
