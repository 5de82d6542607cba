#pragma once

#include "display/picture.h"
#include "machine/http.h"
#include "machine/timer.h"
#include "online/params.h"

#include <memory>
#include <optional>
#include <vector>

namespace online {

/// Sends requests one at a time in the order in which they were queued. A failed request stays in the queue. It is sent again
/// by a timer or, if there is none, with the next call of `load`.
class RequestLoader {
public:
    using Request = std::shared_ptr<const machine::HttpRequest>;

    /// Failed requests are retried every `retryMinutes`, but not more often than every 30 seconds. With 0 minutes there is
    /// no timer.
    explicit RequestLoader(double retryMinutes = 0.5);
    virtual ~RequestLoader() = default;

    /// Queues a request, unless it is queued already, and sends it when no other request is running.
    void load(Request request);

    bool isBusy() const { return requestIndex_ >= 0; }
    bool hasPendingRequests() const { return !pendingRequests_.empty(); }
    /// The request that is being sent or whose reply is being handled; null if there is none.
    Request currentRequest() const;

    /// Emitted with a reply whose status is below 400, unless the request was for a picture.
    base::Signal<const machine::HttpReply&> onComplete;
    /// Emitted with the picture that a request of the type "image/png" or "binary" has loaded, and with the parameters of the
    /// request's address. There is no picture if the reply does not contain one.
    base::Signal<const std::optional<display::Picture>&, const Params&> onPicture;
    /// Emitted if there is no reply, or if its status is 400 or higher. Such a reply may still have a body.
    base::Signal<const machine::HttpReply&> onError;

protected:
    // These are called when a request has succeeded or failed. They notify the listeners and continue with the queue, so
    // overrides must call them.
    virtual void completeHandler(const machine::HttpReply& reply);
    virtual void failureHandler(const machine::HttpReply& reply);
    /// Called when the end of the queue is reached.
    virtual void finishLoad();
    void dropPendingRequests() { pendingRequests_.clear(); }

private:
    void start(int index);
    void startOrFinish();

    std::vector<Request> pendingRequests_;
    int requestIndex_ = -1;
    base::Connection reply_;
    std::unique_ptr<machine::Timer> timer_; // null if there are no timed retries
};

} // namespace online
