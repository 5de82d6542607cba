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

/// The best times of all players in one level. It asks for the list once at start, shows it, and sends the player's own
/// times. Without addresses it sends nothing.
class Leaderboard {
public:
    // The events that it sends to the analytics.
    static constexpr const char* TRACK_EVENT_SUBMIT_SCORE = "Submit Score";
    static constexpr const char* TRACK_EVENT_SUBMIT_SCORE_COMPLETE = "Submit Score Complete";

    struct Setting {
        std::string gameID = {}; // the server's name for the board, if it has another one
        bool isAscending = true; // the lowest score is the best
        std::function<void()> reportHandler = {}; // without one the player writes us a letter
        bool isDebug = false;
    };

    /// `listUrl` answers with the rows, `scriptUrl` takes new times. A name can be given once.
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
    /// The rows for a box that follows the board.
    const std::shared_ptr<Rows>& listData() const { return rows_; }
    /// The index of the player's best row; -1 if he has none.
    int bestScoreIndex() const { return bestScoreIndex_; }
    /// His score in that row, or else the last one that he has sent.
    double bestScore() const;
    /// The score of a row, or of the last one if there are fewer; the largest number if there are none.
    double getScoreAt(int row) const;
    /// The score that one must beat to get onto the board.
    double bottomScore() const { return getScoreAt(numRead_); }
    bool isAscending() const { return setting_.isAscending; }
    /// Whether a score gets no place on the board.
    bool isLowScore(double score) const { return isAscending() ? score > bottomScore() : score < bottomScore(); }

    /// Sends a time, after asking for name and region where they are missing. The board shows itself when it was
    /// accepted, unless the player is in another level by then.
    void submitScore(double seconds, display::Node& asker);
    bool isSubmitSuccess() const { return isSubmitSuccess_; }
    enum class Silence {
        no,
        yes // the player is told only if it fails
    };
    /// Sends a score without a place on the board, and without a name.
    void submitLowScore(double score, Silence silence);
    /// Call this when another run has ended, whose time is still to be sent. From then on an answer to an earlier time only
    /// refreshes the rows.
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

    /// Forgets the player's name and region. Only the board itself can call it.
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
    /// Tells the player the answer, even if he has closed the asker's box meanwhile. In another level he is left alone.
    void tell(ui::Announcements::Show show) const;
    void showPatientAlert();
    /// Closes the alert, and tells whether the player was still looking at it.
    bool closePatientAlert();

    std::string name_;
    std::string scriptUrl_;
    Setting setting_;
    online::RequestLoader loader_ { 5 };
    online::RequestLoader::Request download_; // none if there is no list
    online::RequestLoader::Request submission_; // kept until it is answered
    std::vector<base::Connection> answers_;

    std::shared_ptr<Rows> rows_ = std::make_shared<Rows>();
    int numRead_ = 0; // without the player's own row at the end
    std::shared_ptr<ui::LeaderboardListItemData> ownRow_; // the last time sent, for boards on which it has no place
    bool isLoaded_ = false;
    bool isSubmitSuccess_ = false;
    Silence silence_ = Silence::no;
    Entry entry_; // the entry that was sent last
    bool isAsked_ = false; // the player waits for the answer; later tries fail in silence
    bool isBoardAsked_ = false; // he wants to see the list that is on its way
    double lastSubmitScore_ = 0;
    std::string submittedText_;
    int bestScoreIndex_ = -1;
    int lastRow_ = -1;
    base::Link<display::Node> asker_;
    std::weak_ptr<widgets::Alert> patientAlert_;
};

} // namespace social
