#pragma once

#include "save/setting_response_box.h"

namespace boxes {

/// The settings: volumes, controls, and a fresh start.
class OptionResponseBox : public save::BaseSettingResponseBox {
public:
    OptionResponseBox();

    /// The first row.
    widgets::Control* firstChoice() override;

    /// Made on first use; it remembers what was not saved.
    static std::shared_ptr<OptionResponseBox> CurrentBox();
    /// Asks for the keys by which the player wants to play.
    static void showKeyboard();
};

} // namespace boxes
