#include "scripts/base_script.h"

#include "actors/sign.h"
#include "scripts/map_object.h"
#include "scripts/sign_strips.h"

namespace scripts {

namespace {

    constexpr double STRIP_SPEED = 2; // pictures a second

} // namespace

/// The signs stand among the objects of the terrain. A run against the clock has texts of its own.
void BaseScript::importSigns()
{
    for (int number = 10; number > 0; --number) {
        const tiled::ObjectGroup* group = map_->findObjectGroup("Level Objects" + std::to_string(number));
        if (!group)
            continue;
        for (const tiled::ObjectData& object : group->objectList) {
            const tiled::Properties& properties = object.properties;
            const std::string text(properties.text(isRushMode() ? "dialogTypeRush" : "dialogType"));
            if (object.type != "Conversations" || text.empty())
                continue;
            const auto picture = object.getImage();
            if (!picture)
                throw std::runtime_error("A sign in " + group->name + " has no tile.");
            picture->setPosition(object.x, object.y - picture->height() + 5);
            scenery_->signs().addChild(picture);

            actors::SpeechBubble::Setting setting {
                .pictures = signStrip(properties.text(isRushMode() ? "imgTypeRush" : "imgType")),
                .framesPerSecond = STRIP_SPEED,
                .hint = actors::SpeechBubble::Hint::none,
                .origin = picture,
            };
            const bool isPhoto = text == "photo";
            auto& sign = create<actors::Sign>(*this, picture->bounds(), isPhoto ? "Share Your Victory!" : text, std::move(setting), isPhoto ? actors::Sign::Kind::photo : actors::Sign::Kind::text);
            sign.setCollectionUpdateOnceOnly();
            watch(addGameObject(sign));
        }
    }
}

} // namespace scripts
