#pragma once

#include "actors/dialog_interaction.h"
#include "actors/level_object.h"

namespace actors {

/// A sign of the map. Who stands before it reads it.
class StaticDialogObject : public LevelObject {
public:
    enum class Kind {
        text,
        photo ///< of a beaten boss: there is none before
    };

    /// What a sign says, by what the player has in his hands.
    struct Text {
        std::string forFingers;
        std::string forPad;
        /// Asked for anew: he may choose other keys.
        std::function<std::string()> forKeys;
    };

    /// The object covers its picture, which the level shows.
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
