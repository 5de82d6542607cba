#pragma once

#include "display/touch.h"
#include "widgets/align.h"
#include "widgets/control.h"
#include "widgets/edited_text.h"

namespace display {
class Quad;
}

namespace widgets {

/// A field to type into, of one line or of many.
class TextInput : public Control {
public:
    enum class Lines {
        one,
        many
    };

    explicit TextInput(Lines lines = Lines::one);
    ~TextInput() override;

    std::type_index styleClass() const override { return typeid(TextInput); }

    Lines lines() const { return lines_; }
    std::string text() const { return edited_.text(); }
    void setText(std::string_view value);
    /// Shown while there is no text.
    std::string prompt() const { return prompt_->text(); }
    void setPrompt(const std::string& value) { prompt_->setText(value); }
    void setPromptAlpha(double value) { prompt_->setAlpha(value); }
    /// 0: as many as one likes.
    void setMaxChars(std::size_t value) { edited_.setMaxChars(value); }
    /// What can be typed: characters, and ranges such as "a-z". Empty: everything.
    void setRestrict(std::string_view pattern) { edited_.setRestrict(pattern); }
    /// The text can be looked at, not changed.
    void setEditable(bool value) { isEditable_ = value; }
    void setEnabled(bool value) override;

    /// The text was changed, by the player or by others.
    base::Signal<> changed;
    /// Enter was pressed in a field of one line.
    base::Signal<> entered;

    /// One field at a time takes what is typed.
    static TextInput* focused();
    /// The key means something here that it means nowhere else.
    virtual bool takesKey(std::uint32_t) const { return false; }
    /// An arrow up from its first line, or down from its last one.
    bool leadsOut(std::uint32_t code) const;
    bool hasFocus() const { return focused() == this; }
    void setFocus();
    void clearFocus();
    base::Signal<> focusIn;
    base::Signal<> focusOut;

    /// Counted in characters; the caret stands at the end.
    void selectRange(std::size_t begin, std::size_t end);
    void selectAll() { selectRange(0, edited_.size()); }

    /// The backgrounds; those that are missing are the common one.
    struct Skins {
        std::shared_ptr<display::Node> enabled = {};
        std::shared_ptr<display::Node> focused = {};
        std::shared_ptr<display::Node> disabled = {};
    };
    void setSkins(Skins value);
    const Padding& padding() const { return padding_; }
    void setPadding(const Padding& value) { change(padding_, value); }
    /// How typed text is drawn.
    void setEditorFormat(const display::TextFormat& value);
    /// How the prompt is drawn; typed text takes only colour and alignment over.
    void setTextFormats(const TextFormats& value) override;

    const display::Access* findAccess(display::Property property) const override;

protected:
    /// While it has the focus.
    virtual void onKeyDown(std::uint32_t code);
    void refresh() override;
    void onTouch(display::TouchEvent& event) override;
    void onRemovedFromStage() override;
    /// A finger that goes down anywhere else takes the focus away.
    virtual bool isOwnTouch(const display::TouchEvent& event) const;

private:
    void type(std::string_view text);
    void erase(bool (EditedText::*part)());
    void onEdited();
    /// A letter together with Ctrl.
    void onCommand(std::uint32_t letter);
    /// With Shift the selection grows.
    void moveCaret(std::size_t to);
    void refreshSkin();
    void refreshMarks();
    void placeText(double room, double roomDown);
    base::Point inText(base::Point point) const;

    Lines lines_;
    EditedText edited_;
    bool isEditable_ = true;
    int touch_ = -1;
    double blinking_ = 0;

    Skins skins_;
    std::shared_ptr<display::Node> skin_;
    Padding padding_;
    std::shared_ptr<display::Container> window_; // what does not fit is not seen
    std::shared_ptr<display::Container> marks_; // the selection, a bar a line
    std::shared_ptr<display::Text> prompt_;
    std::shared_ptr<display::Text> node_;
    std::shared_ptr<display::Quad> caretNode_;
    TextFormats promptFormats_;
    std::vector<base::Connection> focus_; // what it listens to while it has the focus
};

} // namespace widgets
