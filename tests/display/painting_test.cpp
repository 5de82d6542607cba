/*
 * Draws small scenes and compares the pixels that come back. The fixture opens one hidden window
 * and a GL context for the whole suite, while each of its tests gets a new painter and a stage of
 * 16 x 16, so that a test mostly changes nodes and asks `at` for a colour. `checks` supplies
 * textures whose squares show which part of a picture landed where. The tests of vertices and of
 * NullPainter do without the fixture: they look at shapes or at counts of quads and draw calls.
 */
#include "base/files.h"
#include "display/gl_painter.h"
#include "display/image.h"
#include "display/null_painter.h"
#include "display/outline_font.h"
#include "display/quad.h"
#include "display/quad_batch.h"
#include "display/snap_shot.h"
#include "display/stage.h"
#include "display/text.h"
#include "display/texture_atlas.h"
#include "display/three_slice.h"
#include "support/test_folder.h"

#include <SDL.h>
#include <numbers>
#include <random>

using namespace display;

namespace {

/// A real picture of 16 x 16 pixels, drawn without a screen.
class Painting : public testing::Test {
protected:
    // The video driver must be named before SDL_Init and the GL attributes set before the window
    // is created, because SDL reads them then. The 0 given to setenv leaves a driver alone that
    // the environment already names.
    static void SetUpTestSuite()
    {
        ::setenv("SDL_VIDEODRIVER", "offscreen", 0);
        ASSERT_EQ(SDL_Init(SDL_INIT_VIDEO), 0) << SDL_GetError();
        SDL_GL_LoadLibrary(nullptr); // never unloaded, since the memory of an unloaded driver would count as leaked
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
        window = SDL_CreateWindow("", 0, 0, 256, 256, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
        context = SDL_GL_CreateContext(window);
        ASSERT_TRUE(context) << SDL_GetError();
    }
    // The context goes before its window. It may be a newer one than the suite began with, since
    // one test replaces it.
    static void TearDownTestSuite()
    {
        SDL_GL_DeleteContext(context);
        SDL_DestroyWindow(window);
    }

    /// The colour of a pixel as 0xRRGGBB, after drawing everything anew.
    std::uint32_t at(int x, int y)
    {
        stage.drawFrame(painter);
        const Picture picture = *painter.readBack();
        // Rows are 16 pixels long, so this fits the fixture's own stage at its first size. The
        // mask drops the alpha.
        return picture.pixels[static_cast<std::size_t>(y * 16 + x)] & 0xFFFFFF;
    }

    // The stage shares ownership of the new child; the reference is good until the child is
    // removed.
    template <class Child, class... Arguments>
    Child& add(Arguments&&... arguments) { return stage.addChild(std::make_shared<Child>(std::forward<Arguments>(arguments)...)); }

    static inline SDL_Window* window = nullptr;
    static inline SDL_GLContext context = nullptr;
    GlPainter painter;
    Stage stage { 16, 16 };
};

// Pixels are 0xAARRGGBB, and these are opaque. `at` returns them without alpha, so RED is seen as
// 0xFF0000.
constexpr std::uint32_t RED = 0xFFFF0000, GREEN = 0xFF00FF00, BLUE = 0xFF0000FF, WHITE = 0xFFFFFFFF;

/// A texture of squares, each in one colour.
std::shared_ptr<const Texture> checks(int columns, int side, const std::vector<std::uint32_t>& colors)
{
    // The number of rows is rounded down before it is multiplied: 9 colours in 3 columns of side 2
    // make 6 x 6 pixels.
    Picture picture(columns * side, static_cast<int>(colors.size()) / columns * side);
    for (int y = 0; y < picture.height; ++y) {
        // With 3 columns of side 2, pixel (3, 5) takes colour 5 / 2 * 3 + 3 / 2 = 7.
        for (int x = 0; x < picture.width; ++x)
            picture.pixels[static_cast<std::size_t>(y * picture.width + x)]
                = colors[static_cast<std::size_t>(y / side * columns + x / side)];
    }
    return Texture::from(picture);
}

TEST_F(Painting, ASnapShotHasItsOwnScale)
{
    add<Quad>(8, 16, 0xFF0000);
    const std::uint32_t shown = at(4, 4);
    const Picture plain = *getSnapShot(), large = *getSnapShot(20); // wider than the window
    EXPECT_EQ(plain.width, 16);
    EXPECT_EQ(large.height, 320);
    // At 20 pixels per unit the quad of 8 units ends after 160 pixels, so 159 is the last red one
    // in its row.
    EXPECT_EQ(large.pixels[159], RED);
    EXPECT_EQ(large.pixels[160], 0u) << "nothing is drawn there";
    EXPECT_EQ(large.pixels.at(320 * 319 + 159), RED);
    // Taking the large picture must leave the size and the look of the stage as they were.
    EXPECT_EQ(stage.targetWidth(), 16);
    EXPECT_EQ(at(4, 4), shown);
}

} // namespace

TEST_F(Painting, ColoursOfANodeAndItsParents)
{
    stage.setColor(0x0000FF);
    auto& box = add<Container>();
    auto& quad = box.addChild(std::make_shared<Quad>(16, 16, 0xFF8000));
    EXPECT_EQ(at(8, 8), 0xFF8000u);
    box.setAlpha(OPAQUE);
    EXPECT_EQ(at(8, 8), 0xFF8000u) << "nothing shines through";
    box.setAlpha(0.5);
    quad.setAlpha(0.4);
    // The alphas multiply to 0.2. Red gives 255 * 0.2 = 0x33, green 128 * 0.2 = 0x1A, and the blue
    // of the stage keeps 255 * 0.8 = 0xCC.
    EXPECT_EQ(at(8, 8), 0x331ACCu);
    box.setAlpha(1);
    quad.setAlpha(1);
    box.setFlash(0x404040);
    // A flash is added to each channel and stops at 0xFF: 0xFF stays, 0x80 becomes 0xC0 and 0
    // becomes 0x40.
    EXPECT_EQ(at(8, 8), 0xFFC040u);
    box.setFlash(0);
    box.setSaturation(0);
    // Grey weighs the channels: 0.299 * 255 + 0.587 * 128 is about 151, or 0x97.
    EXPECT_EQ(at(8, 8), 0x979797u);
    box.setSaturation(1);
    box.setGlowing(true);
    // Glowing adds the quad to what lies below: 0xFF8000 + 0x0000FF.
    EXPECT_EQ(at(8, 8), 0xFF80FFu);
}

TEST_F(Painting, TexturesKeepTheirFrameOnAnyCanvas)
{
    const auto texture = checks(2, 4, { RED, GREEN, BLUE, WHITE });
    const Texture trimmed(texture->page(), { 4, 0, 4, 8 }, 1, { -4, 0, 8, 8 }); // green above white, on the right
    auto& image = add<Image>(std::make_shared<Texture>(trimmed), 16, 16);
    // The canvas is twice as large as the frame, so its 4 empty columns cover x from 0 to 8.
    EXPECT_EQ(at(4, 4), 0x000000u);
    EXPECT_EQ(at(12, 4), 0x00FF00u);
    EXPECT_EQ(at(12, 12), 0xFFFFFFu);
    // The new part has no empty border and fills the same canvas of 16 x 16, so its red reaches
    // (12, 12), where the tint darkens it.
    image.setTexture(texture->part({ 0, 0, 4, 4 }));
    image.setColor(0x800000);
    EXPECT_EQ(at(12, 12), 0x800000u);
}

TEST_F(Painting, ClipsFollowScaleAndTurn)
{
    auto& box = add<Container>();
    auto& quad = box.addChild(std::make_shared<Quad>(40, 40, 0xFFFFFF));
    quad.setPosition(8, 8);
    quad.setPivot({ 20, 20 });
    // Even turned, the quad covers the whole stage: its centre lies at (16, 16) and its corners
    // reach 56 pixels out. So the clip alone decides what is seen.
    quad.setRotation(std::numbers::pi / 4);
    box.setClip(base::Rectangle { 2, 2, 4, 4 });
    box.setScale(2);
    // Doubled, the clip runs from 4 to 12: pixels 4 and 11 are the outermost inside, 3 and 12 lie
    // outside.
    for (const auto& [x, y, color] : { std::tuple(3, 6, 0u), { 4, 4, 0xFFFFFFu }, { 11, 11, 0xFFFFFFu }, { 12, 6, 0u }, { 6, 12, 0u } })
        EXPECT_EQ(at(x, y), color) << x << "," << y;
}

TEST_F(Painting, SlicesKeepTheirBorders)
{
    const auto texture = checks(3, 2, { RED, GREEN, RED, GREEN, BLUE, GREEN, RED, GREEN, RED });
    auto& nine = add<NineSlice>(texture, base::Rectangle { 2, 2, 2, 2 });
    nine.setWidth(16);
    nine.setHeight(10);
    // The borders keep their 2 pixels: rows 8 and 9 are the lower one, while columns 2 to 13
    // belong to the stretched middle.
    EXPECT_EQ(at(1, 8), 0xFF0000u);
    EXPECT_EQ(at(8, 8), 0x00FF00u);
    EXPECT_EQ(at(8, 5), 0x0000FFu);
    EXPECT_EQ(at(8, 10), 0u);
    nine.setWidth(2); // too narrow: both borders shrink, nothing overlaps
    // Two borders of 2 do not fit into a width of 2, so each gets 1.
    EXPECT_EQ(at(0, 0), 0xFF0000u);
    EXPECT_EQ(at(2, 0), 0u);
    nine.removeFromParent();

    auto& three = add<ThreeSlice>(checks(3, 2, { RED, BLUE, GREEN }), 2, 2);
    three.setWidth(16);
    three.setHeight(6);
    // The height grows from 2 to 6, and the ends grow with it from 2 to 6 in width: red up to x =
    // 6, green from x = 10, blue between them.
    EXPECT_EQ(at(4, 3), 0xFF0000u);
    EXPECT_EQ(at(8, 3), 0x0000FFu);
    EXPECT_EQ(at(11, 3), 0x00FF00u);
}

TEST_F(Painting, FlattenedSceneryLooksTheSame)
{
    auto& box = add<Container>();
    auto& batch = box.addChild(std::make_shared<QuadBatch>());
    Image image(checks(1, 4, { RED }));
    // One Image serves as a stamp, moved on by its width each time. The second copy is darker, so
    // the flattened form has to keep tints apart.
    for (int i = 0; i < 4; ++i) {
        image.setX(i * 4);
        image.setColor(i == 1 ? 0x800000 : 0xFFFFFF);
        batch.addImage(image);
    }
    box.setPosition(4, 4);
    box.setAlpha(0.5);
    stage.drawFrame(painter);
    const Picture before = *painter.readBack();
    box.flatten();
    stage.drawFrame(painter);
    // The batch is emptied only after a flattened frame has been drawn. A flattened box is drawn
    // from what it has stored, so this change must not show.
    batch.clear();
    stage.drawFrame(painter);
    EXPECT_EQ(painter.readBack()->pixels, before.pixels);
}

TEST_F(Painting, PixelsStaySquaresWhereNothingIsSmoothed)
{
    auto& box = add<Container>();
    auto& image = box.addChild(std::make_shared<Image>(checks(2, 1, { RED, GREEN }), 16, 16));
    // The two texels meet at x = 8, and smoothing mixes some green into the pixel beside that
    // edge.
    EXPECT_NE(at(7, 8), 0xFF0000u);
    image.setSmoothing(Smoothing::none);
    EXPECT_EQ(at(7, 8), 0xFF0000u);
    image.setSmoothing(Smoothing::bilinear);
    box.flatten();
    EXPECT_NE(at(7, 8), 0xFF0000u);
    // Once flattened, the box goes by its own setting; the image inside is still bilinear.
    box.setSmoothing(Smoothing::none);
    EXPECT_EQ(at(7, 8), 0xFF0000u);
}

TEST_F(Painting, EverythingComesBackAfterTheCardHasLostIt)
{
    const auto fonts = base::programFolder() / "assets/fonts";
    // A glyph, a picture inside a flattened box and a plain quad: contents that come to the card
    // in different ways.
    add<Text>(TextFormat { std::make_shared<OutlineFont>(std::vector { fonts / "DejaVuSans-Bold.ttf" }), 16 }, "\u00C9");
    auto& box = add<Container>();
    box.addChild(std::make_shared<Image>(checks(1, 4, { GREEN }))).setPosition(12, 12);
    add<Quad>(2, 2, 0x0000FF);
    box.flatten();
    const auto draw = [&] {
        stage.drawFrame(painter);
        return painter.readBack()->pixels;
    };
    const auto before = draw();
    // What the old context held dies with it, so the next frame must differ until `restore` has
    // supplied everything again.
    SDL_GL_DeleteContext(context);
    context = SDL_GL_CreateContext(window);
    EXPECT_NE(draw(), before);
    painter.restore();
    EXPECT_EQ(draw(), before);
}

TEST_F(Painting, OnlyWhatDiffersIsDrawnAgain)
{
    // The lasting painter may keep parts of its last frame; the fixture's painter draws the same
    // scene for comparison, and both must agree in every pixel.
    GlPainter lasting(Painter::Target::lasting);
    Stage wide(250, 200);
    // The fixed seed repeats the same moves in each run. Index 0, the background, may be moved
    // like the others.
    std::mt19937 chance(1);
    std::vector<std::shared_ptr<Quad>> quads { std::make_shared<Quad>(250, 200, 0x3377AA) };
    for (std::uint32_t i = 1; i < 12; ++i)
        quads.push_back(std::make_shared<Quad>(30, 40, 0x15A3F * i));
    for (const auto& quad : quads)
        wide.addChild(quad);
    for (int frame = 0; frame < 40; ++frame) {
        Quad& quad = *quads[chance() % quads.size()];
        // Alpha is 0.2 to 1 in steps of 0.2, so what lies beneath a quad often matters too.
        quad.setAlpha(0.2 * (1 + chance() % 5));
        quad.setPosition(chance() % 250, chance() % 200);
        wide.drawFrame(lasting);
        const auto shown = lasting.readBack()->pixels;
        wide.drawFrame(painter);
        ASSERT_EQ(shown, painter.readBack()->pixels) << "frame " << frame;
    }
    // Nothing has changed since the last frame, so this one does not count as new. After
    // `forgetFrame` the same unchanged scene does.
    wide.drawFrame(lasting);
    EXPECT_FALSE(lasting.isNew());
    lasting.forgetFrame();
    wide.drawFrame(lasting);
    EXPECT_TRUE(lasting.isNew());
}

TEST_F(Painting, PicturesAreReadBesideTheGame)
{
    const TestFolder folder;
    Picture red(8, 8);
    std::ranges::fill(red.pixels, RED);
    ASSERT_TRUE(base::writeFile(folder.path() / "red.png", encodePicture(red)));
    ASSERT_TRUE(base::writeFile(folder.path() / "cut.png", encodePicture(red).substr(0, 60)));
    int numDamaged = 0;
    const auto told = painter.damaged.connect([&](const std::string&) { ++numDamaged; });
    auto& image = add<Image>(std::make_shared<Texture>(painter.lendPart(folder.path() / "red.png", { 2, 2, 4, 4 }), base::Rectangle { 0, 0, 4, 4 }));
    EXPECT_EQ(at(2, 2), 0u) << "the file has not been read yet";
    // This call does not wait, so the next part of red.png is asked for while the file is being
    // read.
    painter.readOn();
    add<Image>(std::make_shared<Texture>(painter.lendPart(folder.path() / "red.png", { 0, 0, 4, 4 }), base::Rectangle { 0, 0, 4, 4 })).setY(8);
    auto& missing = add<Image>(std::make_shared<Texture>(painter.lendPart(folder.path() / "cut.png", { 0, 0, 4, 4 }), base::Rectangle { 0, 0, 4, 4 }));
    missing.setX(8);
    painter.readOn(Painter::Wait::yes);
    EXPECT_EQ(at(2, 2), 0xFF0000u);
    EXPECT_EQ(at(2, 10), 0xFF0000u) << "asked for while the file was read";
    EXPECT_EQ(at(10, 2), 0x808080u) << "a grey veil in place of the damaged picture";
    // True means that nothing is left to read.
    EXPECT_TRUE(painter.readOn());
    EXPECT_EQ(numDamaged, 1) << "the damaged file is not read again";
    image.removeFromParent();

    ASSERT_TRUE(base::writeFile(folder.path() / "empty.xml", "<TextureAtlas/>"));
    EXPECT_FALSE(TextureAtlas::load(folder.path() / "empty.xml"));
}

TEST_F(Painting, NamesInAnyLanguage)
{
    const auto fonts = base::programFolder() / "assets/fonts";
    // The first file lacks U+4E2D, so that character has to come from the second.
    const auto font = std::make_shared<OutlineFont>(std::vector { fonts / "DejaVuSans-Bold.ttf", fonts / "wqy-microhei.ttc" });
    auto& text = add<Text>(TextFormat { font, 16 });
    for (const char* name : { "\u00C9", "\u4E2D", "\u042F" }) {
        text.setText(name);
        stage.drawFrame(painter);
        const auto pixels = painter.readBack()->pixels;
        // Counting fully white pixels shows that a glyph was drawn without fixing its exact shape.
        EXPECT_GT(std::count(pixels.begin(), pixels.end(), 0xFFFFFFFF), 8) << name;
    }
}

TEST(Vertices, ARectangleThatIsCutStaysOne)
{
    std::mt19937 chance(1);
    std::uniform_real_distribution<float> places(-100, 200);
    for (int i = 0; i < 1000; ++i) {
        const float left = places(chance), top = places(chance), right = left + 90.1f, bottom = top + 70.3f;
        const auto shape = clipped(std::vector<Vertex> { { left, top, 0, 0 }, { right, top, 0.7f, 0 }, { right, bottom, 0.7f, 0.3f }, { left, bottom, 0, 0.3f } }, { 0, 0, 100, 100 });
        // The comparisons are exact. With left = -50, both left corners must get x = 0 and the
        // very same u, about 0.7 * 50 / 90.1, although they are found on different edges. A shape
        // without vertices passes.
        for (const Vertex& vertex : shape) {
            const auto isBeside = [&](const Vertex& other) { return &other != &vertex && other.x == vertex.x && other.u == vertex.u; };
            const auto isAbove = [&](const Vertex& other) { return &other != &vertex && other.y == vertex.y && other.v == vertex.v; };
            EXPECT_TRUE(std::ranges::any_of(shape, isBeside) && std::ranges::any_of(shape, isAbove));
        }
    }
}

TEST(NullPainter, MixedSpritesTakeOneCall)
{
    NullPainter painter;
    Stage stage(640, 360);
    const auto first = Texture::from(Picture(300, 300)), second = Texture::from(Picture(100, 400));
    for (int i = 0; i < 100; ++i) {
        stage.addChild(std::make_shared<Image>(i % 2 ? first : second));
        stage.addChild(std::make_shared<Quad>(5, 5));
    }
    stage.addChild(std::make_shared<Quad>(5, 5)).setX(700); // off the stage
    stage.drawFrame(painter);
    // Two textures and plain quads take turns, so a single call means that no change between them
    // broke the batch.
    EXPECT_EQ(painter.drawCalls(), 1);
    // 100 images and 100 quads; the one at x = 700 lies beyond the width of 640 and is not
    // counted.
    EXPECT_EQ(painter.quads(), 200);
}

TEST(NullPainter, PicturesOfALevelShareASheet)
{
    NullPainter painter;
    Stage stage(640, 360);
    for (const auto& [count, width, height] : { std::tuple(40, 258, 258), { 6, 1498, 598 } }) { // small pictures first
        for (int i = 0; i < count; ++i) {
            const auto page = painter.lendPart("level.png", { 0, 0, width, height });
            stage.addChild(std::make_shared<Image>(std::make_shared<Texture>(page, base::Rectangle { 0, 0, double(width), double(height) })));
        }
    }
    // The frame is drawn after all 46 pages have been asked for, and one call means that large and
    // small ones ended up together.
    stage.drawFrame(painter);
    EXPECT_EQ(painter.quads(), 46);
    EXPECT_EQ(painter.drawCalls(), 1);
}

TEST(NullPainter, FlattenedSceneryMayBeCutAwayWhole)
{
    NullPainter painter;
    Stage stage(640, 360);
    auto& scenery = stage.addChild(std::make_shared<Container>());
    auto& box = scenery.addChild(std::make_shared<Container>());
    // Turned about its corner, the square spans x from -28 to 28, but at y = 3 it reaches only to
    // x = 3. The clip starts at x = 25, so a test of bounding boxes alone would keep the quad.
    box.addChild(std::make_shared<Quad>(40, 40)).setRotation(std::numbers::pi / 4);
    box.setClip(base::Rectangle { 25, 0, 3, 3 }); // beside the turned square, but within its bounding box
    scenery.flatten();
    stage.drawFrame(painter);
    EXPECT_EQ(painter.quads(), 0);
}
