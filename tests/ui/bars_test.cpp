#include "support/control_stage.h"
#include "ui/horizontal_bar.h"
#include "ui/scale_bar.h"

namespace {

std::shared_ptr<ui::ScaleBar> makeStars(ControlStage& stage)
{
    const auto picture = display::Texture::from(display::Picture(278, 100));
    const auto stars = std::make_shared<ui::ScaleBar>(0, 0.5, std::vector<double> { 43, 43, 53, 53, 43, 43 }, picture, picture);
    stage.stage.addChild(stars);
    return stars;
}

TEST(ScaleBar, ShowsWholeUnits)
{
    ControlStage stage;
    const auto stars = makeStars(stage);
    stars->setWidth(139);
    stage.advance(0.02);
    EXPECT_EQ(stars->height(), 50);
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
    stage.tap({ 1, 10 });
    EXPECT_EQ(stars->value(), 0.5);
    stage.tap({ 277, 10 });
    EXPECT_EQ(stars->value(), 3);
    EXPECT_GE(changes, 2);
}

} // namespace
