/*
 * Checks how a property passes its value on to the objects bound to it. A binder writes once when
 * it joins, and later changes wait for update(), so the tests set values, update, and then compare
 * what the text, button, quad or gauge shows. Log and Gauge record what arrives, which also pins
 * down the order of refreshes and the handling of the minimum.
 */
#include "values/binders.h"

#include "display/container.h"
#include "display/quad.h"
#include "values/delay_numeric_property.h"
#include "widgets/button.h"
#include "widgets/text_renderer.h"

using namespace values;

namespace {

/// A binder that writes its name and the value to `text`.
struct Log : IBinder {
    Log(std::string& text, std::string name)
        : text(text)
        , name(std::move(name))
    {
    }
    bool refresh(const BaseProperty& property) override
    {
        text += name + property.toString() + " ";
        return true;
    }
    // Held by reference, so the string must outlive the last refresh of this binder.
    std::string& text;
    std::string name;
};

TEST(Property, RefreshesItsBindersOncePerStepFromTheLastToTheFirst)
{
    NumericProperty property(3);
    property.setPrefix("x");
    std::string log;
    const auto a = std::make_shared<Log>(log, "a");
    // The binder a is added twice, but the expected log has it once on joining and once per
    // refresh: a duplicate is ignored.
    for (const auto& binder : { a, std::make_shared<Log>(log, "b"), std::make_shared<Log>(log, "c"), a })
        property.addBinder(binder);
    // Neither call reaches the binders. The first update() sends 5, so 4 is not seen, and the
    // second finds nothing new to send.
    property.setValue(4);
    property.setValue(5);
    property.update();
    property.update();
    EXPECT_EQ(std::exchange(log, {}), "ax3 bx3 cx3 cx5 bx5 ax5 ");
    // Removal does not keep the order of the others: c was refreshed before b, and from here b
    // comes first.
    property.removeBinder(*a);
    property.reset();
    property.update();
    EXPECT_EQ(log, "bx3 cx3 ");
}

TEST(TextBinder, ShowsTheTextAsLongAsThereIsSomethingToShowItOn)
{
    NumericProperty stars(2);
    auto label = std::make_shared<widgets::TextRenderer>();
    int written = 0;
    TextBinder::createLabelBinder(stars, *label)->onRefreshFunc = [&](auto&, auto&) { ++written; };
    EXPECT_EQ(label->text(), "2");
    stars.setValue(3);
    stars.update();
    EXPECT_EQ(label->text(), "3");
    // The value 4 is still pending when dispose() is called, so the label keeps 3. The renderer
    // can then be destroyed while the property lives on.
    stars.setValue(4);
    stars.dispose();
    EXPECT_EQ(label->text(), "3");
    label.reset();
    stars.reset();
    stars.update();
    EXPECT_EQ(written, 1);

    const auto button = TextBinder::createButtonBinder(stars);
    stars.reset();
    EXPECT_EQ(dynamic_cast<widgets::Button&>(*button->displayObject()).label(), "2");

    display::Quad quad(1, 1, 0);
    try {
        TextBinder::createButtonBinder(stars, quad);
        FAIL();
    } catch (const std::exception& error) {
        EXPECT_STREQ(error.what(), "Cannot bind to a displayobject since it does not have \"label\" property.");
    }
}

TEST(ParserBinder, TurnsTheValueIntoALook)
{
    BooleanProperty ticket(false);
    display::Quad quad(1, 1, 0);
    ParserBinder::createBooleanBinder(ticket, quad, display::Property::alpha, ParserBinder::buildBooleanToAlphaFunc());
    ParserBinder::createBooleanBinder(ticket, quad, display::Property::color, ParserBinder::buildBooleanToColorFunc(0xFF0000, 0xFF));
    EXPECT_EQ(quad.alpha(), 0.25);
    EXPECT_EQ(quad.color(), 0xFFu);
    ticket.setValue(true);
    ticket.update();
    EXPECT_EQ(quad.alpha(), 0.99);
    EXPECT_EQ(quad.color(), 0xFF0000u);
}

struct Gauge : display::Container, IVisualNumeric {
    double value() const override { return numbers[0]; }
    void setValue(double value) override { numbers[0] = value; }
    double delayValue() const override { return numbers[1]; }
    void setDelayValue(double value) override { numbers[1] = value; }
    double maximum() const override { return numbers[2]; }
    void setMaximum(double value) override { numbers[2] = value; }
    double ceiling() const override { return numbers[3]; }
    void setCeiling(double value) override { numbers[3] = value; }

    std::array<double, 4> numbers {};
};

TEST(NumericBinder, FillsAGauge)
{
    NumericProperty life;
    life.setSubvalues(50, 140, 150).setValue(100);
    DelayNumericProperty trail(life);
    using Numbers = std::array<double, 4>; // value, delay value, maximum, ceiling
    Gauge single, offset, dynamic;
    NumericBinder::createSingleSourceBinder(life, single, &trail);
    // The offset variant subtracts the minimum: 100, 150 and 140 less 50 give 50, 100 and 90. With
    // no trail the delay value stays 0.
    NumericBinder::createOffsetSingleSourceBinder(life, offset);
    DelayNumericProperty maximum(life, &NumericProperty::maximum);
    NumericBinder::createDynamicSourceBinder(life, nullptr, &life, &maximum, dynamic);
    EXPECT_EQ(single.numbers, (Numbers { 100, 100, 150, 140 }));
    EXPECT_EQ(offset.numbers, (Numbers { 50, 0, 100, 90 }));
    EXPECT_EQ(dynamic.numbers, (Numbers { 100, 0, 150, 140 }));
    life.setValue(60);
    life.update();
    // The trail has an update() of its own and moves by 1, from 100 to 99, while the value itself
    // jumps to 60.
    trail.update();
    EXPECT_EQ(single.numbers, (Numbers { 60, 99, 150, 140 }));
}

} // namespace
