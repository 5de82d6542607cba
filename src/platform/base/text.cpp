/*
 * Converts text between UTF-8 bytes, single characters and the percent form used in addresses,
 * changes the case of letters and makes random names. `lowerCase` goes from bytes to characters
 * with `charactersOf`, maps each one and goes back with `utf8Of`. `upperCase` and the address
 * functions work on bytes directly. No function keeps state between calls.
 */
#include "base/text.h"

#include <algorithm>
#include <bit>
#include <charconv>
#include <random>

namespace base {

std::string urlEncode(std::string_view text)
{
    static constexpr char digits[] = "0123456789ABCDEF";
    std::string encoded;
    for (std::size_t i = 0; i < text.size(); ++i) {
        char c = text[i];
        if (c == '\r') {
            // Skips the second half of "\r\n", so that the pair gives one %0A and not two.
            if (i + 1 < text.size() && text[i + 1] == '\n')
                ++i;
            c = '\n';
        }
        // Bytes from 0x80 on may be negative as `char`, and the shift below would then give an
        // index outside `digits`. The byte 0xC3 gives 12 and 3, thus %C3.
        const auto byte = static_cast<unsigned char>(c);
        const bool isPlain = (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9')
            || c == '-' || c == '_' || c == '.' || c == '~';
        if (isPlain)
            encoded += c;
        else
            encoded += { '%', digits[byte >> 4], digits[byte & 15] };
    }
    return encoded;
}

std::string urlDecode(std::string_view text)
{
    std::string decoded;
    for (std::size_t i = 0; i < text.size(); ++i) {
        unsigned char byte = 0;
        const char* digits = text.data() + i + 1;
        // Both digits must lie inside the text and both must be read: "%4G" stops after the 4, so
        // its percent sign is copied as it is.
        if (text[i] == '%' && i + 2 < text.size() && std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2) {
            decoded += static_cast<char>(byte);
            i += 2;
        } else {
            decoded += text[i];
        }
    }
    return decoded;
}

namespace {

    char32_t smallLetter(char32_t c)
    {
        const auto isIn = [c](char32_t first, char32_t last) { return c >= first && c <= last; };
        // 0xD7 is the multiplication sign, which stands among the capitals of Latin-1 but has no
        // small form.
        if (isIn('A', 'Z') || (isIn(0xC0, 0xDE) && c != 0xD7) || isIn(0x391, 0x3A9) || isIn(0x410, 0x42F))
            return c + 32;
        if (isIn(0x400, 0x40F))
            return c + 80;
        const bool isPair = isIn(0x100, 0x12F) || isIn(0x132, 0x137) || isIn(0x14A, 0x177); // the capitals have even codes
        const bool isOddPair = isIn(0x139, 0x148) || isIn(0x179, 0x17E);
        // In these blocks a capital is directly followed by its small letter: 0x100 becomes 0x101,
        // and in the odd blocks 0x139 becomes 0x13A.
        if ((isPair && c % 2 == 0) || (isOddPair && c % 2 == 1))
            return c + 1;
        return c == 0x178 ? 0xFF : c;
    }

} // namespace

std::string lowerCase(std::string_view text)
{
    std::u32string characters = charactersOf(text);
    for (char32_t& c : characters)
        c = smallLetter(c);
    return utf8Of(characters);
}

std::string upperCase(std::string text)
{
    // Going byte by byte is enough, because the bytes of longer UTF-8 characters are all 0x80 or
    // above and never match a to z.
    for (char& c : text) {
        if (c >= 'a' && c <= 'z')
            c = static_cast<char>(c - 'a' + 'A');
    }
    return text;
}

std::u32string charactersOf(std::string_view text)
{
    std::u32string characters;
    for (std::size_t i = 0; i < text.size();) {
        const auto first = static_cast<unsigned char>(text[i]);
        // The leading one bits of the first byte give the length. A stray following byte has just
        // one and is raised to 2, so that the test for `isBroken` can reject it.
        const std::size_t length = first < 0x80 ? 1 : std::clamp<std::size_t>(std::countl_one(first), 2, 4);
        char32_t character = length == 1 ? first : first & (0x7F >> length);
        std::size_t read = 1;
        // Each following byte adds six bits. E2 82 AC starts with 2, grows to 0x82 and ends as
        // 0x20AC.
        while (read < length && i + read < text.size() && (text[i + read] & 0xC0) == 0x80)
            character = character << 6 | (text[i + read++] & 0x3F);
        const bool isBroken = read < length || (first >= 0x80 && first < 0xC2) || character > 0x10FFFF;
        characters += isBroken ? U'\uFFFD' : character;
        // After a broken byte, reading resumes at the very next one, so a good character behind it
        // survives: E2 82 41 gives U+FFFD twice, then "A".
        i += isBroken ? 1 : length;
    }
    return characters;
}

std::string utf8Of(std::u32string_view characters)
{
    std::string text;
    for (const char32_t character : characters) {
        const auto following = [&](int shift) { return static_cast<char>(0x80 | (character >> shift & 0x3F)); };
        if (character < 0x80)
            text += static_cast<char>(character);
        else if (character < 0x800)
            text += { static_cast<char>(0xC0 | character >> 6), following(0) };
        else if (character < 0x10000)
            text += { static_cast<char>(0xE0 | character >> 12), following(6), following(0) };
        else
            text += { static_cast<char>(0xF0 | character >> 18), following(12), following(6), following(0) };
    }
    return text;
}

char32_t capital(char32_t character)
{
    struct Letters {
        char32_t first;
        char32_t last;
        char32_t distance; // to their capitals
    };
    // The gaps are deliberate exclusions: 0xF7 is the division sign, and 0x3C2, the final sigma,
    // stays as it is.
    static constexpr Letters ALPHABETS[] = { { U'a', U'z', 32 }, { 0xE0, 0xF6, 32 }, { 0xF8, 0xFE, 32 }, { 0x3B1, 0x3C1, 32 },
        { 0x3C3, 0x3C9, 32 }, { 0x430, 0x44F, 32 }, { 0x450, 0x45F, 80 } };
    for (const auto& [first, last, distance] : ALPHABETS) {
        if (character >= first && character <= last)
            return character - distance;
    }
    return character;
}

std::string newUniqueID()
{
    std::random_device chance;
    std::string id;
    for (int i = 0; i < 32; ++i) {
        // The hyphens come before digits 8, 12, 16 and 20, which makes groups of 8, 4, 4, 4 and
        // 12.
        if (i == 8 || i == 12 || i == 16 || i == 20)
            id += '-';
        id += "0123456789ABCDEF"[chance() & 15];
    }
    return id;
}

} // namespace base
