#pragma once

#include "online/request_loader.h"
#include "ui/announcements.h"
#include "ui/list_item_data.h"

#include <nlohmann/json_fwd.hpp>

namespace display {
class Node;
}
namespace widgets {
class Alert;
}

namespace social {

struct BoardReply;

/// The best times of all players in one level. The board requests the list at the start, shows it, and sends the player's
/// own times. Without addresses it sends nothing.
class Leaderboard {
public:
    // The analytics events that a board sends.
    static constexpr const char* TRACK_EVENT_SUBMIT_SCORE = "Submit Score";
    static constexpr const char* TRACK_EVENT_SUBMIT_SCORE_COMPLETE = "Submit Score Complete";

    struct Setting {
        std::string gameID = {}; // the server's name for the board, if it differs
        bool isAscending = true; // the lowest score is the best
        std::function<void()> reportHandler = {}; // reports a problem; if it is empty, the feedback box opens
        bool isDebug = false;
    };

    /// `listUrl` returns the rows, `scriptUrl` accepts new times. Throws if there is already a board with this name.
    Leaderboard(std::string name, const std::string& listUrl, std::string scriptUrl)
        : Leaderboard(std::move(name), listUrl, std::move(scriptUrl), Setting())
    {
    }
    Leaderboard(std::string name, const std::string& listUrl, std::string scriptUrl, Setting setting);
    ~Leaderboard();
    Leaderboard(const Leaderboard&) = delete;
    Leaderboard& operator=(const Leaderboard&) = delete;

    /// The board of this name, or none.
    static Leaderboard* getLeaderboard(const std::string& name);

    const std::string& name() const { return name_; }
    bool isAvailable() const { return !scriptUrl_.empty(); }

    using Rows = std::vector<std::shared_ptr<ui::LeaderboardListItemData>>;
    const Rows& rows() const { return *rows_; }
    /// The rows, shared with the boxes that show them.
    const std::shared_ptr<Rows>& listData() const { return rows_; }
    /// The index of the player's best row; -1 if he has none.
    int bestScoreIndex() const { return bestScoreIndex_; }
    /// The score in that row; if there is none, the last score that was sent.
    double bestScore() const;
    /// The score of a row, or of the last one if there are fewer; the largest number if there are none.
    double getScoreAt(int row) const;
    /// The score of the last row, which may be the player's own.
    double bottomScore() const { return getScoreAt(numRead_); }
    bool isAscending() const { return setting_.isAscending; }
    /// Whether a score is worse than that of the last row.
    bool isLowScore(double score) const { return isAscending() ? score > bottomScore() : score < bottomScore(); }

    /// Sends a time. If the player's name or region is unknown, it is asked for first. When the time has been accepted, the
    /// board opens, unless the player is playing another level by then.
    void submitScore(double seconds, display::Node& asker);
    bool isSubmitSuccess() const { return isSubmitSuccess_; }
    enum class Silence {
        no,
        yes // the player is notified only of a failure
    };
    /// Sends a score without the player's name if it is worse than that of the last row. A better score is ignored here,
    /// because `submitScore` sends it with his name.
    void submitLowScore(double score, Silence silence);
    /// Call this when the level has been completed, before the new time is sent. If an earlier score is still unanswered,
    /// its reply will at most refresh the rows.
    void prepareForSubmission()
    {
        isSubmitSuccess_ = false;
        submission_.reset();
    }

    void showBestScore() { show(bestScoreIndex_); }
    void showLastSubmitScore() { show(lastRow_ < 0 ? bestScoreIndex_ : lastRow_); }
    /// Makes the box that shows the board.
    std::function<std::shared_ptr<class LeaderboardBox>(Leaderboard&)> leaderboardResponseBoxFactory = defaultLeaderboardResponseBox;
    static std::shared_ptr<LeaderboardBox> defaultLeaderboardResponseBox(Leaderboard& board);

    /// Forgets the player's name and region. To prevent calls by mistake, this works only if `self` is this board.
    void cleanRecorders(const void* self);

private:
    struct Entry {
        std::string region;
        std::string name;
        std::string validKey;
    };

    bool send(const Entry& entry);
    /// Sends the time with the player's own name.
    void sendOwn();
    void report() const;
    void refuse(const std::string& reason = {}) const;
    void open(int row);
    void complete(const machine::HttpReply& reply);
    void completeSubmission(const nlohmann::json& answer);
    void fail();
    void takeRows(const BoardReply& board, int newRow);
    void show(int row);
    /// Shows the player a result, even if `asker_` has left the stage meanwhile. Does nothing while the player is playing
    /// another level.
    void tell(ui::Announcements::Show show) const;
    void showPatientAlert();
    /// Closes the alert, unless the player's time is still waiting to be sent. Returns whether an open alert was closed.
    bool closePatientAlert();

    std::string name_;
    std::string scriptUrl_;
    Setting setting_;
    online::RequestLoader loader_ { 5 };
    online::RequestLoader::Request download_; // none if there is no list
    online::RequestLoader::Request submission_; // kept until it is answered
    std::vector<base::Connection> answers_;

    std::shared_ptr<Rows> rows_ = std::make_shared<Rows>();
    int numRead_ = 0; // the number of rows from the server, without the player's own row at the end
    std::shared_ptr<ui::LeaderboardListItemData> ownRow_; // the time sent last, shown at the end if the list lacks it
    bool isLoaded_ = false;
    bool isSubmitSuccess_ = false;
    Silence silence_ = Silence::no;
    Entry entry_; // the entry that was sent last
    // Whether the player is told when sending fails. He is told only once, although `loader_` goes on trying.
    bool isAsked_ = false;
    bool isBoardAsked_ = false; // the board opens as soon as the list has arrived
    double lastSubmitScore_ = 0;
    std::string submittedText_;
    int bestScoreIndex_ = -1;
    int lastRow_ = -1;
    base::Link<display::Node> asker_;
    std::weak_ptr<widgets::Alert> patientAlert_;
};

} // namespace social
