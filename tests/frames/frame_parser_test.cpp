/*
 * Checks how settings written as XML become places around a chosen centre anchor. The centre's own
 * place is the pivot, and other anchors and colliders are told relative to it. Names that appear
 * twice and pieces that are missing are covered as well.
 */
#include "frames/ground_unit_frame.h"

#include <gtest/gtest.h>

namespace frames {

TEST(FrameParser, TellsEverythingFromTheCentreAnchor)
{
    const FrameParser& setting = GroundUnitFrame::characterSetting();
    EXPECT_EQ(setting.width(), 100);
    EXPECT_EQ(setting.pivot(), (base::Point { 52, 92 }));
    EXPECT_EQ(setting.getPosition("left hand-wave"), (base::Point { 20, -38 }));
    EXPECT_EQ(setting.getRect("support"), (base::Rectangle { -24, -4, 39, 5 }));
    // The way between the two anchors is (13, -14), so the distance is sqrt(169 + 196) =
    // sqrt(365), about 19.105.
    EXPECT_DOUBLE_EQ(setting.getRotation("left hand-center", "left hand-wave"), std::atan2(-14, 13));
    EXPECT_NEAR(setting.getDistance("left hand-center", "left hand-wave"), 19.10497, 1e-5);
    EXPECT_EQ(setting.getPosition("left hand-wave", { .x = true }), (base::Point { -20, -38 }));
    EXPECT_EQ(&setting, &FrameParser::get("character", "body-center"));
}

TEST(FrameParser, OfANameThatStandsThereTwiceTheFirstCounts)
{
    // The pivot is the first "a", at (1, 2). The collider therefore lands at x 3 - 1 = 2 and, as
    // its absent y counts as 0, at y 0 - 2 = -2.
    const FrameParser setting(R"(<layers width="10" height="20">
        <anchors><anchor name="a" x="1" y="2"/><anchor name="a" x="5" y="5"/></anchors>
        <colliders><collider name="a" x="3" width="4"/></colliders>
        <anchors><anchor name="a" x="7" y="7"/></anchors></layers>)",
        "a");
    EXPECT_EQ(setting.pivot(), (base::Point { 1, 2 }));
    EXPECT_EQ(setting.getRect("a"), (base::Rectangle { 2, -2, 4, 0 }));
}

TEST(FrameParser, NamesWhatIsMissing)
{
    // Gives the text of the exception, so an empty answer means that nothing was thrown.
    const auto messageOf = [](auto work) -> std::string {
        try {
            work();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "";
    };
    EXPECT_EQ(messageOf([] { FrameParser("<layers/>", "foot"); }), "Not found anchor in setting: foot");
    EXPECT_NE(messageOf([] { FrameParser("<layers><hands/></layers>", "foot"); }), "");
    EXPECT_NE(messageOf([] { FrameParser::get("character", "body-center").getPosition("body"); }), "");
}

} // namespace frames
