#include "ui/input_box.h"

#include "base/text.h"
#include "machine/desktop.h"
#include "text/locale_manager.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"
#include "ui/list_item_renderer.h"

namespace ui {

using base::textOr;

InputBox::InputBox(const Setting& setting)
    : BaseResponseBox(setting.prototype, setting.designer)
    , textInput_(std::make_shared<widgets::TextInput>())
{
    frame().setTitle(textOr(setting.title, text::LOCALE_TITLE_INPUT_REQUIRED)).setResponses({
        leftResponse(textOr(setting.cancelLabel, text::LOCALE_LABEL_BACK)),
        rightResponse(textOr(setting.confirmLabel, text::LOCALE_LABEL_SUBMIT)),
    });
    textInput_->setPrompt(text::convertLanguage(textOr(setting.prompt, text::LOCALE_PROMPT_INPUT)));
    focusing_ = textInput_->focusIn.connect([this] {
        if (textInput_->text() == textInput_->prompt())
            textInput_->selectAll();
    });
    if (setting.pasteButton == PasteButton::yes)
        btnPaste_ = frame().getResponseControl({}, "Paste from Clipboard", ResponseData::CONTENT_RESPONSE_STYLE, [this] {
            if (const auto text = machine::clipboardText())
                textInput_->setText(*text);
        });
}

void InputBox::templateInitializeHandler()
{
    const std::string content = layout::Highlight::CONTENT;
    if (!btnPaste_) {
        addChildWithResize(textInput_, { content });
        layout::GUIDesigner::setRatio(*textInput_, 0, 1, 0.35, 0.65); // one line of text needs only the middle
        return;
    }
    frame().designer().splitVertical(content, 2, layout::SHARE, frame().contentGap(), { content });
    addChildWithResize(textInput_, { content + "_0" });
    addChildWithResize(btnPaste_, { content + "_1" });
    layout::GUIDesigner::setRatio(*textInput_, 0, 1, 0.35);
    layout::GUIDesigner::setRatio(*btnPaste_, 0.25, 0.75, 0, 0.65);
}

bool InputBox::show(widgets::Modal modal, widgets::PopUps::OverlayFactory overlay)
{
    const bool isShown = BaseResponseBox::show(modal, std::move(overlay));
    if (isShown)
        textInput_->setFocus();
    return isShown;
}

void InputBox::rightButtonTriggerHandler()
{
    message_ = textInput_->text();
    BaseResponseBox::rightButtonTriggerHandler();
}

ScoreSubmissionBox::ScoreSubmissionBox(Setting setting, const std::vector<ScoreRow>& scoreData)
    : InputBox([&] {
        setting.prompt = textOr(setting.prompt, text::LOCALE_PROMPT_NAME);
        setting.pasteButton = PasteButton::no;
        return setting;
    }())
    , list_(std::make_shared<widgets::List>())
{
    widgets::ListCollection::Items items;
    for (const ScoreRow& row : scoreData)
        items.push_back(
            std::make_shared<LeaderboardListItemData>(-1, nullptr, row.label(), row.score, LeaderboardListItemData::Entry::old));
    list_->styleNames().add(DefaultTheme::TRANSPARENT_SKIN);
    list_->setItemRendererFactory([] {
        auto row = std::make_shared<SimpleListItemRenderer>();
        row->setHorizontalAlign(widgets::HorizontalAlign::left);
        row->setAccessoryPosition(widgets::ItemRenderer::AccessoryPosition::right);
        row->styleNames().add(DefaultTheme::TRANSPARENT_SKIN);
        return row;
    });
    list_->setDataProvider(std::make_shared<widgets::ListCollection>(std::move(items)));
}

void ScoreSubmissionBox::templateInitializeHandler()
{
    const std::string content = layout::Highlight::CONTENT;
    frame().designer().splitVertical(content, 4, layout::SHARE, frame().contentGap(), { content });
    addChildWithResize(list_, { content + "_0", content + "_2" });
    addChildWithResize(field(), { content + "_3" });
}

LeaderboardListBox::LeaderboardListBox(const std::vector<Leaderboard>& leaderboards, const std::string& title,
    const std::string& confirmLabel, const std::string& cancelLabel, const DefaultTemplate* prototype,
    std::optional<layout::GUIDesigner> designer)
    : BaseResponseBox(prototype, std::move(designer))
    , list_(std::make_shared<widgets::List>())
{
    frame().setTitle(textOr(title, text::LOCALE_TITLE_LEADERBOARD)).setResponses({
        leftResponse(textOr(cancelLabel, text::LOCALE_LABEL_BACK)),
        rightResponse(textOr(confirmLabel, text::LOCALE_LABEL_SHOW)),
    });
    widgets::ListCollection::Items items;
    for (const Leaderboard& leaderboard : leaderboards) {
        items.push_back(std::make_shared<SimpleListItemData>(nullptr, leaderboard.name));
        ids_.push_back(leaderboard.id);
    }
    list_->styleNames().add(DefaultTheme::TRANSPARENT_SKIN);
    list_->setDataProvider(std::make_shared<widgets::ListCollection>(std::move(items)));
}

void LeaderboardListBox::templateInitializeHandler()
{
    list_->setSelectedIndex(0);
    addChildWithResize(list_, { layout::Highlight::CONTENT });
}

std::string LeaderboardListBox::selectedLeaderboardID()
{
    if (ids_.empty())
        return {};
    if (list_->selectedIndex() < 0)
        list_->setSelectedIndex(0);
    return ids_.at(static_cast<std::size_t>(list_->selectedIndex()));
}

} // namespace ui
