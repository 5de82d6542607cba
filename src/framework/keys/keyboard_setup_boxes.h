#pragma once

#include "keys/keyboard_records.h"
#include "text/texts.h"
#include "ui/response_box.h"

namespace keys {

/// Lets the player choose one of several keyboard layouts.
class FixedKeyboardSetupResponseBox : public ui::BaseResponseBox {
public:
    explicit FixedKeyboardSetupResponseBox(const ui::DefaultTemplate* prototype = nullptr, std::optional<layout::GUIDesigner> designer = {},
        const std::string& title = "Keyboard Setup");

    /// Adds a choice. `code` is a layout of `FixedKeyboardRecord`. When the player takes the choice, its code is stored,
    /// the box closes, and `onTrigger` is called. The choice in use is highlighted, unless it has a `style` of its own.
    FixedKeyboardSetupResponseBox& addSetting(int code, std::shared_ptr<display::Node> icon = {}, const std::string& message = {},
        const std::string& style = {}, std::function<void()> onTrigger = {});

    /// Sets the picture that lies in the corner of the choice in use.
    void setTick(std::shared_ptr<display::Node> value) { tick_ = std::move(value); }

    int currentSettingCode() { return record_.value(); }
    /// Sets the choice in use. Throws if no choice has this code.
    void setCurrentSettingCode(int value);

    void cancel() override { close(); }
    /// The choice in use.
    widgets::Control* firstChoice() override;

protected:
    void templateInitializeHandler() override;

private:
    FixedKeyboardRecord record_;
    int codes_ = 0;
    std::vector<std::shared_ptr<widgets::Button>> buttons_;
    std::shared_ptr<display::Node> tick_;
};

/// Lets the player choose a key for each action of the game. Each choice is stored at once.
class CustomKeyboardSetupResponseBox : public ui::BaseResponseBox {
public:
    explicit CustomKeyboardSetupResponseBox(const ui::DefaultTemplate* prototype = nullptr, std::optional<layout::GUIDesigner> designer = {},
        const std::string& title = text::LOCALE_TITLE_SETTING);

    /// Adds a row with its label and the name under which the key is stored.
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
