#pragma once

#include "display/picture.h"
#include "machine/http.h"
#include "machine/timer.h"
#include "online/params.h"

#include <memory>
#include <optional>
#include <vector>

namespace online {

/// Sends requests one at a time in the order in which they came. A request that fails stays in the queue and is tried
/// again by a timer, or, without one, with the next request.
class RequestLoader {
public:
    using Request = std::shared_ptr<const machine::HttpRequest>;

    /// At least 30 seconds lie between two tries; 0 minutes mean no timer.
    explicit RequestLoader(double retryMinutes = 0.5);
    virtual ~RequestLoader() = default;

    /// Queues a request, once however often it is handed over, and begins when nothing else is on its way.
    void load(Request request);

    bool isBusy() const { return requestIndex_ >= 0; }
    bool hasPendingRequests() const { return !pendingRequests_.empty(); }
    /// While a listener is told: the request that it is about. None when idle.
    Request currentRequest() const;

    /// An answer with a status below 400.
    base::Signal<const machine::HttpReply&> onComplete;
    /// The same for a request of the type "image/png" or "binary", with the values in its address. None: the answer holds no
    /// picture.
    base::Signal<const std::optional<display::Picture>&, const Params&> onPicture;
    /// No answer, or one that says no; it may still have a body.
    base::Signal<const machine::HttpReply&> onError;

protected:
    // A reply has come. These tell the listeners and go on with the queue: who extends them calls them, too.

    virtual void completeHandler(const machine::HttpReply& reply);
    virtual void failureHandler(const machine::HttpReply& reply);
    /// The queue has been gone through.
    virtual void finishLoad();
    void dropPendingRequests() { pendingRequests_.clear(); }

private:
    void start(int index);
    void startOrFinish();

    std::vector<Request> pendingRequests_;
    int requestIndex_ = -1;
    base::Connection reply_;
    std::unique_ptr<machine::Timer> timer_; // none: no retries by time
};

} // namespace online
