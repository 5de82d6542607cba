#pragma once

#include "online/deployment.h"
#include "online/uri.h"
#include "support/test_server.h"

#include <map>

/// A social network on this machine. The test sets the answer for each path and can read which requests were received.
class TestNetwork {
public:
    TestNetwork()
    {
        online::Deployment deployment;
        deployment.TWITTER_API_URL = deployment.FACEBOOK_URL = deployment.FACEBOOK_MOBILE_URL = address() + "/";
        online::Deployment::use(deployment);
        online::URI::FB_GRAPHIC_URL = address() + "/";
    }
    ~TestNetwork() { online::Deployment::use({}); }

    const std::string& address() const { return server_.address(); }
    std::string takeAsked() { return std::exchange(asked_, {}); }
    /// The headers of the last request.
    const std::string& headers() const { return headers_; }

    std::map<std::string, TestServer::Reply> replies; // the answers by path; all other paths fail

private:
    std::string asked_;
    std::string headers_;
    TestServer server_ { [this](const TestServer::Request& request) {
        const std::string line = request.line.substr(0, request.line.rfind(' '));
        asked_ += line + (request.body.empty() ? "" : "|" + request.body) + "\n";
        headers_ = request.headers;
        const std::string path = line.substr(line.find('/') + 1);
        const auto reply = replies.find(path.substr(0, path.find('?')));
        return reply == replies.end() ? TestServer::Reply { 404, "no such page" } : reply->second;
    } };
};
