#pragma once

#include "ui/base_component.h"
#include "widgets/button.h"
#include "widgets/image_loader.h"

#include <map>

namespace ui {

/// One line of a conversation.
struct Dialog {
    std::string dialog;
    std::shared_ptr<const display::Texture> photo = {}; // without one there is no portrait
};

/// Shows a conversation line by line: a portrait, the text beside it, and buttons for the next line, the previous line
/// and the end. The conversation begins when the box is added to the stage. If no list of lines was set, the box removes
/// itself at once.
class DialogBox : public BaseComponent {
public:
    static constexpr const char* DIALOG_BOX_PREV_BUTTON = "DIALOG_BOX_PREV_BUTTON";
    static constexpr const char* DIALOG_BOX_NEXT_BUTTON = "DIALOG_BOX_NEXT_BUTTON";
    static constexpr const char* DIALOG_BOX_SKIP_BUTTON = "DIALOG_BOX_SKIP_BUTTON";

    explicit DialogBox(std::optional<std::vector<Dialog>> lines = {}, double padding = 5);
    std::type_index styleClass() const override { return typeid(DialogBox); }

    base::Signal<> onDialogStarted;
    /// Emitted when the last line was passed or the rest was skipped, and at once if the list of lines is empty.
    base::Signal<> onDialogEnded;

    void setDataProvider(std::vector<Dialog> value) { lines_ = std::move(value); }
    bool hasDialog() const { return lines_.has_value(); }
    /// The index of the current line: -1 before the start, and the number of lines once the last one was passed. Skipping
    /// does not change it.
    int currentIndex() const { return currentIndex_; }
    void setCurrentIndex(int value);
    bool isFirstDialog() const { return currentIndex_ == 0; }
    bool isLastDialog() const { return currentIndex_ == length() - 1; }
    bool isDialogEnded() const { return currentIndex_ >= length(); }
    /// The current line; null before the start and once the last line was passed.
    const Dialog* currentDialog() const;

    void hideButtons();
    /// Shows the buttons again that `hideButtons` has hidden.
    void restoreButtons();

    widgets::TextRenderer& textArea() { return *textArea_; }
    widgets::Button& btnPrev() { return *btnPrev_; }
    widgets::Button& btnNext() { return *btnNext_; }
    widgets::Button& btnSkip() { return *btnSkip_; }

protected:
    void initialize() override;
    void refresh() override;
    void onAddedToStage() override;

private:
    std::shared_ptr<widgets::Button> addButton(const char* style, std::function<void()> whenTapped);
    int length() const { return lines_ ? static_cast<int>(lines_->size()) : 0; }
    void showDialog(const Dialog& line);

    std::optional<std::vector<Dialog>> lines_;
    double gap_;
    std::map<widgets::Button*, bool> visibility_; // before the buttons were hidden
    int currentIndex_ = -1;
    std::shared_ptr<widgets::ImageLoader> portrait_;
    std::shared_ptr<widgets::TextRenderer> textArea_;
    std::shared_ptr<widgets::Button> btnSkip_;
    std::shared_ptr<widgets::Button> btnPrev_;
    std::shared_ptr<widgets::Button> btnNext_;
};

} // namespace ui
