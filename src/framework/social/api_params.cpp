#include "social/api_params.h"

#include "base/array_utils.h"

#include <nlohmann/json.hpp>

namespace social {

using online::Params;

Params FacebookGetParams::feed(const std::string& with, const std::string& filter)
{
    return Params().addParam("with", with).addParam("filter", filter);
}

Params FacebookPostParams::feed(const Feed& feed)
{
    return Params()
        .addParam("message", feed.message)
        .merge(feed.link)
        .addParam("actions", feed.actions.isEmpty() ? nlohmann::json() : nlohmann::json(feed.actions.values()))
        .addParam("place", feed.place)
        .addParam("tags", base::getValuesAsString(feed.tags))
        .addParam("privacy", feed.privacy)
        .addParam("object_attachment", feed.object_attachment);
}

Params FacebookPostParams::feedLink(const std::string& link, const std::string& picture, const std::string& name,
    const std::string& caption, const std::string& description)
{
    return Params()
        .addParam("link", link)
        .addParam("picture", picture)
        .addParam("name", name)
        .addParam("caption", caption)
        .addParam("description", description);
}

Params FacebookPostParams::feedAction(const std::string& name, const std::string& link)
{
    return Params().addParam("name", name).addParam("link", link);
}

Params FacebookPostParams::photos(
    const std::string& source, const std::string& url, const std::string& message, const std::string& place, Story story)
{
    return Params()
        .addParam("source", source)
        .addParam("url", url)
        .addParam("message", message)
        .addParam("place", place)
        .addParam("no_story", story == Story::no);
}

Params TwitterParams::account_verifyCredentials(Include entities, Include status)
{
    return Params().addParam("include_entities", entities == Include::yes).addParam("skip_status", status == Include::no);
}

Params TwitterParams::statuses_update(const Status& status)
{
    return Params()
        .addParam("status", status.status)
        .addParam("in_reply_to_status_id", status.in_reply_to_status_id)
        .addParam("lat", status.lat)
        .addParam("long", status.lon)
        .addParam("place_id", status.place_id);
}

ActionMessage& ActionMessage::addMentionID(const std::string& id)
{
    mentions_.push_back(id);
    return *this;
}

void ActionMessage::writeObject(Params& to) const
{
    std::string text = message;
    for (const std::string& id : mentions_)
        text += " @[" + id + "]";
    to.addParam("message", text);
}

} // namespace social
