#include "scripts/sign_strips.h"

#include "base/log.h"
#include "catalog/frame_resource.h"

#include <algorithm>
#include <string>

namespace scripts {

namespace {

    struct Strip {
        std::string_view imageType;
        std::string_view pictures; ///< one after the other; repeated ones stand longer
    };

    constexpr Strip STRIPS[] = {
        { "move", "empty/A move/A move/B move/C move/C move/D" },
        { "longjump", "empty/A longjump/A longjump/B0 longjump/B1 longjump/B2 longjump/D longjump/E" },
        { "shortjump",
            "empty/A shortjump/A shortjump/B shortjump/D shortjump/D shortjump/A shortjump/B shortjump/B shortjump/B shortjump/D "
            "shortjump/D" },
        { "defence",
            "empty/A defence/A defence/B defence/C defence/C defence/D defence/E defence/E defence/F defence/F defence/G defence/E "
            "defence/E defence/H" },
        { "downplatform",
            "empty/A downplatform/A downplatform/C downplatform/C downplatform/D downplatform/E downplatform/E downplatform/F" },
        { "wallslide", "wallslide/A" },
        { "downHole", "empty/A downHole/A downHole/B downHole/B" },
        { "dialog", "empty/A dialog/B dialog/C dialog/C dialog/D dialog/E dialog/E dialog/E" },
        { "walljump1", "empty/A walljump1/E1 walljump1/E2 walljump1/E4 walljump1/E5 walljump1/E6" },
        { "walljump2", "empty/A walljump2/E1 walljump2/E3 walljump2/E4 walljump2/E6 walljump2/E7" },
        { "wallslidefast", "empty/A wallslidefast/A wallslidefast/B wallslidefast/C wallslidefast/C" },
        { "destroystatue", "empty/destroystatue" },
        { "cointoheart", "empty/cointoheart" },
        { "cointostar", "empty/cointostar" },
        { "choice", "empty/choice" },
        { "choiceboss", "empty/choiceboss" },
        { "combo", "empty/combo" },
        { "combodeath", "empty/combodeath" },
        { "orcstate", "empty/orcstate" },
        { "death", "empty/death" },
        { "freedom", "empty/freedom" },
        { "jumpover", "jumpover/A jumpover/C" },
        { "wallslideSticky", "wallslideSticky/A" },
    };

    /// Calls the function with the name of each picture.
    template <class Function>
    constexpr void forEachPicture(std::string_view pictures, Function function)
    {
        while (!pictures.empty()) {
            const std::size_t end = std::min(pictures.find(' '), pictures.size());
            function("instructions.psd/" + std::string(pictures.substr(0, end)));
            pictures.remove_prefix(std::min(end + 1, pictures.size()));
        }
    }

    static_assert([] {
        for (const Strip& strip : STRIPS)
            forEachPicture(strip.pictures, [](const std::string& name) { catalog::MapIcon::find(name); }); // throws for an unknown one
        return true;
    }());

} // namespace

std::function<std::vector<std::shared_ptr<const display::Texture>>()> signStrip(std::string_view imageType)
{
    if (imageType.empty())
        return {};
    const auto* const strip = std::ranges::find(STRIPS, imageType, &Strip::imageType);
    if (strip == std::end(STRIPS)) {
        base::log("[WARNING] unknown instruction image:" + std::string(imageType));
        return {};
    }
    return [pictures = strip->pictures] {
        std::vector<std::shared_ptr<const display::Texture>> textures;
        forEachPicture(pictures,
            [&](const std::string& name) { textures.push_back(catalog::SubFrameResource::texture(catalog::MapIcon::find(name))); });
        return textures;
    };
}

} // namespace scripts
