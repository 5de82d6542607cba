/*
 * Moves small quads on a test stage with batches of tweens, and checks where they are and what was
 * reported at given times. A batch applies its starting values at once, waits for its delay and
 * then runs its tweens one after another or side by side. It can be started directly, built first
 * and changed before `play`, or kept in a set that holds both the coming and the going. The rest
 * covers colour tweens through a dummy, messages that remove their own nodes, and random colours.
 */
#include "display/image.h"
#include "motion/gfx_utils.h"
#include "motion/tween_dummy.h"
#include "motion/tween_info_set.h"
#include "motion/tween_message.h"
#include "support/control_stage.h"

using display::Property;
using namespace motion;

namespace {

// `byNow` counts from where the node is at that moment. A node at 100 is put at 50 by this
// description, and `TO` then brings it back to 100.
const TweenInfo FROM { { { Property::alpha, 0 }, { Property::x, byNow(-50) } } };
const TweenInfo TO { { { Property::alpha, 1 }, { Property::x, byNow(50) } } };

Nodes makeNodes(ControlStage& test, int count)
{
    Nodes nodes;
    for (int i = 0; i < count; ++i) {
        nodes.push_back(std::make_shared<display::Quad>(10, 10));
        nodes.back()->setX(100);
        test.stage.addChild(nodes.back());
    }
    return nodes;
}

} // namespace

TEST(Tweens, ASequenceMovesOneAfterAnotherAndIsTouchedWhereOneArrived)
{
    ControlStage test;
    const Nodes nodes = makeNodes(test, 3);
    std::string told;
    Batch batch { .type = Batch::Type::sequence, .duration = 0.2, .delay = 0.2 };
    // Only the first node gets letters, a small one for its start and a capital for its arrival.
    // The others leave a dot and a comma.
    batch.progress.onStart = [&](display::Node& node) { told += node.shared_from_this() == nodes[0] ? "a" : "."; };
    batch.progress.onComplete = [&](display::Node& node) { told += node.shared_from_this() == nodes[0] ? "A" : ","; };
    const auto running = batchFromTo(nodes, batch, FROM, TO);
    for (const auto& node : nodes) {
        EXPECT_EQ(node->x(), 50);
        EXPECT_FALSE(node->isTouchable());
    }
    // After the delay of 0.2 s the tweens take 0.2 s one by one. At 0.5 s the first has arrived
    // and the second is halfway, hence "aA.".
    test.advance(0.5);
    EXPECT_EQ(nodes[0]->x(), 100);
    EXPECT_TRUE(nodes[0]->isTouchable());
    EXPECT_FALSE(nodes[1]->isTouchable());
    EXPECT_EQ(told, "aA.");
    test.advance(0.5);
    EXPECT_EQ(nodes[2]->alpha(), 1);
    EXPECT_TRUE(nodes[2]->isTouchable());
}

TEST(Tweens, ABatchCanBeChangedBeforeItPlays)
{
    ControlStage test;
    const Nodes nodes = makeNodes(test, 3);
    // A sequence is one chain, so its three tweens add up to 0.45 s. A normal batch has a chain
    // for each node and lasts as long as one tween, 0.15 s. The start type makes no chains, so
    // there is nothing to time. The delay of 0.2 s is counted once, and only on request.
    const struct {
        Batch::Type type;
        std::size_t numChains;
        double time, timeWithDelay;
    } cases[] = { { Batch::Type::sequence, 1, 0.45, 0.65 }, { Batch::Type::normal, 3, 0.15, 0.35 }, { Batch::Type::start, 0, 0, 0 } };
    for (const auto& expected : cases) {
        BatchOutputs outputs = makeBatch(nodes, { .type = expected.type, .duration = 0.15, .delay = 0.2 }, FROM, TO);
        ASSERT_EQ(outputs.size(), expected.numChains);
        EXPECT_DOUBLE_EQ(getAllTotalTimeFromBatch(expected.type, outputs), expected.time);
        EXPECT_DOUBLE_EQ(getAllTotalTimeFromBatch(expected.type, outputs, IncludeDelay::yes), expected.timeWithDelay);
        int repeats = 0;
        bool hasArrived = false;
        // A count of 2 means one repeat for each of the three tweens. The sequence then needs 0.2
        // + 3 × 0.3 = 1.1 s, which fits into the 1.2 s below. Changes like these go in before
        // `play` takes the outputs.
        forEachTweenProgress(nodes, outputs, { .onRepeat = [&](display::Node&) { ++repeats; }, .count = 2 });
        if (!outputs.empty())
            getLastTween(outputs.back()).onComplete = [&] { hasArrived = true; };
        const auto running = play(std::move(outputs));
        test.advance(1.2);
        EXPECT_EQ(repeats, expected.numChains > 0 ? 3 : 0);
        EXPECT_EQ(hasArrived, expected.numChains > 0);
    }
    // With a single set of values there is nothing to move towards: no tween comes back, and the
    // values are applied at once.
    EXPECT_FALSE(fromVarsToVars(*nodes[0], 1, tween::linear, Values { { Property::x, 7 } }));
    EXPECT_EQ(nodes[0]->x(), 7);
}

TEST(Tweens, ASetComesAndGoes)
{
    ControlStage test;
    const Nodes nodes = makeNodes(test, 2);
    TweenInfoSet set(FROM, TO, TweenInfo { { { Property::alpha, 0 } } });
    EXPECT_EQ(set.applyStartBatch(), 0) << "it has no nodes yet";
    // The batch's own delay belongs to the coming, 0.2 + 2 × 0.15 = 0.5 s. The last argument
    // delays the going, 0.1 + 2 × 0.15 = 0.4 s.
    set.setBatchDetails(nodes, { .type = Batch::Type::sequence, .duration = 0.15, .delay = 0.2 }, 0.1);
    EXPECT_DOUBLE_EQ(set.applyStartBatch(), 0.5);
    test.advance(0.6);
    EXPECT_EQ(nodes[1]->x(), 100);
    EXPECT_DOUBLE_EQ(set.applyEndBatch(), 0.4);
    test.advance(0.5);
    EXPECT_EQ(nodes[1]->alpha(), 0);
    set.applyImmediately({ { { Property::alpha, 0.5 }, { Property::color, 1 }, { Property::text, 3 } } });
    EXPECT_EQ(nodes[0]->alpha(), 0.5);
}

TEST(Tweens, DescriptionsOverrideEachOtherAndNameWhatIsMissing)
{
    EXPECT_EQ(TO.clone({ { Property::alpha, 0.5 } }).vars, (Values { { Property::alpha, 0.5 }, { Property::x, byNow(50) } }));
    display::Image image(nullptr, 1, 1);
    try {
        applyProperties(image, { { Property::maximum, 1 } });
        // Reached only if nothing was thrown.
        FAIL();
    } catch (const std::invalid_argument& error) {
        EXPECT_STREQ(error.what(), "[Quarn] Need an object with property maximum.");
    }
}

TEST(Tweens, ADummyRecoloursAQuadButForItsFixedCorners)
{
    const auto quad = std::make_shared<display::Quad>(1, 1, 0x102030);
    // The optional lets the dummy be destroyed below while the timeline still holds a tween of it.
    std::optional<TweenDummy> made(quad);
    TweenDummy& dummy = *made;
    EXPECT_EQ(dummy.channel(TweenDummy::green), 0x20);
    // Only the second corner gets a colour of its own. `setColor` passes it over from then on and
    // recolours the others.
    dummy.setVertexColor({ { {}, 0xFF0000, {}, {} } });
    dummy.setColor(0x00FF00);
    EXPECT_EQ(quad->cornerColor(display::Quad::topLeft), 0x00FF00u);
    EXPECT_EQ(quad->cornerColor(display::Quad::topRight), 0xFF0000u);
    // A channel stops at 255, so 300 does not spill into green: 0x00FF00 becomes 0x00FFFF.
    dummy.setChannelOf(display::Quad::bottomLeft, TweenDummy::blue, 300);
    EXPECT_EQ(quad->cornerColor(display::Quad::bottomLeft), 0x00FFFFu);

    const TestStage stage;
    tween::Timeline timeline;
    timeline.append(tweenColor(dummy, 1, 0x0000FF));
    timeline.advanceTime(2);
    EXPECT_EQ(dummy.color(), 0x0000FFu);
    timeline.append(tweenColor(dummy, 1, 0x00FF00));
    // A tenth of the way is not yet green. Had the tween gone on without its dummy, the quad would
    // be green after the next step.
    timeline.advanceTime(0.1);
    made.reset();
    timeline.advanceTime(1); // the tween has nothing left to change
    EXPECT_NE(quad->color(), 0x00FF00u);
}

TEST(TweenMessage, CountsDownAndTakesEachMessageAway)
{
    ControlStage test(480, 320);
    Nodes numbers = makeNodes(test, 3);
    const auto message = std::make_shared<TweenMessage>(numbers);
    test.stage.addChild(message);
    bool isOver = false;
    message->alignChildrenPivots();
    EXPECT_EQ(numbers[0]->pivotX(), 5);
    // Each number gets 1 s. At 0.9 s the first one is still near the middle of the 320 high stage,
    // at 1.1 s it has been removed, and after 3.1 s all three are gone.
    message->show(1, { .onComplete = [&] { isOver = true; } });
    EXPECT_EQ(message->numChildren(), 3u);
    test.advance(0.9);
    EXPECT_NEAR(numbers[0]->y(), 160, 1);
    test.advance(0.2);
    EXPECT_EQ(message->numChildren(), 2u);
    EXPECT_FALSE(isOver);
    test.advance(2);
    EXPECT_EQ(message->numChildren(), 0u);
    EXPECT_TRUE(isOver);
}

TEST(TweenMessage, ShowsMayOverlap)
{
    ControlStage test(480, 320);
    const Nodes nodes = makeNodes(test, 2);
    const auto message = std::make_shared<TweenMessage>();
    test.stage.addChild(message);
    message->showCustom({ nodes[0] }, 0.25, { .delayRemove = 1 });
    test.advance(0.5);
    message->showCustom({ nodes[1] }, 0.25, { .delayRemove = 1 });
    // The first show is now 1.4 s old and has removed its node. The second is 0.9 s old and keeps
    // its own, so the end of one show must not clear the other.
    test.advance(0.9);
    EXPECT_EQ(message->numChildren(), 1u);
    test.advance(0.5);
    EXPECT_EQ(message->numChildren(), 0u);
}

TEST(Effects, ColoursLieBetweenTheTwoChannels)
{
    for (int i = 0; i < 50; ++i) {
        const std::uint32_t color = getRandomColor(0xFF7F00, 0xFF0000);
        // Red and blue are equal in both colours and have to stay exact. Only green varies, from 0
        // up to but not including 0x7F.
        EXPECT_EQ(color & 0xFF00FF, 0xFF0000u);
        EXPECT_LT(color >> 8 & 0xFF, 0x7Fu);
    }
}
