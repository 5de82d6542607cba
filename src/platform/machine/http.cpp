#include "machine/http.h"

#include "base/text.h"

#include <algorithm>
#include <cmath>
#include <curl/curl.h>
#include <map>

namespace machine {

namespace {

    constexpr long CONNECT_TIME_OUT = 10;
    constexpr std::size_t LONGEST_BODY = 2 << 20; // the most that a faulty server can make us read

    struct FreeEasy {
        void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
    };
    struct FreeList {
        void operator()(curl_slist* list) const { curl_slist_free_all(list); }
    };

    std::size_t receive(char* bytes, std::size_t size, std::size_t count, void* replyBody)
    {
        std::string& body = *static_cast<std::string*>(replyBody);
        if (body.size() + size * count > LONGEST_BODY)
            return 0; // ends the transfer as failed
        body.append(bytes, size * count);
        return size * count;
    }

    /// Sets the rules that hold for every request.
    void setRules(CURL* handle)
    {
        curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 5L);
        curl_easy_setopt(handle, CURLOPT_SSL_VERIFYPEER, 1L);
        curl_easy_setopt(handle, CURLOPT_SSL_VERIFYHOST, 2L);
        curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, CONNECT_TIME_OUT);
        curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(handle, CURLOPT_ACCEPT_ENCODING, "");
        // All certificates are in one file, which is read only once. If their folder were set as well, each connection would
        // read the file again.
        if (curl_version_info(CURLVERSION_NOW)->cainfo)
            curl_easy_setopt(handle, CURLOPT_CAPATH, nullptr);
    }

} // namespace

/// A request that is being sent or answered. The library reads and writes its members, so it must not move in memory.
struct Http::Transfer {
    Transfer(const HttpRequest& request, double timeOut)
        : server(request.url.substr(0, request.url.find_first_of("/?#", request.url.find("//") + 2)))
        , body(request.body)
    {
        setRules(handle.get());
        curl_easy_setopt(handle.get(), CURLOPT_TIMEOUT_MS, std::lround(timeOut * 1000));
        curl_easy_setopt(handle.get(), CURLOPT_URL, request.url.c_str());
        // A request over a secure connection is never redirected to an insecure one.
        curl_easy_setopt(handle.get(), CURLOPT_REDIR_PROTOCOLS_STR, base::lowerCase(request.url).starts_with("http:") ? "http,https" : "https");
        curl_easy_setopt(handle.get(), CURLOPT_WRITEFUNCTION, &receive);
        curl_easy_setopt(handle.get(), CURLOPT_WRITEDATA, &reply.body);
        if (request.method != "GET") {
            // On a reused connection that the server closes, the library would send the request a second time.
            curl_easy_setopt(handle.get(), CURLOPT_FRESH_CONNECT, 1L);
            curl_easy_setopt(handle.get(), CURLOPT_POST, 1L);
            curl_easy_setopt(handle.get(), CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body.size()));
            curl_easy_setopt(handle.get(), CURLOPT_POSTFIELDS, body.c_str());
            if (request.method != "POST")
                curl_easy_setopt(handle.get(), CURLOPT_CUSTOMREQUEST, request.method.c_str());
        }
        if (!request.contentType.empty())
            addHeader("Content-Type: " + request.contentType);
        for (const auto& [name, value] : request.headers)
            addHeader(name + ": " + value);
        curl_easy_setopt(handle.get(), CURLOPT_HTTPHEADER, headers.get());
    }

    void addHeader(const std::string& line) { headers.reset(curl_slist_append(headers.release(), line.c_str())); }

    std::unique_ptr<CURL, FreeEasy> handle { curl_easy_init() };
    std::unique_ptr<curl_slist, FreeList> headers;
    const std::string server; // as in "https://a.example"
    bool isSent = false;
    std::string body; // sent
    HttpReply reply;
    base::Signal<const HttpReply&> answered;
};

Http::Http(double timeOut)
    : timeOut_(timeOut)
    , multi_(curl_multi_init())
{
}

Http::~Http()
{
    for (const auto& transfer : transfers_) {
        curl_easy_setopt(transfer->handle.get(), CURLOPT_QUICK_EXIT, 1L); // does not wait for a name server that is gone
        curl_multi_remove_handle(multi_, transfer->handle.get());
    }
    curl_multi_cleanup(multi_);
}

base::Connection Http::send(const HttpRequest& request, Listener listener)
{
    sent(request);
    return transfers_.emplace_back(std::make_unique<Transfer>(request, timeOut_))->answered.connect(std::move(listener));
}

/// Sends the oldest requests to each server. The others wait here and not in the library, where their time would run.
void Http::sendDue()
{
    constexpr int MOST_AT_ONCE = 6; // a list of 500 friends asks for 500 pictures
    std::map<std::string_view, int> numOpen;
    for (const auto& transfer : transfers_) {
        if (++numOpen[transfer->server] <= MOST_AT_ONCE && !std::exchange(transfer->isSent, true))
            curl_multi_add_handle(multi_, transfer->handle.get());
    }
}

void Http::poll()
{
    if (transfers_.empty())
        return;
    sendDue();
    int numRunning = 0;
    curl_multi_perform(multi_, &numRunning);
    int numLeft = 0;
    while (const CURLMsg* message = curl_multi_info_read(multi_, &numLeft)) {
        if (message->msg == CURLMSG_DONE)
            finish(message->easy_handle, message->data.result);
    }
}

void Http::finish(void* handle, int result)
{
    const auto found = std::ranges::find(transfers_, handle, [](const auto& transfer) { return transfer->handle.get(); });
    const std::unique_ptr<Transfer> transfer = std::move(*found);
    transfers_.erase(found);
    if (result == CURLE_OK) {
        long status = 0;
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        transfer->reply.status = static_cast<int>(status);
    } else
        transfer->reply.error = curl_easy_strerror(static_cast<CURLcode>(result));
    curl_multi_remove_handle(multi_, handle);
    transfer->answered(transfer->reply);
}

Http& http()
{
    static Http only;
    return only;
}

} // namespace machine
