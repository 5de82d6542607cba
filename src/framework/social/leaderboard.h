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
    // What analytics are told of it.
    static constexpr const char* TRACK_EVENT_SUBMIT_SCORE = "Submit Score";
    static constexpr const char* TRACK_EVENT_SUBMIT_SCORE_COMPLETE = "Submit Score Complete";

    struct Setting {
        std::string gameID = {}; // the name of the board for the server, where it has another one
        bool isAscending = true; // the lowest score is the best
        std::function<void()> reportHandler = {}; // none: the player writes us a letter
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

    /// None for names that no board has.
    static Leaderboard* getLeaderboard(const std::string& name);

    const std::string& name() const { return name_; }
    bool isAvailable() const { return !scriptUrl_.empty(); }

    using Rows = std::vector<std::shared_ptr<ui::LeaderboardListItemData>>;
    const Rows& rows() const { return *rows_; }
    /// The same for a box that follows the board.
    const std::shared_ptr<Rows>& listData() const { return rows_; }
    /// The player's best row, from 0; -1 when he has none.
    int bestScoreIndex() const { return bestScoreIndex_; }
    /// His score there, or else the last one that he has sent.
    double bestScore() const;
    /// Of the last row when there are fewer; the largest number when there are none.
    double getScoreAt(int row) const;
    /// What a score must beat to get onto the board.
    double bottomScore() const { return getScoreAt(numRead_); }
    bool isAscending() const { return setting_.isAscending; }
    /// It has no place on the board.
    bool isLowScore(double score) const { return isAscending() ? score > bottomScore() : score < bottomScore(); }

    /// Sends a time, after asking for name and region where they are missing. The board shows itself when it was
    /// accepted, unless the player is in another level by then.
    void submitScore(double seconds, display::Node& asker);
    bool isSubmitSuccess() const { return isSubmitSuccess_; }
    enum class Silence {
        no,
        yes // the player hears of it only when it fails
    };
    /// Sends a score without a place on the board, and without a name.
    void submitLowScore(double score, Silence silence);
    /// Another run has ended: its time is still to be sent. An answer to an earlier one only refreshes the rows.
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

    /// Forgets the player's name and region. Only for the board itself.
    void cleanRecorders(const void* self);

private:
    struct Entry {
        std::string region;
        std::string name;
        std::string validKey;
    };

    bool send(const Entry& entry);
    /// With the player's own name.
    void sendOwn();
    void report() const;
    void refuse(const std::string& reason = {}) const;
    void open(int row);
    void complete(const machine::HttpReply& reply);
    void completeSubmission(const nlohmann::json& answer);
    void fail();
    void takeRows(const BoardReply& board, int newRow);
    void show(int row);
    /// Answers the player, who may have closed the asker's box meanwhile; in another level he is left alone.
    void tell(ui::Announcements::Show show) const;
    void showPatientAlert();
    /// Tells whether the player was still looking at it.
    bool closePatientAlert();

    std::string name_;
    std::string scriptUrl_;
    Setting setting_;
    online::RequestLoader loader_ { 5 };
    online::RequestLoader::Request download_; // none: there is no list
    online::RequestLoader::Request submission_; // until it is answered
    std::vector<base::Connection> answers_;

    std::shared_ptr<Rows> rows_ = std::make_shared<Rows>();
    int numRead_ = 0; // without the player's own row at the end
    std::shared_ptr<ui::LeaderboardListItemData> ownRow_; // the last time sent, for boards on which it has no place
    bool isLoaded_ = false;
    bool isSubmitSuccess_ = false;
    Silence silence_ = Silence::no;
    Entry entry_; // sent last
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
