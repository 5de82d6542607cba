#pragma once

#include "actors/base_animated_object.h"
#include "actors/dialog_interaction.h"

namespace actors {

/// A chest. It takes a key and gives coins, and sometimes a bomb. In a run against the clock it opens at a touch, without a
/// key, and there are only bombs in it.
class TreasureUnit : public BaseAnimatedObject {
public:
    TreasureUnit(rules::ILevel& level, base::Point place);

    void setActivated(bool value) override;
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;

protected:
    TreasureUnit(rules::ILevel& level, base::Point place, std::shared_ptr<level::GameClip> animation, DialogInteraction::Hint hint);

    /// What it says to the knight when he stands before it.
    virtual std::span<const std::string> dialogs() const;
    /// Called when the knight wants to open it.
    virtual void keyPressHandler();

private:
    void open();
    void spawnCoins();
    void tellKeyIsNeeded();

    space::RectCollider* collider_;
    std::shared_ptr<DialogInteraction> dialogInteraction_;
    bool isOpened_ = false;
};

} // namespace actors
