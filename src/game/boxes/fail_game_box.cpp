#include "boxes/fail_game_box.h"

#include "catalog/vantor_theme.h"
#include "rules/knight.h"
#include "text/texts.h"
#include "ui/gui_factories.h"

namespace boxes {

using catalog::VantorTheme;

namespace {

    std::shared_ptr<widgets::Button> makeButton(const char* label, std::function<void()> action)
    {
        auto button = ui::createGUIButton({ .label = label, .style = { VantorTheme::SECONDARY_SKIN }, .triggeredFunc = std::move(action) });
        button->setWidth(100);
        return button;
    }

    void retry(rules::ILevel& level)
    {
        if (rules::IKnight* knight = level.knight())
            knight->respawnNow();
    }

} // namespace

FailGameResponseBox::FailGameResponseBox(rules::ILevel& level, std::function<void()> exit, std::string title)
    : GameResponseBox({ .rows = { "msg" }, .rowHeight = 32, .totalPadding = 200, .unheardSeconds = 0.4 },
        makeButton(text::LOCALE_LABEL_RETRY, [&level] { retry(level); }), makeButton(text::LOCALE_WORD_EXIT, std::move(exit)))
    , title_(std::move(title))
    , isRushMode_(level.isRushMode())
{
}

void FailGameResponseBox::initialize()
{
    GameResponseBox::initialize();
    addBanner(title_, 0.2, 0.8);
    addToCells(ui::createGUIRenderer("GAME OVER", VantorTheme::LARGER_TEXT), { "msg" });
    if (isRushMode_) {
        btnRight()->setAlpha(0.3);
        btnRight()->setTouchable(false);
    }
}

} // namespace boxes
