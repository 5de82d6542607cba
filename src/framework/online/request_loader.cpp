/*
 * Works through a queue of HTTP requests, one at a time. start() sends the request at
 * requestIndex_, and its reply leads to completeHandler() or failureHandler(). These notify the
 * listeners and go on through startOrFinish() until finishLoad() marks the loader as idle. A
 * success removes its request and a failure steps past it, so failed requests remain for the next
 * pass.
 */
#include "online/request_loader.h"

#include "base/log.h"
#include "base/mime_type.h"

#include <algorithm>

namespace online {

namespace {

    constexpr int LARGEST_PICTURE = 2048; // pixels: what every graphics card can show

    bool asksForPicture(const machine::HttpRequest& request)
    {
        return request.contentType == base::MIMEType::IMAGE_PNG || request.contentType == "binary";
    }

} // namespace

RequestLoader::RequestLoader(double retryMinutes)
{
    const double seconds = retryMinutes * 60;
    if (seconds <= 0)
        return;
    // The default of 0.5 minutes gives 30 seconds; 0.1 minutes would give 6 and is raised to 30.
    timer_ = std::make_unique<machine::Timer>(std::max(seconds, 30.0), [this] {
        if (!isBusy() && hasPendingRequests())
            start(0);
    });
}

void RequestLoader::load(Request request)
{
    if (!request || request->url.empty()) {
        base::log("[WARNING] No url in url request.");
        return;
    }
    // Pointers are compared, not contents: two separate requests with the same address are both
    // queued.
    auto place = std::find(pendingRequests_.begin(), pendingRequests_.end(), request);
    if (place == pendingRequests_.end())
        place = pendingRequests_.insert(place, std::move(request));
    // With a timer, earlier failures are left to it, and sending begins at this request. Without
    // one, it begins at the front so that they are retried now.
    if (!isBusy())
        start(timer_ ? static_cast<int>(place - pendingRequests_.begin()) : 0);
}

RequestLoader::Request RequestLoader::currentRequest() const
{
    const auto index = static_cast<std::size_t>(requestIndex_);
    return isBusy() && index < pendingRequests_.size() ? pendingRequests_[index] : nullptr;
}

void RequestLoader::start(int index)
{
    requestIndex_ = index;
    reply_ = machine::http().send(*currentRequest(), [this](const machine::HttpReply& reply) {
        if (reply.isComplete())
            completeHandler(reply);
        else
            failureHandler(reply);
    });
}

// The queue continues even if a listener throws: a signal catches the exceptions of its listeners.

void RequestLoader::completeHandler(const machine::HttpReply& reply)
{
    if (const Request request = currentRequest(); asksForPicture(*request)) {
        auto picture = display::decodePicture(reply.body, LARGEST_PICTURE);
        onPicture(picture ? std::optional(std::move(*picture)) : std::nullopt, Url::parse(request->url));
    } else {
        onComplete(reply);
    }
    // The next request moves to this index, so the index must not be incremented here.
    pendingRequests_.erase(pendingRequests_.begin() + requestIndex_);
    startOrFinish();
}

void RequestLoader::failureHandler(const machine::HttpReply& reply)
{
    onError(reply);
    ++requestIndex_; // the failed request stays in the queue
    startOrFinish();
}

void RequestLoader::startOrFinish()
{
    if (static_cast<std::size_t>(requestIndex_) < pendingRequests_.size())
        start(requestIndex_);
    else
        finishLoad();
}

void RequestLoader::finishLoad()
{
    requestIndex_ = -1;
    if (!timer_)
        return;
    if (hasPendingRequests())
        timer_->start();
    else
        timer_->stop();
}

} // namespace online
