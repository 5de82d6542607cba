#pragma once

#include "scripts/base_script.h"

namespace scripts {

/// The castle, in which the player chooses what to do next. He walks to the character that he wants to talk to, and leaves
/// to the left.
class MenuScript : public BaseScript {
public:
    MenuScript(std::string mapDocument, const LevelAssets& assets, double stageWidth, double stageHeight);

    actors::BaseNPCUnit& createNPC(base::Point place, std::string_view setName) override;
    /// Makes the chest with the knight's wardrobe, or the witch if the object has the property `type`.
    level::SimpleGameObject& createTreasure(const tiled::ObjectData& object) override;

    /// Opens the settings, since there is nothing to pause here.
    void pauseByPlayer() override;

protected:
    void preInitialize() override;
    std::shared_ptr<keys::InterfacePlane> createInterfacePlane() override;
    std::unique_ptr<Scenery> createScenery() override;
    double backgroundScroll() const override { return 0.95; }
    void playGameplayBGM() override;
    void failToBound(const space::Boundary2D* boundary) override;

private:
    tween::Running leaving_;
};

} // namespace scripts
