#include "keys/keyboard_setup_boxes.h"

#include "machine/keyboard.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"
#include "ui/list_item_renderer.h"
#include "widgets/alert.h"

namespace keys {

using ui::DefaultTheme;

FixedKeyboardSetupResponseBox::FixedKeyboardSetupResponseBox(std::optional<layout::GUIDesigner> designer)
    : BaseResponseBox(nullptr, std::move(designer))
{
    frame().setTitle("Keyboard Setup");
}

widgets::Control* FixedKeyboardSetupResponseBox::firstChoice()
{
    const auto inUse = std::ranges::find_if(
        buttons_, [](const auto& button) { return button->styleNames().contains(DefaultTheme::SECONDARY_SKIN); });
    return inUse == buttons_.end() ? nullptr : inUse->get();
}

FixedKeyboardSetupResponseBox& FixedKeyboardSetupResponseBox::addSetting(
    int code, const std::string& message, std::function<void()> onTrigger)
{
    codes_ |= code;
    buttons_.push_back(ui::createGUIButton({ .label = message,
        .style = { record_.value() == code ? DefaultTheme::SECONDARY_SKIN : DefaultTheme::PRIMARY_SKIN },
        .triggeredFunc = [this, code, onTrigger] {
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
    static constexpr double GAP = 5;
    static constexpr double NOTE_HEIGHT = 27;
    const base::Rectangle content = frame().designer().getRect({ layout::Highlight::CONTENT });
    const auto note = ui::createGUIRenderer("Choose your control style:");
    note->setPosition(content.x, content.y);
    addChild(note);
    const auto count = static_cast<double>(buttons_.size());
    const double width = (content.width - GAP * (count - 1)) / count;
    double x = content.x;
    for (const auto& button : buttons_) {
        button->setPosition(x, content.y + NOTE_HEIGHT);
        button->setSize(width, content.height - NOTE_HEIGHT);
        addChild(button);
        x += width + GAP;
    }
}

CustomKeyboardSetupResponseBox::CustomKeyboardSetupResponseBox(std::optional<layout::GUIDesigner> designer)
    : BaseResponseBox(nullptr, std::move(designer))
    , list_(std::make_shared<widgets::List>())
{
    frame().setTitle(text::LOCALE_TITLE_SETTING).setResponses({ ui::answer(text::LOCALE_LABEL_SAVE, [this] { leftButtonTriggerHandler(); }) });
    list_->styleNames().add(DefaultTheme::TRANSPARENT_SKIN);
    list_->setSelectable(false);
    list_->setItemRendererFactory([] {
        auto row = std::make_shared<ui::SimpleListItemRenderer>();
        row->styleNames() = { DefaultTheme::IS_SCALED, DefaultTheme::TRANSPARENT_SKIN, DefaultTheme::HALF_ALPHA_SKIN };
        row->setAccessoryPosition(widgets::ItemRenderer::AccessoryPosition::right);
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
    const std::string name = machine::keyName(record_.key(keyPropertyName));
    const auto button = ui::createGUIButton(
        { .label = name.empty() ? text::LOCALE_LABEL_UNKNOWN : name, .style = { DefaultTheme::PRIMARY_SKIN } });
    button->triggered.always([this, button = button.get(), keyPropertyName] { ask(*button, keyPropertyName); });
    rows_.push_back(std::make_shared<ui::SimpleListItemData>(nullptr, label, [button] { return button; }));
    return *this;
}

void CustomKeyboardSetupResponseBox::templateInitializeHandler()
{
    list_->setDataProvider(std::make_shared<widgets::ListCollection>(rows_));
    addChildWithResize(list_, { layout::Highlight::CONTENT });
}

void CustomKeyboardSetupResponseBox::ask(widgets::Button& button, const std::string& keyPropertyName)
{
    using machine::KeyCode;
    const auto prompt = ui::createAlert(
        "Please press a key... ", "", { { text::LOCALE_LABEL_CANCEL, [this] { nextKey_.disconnect(); } } });
    nextKey_ = machine::keyboard().keyDown.connect([this, &button, keyPropertyName, prompt](std::uint32_t code) {
        if (code == KeyCode::ESCAPE || code == KeyCode::ENTER || code == KeyCode::F11)
            return; // they pause, answer and fill the screen
        const std::string name = machine::keyName(code);
        button.setLabel(name.empty() ? text::LOCALE_LABEL_UNKNOWN : name);
        record_.setProperty(keyPropertyName, static_cast<double>(code));
        prompt->close();
        nextKey_.disconnect();
    });
}

} // namespace keys
