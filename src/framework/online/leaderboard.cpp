#include "online/leaderboard.h"

#include "base/log.h"
#include "base/numbers.h"
#include "base/text.h"
#include "online/deployment.h"
#include "online/facebook_analytics.h"
#include "online/feedback_box.h"
#include "online/leaderboard_boxes.h"
#include "online/mini_flags.h"
#include "online/params.h"
#include "online/player_entry.h"
#include "save/encode_utils.h"
#include "ui/gui_factories.h"
#include "ui/locale_manager.h"

#include <cmath>
#include <nlohmann/json.hpp>

namespace online {

using Entry = ui::LeaderboardListItemData::Entry;
using nlohmann::json;

/// A list as a server tells it.
struct Board {
    struct Row {
        std::string region;
        std::string name;
        std::string score;
        std::string validKey;
    };
    std::vector<Row> rows;
    int highlight = 0; // the new row; negative: none
};

namespace {

    std::map<std::string, Leaderboard*>& boards()
    {
        static std::map<std::string, Leaderboard*> all;
        return all;
    }

    /// Servers write some texts as numbers.
    std::string textOf(const json& object, const char* name)
    {
        const auto member = object.find(name);
        if (member == object.end())
            return {};
        return member->is_number() ? base::numberText(member->get<double>()) : member->is_string() ? member->get<std::string>()
                                                                                                   : std::string();
    }

    int numberOf(const json& object, const char* name)
    {
        return object.is_object() && object.contains(name) && object[name].is_number() ? base::toInt32(object[name].get<double>()) : 0;
    }

    Board readBoard(const json& list)
    {
        Board board { {}, numberOf(list, "highlight") };
        const int length = list.is_array() ? static_cast<int>(list.size()) : numberOf(list, "length");
        for (int i = 0; i < length; ++i) {
            const json* row = list.is_array() ? &list[static_cast<std::size_t>(i)] : nullptr;
            if (const auto member = list.is_object() ? list.find(std::to_string(i)) : list.end(); list.is_object() && member != list.end())
                row = &*member;
            if (!row || !row->is_object())
                break;
            board.rows.push_back({ textOf(*row, "r"), textOf(*row, "n"), textOf(*row, "s"), textOf(*row, "vk") });
        }
        return board;
    }

    std::string rankPrefix(std::size_t index)
    {
        return (std::to_string(index + 1) + ".    ").substr(0, 5);
    }

    std::string both(const char* first, const std::string& second)
    {
        return ui::convertLanguage(first) + " " + ui::convertLanguage(second);
    }

    void showRefusal()
    {
        ui::createAlertOnIssue(both(ui::LOCALE_MESSAGE_ON_UNKNOWN_ERROR, ui::LOCALE_MESSAGE_ON_REPORT_TO_US), {},
            { { ui::LOCALE_LABEL_BACK }, { ui::LOCALE_LABEL_REPORT, FeedbackBox::open } });
    }

} // namespace

Leaderboard::Leaderboard(std::string name, const std::string& listUrl, std::string scriptUrl)
    : name_(std::move(name))
    , scriptUrl_(std::move(scriptUrl))
{
    if (!boards().emplace(name_, this).second)
        throw std::logic_error("Duplicate leaderboard.");
    answers_.push_back(loader_.onComplete.connect([this](const machine::HttpReply& reply) { complete(reply); }));
    answers_.push_back(loader_.onError.connect([this](const machine::HttpReply&) { fail(); }));
    if (!listUrl.empty()) {
        download_ = std::make_shared<machine::HttpRequest>(machine::HttpRequest { .url = listUrl, .contentType = "application/json" });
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

bool Leaderboard::isAskerThere() const
{
    return asker_ && asker_->stage();
}

/// Until the reply comes.
void Leaderboard::showPatientAlert()
{
    closePatientAlert();
    patientAlert_ = ui::createAlertWithBack(
        both(ui::LOCALE_MESSAGE_PATIENT, ui::LOCALE_MESSAGE_AFTER_COMPLETE), ui::LOCALE_MESSAGE_PROCESSING);
}

void Leaderboard::closePatientAlert()
{
    if (const auto alert = patientAlert_.lock())
        alert->close();
}

void Leaderboard::submitScore(double seconds, display::Node& asker)
{
    asker_ = &asker;
    lastSubmitScore_ = seconds;
    if (scriptUrl_.empty()) {
        ui::createAlertNotSupport();
    } else if (isLoaded_ && loader_.isBusy()) {
        showPatientAlert();
    } else if (!PlayerEntry::name().empty() && !PlayerEntry::regionKey().empty()) {
        send();
    } else {
        const auto box = std::make_shared<LeaderboardSubmitResponseBox>(PlayerEntry::name(), PlayerEntry::regionKey());
        box->onCloseFunc = [this, box = box.get()] {
            if (!box->isRightButtonTriggered())
                return;
            PlayerEntry::tell(box->playerName(), box->regionKey());
            send();
            PlayerEntry::forgetEmpty();
        };
        box->show();
    }
}

void Leaderboard::send()
{
    const std::string region = PlayerEntry::regionKey(), name = PlayerEntry::name();
    if (std::isnan(lastSubmitScore_) || region.empty() || name.empty())
        return showRefusal();
    const std::string score = base::numberText(lastSubmitScore_);
    const std::string text = score + "|" + region + "|" + name + "|" + PlayerEntry::validKey();
    if (!submission_ || text != submittedText_) { // a time that still waits is sent once
        submittedText_ = text;
        Url url(scriptUrl_);
        url.addParam("type", name_);
        url.addParam("data", save::encodeStringToBase64(text, std::atoi(Deployment::current().SUBMISSION_ROTATION.c_str())));
        submission_ = std::make_shared<machine::HttpRequest>(
            machine::HttpRequest { .url = url.toString(), .contentType = "application/json" });
        ownRow_ = std::make_shared<ui::LeaderboardListItemData>(-1, MiniFlags::getTextureFrom(region), "???. " + name, score, Entry::isNew);
    }
    isLoaded_ = false;
    isSubmitSuccess_ = false;
    isAsked_ = true;
    loader_.load(submission_);
    showPatientAlert();
    FacebookAnalytics::track("Submit Score");
}

void Leaderboard::complete(const machine::HttpReply& reply)
{
    closePatientAlert();
    const json answer = json::parse(reply.body, nullptr, false);
    if (!answer.is_object() && !answer.is_array()) {
        base::log("[ALERT] Cannot catch JSON for leaderboard.");
        return;
    }
    const bool isSubmission = answer.is_object() && answer.contains("success");
    if (!isSubmission)
        return takeRows(readBoard(answer));

    const std::string message = textOf(answer, "msg");
    submission_.reset();
    isSubmitSuccess_ = answer["success"].is_boolean() && answer["success"].get<bool>();
    if (!isSubmitSuccess_) {
        if (!message.empty() && isAskerThere())
            ui::createAlert(both(ui::LOCALE_MESSAGE_ON_UNABLE_TO_LOAD, message), ui::LOCALE_TITLE_LEADERBOARD,
                { { ui::LOCALE_LABEL_REPORT, FeedbackBox::open }, { ui::LOCALE_LABEL_BACK } });
        return;
    }
    if (answer.contains("data")) {
        Board board = readBoard(answer["data"]);
        const int row = board.highlight;
        if (!message.empty())
            board.highlight = -1; // the message tells what became of it
        takeRows(board);
        lastRow_ = row < 0 ? static_cast<int>(rows_.size()) - 1 : row;
    } else {
        isLoaded_ = !rows_.empty();
        if (!rows_.empty() && rows_.back()->ranking() < 0)
            rows_.pop_back();
        lastRow_ = static_cast<int>(rows_.size());
        rows_.push_back(ownRow_);
    }
    if (!isAskerThere())
        return;
    show(lastRow_);
    if (!message.empty())
        ui::createAlertOnIssue(message);
    FacebookAnalytics::track("Submit Score Complete");
}

void Leaderboard::takeRows(const Board& board)
{
    const std::string player = PlayerEntry::regionKey() + "_" + PlayerEntry::name() + "_" + PlayerEntry::validKey();
    rows_.clear();
    bestScoreIndex_ = -1;
    for (std::size_t i = 0; i < board.rows.size(); ++i) {
        const Board::Row& row = board.rows[i];
        std::string label = rankPrefix(i) + row.name;
        if (!MiniFlags::hasFlag(row.region))
            label += " (" + base::lowerCase(row.region) + ")";
        rows_.push_back(std::make_shared<ui::LeaderboardListItemData>(static_cast<int>(i), MiniFlags::getTextureFrom(row.region), label,
            row.score, static_cast<int>(i) == board.highlight ? Entry::isNew : Entry::old));
        if (bestScoreIndex_ < 0 && row.region + "_" + row.name + "_" + row.validKey == player)
            bestScoreIndex_ = static_cast<int>(i);
    }
    if (board.highlight < 0 && ownRow_)
        rows_.push_back(ownRow_);
    isLoaded_ = true;
}

void Leaderboard::fail()
{
    closePatientAlert();
    if (loader_.currentRequest() != submission_ || !submission_)
        return; // the list is asked for again later
    isSubmitSuccess_ = false;
    if (std::exchange(isAsked_, false) && isAskerThere())
        ui::createAlertOnIssue(both(ui::LOCALE_MESSAGE_ON_UNKNOWN_ERROR, ui::LOCALE_MESSAGE_ON_TRY_AGAIN), {},
            { { ui::LOCALE_LABEL_BACK }, { ui::LOCALE_LABEL_RETRY, [this] { send(); } } });
}

void Leaderboard::show(int row)
{
    if (isLoaded_) {
        std::make_shared<LeaderboardBox>(rows_, row)->show();
    } else if (loader_.isBusy()) {
        showPatientAlert();
    } else if (!download_) {
        ui::createAlertNotSupport();
    } else {
        ui::createAlertNoInternet();
        loader_.load(download_);
    }
}

} // namespace online
