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
    /// The text that is shown while the field is empty.
    std::string prompt() const { return prompt_->text(); }
    void setPrompt(const std::string& value) { prompt_->setText(value); }
    void setPromptAlpha(double value) { prompt_->setAlpha(value); }
    /// Typing cannot make the text longer than this many characters; 0 sets no limit.
    void setMaxChars(std::size_t value) { edited_.setMaxChars(value); }
    /// Sets the characters that can be typed: single ones, or ranges such as "a-z". An empty text allows all.
    void setRestrict(std::string_view pattern) { edited_.setRestrict(pattern); }
    /// Whether the player can change the text.
    void setEditable(bool value) { isEditable_ = value; }
    void setEnabled(bool value) override;

    /// Emitted when the text was changed, by the player or by `setText`.
    base::Signal<> changed;
    /// Emitted when Enter was pressed in a field of one line.
    base::Signal<> entered;

    /// The field that has the focus and receives typed text, or null.
    static TextInput* focused();
    /// Whether the field uses this key for something besides editing. Menus ignore such a key.
    virtual bool takesKey(std::uint32_t) const { return false; }
    /// Whether the key leads out of the field: an arrow up from its first line, or down from its last one.
    bool leadsOut(std::uint32_t code) const;
    bool hasFocus() const { return focused() == this; }
    void setFocus();
    void clearFocus();
    base::Signal<> focusIn;
    base::Signal<> focusOut;

    /// Selects the characters between these places. The caret stands at the end.
    void selectRange(std::size_t begin, std::size_t end);
    void selectAll() { selectRange(0, edited_.size()); }

    /// The backgrounds. If the one for a state is missing, `enabled` is shown.
    struct Skins {
        std::shared_ptr<display::Node> enabled = {};
        std::shared_ptr<display::Node> focused = {};
        std::shared_ptr<display::Node> disabled = {};
    };
    void setSkins(Skins value);
    const Padding& padding() const { return padding_; }
    void setPadding(const Padding& value) { change(padding_, value); }
    /// How typed text is drawn. `setTextFormats` replaces its colour and its alignment.
    void setEditorFormat(const display::TextFormat& value);
    /// How the prompt is drawn. Typed text gets the same colour and alignment.
    void setTextFormats(const TextFormats& value) override;

    const display::Access* findAccess(display::Property property) const override;

protected:
    /// Called for each key while the field has the focus.
    virtual void onKeyDown(std::uint32_t code);
    void refresh() override;
    void onTouch(display::TouchEvent& event) override;
    void onRemovedFromStage() override;
    /// Whether a touch belongs to the field. Any other touch takes the focus away.
    virtual bool isOwnTouch(const display::TouchEvent& event) const;

private:
    void type(std::string_view text);
    void erase(bool (EditedText::*part)());
    void onEdited();
    /// Called for a letter together with Ctrl.
    void onCommand(std::uint32_t letter);
    /// Moves the caret. While Shift is held, the selection extends to its new place.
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
    std::shared_ptr<display::Container> window_; // hides text that does not fit
    std::shared_ptr<display::Container> marks_; // the selection: one bar per line
    std::shared_ptr<display::Text> prompt_;
    std::shared_ptr<display::Text> node_;
    std::shared_ptr<display::Quad> caretNode_;
    TextFormats promptFormats_;
    std::vector<base::Connection> focus_; // the connections of the field while it has the focus
};

} // namespace widgets
