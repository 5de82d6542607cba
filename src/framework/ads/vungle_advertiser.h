#pragma once

#include "ads/ad_extension.h"
#include "ads/base_ad_network.h"

namespace ads {

/// Shows video advertisements.
class VungleAdvertiser : public BaseAdNetwork {
public:
    static constexpr const char* AD_TYPE_VIDEO = "VG_VIDEO";

    enum class Sound {
        off,
        on
    };
    enum class CloseButton {
        hidden,
        shown
    };

    VungleAdvertiser(const std::string& androidAppID, const std::string& iosAppID, Sound sound = Sound::on);

    bool isSupported() override { return isCreated_ && vungle_.isSupported(); }
    void setup() override;

    /// Shows a video. `orientationHint` is a sum of the library's own bits; -1 chooses the orientation of the stage.
    void displayAd(CloseButton closeButton = CloseButton::shown, int orientationHint = -1);

private:
    AdExtension vungle_ { "vungle" };
    bool isCreated_;
    Sound sound_;
    base::Connection telling_;
};

} // namespace ads
