#include "ui/menu_keys.h"

#include "machine/keyboard.h"
#include "widgets/alert.h"
#include "widgets/pop_ups.h"

namespace ui {

using machine::KeyCode;

namespace {

    /// The first answer of an alert is the harmless one; Escape gives it only when there is no other.
    void answer(widgets::Alert& alert, std::uint32_t code)
    {
        const auto& buttons = alert.buttons().buttons();
        if (!buttons.empty() && (code == KeyCode::ENTER || buttons.size() == 1))
            buttons.front()->trigger();
    }

} // namespace

MenuKeys::MenuKeys()
    : keys_(machine::keyboard().keyDown.connect([this](std::uint32_t code) { onKeyDown(code); }))
{
}

void MenuKeys::onKeyDown(std::uint32_t code)
{
    if (code != KeyCode::ENTER && code != KeyCode::ESCAPE)
        return;
    const auto boxes = widgets::PopUps::current().all();
    if (!widgets::PopUps::current().hasModal()) {
        if (code == KeyCode::ESCAPE)
            escaped();
        return;
    }
    for (auto box = boxes.rbegin(); box != boxes.rend(); ++box) {
        if (auto* alert = dynamic_cast<widgets::Alert*>(box->get()))
            return answer(*alert, code);
        if (auto* answers = dynamic_cast<KeyAnswers*>(box->get())) {
            if ((*box)->isTouchable()) // else it is leaving
                code == KeyCode::ENTER ? answers->confirm() : answers->cancel();
            return;
        }
    }
}

} // namespace ui
