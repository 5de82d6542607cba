#pragma once

#include "keys/keyboard_records.h"
#include "ui/response_box.h"

namespace keys {

/// Lets the player choose one of several keyboard layouts. It closes only by a choice.
class FixedKeyboardSetupResponseBox : public ui::BaseResponseBox {
public:
    explicit FixedKeyboardSetupResponseBox(std::optional<layout::GUIDesigner> designer = {});

    /// Another choice, which stores the code; `onTrigger` is called after it.
    FixedKeyboardSetupResponseBox& addSetting(int code, const std::string& message, std::function<void()> onTrigger = {});

    /// Throws when no choice has this code.
    void setCurrentSettingCode(int value);

    void cancel() override { close(); }
    /// The style in use.
    widgets::Control* firstChoice() override;

protected:
    void templateInitializeHandler() override;

private:
    FixedKeyboardRecord record_;
    int codes_ = 0;
    std::vector<std::shared_ptr<widgets::Button>> buttons_;
};

/// Binds each action of the game to the next key that the player presses. Every key counts at once.
class CustomKeyboardSetupResponseBox : public ui::BaseResponseBox {
public:
    explicit CustomKeyboardSetupResponseBox(std::optional<layout::GUIDesigner> designer = {});

    /// Another row: its label, and under which name the key is stored.
    CustomKeyboardSetupResponseBox& addKey(const std::string& label, const std::string& keyPropertyName);

protected:
    void templateInitializeHandler() override;

private:
    void ask(widgets::Button& button, const std::string& keyPropertyName);

    CustomKeyboardRecord record_;
    widgets::ListCollection::Items rows_;
    std::shared_ptr<widgets::List> list_;
    base::Connection nextKey_;
};

} // namespace keys
