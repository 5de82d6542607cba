#include "values/numeric_property.h"

using namespace values;

TEST(NumericProperty, StaysWithinItsLimits)
{
    NumericProperty property;
    property.setSubvalues(0, 50, 100).setValue(80);
    EXPECT_EQ(property.value(), 50);
    property.setMaximum(120);
    EXPECT_EQ(property.ceiling(), 120);
    EXPECT_EQ(property.value(), 50);
    property.setMinimum(200);
    EXPECT_EQ(property.value(), 120);
    EXPECT_THROW(property.setSubvalues(5, 3, 10), std::logic_error);
    property.setSubvalues(500, 600, 700);
    EXPECT_EQ(property.value(), 500);
    property.setValue(std::nan(""));
    EXPECT_EQ(property.value(), 600);
}

TEST(Property, RefreshesItsBindersOncePerStep)
{
    NumericProperty property(3);
    property.setPrefix("x");
    std::string shown;
    const auto connection = property.addBinder([&] { shown += property.toString() + " "; });
    property.setValue(4);
    property.setValue(5);
    property.update();
    property.update();
    EXPECT_EQ(shown, "x3 x5 ");
}

TEST(NumericTexts, CutAndGroupDigits)
{
    NumericProperty property;
    property.setSubvalues(0, 2000000, 2000000).setValue(1234567.9);
    EXPECT_EQ(buildSeparatorToStringFunc(property)(), "1,234,567");
    property.setValue(2.999);
    EXPECT_EQ(buildDetailValuesToStringFunc(property, 2)(), "2.99 / 2000000");
}
