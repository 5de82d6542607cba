#include "machine/http.h"

#include <algorithm>
#include <curl/curl.h>

namespace machine {

namespace {

    constexpr long TIME_OUT = 30; // seconds for a whole request
    constexpr long CONNECT_TIME_OUT = 10;
    constexpr std::size_t LONGEST_BODY = 2 << 20; // what a foolish server can make us read through

    struct FreeEasy {
        void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
    };
    struct FreeList {
        void operator()(curl_slist* list) const { curl_slist_free_all(list); }
    };

    /// One request on its way.
    struct Transfer {
        std::unique_ptr<CURL, FreeEasy> handle { curl_easy_init() };
        std::unique_ptr<curl_slist, FreeList> headers;
        std::string body; // sent
        HttpReply reply;
        base::Signal<const HttpReply&> answered;

        void addHeader(const std::string& line)
        {
            headers.reset(curl_slist_append(headers.release(), line.c_str()));
        }
    };

    std::size_t receive(char* bytes, std::size_t size, std::size_t count, void* transfer)
    {
        std::string& body = static_cast<Transfer*>(transfer)->reply.body;
        if (body.size() + size * count > LONGEST_BODY)
            return 0; // ends the transfer as failed
        body.append(bytes, size * count);
        return size * count;
    }

    class CurlHttp : public Http {
    public:
        ~CurlHttp() override
        {
            for (const auto& transfer : transfers_) {
                curl_easy_setopt(transfer->handle.get(), CURLOPT_QUICK_EXIT, 1L); // nobody waits for a lost name server
                curl_multi_remove_handle(multi_, transfer->handle.get());
            }
            curl_multi_cleanup(multi_);
        }

        base::Connection send(const HttpRequest& request, Listener listener) override
        {
            sent(request);
            auto transfer = std::make_unique<Transfer>();
            CURL* handle = transfer->handle.get();
            curl_easy_setopt(handle, CURLOPT_URL, request.url.c_str());
            curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
            curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
            curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
            curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 5L);
            curl_easy_setopt(handle, CURLOPT_SSL_VERIFYPEER, 1L);
            curl_easy_setopt(handle, CURLOPT_SSL_VERIFYHOST, 2L);
            curl_easy_setopt(handle, CURLOPT_TIMEOUT, TIME_OUT);
            curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, CONNECT_TIME_OUT);
            curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
            curl_easy_setopt(handle, CURLOPT_ACCEPT_ENCODING, "");
            curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &receive);
            curl_easy_setopt(handle, CURLOPT_WRITEDATA, transfer.get());
            if (request.method != "GET") {
                transfer->body = request.body;
                curl_easy_setopt(handle, CURLOPT_POST, 1L);
                curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(transfer->body.size()));
                curl_easy_setopt(handle, CURLOPT_POSTFIELDS, transfer->body.c_str());
            }
            if (!request.contentType.empty())
                transfer->addHeader("Content-Type: " + request.contentType);
            for (const auto& [name, value] : request.headers)
                transfer->addHeader(name + ": " + value);
            curl_easy_setopt(handle, CURLOPT_HTTPHEADER, transfer->headers.get());

            base::Connection connection = transfer->answered.connect(std::move(listener));
            curl_multi_add_handle(multi_, handle);
            transfers_.push_back(std::move(transfer));
            return connection;
        }

        void poll() override
        {
            if (transfers_.empty())
                return;
            int numRunning = 0;
            curl_multi_perform(multi_, &numRunning);
            int numLeft = 0;
            while (const CURLMsg* message = curl_multi_info_read(multi_, &numLeft)) {
                if (message->msg == CURLMSG_DONE)
                    finish(message->easy_handle, message->data.result);
            }
        }

        bool isBusy() const override { return !transfers_.empty(); }

    private:
        void finish(CURL* handle, CURLcode result)
        {
            const auto found = std::find_if(
                transfers_.begin(), transfers_.end(), [&](const auto& transfer) { return transfer->handle.get() == handle; });
            const std::unique_ptr<Transfer> transfer = std::move(*found);
            transfers_.erase(found);
            if (result == CURLE_OK) {
                long status = 0;
                curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
                transfer->reply.status = static_cast<int>(status);
            } else
                transfer->reply.error = curl_easy_strerror(result);
            curl_multi_remove_handle(multi_, handle);
            transfer->answered(transfer->reply);
        }

        CURLM* multi_ = curl_multi_init();
        std::vector<std::unique_ptr<Transfer>> transfers_;
    };

    std::unique_ptr<Http>& programClient()
    {
        static std::unique_ptr<Http> client;
        return client;
    }

} // namespace

Http& http()
{
    if (!programClient())
        programClient() = std::make_unique<CurlHttp>();
    return *programClient();
}

void setHttp(std::unique_ptr<Http> client)
{
    programClient() = std::move(client);
}

} // namespace machine
