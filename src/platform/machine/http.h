#pragma once

#include "base/signal.h"

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace machine {

struct HttpRequest {
    std::string url = {};
    std::string method = "GET";
    std::string contentType = {};
    std::string body = {};
    std::vector<std::pair<std::string, std::string>> headers = {};
};

struct HttpReply {
    int status = 0; // 0: no answer at all
    std::string body;
    std::string error; // why there is no answer

    bool isComplete() const { return status >= 200 && status < 400; }
};

/// Sends web requests; replies come between two frames, on the game's thread.
class Http {
public:
    using Listener = std::function<void(const HttpReply&)>;

    virtual ~Http() = default;

    /// The request ends with the returned token: whoever has gone hears nothing more.
    virtual base::Connection send(const HttpRequest& request, Listener listener) = 0;

    /// Once a displayed frame: moves the transfers on and tells who has an answer.
    virtual void poll() = 0;

    /// A request is still open.
    virtual bool isBusy() const = 0;

    /// Each request as it leaves.
    base::Signal<const HttpRequest&> sent;
};

/// The client of the program, made on first use; tests put their own in its place.
Http& http();
void setHttp(std::unique_ptr<Http> client);

} // namespace machine
