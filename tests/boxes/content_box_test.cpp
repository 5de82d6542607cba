/*
 * Checks how a content box gets its size, what a box still does when it is disposed of while it
 * closes, and how many items are reported as updated when several lists are refreshed together.
 */
#include "support/box_stage.h"
#include "ui/content_box.h"
#include "widgets/grouped_list.h"

#include <gtest/gtest.h>

using namespace ui;

TEST(ContentBox, IsAsLargeAsItsContentOrAsIsSaid)
{
    BoxStage stage;
    const auto content = std::make_shared<widgets::Control>();
    // The boxes share one content, so a setting that is refused must leave it fit for the next
    // box.
    const auto make = [&](double width, double height) {
        return std::make_shared<ContentBox>(
            ContentBox::Setting { .content = content, .fit = Fit::content, .contentWidth = width, .contentHeight = height });
    };
    EXPECT_THROW(make(layout::SHARE, 100), std::invalid_argument); // an empty content has no size
    EXPECT_THROW(make(200, 0), std::invalid_argument);
    make(200, 100)->show();
    stage.advance(1);
    EXPECT_EQ(stage.rectOnStage(*content), (base::Rectangle { 220, 130, 200, 100 }));

    const auto question = std::make_shared<SimpleBox>(ContentBox::Setting { .title = "Sure?" });
    question->show();
    stage.answer("Back");
    stage.advance(1);
    EXPECT_FALSE(question->stage()) << "a box with only a title can be closed, too";
}

TEST(BaseResponseBox, StartsNothingWhenItIsTakenAwayWhileItCloses)
{
    BoxStage test;
    const auto box = std::make_shared<ui::BaseResponseBox>();
    bool hasLeft = false;
    box->onRemoveFunc = [&] { hasLeft = true; };
    box->onCloseFunc = [&] {
        // A box that is closing refuses to be shown again. Disposing of it inside its own callback
        // must also cancel onRemoveFunc, for which the second advance would otherwise leave time
        // enough.
        EXPECT_FALSE(box->show());
        box->dispose();
    };
    box->show();
    test.advance(1);
    box->close();
    test.advance(1);
    EXPECT_FALSE(hasLeft);
}

TEST(RefreshLists, TellEachListAndTheOneBehindAPicker)
{
    BoxStage stage;
    const auto list = std::make_shared<widgets::List>();
    const auto picker = std::make_shared<widgets::PickerList>();
    int numTold = 0;
    std::vector<base::Connection> listening;
    const auto fill = [&](auto& shown, std::size_t count) {
        // The items are empty, as only the number of updates matters: 2 from the list and 3 from
        // the one behind the picker make 5.
        auto items = std::make_shared<widgets::ListCollection>(widgets::ListCollection::Items(count));
        listening.push_back(items->itemUpdated.connect([&](std::size_t) { ++numTold; }));
        shown.setDataProvider(std::move(items));
    };
    fill(*list, 2);
    fill(*picker, 3);
    RefreshLists lists;
    lists.addRefreshList(*list, *picker);
    lists.updateLists(RefreshLists::Invalidate::no);
    EXPECT_EQ(numTold, 5);

    const auto groups = std::make_shared<widgets::GroupedList>();
    groups->setGroups({ { "one", widgets::ListCollection::Items(2) }, { "two", widgets::ListCollection::Items(3) } });
    listening.push_back(groups->dataProvider()->itemUpdated.connect([&](std::size_t) { ++numTold; }));
    // A second RefreshLists, so that the first two lists are not told again: 5 and the 2 titles
    // make 7, while telling all three would make 12.
    RefreshLists grouped;
    grouped.addRefreshList(*groups);
    grouped.updateLists(RefreshLists::Invalidate::no);
    EXPECT_EQ(numTold, 7) << "of a grouped list, only the two titles are updated";
}
