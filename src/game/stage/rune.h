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
    /// Whether the tile is always seen. A hidden tile is seen for about two seconds when it appears, and when something
    /// bumps into it.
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
    /// Lets the tile fade. When it has faded, its whole wall is removed.
    void dispose() override;
    /// Removes the tile and its wall at once.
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
    /// Shatters the crystal. It is gone a second later; each further blow until then makes its animation faster.
    void dispose() override;

private:
    int blows_ = 0;
};

/// Ties a core to its walls: when the core has gone, the walls fade.
class RuneCoordinator : public CoordinatorWith<cycle::DisposeTrigger, DisposeCoordinator> {
public:
    /// `borders` are the tiles of the walls. Several cores may share this list. It must be complete when `init` is called.
    RuneCoordinator(RuneCore& core, std::shared_ptr<const RuneBorders> borders);

    void init() override;
    bool update() override;

private:
    std::shared_ptr<const RuneBorders> borders_;
};

} // namespace stage
