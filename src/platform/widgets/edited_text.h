#pragma once

#include <algorithm>
#include <cstddef>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace widgets {

/// A text that is being edited. The selection lies between the caret and its anchor. Positions are counted in characters.
class EditedText {
public:
    enum class LineBreaks {
        forbidden,
        allowed
    };
    explicit EditedText(LineBreaks lineBreaks)
        : lineBreaks_(lineBreaks)
    {
    }

    std::string text() const;
    /// Sets the text. The limits for typed text do not apply. Returns false if the text is the same as before.
    bool setText(std::string_view value);
    std::size_t size() const { return characters_.size(); }

    /// Typing cannot make the text longer than this many characters; 0 sets no limit.
    void setMaxChars(std::size_t value) { maxChars_ = value; }
    /// Sets the characters that can be typed: single ones, or ranges such as "a-z". An empty text allows all.
    void setRestrict(std::string_view pattern);

    std::size_t caret() const { return caret_; }
    std::size_t anchor() const { return anchor_; }
    /// Selects from the anchor to the caret. Places beyond the end count as the end.
    void select(std::size_t anchor, std::size_t caret);
    std::pair<std::size_t, std::size_t> selection() const { return std::minmax(anchor_, caret_); }
    std::string selectedText() const;

    // These functions replace the selection, and return whether the text has changed.
    bool type(std::string_view text);
    bool erase() { return replaceSelection({}); }
    /// Erases the selection. If there is none, `eraseBack` erases the character before the caret, `eraseAhead` the one after it.
    bool eraseBack();
    bool eraseAhead();

private:
    bool isControl(char32_t character) const;
    bool isAllowed(char32_t character) const;
    bool replaceSelection(std::u32string_view text);

    LineBreaks lineBreaks_;
    std::u32string characters_;
    std::vector<std::pair<char32_t, char32_t>> allowed_;
    std::size_t maxChars_ = 0;
    std::size_t caret_ = 0;
    std::size_t anchor_ = 0;
};

} // namespace widgets
