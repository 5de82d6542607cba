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

    /// The bits of a control; 0 when it does nothing.
    std::uint32_t getGamePadId(const std::string& controlId) const;
    bool isInverted(const std::string& controlId) const;
    /// A control that shares a bit with these, or one blank.
    std::string getControlId(std::uint32_t gamePadId) const;

    /// Some control does something.
    bool hasMapping() const;
};

} // namespace keys
