#pragma once

#include "actors/base_ground_unit.h"
#include "actors/dialog_interaction.h"
#include "rules/map_mark.h"

namespace actors {

/// A character who stands in the level, never fights and can't be hurt. He speaks to the knight. Some characters also have
/// a pop-up box, such as a shop, which the jump key opens.
class BaseNPCUnit : public BaseGroundUnit {
public:
    /// The pop-up box. A character without one only talks.
    struct ResponseBox {
        std::function<void()> show = {};
        std::function<void()> close = {};
        std::shared_ptr<display::Node> node = {};
    };
    template <class Kind>
    static ResponseBox opening(const std::shared_ptr<Kind>& box)
    {
        return { [box] { box->show(); }, [box] { box->close(); }, box };
    }
    struct Nature {
        std::vector<std::string> dialogs;
        ResponseBox responseBox = {};
        /// The mark that shows him on the map once the knight has met him.
        std::optional<rules::MapMark> mark = {};
        /// How far above the ground he is drawn.
        double lift = 5;
    };

    BaseNPCUnit(rules::ILevel& level, const std::shared_ptr<frames::GroundUnitFrame>& frame, const profile::EnemySet& set, base::Point place,
        Nature nature);
    /// Removes his box, too.
    ~BaseNPCUnit() override;

    std::optional<rules::MapMark> mark() const { return nature_.mark; }

    void setActivated(bool value) override;
    bool update() override;
    void dispose() override;
    void reactToInteraction(const space::Contact& contact) override;

protected:
    /// Called in every step in which the knight touches him.
    virtual void answer();
    /// Opens the box.
    void keyPressHandler();

private:
    void closeAll();

    Nature nature_;
    base::Point place_; ///< his place on the map
    std::shared_ptr<DialogInteraction> dialogInteraction_;
};

} // namespace actors
