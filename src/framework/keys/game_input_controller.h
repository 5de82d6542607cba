#pragma once

#include "base/signal.h"
#include "keys/base_controller.h"
#include "tween/timeline.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>

namespace display {
class Node;
}
namespace level {
class Script;
}
namespace machine {
struct GamePadChange;
}

namespace keys {

/// Passes the input of one game pad, or of all of them, to a recorder. Derived classes decide which keys the controls
/// press. When the pad is pulled out, the level is paused, and an alert offers to look for it again or to go on without it.
class GameInputController : public BaseController {
public:
    /// An empty id stands for every pad.
    GameInputController(
        level::Script& script, std::string deviceID, KeyRecorder& recorder, InitConnect initConnect = InitConnect::yes);
    ~GameInputController() override;

    const std::string& deviceID() const { return deviceID_; }

    bool connect() override;
    bool disconnect() override;

protected:
    /// Whether the pad is plugged in.
    bool hasDeviceEnabled() const;

    /// Called when a control of any pad has moved.
    virtual void changeInputHandler(const machine::GamePadChange& change);
    /// Called when the value of a control has changed. `gamepadId` holds the control's bits from `keys::GamePad`. Within
    /// the dead zone the value is 0.
    virtual void onChangeInput([[maybe_unused]] std::uint32_t gamepadId, [[maybe_unused]] double value) { }
    /// Holds the key while the value is at least 0.5.
    virtual void buttonChange(std::uint32_t keycode, double value);
    /// Holds one of two keys while the value is beyond its threshold, and releases both at 0. In between they stay as they
    /// are.
    virtual void axisChange(std::uint32_t negativeKeycode, std::uint32_t positiveKeycode, double value, double negativeThreshold = 0,
        double positiveThreshold = 0);

    /// Called when any pad was pulled out.
    virtual void removeGameInputHandler(const std::string& id);
    virtual void showDisconnectAlert();
    /// Called when the player chooses "Retry" in the alert. If the pad is still missing, the alert returns after a while.
    virtual void reconnectHandler();

private:
    bool serves(const std::string& id) const { return deviceID_.empty() || id == deviceID_; }
    void check();
    void resume();
    void cover(std::shared_ptr<display::Node> cover);

    level::Script& script_;
    std::string deviceID_;
    std::map<std::pair<std::string, std::string>, double> values_; ///< the values that were passed on, by pad and control
    base::Connection change_;

    bool isLost_ = false;
    std::shared_ptr<display::Node> cover_; ///< the alert, or the cover that is shown until the next check
    tween::Running next_;
    base::Connection removed_;
    base::Connection started_;
};

} // namespace keys
