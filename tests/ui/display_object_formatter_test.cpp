/*
 * Checks two formatters that show the step from an old state to a new one: one tints images by the
 * bits of a code, the other writes a number with its difference. Display objects are registered
 * under a code first, and each formatter refuses an object of the wrong type. The rows of each
 * table run on the same formatter and object, so a row also proves that nothing is left over from
 * the one before.
 */
#include "ui/display_object_formatter.h"

#include "display/image.h"
#include "display/quad.h"

#include <gtest/gtest.h>

#include <limits>

using ui::CodeImageFormatter;
using ui::NumericTxtRendererFormatter;

TEST(CodeImageFormatter, TellsWhatComesAndGoes)
{
    CodeImageFormatter formatter;
    const auto icon = std::make_shared<display::Image>(nullptr);
    formatter.addDisplayObject(4, icon);
    EXPECT_THROW(formatter.addDisplayObject(4, std::make_shared<display::Image>(nullptr)), std::invalid_argument);
    // Code 8 is still free, so it is the quad that is refused here and not the number.
    EXPECT_THROW(formatter.addDisplayObject(8, std::make_shared<display::Quad>()), std::invalid_argument);
    // The icon answers to the bit 0b0100. A bit that goes makes it red, one that comes green, one
    // that stays white, and one that is in neither code dims it to 0.3. When disabled, only the
    // first code counts: the last row stays dim although the bit is in the second.
    const struct {
        bool isEnabled;
        std::uint32_t before, now, color;
        double alpha;
    } cases[] = { { true, 0b0110, 0b0011, 0xFF0000, 1 }, { true, 0b0011, 0b0111, 0x00FF00, 1 }, { true, 0b0100, 0b0100, 0xFFFFFF, 1 },
        { true, 0, 0, 0xFFFFFF, 0.3 }, { false, 0b0100, 0, 0xFFFFFF, 1 }, { false, 0, 0b0100, 0xFFFFFF, 0.3 } };
    for (const auto& [isEnabled, before, now, color, alpha] : cases) {
        formatter.setEnabled(isEnabled);
        formatter.setCode(before, now);
        EXPECT_EQ(icon->color(), color) << before << " " << now;
        EXPECT_EQ(icon->alpha(), alpha) << before << " " << now;
    }
}

TEST(NumericTxtRendererFormatter, TellsTheChangeAndWhetherItIsGood)
{
    NumericTxtRendererFormatter formatter;
    const auto text = std::make_shared<widgets::TextRenderer>();
    formatter.addDisplayObject(1, text);
    EXPECT_THROW(formatter.addDisplayObject(2, std::make_shared<display::Quad>()), std::invalid_argument);
    // Inverting swaps the colours, so the rise from 10 to 12 is red. An unchanged number is white
    // either way and has no sign, and a NaN turns both the value and the difference into dashes.
    const struct {
        double before, now;
        bool isColorInverted;
        const char* text;
        std::uint32_t color;
    } cases[] = { { 100, 120, false, "120 (+20)", 0x00FF00 }, { 120, 100, false, "100 (-20)", 0xFF0000 },
        { 10, 12, true, "12 (+2)", 0xFF0000 }, { 100, 100, true, "100 (0)", 0xFFFFFF },
        { std::numeric_limits<double>::quiet_NaN(), 5, false, "-- (--)", 0xFFFFFF } };
    for (const auto& [before, now, isColorInverted, shown, color] : cases) {
        formatter.setValue(1, before, now, { .isColorInverted = isColorInverted });
        EXPECT_EQ(text->text(), shown);
        EXPECT_EQ(text->color(), color) << shown;
    }
    formatter.setEnabled(false);
    // When disabled, the text shows the first value alone, without difference or colour.
    formatter.setValue(1, 7, 9);
    EXPECT_EQ(text->text(), "7");
    EXPECT_EQ(text->color(), 0xFFFFFFu);
    formatter.setValue(64, 1, 2); // no text shows this value
    formatter.setText("OverWeight!");
    EXPECT_EQ(text->text(), "OverWeight!");
}
