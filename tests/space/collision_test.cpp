/*
 * Tests collisions from the bottom up: overlap arithmetic, sloped tiles, the placing of colliders
 * by their owner, the tree and grid planes that find pairs, and the interactions that a meeting
 * sets off. Things play the game objects and note their reactions in the shared list told, which
 * takeTold reads and empties; tests that compare notes drop leftovers first. The usual order is to
 * move a place, update its colliders, and then update the plane or call meet directly. A
 * disturbance runs inside the reactions and has to be cleared before the objects it refers to are
 * gone.
 */
#include "base/log.h"
#include "display/null_painter.h"
#include "display/stage.h"
#include "space/collide_check.h"
#include "space/collider_collection.h"
#include "space/coordination.h"
#include "space/game_object.h"
#include "space/interaction.h"
#include "space/quad_tree_plane.h"
#include "space/static_grid_plane.h"
#include "space/terrain_collider.h"
#include "space/terrain_unmove_interaction.h"
#include "space/unmove_interaction.h"

#include <functional>
#include <random>

using namespace space;
using base::Rectangle;

namespace {

std::vector<std::string> told;
std::function<void()> disturbance; // called in each reaction

/// An object that notes who reacted to whom.
struct Thing : IGameObject {
    Thing(std::string name, double x, double y, std::uint32_t team = 1, double width = 10, double height = 10)
        : name(std::move(name))
        , place(x, y)
        , colliders(*collection)
        , bodyHolder(std::make_shared<RectCollider>(team, width, height))
        , body(colliders.add(bodyHolder))
    {
        // Lets the reactions of these colliders arrive at reactToInteraction below.
        colliders.setOwner(this);
    }

    void reactToInteraction(const Contact& contact) override
    {
        // A note such as b <a says that b reacts to a and that the overlap is on b's left. The
        // cast throws if the source is not a Thing.
        told.push_back(name + (contact.overlap.isCollideOnLeft ? " <" : " >") + dynamic_cast<Thing&>(contact.source).name);
        if (disturbance)
            disturbance();
    }
    void setCollectionOwner(IGameObject*) override { }
    void setCollectionUpdateOnceOnly() override { }
    void boot() override { }

    // A plane may still share the collection, which points at place, so the collection leaves its
    // plane before place is destroyed.
    ~Thing() override { colliders.setDisplayAt(nullptr); }

    // Members are built in the order written here: collection needs place, colliders needs
    // collection, and body is what adding bodyHolder returns. bodyHolder also keeps the body alive
    // after a test has removed it from its collection.
    std::string name;
    BaseCoordination place;
    std::shared_ptr<ColliderCollection2D> collection = std::make_shared<ColliderCollection2D>(&place);
    ColliderCollection2D& colliders;
    std::shared_ptr<RectCollider> bodyHolder;
    RectCollider& body;
};

std::vector<std::string> takeTold()
{
    // Leaves told empty, so the next call returns just what was noted since.
    return std::exchange(told, {});
}

using Told = std::vector<std::string>;

const auto check = std::make_shared<TerrainCollideCheck>();

void greet(RectCollider& collider)
{
    // Type 4 is set both inward and outward, so when two greeted things of different teams meet,
    // both react and two notes are made.
    const auto greeting = std::make_shared<BaseInteraction>(4, BaseInteraction::SELF);
    collider.addInwardAction(greeting).addOutwardAction(4);
}

} // namespace

TEST(CollideCheck, TellsTheOverlapAsTheFirstSeesIt)
{
    const auto intersect = RectCollideCheck::getIntersection;
    // The boxes share 5 to 10 across and their full height. Moving the first by -5 parts them, and
    // the other one sees the same overlap with its sign turned.
    const auto result = intersect({ 0, 0, 10, 10 }, { 5, 0, 10, 10 });
    ASSERT_TRUE(result);
    EXPECT_EQ(static_cast<const Rectangle&>(*result), (Rectangle { 5, 0, 5, 10 }));
    EXPECT_EQ(result->unmoveX(), -5);
    EXPECT_EQ(result->unmoveY(), 10);
    EXPECT_EQ(result->seenFromOther().unmoveX(), 5);

    // Boxes that merely touch do not overlap, nor do boxes that share 0.0009, and a width of
    // 5.0004 is given as 5. Tiny errors in a position thus make no contact.
    EXPECT_FALSE(intersect({ 0, 0, 10, 10 }, { 10, 0, 10, 10 }));
    EXPECT_FALSE(intersect({ 0, 0, 10, 10 }, { 9.9991, 0, 10, 10 }));
    EXPECT_EQ(intersect({ 0, 0, 10, 10 }, { 4.9996, 0, 10, 10 })->width, 5);
}

TEST(TerrainCollider, HasItsSurfaceWhereTheRatiosSay)
{
    struct Case {
        std::uint32_t type;
        double ratio1, ratio2;
        Rectangle rect;
        double left, right;
    };
    // Ground is filled from the bottom, so a ratio of 0.25 puts the surface of a 64 high tile at
    // 48. A wall is filled from the top, where 0.25 gives 16. The rectangle reaches as far as the
    // larger ratio, 32 in both of the last two cases.
    for (const Case& c : {
             Case { TerrainCollider::TERRAIN_GROUND, 1, 1, { 0, 0, 64, 64 }, 0, 0 },
             Case { TerrainCollider::TERRAIN_GROUND, 0, 1, { 0, 0, 64, 64 }, 64, 0 },
             Case { TerrainCollider::TERRAIN_GROUND, 0.25, 0.5, { 0, 32, 64, 32 }, 48, 32 },
             Case { TerrainCollider::TERRAIN_WALL, 0.25, 0.5, { 0, 0, 64, 32 }, 16, 32 },
         }) {
        const TerrainCollider tile(2, c.type, c.ratio1, c.ratio2, 64, 64);
        EXPECT_EQ(tile.rect(), c.rect);
        EXPECT_EQ(tile.calculateY(0), c.left);
        // 99 lies beyond the tile and gives the height at its right edge.
        EXPECT_EQ(tile.calculateY(99), c.right);
    }
    EXPECT_THROW(TerrainCollider(2, TerrainCollider::HORIZONTAL_FORCE, 1, 1, 64, 64), std::logic_error);
}

TEST(TerrainCollider, StandsInRowsAndIsShownUpToItsSurface)
{
    // Three ratios make two tiles, which share the middle one where they join. Row 1 and column 2
    // put them at y 64 and at x 128 and 192.
    const auto tiles = TerrainCollider::createHorizontalTerrain(2, TerrainCollider::TERRAIN_GROUND, 1, 2, 64, 64, std::array { 1., 0.5, 0. });
    ASSERT_EQ(tiles.size(), 2u);
    EXPECT_EQ(tiles[1]->shape(), (Rectangle { 192, 64, 64, 64 }));
    const auto corners = tiles[0]->corners();
    // Ratio 1 lies at the tile's top, 64, ratio 0.5 lies 32 lower, and the third corner is on the
    // bottom edge.
    EXPECT_EQ(corners[0].y, 64);
    EXPECT_EQ(corners[1].y, 96);
    EXPECT_EQ(corners[2].y, 128);
    // Here x counts from the tile's own left edge. The middle, 32, belongs to both halves.
    EXPECT_TRUE(tiles[0]->isBetweenLeftCenter(32) && tiles[0]->isBetweenRightCenter(32));
    EXPECT_FALSE(tiles[0]->isBetweenLeftRight(64.5));
}

TEST(TerrainCollider, CountsUpToItsSlope)
{
    // The surface climbs from y 32 at the left edge to 0 at the right one, so at x it lies at 32 -
    // x / 2.
    const TerrainCollider tile(2, TerrainCollider::TERRAIN_GROUND, 0.5, 1, 64, 64);
    Thing box("box", 0, 0);
    // The colliders are updated before the check because it compares their computed rectangles. No
    // contact gives 0.
    const auto depth = [&](double x, double y, double height = 10) {
        box.body.setHeight(height);
        box.place.moveTo(x, y);
        box.colliders.update();
        const auto result = TerrainCollideCheck().isCollided(box.body, tile);
        return result ? result->unmoveY() : 0;
    };
    // The right edge is at 48, where the surface is at 32 - 24 = 8, and the box reaches down to
    // 10.
    EXPECT_EQ(depth(38, 0), -2) << "the surface under its right edge lies at 8";
    // The bottom is at -20 + 100 = 80, which is 72 below the surface at 8.
    EXPECT_EQ(depth(38, -20, 100), -72) << "also when it reaches below the tile";
    EXPECT_EQ(depth(60, 0), 10) << "with its right edge beyond the tile, it meets the whole tile";
}

TEST(ColliderCollection, FollowsPlaceScaleAndFacing)
{
    Thing thing("thing", 100, 50);
    thing.body.setShape({ 5, -10, 20, 10 });
    thing.colliders.update();
    EXPECT_EQ(thing.body.rect(), (Rectangle { 105, 40, 20, 10 }));

    thing.place.setMirrorX(true);
    thing.place.update();
    thing.place.update();
    thing.colliders.update();
    EXPECT_EQ(thing.body.rect().x, 105) << "it turns round only with its next movement";
    thing.place.setScaleY(2);
    thing.place.moveBy(1);
    thing.place.update();
    thing.colliders.update();
    // The place is now at 101 and the shape is mirrored about it, so its far side, 5 + 20, comes
    // to lie on the left: 101 - 25 = 76. Doubled in height, it starts at 50 - 20 = 30.
    EXPECT_EQ(thing.body.rect(), (Rectangle { 76, 30, 20, 20 }));
    thing.place.update();
    const RectCollider& late = thing.colliders.add(std::make_shared<RectCollider>(1, 10, 20));
    thing.colliders.update();
    // Mirror and scale apply to it at once: 101 - 10 = 91 across, and a height of 20 * 2.
    EXPECT_EQ(late.rect(), (Rectangle { 91, 50, 10, 40 })) << "a new collider gets its place even while its owner rests";

    thing.place.rotateTo(std::numbers::pi / 2);
    thing.place.setMirrorX(false);
    // After a quarter turn the shape, 5 to 25 across and -20 to 0 down, lies 0 to 20 across and 5
    // to 25 down from the place at 101 and 50. rect is the upright box around it.
    thing.colliders.update();
    EXPECT_NEAR(thing.body.rect().x, 101, 1e-9);
    EXPECT_NEAR(thing.body.rect().y, 55, 1e-9);
    EXPECT_NEAR(thing.body.rect().width, 20, 1e-9);
}

TEST(QuadTreePlane, LetsTheOneAddedLaterReactFirst)
{
    takeTold();
    // The plane is declared before the things, so they are destroyed first and can still leave it.
    QuadTreePlane plane(QuadTreeNode::createTree(check), 640, 640);
    Thing a("a", 0, 0, 1), b("b", 5, 0, 2), friendOfB("f", 6, 0, 2), silent("s", 2, 0, 8);
    for (Thing* thing : { &a, &b, &friendOfB })
        greet(thing->body);
    for (Thing* thing : { &a, &b, &friendOfB, &silent })
        plane.addVisualize(thing->collection);
    plane.update();
    // The pair of f comes before that of b because f was added later. b and f share a team and do
    // not meet, and s overlaps them but has no actions.
    EXPECT_EQ(takeTold(), (Told { "f <a", "a >f", "b <a", "a >b" }));

    b.colliders.setActivated(false);
    // A life cycle of 1 leaves the collider off until switchOn is called, so with b at rest too,
    // nobody meets a here.
    friendOfB.body.setLifeCycle(1);
    plane.update();
    EXPECT_EQ(takeTold(), Told {});
    friendOfB.body.switchOn();
    plane.update();
    EXPECT_EQ(takeTold().size(), 2u);
    plane.update();
    EXPECT_EQ(takeTold(), Told {}) << "it was switched on for one update only";
}

TEST(QuadTreePlane, ShowsWhatTakesPart)
{
    display::NullPainter painter;
    QuadTreePlane plane(QuadTreeNode::createTree(check), 640, 640);
    Thing a("a", 0, 0), b("b", 50, 0);
    plane.addVisualize(a.collection);
    plane.addVisualize(b.collection);
    // The plane is updated first so that switches made since take effect. The number of quads then
    // tells how many colliders are shown.
    const auto drawn = [&] {
        plane.update();
        painter.begin(100, 100, 0);
        plane.render(painter, { .matrix = {}, .clip = { 0, 0, 100, 100 } });
        painter.end();
        return painter.quads();
    };
    EXPECT_EQ(drawn(), 2);
    b.body.switchOff();
    EXPECT_EQ(drawn(), 1);
    plane.setVisible(false);
    EXPECT_EQ(drawn(), 0);
}

TEST(QuadTreePlane, FindsThePairsThatOverlapWhereverTheyMove)
{
    // Pairs are also found across the borders of the tree's nodes and outside of the tree, while nodes are split and
    // joined.
    std::mt19937 random(5);
    // The engine has a fixed seed, so a failing pass comes up again in the next run with the same
    // library.
    const auto draw = [&](double from, double to) { return std::uniform_real_distribution(from, to)(random); };
    const auto intersect = RectCollideCheck::getIntersection;
    for (const int depth : { 5, 3, 1, 7 }) {
        // Multiplied by depth squared this gives 1600 for each depth, for instance 64 * 25 for
        // depth 5, so the positions drawn below cover a plane of the same size and reach beyond
        // it.
        const double minNodeSize = 1600.0 / (depth * depth);
        QuadTreePlane plane(QuadTreeNode::createTree(std::make_shared<RectCollideCheck>(), depth), minNodeSize, minNodeSize);
        // Declared after the plane, so that the things are destroyed while it still exists.
        std::vector<std::unique_ptr<Thing>> things;
        for (int i = 0; i < 120; ++i) {
            // % binds more tightly than <<, so the teams are 1, 2 and 4 in turn.
            things.push_back(std::make_unique<Thing>(std::to_string(i), 0, 0, 1 << i % 3, draw(1, 80), draw(1, 80)));
            greet(things.back()->body);
            plane.addVisualize(things.back()->collection);
        }
        for (int pass = 0; pass < 60; ++pass) {
            // For ten passes the things spread out, for the next ten they crowd into one corner,
            // so that nodes fill up and empty again.
            const double reach = pass % 20 < 10 ? 1700 : 300;
            for (int i = 0; i < 30; ++i) {
                Thing& thing = *things[random() % things.size()];
                thing.place.moveTo(draw(-100, reach), draw(-100, reach));
                // Puts about one in five of the moved things to rest.
                thing.colliders.setActivated(draw(0, 1) > 0.2);
            }
            // In every other pass the reactions remove colliders, add them again, and switch them on or off.
            disturbance = [&] {
                Thing& thing = *things[random() % things.size()];
                Thing& other = *things[random() % things.size()];
                switch (random() % 5) {
                case 0:
                    return plane.removeVisualize(thing.colliders);
                case 1:
                    return plane.addVisualize(thing.collection);
                case 2:
                    return thing.colliders.setActivated(!thing.colliders.isActivated());
                case 3:
                    return thing.body.setCurrentLifeCycle(thing.body.isSwitchedOn() ? 0 : -1);
                default:
                    // Moves the body into another collection and back again while the plane is in
                    // the middle of its update.
                    other.colliders.addAt(thing.bodyHolder, 0);
                    thing.colliders.add(thing.bodyHolder);
                }
            };
            // Nothing is compared after this update, since the reactions change the very pairs
            // that would be counted. What matters is that the calm update below is right again.
            if (pass % 2 == 1)
                plane.update();
            // The lambda refers to plane and things, so it must not outlive them.
            disturbance = {};
            // Reactions may have taken collections off the plane. Adding one that is still there
            // must not double its contacts, or the count below would not match.
            for (const auto& thing : things)
                plane.addVisualize(thing->collection);
            takeTold();
            plane.update();
            std::size_t expected = 0;
            for (const auto& a : things) {
                // Compares everyone with everyone, without the tree. Pairs are counted in both
                // orders because both sides of a meeting make a note, and a shared team bit rules
                // a pair out.
                for (const auto& b : things)
                    expected += a != b && !(a->body.teamCode() & b->body.teamCode()) && intersect(a->body.rect(), b->body.rect());
            }
            ASSERT_EQ(takeTold().size(), expected) << "in pass " << pass;
        }
    }
}

TEST(QuadTreePlane, FilesEachColliderInTheSmallestCellThatHoldsIt)
{
    // Nodes are numbered level by level: level 2 starts after 1 + 4 nodes, so its segment 3 has
    // index 8. Level 5 ends at 1364, which makes 1365 nodes.
    EXPECT_EQ(QuadTreeNode::CalculateIndex(-1, 0), -1);
    EXPECT_EQ(QuadTreeNode::CalculateIndex(2, 3), 8);
    EXPECT_EQ(QuadTreeNode::CalculateIndex(5, 1023), 1364);
    const auto tree = QuadTreeNode::createTree(check);
    EXPECT_EQ(tree.size(), 1365u);
    EXPECT_EQ(tree[1364].level(), 5);
    EXPECT_EQ(tree[1364].segment(), 1023);
    // A segment interleaves the bits of column and row: column 3 gives 1 + 4 and row 5 gives 2 +
    // 32, together 39.
    EXPECT_EQ(LeastSegmentHashT(16000, 16000, 5).getSegmentFromPosition(3 * 250, 5 * 250), 39u);

    struct Case {
        Rectangle rect;
        int level, segment;
    };
    QuadTreePlane plane(QuadTreeNode::createTree(check), 640, 640);
    // Cells measure 250 at level 5, 500 at level 4 and 1000 at level 3. 1200 to 1300 crosses the
    // border at 1250, so it goes up to level 4, where column 2 and row 1 give 6. A box that ends
    // exactly on a border, such as 0 to 250, still fits its cell. One that sticks out of the
    // plane, past 16000 or below 0, goes to the root.
    for (const Case& c : {
             Case { { 1000, 500, 100, 200 }, 5, 24 },
             Case { { 1200, 500, 100, 10 }, 4, 6 },
             Case { { 0, 0, 250, 250 }, 5, 0 },
             Case { { 0, 0, 1000, 1000 }, 3, 0 },
             Case { { 15990, 0, 10, 10 }, 5, 1365 },
             Case { { 15990, 0, 20, 10 }, 0, 0 },
             Case { { -1, 0, 10, 10 }, 0, 0 },
         }) {
        Thing thing("thing", c.rect.x, c.rect.y, 1, c.rect.width, c.rect.height);
        plane.addVisualize(thing.collection);
        // Level -1 marks a collider that is in no cell: before the plane's first update, and again
        // after its removal.
        EXPECT_EQ(thing.body.level(), -1);
        plane.update();
        EXPECT_EQ(thing.body.level(), c.level) << c.rect.x;
        EXPECT_EQ(thing.body.segment(), c.segment) << c.rect.x;
        plane.removeVisualize(thing.colliders);
        EXPECT_EQ(thing.body.level(), -1);
        EXPECT_EQ(thing.body.node(), nullptr);
    }
}

TEST(Plane, ShowsACollectionUntilAnotherPlaneDoes)
{
    display::Container stage;
    BasePlane first;
    BasePlane& second = stage.addChild(std::make_shared<BasePlane>(0.5));
    second.init();
    BaseCoordination place(10, 20);
    const auto picture = std::make_shared<FrameCollection2D>(&place);
    // Naming a display is not enough: the picture becomes a child of the plane only when it is
    // initialised.
    picture->setDisplayAt(&first);
    EXPECT_EQ(first.numChildren(), 0u);
    picture->init();
    EXPECT_EQ(first.numChildren(), 1u);
    second.addVisualize(picture);
    EXPECT_EQ(first.numChildren(), 0u);
    EXPECT_EQ(picture->displayAt(), &second);
    second.update();
    EXPECT_EQ(picture->x(), 10);
    // The plane has a scale of 0.5, which halves a point on it.
    EXPECT_EQ(picture->getGlobalPosition(10, 20), (base::Point { 5, 10 }));
    picture->setActivated(false);
    place.moveTo(30, 0);
    // Deactivated, the picture no longer follows its place to 30.
    second.update();
    EXPECT_EQ(picture->x(), 10);

    const auto late = std::make_shared<FrameCollection2D>();
    // A plane that is not yet initialised lets newcomers wait and initialises them along with
    // itself.
    first.addVisualize(late);
    EXPECT_FALSE(late->isInited());
    first.init();
    EXPECT_TRUE(late->isInited());
    first.dispose();
    EXPECT_THROW(first.addVisualize(picture), std::logic_error);

    second.setPosition(-300, -100);
    second.clip(960, 540);
    // The clip is told in the plane's own units, so offset and size are divided by 0.5: 300
    // becomes 600, and 960 becomes 1920.
    EXPECT_EQ(second.clip(), (Rectangle { 600, 200, 1920, 1080 }));
    const display::Stage shown(960, 540);
    second.setInvertX(true); // mirrors it across the current stage, which is `shown`
    EXPECT_EQ(second.x(), 960);
    EXPECT_EQ(second.scaleX(), -1);
    QuadTreePlane collision(QuadTreeNode::createTree(check), 640, 640);
    EXPECT_THROW(collision.addVisualize(picture), std::logic_error) << "it holds no colliders";

    second.addVisualize(std::make_shared<FrameCollection2D>(&place));
    second.removeChildren(); // this destroys the collection
    // Would reach into the destroyed collection if the plane still kept a plain pointer to it.
    second.update();
}

TEST(FrameCollection, IsPlacedByItsCoordinationAlone)
{
    int lines = 0;
    // The sink counts into a local variable, so it has to be taken out before the test ends.
    base::setLogSink([&](std::string_view) { ++lines; });
    BaseCoordination place(10, 20, 3);
    place.setScaleX(2);
    place.setMirrorX(true);
    FrameCollection2D picture(&place);
    picture.setUpdateOnceOnly(true);
    // The first update places the picture and returns true. With updateOnceOnly set the next one
    // returns false.
    EXPECT_TRUE(picture.update());
    EXPECT_EQ(picture.scaleX(), -2);
    EXPECT_EQ(picture.z(), 3);
    EXPECT_FALSE(picture.update());
    EXPECT_EQ(lines, 0);
    // While a coordination places the picture, these two setters change nothing and log one line
    // each.
    picture.setX(5);
    picture.setMirrorX(false);
    EXPECT_EQ(lines, 2);
    EXPECT_EQ(picture.x(), 10);
    EXPECT_FALSE(picture.hasChanged());

    // Without a coordination the picture takes values set by hand, and no further lines are
    // logged.
    picture.setSnapTo(nullptr);
    picture.setX(5);
    EXPECT_TRUE(picture.hasChanged());
    picture.setScaleX(3);
    EXPECT_EQ(picture.scaleX(), -3) << "it keeps its facing";
    picture.setMirrorX(false);
    EXPECT_EQ(picture.scaleX(), 3);
    picture.update();
    picture.setPivot({ 0, 4 });
    EXPECT_TRUE(picture.hasChanged());
    picture.setAlpha(1);
    // An alpha of 1 is kept as 0.99.
    EXPECT_EQ(picture.alpha(), 0.99);
    EXPECT_EQ(lines, 2);
    base::setLogSink({});

    // Colliders can be placed by hand as well.
    ColliderCollection2D sensor;
    RectCollider& collider = sensor.add(std::make_shared<RectCollider>(1, 10, 20));
    collider.setScaleX(2);
    sensor.setX(50);
    sensor.update();
    // The collection gives the position, 50, and the collider's own scale doubles its width of 10.
    EXPECT_EQ(collider.rect(), (Rectangle { 50, 0, 20, 20 }));
    EXPECT_EQ(collider.scaleX(), 2);
}

TEST(StaticGridPlane, MeetsEachTileOnceFromTheBottomRight)
{
    takeTold();
    auto plane = std::make_shared<StaticGridPlane>(check, 4, 3, 64, 64);
    StaticGridPlane& ground = *plane;
    // The grid covers 256 by 192. wide fills two cells and the walker reaches into both, yet it
    // must be noted once. post fills the first cell, and outside lies beyond the grid, where it
    // meets nobody.
    Thing wide("wide", 64, 64, 2, 128, 64), post("post", 0, 0, 2, 64, 64), outside("outside", 640, 0, 2), walker("walker", 50, 50, 1, 100, 30);
    for (Thing* thing : { &wide, &post, &outside }) {
        thing->body.addOutwardAction(std::make_shared<BaseInteraction>(1, BaseInteraction::OPPONENT));
        ground.addVisualize(thing->collection);
    }
    walker.body.addInwardAction(1);
    // The walker's collection is not shown on the plane, so nothing else would bring its rectangle
    // up to date.
    walker.colliders.update();
    ground.addCollider(walker.body);
    // Adding the same collider again must not make it react twice.
    ground.addCollider(walker.body);
    for (int i = 0; i < 2; ++i) {
        ground.update();
        // Updating the places lets their first movement pass, so that the tiles count as resting
        // in the third update.
        wide.place.update();
        post.place.update();
    }
    EXPECT_EQ(takeTold(), Told {}) << "tiles are filed once they have come to rest";
    ground.update();
    EXPECT_EQ(takeTold(), (Told { "walker >wide", "walker <post" }));

    ground.removeVisualize(wide.colliders);
    ground.update();
    EXPECT_EQ(takeTold(), (Told { "walker <post" }));
    post.place.moveTo(64, 0);
    post.colliders.update();
    ground.removeVisualize(post.colliders);
    ground.update();
    EXPECT_EQ(takeTold(), Told {}) << "it is also removed from the cell that it covered before it moved";
    ground.addGridWithXY(post.body);
    ground.removeGridWithXY(post.body);
    plane.reset(); // the objects may outlive the plane
}

TEST(StaticGridPlane, FilesByHandAndTellsOfSharedCells)
{
    takeTold();
    std::vector<std::string> lines;
    base::setLogSink([&](std::string_view line) { lines.emplace_back(line); });
    // post fills column 1, while wide, from 60 to 188, reaches from column 0 to column 2. The cell
    // in column 1 thus holds two colliders, the maximum logged below. The walker, at 150, stands
    // in column 2 and meets wide alone.
    StaticGridPlane ground(check, 4, 3, 64, 64);
    Thing post("post", 64, 0, 2, 64, 64), wide("wide", 60, 0, 2, 128, 64), walker("walker", 150, 10, 1);
    for (Thing* thing : { &post, &wide }) {
        thing->body.addOutwardAction(std::make_shared<BaseInteraction>(1, BaseInteraction::OPPONENT));
        thing->colliders.update();
        thing->body.setChanged(false);
    }
    walker.body.addInwardAction(1);
    walker.colliders.update();
    ground.addCollider(walker.body);
    ground.addGridWithXY(post.body);
    ground.addGridWithCollider(wide.body);
    ground.debugMaxLength();
    EXPECT_EQ(lines, (Told { "[Warning] Grid span across.", "[DEBUG] Maximum length in an array grid: 2" }));
    base::setLogSink({});
    ground.update();
    EXPECT_EQ(takeTold(), (Told { "walker <wide" }));
    // 130 lies in column 2. wide stays filed in the other two columns, but the walker does not
    // touch those.
    ground.removeGrid(130, 0, wide.body);
    ground.update();
    EXPECT_EQ(takeTold(), Told {});
    ground.addGrid(130, 0, wide.body);
    // wide is back in its cell, but the walker, the first collider added, is no longer checked
    // against the tiles.
    ground.removeColliderAt(0);
    ground.update();
    EXPECT_EQ(takeTold(), Told {});
    RectCollider stray(2, 10, 10);
    // stray was not added to a collection, and filing it is refused.
    EXPECT_THROW(ground.addGrid(0, 0, stray), std::logic_error);
}

TEST(Interactions, ReachWhoTheyAreAimedAtInwardOnesFirst)
{
    takeTold();
    Thing a("a", 0, 0), b("b", 5, 0, 2);
    a.body.addOutwardAction(std::make_shared<BaseInteraction>(8, BaseInteraction::OPPONENT));
    a.body.addInwardAction(std::make_shared<BaseInteraction>(4, BaseInteraction::SELF));
    b.body.addInwardAction(8);
    for (Thing* thing : { &a, &b })
        thing->colliders.update();
    // The outward type 8 of a matches the inward 8 of b. OPPONENT is meant from the side of a, so
    // b reacts.
    meet(*check, a.body, b.body);
    EXPECT_EQ(takeTold(), (Told { "b <a" }));
    b.body.addOutwardAction(4);
    // Although b is passed first, the notes follow the actions of a: its inward one, where a
    // itself reacts, comes before its outward one, where b does.
    meet(*check, b.body, a.body);
    EXPECT_EQ(takeTold(), (Told { "a >b", "b <a" })) << "b is to the right of a";
    // 6 is 4 + 2 and shares the 2 with b, so the direct meeting stays silent. The scout brings
    // about just the reaction over type 4.
    a.body.setTeamCode(6);
    meet(*check, a.body, b.body);
    debugWithScout(*check, a.body, 1, 4, 0, b.body);
    EXPECT_EQ(takeTold(), (Told { "a >b" })) << "they meet only when a is given team 1";
}

TEST(Interactions, ReachBothAlthoughOneTakesItsColliderAway)
{
    takeTold();
    Thing coin("coin", 0, 0), knight("knight", 5, 0, 2);
    // Three matches follow: coin reacts through its SELF action, and knight through both coin's
    // OPPONENT action and its own SELF action.
    coin.body.addOutwardAction(std::make_shared<BaseInteraction>(8, BaseInteraction::SELF));
    coin.body.addOutwardAction(std::make_shared<BaseInteraction>(8, BaseInteraction::OPPONENT));
    knight.body.addInwardAction(std::make_shared<BaseInteraction>(8, BaseInteraction::SELF));
    for (Thing* thing : { &coin, &knight })
        thing->colliders.update();
    // Runs in each reaction, so from the first one on the collider is out of its collection and
    // its list of actions grows. The meeting under way must still finish its three reactions and
    // add none.
    disturbance = [&] {
        coin.colliders.remove(coin.body);
        coin.body.addOutwardAction(std::make_shared<BaseInteraction>(8, BaseInteraction::SELF));
    };
    meet(*check, coin.body, knight.body);
    EXPECT_EQ(takeTold(), (Told { "coin >knight", "knight <coin", "knight <coin" }));
    meet(*check, coin.body, knight.body);
    EXPECT_EQ(takeTold(), Told {}) << "it belongs to nobody now";
    disturbance = {};
}

TEST(TerrainUnmoveInteraction, PushesOutTheShortWayThatUndoesTheLastMove)
{
    // The unit is 20 wide and 40 high, and its place is at its feet. The tile spans 64 pixels from the origin.
    struct Case {
        const char* what;
        std::uint32_t type;
        double ratio1, ratio2;
        // place is where the unit stands after its last move, moved is that move, and pushed is
        // the correction expected.
        base::Point place, moved, pushed;
    };
    const TerrainUnmoveInteraction push(1, BaseInteraction::OPPONENT);
    // Feet 15 below the plank's top after a fall of 6 are lifted by 15, while at 16 after a fall
    // of 7 nothing happens. In the rock the head is at 10 and the feet at 50: going up would take
    // 50 and going down 54, but the unit came from below, so it is sent back down.
    for (const Case& c : {
             Case { "lands on a plank", TerrainCollider::TERRAIN_ONE_WAY_PLATFORM, 1, 1, { 32, 15 }, { 0, 6 }, { 0, -15 } },
             Case { "has fallen through it", TerrainCollider::TERRAIN_ONE_WAY_PLATFORM, 1, 1, { 32, 16 }, { 0, 7 }, { 0, 0 } },
             Case { "jumps up through it", TerrainCollider::TERRAIN_ONE_WAY_PLATFORM, 1, 1, { 32, 50 }, { 0, -6 }, { 0, 0 } },
             Case { "runs into a wall", TerrainCollider::TERRAIN_WALL, 1, 1, { -5, 50 }, { 5, 0 }, { -5, 0 } },
             Case { "runs into a step", TerrainCollider::TERRAIN_GROUND, 1, 1, { -5, 50 }, { 5, 0 }, { -5, 0 } },
             Case { "bumps his head", TerrainCollider::TERRAIN_ROOF, 1, 1, { 32, 100 }, { 0, -6 }, { 0, 4 } },
             Case { "jumps right into the rock", TerrainCollider::TERRAIN_WALL, 1, 1, { 32, 50 }, { 0, -50 }, { 0, 54 } },
             Case { "slides down a slope", TerrainCollider::TERRAIN_GROUND, 1, 0.5, { 30, 12 }, { 0, 2 }, { 1, -1.5 } },
         }) {
        const TerrainCollider tile(2, c.type, c.ratio1, c.ratio2, 64, 64);
        // Starts where the unit was before its move and then moves it, because the push depends on
        // the last movement of the place.
        Thing unit("unit", c.place.x - c.moved.x, c.place.y - c.moved.y);
        unit.body.setShape({ -10, -40, 20, 40 });
        unit.place.moveBy(c.moved.x, c.moved.y);
        unit.place.update();
        unit.colliders.update();
        // The result is true even in the cases where nothing is pushed. The check is dereferenced
        // directly, so a new case has to overlap its tile.
        EXPECT_TRUE(push.perform(unit.place, *check->isCollided(unit.body, tile), tile, 1, 1)) << c.what;
        unit.place.update();
        // On the slope the surface lies at x / 2. The left edge ends up at 21 and the feet at 12 -
        // 1.5 = 10.5, exactly on the surface.
        EXPECT_NEAR(unit.place.x() - c.place.x, c.pushed.x, 1e-9) << c.what;
        EXPECT_NEAR(unit.place.y() - c.place.y, c.pushed.y, 1e-9) << c.what;
    }
}

TEST(Interactions, AddANumberWithinLimits)
{
    values::NumericProperty health(100);
    const NumericInteraction hit(4, BaseInteraction::OPPONENT, -20), nothing(4, BaseInteraction::OPPONENT, 0);
    EXPECT_TRUE(hit.perform(health));
    EXPECT_EQ(health.value(), 80);
    // Limits of -1 and -1 turn the step of 0 into -1. Without limits the value stays as it is, and
    // perform returns false.
    EXPECT_TRUE(nothing.perform(health, -1, -1));
    EXPECT_EQ(health.value(), 79);
    EXPECT_FALSE(nothing.perform(health));

    health.setSubvalues(0, 100, 100);
    const NumericInteraction cure(4, BaseInteraction::OPPONENT, 50), copy = cure;
    using values::NumericProperty;
    // Getter and setter choose which of the values is changed. The step of 50 is cut to the upper
    // limit of 20, so 100 becomes 120, and a copy acts like its original.
    EXPECT_TRUE(copy.perform(health, &NumericProperty::maximum, &NumericProperty::setMaximum, 0, 20));
    EXPECT_EQ(health.maximum(), 120);
}

TEST(Interactions, AskForASingleBitOnlyWhereSomebodyReacts)
{
    int lines = 0;
    base::setLogSink([&](std::string_view) { ++lines; });
    // 12 has two bits, 8 and 4. That passes without a target and in a NumericInteraction, but a
    // BaseInteraction with a target logs a line.
    BaseInteraction(12);
    NumericInteraction(12, BaseInteraction::SELF);
    EXPECT_EQ(lines, 0);
    BaseInteraction(12, BaseInteraction::SELF);
    EXPECT_EQ(lines, 1);
    base::setLogSink({});
}
