/*
 * Checks two kinds of bar: one whose layers are clipped in proportion to a maximum, and one that
 * shows a picture cut to whole units. The layers are read through the bar's child tree, which the
 * helper layer() walks. The first kind needs no stage: validate() brings its clips up to date
 * before they are read. The second kind sits on a ControlStage, which supplies the passing of time
 * and the taps.
 */
#include "display/quad.h"
#include "support/control_stage.h"
#include "ui/horizontal_bar.h"
#include "ui/scale_bar.h"

namespace {

std::shared_ptr<ui::ScaleBar> makeStars(ControlStage& stage)
{
    const auto picture = display::Texture::from(display::Picture(278, 100));
    // The six widths add up to 278, the width of the picture. Each stands for a step of 0.5, so
    // the values run from 0 to 3.
    const auto stars = std::make_shared<ui::ScaleBar>(0, 0.5, std::vector<double> { 43, 43, 53, 53, 43, 43 }, picture, picture);
    stage.stage.addChild(stars);
    return stars;
}

/// A layer of a bar by its number from the bottom: 0 maximum, 1 ceiling, 2 delay, 3 main.
const display::Container& layer(const ui::HorizontalBar& bar, std::size_t index)
{
    // The layers lie in the last child of the bar. Casting to a reference throws if the structure
    // differs, so a changed structure fails the test instead of yielding a wrong layer.
    const auto& foreground = dynamic_cast<const display::Container&>(bar.childAt(bar.numChildren() - 1));
    return dynamic_cast<const display::Container&>(foreground.childAt(index));
}

TEST(HorizontalBar, EachLayerIsAsLongAsItsNumber)
{
    // A padding of 2 on each side leaves 100 of the 104 pixels, so with the maximum of 100 a
    // length equals its number.
    const auto bar = ui::HorizontalBar::createQuadBar(104, 14, 2);
    const auto lengths = [&] {
        bar->validate();
        return std::vector { layer(*bar, 1).clip()->width, layer(*bar, 2).clip()->width, layer(*bar, 3).clip()->width };
    };
    bar->setCeiling(80);
    bar->setDelayValue(50);
    bar->setValue(25);
    EXPECT_EQ(lengths(), (std::vector<double> { 80, 50, 25 }));
    EXPECT_FALSE(layer(*bar, 0).clip());
    bar->setMaximum(200);
    EXPECT_EQ(lengths(), (std::vector<double> { 40, 25, 12.5 }));
    // A maximum of zero has to give empty layers, not a division by zero.
    bar->setMaximum(0);
    EXPECT_EQ(lengths(), (std::vector<double> { 0, 0, 0 }));
    EXPECT_EQ(dynamic_cast<const display::Quad&>(layer(*bar, 2).childAt(0)).color(), 0x990000u);
    EXPECT_EQ(layer(*ui::HorizontalBar::createCooldownOverlay(10, 10), 2).numChildren(), 0u);
}

TEST(HorizontalBar, FillsFromTheRightWhenItIsMirrored)
{
    const auto bar = ui::HorizontalBar::createQuadBar(110, 10, { 0, 10, 0, 0 }); // the padding lies on the right
    const auto bounds = [&] { return layer(*bar, 3).childAt(0).boundsIn(*bar); };
    // The bounds of a layer are the same whether it is mirrored or not, so the place of its origin
    // tells from which side it fills.
    const auto start = [&] { return layer(*bar, 3).matrixTo(*bar).apply(base::Point {}).x; };
    EXPECT_EQ(start(), 0);
    bar->setForegroundInvert();
    // The second call must change nothing: inverting sets a state and does not toggle it.
    bar->setForegroundInvert();
    EXPECT_EQ(start(), 100);
    EXPECT_EQ(bounds().x, 0);
    // Now the whole bar of 110 is mirrored, so the padding moves to the left and the fill runs
    // from 110 down to 10.
    bar->setBackgroundInvert();
    EXPECT_EQ(start(), 110);
    EXPECT_EQ(bounds().x, 10);
    EXPECT_EQ(bar->childAt(0).bounds(), (base::Rectangle { 0, 0, 110, 10 }));
    bar->setForegroundInvert(false);
    bar->setBackgroundInvert(false);
    EXPECT_EQ(start(), 0);
}

TEST(ScaleBar, ShowsWholeUnits)
{
    ControlStage stage;
    const auto stars = makeStars(stage);
    stars->setWidth(139);
    stage.advance(0.02);
    EXPECT_EQ(stars->height(), 50);
    // The bar is shown at half size: 1.5 covers three units, 43 + 43 + 53 = 139 picture pixels, or
    // 69.5 here. 1.9 falls back to the last full step, and 9 and -1 are held at the ends.
    const struct {
        double set, value, shown;
    } cases[] = { { 1.5, 1.5, 69.5 }, { 1.9, 1.5, 69.5 }, { 9, 3, 139 }, { -1, 0, 0 } };
    for (const auto& [set, value, shown] : cases) {
        stars->setValue(set);
        EXPECT_EQ(stars->value(), value);
        EXPECT_DOUBLE_EQ(stars->childAt(1).clip()->width, shown) << set;
    }
}

TEST(ScaleBar, TakesTheUnitUnderTheFinger)
{
    ControlStage stage;
    const auto stars = makeStars(stage);
    stage.advance(0.02);
    int changes = 0;
    const auto connection = stars->changed.connect([&] { ++changes; });
    stage.tap({ 100, 10 });
    EXPECT_EQ(changes, 0);
    stars->setInteraction(true);
    // A tap gives the value at the end of the unit it hits, so even x = 1 yields 0.5 and not 0.
    stage.tap({ 1, 10 });
    EXPECT_EQ(stars->value(), 0.5);
    stage.tap({ 277, 10 });
    EXPECT_EQ(stars->value(), 3);
    EXPECT_GE(changes, 2);
}

} // namespace
