#pragma once

#include "machine/http.h"

#include <arpa/inet.h>
#include <atomic>
#include <functional>
#include <poll.h>
#include <string>
#include <thread>
#include <unistd.h>

/// A web server on this machine that answers as the test tells it, one request after the other.
class TestServer {
public:
    struct Request {
        std::string line; // as in "GET /path?query HTTP/1.1"
        std::string headers;
        std::string body;
    };
    struct Reply {
        int status = 200; // with 0 the server hangs up without an answer
        std::string body = {};
        std::size_t missing = 0; // bytes that are announced but never sent
        bool isKeptOpen = false; // whether the connection takes another request
    };

    explicit TestServer(std::function<Reply(const Request&)> answer)
        : answer_(std::move(answer))
        , listener_(::socket(AF_INET, SOCK_STREAM, 0))
    {
        sockaddr_in place {};
        place.sin_family = AF_INET;
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof place;
        if (::bind(listener_, reinterpret_cast<sockaddr*>(&place), size) != 0 || ::listen(listener_, 16) != 0)
            throw std::runtime_error("no port is free for the test server");
        ::getsockname(listener_, reinterpret_cast<sockaddr*>(&place), &size);
        address_ = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port));
        thread_ = std::thread([this] { serve(); });
    }

    ~TestServer()
    {
        ::shutdown(listener_, SHUT_RDWR);
        thread_.join();
        ::close(listener_);
    }

    /// "http://127.0.0.1:PORT"
    const std::string& address() const { return address_; }

private:
    void serve()
    {
        for (int client = 0; (client = ::accept(listener_, nullptr, nullptr)) >= 0; ::close(client)) {
            while (answer(client) && isNextFrom(client)) { }
        }
    }

    /// Answers one request. Returns whether the connection stays open.
    bool answer(int client) const
    {
        const Request request = read(client);
        const Reply reply = answer_(request);
        if (reply.status == 0)
            return false;
        const std::string text = "HTTP/1.1 " + std::to_string(reply.status) + " Answer\r\n"
            + (reply.isKeptOpen ? "" : "Connection: close\r\n") + "Content-Length: "
            + std::to_string(reply.body.size() + reply.missing) + "\r\n\r\n" + reply.body;
        ::send(client, text.data(), text.size(), MSG_NOSIGNAL);
        return reply.isKeptOpen;
    }

    /// Waits until this client sends more or leaves, or another client connects. Returns whether this client has sent more.
    bool isNextFrom(int client) const
    {
        pollfd either[] = { { client, POLLIN, 0 }, { listener_, POLLIN, 0 } };
        ::poll(either, 2, -1);
        char byte = 0;
        return ::recv(client, &byte, 1, MSG_PEEK | MSG_DONTWAIT) > 0;
    }

    static Request read(int client)
    {
        std::string text;
        std::size_t headerEnd = std::string::npos, length = 0;
        char bytes[4096];
        while (headerEnd == std::string::npos || text.size() < headerEnd + 4 + length) {
            const ssize_t count = ::read(client, bytes, sizeof bytes);
            if (count <= 0)
                break;
            text.append(bytes, static_cast<std::size_t>(count));
            headerEnd = text.find("\r\n\r\n");
            const std::size_t field = text.find("Content-Length: ");
            if (field < headerEnd)
                length = std::stoul(text.substr(field + 16));
        }
        if (headerEnd == std::string::npos)
            return {}; // the client has left without a request
        const std::size_t lineEnd = text.find("\r\n");
        return { text.substr(0, lineEnd), text.substr(lineEnd, headerEnd - lineEnd), text.substr(headerEnd + 4) };
    }

    std::function<Reply(const Request&)> answer_;
    int listener_;
    std::string address_;
    std::thread thread_;
};

/// Waits until no web request of the program is open.
inline void finishRequests()
{
    while (machine::http().isBusy()) {
        machine::http().poll();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
}
