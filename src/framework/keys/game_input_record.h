#pragma once

#include "keys/game_pad.h"
#include "machine/records.h"

namespace keys {

/// What each control of one pad does: its control id ("AXIS_0", "BUTTON_4") and the game's bits for it.
class GameInputRecord : public machine::ObjectRecord {
public:
    explicit GameInputRecord(const std::string& deviceId)
        : ObjectRecord(deviceId)
    {
    }

    /// The bits of a control; 0 if it does nothing.
    std::uint32_t getGamePadId(const std::string& controlId) const;
    bool isInverted(const std::string& controlId) const;
    /// The id of a control that shares a bit with these, or a blank.
    std::string getControlId(std::uint32_t gamePadId) const;

    /// Whether any control does something.
    bool hasMapping() const;
};

} // namespace keys
