/*
 * Two boxes that store the player's keyboard choice in `record_`. In the first, each `addSetting`
 * makes a button that saves its code and closes the box. In the second, each `addKey` makes a row
 * whose button starts `ask`, which waits for a key press, saves it, refreshes the rows through
 * `showKeys` and ends with `stopAsking`. Settings must be added before `templateInitializeHandler`
 * runs, because it lays out the buttons that exist by then.
 */
#include "keys/keyboard_setup_boxes.h"

#include "display/stage.h"
#include "machine/keyboard.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"
#include "ui/list_item_renderer.h"
#include "widgets/alert.h"

#include <algorithm>
#include <map>

namespace keys {

using ui::DefaultTheme;

FixedKeyboardSetupResponseBox::FixedKeyboardSetupResponseBox(
    const ui::DefaultTemplate* prototype, std::optional<layout::GUIDesigner> designer, const std::string& title)
    : BaseResponseBox(prototype, std::move(designer))
{
    frame().setTitle(title);
}

widgets::Control* FixedKeyboardSetupResponseBox::firstChoice()
{
    // The setting in use is recognised by its skin, not its code. If it was added with a different
    // style of its own, it is not found and the result is null.
    const auto inUse = std::ranges::find_if(
        buttons_, [](const auto& button) { return button->styleNames().contains(DefaultTheme::SECONDARY_SKIN); });
    return inUse == buttons_.end() ? nullptr : inUse->get();
}

FixedKeyboardSetupResponseBox& FixedKeyboardSetupResponseBox::addSetting(
    int code, std::shared_ptr<display::Node> icon, const std::string& message, const std::string& style, std::function<void()> onTrigger)
{
    // A player who has never chosen (0) has the layout `LEFT_HAND`.
    const int inUse = std::max(record_.value(), FixedKeyboardRecord::LEFT_HAND);
    const std::string usual = code == inUse ? DefaultTheme::SECONDARY_SKIN : DefaultTheme::PRIMARY_SKIN;
    // Codes are bits: after 1 and 4 this holds 5, so `setCurrentSettingCode(2)` finds no common
    // bit and throws.
    codes_ |= code;
    buttons_.push_back(ui::createGUIButton({ .icon = std::move(icon),
        .label = message,
        .style = { style.empty() ? usual : style },
        .triggeredFunc = [this, code, onTrigger] {
            // The layout is stored and the box closed first, so `onTrigger` already finds the new
            // choice in the record.
            setCurrentSettingCode(code);
            close();
            if (onTrigger)
                onTrigger();
        } }));
    return *this;
}

void FixedKeyboardSetupResponseBox::setCurrentSettingCode(int value)
{
    if ((codes_ & value) == 0)
        throw std::invalid_argument("No such setting code.");
    record_.setValue(value);
}

void FixedKeyboardSetupResponseBox::templateInitializeHandler()
{
    frame()
        .designer()
        .buildStructure({ { 30, { { "note" } } }, { layout::SHARE, { { "styles" } } } }, { layout::Highlight::CONTENT })
        .splitHorizontal("styles", static_cast<int>(buttons_.size()), layout::SHARE, 5, { "styles" });
    addChildWithResize(ui::createGUIRenderer("Choose your control style:"), { "note" });
    for (std::size_t i = 0; i < buttons_.size(); ++i)
        addChildWithResize(buttons_[i], { "styles_" + std::to_string(i) });
    // A null `firstChoice` matches no button, and then no tick is shown.
    const auto inUse = std::ranges::find(buttons_, firstChoice(), [](const auto& button) { return button.get(); });
    if (!tick_ || inUse == buttons_.end())
        return;
    // Otherwise the tick could take taps meant for the button beneath it.
    tick_->setTouchable(false);
    frame().addChildWithAlign(tick_, { "styles_" + std::to_string(inUse - buttons_.begin()) }, base::Border::TOP_RIGHT);
}

CustomKeyboardSetupResponseBox::CustomKeyboardSetupResponseBox(
    const ui::DefaultTemplate* prototype, std::optional<layout::GUIDesigner> designer, const std::string& title)
    : BaseResponseBox(prototype, std::move(designer))
    , list_(std::make_shared<widgets::List>())
{
    frame().setTitle(title).setResponses({ leftResponse(text::LOCALE_LABEL_SAVE) });
    list_->styleNames().add(DefaultTheme::TRANSPARENT_SKIN);
    list_->setSelectable(false);
    list_->setItemRendererFactory([] {
        auto row = std::make_shared<ui::SimpleListItemRenderer>();
        row->styleNames() = { DefaultTheme::IS_SCALED, DefaultTheme::TRANSPARENT_SKIN, DefaultTheme::HALF_ALPHA_SKIN };
        row->setAccessoryPosition(widgets::ItemRenderer::AccessoryPosition::right);
        // The height fits the row: 35 less a padding of 2 above and below is 31.
        row->setAccessorySize(100, 31);
        row->setAccessoryOffset(-10, 0);
        row->setHorizontalAlign(widgets::HorizontalAlign::left);
        row->setPadding(2);
        row->setHeight(35);
        return row;
    });
}

CustomKeyboardSetupResponseBox& CustomKeyboardSetupResponseBox::addKey(const std::string& label, const std::string& keyPropertyName)
{
    const auto button = ui::createGUIButton({ .label = text::LOCALE_LABEL_UNKNOWN, .style = { DefaultTheme::PRIMARY_SKIN } });
    // Captures the index, since the entry joins `keys_` only on the next line.
    button->triggered.always([this, place = keys_.size()] { ask(keys_[place]); });
    keys_.push_back({ button, keyPropertyName });
    // The row shows the same button that `keys_` holds, so `showKeys` can relabel it later.
    rows_.push_back(std::make_shared<ui::SimpleListItemData>(nullptr, label, [button](ui::SimpleListItemData&) { return button; }));
    showKeys();
    return *this;
}

/// Shows the keys. A key with two actions is red in both rows.
void CustomKeyboardSetupResponseBox::showKeys()
{
    // The uses are counted before any colour is set; otherwise the first of two rows with the same
    // key would still see a count of 1.
    std::map<std::uint32_t, int> uses;
    for (const Key& key : keys_)
        ++uses[record_.key(key.propertyName)];
    for (const Key& key : keys_) {
        const std::uint32_t code = record_.key(key.propertyName);
        const std::string name = machine::keyName(code);
        key.button->setLabel(name.empty() ? text::LOCALE_LABEL_UNKNOWN : name);
        // No colour also takes back an earlier warning once the key is unique again.
        key.button->setLabelColor(uses[code] > 1 ? std::optional(ui::DefaultTheme::WARNING_COLOR) : std::nullopt);
    }
}

void CustomKeyboardSetupResponseBox::templateInitializeHandler()
{
    list_->setDataProvider(std::make_shared<widgets::ListCollection>(rows_));
    addChildWithResize(list_, { layout::Highlight::CONTENT });
}

void CustomKeyboardSetupResponseBox::ask(const Key& key)
{
    using machine::KeyCode;
    const auto prompt = ui::createAlert(
        "Please press a key... ", "", { { text::LOCALE_LABEL_CANCEL, [this] { stopAsking(); } } });
    nextKey_ = machine::keyboard().keyDown.connect([this, name = key.propertyName, prompt](std::uint32_t code) {
        if (code == KeyCode::ESCAPE || code == KeyCode::TAB || code == KeyCode::ENTER || code == KeyCode::F11)
            return; // these keys pause, show the map, answer and fill the screen
        record_.setProperty(name, static_cast<double>(code));
        showKeys();
        prompt->close();
        stopAsking();
    });
    // Listens on the whole stage, because a touch beside the prompt does not reach the prompt
    // itself. Only the beginning of a touch counts.
    tapBeside_ = prompt->stage()->touched.connect([this, prompt](display::TouchEvent& event) {
        const display::Touch* began = event.touchOn(*prompt->stage(), display::TouchPhase::began);
        if (!began || began->target->isInside(*prompt))
            return;
        prompt->close();
        stopAsking();
    });
}

void CustomKeyboardSetupResponseBox::stopAsking()
{
    // A chosen key, Cancel and a tap beside the prompt all end here. Both connections go together,
    // or the one left over would act on a prompt that is already closed.
    nextKey_.disconnect();
    tapBeside_.disconnect();
}

} // namespace keys
