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

    /// At least 30 seconds lie between two tries; with 0 minutes there is no timer.
    explicit RequestLoader(double retryMinutes = 0.5);
    virtual ~RequestLoader() = default;

    /// Queues a request, only once however often it is handed over, and sends it when nothing else is on its way.
    void load(Request request);

    bool isBusy() const { return requestIndex_ >= 0; }
    bool hasPendingRequests() const { return !pendingRequests_.empty(); }
    /// The request that is on its way, or about which a listener is being told; none otherwise.
    Request currentRequest() const;

    /// Tells an answer with a status below 400.
    base::Signal<const machine::HttpReply&> onComplete;
    /// Tells the picture that a request of the type "image/png" or "binary" has brought, with the values in its address; none
    /// if the answer holds no picture.
    base::Signal<const std::optional<display::Picture>&, const Params&> onPicture;
    /// Told if there is no answer, or one with a status from 400 on, which may still have a body.
    base::Signal<const machine::HttpReply&> onError;

protected:
    // These are called when a reply has come. They tell the listeners and go on with the queue, so overrides must call them,
    // too.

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
    std::unique_ptr<machine::Timer> timer_; // none if nothing is retried by time
};

} // namespace online
