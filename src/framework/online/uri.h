#pragma once

#include "machine/records.h"
#include "online/request_loader.h"

namespace online {

/// The roots of the hosted services. Where a region blocks them, the same services are reached through a proxy.
class URI {
public:
    /// Addresses read these when they are built.
    static std::string PROMOTE_RESOURSE_DOMAIN;
    static std::string SCRIPT_DOMAIN;
    static std::string FB_GRAPHIC_URL;

    enum class Debug {
        no,
        yes
    };
    explicit URI(Debug isDebug = Debug::no)
        : isDebug_(isDebug == Debug::yes)
    {
    }

    /// Takes the roots of the deployment, or those of the proxy when the region of an earlier run is blocked.
    void switchURI();

    /// Asks in which region the device stands, at the address of the deployment or another one. The answer is kept for the
    /// next start. To try things out, a region may be told in its place.
    void checkURI(const std::string& ipGeo = {}, std::string forceRegionKey = {});
    void clearLocationKey() { record_.clear(); }

    /// Told when the region has turned out to be blocked during this run, so that the player can be told.
    base::Signal<> onBlocked;

private:
    bool isBlocked() { return record_.value() == "CN"; }
    void replaceURI();
    void complete(const machine::HttpReply& reply);

    bool isDebug_;
    std::string forceRegionKey_;
    machine::BaseRecord<std::string> record_ { "GeoLocation", "regionKey", "" };
    std::unique_ptr<RequestLoader> loader_;
    base::Connection answer_;
};

} // namespace online
