#pragma once

#include "machine/records.h"
#include "online/request_loader.h"

namespace online {

/// The root addresses of the hosted services. Where a region blocks them, the same services are reached through a proxy.
class URI {
public:
    /// The current roots. They may change, so read them whenever an address is built.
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

    /// Uses the roots of the deployment, or those of the proxy if the region of an earlier run is blocked.
    void switchURI();

    /// Asks the server at `ipGeo`, or else the one of the deployment, for the region of the device. The region is stored for
    /// the next start. For tests, `forceRegionKey` replaces the region in the reply.
    void checkURI(const std::string& ipGeo = {}, std::string forceRegionKey = {});
    void clearLocationKey() { record_.clear(); }

    /// Emitted when the region turns out to be blocked during this run, so that the player can be informed.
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
