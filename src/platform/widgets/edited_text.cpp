/*
 * Holds an edited text as a row of 32-bit characters, so that caret, anchor and length limit count
 * characters and not bytes, and converts from and to UTF-8 where text comes in or goes out. Typing
 * and erasing end in `replaceSelection`, which applies the limit, changes the characters and
 * leaves an empty selection behind the new text. `setText` goes past the limit and the allowed
 * characters, and drops only control characters.
 */
#include "widgets/edited_text.h"

#include "base/text.h"

#include <algorithm>

namespace widgets {

std::string EditedText::text() const
{
    return base::utf8Of(characters_);
}

bool EditedText::setText(std::string_view value)
{
    std::u32string characters = base::charactersOf(value);
    std::erase_if(characters, [this](char32_t character) { return isControl(character); });
    // An equal text returns early, so caret and selection stay where they are.
    if (characters == characters_)
        return false;
    characters_ = std::move(characters);
    select(size(), size());
    return true;
}

void EditedText::setRestrict(std::string_view pattern)
{
    allowed_.clear();
    const std::u32string characters = base::charactersOf(pattern);
    for (std::size_t i = 0; i < characters.size(); ++i) {
        // A hyphen forms a range only between two characters. "a-z" gives one range, while "a-"
        // gives the single characters "a" and "-", each stored as a range with equal ends.
        const bool isRange = i + 2 < characters.size() && characters[i + 1] == U'-';
        allowed_.emplace_back(characters[i], characters[isRange ? i + 2 : i]);
        i += isRange ? 2 : 0;
    }
}

/// Whether this is a control character, which the text must not contain. A line break may be allowed.
bool EditedText::isControl(char32_t character) const
{
    return character < U' ' && !(character == U'\n' && lineBreaks_ == LineBreaks::allowed);
}

bool EditedText::isAllowed(char32_t character) const
{
    if (isControl(character))
        return false;
    return allowed_.empty()
        || std::ranges::any_of(allowed_, [&](const auto& range) { return character >= range.first && character <= range.second; });
}

void EditedText::select(std::size_t anchor, std::size_t caret)
{
    anchor_ = std::min(anchor, size());
    caret_ = std::min(caret, size());
}

std::string EditedText::selectedText() const
{
    const auto [begin, end] = selection();
    return base::utf8Of(std::u32string_view(characters_).substr(begin, end - begin));
}

bool EditedText::type(std::string_view text)
{
    std::u32string typed = base::charactersOf(text);
    std::erase_if(typed, [this](char32_t character) { return !isAllowed(character); });
    // If none of the typed characters is allowed, the selection stays instead of being erased.
    return !typed.empty() && replaceSelection(typed);
}

bool EditedText::eraseBack()
{
    // Without a selection, the anchor steps over one character, so that `erase` has something to
    // remove. At the start of the text both stay equal, and the result is false.
    if (anchor_ == caret_ && caret_ > 0)
        anchor_ = caret_ - 1;
    return erase();
}

bool EditedText::eraseAhead()
{
    if (anchor_ == caret_ && caret_ < size())
        anchor_ = caret_ + 1;
    return erase();
}

bool EditedText::replaceSelection(std::u32string_view text)
{
    const auto [begin, end] = selection();
    // Selected characters make room for new ones: with a limit of 10 and 2 of 9 characters
    // selected, 7 remain and 3 fit. The `min` keeps the unsigned subtraction from wrapping when
    // `setText` has gone past the limit.
    if (maxChars_ > 0)
        text = text.substr(0, maxChars_ - std::min(maxChars_, size() - (end - begin)));
    // Text that was cut to nothing still erases a selection, and that counts as a change.
    if (text.empty() && begin == end)
        return false;
    characters_.replace(begin, end - begin, text);
    select(begin + text.size(), begin + text.size());
    return true;
}

} // namespace widgets
