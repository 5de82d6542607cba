/*
 * Covers the edges of a scrolling window with coloured strips that are opaque at the outer edge
 * and transparent towards the middle. `place` walks through a table of the four sides, hides the
 * strips of sides with nothing beyond them, and makes, sizes and positions the others. It has to
 * be called again when the visible area or the hidden extents change.
 */
#include "widgets/fading_edges.h"

#include "display/quad.h"

#include <algorithm>

namespace widgets {

namespace {

    using display::Quad;

    constexpr double WIDTH = 18;

    // `hidden` points to the member of `Padding` that belongs to the side, and `opaque` names the
    // two corners at the outer edge. This lets one loop serve all sides.
    struct Side {
        double Padding::*hidden;
        Quad::Corner opaque[2];
        bool isAcross; // the strip is horizontal
        bool isEnd;
    };
    // Entry i describes `strips_[i]`, so table and array must have the same length.
    constexpr Side SIDES[] = {
        { &Padding::top, { Quad::topLeft, Quad::topRight }, true, false },
        { &Padding::bottom, { Quad::bottomLeft, Quad::bottomRight }, true, true },
        { &Padding::left, { Quad::topLeft, Quad::bottomLeft }, false, false },
        { &Padding::right, { Quad::topRight, Quad::bottomRight }, false, true },
    };

    std::shared_ptr<Quad> makeStrip(const Side& side, std::uint32_t color)
    {
        auto strip = std::make_shared<Quad>(1, 1, color);
        strip->setTouchable(false);
        for (const auto corner : { Quad::topLeft, Quad::topRight, Quad::bottomRight, Quad::bottomLeft })
            strip->setCornerAlpha(corner, corner == side.opaque[0] || corner == side.opaque[1]);
        return strip;
    }

} // namespace

void FadingEdges::place(const display::Node& window, const base::Rectangle& seen, const Padding& hidden)
{
    for (std::size_t i = 0; i < strips_.size(); ++i) {
        const Side& side = SIDES[i];
        const double beyond = hidden.*side.hidden;
        std::shared_ptr<Quad>& strip = strips_[i];
        if (strip)
            strip->setVisible(beyond > 0);
        if (beyond <= 0)
            continue;
        if (!strip) {
            strip = makeStrip(side, color_);
            // The strip goes directly above the window, so it covers the content but stays below
            // siblings that come later. The window must already have a parent.
            window.parent()->addChildAt(strip, *window.parent()->indexOf(window) + 1);
        }
        strip->setWidth(side.isAcross ? seen.width : WIDTH);
        strip->setHeight(side.isAcross ? WIDTH : seen.height);
        // The size must be set before this, because strips at the right and bottom are placed by
        // it. With a visible area from 0 to 100, the right strip starts at 82.
        strip->setPosition(side.isEnd ? seen.right() - strip->width() : seen.x, side.isEnd ? seen.bottom() - strip->height() : seen.y);
        // The strip grows stronger over the first 18 units of hidden content: 9 units give an
        // alpha of 0.5.
        strip->setAlpha(std::min(1.0, beyond / WIDTH));
    }
}

} // namespace widgets
