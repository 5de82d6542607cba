/*
 * Drives effects that move a node's properties through a queue of value sets, and checks the
 * values at chosen moments. An effect needs a target that is on the stage; until then, time passes
 * without changing it. One that gets its target through `setTarget` is moved here by calling
 * `advanceTime`, while one constructed with a target moves along with the test stage. The
 * callbacks append letters to a string or raise a counter, so their order and number can be
 * compared.
 */
#include "motion/effect_juggler.h"

#include "display/quad.h"
#include "support/control_stage.h"

using display::Property;

TEST(EffectJuggler, RepeatsItsSetsWhileTheTargetIsOnTheStage)
{
    ControlStage test;
    motion::QueuePropertyJuggler flash(0.5, { { { Property::alpha, 0 } }, { { Property::alpha, 0.4 } } });
    // With this the effect starts from the value of the last set, 0.4, and not from the node's own
    // alpha of 1. Halfway through the first set alpha is therefore 0.2.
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
    // This step crosses from one set into the next: 0.25 s finish the first, and the other 0.1 s
    // are a fifth of the way from 0 to 0.4, which is 0.08.
    flash.advanceTime(0.35);
    EXPECT_NEAR(first->alpha(), 0.08, 1e-9);
    flash.setTarget(second.get());
    // Changing the target runs `onPurgeFunc` on the old one, which undoes the half-finished flash.
    EXPECT_EQ(first->alpha(), 1);
    flash.setLoop(1);
    flash.advanceTime(0.1);
    flash.advanceTime(10);
    EXPECT_DOUBLE_EQ(second->alpha(), 0.4);
}

TEST(EffectJuggler, WithATargetItMovesByItselfAndTellsItsEnd)
{
    ControlStage test;
    const auto node = std::make_shared<display::Quad>();
    motion::QueuePropertyJuggler flash(*node, 0.5, motion::QueuePropertyJuggler::PROPERTIES_FLASH());
    // Without a number of loops there is no total to tell. Two loops make it 2 s, so one takes 1
    // s.
    EXPECT_THROW(flash.totalDuration(), std::logic_error);
    std::string told;
    flash.onStartFunc = [&] { told += "s"; };
    flash.onStartLoopFunc = [&] { told += "l"; };
    flash.onCompleteFunc = [&] { told += "e"; };
    flash.setLoop(2);
    EXPECT_EQ(flash.totalDuration(), 2);
    test.advance(1);
    EXPECT_EQ(told, "") << "the target is not on the stage";
    test.stage.addChild(node);
    test.advance(2.2);
    EXPECT_EQ(told, "slle");
    flash.setLoop(1);
    test.advance(1.2);
    EXPECT_EQ(told, "sllesle") << "`setLoop` starts the effect again";
    EXPECT_THROW(flash.setTarget(nullptr), std::logic_error) << "the effect was made with a target";
    // Once the effect no longer adds itself to the juggler, its target may be set again.
    flash.setAutoAddToJuggler(false);
    flash.setTarget(node.get());
}

TEST(EffectJuggler, TellsThatNoLoopIsLeftWhileTheLastOneRuns)
{
    ControlStage test;
    const auto node = std::make_shared<display::Quad>();
    test.stage.addChild(node);
    motion::QueuePropertyJuggler fade(1, { { { Property::alpha, 0 } } });
    fade.setTarget(node.get());
    fade.setLoop(1);
    int told = 0;
    fade.onCompleteFunc = [&] { ++told; };
    // The first step only starts the effect. The second already reports the end, since no further
    // loop follows, and alpha has covered half of its one second after the third.
    for (const int expected : { 0, 1, 1 }) {
        fade.advanceTime(0.25);
        EXPECT_EQ(told, expected);
    }
    EXPECT_DOUBLE_EQ(node->alpha(), 0.5);
}

TEST(EffectJuggler, RunsAtItsTimeScale)
{
    ControlStage test;
    using Sets = std::vector<motion::EffectJuggler::PropertySet>;
    motion::QueuePropertyJuggler slowed(0.5, Sets { { { Property::alpha, 0 } }, { { Property::alpha, 1 } } });
    motion::QueuePropertyJuggler slow(1, slowed.queueValues);
    // Half the speed makes sets of 0.5 s last 1 s, like those of `slow`. Steps of 0.3 s do not
    // divide that evenly, so both have to carry the rest into the next set in the same way.
    slowed.timeScale = 0.5;
    const auto left = std::make_shared<display::Quad>(), right = std::make_shared<display::Quad>();
    for (const auto& [flash, node] : { std::pair(&slowed, left), { &slow, right } }) {
        test.stage.addChild(node);
        flash->setTarget(node.get());
    }
    for (int i = 0; i < 12; ++i) {
        slowed.advanceTime(0.3);
        slow.advanceTime(0.3);
        EXPECT_NEAR(left->alpha(), right->alpha(), 1e-9);
    }
}

TEST(EffectJuggler, StepsWaitAndTellOfThemselves)
{
    ControlStage test;
    const auto node = std::make_shared<display::Quad>();
    test.stage.addChild(node);
    std::string told;
    motion::EffectJuggler::PropertySet step { { Property::pivot, 4 }, { Property::scale, 3 } };
    step.delay = 0.2;
    step.onStart = [&] { told += "s"; };
    step.onComplete = [&] { told += "e"; };
    motion::QueuePropertyJuggler grow(0.2, { step });
    grow.setTarget(node.get());
    grow.setLoop(1);
    // After 0.3 s the delay of 0.2 s is over and half of the movement is done, so the scale is 2
    // on its way from 1 to 3. `onStart` waits for the end of the delay.
    for (const auto& [seconds, size, heard] : { std::tuple(0.0, 1.0, ""), { 0.1, 1.0, "" }, { 0.2, 2.0, "s" }, { 0.1, 3.0, "se" } }) {
        grow.advanceTime(seconds);
        EXPECT_DOUBLE_EQ(node->scaleY(), size);
        EXPECT_EQ(told, heard);
    }
    EXPECT_EQ(node->pivotX(), 4);
}

TEST(EffectJuggler, ALoopWithoutSetsLastsAFrame)
{
    ControlStage test;
    const auto node = std::make_shared<display::Quad>();
    test.stage.addChild(node);
    motion::QueuePropertyJuggler fade(0.5, {});
    fade.setTarget(node.get());
    fade.setLoop(20);
    for (int frame = 0; frame < 5; ++frame)
        fade.advanceTime(1);
    EXPECT_EQ(fade.loop(), 15);
    fade.queueValues = { { { Property::alpha, 0 } } };
    fade.advanceTime(0.1);
    fade.advanceTime(0.25);
    EXPECT_EQ(fade.loop(), 14) << "the five seconds without sets do not shorten the next loop";
    // The sets given later are used from the next loop on: 0.35 s of 0.5 s take alpha from 1 down
    // to 0.3.
    EXPECT_NEAR(node->alpha(), 0.3, 1e-9);
}
