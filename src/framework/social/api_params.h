#pragma once

#include "online/params.h"

#include <vector>

namespace social {

// The parameters of requests to the networks. Empty ones are left out.

struct FacebookGetParams {
    static online::Params feed(const std::string& with, const std::string& filter);
};

struct FacebookPostParams : FacebookGetParams {
    struct Feed {
        std::string message;
        online::Params link = {}; // values that `feedLink` has made
        online::Params actions = {}; // values that `feedAction` has made
        std::string place = {};
        std::vector<std::string> tags = {};
        std::string privacy = {};
        std::string object_attachment = {};
    };
    static online::Params feed(const Feed& feed);
    static online::Params feedLink(const std::string& link, const std::string& picture = {}, const std::string& name = {},
        const std::string& caption = {}, const std::string& description = {});
    static online::Params feedAction(const std::string& name, const std::string& link = {});

    enum class Story {
        yes,
        no
    };
    static online::Params photos(const std::string& source = {}, const std::string& url = {}, const std::string& message = {},
        const std::string& place = {}, Story story = Story::yes);
};

struct TwitterParams {
    enum class Include {
        no,
        yes
    };
    static online::Params account_verifyCredentials(Include entities = Include::no, Include status = Include::no);

    struct Status {
        std::string status;
        std::string in_reply_to_status_id = {};
        std::string lat = {};
        std::string lon = {}; // sent as "long"
        std::string place_id = {};
    };
    static online::Params statuses_update(const Status& status);
    static online::Params statuses_updateWithMedia(const Status& status) { return statuses_update(status); }
};

/// A message that mentions friends.
class ActionMessage {
public:
    std::string message;

    ActionMessage& addMentionID(const std::string& id);
    /// Adds the message and its mentions to the parameters, as "message".
    void writeObject(online::Params& to) const;

private:
    std::vector<std::string> mentions_;
};

} // namespace social
