/*
 * Checks the building blocks from which frames are put together: single layers, named groups of
 * layers, nodes that move their leaves, and the hazards and shots made with them. The common
 * thread is the start placement, from which relative changes are counted and to which `reset`
 * returns.
 */
#include "base/border.h"
#include "frames/hazard/pierce_frame.h"
#include "frames/multi_layer_frame.h"
#include "frames/node_layer_frame.h"
#include "frames/settings.h"
#include "frames/shot/shot_frames.h"
#include "rules/teams.h"

#include <gtest/gtest.h>

namespace frames {

TEST(SingleLayerFrame, PosesCountFromItsStart)
{
    SingleLayerFrame layer(shotSetting(), { .x = 16, .y = -17, .rotation = 1, .scaleX = 2 });
    layer.setRelativeCoordination(0, 2, 1);
    // Counted from the start at -17, and not from the -15 of the call before, y becomes -16. The
    // rotation that is left out adds nothing, so it is back at the start's 1.
    layer.setRelativeCoordination(0, 1);
    EXPECT_EQ(layer.y(), -16);
    EXPECT_EQ(layer.rotation(), 1);
    // A relative scale is added and not multiplied: 2 + 1 = 3.
    layer.setRelativeScale(1, 1);
    EXPECT_EQ(layer.scaleX(), 3);
    layer.setStartCoordination({ .x = 5 });
    EXPECT_EQ(layer.x(), 16) << "it does not move yet";
    layer.reset();
    EXPECT_EQ(layer.x(), 5);
    // The new start replaces the whole placement, so the scale it doesn't name falls back to 1
    // instead of keeping the old 2.
    EXPECT_EQ(layer.scaleX(), 1);
}

TEST(SingleLayerFrame, IsAsLargeAsItsSheetWithoutAPicture)
{
    SingleLayerFrame layer(FrameParser::get("statue", "body-center"));
    EXPECT_EQ(layer.texture()->width(), 320);
    EXPECT_FALSE(layer.texture()->page());
    // The shared empty texture still counts as a texture here; it takes a null one to make the
    // layer empty.
    layer.setTexture(FrameParser::EMPTY());
    EXPECT_FALSE(layer.isEmptyTexture());
    layer.setTexture(nullptr);
    EXPECT_TRUE(layer.isEmptyTexture());
}

TEST(MultiLayerFrame, ClonesLayersByTheirNames)
{
    MultiLayerFrame frame(shotSetting());
    frame.addLayer("leg", std::make_shared<SingleLayerFrame>(shotSetting(), Placement { .x = 3 }));
    auto& head = frame.addLayer("head", std::make_shared<SingleLayerFrame>(shotSetting()));
    head.setSprite("shot.psd/shot/acid");
    EXPECT_THROW(frame.addLayer("leg", std::make_shared<SingleLayerFrame>(shotSetting())), std::logic_error);
    EXPECT_EQ(frame.layers().size(), 2u);

    auto other = std::make_shared<MultiLayerFrame>(shotSetting());
    const auto& leg = other->addLayer("leg", std::make_shared<SingleLayerFrame>(shotSetting()));
    // Cloning writes into `other`: its own "leg" takes over the place, and the "head" it lacks is
    // added, which makes two layers.
    frame.clone(other);
    EXPECT_EQ(other->layers().size(), 2u);
    EXPECT_EQ(leg.x(), 3);
    EXPECT_EQ(other->layerNamed("head")->sprite(), head.sprite());
    other->reset();
    EXPECT_EQ(leg.x(), 0) << "`clone` does not copy the start, to which `reset` returns";

    // Null entries in the list are skipped. The leg moves from its start at 3 to 4.
    MultiLayerFrame::setRelativeCoordination({ frame.layers()[0].get(), nullptr, &head }, 1, 2);
    EXPECT_EQ(frame.layers()[0]->x(), 4);
    EXPECT_EQ(head.y(), 2);
}

TEST(NodeLayerFrame, LeavesFollowWhatTheyAskedFor)
{
    NodeLayerFrame node(shotSetting());
    const auto plain = std::make_shared<SingleLayerFrame>(shotSetting());
    const auto turning = std::make_shared<SingleLayerFrame>(shotSetting());
    // A leaf added without options follows the position alone; rotation and scale have to be asked
    // for, as the next call does.
    node.addLeaf(*plain);
    node.addLeaves({ turning.get() }, { .scale = true, .rotation = true });
    node.setRelativeCoordination(3, 4, 1);
    node.setAbsoluteScale(2, 2);
    EXPECT_EQ(plain->y(), 4);
    EXPECT_EQ(plain->rotation(), 0);
    EXPECT_EQ(turning->x(), 3);
    EXPECT_EQ(turning->rotation(), 1);
    EXPECT_EQ(turning->scaleX(), 2);
    plain->setX(50);
    node.setX(3);
    EXPECT_EQ(plain->x(), 50) << "the node was at 3 already, so it moves no leaf";
}

TEST(PierceFrame, StandsOnTheFirstOfItsSides)
{
    using base::Border;
    // With several sides set, one is chosen: TOP | LEFT gives the top spikes. With no side there
    // is no sprite, and both colliders shrink to a single unit.
    const struct {
        std::uint32_t type;
        catalog::Sprite out;
        base::Rectangle area, trigger;
    } cases[] = {
        { Border::TOP | Border::LEFT, "hazard.psd/pierce/top", { -30, -31, 63, 15 }, { 0, 0, 1, 1 } },
        { Border::BOTTOM, "hazard.psd/pierce/bottom", { -30, 15, 63, 15 }, { -29, 22, 60, 8 } },
        { 0, {}, { 0, 0, 1, 1 }, { 0, 0, 1, 1 } },
    };
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.type);
        HiddenPierceFrame thorns(rules::TEAM_STATIC_OBJECT, expected.type);
        EXPECT_EQ(thorns.collider()->shape(), expected.area);
        EXPECT_EQ(thorns.triggerCollider()->shape(), expected.trigger);
        thorns.anim3();
        EXPECT_EQ(thorns.sprite(), expected.out);
    }
}

TEST(ShotFrames, APotionIsHarmlessButLands)
{
    const PoisonPortionFrame potion(rules::TEAM_ENEMY, { .x = 7 });
    // It has no collider to hurt anyone with, so callers must expect null here, while the one for
    // the ground is still present.
    EXPECT_EQ(potion.collider(), nullptr);
    EXPECT_EQ(potion.groundCollider()->shape(), (base::Rectangle { -13, -11, 29, 18 }));
    EXPECT_EQ(potion.x(), 7);
}

} // namespace frames
