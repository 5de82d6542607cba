#include "motion/effect_juggler.h"

#include "display/quad.h"
#include "support/control_stage.h"

using display::Property;

TEST(EffectJuggler, RepeatsItsSetsWhileTheTargetIsOnTheStage)
{
    ControlStage test;
    motion::EffectJuggler flash(0.5, { { { Property::alpha, 0 } }, { { Property::alpha, 0.4 } } });
    flash.setFirstValueDefault(true);
    flash.onPurgeFunc = [](display::Node& node) { node.setAlpha(1); };
    const auto first = std::make_shared<display::Quad>();
    const auto second = std::make_shared<display::Quad>();
    flash.setTarget(first.get());
    flash.advanceTime(0.25);
    EXPECT_EQ(first->alpha(), 1);
    test.stage.addChild(first);
    test.stage.addChild(second);
    flash.advanceTime(0);
    flash.advanceTime(0.25);
    EXPECT_DOUBLE_EQ(first->alpha(), 0.2);
    flash.advanceTime(0.35);
    EXPECT_NEAR(first->alpha(), 0.08, 1e-9);
    flash.setTarget(second.get());
    EXPECT_EQ(first->alpha(), 1);
    flash.setLoop(1);
    flash.advanceTime(0.1);
    flash.advanceTime(10);
    EXPECT_DOUBLE_EQ(second->alpha(), 0.4);
}
