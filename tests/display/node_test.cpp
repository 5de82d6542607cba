/*
 * Builds small trees of real nodes and asks them for bounds, hits, parents and signals. Free nodes
 * are enough for geometry and parent links; the tests that need stage coordinates, stage signals
 * or running tweens build a TestStage. Children are held by shared pointers, so a reference taken
 * from `addChild` is good as long as some owner remains.
 */
#include "display/node_number.h"
#include "display/quad.h"
#include "support/test_stage.h"
#include "tween/timeline.h"

#include <numbers>

using namespace display;

namespace {

std::shared_ptr<Quad> quad(double width, double height, double x = 0, double y = 0)
{
    auto node = std::make_shared<Quad>(width, height);
    node->setPosition(x, y);
    return node;
}

// Turning goes through sines and cosines, so the sides may miss their round values by a tiny
// amount.
void expectNear(const base::Rectangle& box, const base::Rectangle& expected)
{
    EXPECT_NEAR(box.x, expected.x, 1e-9);
    EXPECT_NEAR(box.y, expected.y, 1e-9);
    EXPECT_NEAR(box.width, expected.width, 1e-9);
    EXPECT_NEAR(box.height, expected.height, 1e-9);
}

} // namespace

TEST(Node, TurnsAndScalesAboutItsPivot)
{
    Quad node(10, 4);
    node.setPosition(100, 50);
    node.setPivot({ 10, 4 });
    // The pivot, not the top left corner, lies at the position: 100 - 10 = 90 and 50 - 4 = 46.
    expectNear(node.bounds(), { 90, 46, 10, 4 });
    node.setScaleX(-2);
    // Mirrored and doubled, the 10 units left of the pivot become 20 to its right.
    expectNear(node.bounds(), { 100, 46, 20, 4 });
    node.setRotation(std::numbers::pi / 2); // clockwise: what lay above the pivot lies to its right
    // The 20 units across now run down from 50, and the 4 above run right from 100.
    expectNear(node.bounds(), { 100, 50, 4, 20 });
}

TEST(Node, SizeSetsTheScaleAndKeepsMirroring)
{
    Quad node(10, 4);
    node.setScaleX(-1);
    node.setWidth(25);
    node.setHeight(2);
    // 25 / 10 gives the amount, the scale from before gives the sign.
    EXPECT_DOUBLE_EQ(node.scaleX(), -2.5);
    EXPECT_DOUBLE_EQ(node.height(), 2);
    node.setScaleX(0);
    // At scale 0 the node has no width, so the new scale cannot be found by dividing by the
    // current width.
    node.setWidth(10);
    EXPECT_DOUBLE_EQ(node.width(), 10);
}

TEST(Node, BoundsAndPointsCrossSpaces)
{
    TestStage test;
    auto& left = test.stage.addChild(std::make_shared<Container>());
    auto& right = test.stage.addChild(std::make_shared<Container>());
    left.setPosition(10, 10);
    left.setScale(2);
    right.setPosition(100, 0);
    auto& node = left.addChild(quad(5, 5, 1, 2));
    // Out through `left`: 10 + 2 * 1 = 12 and 10 + 2 * 2 = 14. From there into `right`: 12 - 100 =
    // -88.
    expectNear(node.boundsIn(test.stage), { 12, 14, 10, 10 });
    expectNear(node.boundsIn(right), { -88, 14, 10, 10 });
    EXPECT_EQ(node.localToStage({ 1, 1 }), (base::Point { 14, 16 }));
    EXPECT_EQ(node.stageToLocal({ 14, 16 }), (base::Point { 1, 1 }));
}

TEST(Container, ChildLeavesItsOldParentFirst)
{
    Container first, second;
    auto child = quad(1, 1);
    first.addChild(child);
    second.addChild(quad(1, 1));
    second.addChildAt(child, 0);
    EXPECT_EQ(first.numChildren(), 0u);
    EXPECT_EQ(second.indexOf(*child), 0u);
    second.addChild(child); // adding a child again moves it to the top
    EXPECT_EQ(second.numChildren(), 2u);
    EXPECT_EQ(second.indexOf(*child), 1u);

    auto inner = std::make_shared<Container>();
    second.addChild(inner);
    auto outer = std::make_shared<Container>();
    inner->addChild(outer);
    // `outer` already lies inside `inner`; the reverse as well would close a ring of parents.
    EXPECT_THROW(outer->addChild(inner), std::invalid_argument);
}

TEST(Container, TellsOfTheStageParentsFirst)
{
    TestStage test;
    std::string told;
    auto box = std::make_shared<Container>();
    auto first = quad(1, 1), second = quad(1, 1);
    box->addChild(first);
    box->addChild(second);
    const auto a = box->addedToStage.connect([&] { told += "box "; });
    const auto b = first->addedToStage.connect([&] { told += "first "; second->removeFromParent(); });
    const auto c = second->addedToStage.connect([&] { told += "second "; });
    // The box has already lost its stage by the time this is told.
    const auto d = box->removedFromStage.connect([&] { told += box->stage() ? "still there" : "gone"; });
    test.stage.addChild(box);
    EXPECT_EQ(told, "box first "); // `second` was removed before it could be told
    // The box is on the stage by now, so `second` is told at once, and the others are not told
    // again.
    box->addChild(second);
    EXPECT_EQ(told, "box first second ");
    test.stage.removeChildren();
    EXPECT_EQ(told, "box first second gone");
}

TEST(Container, OthersMayKeepItsChildren)
{
    auto child = quad(1, 1);
    {
        Container box;
        box.addChild(child);
    }
    // The child outlives its box and must not point back to it.
    EXPECT_EQ(child->parent(), nullptr);
}

TEST(HitTest, TopmostTouchableNode)
{
    TestStage test;
    auto& below = test.stage.addChild(quad(100, 100));
    auto& box = test.stage.addChild(std::make_shared<Container>());
    auto& above = box.addChild(quad(50, 50, 10, 10));
    // The point lies in both quads: `above` covers 10 to 60 and was added later, so it comes first
    // until something rules it out.
    const auto hit = [&] { return test.stage.hitTest({ 30, 30 }); };

    above.setAlpha(0);
    EXPECT_EQ(hit(), &above) << "a transparent node still takes touches";
    box.setTouchable(false);
    EXPECT_EQ(hit(), &below);
    box.setTouchable(true);
    box.setVisible(false);
    EXPECT_EQ(hit(), &below);
    box.setVisible(true);
    // The clip ends at 20, short of the point at 30: what is cut away takes no touches.
    box.setClip(base::Rectangle { 0, 0, 20, 20 });
    EXPECT_EQ(hit(), &below);
    box.setClip({});
    above.setScale(0);
    EXPECT_EQ(hit(), &below);
}

TEST(Property, NodesRefuseWhatTheyLack)
{
    Quad node;
    EXPECT_TRUE(node.setProperty(Property::scale, 2.0));
    EXPECT_EQ(node.scaleY(), 2);
    // A colour passes through a property as a double; a new quad is white.
    EXPECT_EQ(std::get<double>(*node.property(Property::color)), 0xFFFFFF);
    EXPECT_FALSE(node.setProperty(Property::text, std::string("x")));
    EXPECT_FALSE(node.property(Property::text));
}

TEST(Property, TweensMoveNodesAndLetGoOfThem)
{
    TestStage test;
    auto node = quad(1, 1);
    tween::play({ .duration = 1, .changes = { { number(*node, Property::x), 10 } }, .ease = tween::linear }).keep();
    test.advance(0.5);
    EXPECT_NEAR(node->x(), 5, 0.3);
    // No owner is left here while the tween still has half its time to run, so its next step has
    // to cope with a node that is gone.
    node.reset();
    test.advance(1);
}
