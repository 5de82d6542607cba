#pragma once

#include "base/time.h"
#include "machine/stores.h"
#include "online/deployment.h"
#include "online/uri.h"
#include "support/test_server.h"

/// A test with a server that records its requests. It answers them with `status` and `answer`.
class Services : public testing::Test {
protected:
    Services()
    {
        online::URI::FB_GRAPHIC_URL = server.address() + "/";
        base::simulateTime(0);
    }
    ~Services() override { online::Deployment::use({}); }

    std::string takeAsked() { return std::exchange(asked, {}); }

    machine::Stores stores { {} };
    std::string asked;
    int status = 200;
    std::string answer;
    TestServer server { [this](const TestServer::Request& request) {
        asked += request.line.substr(0, request.line.rfind(' ')) + "|" + request.body + "\n";
        return TestServer::Reply { status, answer };
    } };
};
