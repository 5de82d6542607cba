/*
 * Keeps a count of hits and a countdown that each hit sets anew. A hit raises the count, shows the
 * counter if the combo is long enough, and then restarts the clock with a limit that depends on
 * the new count. When the clock runs out, the counter leaves the screen and the count goes back to
 * zero. The label and the bar follow the count and the clock through binders, so no method here
 * writes their texts or lengths.
 */
#include "scripts/combo.h"

#include "catalog/vantor_theme.h"
#include "display/node_number.h"
#include "level/script.h"
#include "motion/gfx_utils.h"
#include "scripts/hud.h"
#include "ui/gui_factories.h"
#include "values/binders.h"

#include <algorithm>

namespace scripts {

using display::Property;

namespace {

    constexpr std::uint32_t LONGEST = 10; // the longest time between two hits, in seconds
    // The lowest count for each look: 3 to 8 hits show the still badge, 9 to 15 the gold one, and
    // 16 or more the fire.
    constexpr int SHOWN_FROM = 3;
    constexpr int GOLD_FROM = 9;
    constexpr int FIRE_FROM = 16;

    std::shared_ptr<const display::Texture> texture(const char* name)
    {
        return ui::DefaultTheme::current().texture(name);
    }

    template <class Badge>
    std::shared_ptr<Badge> badge(std::shared_ptr<Badge> made)
    {
        made->setScale(0.6);
        made->setTouchable(false);
        return made;
    }

    /// The longer the combo, the sooner the next hit must follow.
    std::uint32_t secondsAfter(int hits)
    {
        // The whole-number division takes away one second for every six hits: 1 hit gives 5 + 30 /
        // 6 = 10, the same as LONGEST, 16 hits give 5 + 15 / 6 = 7, and from 26 hits on it stays
        // at 5. Without the max, very long combos would fall below 5.
        return 5 + std::max(0, 31 - hits) / 6;
    }

} // namespace

Combo::Combo(level::Script& script, Hud& hud)
    : clock_(script.timer(), { .seconds = LONGEST, .stepSize = -1, .autoStart = false })
    , label_(ui::createGUIButton({ .label = "x0", .style = { catalog::VantorTheme::FAKE_BUTTON_SKIN }, .isTouchable = false }))
    , bar_(ui::HorizontalBar::createQuadBar(100, 7, 2, 0x000000, { .bar = 0xFFD200 }))
    , still_(badge(std::make_shared<display::Image>(texture("ui/comboB0"))))
    , gold_(badge(std::make_shared<display::TextureClip>(
          std::vector { texture("ui/comboB1"), texture("ui/comboB1"), texture("ui/comboE"), texture("ui/comboE") })))
    , fire_(
          badge(std::make_shared<display::TextureClip>(std::vector { texture("ui/comboF0"), texture("ui/comboF1"), texture("ui/combo") })))
{
    label_->setHorizontalAlign(widgets::HorizontalAlign::right);
    label_->setVerticalAlign(widgets::VerticalAlign::bottom);
    label_->setIconPosition(widgets::IconPosition::leftBaseline);
    label_->setIconOffset(10, 9);
    label_->setSize(300, 20);
    bar_->setTouchable(false);
    for (display::Node* piece : pieces_)
        piece->setAlpha(0);
    hud.plane().addChild(label_);
    hud.plane().addChild(bar_);
    hud.plane().designer().alignMultiple({ label_.get(), bar_.get() }, { "combo" }, widgets::Direction::vertical,
        base::Border::RIGHT | base::Border::MIDDLE, 0, layout::Insets { 0, 30, 20, 0 });

    script.addPreCycle(counter_);
    script.addPreCycle(clock_);
    counter_.setPrefix("x");
    values::TextBinder::createButtonBinder(counter_, *label_);
    values::NumericBinder::createSingleSourceBinder(clock_, *bar_);
    clock_.onCountDownCompletedFunc = [this] {
        // This has to come before the reset, because hide() sends hits() along with burntOut;
        // afterwards the signal would carry 0.
        hide();
        counter_.setValue(0);
    };
}

base::Rectangle Combo::rect() const
{
    return { label_->x(), label_->y(), label_->width(), label_->height() };
}

void Combo::hit()
{
    counter_.setValue(counter_.value() + 1);
    if (hits() >= SHOWN_FROM)
        show();
    // The limit belongs to the count that includes this hit, so the counter must be raised first.
    clock_.setDefaultCounter(0, 0, secondsAfter(hits()));
    clock_.restart();
}

void Combo::prolong()
{
    // Adds 0.15 * 10 = 1.5 seconds, whatever limit the present length of the combo has set.
    clock_.setValue(clock_.value() + 0.15 * LONGEST);
}

void Combo::show()
{
    // Drops the tweens of an unfinished entrance or exit, which would otherwise go on pulling at
    // the same pivots and alphas.
    motion_.clear();
    // Only the hit that reaches the threshold plays the entrance. Later hits put the pieces
    // straight into their final pose, since the entrance may have been cut short or hide() may
    // have taken them away in the meantime.
    if (hits() == SHOWN_FROM) {
        double start = 0;
        for (display::Node* piece : pieces_) {
            // An earlier hide() leaves pivotX at -70, and the entrance itself moves only pivotY.
            piece->setPivotX(0);
            motion_.add(start,
                { .duration = 0.15,
                    .changes = { { .number = display::number(*piece, Property::pivotY), .to = 0, .from = -25 },
                        { .number = display::number(*piece, Property::alpha), .to = 1, .from = 0.2 } },
                    .ease = tween::bounceIn });
            start += 0.15;
        }
    } else {
        for (display::Node* piece : pieces_) {
            piece->setPivot({ 0, 0 });
            piece->setAlpha(1);
        }
        motion::shakeDisplayObject(shake_, *label_, 3, 5, 5);
    }
    showBadge();
}

void Combo::showBadge()
{
    // The tests go from long to short, because 16 hits would pass the gold test too.
    if (hits() >= FIRE_FROM) {
        setBadge(fire_);
        burnt();
    } else if (hits() >= GOLD_FROM) {
        setBadge(gold_);
        glowed();
    } else {
        setBadge(still_);
    }
}

void Combo::setBadge(const std::shared_ptr<display::Image>& badge)
{
    animate(badge.get());
    label_->setDefaultIcon(badge);
}

void Combo::animate(const display::Image* badge)
{
    // Being in the juggler is also what isBurning() reads, so this loop decides whether the combo
    // counts as burning. The still badge matches neither clip and therefore stops both.
    for (const auto& clip : { gold_, fire_ }) {
        if (clip.get() == badge)
            tween::mainJuggler().add(*clip);
        else
            tween::mainJuggler().remove(*clip);
    }
}

void Combo::hide()
{
    // Must be read before animate(nullptr), which takes fire_ out of the juggler. For the same
    // reason a second hide() without a burning hit in between does not send burntOut again.
    const bool wasBurning = isBurning();
    animate(nullptr); // the badge stays as it is while the counter disappears
    if (wasBurning)
        burntOut(hits());
    motion_.clear();
    double start = 0;
    for (display::Node* piece : pieces_) {
        motion_.add(start,
            { .duration = 0.15,
                .changes = { { display::number(*piece, Property::pivotX), -70 }, { display::number(*piece, Property::alpha), 0 } },
                .ease = tween::linear });
        start += 0.15;
    }
}

} // namespace scripts
