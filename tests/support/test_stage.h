/*
 * Drives a real display stage from a test without a screen: time moves in steps of 0.02 seconds,
 * and each step also draws a frame into a painter that paints nothing. Touches use these steps
 * too, so animations and gestures see time pass between the phases of a touch. Nodes are found by
 * name, and their boxes are taken in the coordinates of the stage, which are also those of the
 * touches.
 */
#pragma once

#include "display/null_painter.h"
#include "display/stage.h"
#include "tween/juggler.h"

#include <stdexcept>

/// A stage that draws no picture. The test advances its time and touches it.
class TestStage {
public:
    explicit TestStage(double width = 640, double height = 360)
        : stage(width, height)
    {
    }

    /// Runs displayed frames, 50 a second.
    void advance(double seconds)
    {
        // The half rounds to the nearest frame: 0.1 seconds give 5 frames, and less than 0.01
        // gives none. Both jugglers move before the stage, so a drawn frame shows what the tweens
        // did in it.
        for (int frames = static_cast<int>(seconds * 50 + 0.5); frames > 0; --frames) {
            tween::mainJuggler().advanceTime(0.02);
            tween::advanceDisplayRoot(0.02);
            stage.advance(0.02);
            stage.drawFrame(painter);
        }
    }

    void tap(base::Point point)
    {
        stage.touch(1, display::TouchPhase::began, point);
        advance(0.02);
        stage.touch(1, display::TouchPhase::ended, point);
    }
    void tap(const display::Node& node) { tap(centerOf(node)); }

    void drag(base::Point from, base::Point to, double seconds = 0.2)
    {
        stage.touch(1, display::TouchPhase::began, from);
        // At 0.2 seconds this makes 10 moves, one after each frame. Even a drag of no length makes
        // one, and the last share is 1, so the touch reaches `to` before it ends there.
        const int steps = std::max(1, static_cast<int>(seconds * 50));
        for (int i = 1; i <= steps; ++i) {
            advance(0.02);
            const double share = double(i) / steps;
            stage.touch(1, display::TouchPhase::moved, { from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share });
        }
        stage.touch(1, display::TouchPhase::ended, to);
    }

    base::Rectangle rectOnStage(const display::Node& node) const { return node.boundsIn(stage); }
    base::Point centerOf(const display::Node& node) const
    {
        const base::Rectangle box = rectOnStage(node);
        return { box.x + box.width / 2, box.y + box.height / 2 };
    }

    /// The topmost visible node of that name.
    display::Node& find(std::string_view name) const
    {
        if (display::Node* found = find(stage, name))
            return *found;
        throw std::runtime_error("nothing on the stage is called " + std::string(name));
    }

    display::NullPainter painter;
    display::Stage stage;

private:
    static display::Node* find(const display::Container& container, std::string_view name)
    {
        const auto& children = container.children();
        // Later children are drawn above earlier ones, so the search goes backwards. A hidden node
        // hides its whole branch, and a container's descendants win over the container itself if
        // both have the name.
        for (auto child = children.rbegin(); child != children.rend(); ++child) {
            if (!(*child)->isVisible())
                continue;
            if (const auto* inner = dynamic_cast<const display::Container*>(child->get())) {
                if (display::Node* found = find(*inner, name))
                    return found;
            }
            if ((*child)->name() == name)
                return child->get();
        }
        return nullptr;
    }
};
