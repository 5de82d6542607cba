#pragma once

#include "keys/game_input_record.h"
#include "machine/game_pads.h"

#include <map>
#include <set>

namespace keys {

/// Keeps a record for each game pad and tells what happens on the pads.
class GameInputManager {
public:
    GameInputManager();

    /// Made on first use.
    static GameInputManager& currentManager();

    /// The pads that are plugged in now.
    static std::vector<std::string> deviceNames();
    static bool isPluggedIn(const std::string& deviceId) { return machine::gamePads().find(deviceId) != nullptr; }

    /// None for a pad that was never there.
    GameInputRecord* getRecord(const std::string& deviceId);

    base::Signal<const std::string&> deviceAdded;
    base::Signal<const std::string&> deviceRemoved;
    base::Signal<const machine::GamePadChange&> change;
    /// Somebody presses a button on a pad that has no mapping yet: once a run for each pad.
    base::Signal<const std::string&> setUpNeeded;

private:
    void addDevice(const machine::GamePad& pad);
    void changeControl(const machine::GamePadChange& change);

    std::map<std::string, GameInputRecord> records_;
    std::set<std::string> askedFor_;
    std::vector<base::Connection> connections_;
};

} // namespace keys
