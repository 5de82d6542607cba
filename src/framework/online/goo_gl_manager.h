#pragma once

#include "machine/http.h"
#include "machine/records.h"

#include <deque>
#include <functional>
#include <string>

namespace online {

/// Shortens the links of shared texts. Whoever shows a link gets the long one at once and the short one as soon as it is
/// known. Short links are kept for later runs; what fails stays long until the next start.
class GooGlManager {
public:
    using Bind = std::function<void(const std::string& link)>;

    /// Without an address nothing is asked, and links stay long.
    GooGlManager(const std::string& address, const std::string& key);

    void shorten(const std::string& longUrl, Bind bind);

private:
    struct Pending {
        std::string longUrl;
        Bind bind;
    };

    /// Asks for the first one that waits.
    void request();
    void answer(const machine::HttpReply& reply);

    std::string url_;
    machine::ObjectRecord records_ { "LOCAL_GOO_GL" };
    std::deque<Pending> pending_;
    base::Connection reply_;
};

} // namespace online
