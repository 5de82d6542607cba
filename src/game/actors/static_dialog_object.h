#pragma once

#include "actors/dialog_interaction.h"
#include "actors/level_object.h"

namespace actors {

/// A sign of the map. The knight reads it when he stands before it.
class StaticDialogObject : public LevelObject {
public:
    enum class Kind {
        text,
        photo ///< the photo of a boss, which can be read only after the boss is beaten
    };

    /// What a sign says to players with each device.
    struct Text {
        std::string forFingers;
        std::string forPad;
        /// Makes the text for players who use keys. It is made anew for each reading, because the player may have chosen
        /// other keys.
        std::function<std::string()> forKeys;
    };

    /// `picture` is the area of the object's picture. The level itself draws the picture.
    StaticDialogObject(rules::ILevel& level, const base::Rectangle& picture, Text text, DialogInteraction::Setting setting, Kind kind = Kind::text);

    void setActivated(bool value) override;
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;

private:
    bool isBossBeaten() const;
    std::string line() const;

    Text text_;
    std::string said_;
    Kind kind_;
    space::RectCollider* collider_;
    std::shared_ptr<DialogInteraction> dialogInteraction_;
};

} // namespace actors
