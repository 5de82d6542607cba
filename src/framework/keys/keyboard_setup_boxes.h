#pragma once

#include "keys/keyboard_records.h"
#include "text/texts.h"
#include "ui/response_box.h"

namespace keys {

/// Lets the player choose one of several keyboard layouts. It closes only by a choice.
class FixedKeyboardSetupResponseBox : public ui::BaseResponseBox {
public:
    explicit FixedKeyboardSetupResponseBox(const ui::DefaultTemplate* prototype = nullptr, std::optional<layout::GUIDesigner> designer = {},
        const std::string& title = "Keyboard Setup");

    /// Another choice, which stores the code; `onTrigger` is called after it. The one in use stands out unless it has a style.
    FixedKeyboardSetupResponseBox& addSetting(int code, std::shared_ptr<display::Node> icon = {}, const std::string& message = {},
        const std::string& style = {}, std::function<void()> onTrigger = {});

    /// Lies in the corner of the style in use.
    void setTick(std::shared_ptr<display::Node> value) { tick_ = std::move(value); }

    int currentSettingCode() { return record_.value(); }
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
    std::shared_ptr<display::Node> tick_;
};

/// Binds each action of the game to the next key that the player presses. Every key counts at once.
class CustomKeyboardSetupResponseBox : public ui::BaseResponseBox {
public:
    explicit CustomKeyboardSetupResponseBox(const ui::DefaultTemplate* prototype = nullptr, std::optional<layout::GUIDesigner> designer = {},
        const std::string& title = text::LOCALE_TITLE_SETTING);

    /// Another row: its label, and under which name the key is stored.
    CustomKeyboardSetupResponseBox& addKey(const std::string& label, const std::string& keyPropertyName);

protected:
    void templateInitializeHandler() override;

private:
    struct Key {
        std::shared_ptr<widgets::Button> button;
        std::string propertyName;
    };
    void ask(const Key& key);
    void stopAsking();
    void showKeys();

    CustomKeyboardRecord record_;
    std::vector<Key> keys_;
    widgets::ListCollection::Items rows_;
    std::shared_ptr<widgets::List> list_;
    base::Connection nextKey_;
    base::Connection tapBeside_;
};

} // namespace keys
