#pragma once

#include "machine/http.h"
#include "machine/records.h"

#include <functional>
#include <list>
#include <string>

namespace online {

/// Shortens the links of shared texts. Whoever shows a link gets the long one at once and the short one as soon as it is
/// known; short links are kept for later runs.
class GooGlManager {
public:
    using Bind = std::function<void(const std::string& link)>;

    /// Without an address nothing is asked, and links stay long.
    GooGlManager(const std::string& address, const std::string& key);

    void shorten(const std::string& longUrl, Bind bind);

    bool isCompleted() const { return pending_.empty(); }

    /// Asks again for what has failed, at most once a minute.
    void retry();

private:
    struct Pending {
        std::string longUrl;
        Bind bind;
    };

    void request(std::list<Pending>::iterator entry);
    void answer(std::list<Pending>::iterator entry, const machine::HttpReply& reply);

    std::string url_;
    machine::ObjectRecord records_ { "LOCAL_GOO_GL" };
    std::list<Pending> pending_;
    bool isRequesting_ = false;
    double lastRetry_;
    base::Connection reply_;
};

} // namespace online
