#include "social/leaderboard.h"

#include "base/json.h"
#include "base/log.h"
#include "base/mime_type.h"
#include "base/numbers.h"
#include "base/text.h"
#include "online/deployment.h"
#include "online/facebook_analytics.h"
#include "online/mini_flags.h"
#include "online/params.h"
#include "online/reply_text.h"
#include "save/encode_utils.h"
#include "social/board_reply.h"
#include "social/feedback_box.h"
#include "social/leaderboard_boxes.h"
#include "social/player_entry.h"
#include "text/locale_manager.h"
#include "ui/gui_factories.h"

#include <cmath>
#include <nlohmann/json.hpp>

namespace social {

using RowEntry = ui::LeaderboardListItemData::Entry;
using nlohmann::json;

namespace {

    // The longest texts that a board shows, however long those of a server are.
    constexpr std::size_t LONGEST_NAME = 30;
    constexpr std::size_t LONGEST_SCORE = 10;
    constexpr std::size_t LONGEST_MESSAGE = 200;

    std::map<std::string, Leaderboard*>& boards()
    {
        static std::map<std::string, Leaderboard*> all;
        return all;
    }

    std::string rankPrefix(int index)
    {
        return (std::to_string(index + 1) + ".    ").substr(0, 5);
    }

    std::string both(const char* first, const std::string& second)
    {
        return text::convertLanguage(first) + " " + text::convertLanguage(second);
    }

} // namespace

Leaderboard::Leaderboard(std::string name, const std::string& listUrl, std::string scriptUrl, Setting setting)
    : name_(std::move(name))
    , scriptUrl_(std::move(scriptUrl))
    , setting_(std::move(setting))
{
    if (!boards().emplace(name_, this).second)
        throw std::logic_error("Duplicate leaderboard.");
    answers_.push_back(loader_.onComplete.connect([this](const machine::HttpReply& reply) { complete(reply); }));
    answers_.push_back(loader_.onError.connect([this](const machine::HttpReply&) { fail(); }));
    if (!listUrl.empty()) {
        download_ = std::make_shared<machine::HttpRequest>(machine::HttpRequest { .url = listUrl, .contentType = base::MIMEType::APPLICATION_JSON });
        loader_.load(download_);
    }
    PlayerEntry::validKey();
}

Leaderboard::~Leaderboard()
{
    boards().erase(name_);
}

Leaderboard* Leaderboard::getLeaderboard(const std::string& name)
{
    const auto board = boards().find(name);
    return board == boards().end() ? nullptr : board->second;
}

void Leaderboard::cleanRecorders(const void* self)
{
    if (self != this)
        return base::log("[ALERT] Not clear board recorders unless call by self.");
    PlayerEntry::forget();
}

double Leaderboard::getScoreAt(int row) const
{
    return rows_->empty() ? std::numeric_limits<double>::max()
                          : rows_->at(std::min(static_cast<std::size_t>(std::max(row, 0)), rows_->size() - 1))->score();
}

double Leaderboard::bestScore() const
{
    return bestScoreIndex_ < 0 ? lastSubmitScore_ : getScoreAt(bestScoreIndex_);
}

void Leaderboard::report() const
{
    if (setting_.reportHandler)
        setting_.reportHandler();
    else
        FeedbackBox::open();
}

void Leaderboard::refuse(const std::string& reason) const
{
    const widgets::ButtonDescription report { text::LOCALE_LABEL_REPORT, [this] { this->report(); } }, back { text::LOCALE_LABEL_BACK };
    if (reason.empty())
        ui::createAlertOnIssue(both(text::LOCALE_MESSAGE_ON_UNKNOWN_ERROR, text::LOCALE_MESSAGE_ON_REPORT_TO_US), {}, { back, report });
    else
        ui::createAlert(both(text::LOCALE_MESSAGE_ON_UNABLE_TO_LOAD, reason), text::LOCALE_TITLE_LEADERBOARD, { report, back });
}

void Leaderboard::tell(ui::Announcements::Show show) const
{
    using ui::Announcements;
    if (asker_ && asker_->stage())
        show();
    else if (Announcements::player() != Announcements::Player::playing)
        Announcements::add(std::move(show));
}

/// Asks the player to wait until the reply arrives.
void Leaderboard::showPatientAlert()
{
    isBoardAsked_ = false;
    patientAlert_ = ui::createAlertWithBack(
        both(text::LOCALE_MESSAGE_PATIENT, text::LOCALE_MESSAGE_AFTER_COMPLETE), text::LOCALE_MESSAGE_PROCESSING);
}

bool Leaderboard::closePatientAlert()
{
    if (isAsked_ && submission_ && submission_ != loader_.currentRequest())
        return false; // the player's time is still waiting to be sent
    const auto alert = patientAlert_.lock();
    const bool isOpen = alert && alert->stage();
    if (isOpen)
        alert->close();
    return isOpen;
}

void Leaderboard::submitScore(double seconds, display::Node& asker)
{
    asker_ = &asker;
    lastSubmitScore_ = seconds;
    silence_ = Silence::no;
    if (scriptUrl_.empty()) {
        ui::createAlertNotSupport();
    } else if (isLoaded_ && loader_.isBusy()) {
        showPatientAlert();
    } else if (!PlayerEntry::name().empty() && !PlayerEntry::regionKey().empty()) {
        sendOwn();
    } else {
        const auto box = std::make_shared<LeaderboardSubmitResponseBox>(
            LeaderboardSubmitResponseBox::Setting { .regionKey = PlayerEntry::regionKey(), .playerName = PlayerEntry::name() });
        box->onCloseFunc = [this, box = box.get()] {
            if (!box->isRightButtonTriggered())
                return;
            PlayerEntry::tell(box->playerName(), box->regionKey());
            sendOwn();
            PlayerEntry::forgetEmpty();
        };
        box->show();
    }
}

void Leaderboard::submitLowScore(double score, Silence silence)
{
    silence_ = silence;
    if (scriptUrl_.empty() || !isLowScore(score))
        return;
    lastSubmitScore_ = score;
    send({ "_", "_", "_" });
}

void Leaderboard::sendOwn()
{
    if (send({ PlayerEntry::regionKey(), PlayerEntry::name(), PlayerEntry::validKey() }))
        online::FacebookAnalytics::track(TRACK_EVENT_SUBMIT_SCORE);
    else
        refuse();
}

bool Leaderboard::send(const Entry& entry)
{
    if (std::isnan(lastSubmitScore_) || entry.region.empty() || entry.name.empty() || entry.validKey.empty())
        return false;
    entry_ = entry;
    const std::string score = base::numberText(lastSubmitScore_);
    const std::string text = score + "|" + entry.region + "|" + entry.name + "|" + entry.validKey;
    if (!submission_ || text != submittedText_) { // a time that is still waiting is not queued twice
        submittedText_ = text;
        online::Url url(scriptUrl_);
        url.addParam("type", setting_.gameID.empty() ? name_ : setting_.gameID);
        url.addParam("data", save::encodeStringToBase64(text, std::atoi(online::Deployment::current().SUBMISSION_ROTATION.c_str())));
        submission_ = std::make_shared<machine::HttpRequest>(
            machine::HttpRequest { .url = url.toString(), .contentType = base::MIMEType::APPLICATION_JSON });
        ownRow_ = std::make_shared<ui::LeaderboardListItemData>(
            -1, online::MiniFlags::getTextureFrom(entry.region), "???. " + entry.name, score, RowEntry::isNew);
    }
    isLoaded_ = false;
    isSubmitSuccess_ = false;
    isAsked_ = true;
    loader_.load(submission_);
    if (silence_ == Silence::no)
        showPatientAlert();
    return true;
}

void Leaderboard::complete(const machine::HttpReply& reply)
{
    const json answer = base::parseJson(reply.body);
    if (!answer.is_structured()) {
        base::log("[ALERT] Cannot catch JSON for leaderboard.");
        return fail(); // not from the server, but for example the page of a proxy
    }
    const bool isForTime = submission_ && loader_.currentRequest() == submission_;
    if (answer.contains("success") || (isForTime && !answer.contains("length"))) {
        closePatientAlert();
        return completeSubmission(answer);
    }
    const BoardReply board(answer);
    takeRows(board, board.highlight);
    if (closePatientAlert() && isBoardAsked_)
        showBestScore();
}

void Leaderboard::completeSubmission(const json& answer)
{
    const bool isAccepted = answer.contains("success") && answer["success"] == json(true);
    const bool isLast = loader_.currentRequest() == submission_; // false if the level has been completed again meanwhile
    if (isLast) {
        submission_.reset();
        isSubmitSuccess_ = isAccepted;
    }
    const std::string message = online::shownText(online::textOf(answer, "msg"), LONGEST_MESSAGE);
    if (!isAccepted) {
        if (isLast)
            tell([this, message] { refuse(message); });
        return;
    }
    if (setting_.isDebug)
        base::log("[Leaderboard] Submitted score.");
    if (const auto data = answer.find("data"); data != answer.end() && data->is_structured()) {
        const BoardReply board(*data);
        takeRows(board, message.empty() ? board.highlight : -1); // with a message there is no new row to show
        lastRow_ = board.highlight < 0 ? static_cast<int>(rows_->size()) - 1 : board.highlight;
    } else if (ownRow_) {
        isLoaded_ = !rows_->empty();
        if (!rows_->empty() && rows_->back()->ranking() < 0)
            rows_->pop_back();
        lastRow_ = static_cast<int>(rows_->size());
        rows_->push_back(ownRow_);
    }
    if (!isLast || silence_ == Silence::yes)
        return;
    tell([this, message] {
        open(lastRow_);
        if (!message.empty())
            ui::createAlertOnIssue(message);
    });
    online::FacebookAnalytics::track(TRACK_EVENT_SUBMIT_SCORE_COMPLETE);
}

void Leaderboard::takeRows(const BoardReply& board, int newRow)
{
    const std::string player = PlayerEntry::regionKey() + "_" + PlayerEntry::name() + "_" + PlayerEntry::validKey();
    rows_->clear();
    bestScoreIndex_ = -1;
    for (const BoardReply::Row& row : board.rows) {
        const int place = static_cast<int>(rows_->size());
        std::string label = rankPrefix(place) + online::shownText(row.name, LONGEST_NAME);
        if (!online::MiniFlags::hasFlag(row.region))
            label += " (" + base::lowerCase(online::shownText(row.region, 2)) + ")";
        rows_->push_back(std::make_shared<ui::LeaderboardListItemData>(place, online::MiniFlags::getTextureFrom(row.region), label,
            online::shownText(row.score, LONGEST_SCORE), place == newRow ? RowEntry::isNew : RowEntry::old));
        if (bestScoreIndex_ < 0 && row.region + "_" + row.name + "_" + row.validKey == player)
            bestScoreIndex_ = place;
    }
    numRead_ = static_cast<int>(rows_->size());
    if (board.highlight < 0 && ownRow_)
        rows_->push_back(ownRow_);
    isLoaded_ = true;
    if (setting_.isDebug)
        base::log("[Leaderboard] Loaded json.");
}

void Leaderboard::fail()
{
    const bool isPatient = closePatientAlert();
    if (loader_.currentRequest() != submission_ || !submission_) { // the list is requested again later
        if (isPatient && isBoardAsked_)
            ui::createAlertNoInternet();
        return;
    }
    isSubmitSuccess_ = false;
    if (std::exchange(isAsked_, false))
        tell([this] {
            ui::createAlertOnIssue(both(text::LOCALE_MESSAGE_ON_UNKNOWN_ERROR, text::LOCALE_MESSAGE_ON_TRY_AGAIN), {},
                { { text::LOCALE_LABEL_BACK }, { text::LOCALE_LABEL_RETRY, [this] { send(entry_); } } });
        });
}

std::shared_ptr<LeaderboardBox> Leaderboard::defaultLeaderboardResponseBox(Leaderboard& board)
{
    return std::make_shared<LeaderboardBox>(board.listData());
}

void Leaderboard::open(int row)
{
    const std::shared_ptr<LeaderboardBox> box = leaderboardResponseBoxFactory(*this);
    box->setScrollToOnShow(row);
    box->show();
}

void Leaderboard::show(int row)
{
    if (isLoaded_) {
        open(row);
    } else if (loader_.isBusy()) {
        showPatientAlert();
        isBoardAsked_ = true;
    } else if (!download_) {
        ui::createAlertNotSupport();
    } else {
        ui::createAlertNoInternet();
        loader_.load(download_);
    }
}

} // namespace social
