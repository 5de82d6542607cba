/*
 * Sends touches to a stage and compares what the listening nodes write into `told`. The fixture
 * lays two quads side by side in a box, `left` up to x = 100 and `right` up to 200. A listener
 * adds its name and the phase, with a "!" if the touch was cancelled. `take` hands over the text
 * and empties it, so a check sees just what happened since the last one.
 */
#include "display/quad.h"
#include "support/test_stage.h"

using namespace display;

namespace {

// The value of the phase is the index, so the names must stay in the order of TouchPhase.
const char* nameOf(TouchPhase phase)
{
    static constexpr const char* NAMES[] = { "hover", "began", "moved", "stationary", "ended" };
    return NAMES[static_cast<int>(phase)];
}

// Members are built in this order, the references from those above them, and destroyed in reverse:
// `listening` goes first, while the nodes and `told` still exist.
struct Touching : testing::Test {
    TestStage test;
    Stage& stage = test.stage;
    Container& box = stage.addChild(std::make_shared<Container>());
    Quad& left = box.addChild(std::make_shared<Quad>(100, 100));
    Quad& right = box.addChild(std::make_shared<Quad>(100, 100));
    std::string told;
    std::vector<base::Connection> listening;

    Touching()
    {
        right.setX(100);
        listen(left, "left");
        listen(right, "right");
    }

    void listen(Node& node, const std::string& name)
    {
        // `name` is copied because the caller's string may be a temporary. "none" means that the
        // event holds no touch on this node.
        listening.push_back(node.touched.connect([this, &node, name](TouchEvent& event) {
            const Touch* touch = event.touchOn(node);
            told += name + ":" + (touch ? nameOf(touch->phase) : "none") + (touch && touch->isCancelled ? "! " : " ");
        }));
    }
    std::string take() { return std::exchange(told, ""); }
};

} // namespace

TEST_F(Touching, BelongsToTheNodeWhereItBegan)
{
    stage.touch(1, TouchPhase::began, { 50, 50 });
    // This point lies over `right`, but the touch stays with `left`.
    stage.touch(1, TouchPhase::moved, { 150, 50 });
    EXPECT_EQ(take(), "left:began left:moved ");
    test.advance(0.04);
    EXPECT_EQ(take(), "left:stationary ") << "in a frame without a movement";
    stage.touch(1, TouchPhase::ended, { 150, 50 });
    // An ended touch must not be told as stationary in the next frame.
    test.advance(0.04);
    EXPECT_EQ(take(), "left:ended ");
}

TEST_F(Touching, ParentsHearOfItUnlessStopped)
{
    listen(box, "box");
    // The listener of the box was connected before this one and still hears the touch; the stop
    // keeps it from the stage.
    const auto stopping = box.touched.connect([](TouchEvent& event) { event.stop(); });
    listen(stage, "stage");
    stage.touch(1, TouchPhase::began, { 50, 50 });
    EXPECT_EQ(take(), "left:began box:began ");
    stage.touch(2, TouchPhase::began, { 300, 300 });
    EXPECT_EQ(take(), "stage:stationary ") << "`touchOn` returns the older touch, which has not moved";
}

TEST_F(Touching, MouseLeavesANode)
{
    stage.touch(0, TouchPhase::hover, { 50, 50 });
    stage.touch(0, TouchPhase::hover, { 150, 50 });
    // The node that is left is told before the one that is entered.
    EXPECT_EQ(take(), "left:hover left:none right:hover ");
    stage.endHover();
    EXPECT_EQ(take(), "right:none ");
    EXPECT_TRUE(stage.touches().empty());
}

TEST_F(Touching, CancelledTouchesEndOnce)
{
    stage.touch(1, TouchPhase::began, { 50, 50 });
    stage.touch(2, TouchPhase::began, { 150, 50 });
    take();
    stage.cancelTouches();
    // Both touches are over for the nodes, so late input under the same number is not told.
    stage.touch(1, TouchPhase::moved, { 60, 50 });
    stage.touch(1, TouchPhase::ended, { 60, 50 });
    EXPECT_EQ(take(), "left:ended! right:ended! ");
}

TEST_F(Touching, EndsWithWhatItTouches)
{
    stage.touch(1, TouchPhase::began, { 50, 50 });
    box.setTouchable(false); // as a box does when it closes
    take();
    stage.touch(1, TouchPhase::ended, { 50, 50 });
    stage.touch(1, TouchPhase::ended, { 50, 50 });
    EXPECT_EQ(take(), "left:ended! ");
}

TEST_F(Touching, ScrollingTakesATouchOver)
{
    listen(box, "box");
    stage.touch(1, TouchPhase::began, { 50, 50 });
    take();
    stage.captureTouch(1, box);
    // The box listens too, but the end of the touch that it takes over is told to `left` alone.
    EXPECT_EQ(take(), "left:ended! ");
    stage.touch(1, TouchPhase::ended, { 60, 50 });
    EXPECT_EQ(take(), "box:ended ");
}

TEST_F(Touching, IsTakenUpAgainWhereItBegan)
{
    stage.touch(1, TouchPhase::began, { 50, 50 });
    stage.freeTouches(); // as when a box opens
    stage.touch(1, TouchPhase::moved, { 150, 50 });
    EXPECT_EQ(take(), "left:began left:ended! ");
    // The finger is over `right` by now, but the touch began on `left`, so only that node can take
    // it up.
    stage.takeUpTouches(right);
    EXPECT_EQ(take(), "");
    stage.takeUpTouches(left);
    stage.touch(1, TouchPhase::ended, { 150, 50 });
    EXPECT_EQ(take(), "left:ended ");
}

TEST_F(Touching, NodeMayVanishWhileTouched)
{
    // The box holds the shared pointers to both quads, so `left` may lose its owner in the middle
    // of its own signal. Neither reference may be used afterwards.
    const auto removing = left.touched.connect([this](TouchEvent&) { box.removeChildren(); });
    stage.touch(1, TouchPhase::began, { 50, 50 });
    stage.touch(1, TouchPhase::ended, { 50, 50 });
    EXPECT_EQ(take(), "left:began ");
}

TEST(Stage, StaysWholeAndCentredOnItsTarget)
{
    Stage stage(640, 360);
    stage.setTargetSize(1280, 1000);
    // The smaller ratio counts: 1280 / 640 = 2, not 1000 / 360. The stage is then 720 pixels high,
    // which leaves (1000 - 720) / 2 = 140 above it.
    EXPECT_EQ(stage.pixelsPerUnit(), 2);
    EXPECT_EQ(stage.pixelToStage({ 640, 140 }), (base::Point { 320, 0 }));
}
