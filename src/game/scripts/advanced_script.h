#pragma once

#include "scripts/base_script.h"
#include "scripts/level_rules.h"

namespace scripts {

/// A challenge: a short level with rules of its own. All its orcs are of the class `OrcAdvanced`, and a long combo of hits
/// turns the knight into the reaper.
class AdvancedScript : public BaseScript {
public:
    /// The keys are "Chal_0" to "Chal_8", some with a letter.
    AdvancedScript(std::string levelKey, std::string mapDocument, const LevelAssets& assets, double stageWidth, double stageHeight);

    bool isAllStoneOrc() const override { return isAllStone_; }
    /// From now on, new orcs of the level are made of stone.
    AdvancedScript& setAllStone()
    {
        isAllStone_ = true;
        return *this;
    }
    /// Lets the ground burn behind the knight.
    AdvancedScript& setPlayerOnFire()
    {
        isPlayerOnFire_ = true;
        return *this;
    }

    /// Shows the win. The view stops scrolling, so that the knight is not left behind.
    void showCompleteGame() override;

protected:
    std::unique_ptr<Scenery> createScenery() override;
    actors::Player& createPlayer(base::Point place) override;
    actors::BaseObject& createOrc(base::Point place, std::string_view setName) override;
    std::uint32_t lowLevelSoldier() const override { return 5; }
    void setScreenCenterWithRatio() override;
    void updateFrame() override;
    void transform() override;
    void untransform() override;

private:
    const ChallengeRules rules_;
    bool isAllStone_ = rules_.orcs == Orcs::stone;
    bool isPlayerOnFire_ = false;
    int stepsToFire_ = 0;
};

} // namespace scripts
