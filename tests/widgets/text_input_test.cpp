#include "widgets/auto_complete.h"
#include "widgets/grouped_list.h"
#include "widgets/pop_ups.h"
#include "widgets/scrolling_text.h"

#include "machine/keyboard.h"
#include "support/control_stage.h"

#include <gtest/gtest.h>

using namespace widgets;
using Key = machine::KeyCode;

namespace {

/// A font in which every character is half as wide as it is high.
class PlainFont : public display::Font {
public:
    const display::Glyph* glyph(char32_t) override { return &glyph_; }
    double lineHeight() const override { return 1; }
    double baseline() const override { return 0.8; }

private:
    // One glyph serves for all characters, so a text's width depends on its length alone.
    display::Glyph glyph_ { nullptr, {}, 0.5 };
};

struct Typing : testing::Test {
    ControlStage test;

    // The field is handed over to the stage, so the reference is good while the field stays there.
    TextInput& add(TextInput::Lines lines = TextInput::Lines::one)
    {
        auto input = std::make_shared<TextInput>(lines);
        input->setEditorFormat({ std::make_shared<PlainFont>(), 10 });
        input->setSize(50, 30);
        return test.stage.addChild(std::move(input));
    }
    // Lets time pass after each key, so that one key has taken effect before the next. To hold a
    // modifier, press it on the keyboard directly around this call.
    void press(std::initializer_list<std::uint32_t> keys)
    {
        for (const std::uint32_t key : keys) {
            machine::keyboard().press(key);
            machine::keyboard().release(key);
            test.advance(0.02);
        }
    }
    void type(const char* text)
    {
        machine::keyboard().type(text);
        test.advance(0.02);
    }
};

} // namespace

TEST_F(Typing, GoesToTheFieldThatWasTouched)
{
    TextInput& first = add();
    TextInput& second = add();
    second.setX(100);
    type("lost");
    test.tap(first);
    EXPECT_TRUE(machine::keyboard().isTextInput());
    type("one");
    test.tap(second);
    type("two");
    // A touch where no field lies takes the focus away, so the second "lost" goes nowhere, like
    // the first.
    test.tap({ 300, 300 });
    type("lost");
    EXPECT_EQ(first.text() + "," + second.text(), "one,two");
    EXPECT_FALSE(machine::keyboard().isTextInput());

    test.tap(first);
    // `first` is not used after this, since the stage held it; the focus must not point to it
    // either.
    first.removeFromParent();
    EXPECT_EQ(TextInput::focused(), nullptr);
}

TEST_F(Typing, EditsAtTheCaretAndOverTheSelection)
{
    TextInput& input = add();
    input.setFocus();
    type("a\u00E9cd");
    // The caret goes before the d, the c is removed, then the a at the start. The accented letter
    // takes two bytes in UTF-8 but must count as one step.
    press({ Key::LEFT, Key::BACKSPACE, Key::HOME, Key::DELETE });
    EXPECT_EQ(input.text(), "\u00E9d");
    type("xy");
    machine::keyboard().press(Key::SHIFT);
    // Shift is held, so LEFT selects the y, and the z takes its place.
    press({ Key::LEFT });
    machine::keyboard().release(Key::SHIFT);
    type("z");
    EXPECT_EQ(input.text(), "xz\u00E9d");
    machine::keyboard().press(Key::CTRL);
    press({ Key::A, Key::X });
    EXPECT_EQ(input.text(), "");
    // Ctrl is still down from above. The text that was cut is pasted twice, the second time behind
    // the first.
    press({ Key::V, Key::V });
    machine::keyboard().release(Key::CTRL);
    EXPECT_EQ(input.text(), "xz\u00E9dxz\u00E9d");
}

TEST_F(Typing, OnlyWhatTheFieldAccepts)
{
    TextInput& input = add();
    input.setFocus();
    input.setRestrict("0-9a-c_.+-@");
    input.setMaxChars(6);
    // Z, the space, the line break and C are refused. After the b there are six characters, so the
    // comma and the 7 are cut off by the limit, though the ranges would let them in.
    type("aZ-/ 1\n@Cb,7");
    EXPECT_EQ(input.text(), "a-/1@b") << "+-@ is a range, too";
    input.setEnabled(false);
    EXPECT_FALSE(input.hasFocus());
    // A disabled field must refuse the focus, not just lose it once.
    input.setFocus();
    EXPECT_FALSE(input.hasFocus());
}

TEST_F(Typing, ManyLines)
{
    TextInput& input = add(TextInput::Lines::many);
    input.setFocus();
    type("abc");
    press({ Key::ENTER });
    type("d");
    // The caret stood behind the d, so it arrives behind the a, where the X goes.
    press({ Key::UP });
    type("X");
    // The end of the first line lies beyond the short second one, so the caret stops behind the d.
    press({ Key::END, Key::DOWN });
    type("!");
    EXPECT_EQ(input.text(), "aXbc\nd!");
    // Characters are 5 wide, so x = 11 is nearest to the gap at 10, behind the X.
    test.tap({ 11, 5 });
    type("?");
    EXPECT_EQ(input.text(), "aX?bc\nd!");
}

TEST_F(Typing, ATouchKeepsWhatAListenerSelected)
{
    TextInput& input = add();
    input.setText("default");
    // The listener runs during the touch. Placing the caret afterwards would undo the selection,
    // and the n would be added instead of replacing the text.
    const auto selecting = input.focusIn.connect([&] { input.selectAll(); });
    test.tap(input);
    type("n");
    EXPECT_EQ(input.text(), "n");
}

TEST_F(Typing, KnownTextsAreOffered)
{
    PopUps popUps(test.stage);
    auto input = std::make_shared<AutoComplete>();
    input->setSize(100, 20);
    input->setSource({ "Iceland", "Finland", "Italy", "Poland" });
    input->list().setItemRendererFactory([] {
        auto row = std::make_shared<ItemRenderer>();
        row->setHeight(20);
        return row;
    });
    test.stage.addChildAt(input, 0);
    input->setFocus();
    // Matches inside a word and in either case: Iceland, Finland and Poland, but not Italy.
    type("lAN");
    // With the 0.02 of `type`, 0.12 have passed: too early for the list. It must be open at 0.22.
    test.advance(0.1);
    EXPECT_FALSE(input->list().parent());
    test.advance(0.1);
    ASSERT_TRUE(input->list().parent());
    EXPECT_EQ(input->list().dataProvider()->length(), 3u);
    test.tap(*input->list().rowAt(1));
    EXPECT_EQ(input->text(), "Finland");
    // Taking an offer changes the text, too, but that must not open the list again.
    test.advance(0.5);
    EXPECT_FALSE(input->list().parent());
}

TEST_F(Typing, TheFirstOfferBeginsAsWhatWasTyped)
{
    PopUps popUps(test.stage);
    auto input = std::make_shared<AutoComplete>();
    input->setSource({ "British Indian Ocean Territory", "India", "Indonesia" });
    test.stage.addChildAt(input, 0);
    const struct {
        const char* begun;
        const char* ended; // typed right before the key
        std::uint32_t key;
        const char* taken;
    } cases[] = { { "ind", "", Key::ENTER, "India" }, { "ind", "o", Key::ENTER, "Indonesia" }, { "Ind", "ia", Key::ENTER, "India" },
        { "in", "", Key::ESCAPE, "in" } };
    for (const auto& [begun, ended, key, taken] : cases) {
        input->setText("");
        input->setFocus();
        type(begun);
        test.advance(0.2);
        ASSERT_TRUE(input->list().parent());
        // Goes straight to the keyboard, because the fixture's `type` would let time pass before
        // the key.
        machine::keyboard().type(ended);
        press({ key });
        EXPECT_EQ(input->text(), taken);
        EXPECT_FALSE(input->list().parent());
        input->clearFocus();
    }
}

TEST(ScrollingText, ParagraphsWrapBelowEachOther)
{
    ControlStage test;
    auto text = std::make_shared<ScrollingText>();
    text->setFormat({ std::make_shared<PlainFont>(), 10 });
    text->setLeading(-2);
    text->setParagraphs({ { "one two three" }, { "" }, { "indented text", 10 } });
    text->setSize(50, 20);
    test.stage.addChild(text);
    test.advance(0.02);
    // Ten characters fit on a line, eight after the indent of 10. That makes 2 + 1 + 2 lines, the
    // empty paragraph included, each 10 - 2 = 8 high, of which 20 are in view.
    EXPECT_EQ(text->maxVerticalScrollPosition(), 5 * 8 - 20);
}

TEST(GroupedList, HeadersAreNoRows)
{
    struct Item : ListItem {
        std::string label() const override { return "row"; }
    };
    ControlStage test;
    auto list = std::make_shared<GroupedList>();
    const auto item = std::make_shared<Item>();
    // An item may stand in a group twice. The footer becomes a GroupHeader as well, hence the two
    // H in a row in the middle.
    list->setGroups({ { "first", { item, item }, "a footer" }, { "second", { item } } });
    list->setSize(100, 200);
    test.stage.addChild(list);
    test.advance(0.02);
    std::string kinds;
    for (std::size_t i = 0; list->rowAt(i); ++i)
        kinds += dynamic_cast<GroupHeader*>(list->rowAt(i)) ? "H" : "r";
    EXPECT_EQ(kinds, "HrrHHr");
    list->setGroups({ { "only", { item } } });
    test.advance(0.02);
    EXPECT_EQ(list->rowAt(0)->label() + list->rowAt(1)->label(), "onlyrow");
}
