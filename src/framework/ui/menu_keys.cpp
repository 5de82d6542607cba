#include "ui/menu_keys.h"

#include "machine/keyboard.h"
#include "ui/base_screen.h"
#include "widgets/alert.h"
#include "widgets/pop_ups.h"
#include "widgets/text_input.h"

namespace ui {

using machine::KeyCode;

namespace {

    /// What the keys are for now.
    struct Menu {
        display::Container* root = nullptr;
        KeyAnswers* answers = nullptr;
        widgets::Alert* alert = nullptr; // it has only buttons
    };

    Menu menuOf(display::Node& node)
    {
        return { dynamic_cast<display::Container*>(&node), dynamic_cast<KeyAnswers*>(&node), dynamic_cast<widgets::Alert*>(&node) };
    }

    Menu findScreen(const display::Container& container)
    {
        for (const auto& child : container.children()) {
            if (auto* screen = dynamic_cast<BaseScreen*>(child.get()))
                return menuOf(*screen);
            const auto* inner = dynamic_cast<const display::Container*>(child.get());
            if (const Menu found = inner ? findScreen(*inner) : Menu(); found.root)
                return found;
        }
        return {};
    }

    Menu findMenu()
    {
        const widgets::PopUps& popUps = widgets::PopUps::current();
        if (!popUps.hasModal())
            return findScreen(*popUps.layer().stage());
        const auto boxes = popUps.all();
        for (auto box = boxes.rbegin(); box != boxes.rend(); ++box) {
            if (const Menu menu = menuOf(**box); menu.answers || menu.alert)
                return menu;
        }
        return {};
    }

    /// The first answer of an alert is the harmless one; Escape gives it only when there is no other.
    void answer(widgets::Alert& alert, bool isConfirmed)
    {
        const auto& buttons = alert.buttons().buttons();
        if (!buttons.empty() && (isConfirmed || buttons.size() == 1))
            buttons.front()->trigger();
    }

} // namespace

MenuKeys::MenuKeys()
{
    connections_.push_back(machine::keyboard().keyDown.connect([this](std::uint32_t key) { onKeyDown(key); }));
    connections_.push_back(machine::keyboard().keyUp.connect([this](std::uint32_t key) { held_ = held_ == key ? 0 : held_; }));
    connections_.push_back(machine::gamePads().change.connect([this](const machine::GamePadChange& change) { onPadChange(change); }));
}

std::optional<MenuKeys::Action> MenuKeys::meaningOf(std::uint32_t key)
{
    switch (key) {
    case KeyCode::LEFT:
        return Action::left;
    case KeyCode::RIGHT:
        return Action::right;
    case KeyCode::UP:
        return Action::up;
    case KeyCode::DOWN:
        return Action::down;
    case KeyCode::TAB:
        return Action::next;
    case KeyCode::ENTER:
        return Action::confirm;
    case KeyCode::ESCAPE:
        return Action::cancel;
    default:
        return {};
    }
}

std::optional<MenuKeys::Action> MenuKeys::meaningOf(const std::string& control, double value)
{
    static const std::map<std::string, std::pair<Action, Action>> meanings { // pushed back, and forth
        { "AXIS_0", { Action::left, Action::right } },
        { "AXIS_1", { Action::down, Action::up } },
        { "BUTTON_4", { Action::press, Action::press } },
        { "BUTTON_5", { Action::cancel, Action::cancel } },
        { "BUTTON_13", { Action::cancel, Action::cancel } },
        { "BUTTON_16", { Action::up, Action::up } },
        { "BUTTON_17", { Action::down, Action::down } },
        { "BUTTON_18", { Action::left, Action::left } },
        { "BUTTON_19", { Action::right, Action::right } }
    };
    const auto meaning = meanings.find(control);
    if (meaning == meanings.end())
        return {};
    return value < 0 ? meaning->second.first : meaning->second.second;
}

void MenuKeys::onKeyDown(std::uint32_t key)
{
    const auto action = meaningOf(key);
    if (!action)
        return;
    const auto* field = widgets::TextInput::focused();
    const bool isArrow = *action <= Action::down;
    if (field && (isArrow || (action == Action::confirm && field->lines() == widgets::TextInput::Lines::many)))
        return; // it moves in the text, or ends a line
    if (!isArrow && std::exchange(held_, key) == key)
        return;
    act(*action);
}

void MenuKeys::onPadChange(const machine::GamePadChange& change)
{
    bool& isPushed = pushed_[change.padId + change.control];
    const bool wasPushed = std::exchange(isPushed, std::abs(change.value) > (isPushed ? 0.3 : 0.6));
    if (const auto action = meaningOf(change.control, change.value); action && isPushed && !wasPushed && arePadsHeard_)
        act(*action);
}

void MenuKeys::act(Action action)
{
    const Menu menu = findMenu();
    if (!menu.answers && !menu.alert) {
        if (action == Action::cancel && !widgets::PopUps::current().hasModal())
            escaped();
        return;
    }
    if (!menu.root->isTouchable() || (menu.answers && menu.answers->waitsForInput()))
        return; // it comes or leaves, or the key is meant for it
    switch (action) {
    case Action::left:
        return focus_.move(*menu.root, MenuFocus::Way::left);
    case Action::right:
        return focus_.move(*menu.root, MenuFocus::Way::right);
    case Action::up:
        return focus_.move(*menu.root, MenuFocus::Way::up);
    case Action::down:
        return focus_.move(*menu.root, MenuFocus::Way::down);
    case Action::next:
        return focus_.next(*menu.root);
    case Action::press:
        if (!focus_.press(*menu.root))
            focus_.move(*menu.root, MenuFocus::Way::down);
        return;
    case Action::confirm:
        if (focus_.press(*menu.root))
            return;
        return menu.alert ? answer(*menu.alert, true) : menu.answers->confirm();
    case Action::cancel:
        return menu.alert ? answer(*menu.alert, false) : menu.answers->cancel();
    }
}

} // namespace ui
