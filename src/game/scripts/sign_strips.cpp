#include "scripts/sign_strips.h"

#include "actors/key_cap.h"
#include "base/log.h"
#include "catalog/frame_resource.h"
#include "keys/key_recorder.h"
#include "rules/chosen_keys.h"
#include "ui/gui_factories.h"

#include <algorithm>
#include <numbers>
#include <string>

namespace scripts {

namespace {

    /// The pictures of a move, in the order in which they are shown; a repeated picture is shown longer. "-" is an empty
    /// scene.
    struct Story {
        std::string_view imageType; ///< also the folder of the pictures in "instructions.psd"
        std::string_view pictures;
        std::string_view keysFolder = {}; ///< the folder in "instructionsPC.psd"; if empty, all see the same pictures
        std::string_view keysPictures = {}; ///< the pictures for keys, where they differ
    };

    constexpr Story STORIES[] = {
        { "move", "- A B C C D", "movePC" },
        { "longjump", "- A B0 B1 B2 D E", "longjump" },
        { "shortjump", "- A B D D A B B B D D", "shortjump", "- A B D D A B B D D" },
        { "defence", "- A B C C D E E F F G E E H", "defencePC" },
        { "downplatform", "- A C C D E E F", "downplatformPC" },
        { "wallslide", "A", "wallslide" },
        { "downHole", "- A B B", "downHole" },
        { "dialog", "- B C C D E E E", "dialog" },
        { "walljump1", "- E1 E2 E4 E5 E6", "walljump1" },
        { "walljump2", "- E1 E3 E4 E6 E7", "walljump2PC" },
        { "wallslidefast", "- A B C C", "wallslidefastPC", "- A A C C" },
        { "jumpover", "A C" },
        { "wallslideSticky", "A" },
    };

    /// Signs that explain something else than a move have one picture.
    constexpr std::string_view MESSAGES[]
        = { "destroystatue", "cointoheart", "cointostar", "choice", "choiceboss", "combo", "combodeath", "orcstate", "death", "freedom" };

    constexpr std::vector<catalog::MapIcon> picturesOf(const Story& story, bool isForKeys)
    {
        const std::string_view sheet = isForKeys ? "instructionsPC.psd/" : "instructions.psd/";
        const std::string_view folder = isForKeys ? story.keysFolder : story.imageType;
        std::string_view rest = isForKeys && !story.keysPictures.empty() ? story.keysPictures : story.pictures;
        std::vector<catalog::MapIcon> pictures;
        while (!rest.empty()) {
            const std::string_view state = rest.substr(0, rest.find(' '));
            pictures.push_back(state == "-" ? catalog::MapIcon::find(sheet, "empty/A") : catalog::MapIcon::find(sheet, folder, "/", state));
            rest.remove_prefix(std::min(state.size() + 1, rest.size()));
        }
        return pictures;
    }

    static_assert([] {
        for (const Story& story : STORIES) {
            picturesOf(story, false); // does not compile if a picture is unknown
            if (!story.keysFolder.empty())
                picturesOf(story, true);
        }
        for (const std::string_view message : MESSAGES)
            catalog::MapIcon::find("instructions.psd/empty/", message);
        return true;
    }());

    std::vector<std::shared_ptr<const display::Texture>> texturesOf(const std::vector<catalog::MapIcon>& pictures)
    {
        std::vector<std::shared_ptr<const display::Texture>> textures;
        for (const catalog::MapIcon picture : pictures)
            textures.push_back(catalog::SubFrameResource::texture(picture));
        return textures;
    }

    /// Makes the labels of the key caps that are drawn below each story.
    std::shared_ptr<display::Node> keyLabels(const rules::KeyBindings& keys)
    {
        constexpr double MIDDLE = 128; // the y of a cap's middle; pressed caps are drawn a little lower
        auto labels = std::make_shared<display::Container>();
        for (const auto& [x, key] :
            { std::pair(28, keys.left), { 66, keys.down }, { 104, keys.right }, { 170, keys.jump }, { 216, keys.attack } }) {
            const auto label = std::make_shared<display::Container>();
            label->addChild(actors::makeKeyLabel(key));
            label->setPosition(x, MIDDLE);
            labels->addChild(label);
        }
        return labels;
    }

    /// Makes two pictures of a pad's four buttons, with the one to press marked. They lie where the stories show the touch
    /// buttons to jump and to strike.
    std::shared_ptr<display::Node> padLabels()
    {
        constexpr double MIDDLE = 129, SCALE = 0.6;
        auto labels = std::make_shared<display::Container>();
        for (const auto& [x, quarterTurns] : { std::pair(168, 0), { 212, 1 } }) { // the button to jump, and the one to strike
            const auto label = ui::createImage(catalog::SubFrameResource::texture("padButton"), SCALE);
            label->pivotOnMiddle();
            label->setRotation(quarterTurns * std::numbers::pi / 2);
            label->setPosition(x, MIDDLE);
            labels->addChild(label);
        }
        return labels;
    }

} // namespace

/// Each time a sign opens, its pictures are put together anew, since the player may have changed to another device or
/// chosen other keys. The sign keeps the last ones, so that their textures stay loaded.
std::function<actors::DialogInteraction::Strip()> signStrip(std::string_view imageType, rules::ILevel& level)
{
    using Strip = actors::DialogInteraction::Strip;
    if (imageType.empty())
        return {};
    if (std::ranges::count(MESSAGES, imageType))
        return [strip = Strip { texturesOf({ catalog::MapIcon::find("instructions.psd/empty/", imageType) }) }] { return strip; };
    const auto* const story = std::ranges::find(STORIES, imageType, &Story::imageType);
    if (story == std::end(STORIES)) {
        base::log("[WARNING] unknown instruction image:" + std::string(imageType));
        return {};
    }
    const auto makeStrip = [story, &level] {
        using Device = keys::KeyRecorder::Device;
        const Device device = story->keysFolder.empty() ? Device::screen : level.recorder().device();
        Strip strip { texturesOf(picturesOf(*story, device == Device::keyboard)) };
        if (device == Device::keyboard)
            strip.over = keyLabels(rules::chosenKeys());
        else if (device == Device::pad)
            strip.over = padLabels();
        return strip;
    };
    return [makeStrip, kept = makeStrip()]() mutable { return kept = makeStrip(); };
}

} // namespace scripts
