#pragma once

#include "actors/base_animated_object.h"
#include "cycle/sequence_trigger.h"
#include "stage/coordinators.h"

#include <memory>
#include <vector>

namespace stage {

/// One tile of a wall of light. It blocks the way like terrain.
class RuneBorder : public actors::BaseAnimatedObject {
public:
    enum class Direction {
        horizontal,
        vertical,
        verticalTop ///< the upper end of a vertical wall: one can stand on it
    };
    /// Whether one sees it. A hidden tile is seen for two seconds when it appears, and when something bumps into it.
    enum class Look {
        visible,
        hidden
    };
    RuneBorder(rules::ILevel& level, base::Point place, std::uint32_t color, Direction direction, Look look);

    void reset(Reset type = {}) override;
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;
    /// Shows a hidden tile for two seconds.
    void showHiddenBorder();
    /// Lets it fade, together with its wall.
    void dispose() override;
    /// Takes it away at once.
    void disposeAll();

private:
    Look look_;
};

using RuneBorders = std::vector<RuneBorder*>;

/// A row or a column of tiles over an area, along its longer side.
class RuneWall : public level::BatchCoordinator {
public:
    RuneWall(rules::ILevel& level, const base::Rectangle& area, std::uint32_t color, RuneBorder::Look look);

    const RuneBorders& borders() const { return borders_; }

private:
    RuneBorders borders_;
};

/// A crystal that the knight's weapon can break.
class RuneCore : public actors::BaseAnimatedObject {
public:
    RuneCore(rules::ILevel& level, base::Point place, std::uint32_t color);

    void setActivated(bool value) override;
    void reset(Reset type = {}) override;
    void reactToInteraction(const space::Contact& contact) override;
    /// Shatters it. It is gone a second later, and each further blow until then stirs it up again.
    void dispose() override;

private:
    int blows_ = 0;
};

/// Ties a core to the walls of its colour: when it has gone, they fade.
class RuneCoordinator : public CoordinatorWith<cycle::DisposeTrigger, DisposeCoordinator> {
public:
    /// The list is shared by the walls and cores of one name, and complete when play begins.
    RuneCoordinator(RuneCore& core, std::shared_ptr<const RuneBorders> borders);

    void init() override;
    bool update() override;

private:
    std::shared_ptr<const RuneBorders> borders_;
};

} // namespace stage
