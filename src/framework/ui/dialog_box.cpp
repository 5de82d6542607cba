#include "ui/dialog_box.h"

#include "ui/gui_factories.h"

namespace ui {

namespace {

    constexpr double BUTTON_WIDTH = 57;
    constexpr double PORTRAIT = 50;

} // namespace

DialogBox::DialogBox(std::optional<std::vector<Dialog>> lines, double padding)
    : lines_(std::move(lines))
    , gap_(padding)
    , portrait_(createImageLoader())
    , textArea_(createGUIRenderer())
{
    setAutoFillBackgroundSkin(AutoFill::yes);
    textArea_->setWordWrap(true);
    btnSkip_ = addButton(DIALOG_BOX_SKIP_BUTTON, [this] { onDialogEnded(); });
    btnPrev_ = addButton(DIALOG_BOX_PREV_BUTTON, [this] { setCurrentIndex(currentIndex_ - 1); });
    btnNext_ = addButton(DIALOG_BOX_NEXT_BUTTON, [this] { setCurrentIndex(currentIndex_ + 1); });
    btnSkip_->setIconOffset(5, 10); // the icons of the two buttons on the left move closer together
    btnPrev_->setIconOffset(5, -10);
    btnNext_->setIconOffset(-5, 0);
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
    if (!hasDialog())
        return removeFromParent();
    // Set directly, because setCurrentIndex would return early and show nothing if the index were
    // already 0.
    currentIndex_ = 0;
    if (const Dialog* first = currentDialog())
        showDialog(*first);
    onDialogStarted();
    // With an empty list, index 0 already equals length(), so setCurrentIndex could never get as
    // far as reporting the end.
    if (lines_->empty())
        onDialogEnded();
}

const Dialog* DialogBox::currentDialog() const
{
    // The check for -1 comes before the cast, which would turn it into a huge index. A missing
    // list counts as length 0 and gives null too.
    return currentIndex_ >= 0 && !isDialogEnded() ? &(*lines_)[static_cast<std::size_t>(currentIndex_)] : nullptr;
}

void DialogBox::setCurrentIndex(int value)
{
    // The upper limit is one past the last line: with 3 lines, a step from 2 to 3 finds no line
    // and emits the end. A further step is clamped to 3 again and emits nothing.
    value = std::clamp(value, 0, length());
    if (value == currentIndex_)
        return;
    currentIndex_ = value;
    if (const Dialog* line = currentDialog())
        showDialog(*line);
    else
        onDialogEnded();
}

void DialogBox::showDialog(const Dialog& line)
{
    btnPrev_->setEnabled(!isFirstDialog());
    portrait_->setSource(line.photo);
    textArea_->setText(line.dialog);
}

void DialogBox::hideButtons()
{
    for (const auto& button : { btnPrev_, btnNext_, btnSkip_ }) {
        visibility_[button.get()] = button->isVisible();
        button->setVisible(false);
    }
}

void DialogBox::restoreButtons()
{
    for (const auto& [button, wasVisible] : visibility_)
        button->setVisible(wasVisible);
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
    portrait_->setPosition(BUTTON_WIDTH + gap_, gap_ * 2.5);
    // The portrait and the next button must be placed before this, as the text fills the space
    // between them. With width 400 and gap 5, the text starts at 57 + 5 + 50 + 5 = 117 and is 343
    // - 117 = 226 wide.
    const double left = portrait_->x() + PORTRAIT + gap_;
    textArea_->setPosition(left, gap_ * 2);
    textArea_->setSize(btnNext_->x() - left, height() - gap_ * 4);
}

} // namespace ui
