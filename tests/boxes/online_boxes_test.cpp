/*
 * Tests the boxes that exchange data with a server: feedback, rating and the list of promoted
 * games. The fixture runs a local server that looks up its body in `answers` by path, and it
 * records requested paths in `asked` and browser addresses in `opened`. Tests alternate between
 * stepping the stage with `screen.advance`, answering a box by the label of a button, and calling
 * takeAsked(), which lets pending requests finish before it returns the log. Clock time is
 * simulated, so waits of an hour cost nothing.
 */
#include "base/time.h"
#include "machine/desktop.h"
#include "machine/device.h"
#include "machine/keyboard.h"
#include "online/uri.h"
#include "social/feedback_box.h"
#include "social/promote_manager.h"
#include "social/social_manager.h"
#include "support/box_stage.h"
#include "support/test_server.h"
#include "ui/list_item_data.h"
#include "ui/menu_keys.h"
#include "widgets/alert.h"
#include "widgets/text_input.h"

namespace {

/// The boxes that talk to a server, and that server.
struct OnlineBoxes : testing::Test {
    OnlineBoxes()
    {
        base::simulateTime(0);
        machine::DeviceUtils::setApplication({ "game", "Game", "1.0" });
        // The handler holds a pointer to this fixture, so the destructor has to take it away
        // before the object is gone.
        machine::setBrowser([this](const std::string& address) { opened += address + "\n"; });
    }
    ~OnlineBoxes() override { machine::setBrowser({}); }

    std::string takeAsked()
    {
        finishRequests();
        // Empties the log while returning it, so each call reports the requests made since the one
        // before.
        return std::exchange(asked, {});
    }
    int boxCount() const { return static_cast<int>(screen.popUps.all().size()); }
    /// Writes into the fields of the open box, from top to bottom.
    void write(std::vector<std::string> texts) { write(screen.stage, texts); }

    BoxStage screen;
    std::string opened;
    std::string asked;
    std::map<std::string, std::string> answers; // by path
    int status = 200;
    // The server comes after the fields its handler uses, so it stops before they are destroyed.
    TestServer server { [this](const TestServer::Request& request) {
        const std::string path = request.line.substr(4, request.line.rfind(' ') - 4);
        asked += path + "\n";
        // Looks up the path without its query; if there is no "?", find() gives npos and substr()
        // keeps the whole path. A path without an entry gets an empty body, still with `status`.
        const auto answer = answers.find(path.substr(0, path.find('?')));
        return TestServer::Reply { status, answer == answers.end() ? "" : answer->second };
    } };

private:
    // Fills fields depth first. The texts are taken by reference and removed as they are used, so
    // nested calls go on where the outer one stopped; with too few texts the later fields stay as
    // they are.
    static void write(const display::Container& container, std::vector<std::string>& texts)
    {
        for (const auto& child : container.children()) {
            if (auto* field = dynamic_cast<widgets::TextInput*>(child.get()); field && !texts.empty()) {
                field->setText(texts.front());
                texts.erase(texts.begin());
            } else if (const auto* inner = dynamic_cast<const display::Container*>(child.get())) {
                write(*inner, texts);
            }
        }
    }
};

TEST_F(OnlineBoxes, ALetterIsKeptUntilItHasBeenSent)
{
    const auto open = [&] { std::make_shared<social::FeedbackBox>(server.address() + "/letter", "https://form.example/")->show(); };
    open();
    screen.advance(1);
    write({ "Hello orcs" });
    screen.answer("Submit"); // the mail address is missing
    screen.answer("Back");
    screen.advance(1);
    // An incomplete letter must be stopped before it reaches the server.
    EXPECT_EQ(takeAsked(), "");

    status = 500;
    write({ "Hello orcs", "a@b.example" });
    screen.answer("Submit");
    EXPECT_NE(takeAsked().find("comment=Hello%20orcs&contact=a%40b.example"), std::string::npos);
    EXPECT_TRUE(dynamic_cast<widgets::Alert&>(*screen.popUps.all().back()).message().ends_with("Or fill the form via browser."));
    screen.answer("Via browser");
    EXPECT_EQ(opened, "https://form.example/\n");
    screen.popUps.removeAll();

    status = 200;
    // This is a new box, and nothing is written into it: the text sent next was kept from the box
    // whose sending failed.
    open();
    screen.advance(1);
    screen.answer("Submit");
    EXPECT_NE(takeAsked().find("comment=Hello%20orcs"), std::string::npos);
    screen.advance(2);
    screen.answer("Back"); // closes "Thanks for your feedback!"
    screen.advance(1);
    EXPECT_EQ(boxCount(), 0);
    // After a success the kept text is gone, so this third box is empty and its Submit sends
    // nothing.
    open();
    screen.advance(1);
    screen.answer("Submit");
    EXPECT_EQ(takeAsked(), "");
}

TEST_F(OnlineBoxes, ALetterIsWrittenWithoutAPointer)
{
    using machine::KeyCode;
    const ui::MenuKeys keys;
    std::make_shared<social::FeedbackBox>(server.address() + "/letter", "")->show();
    screen.advance(1);
    // Presses and releases at once, then gives the focus a moment to move before the next key.
    const auto press = [&](std::uint32_t key) {
        machine::keyboard().press(key);
        machine::keyboard().release(key);
        screen.advance(0.1);
    };
    press(KeyCode::TAB); // moves the focus to the first field
    machine::keyboard().type("Hello");
    press(KeyCode::ENTER); // only ends the line
    machine::keyboard().type("orcs");
    press(KeyCode::TAB); // skips the button that clears the text
    press(KeyCode::UP); // arrow keys can leave a text field, too
    machine::keyboard().type("1");
    press(KeyCode::DOWN);
    machine::keyboard().type("a@b.example");
    EXPECT_EQ(takeAsked(), "");
    // In the mail field Enter submits, while in the letter it added the line break that appears as
    // %0A in the request. The "1" typed after going back up stands at the end of the letter.
    press(KeyCode::ENTER);
    EXPECT_NE(takeAsked().find("comment=Hello%0Aorcs1&contact=a%40b.example"), std::string::npos);
}

TEST_F(OnlineBoxes, TheReminderWaitsForTheStatistics)
{
    answers["/statistics"] = R"({"popUpType":"ReviewStat","message":"Good?","score":4})";
    auto& ratings = social::SocialManager::CURRENT_MANAGER();
    ratings.setRatingBox(
        { .portalAppID = "key", .ratingStatURL = online::Url(server.address() + "/statistics"), .portalURL = server.address() + "/rating" });
    ratings.remindRateUs(2, 1); // the first visit
    ratings.remindRateUs(2, 1); // the second visit: the first reminder is due an hour later
    // 3700 seconds are just over the hour that the reminder waits.
    base::advanceWallClock(3700);
    ratings.remindRateUs(2, 1);
    // The box needs the statistics first, so it is absent until finishRequests() has handled their
    // answer.
    EXPECT_EQ(boxCount(), 0);
    finishRequests();
    EXPECT_EQ(boxCount(), 1);
    // Discards the request for the statistics, so that the next call returns the rating alone.
    takeAsked();
    screen.advance(1);
    screen.answer("Sure!");
    EXPECT_EQ(takeAsked().substr(0, 17), "/rating?name=key&");
    screen.advance(1);
    base::advanceWallClock(3700);
    ratings.remindRateUs(2, 1); // the player has already rated the game
    EXPECT_EQ(boxCount(), 0);
}

TEST_F(OnlineBoxes, HalfAStarIsTheLeast)
{
    const auto box = std::make_shared<social::RatingBox>(social::RatingBox::Setting { .name = "key" });
    box->setAddresses({ .submission = server.address() + "/rating" });
    box->show();
    screen.advance(1);
    const base::Point middle = screen.centerOf(*box->firstChoice());
    // The drag ends near the left edge of the stage, where the rating would fall below the least
    // value; it is held at 0.5.
    screen.drag(middle, { 1, middle.y }); // to the left of the first star
    screen.answer("Submit");
    EXPECT_TRUE(takeAsked().ends_with("&rating=0.5\n"));
}

TEST_F(OnlineBoxes, GamesAreListedWithTheirLogos)
{
    // Four entries for four cases: a name and a logo with escaped characters, the game's own ID, a
    // logo of odd size, and an entry without a name. Only A and C end up in the list.
    answers["/games"]
        = R"([{"id":"A","name":"First%20game","link":"https://a.example/","logo":"a b"},{"id":"OWN","logo":"x"},{"id":"B","name":"No logo","logo":"no"},{"id":"C","link":"https://c.example/","logo":"c"}])";
    answers["/file/a%20b"] = display::encodePicture({ 2000, 1000 });
    answers["/file/c"] = display::encodePicture({ 32, 32 });
    answers["/file/no"] = display::encodePicture({ 1, 2100 });
    // Logo names are appended to this prefix, so it is set before the manager exists and can ask
    // for them.
    online::URI::PROMOTE_RESOURSE_DOMAIN = server.address() + "/file/";
    social::PromoteManager games({ .url = server.address() + "/games", .gameID = "OWN" });
    games.show();
    EXPECT_EQ(boxCount(), 1); // only an alert, because the list is not loaded yet
    screen.advance(1);
    screen.answer("Back");
    screen.advance(1);
    // The own game OWN is skipped before its logo "x" is requested, whereas B's logo is fetched
    // although B is not listed.
    EXPECT_EQ(takeAsked(), "/games?type=OWN\n/file/a%20b\n/file/no\n/file/c\n");
    EXPECT_EQ(games.listArr().size(), 2U);
    EXPECT_TRUE(games.buttons()[1]->isVisible());
    const auto logo = dynamic_cast<ui::SimpleListItemData&>(*games.listArr()[0]).texture();
    // The picture of 2000 by 1000 is scaled by 0.03 to 60 by 30, which keeps its proportions.
    EXPECT_EQ(logo->width(), 60);
    EXPECT_EQ(logo->height(), 30);
    EXPECT_LT(logo->page()->width(), 200) << "it takes no more memory than it needs";

    // Opens at index 1, which is C, because neither OWN nor B takes a place; hence the address of
    // C below.
    games.show(1);
    screen.advance(2);
    screen.answer("Go");
    EXPECT_EQ(opened, "https://c.example/\n");
}

TEST_F(OnlineBoxes, GamesOutliveTheirFirstBox)
{
    social::PromoteManager games({});
    // The size is set on the manager's list before any box has been made, and the row must still
    // be 400 wide in the box shown later.
    games.list().setSize(400, 300);
    social::PromoteManager::defaultPromoteResponseBox(games);
    games.addGame({ .name = "Game" }, display::Picture(32, 32));
    games.show();
    screen.advance(1);
    EXPECT_EQ(games.list().rowAt(0)->width(), 400);
}

TEST_F(OnlineBoxes, ALongDescriptionScrollsWithinItsPage)
{
    social::PromoteManager games({});
    // The first text is far taller than its page and the second is not, so the first page has
    // something to scroll in both directions of a drag.
    for (int lines : { 1000, 1 })
        games.addGame({ .name = "Game", .description = std::string(static_cast<std::size_t>(lines), '\n') }, display::Picture(32, 32));
    games.show();
    screen.advance(1);
    const auto* text = dynamic_cast<const widgets::Scroller*>(games.list().rowAt(0)->accessory());
    // Waits a second before reading, so that the page and the text have come to rest.
    const auto places = [&] {
        screen.advance(1);
        return std::pair(games.list().horizontalPageIndex(), text->verticalScrollPosition());
    };
    const base::Point middle = screen.centerOf(*text);
    screen.stage.turnWheel(middle, -1);
    EXPECT_EQ(places(), std::pair(0, 40.0));
    // Mostly vertical, so it scrolls the text and not the pages. The 40 from the wheel and up to
    // 60 from the drag make 100; the limit of 90 allows for a part of the drag that does not
    // scroll.
    screen.drag(middle, { middle.x + 5, middle.y - 60 }, 1);
    EXPECT_EQ(places().first, 0);
    EXPECT_GE(places().second, 90);
    // Mostly horizontal, so the same starting point now turns the page.
    screen.drag(middle, { middle.x - 200, middle.y - 5 });
    EXPECT_EQ(places().first, 1);
}

TEST_F(OnlineBoxes, WithoutANetTheMakerSeesWhereGamesWillStand)
{
    status = 500;
    social::PromoteManager games({ .url = server.address() + "/games", .gameID = "OWN", .isDebug = true });
    takeAsked();
    ASSERT_EQ(games.listArr().size(), 2u);
    EXPECT_EQ(games.listArr().back()->label(), "TESTING 1");
    EXPECT_TRUE(games.buttons()[1]->isVisible());
    // Whichever of the two pages is picked, "Go" has to open the same address.
    games.openRandomPageHandler();
    screen.advance(2);
    screen.answer("Go");
    EXPECT_EQ(opened, "https://game.example/\n");
}

} // namespace
