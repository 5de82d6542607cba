/*
 * A text field that joins an editing model, `edited_`, to the nodes that show it. Keys, typed text
 * and touches change the model; `refresh` then copies its text into `node_`, moves that node
 * behind a clipped window until the caret is visible, and draws the selection. One field at a time
 * has the focus, and only while it does is it connected to the keyboard and to the stage's touches
 * and frames. Character positions come from `node_`, so they describe the text as of the last
 * refresh.
 */
#include "widgets/text_input.h"

#include "display/quad.h"
#include "display/stage.h"
#include "machine/desktop.h"
#include "machine/keyboard.h"
#include "widgets/text_renderer.h"

#include <algorithm>
#include <cmath>

namespace widgets {

namespace {

    constexpr std::uint32_t SELECTION_COLOR = 0x3399FF;
    constexpr double BLINK_TIME = 0.5;
    constexpr double CARET_GAP = 3; // between the caret and the prompt

    // Shared by all fields, so that a field taking the focus can find the one that has it.
    base::Link<TextInput> focusedInput;

    /// Moves a text behind a window until its part between `from` and `to` is visible. Takes the present offset of the text
    /// and returns the new one. `length` is that of the text, and `room` that of the window.
    double shiftFor(double shift, double from, double to, double length, double room)
    {
        // Changes the offset no more than necessary. With an offset of 0, a room of 100 and a part
        // from 150 to 151, the result is -51. If the part is larger than the room, its beginning
        // is shown.
        const double shown = std::clamp(shift, -from, std::max(-from, room - to));
        // Leaves no gap behind the end of a text that has become shorter: an offset of -51 with
        // length 120 and room 100 becomes -20. A text that fits gets 0.
        return std::clamp(shown, std::min(0.0, room - length), 0.0);
    }

} // namespace

TextInput::TextInput(Lines lines)
    : lines_(lines)
    , edited_(lines == Lines::many ? EditedText::LineBreaks::allowed : EditedText::LineBreaks::forbidden)
    , window_(std::make_shared<display::Container>())
    , marks_(std::make_shared<display::Container>())
    , prompt_(std::make_shared<display::Text>())
    , node_(std::make_shared<display::Text>())
    , caretNode_(std::make_shared<display::Quad>())
{
    addChild(window_);
    // This is also the drawing order: the marks lie under the text and the caret on top.
    for (const std::shared_ptr<display::Node>& part :
        std::initializer_list<std::shared_ptr<display::Node>> { marks_, prompt_, node_, caretNode_ })
        window_->addChild(part);
    window_->setTouchable(false);
    caretNode_->setVisible(false);
    node_->setTruncate(false);
    node_->setWordWrap(lines == Lines::many);
    prompt_->setTruncate(false);
    prompt_->setWordWrap(lines == Lines::many);
}

TextInput::~TextInput()
{
    // Only the keyboard is told. `clearFocus` would also emit `focusOut` from an object that is
    // being destroyed.
    if (hasFocus())
        machine::keyboard().stopTextInput();
}

void TextInput::setText(std::string_view value)
{
    if (edited_.setText(value))
        onEdited();
}

/// Updates the field after its text has changed, and shows the caret at once.
void TextInput::onEdited()
{
    blinking_ = 0;
    invalidate();
    changed();
}

void TextInput::setEnabled(bool value)
{
    Control::setEnabled(value);
    if (!value)
        clearFocus();
}

TextInput* TextInput::focused()
{
    return focusedInput.get();
}

void TextInput::setFocus()
{
    if (hasFocus() || !isEnabled() || !stage())
        return;
    // The other field must let go first, because its `clearFocus` empties the shared link and
    // would otherwise erase the new focus.
    if (TextInput* other = focused())
        other->clearFocus();
    focusedInput = this;
    machine::Keyboard& keyboard = machine::keyboard();
    keyboard.startTextInput(boundsIn(*stage()));
    // The connections in `focus_` last as long as the focus; `clearFocus` drops them together.
    focus_.push_back(keyboard.textInput.connect([this](const std::string& text) { type(text); }));
    focus_.push_back(keyboard.keyDown.connect([this](std::uint32_t code) { onKeyDown(code); }));
    focus_.push_back(stage()->touched.connect([this](display::TouchEvent& event) {
        if (event.touchOn(*stage(), display::TouchPhase::began) && !isOwnTouch(event))
            clearFocus();
    }));
    focus_.push_back(stage()->frame.connect([this](double seconds) {
        // The caret is shown in the first half of each period of one second: at 0.9, a frame of
        // 0.2 leads to 0.1, and it is visible again.
        blinking_ = std::fmod(blinking_ + seconds, 2 * BLINK_TIME);
        caretNode_->setVisible(isEditable_ && blinking_ < BLINK_TIME);
    }));
    invalidate();
    focusIn();
}

void TextInput::clearFocus()
{
    if (!hasFocus())
        return;
    // The link is emptied first, so a nested call returns at once. `focusOut` comes last, when a
    // listener can already give the focus to another field.
    focusedInput = nullptr;
    focus_.clear();
    machine::keyboard().stopTextInput();
    caretNode_->setVisible(false);
    selectRange(edited_.caret(), edited_.caret());
    touch_ = -1;
    focusOut();
}

bool TextInput::isOwnTouch(const display::TouchEvent& event) const
{
    return event.touchOn(*this) != nullptr;
}

void TextInput::onRemovedFromStage()
{
    clearFocus();
    Control::onRemovedFromStage();
}

void TextInput::selectRange(std::size_t begin, std::size_t end)
{
    edited_.select(begin, end);
    invalidate();
}

void TextInput::moveCaret(std::size_t to)
{
    const bool selects = machine::keyboard().isDown(machine::KeyCode::SHIFT);
    // With Shift the anchor stays: from anchor 2, a move to 6 selects 2 to 6. Without it both ends
    // go to 6 and nothing is selected.
    selectRange(selects ? edited_.anchor() : to, to);
    blinking_ = 0;
}

void TextInput::type(std::string_view text)
{
    if (isEditable_ && edited_.type(text))
        onEdited();
}

// Takes the kind of erasure as a member function, so that all of them share the check for a
// read-only field and the update afterwards.
void TextInput::erase(bool (EditedText::*part)())
{
    if (isEditable_ && (edited_.*part)())
        onEdited();
}

void TextInput::onCommand(std::uint32_t letter)
{
    using Key = machine::KeyCode;
    if (letter == Key::A)
        selectAll();
    // Copying comes before the erasure below, which would remove the selected text. It also works
    // in a read-only field, where cutting therefore only copies.
    if (const std::string selected = edited_.selectedText(); (letter == Key::C || letter == Key::X) && !selected.empty())
        machine::setClipboardText(selected);
    if (letter == Key::X)
        erase(&EditedText::erase);
    if (letter == Key::V)
        type(machine::clipboardText().value_or(""));
}

// Tells whether an arrow key has no further line to go to, by comparing the height of the caret
// with that of the first or last position. With Shift the key selects instead, so it does not lead
// out.
bool TextInput::leadsOut(std::uint32_t code) const
{
    using Key = machine::KeyCode;
    const std::size_t end = code == Key::UP ? 0 : edited_.size();
    return (code == Key::UP || code == Key::DOWN) && !machine::keyboard().isDown(Key::SHIFT)
        && node_->positionOf(edited_.caret()).y == node_->positionOf(end).y;
}

void TextInput::onKeyDown(std::uint32_t code)
{
    using Key = machine::KeyCode;
    // With Ctrl held, no key reaches the switch below, so Ctrl with an arrow does not move the
    // caret.
    if (machine::keyboard().isDown(Key::CTRL))
        return onCommand(machine::keyboard().letter());
    const std::size_t caret = edited_.caret();
    const auto linesOn = [&](int lines) {
        const base::Point place = node_->positionOf(caret);
        // Aims at the middle of the target line, where rounding cannot pick a neighbour. With
        // lines of 20 and the caret's line at 40, one line up looks at 30 and one line down at 70.
        return node_->characterAt({ place.x, place.y + (lines + 0.5) * (node_->lineHeight() + node_->leading()) });
    };
    switch (code) {
    case Key::BACKSPACE:
        return erase(&EditedText::eraseBack);
    case Key::DELETE:
        return erase(&EditedText::eraseAhead);
    case Key::ENTER:
        return lines_ == Lines::many ? type("\n") : entered();
    case Key::LEFT:
        return moveCaret(caret > 0 ? caret - 1 : 0);
    case Key::RIGHT:
        return moveCaret(caret + 1);
    case Key::UP:
        return moveCaret(linesOn(-1));
    case Key::DOWN:
        return moveCaret(linesOn(1));
    case Key::HOME:
        return moveCaret(0);
    case Key::END:
        return moveCaret(edited_.size());
    default:
        return;
    }
}

base::Point TextInput::inText(base::Point point) const
{
    return { point.x - window_->x() - node_->x(), point.y - window_->y() - node_->y() };
}

void TextInput::onTouch(display::TouchEvent& event)
{
    if (const display::Touch* touch = event.touchOn(*this); touch && isEnabled()) {
        const std::size_t character = node_->characterAt(inText(touch->positionIn(*this)));
        if (touch->phase == display::TouchPhase::began) {
            const bool wasFocused = hasFocus();
            setFocus();
            // If the selection is kept, `touch_` is not set either, so dragging the same finger
            // does not change it.
            if (wasFocused || edited_.anchor() == edited_.caret()) { // keeps a selection that was made by a listener of `focusIn`
                touch_ = touch->id;
                moveCaret(character);
            }
        } else if (touch->id == touch_ && touch->phase == display::TouchPhase::moved) {
            selectRange(edited_.anchor(), character);
        } else if (touch->id == touch_ && touch->phase == display::TouchPhase::ended) {
            touch_ = -1;
        }
    }
    Control::onTouch(event);
}

void TextInput::setSkins(Skins value)
{
    skins_ = std::move(value);
    invalidate();
}

void TextInput::setEditorFormat(const display::TextFormat& value)
{
    node_->setFormat(value);
    invalidate();
}

void TextInput::setTextFormats(const TextFormats& value)
{
    // The typed text takes only the colour and the alignment from here. Its font and the rest stay
    // as `setEditorFormat` set them.
    promptFormats_ = value;
    display::TextFormat typed = node_->format();
    typed.color = value.normal.color;
    typed.align = value.normal.align;
    setEditorFormat(typed);
}

void TextInput::refreshSkin()
{
    std::shared_ptr<display::Node> skin = skins_.enabled;
    // Disabled goes before focused, and a state without its own skin falls back to the enabled
    // one.
    if (!isEnabled() && skins_.disabled)
        skin = skins_.disabled;
    else if (hasFocus() && skins_.focused)
        skin = skins_.focused;
    if (skin == skin_)
        return;
    if (skin)
        skin->setTouchable(false);
    // Index 0 puts the skin behind the window with the text.
    replacePart(skin_, std::move(skin), 0);
}

void TextInput::refreshMarks()
{
    marks_->removeChildren();
    if (!hasFocus())
        return;
    const auto mark = [this](base::Point from, double right) {
        auto bar = std::make_shared<display::Quad>(right - from.x, node_->lineHeight(), SELECTION_COLOR);
        bar->setPosition(from);
        bar->setAlpha(0.5);
        marks_->addChild(bar);
    };
    const auto [begin, end] = edited_.selection();
    base::Point from = node_->positionOf(begin);
    // Draws one bar for each line of the selection. If 3 to 8 is selected and position 6 begins a
    // new line, the first bar runs from position 3 to 5 and the second from 6 to 8. Where the line
    // changes, `next` is already on the new line, so the bar ends at the position before it.
    for (std::size_t i = begin; i < end; ++i) {
        const base::Point next = node_->positionOf(i + 1);
        if (i + 1 == end || next.y != from.y)
            mark(from, next.y == from.y ? next.x : node_->positionOf(i).x);
        if (next.y != from.y)
            from = next;
    }
}

// The order matters: the format and the text decide the measured size, the size decides the room,
// and the room decides the line breaks and the alignment on which the caret and the marks depend.
void TextInput::refresh()
{
    const display::TextFormat& promptFormat = isEnabled() ? promptFormats_.normal : promptFormats_.disabled;
    prompt_->setFormat(promptFormat.font ? promptFormat : node_->format());
    prompt_->setVisible(edited_.size() == 0);
    node_->setText(text());

    refreshSkin();
    const base::Point skinSize = skin_ ? measure(*skin_) : base::Point {};
    // Even without a skin, the field is high enough for one line and its padding.
    setMeasuredSize(skinSize.x, std::max(skinSize.y, node_->lineHeight() + padding_.down()));
    stretch(skin_);

    const bool isOneLine = lines_ == Lines::one;
    const double room = std::max(0.0, width() - padding_.across());
    const double roomDown = std::max(0.0, height() - padding_.down());
    window_->setPosition(padding_.left, padding_.top);
    const double above = isOneLine ? padding_.top : 0; // a line may be taller than the room within the padding
    // The clip is wider than the room by the letter border on both sides. For a single line it
    // reaches from the top of the field to its bottom.
    window_->setClip(base::Rectangle { -LETTER_BORDER, -above, room + 2 * LETTER_BORDER, isOneLine ? height() : roomDown });
    node_->clearSize();
    // A long single line gets its full width, so that it can be moved behind the window. A short
    // one gets the whole room, in which it can be aligned.
    node_->setWidth(isOneLine ? std::max(room, node_->textWidth()) : room);
    placeText(room, roomDown);
    refreshMarks();
}

/// Moves the text so that its caret is visible, or its beginning if the field does not have the focus. A single line is centred
/// vertically.
void TextInput::placeText(double room, double roomDown)
{
    const bool isOneLine = lines_ == Lines::one;
    prompt_->clearSize();
    prompt_->setX(CARET_GAP);
    const double promptRoom = std::max(0.0, room - CARET_GAP);
    const double promptScale = isOneLine && prompt_->textWidth() > promptRoom ? promptRoom / prompt_->textWidth() : 1;
    prompt_->setScale(promptScale); // a prompt that is too long is shown smaller, not cut off
    // The width is in units before scaling: a prompt of 150 in a room of 100 keeps 150 and is
    // drawn at two thirds.
    prompt_->setWidth(isOneLine ? std::max(promptRoom, prompt_->textWidth()) : promptRoom);

    const base::Point caret = node_->positionOf(hasFocus() ? edited_.caret() : 0);
    const double lineHeight = node_->lineHeight();
    if (isOneLine) {
        // The caret counts as one unit wide, here and in the length, so that it stays visible
        // behind the last letter.
        node_->setX(shiftFor(node_->x(), caret.x, caret.x + 1, node_->textWidth() + 1, room));
        node_->setY((roomDown - lineHeight) / 2);
        prompt_->setY((roomDown - prompt_->lineHeight() * promptScale) / 2);
    } else {
        node_->setY(shiftFor(node_->y(), caret.y, caret.y + lineHeight, node_->textHeight(), roomDown));
    }
    // The marks and the caret are siblings of the text, not its children, so they have to follow
    // its offset.
    marks_->setPosition(node_->x(), node_->y());
    caretNode_->setPosition(node_->x() + caret.x, node_->y() + caret.y);
    caretNode_->setHeight(lineHeight);
    caretNode_->setColor(node_->color());
}

const display::Access* TextInput::findAccess(display::Property property) const
{
    static constexpr display::Access TABLE[] = {
        display::member<&TextInput::text, &TextInput::setText>(display::Property::text),
    };
    const display::Access* own = display::find(TABLE, property);
    return own ? own : Control::findAccess(property);
}

} // namespace widgets
