#pragma once

#include "actors/base_ground_unit.h"
#include "actors/speech_bubble.h"
#include "rules/map_mark.h"

namespace actors {

/// Somebody who stands in the level, never fights and cannot be hurt. He speaks to the knight, and at a press of the jump
/// key opens his box.
class NPCUnit : public BaseGroundUnit {
public:
    struct Box {
        std::function<void()> show = {};
        std::function<void()> close = {};
        std::shared_ptr<display::Node> node = {};
    };
    template <class Kind>
    static Box opening(const std::shared_ptr<Kind>& box)
    {
        return { [box] { box->show(); }, [box] { box->close(); }, box };
    }
    struct Nature {
        std::vector<std::string> lines;
        Box box = {};
        /// Drawn on the map once he has been met.
        std::optional<rules::MapMark> mark = {};
        /// Heals whoever touches him, without a word about money.
        bool isHealing = false;
        /// How far above the ground he is drawn.
        double lift = 5;
    };

    NPCUnit(rules::ILevel& level, const std::shared_ptr<frames::GroundUnitFrame>& frame, const profile::EnemySet& set, base::Point place,
        Nature nature);
    /// His box goes with him.
    ~NPCUnit() override;

    void setActivated(bool value) override;
    bool update() override;
    void dispose() override;
    void reactToInteraction(const space::Contact& contact) override;

private:
    void closeAll();

    Nature nature_;
    base::Point place_; ///< on the map
    SpeechBubble bubble_;
};

} // namespace actors
