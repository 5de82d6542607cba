#pragma once

#include "base/current.h"
#include "machine/http.h"
#include "machine/records.h"

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace online {

/// Shortens the links in shared texts, one at a time. A text shows the long link at first and the short one as soon as it is
/// known. Short links are stored on the device; failed requests wait for the next retry.
class GooGlManager {
public:
    /// Writes a link to the place that shows it.
    using Bind = std::function<void(const std::string& link)>;
    /// Whether progress is logged, and warnings are thrown as errors.
    enum class Debug {
        no,
        yes
    };

    /// Without an address no requests are sent, and links stay long.
    GooGlManager(const std::string& address, const std::string& key, Debug debug = Debug::no);

    /// The manager. Each call also retries failed requests. Throws if there is no manager.
    static GooGlManager& CURRENT_MANAGER();

    /// Whether no link is still waiting for its short form.
    bool isCompleted() const { return pendingUrls_.empty(); }

    /// Returns the link to show for an address: at first the address itself, and in later calls the short link if it is
    /// known by then. The `binds` of the first call get the address at once, and the short link when it is known. Later
    /// calls ignore `binds`.
    std::string getShortenURL(const std::string& longUrl, std::vector<Bind> binds = {});
    /// Retries failed requests, at most once a minute.
    void retry();

private:
    void tryAt(std::size_t index);
    void request(const std::string& longUrl);
    void answer(const machine::HttpReply& reply);
    void complete(const std::string& longUrl, const std::string& link, std::size_t index);
    void bind(const std::string& longUrl, const std::string& link) const;
    std::size_t placeOf(const std::string& longUrl) const;
    void warn(const std::string& message) const;
    void debugLog(const std::string& line) const;

    std::string url_;
    Debug debug_;
    machine::ObjectRecord records_ { "LOCAL_GOO_GL" }; // the short links by the long ones
    std::map<std::string, std::string> links_; // the links to show now, by the long ones
    std::map<std::string, std::vector<Bind>> binds_;
    std::vector<std::string> pendingUrls_;
    std::string requestedUrl_; // empty: no request is on its way
    std::optional<std::int64_t> lastRetry_; // by the wall clock
    base::Connection reply_;
    base::Current<GooGlManager> current_ { *this, "Duplicate shorten url manager." };
};

} // namespace online
