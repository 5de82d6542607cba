/*
 * Draws a bar from two sets of pictures, of which `refresh` shows the one that matches the enabled
 * state and sizes its fill by the value.
 */
#include "widgets/progress_bar.h"

namespace widgets {

void ProgressBar::setSkins(Skins enabled, Skins disabled)
{
    removeChildren();
    enabled_ = std::move(enabled);
    disabled_ = std::move(disabled);
    for (const Skins& skins : { enabled_, disabled_ }) {
        // The background is added first, so the fill lies above it.
        for (const auto& node : { skins.background, skins.fill }) {
            if (node)
                addChild(node);
        }
    }
    // Measured before `refresh` stretches the fill. Both sets use this length.
    shortestFill_ = enabled_.fill ? measure(*enabled_.fill) : base::Point {};
    invalidate();
}

void ProgressBar::refresh()
{
    const base::Point size = enabled_.background ? measure(*enabled_.background) : base::Point {};
    setMeasuredSize(size.x, size.y);
    // An empty range gives 0 instead of a division by zero. From 10 to 30, a value of 15 gives
    // 0.25.
    const double share = maximum_ > minimum_ ? std::clamp((value_ - minimum_) / (maximum_ - minimum_), 0.0, 1.0) : 0;
    for (const Skins* set : { &enabled_, &disabled_ }) {
        const Skins& skins = *set;
        const bool isShown = (set == &enabled_) == isEnabled();
        if (skins.background) {
            skins.background->setVisible(isShown);
            skins.background->setWidth(width());
            skins.background->setHeight(height());
        }
        if (!skins.fill)
            continue;
        // Hidden at 0, because the shortest length would still show some progress.
        skins.fill->setVisible(isShown && share > 0);
        const bool isAcross = direction_ == Direction::horizontal;
        skins.fill->setWidth(isAcross ? std::max(shortestFill_.x, width() * share) : width());
        skins.fill->setHeight(isAcross ? height() : std::max(shortestFill_.y, height() * share));
        // An upright bar grows from the bottom: at a height of 100, a fill of 25 starts at 75.
        skins.fill->setY(isAcross ? 0 : height() - skins.fill->height());
    }
}

} // namespace widgets
