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

/// Shortens the links of shared texts, one after the other. What shows a link gets the long one at once, and the short one as
/// soon as it is known. Short links are kept for later runs; what fails waits for the next retry.
class GooGlManager {
public:
    /// Writes a link where it is shown.
    using Bind = std::function<void(const std::string& link)>;
    /// Whether progress is logged, and warnings are thrown as errors.
    enum class Debug {
        no,
        yes
    };

    /// Without an address nothing is asked, and links stay long.
    GooGlManager(const std::string& address, const std::string& key, Debug debug = Debug::no);

    /// The manager. Asking for it also tries again what has failed. Throws while there is none.
    static GooGlManager& CURRENT_MANAGER();

    /// Whether nothing waits for its short link.
    bool isCompleted() const { return pendingUrls_.empty(); }

    /// The best link for an address at this moment. Only the first call for an address binds.
    std::string getShortenURL(const std::string& longUrl, std::vector<Bind> binds = {});
    /// Tries again what has failed, at most once a minute.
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
    std::map<std::string, std::string> links_; // the best links at this moment
    std::map<std::string, std::vector<Bind>> binds_;
    std::vector<std::string> pendingUrls_;
    std::string requestedUrl_; // empty: no request is on its way
    std::optional<std::int64_t> lastRetry_; // by the wall clock
    base::Connection reply_;
    base::Current<GooGlManager> current_ { *this, "Duplicate shorten url manager." };
};

} // namespace online
