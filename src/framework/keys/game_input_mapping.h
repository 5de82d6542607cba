#pragma once

#include "keys/game_input_record.h"

#include <span>

namespace keys {

/// Tells what the controls of a known kind of game pad do.
class BaseGameInputMapping {
public:
    struct Control {
        const char* id;
        std::uint32_t gamePadId;
    };
    constexpr explicit BaseGameInputMapping(std::span<const Control> controls)
        : controls_(controls)
    {
    }

    void writeTo(GameInputRecord& record) const;
    /// The id of the first control that has any of these bits, or an empty text.
    std::string getControlId(std::uint32_t gamePadId) const;

private:
    std::span<const Control> controls_;
};

/// This is also the mapping of all pads with `machine::GamePad::Table::standard`.
extern const BaseGameInputMapping XBox360Mapping;
extern const BaseGameInputMapping RockCandyMapping_XP;
extern const BaseGameInputMapping PS4Mapping;

} // namespace keys
