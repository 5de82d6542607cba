#include "ui/dialog_box.h"

#include "ui/gui_factories.h"

namespace ui {

namespace {

    constexpr double GAP = 5;
    constexpr double BUTTON_WIDTH = 57;
    constexpr double PORTRAIT = 50;

} // namespace

DialogBox::DialogBox(std::vector<Dialog> lines)
    : lines_(std::move(lines))
    , portrait_(createImageLoader())
    , textArea_(createGUIRenderer())
{
    setAutoFillBackgroundSkin(AutoFill::yes);
    textArea_->setWordWrap(true);
    btnSkip_ = addButton(DIALOG_BOX_SKIP_BUTTON, [this] { onDialogEnded(); });
    btnPrev_ = addButton(DIALOG_BOX_PREV_BUTTON, [this] { setCurrentIndex(currentIndex_ - 1); });
    btnNext_ = addButton(DIALOG_BOX_NEXT_BUTTON, [this] { setCurrentIndex(currentIndex_ + 1); });
}

std::shared_ptr<widgets::Button> DialogBox::addButton(const char* style, std::function<void()> whenTapped)
{
    auto button = createGUIButton({ .style = { style } });
    button->triggered.always(std::move(whenTapped));
    return button;
}

void DialogBox::initialize()
{
    BaseComponent::initialize();
    addChild(portrait_);
    addChild(textArea_);
    for (const auto& button : { btnSkip_, btnPrev_, btnNext_ })
        addChild(button);
}

void DialogBox::onAddedToStage()
{
    BaseComponent::onAddedToStage();
    if (lines_.empty())
        return removeFromParent();
    setCurrentIndex(0);
    onDialogStarted();
}

const Dialog* DialogBox::currentDialog() const
{
    const auto index = static_cast<std::size_t>(currentIndex_); // -1 becomes the largest number
    return index < lines_.size() ? &lines_[index] : nullptr;
}

void DialogBox::setCurrentIndex(int value)
{
    value = std::min(value, static_cast<int>(lines_.size()));
    if (value == currentIndex_)
        return;
    currentIndex_ = value;
    const Dialog* const line = currentDialog();
    if (!line)
        return onDialogEnded();
    btnPrev_->setEnabled(currentIndex_ > 0);
    portrait_->setSource(line->photo);
    textArea_->setText(line->dialog);
}

void DialogBox::refresh()
{
    BaseComponent::refresh();
    btnSkip_->setSize(BUTTON_WIDTH, height() / 2);
    btnPrev_->setSize(BUTTON_WIDTH, height() / 2);
    btnPrev_->setPosition(0, height() / 2);
    btnNext_->setSize(BUTTON_WIDTH, height());
    btnNext_->setPosition(width() - BUTTON_WIDTH, 0);
    portrait_->setSize(PORTRAIT, PORTRAIT);
    portrait_->setPosition(BUTTON_WIDTH + GAP, GAP * 2.5);
    const double left = portrait_->x() + PORTRAIT + GAP;
    textArea_->setPosition(left, GAP * 2);
    textArea_->setSize(btnNext_->x() - left, height() - GAP * 4);
}

} // namespace ui
