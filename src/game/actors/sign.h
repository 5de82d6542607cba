#pragma once

#include "actors/level_object.h"
#include "actors/speech_bubble.h"

namespace actors {

/// A sign of the map. Who stands before it reads it.
class Sign : public LevelObject {
public:
    enum class Kind {
        text,
        photo ///< of a beaten boss: there is none before
    };

    /// It speaks of keys to who plays by them, and of buttons to others.
    struct Text {
        std::string forButtons;
        std::string forKeys;
    };

    /// It covers its picture, which the level shows.
    Sign(rules::ILevel& level, const base::Rectangle& picture, Text text, SpeechBubble::Setting setting, Kind kind = Kind::text);

    void setActivated(bool value) override;
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;

private:
    bool isBossBeaten() const;

    Text text_;
    Kind kind_;
    space::RectCollider* collider_;
    SpeechBubble bubble_;
};

} // namespace actors
