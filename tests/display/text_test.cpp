#include "base/files.h"
#include "base/log.h"
#include "display/bitmap_font.h"
#include "display/null_painter.h"
#include "display/outline_font.h"
#include "display/text.h"
#include "display/texture_atlas.h"
#include "support/test_folder.h"

#include <fstream>

using namespace display;

namespace {

/// A font in which every character is half as wide as it is high.
class PlainFont : public Font {
public:
    // One glyph serves all characters but U+4E2D, for which null says that the font lacks it.
    const Glyph* glyph(char32_t character) override { return character == U'\u4E2D' ? nullptr : &glyph_; }
    double lineHeight() const override { return 1; }
    double baseline() const override { return 0.8; }

private:
    // Without a texture or a box the glyph only takes up room: 0.5 of the font size.
    Glyph glyph_ { nullptr, {}, 0.5 };
};

struct Texts : testing::Test {
    Text text { { std::make_shared<PlainFont>(), 10 } };
};

} // namespace

TEST_F(Texts, WrapAtBlanksElseWithinWords)
{
    text.setWordWrap(true);
    // Lines follow each other at 10 - 2 = 8, so three of them are 10 + 8 + 8 = 26 high.
    text.setLeading(-2);
    // At 35 "one two" just fits with 7 * 5; at 30 it does not. "seventeen" has no blank and breaks
    // after five characters, and behind "one" it starts a line of its own before it is cut. At
    // width 1 a line still takes one character, since otherwise the text would never be used up.
    struct {
        const char* text;
        double width;
        int lines;
        double widest;
    } const cases[] = {
        { "one two three", 100, 1, 65 },
        { "one two three", 35, 2, 35 },
        { "one two three", 30, 3, 25 },
        { "seventeen", 25, 2, 25 },
        { "one seventeen", 25, 3, 25 },
        { "a\n\nb", 100, 3, 5 },
        { "x", 1, 1, 5 },
    };
    for (const auto& expected : cases) {
        text.setText(expected.text);
        text.setMaxWidth(expected.width);
        EXPECT_EQ(text.numLines(), expected.lines) << expected.text << " in " << expected.width;
        EXPECT_EQ(text.width(), expected.widest) << expected.text << " in " << expected.width;
        EXPECT_EQ(text.height(), expected.lines * 8 + 2);
    }
}

TEST_F(Texts, TellWhereCharactersStand)
{
    text.setWordWrap(true);
    text.setWidth(35);
    // The lines start at 0, 8 and 14: the blank at 7 ends the first, the newline at 13 the second,
    // and the third is empty.
    text.setText("one two three\n");
    using Point = base::Point;
    EXPECT_EQ(text.positionOf(0), (Point { 0, 0 }));
    EXPECT_EQ(text.positionOf(7), (Point { 35, 0 })) << "the blank at the break";
    EXPECT_EQ(text.positionOf(8), (Point { 0, 10 }));
    EXPECT_EQ(text.positionOf(14), (Point { 0, 20 })) << "the end of the text";
    // y = 15 is in the second line, which starts at 8, and x = 7 is nearest to the edge after its
    // first character.
    EXPECT_EQ(text.characterAt({ 7, 15 }), 9u);
    // Points outside count for the nearest line: the end of the first for one above and to the
    // right, the last for one far below.
    EXPECT_EQ(text.characterAt({ 100, -3 }), 7u);
    EXPECT_EQ(text.characterAt({ 3, 500 }), 14u);
}

TEST_F(Texts, LongLinesAreShortened)
{
    text.setText("longer than its box");
    text.setWidth(40);
    // The text has 19 characters and would need 95; what is left of it takes exactly 40.
    EXPECT_EQ(text.textWidth(), 40);
    EXPECT_EQ(text.numLines(), 1);
    text.setTruncate(false);
    EXPECT_EQ(text.textWidth(), 95);
    // The width stays as it was set, although the text now runs beyond it.
    EXPECT_EQ(text.width(), 40);
    text.clearSize();
    EXPECT_EQ(text.width(), 95);
}

TEST(TextureAtlas, ReadsPagesFramesAndItsFont)
{
    const TestFolder folder;
    NullPainter painter;
    // These streams are temporaries that close at the end of their statements, so the files are
    // complete before anything loads them.
    std::ofstream(folder.path() / "a.png") << encodePicture(Picture(64, 64));
    std::ofstream(folder.path() / "a.xml") << R"(<TextureAtlas scale="2"><Page path="a.png"/>
        <SubTexture name="plain" page="0" x="0" y="0" width="20" height="10"/>
        <SubTexture name="trimmed" page="0" x="30" y="0" width="20" height="10" frameX="-4" frameY="-2" frameWidth="40" frameHeight="20"/></TextureAtlas>)";
    std::ofstream(folder.path() / "font.xml") << R"(<font><info size="10"/><common lineHeight="12" base="9"/>
        <chars><char id="65" x="5" y="1" width="4" height="6" xoffset="1" yoffset="3" xadvance="6"/></chars></font>)";

    const auto atlas = TextureAtlas::load(folder.path() / "a.xml");
    ASSERT_TRUE(atlas) << atlas.error();
    EXPECT_EQ(atlas->getTexture("plain")->width(), 10);
    EXPECT_EQ(atlas->getTexture("trimmed")->width(), 20);
    // Scale 2 halves all pixels: the frame offsets -4 and -2 put the content at 2 and 1, and 20 x
    // 10 becomes 10 x 5.
    EXPECT_EQ(atlas->getTexture("trimmed")->content(), (base::Rectangle { 2, 1, 10, 5 }));
    EXPECT_EQ(atlas->getTexture("other"), nullptr);

    const auto font = BitmapFont::load(folder.path() / "font.xml", *atlas->getTexture("plain"));
    ASSERT_TRUE(font) << font.error();
    const Glyph* letter = (*font)->glyph(U'A');
    EXPECT_EQ(letter->texture->region(), (base::Rectangle { 5, 1, 4, 6 }));
    // Glyph boxes are in units of the font size, here 10: an xoffset of 1 becomes 0.1, a height of
    // 6 becomes 0.6.
    EXPECT_EQ(letter->box, (base::Rectangle { 0.1, 0.3, 0.4, 0.6 }));
    EXPECT_EQ((*font)->glyph(U'B'), nullptr);
    (*font)->setFallback(std::make_shared<PlainFont>());
    // The baselines are 9 / 10 = 0.9 here and 0.8 in the fallback, so its letters move down by the
    // difference.
    EXPECT_NEAR((*font)->glyph(U'B')->box.y, 0.1, 1e-9) << "letters of the fallback stand on the same baseline";

    const auto lent = TextureAtlas::load(folder.path() / "a.xml", TextureAtlas::Pages::lent);
    ASSERT_TRUE(lent) << lent.error();
    // The texture is a temporary and gone after this line, so the weak pointer tells whether the
    // atlas itself keeps the page alive.
    const std::weak_ptr page = lent->getTexture("plain")->page();
    EXPECT_TRUE(page.expired()) << "nobody holds a texture";
    const auto plain = lent->getTexture("plain");
    // While `plain` is held, asking again gives the same texture, not a second one.
    EXPECT_EQ(plain, lent->getTexture("plain"));
    EXPECT_EQ(plain->region(), (base::Rectangle { 1, 1, 20, 10 })) << "the page also holds the pixels around the texture";

    std::ofstream(folder.path() / "a.png") << "broken";
    EXPECT_FALSE(TextureAtlas::load(folder.path() / "a.xml"));
    EXPECT_FALSE(TextureAtlas::load(folder.path() / "none.xml"));
}

TEST(OutlineFont, DrawsWhatADamagedFileStillHolds)
{
    const TestFolder folder;
    NullPainter painter;
    const std::filesystem::path sound = base::programFolder() / "assets/fonts/DejaVuSans-Bold.ttf", damaged = folder.path() / "font.ttf";
    OutlineFont font({ sound }, { 0.1 });
    ASSERT_TRUE(font.glyph('A'));
    EXPECT_TRUE(font.glyph('A')->texture);
    EXPECT_GT(font.glyph('W')->advance, font.glyph('i')->advance);
    EXPECT_FALSE(font.glyph(U'\u4E2D'));
    EXPECT_TRUE(font.has('B') && !font.has(U'\u4E2D'));

    const std::string bytes = *base::readFile(sound);
    // Nothing between here and the reset below may leave the test early, or the tests after it
    // would run with a silent log.
    base::setLogSink([](std::string_view) {});
    // About forty lengths, beginning with an empty file. A file of fewer than 40 bytes would make
    // the step 0 and the loop endless.
    for (std::size_t length = 0; length < bytes.size(); length += bytes.size() / 40) {
        std::ofstream(damaged, std::ios::binary) << bytes.substr(0, length);
        OutlineFont cut({ damaged, sound });
        for (char32_t character = ' '; character < 0x200; ++character)
            cut.glyph(character);
        // The sound file comes second in the list, so there is a line height even when the first
        // gives nothing.
        EXPECT_GT(cut.lineHeight(), 0);
    }
    base::setLogSink({});
}
