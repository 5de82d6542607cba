#pragma once

#include "machine/records.h"
#include "online/request_loader.h"

namespace online {

/// The roots of the hosted services. Where a region blocks them, the same services are reached through a proxy.
class URI {
public:
    /// Addresses read these at the moment they are built.
    static std::string PROMOTE_RESOURSE_DOMAIN;
    static std::string SCRIPT_DOMAIN;
    static std::string FB_GRAPHIC_URL;

    /// Takes the roots of the deployment, or those of the proxy when the region of an earlier run is blocked.
    void switchURI();

    /// Asks in which region the device stands. The answer is kept for the next start.
    void checkURI();
    void clearLocationKey() { record_.clear(); }

    /// The region has turned out to be blocked during this run: the player is told.
    base::Signal<> onBlocked;

private:
    bool isBlocked() { return record_.value() == "CN"; }
    void replaceURI();
    void complete(const machine::HttpReply& reply);

    machine::BaseRecord<std::string> record_ { "GeoLocation", "regionKey", "" };
    std::unique_ptr<RequestLoader> loader_;
    base::Connection answer_;
};

} // namespace online
