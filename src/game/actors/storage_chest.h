#pragma once

#include "actors/base_animated_object.h"
#include "actors/speech_bubble.h"

namespace boxes {
class EquipmentBox;
}

namespace actors {

/// The chest in the castle that holds the knight's wardrobe, once he has won level 1B.
class StorageChest : public BaseAnimatedObject {
public:
    StorageChest(rules::ILevel& level, base::Point place);
    ~StorageChest() override;

    void setActivated(bool value) override;
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;

private:
    void open();

    bool isUnlocked_;
    SpeechBubble bubble_;
    std::shared_ptr<boxes::EquipmentBox> box_;
};

} // namespace actors
