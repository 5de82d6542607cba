/*
 * Runs the leaderboard against a local test server: loading a list, asking for the player's name,
 * submitting times, retrying, and showing the resulting boxes. The fixture answers "/list" with
 * `list` and other paths with `reply`, both under `status`, and logs each requested path in
 * `asked`. A test sets these fields first, lets the board send, and calls finishRequests() to have
 * the answers handled. top() then tells what the player would see. The player's name and region
 * live in PlayerEntry, outside the board, so tests that need a known player tell it before they
 * open or submit.
 */
#include "base/text.h"
#include "base/time.h"
#include "machine/records.h"
#include "online/mini_flags.h"
#include "save/encode_utils.h"
#include "social/leaderboard_boxes.h"
#include "social/player_entry.h"
#include "support/box_stage.h"
#include "support/test_server.h"
#include "ui/list_item_renderer.h"
#include "widgets/alert.h"
#include "widgets/text_input.h"

#include <gtest/gtest.h>

using social::Leaderboard;
using social::PlayerEntry;

namespace {

struct Leaderboards : testing::Test {
    Leaderboards() { base::simulateTime(1736590000000); } // 11 January 2025

    std::unique_ptr<Leaderboard> open()
    {
        auto board = std::make_unique<Leaderboard>("TKFL_Normal_4", server.address() + "/list", server.address() + "/submit");
        // Handles the answer to the list request, so that the board has its rows when a test gets
        // it. A test that needs the list still on its way constructs the board itself.
        finishRequests();
        return board;
    }
    /// The message of the topmost box if it is an alert, "box" for any other box, or "nothing" if there is none.
    std::string top()
    {
        test.advance(0.02);
        const auto boxes = test.popUps.all();
        if (boxes.empty())
            return "nothing";
        // The last pop-up is the topmost one. Boxes that are not alerts can't be told apart here,
        // so a test that expects "box" must know which one is due.
        const auto* alert = dynamic_cast<const widgets::Alert*>(boxes.back().get());
        return alert ? alert->message() : "box";
    }
    void closeAll()
    {
        test.popUps.removeAll();
        test.advance(0.02);
    }

    BoxStage test;
    // Deliberately awkward data: the length is far too large, Bob's score is a string while the
    // others are numbers, and the region QQ is unusual. Tests rely on the scores 10, 12.34 and 13
    // and on their order.
    std::string list
        = R"({"length":1000000000,"highlight":-1,"0":{"r":"UK","n":"Ann","s":10,"vk":"1"},"1":{"r":"UK","n":"Bob","s":"12.34","vk":"25011"},"2":{"r":"QQ","n":"Cid","s":13,"vk":"2"}})";
    std::string reply;
    int status = 200;
    std::string asked;
    // Declared last, so the fields that the handler reads exist before the server starts and
    // outlive it when the fixture is destroyed.
    TestServer server { [this](const TestServer::Request& request) {
        // Cuts the path out of the request line: in "GET /list HTTP/1.1" the last space is at 9,
        // so 5 characters from position 4 give "/list". A query stays attached, which is why
        // submissions get `reply`.
        const std::string path = request.line.substr(4, request.line.rfind(' ') - 4);
        asked += path + "\n";
        return TestServer::Reply { status, path == "/list" ? list : reply };
    } };
};

} // namespace

TEST_F(Leaderboards, ShowTheRowsAndThePlayersBestOne)
{
    // The name has to be known before the list arrives for Bob's row, index 1, to be found as the
    // player's best.
    PlayerEntry::tell("Bob", "UK");
    const auto board = open();
    ASSERT_EQ(board->rows().size(), 3u) << "the rows that are there, although `length` promises more";
    EXPECT_EQ(board->bestScoreIndex(), 1);
    EXPECT_EQ(board->rows()[1]->label(), "2.   Bob (uk)"); // "(uk)" replaces the picture of the flag, which this test lacks
    EXPECT_EQ(board->rows()[2]->score(), 13);
    EXPECT_EQ(Leaderboard::getLeaderboard("TKFL_Normal_4"), board.get());
    // A name can belong to one living board at a time. Boards made one after another under the
    // same name are fine, because each is destroyed before the next.
    EXPECT_THROW(Leaderboard("TKFL_Normal_4", "", ""), std::logic_error);
}

TEST_F(Leaderboards, ANewPlayerTellsHisNameOnceAndSeesHisRow)
{
    const auto board = open();
    // The asker is the node on whose behalf the score is sent. It is put at the bottom of the
    // stage, and other tests remove it to act out a player who has left that screen.
    auto& asker = test.stage.addChildAt(std::make_shared<display::Container>(), 0);
    board->submitScore(12.34, asker);
    test.advance(0.5);
    const auto fields = [&] {
        std::vector<widgets::TextInput*> found;
        // Searches depth first in child order, so the name field comes before the region field.
        // The std::function is needed because the lambda calls itself.
        const std::function<void(const display::Container&)> search = [&](const display::Container& container) {
            for (const auto& child : container.children()) {
                if (auto* field = dynamic_cast<widgets::TextInput*>(child.get()))
                    found.push_back(field);
                else if (const auto* inner = dynamic_cast<const display::Container*>(child.get()))
                    search(*inner);
            }
        };
        search(test.stage);
        return found;
    }();
    ASSERT_EQ(fields.size(), 2u);
    test.answer("Submit");
    EXPECT_EQ(top(), "Please input your name first.");
    test.answer("Back");
    // The spaces around the name must be gone in the submission below, which contains plain "Bob".
    fields[0]->setText(" Bob ");
    fields[1]->setText("united kingdom"); // the capitals are missing
    test.answer("Submit");
    EXPECT_EQ(top(), "Please choose an appropriate region.");
    test.answer("Back");
    EXPECT_TRUE(fields[1]->hasFocus()) << "the field that must be corrected gets the focus";
    fields[1]->setText("a");
    test.advance(0.2);
    // Typing in the region field opens a list of matching regions as the topmost pop-up. The cast
    // to a reference throws, and so fails the test, if something else is on top.
    const auto& offers = dynamic_cast<const widgets::List&>(*test.popUps.all().back());
    EXPECT_TRUE(offers.children().back()->isTouchable()) << "the scroll bar of the long list can be dragged";
    fields[1]->setText("United Kingdom");
    // Drops the request for the list, so that the comparison below sees the submission alone.
    asked.clear();
    reply = R"({"success":true,"data":{"length":1,"highlight":0,"0":{"r":"UK","n":"Bob","s":12.34,"vk":"25011"}}})";
    test.answer("Submit");
    test.advance(0.5);
    closeAll();
    finishRequests();
    // The submission is score, region key, name and a code, joined by bars and written in Base64.
    // These 18 bytes are six full groups of three, so there is no "=" padding to escape.
    EXPECT_EQ(asked, "/submit?data=" + save::encodeStringToBase64("12.34|UK|Bob|25011", 0) + "&type=TKFL_Normal_4\n");
    EXPECT_TRUE(board->isSubmitSuccess());
    EXPECT_EQ(top(), "box");
    EXPECT_TRUE(board->rows()[0]->isNew());
    EXPECT_EQ(board->bestScoreIndex(), 0);
}

TEST_F(Leaderboards, AFailedTimeIsSentOnceHoweverOftenItIsTried)
{
    PlayerEntry::tell("Bob", "UK");
    const auto board = open();
    auto& asker = test.stage.addChildAt(std::make_shared<display::Container>(), 0);
    asked.clear();
    status = 500;
    board->submitScore(12, asker);
    // Clears what submitting has put on the screen, so that top() reports what the answer brings.
    closeAll();
    finishRequests();
    EXPECT_EQ(top(), "Unknown error. Please try again.");
    status = 200;
    reply = R"({"success":true,"msg":"Not among the best"})";
    test.answer("Retry");
    closeAll();
    asker.removeFromParent();
    ui::Announcements announcements;
    announcements.setPlayer(ui::Announcements::Player::playing); // the player has already begun the next level
    finishRequests();
    // Each request adds one line to `asked`: one for the failed attempt and one for the retry.
    EXPECT_EQ(std::count(asked.begin(), asked.end(), '\n'), 2);
    EXPECT_EQ(top(), "nothing");
    // The reply has no list and so no place for this time; the row is added at the end with
    // question marks instead of a number.
    EXPECT_EQ(board->rows().back()->label(), "???. Bob");
    EXPECT_TRUE(board->isSubmitSuccess());
}

TEST_F(Leaderboards, EachRunHasATimeOfItsOwnToSend)
{
    PlayerEntry::tell("Bob", "UK");
    const auto board = open();
    auto& asker = test.stage.addChildAt(std::make_shared<display::Container>(), 0);
    board->submitScore(20, asker);
    closeAll();
    // Starts a new run while the time of 20 is still under way. The late answer must neither open
    // a box nor mark the new run as submitted.
    board->prepareForSubmission(); // the player wins the level again before the answer arrives
    reply = R"({"success":true})";
    finishRequests();
    EXPECT_EQ(top(), "nothing");
    EXPECT_FALSE(board->isSubmitSuccess());

    board->submitScore(10, asker);
    closeAll();
    asker.removeFromParent(); // the player is back in the castle
    finishRequests();
    // Unlike in the test above, no level is being played, so the board appears although the asker
    // is gone.
    EXPECT_EQ(top(), "box");
    EXPECT_EQ(board->rows().back()->score(), 10);
}

TEST_F(Leaderboards, OnlyTheNewRowHasItsSticker)
{
    const auto rows = std::make_shared<Leaderboard::Rows>(2);
    const auto box = std::make_shared<social::LeaderboardBox>(rows);
    for (const int newRow : { 0, 1 }) { // the same box is shown twice
        // Replaces the entries inside the vector that the box shares, so the second show() has to
        // read them afresh and drop the sticker of the first round.
        for (int i : { 0, 1 })
            (*rows)[static_cast<std::size_t>(i)] = std::make_shared<ui::LeaderboardListItemData>(
                7 + i, nullptr, "Ann", "5", i == newRow ? ui::LeaderboardListItemData::Entry::isNew : ui::LeaderboardListItemData::Entry::old);
        box->show();
        test.advance(1);
        const auto& list = dynamic_cast<const widgets::List&>(box->content());
        // The comparison yields 1 for the new row and 0 for the other, which is the expected
        // number of stickers.
        for (int i : { 0, 1 })
            EXPECT_EQ(dynamic_cast<const ui::SimpleListItemRenderer&>(*list.rowAt(static_cast<std::size_t>(i))).stickers.size(), i == newRow);
        box->close();
        test.advance(1);
    }
    const std::shared_ptr<display::Node> own = std::make_shared<display::Container>();
    rows->front()->setStorage(own);
    box->show();
    test.advance(1);
    EXPECT_EQ(own->parent(), dynamic_cast<const widgets::List&>(box->content()).rowAt(0))
        << "a sticker that the entry already has is shown";
}

TEST_F(Leaderboards, ABoardOpensAtTheNewRowAndLaterAtTheTop)
{
    const auto rows = std::make_shared<Leaderboard::Rows>();
    for (int i = 0; i < 20; ++i)
        rows->push_back(std::make_shared<ui::LeaderboardListItemData>(i, nullptr, "Ann", "5", ui::LeaderboardListItemData::Entry::old));
    const auto box = std::make_shared<social::LeaderboardBox>(rows);
    // The position counts for one showing: the first round expects row 19 in view, the second row
    // 0. Twenty rows are too many for both to be visible at once.
    box->setScrollToOnShow(19);
    for (const std::size_t seen : { 19, 0 }) {
        box->show();
        test.advance(2);
        for (const std::size_t row : { 0, 19 })
            EXPECT_EQ(dynamic_cast<const widgets::List&>(box->content()).rowAt(row)->isVisible(), row == seen);
        box->close();
        test.advance(1);
    }
}

TEST_F(Leaderboards, WhoeverAskedForAListOnItsWaySeesIt)
{
    for (const int answer : { 200, 500 }) {
        status = answer;
        // Not made through open(), because showBestScore() has to be called before the list has
        // arrived.
        Leaderboard board("TKFL_Normal_4", server.address() + "/list", "");
        board.showBestScore();
        EXPECT_EQ(top(), "Please be patient. A message will show after process is done.");
        finishRequests();
        EXPECT_EQ(top(), answer == 200 ? "box" : "Please ensure internet connection is on.");
        closeAll();
    }
}

TEST_F(Leaderboards, BearWhateverServersAnswer)
{
    PlayerEntry::tell("Bob", "UK");
    list = R"({"success":true})"; // no list at all
    const auto board = open();
    EXPECT_TRUE(board->rows().empty());

    auto& asker = test.stage.addChildAt(std::make_shared<display::Container>(), 0);
    // Sends one time, has the given answer handled and returns what was on top before clearing the
    // screen for the next case.
    const auto submit = [&](const std::string& answer) {
        reply = answer;
        board->submitScore(12, asker);
        finishRequests();
        test.advance(0.5);
        const std::string shown = top();
        closeAll();
        return shown;
    };
    EXPECT_EQ(submit("<html>Log in to this net</html>"), "Unknown error. Please try again.");
    // Three valid JSON answers that are no success: a plain refusal, an error that is a number
    // instead of a text, and an array in place of an object.
    for (const char* refusal : { R"({"success":false})", R"({"error":7})", "[]" })
        EXPECT_EQ(submit(refusal), "Unknown error. Please report this to us if issue persistent.");
    EXPECT_EQ(submit(R"({"success":true,"msg":"You were faster\u0007 before.","data":{"length":1,"highlight":0,"0":{"r":"UK","n":")"
                  + std::string(100000, 'W') + R"("}}})"),
        "You were faster before.");
    ASSERT_EQ(board->rows().size(), 1u);
    EXPECT_LT(board->rows()[0]->label().size(), 50u);
    EXPECT_FALSE(board->rows()[0]->isNew());
}

TEST_F(Leaderboards, LowScoresAreSentWithoutANameAndInSilence)
{
    const auto board = open();
    EXPECT_EQ(board->bestScore(), 0);
    // An index beyond the end gives the score of the last row, here 13.
    EXPECT_EQ(board->getScoreAt(99), 13);
    EXPECT_FALSE(board->isLowScore(12));
    asked.clear();
    board->submitLowScore(12, Leaderboard::Silence::yes); // not a low score, so it is not sent
    reply = R"({"success":true,"msg":"Thanks"})";
    // 20 is worse than the last listed time of 13 and counts as low, while 12 would still find a
    // place among the rows.
    board->submitLowScore(20, Leaderboard::Silence::yes);
    EXPECT_EQ(top(), "nothing");
    finishRequests();
    // Underscores stand where the region, name and code would be. These 8 bytes leave Base64 an
    // incomplete last group and so a "=", which must be escaped in the address.
    EXPECT_EQ(asked, "/submit?data=" + base::urlEncode(save::encodeStringToBase64("20|_|_|_", 0)) + "&type=TKFL_Normal_4\n");
    EXPECT_EQ(top(), "nothing");
    EXPECT_TRUE(board->isSubmitSuccess());

    PlayerEntry::tell("Bob", "UK");
    // Cleaning works only for the board itself as the argument; any other pointer, such as the
    // fixture, leaves the player's name alone.
    board->cleanRecorders(this);
    EXPECT_EQ(PlayerEntry::name(), "Bob");
    board->cleanRecorders(board.get());
    EXPECT_EQ(PlayerEntry::name(), "");
}

TEST_F(Leaderboards, RegionsHaveKeysAndNames)
{
    using online::MiniFlags;
    EXPECT_EQ(MiniFlags::REGION_NAMES().size(), 255u);
    EXPECT_EQ(MiniFlags::getKeyFrom("S\u00E3o Tom\u00E9 and Pr\u00EDncipe"), "ST");
    // The lookup is exact: a trailing space is not trimmed, and an unknown name or key gives an
    // empty string instead of an exception.
    EXPECT_EQ(MiniFlags::getKeyFrom("United Kingdom "), "");
    EXPECT_EQ(MiniFlags::getRegionFrom("UK"), "United Kingdom");
    EXPECT_EQ(MiniFlags::getRegionFrom("GB"), "");
}
