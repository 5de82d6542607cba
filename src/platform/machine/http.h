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
    int status = 0; // 0: the transfer has failed
    std::string body;
    std::string error; // why the transfer has failed

    bool isComplete() const { return status >= 200 && status < 400; }
};

/// Sends web requests. Listeners are called by `poll`, on the game's thread.
class Http {
public:
    using Listener = std::function<void(const HttpReply&)>;

    /// `timeOut` is the longest time in seconds for a request and its reply.
    explicit Http(double timeOut = 30);
    ~Http();

    /// Sends a request. The listener gets the reply, unless the returned connection has ended before. While many requests to
    /// the same server are open, the later ones wait, and their time has not begun yet.
    base::Connection send(const HttpRequest& request, Listener listener);

    /// Call this once per displayed frame. It continues all transfers and passes replies to their listeners.
    void poll();

    /// Whether a request is still open.
    bool isBusy() const { return !transfers_.empty(); }

    /// Emitted with each request just before it is sent.
    base::Signal<const HttpRequest&> sent;

private:
    struct Transfer;

    void sendDue();
    void finish(void* handle, int result);

    double timeOut_;
    void* multi_; // the library's handle for all transfers
    std::vector<std::unique_ptr<Transfer>> transfers_;
};

/// The client of the program.
Http& http();

} // namespace machine
