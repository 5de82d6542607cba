#pragma once

#include "base/current.h"
#include "display/texture.h"
#include "keys/game_input_mapping.h"
#include "machine/game_pads.h"

#include <map>
#include <set>

namespace keys {

/// Keeps a record for each game pad, tells the player that it was found, and passes on what happens on the pads.
class GameInputManager {
public:
    // The names that known models report.
    static constexpr const char* Device_XBOX360_WIN7 = "Xbox 360 Controller (XInput STANDARD GAMEPAD)";
    static constexpr const char* Device_XBOX360_WIN8 = "Microsoft X-Box 360 pad";
    static constexpr const char* Device_XBOX360_OSX_10_9_1 = "Xbox 360 Controller (STANDARD GAMEPAD Vendor: 028e Product: 045e)";
    static constexpr const char* Device_RockCandyMapping_XP = "Rock Candy Gamepad for Xbox 360 (Wired)";
    static constexpr const char* Device_PS4 = "Wireless Controller";

    enum class Debug {
        no,
        yes // logs each pad and each change
    };
    /// There can be only one manager. The icon stands beside its notices.
    explicit GameInputManager(std::shared_ptr<const display::Texture> controllerIcon = {}, Debug isDebug = Debug::no);

    /// The manager. If there is none, this makes one.
    static GameInputManager& currentManager();

    /// The ids of the pads that are plugged in now.
    static std::vector<std::string> deviceNames();
    static bool hasEnabledController() { return !machine::gamePads().pads().empty(); }
    static bool isPluggedIn(const std::string& deviceId) { return machine::gamePads().find(deviceId) != nullptr; }

    /// The mapping of a known model, or none.
    static const BaseGameInputMapping* getMapping(const std::string& deviceName);

    const std::shared_ptr<const display::Texture>& controllerIcon() const { return controllerIcon_; }

    /// The record of a pad; none if the pad has not been plugged in since the program started.
    GameInputRecord* getRecord(const std::string& deviceId);

    /// Translates a change into the control ids of the standard table (see `machine::GamePads`). If the pad has ids of its
    /// own, its record says what each of them stands for.
    machine::GamePadChange toStandard(const machine::GamePadChange& change);

    /// Emitted with the id of a pad that was plugged in. `getRecord` already knows it.
    base::Signal<const std::string&> deviceAdded;
    base::Signal<const std::string&> deviceRemoved;
    base::Signal<const machine::GamePadChange&> change;
    /// Emitted with the id of a pad that needs a set-up: at the first button press on a pad without a mapping, and when the
    /// player asks for it in the settings.
    base::Signal<const std::string&> setUpNeeded;

private:
    void addDevice(const machine::GamePad& pad);
    void changeControl(const machine::GamePadChange& change);
    void pushNotice(const std::string& text) const;

    std::shared_ptr<const display::Texture> controllerIcon_;
    bool isDebug_;
    std::map<std::string, GameInputRecord> records_;
    std::set<std::string> askedFor_;
    std::vector<base::Connection> connections_;
    base::Current<GameInputManager> current_ { *this, "Game Input Manager should be unique" };
};

} // namespace keys
