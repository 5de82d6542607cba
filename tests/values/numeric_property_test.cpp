/*
 * Checks how a numeric property keeps its value between minimum and ceiling, what it remembers of
 * its last change, and how its texts cut digits. The first test works on one property throughout,
 * so each check builds on the limits left by the one before.
 */
#include "values/numeric_property.h"

using namespace values;

namespace {

TEST(NumericProperty, StaysWithinItsLimits)
{
    NumericProperty property;
    property.setSubvalues(0, 50, 100).setValue(80);
    EXPECT_EQ(property.value(), 50);
    property.setMaximum(120);
    EXPECT_EQ(property.ceiling(), 120);
    EXPECT_EQ(property.value(), 50);
    // A minimum above the maximum is cut to it, so 200 becomes 120 and lifts the value along.
    property.setMinimum(200);
    EXPECT_EQ(property.value(), 120);
    EXPECT_THROW(property.setSubvalues(5, 3, 10), std::logic_error);
    property.setSubvalues(500, 600, 700);
    EXPECT_EQ(property.value(), 500);
    // A value that is not a number becomes the ceiling; such a maximum, further down, falls to the
    // minimum.
    property.setValue(std::nan(""));
    EXPECT_EQ(property.value(), 600);

    property.setAutoCeiling(false);
    property.setMaximum(800);
    EXPECT_EQ(property.ceiling(), 600);
    property.setMaximum(std::nan(""));
    EXPECT_EQ(property.maximum(), 500);
}

TEST(NumericProperty, TellsItsLastChangeAndMayForgetIt)
{
    NumericProperty push;
    push.setAutoClean(true);
    push.update();
    push.setValue(5);
    EXPECT_EQ(push.delta(), 5);
    // With auto clean, update() sets the value back to 0, and the 5 remains readable as the old
    // value.
    push.update();
    EXPECT_EQ(push.oldValue(), 5);
    EXPECT_EQ(push.value(), 0);
}

TEST(NumericTexts, CutAndGroupDigits)
{
    NumericProperty property;
    property.setSubvalues(0, 2000000, 2000000).setValue(1234567.9);
    EXPECT_EQ(buildSeparatorToStringFunc(property)(), "1,234,567");
    EXPECT_EQ(buildPercentageToStringFunc(property, 1)(), "61.7%");
    property.setValue(2.999);
    EXPECT_EQ(buildDetailValuesToStringFunc(property, 2)(), "2.99 / 2000000");
    property.setSubvalues(0, 0, 0);
    EXPECT_EQ(buildPercentageToStringFunc(property)(), "0%");
}

} // namespace
