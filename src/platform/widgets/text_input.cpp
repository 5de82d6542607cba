#include "widgets/text_input.h"

#include "base/text.h"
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

    base::Link<TextInput> focusedInput;

    /// Moves something of that length so far that its part between the two places shows in the room.
    double shiftFor(double shift, double from, double to, double length, double room)
    {
        const double shown = std::clamp(shift, -from, std::max(-from, room - to));
        return std::clamp(shown, std::min(0.0, room - length), 0.0);
    }

} // namespace

TextInput::TextInput(Lines lines)
    : lines_(lines)
    , window_(std::make_shared<display::Container>())
    , marks_(std::make_shared<display::Container>())
    , prompt_(std::make_shared<display::Text>())
    , node_(std::make_shared<display::Text>())
    , caretNode_(std::make_shared<display::Quad>())
{
    addChild(window_);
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
    if (hasFocus())
        machine::keyboard().stopTextInput();
}

std::string TextInput::text() const
{
    return base::utf8Of(characters_);
}

void TextInput::setText(std::string_view value)
{
    std::u32string characters = base::charactersOf(value);
    std::erase_if(characters, [this](char32_t character) { return isControl(character); });
    if (characters == characters_)
        return;
    characters_ = std::move(characters);
    moveCaret(characters_.size());
    changed();
}

void TextInput::setRestrict(std::string_view pattern)
{
    allowed_.clear();
    const std::u32string characters = base::charactersOf(pattern);
    for (std::size_t i = 0; i < characters.size(); ++i) {
        const bool isRange = i + 2 < characters.size() && characters[i + 1] == U'-';
        allowed_.emplace_back(characters[i], characters[isRange ? i + 2 : i]);
        i += isRange ? 2 : 0;
    }
}

/// Neither is typed nor comes from the clipboard. Only a text of many lines has line breaks.
bool TextInput::isControl(char32_t character) const
{
    return character < U' ' && !(character == U'\n' && lines_ == Lines::many);
}

bool TextInput::isAllowed(char32_t character) const
{
    if (isControl(character))
        return false;
    return allowed_.empty()
        || std::ranges::any_of(allowed_, [&](const auto& range) { return character >= range.first && character <= range.second; });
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
    if (TextInput* other = focused())
        other->clearFocus();
    focusedInput = this;
    machine::Keyboard& keyboard = machine::keyboard();
    keyboard.startTextInput(boundsIn(*stage()));
    focus_.push_back(keyboard.textInput.connect([this](const std::string& text) { type(text); }));
    focus_.push_back(keyboard.keyDown.connect([this](std::uint32_t code) { onKeyDown(code); }));
    focus_.push_back(stage()->touched.connect([this](display::TouchEvent& event) {
        if (event.touchOn(*stage(), display::TouchPhase::began) && !isOwnTouch(event))
            clearFocus();
    }));
    focus_.push_back(stage()->frame.connect([this](double seconds) {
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
    focusedInput = nullptr;
    focus_.clear();
    machine::keyboard().stopTextInput();
    caretNode_->setVisible(false);
    anchor_ = caret_;
    touch_ = -1;
    invalidate();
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
    anchor_ = std::min(begin, characters_.size());
    caret_ = std::min(end, characters_.size());
    invalidate();
}

void TextInput::moveCaret(std::size_t to)
{
    const bool selects = hasFocus() && machine::keyboard().isDown(machine::KeyCode::SHIFT);
    selectRange(selects ? anchor_ : to, to);
    blinking_ = 0;
}

void TextInput::type(std::string_view text)
{
    if (!isEditable_)
        return;
    std::u32string typed = base::charactersOf(text);
    std::erase_if(typed, [this](char32_t character) { return !isAllowed(character); });
    if (!typed.empty())
        replaceSelection(typed);
}

void TextInput::replaceSelection(std::u32string_view text)
{
    const auto [begin, end] = selection();
    if (maxChars_ > 0)
        text = text.substr(0, maxChars_ - std::min(maxChars_, characters_.size() - (end - begin)));
    if (!isEditable_ || (text.empty() && begin == end))
        return;
    characters_.replace(begin, end - begin, text);
    selectRange(begin + text.size(), begin + text.size());
    blinking_ = 0;
    changed();
}

void TextInput::copySelection() const
{
    const auto [begin, end] = selection();
    if (begin < end)
        machine::setClipboardText(base::utf8Of(std::u32string_view(characters_).substr(begin, end - begin)));
}

void TextInput::onKeyDown(std::uint32_t code)
{
    using Key = machine::KeyCode;
    const auto [begin, end] = selection();
    const auto besides = [this](int lines) {
        const base::Point place = node_->positionOf(caret_);
        return node_->characterAt({ place.x, place.y + (lines + 0.5) * (node_->lineHeight() + node_->leading()) });
    };
    if (machine::keyboard().isDown(Key::CTRL)) {
        const std::uint32_t letter = machine::keyboard().letter();
        if (letter == Key::A)
            selectAll();
        if (letter == Key::C || letter == Key::X)
            copySelection();
        if (letter == Key::X)
            replaceSelection({});
        if (letter == Key::V)
            type(machine::clipboardText().value_or(""));
        return;
    }
    switch (code) {
    case Key::BACKSPACE:
        if (begin == end && begin > 0)
            anchor_ = begin - 1;
        return replaceSelection({});
    case Key::DELETE:
        if (begin == end && end < characters_.size())
            anchor_ = end + 1;
        return replaceSelection({});
    case Key::ENTER:
        return lines_ == Lines::many ? type("\n") : entered();
    case Key::LEFT:
        return moveCaret(caret_ > 0 ? caret_ - 1 : 0);
    case Key::RIGHT:
        return moveCaret(caret_ + 1);
    case Key::UP:
        return moveCaret(besides(-1));
    case Key::DOWN:
        return moveCaret(besides(1));
    case Key::HOME:
        return moveCaret(0);
    case Key::END:
        return moveCaret(characters_.size());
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
            if (wasFocused || anchor_ == caret_) { // whoever selects text when the focus comes keeps his selection
                touch_ = touch->id;
                moveCaret(character);
            }
        } else if (touch->id == touch_ && touch->phase == display::TouchPhase::moved) {
            selectRange(anchor_, character);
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
    promptFormats_ = value;
    display::TextFormat typed = node_->format();
    typed.color = value.normal.color;
    typed.align = value.normal.align;
    setEditorFormat(typed);
}

void TextInput::refreshSkin()
{
    std::shared_ptr<display::Node> skin = skins_.enabled;
    if (!isEnabled() && skins_.disabled)
        skin = skins_.disabled;
    else if (hasFocus() && skins_.focused)
        skin = skins_.focused;
    if (skin == skin_)
        return;
    if (skin)
        skin->setTouchable(false);
    replacePart(skin_, std::move(skin), 0);
}

void TextInput::refreshMarks()
{
    marks_->removeChildren();
    const auto [begin, end] = selection();
    if (!hasFocus())
        return;
    const auto mark = [this](base::Point from, double right) {
        auto bar = std::make_shared<display::Quad>(right - from.x, node_->lineHeight(), SELECTION_COLOR);
        bar->setPosition(from.x, from.y);
        bar->setAlpha(0.5);
        marks_->addChild(bar);
    };
    base::Point from = node_->positionOf(begin);
    for (std::size_t i = begin; i < end; ++i) {
        const base::Point next = node_->positionOf(i + 1);
        if (i + 1 == end || next.y != from.y)
            mark(from, next.y == from.y ? next.x : node_->positionOf(i).x);
        if (next.y != from.y)
            from = next;
    }
}

void TextInput::refresh()
{
    const display::TextFormat& promptFormat = isEnabled() ? promptFormats_.normal : promptFormats_.disabled;
    prompt_->setFormat(promptFormat.font ? promptFormat : node_->format());
    prompt_->setVisible(characters_.empty());
    node_->setText(text());

    refreshSkin();
    const base::Point skinSize = skin_ ? measure(*skin_) : base::Point {};
    setMeasuredSize(skinSize.x, std::max(skinSize.y, node_->lineHeight() + padding_.down()));
    stretch(skin_);

    const bool isOneLine = lines_ == Lines::one;
    const double room = std::max(0.0, width() - padding_.across());
    const double roomDown = std::max(0.0, height() - padding_.down());
    window_->setPosition(padding_.left, padding_.top);
    window_->setClip(isOneLine ? base::Rectangle { -LETTER_BORDER, -padding_.top, room + 2 * LETTER_BORDER, height() }
                               : base::Rectangle { -LETTER_BORDER, 0, room + 2 * LETTER_BORDER, roomDown });
    node_->clearSize();
    node_->setWidth(isOneLine ? std::max(room, node_->textWidth()) : room);
    prompt_->clearSize();
    prompt_->setX(CARET_GAP);
    const double promptRoom = std::max(0.0, room - CARET_GAP);
    const double promptScale = isOneLine && prompt_->textWidth() > promptRoom ? promptRoom / prompt_->textWidth() : 1;
    prompt_->setScale(promptScale); // better small than cut
    prompt_->setWidth(isOneLine ? std::max(promptRoom, prompt_->textWidth()) : promptRoom);

    // The text moves so far that the caret is seen, or its beginning. One line stands in the middle.
    const base::Point caret = node_->positionOf(hasFocus() ? caret_ : 0);
    const double lineHeight = node_->lineHeight();
    if (isOneLine) {
        node_->setX(shiftFor(node_->x(), caret.x, caret.x + 1, node_->textWidth() + 1, room));
        node_->setY((roomDown - lineHeight) / 2);
        prompt_->setY((roomDown - prompt_->lineHeight() * promptScale) / 2);
    } else {
        node_->setY(shiftFor(node_->y(), caret.y, caret.y + lineHeight, node_->textHeight(), roomDown));
    }
    marks_->setPosition(node_->x(), node_->y());
    caretNode_->setPosition(node_->x() + caret.x, node_->y() + caret.y);
    caretNode_->setHeight(lineHeight);
    static_cast<display::Quad&>(*caretNode_).setColor(node_->color());
    refreshMarks();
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
