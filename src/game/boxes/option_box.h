#pragma once

#include "save/setting_response_box.h"

namespace boxes {

/// The settings: volumes, controls, and the button that deletes all level data.
class OptionResponseBox : public save::BaseSettingResponseBox {
public:
    OptionResponseBox();

    /// The control of the first row.
    widgets::Control* firstChoice() override;

    /// The box, which is made on first use. Changes that were not saved are still there when it opens again.
    static std::shared_ptr<OptionResponseBox> CurrentBox();
    /// Opens a box in which the player chooses his keys.
    static void showKeyboard();
};

} // namespace boxes
