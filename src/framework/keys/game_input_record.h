#pragma once

#include "keys/game_pad.h"
#include "machine/records.h"

namespace keys {

/// Maps the control ids of one pad ("AXIS_0", "BUTTON_4") to the game's `GamePad` bits.
class GameInputRecord : public machine::ObjectRecord {
public:
    explicit GameInputRecord(const std::string& deviceId)
        : ObjectRecord(deviceId)
    {
    }

    /// The bits of a control; 0 if it does nothing.
    std::uint32_t getGamePadId(const std::string& controlId) const;
    bool isInverted(const std::string& controlId) const;
    /// The id of a control that has any of these bits. If there is none, the result is a single space, not an empty text.
    std::string getControlId(std::uint32_t gamePadId) const;

    /// Whether any control does something.
    bool hasMapping() const;
};

} // namespace keys
