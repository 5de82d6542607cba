/*
 * Cuts a command line into words at spaces, keeping quoted text together, and reads the words back
 * by index as text or number, throwing when one is missing or not numeric.
 */
#include "command.h"

namespace playtest {

Words split(const std::string& line)
{
    Words words;
    for (std::size_t i = 0; i < line.size();) {
        if (line[i] == ' ') {
            ++i;
            continue;
        }
        const bool isQuoted = line[i] == '"';
        const std::size_t begin = isQuoted ? i + 1 : i;
        // Without a closing quote or a further space, find gives npos and the word takes the rest
        // of the line.
        const std::size_t end = std::min(line.find(isQuoted ? '"' : ' ', begin), line.size());
        words.push_back(line.substr(begin, end - begin));
        i = end + 1;
    }
    return words;
}

const std::string& word(const Words& words, std::size_t index)
{
    if (index >= words.size())
        throw std::runtime_error("a word is missing after '" + (words.empty() ? "" : words.back()) + "'");
    return words[index];
}

double number(const Words& words, std::size_t index)
{
    const std::string& text = word(words, index);
    char* end = nullptr;
    const double value = std::strtod(text.c_str(), &end);
    if (text.empty() || *end != 0)
        throw std::runtime_error("'" + text + "' is no number");
    return value;
}

} // namespace playtest
