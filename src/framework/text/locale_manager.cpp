/*
 * Translates English texts through a table and notes the ones that the table lacks.
 * `readLanguageXML` stores each row under a normalised key, and `convertLanguage` normalises its
 * argument in the same way, so a table has to be read before a text can be found in it. The
 * language is copied from the saved record once, in the constructor, and decides which cells are
 * read; saving another language later leaves the loaded texts as they are. The free functions
 * return texts unchanged while there is no manager.
 */
#include "text/locale_manager.h"

#include "base/log.h"
#include "base/numbers.h"
#include "base/text.h"

#include <pugixml.hpp>

#include <cmath>
#include <cstdlib>
#include <fstream>

namespace text {

namespace {

    std::string replaced(std::string text, std::string_view from, std::string_view to)
    {
        // Continues behind the inserted text, so a replacement is never searched again. `from`
        // must not be empty, or the loop would find a match forever.
        for (std::size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
            text.replace(at, from.size(), to);
        return text;
    }

    /// The number that a text spells; 0 if the text holds anything else.
    double numberIn(const std::string& key)
    {
        // NaN and infinity become 0, so a caller cannot tell the text "0" from a text that is no
        // number.
        const double value = base::numberOf(key);
        return std::isfinite(value) ? value : 0;
    }

} // namespace

std::string convertLanguage(const std::string& text)
{
    LocaleManager* manager = LocaleManager::find();
    return manager ? manager->convertLanguage(text) : text;
}

std::vector<std::string>& convertLanguageFromStringArray(std::vector<std::string>& texts)
{
    for (std::string& text : texts)
        text = convertLanguage(text);
    return texts;
}

LocaleManager::LocaleManager()
    : missingFile(std::filesystem::path(std::getenv("HOME") ? std::getenv("HOME") : ".") / "Documents" / (std::string(RECORD_MISSING_FILE_NAME) + ".txt"))
    , record_("BasicGameSetting", "language", BMP_FONT_LANGUAGE)
    , language_(record_.value())
{
    if (language_.empty())
        language_ = BMP_FONT_LANGUAGE;
}

std::string LocaleManager::toKey(const std::string& text)
{
    constexpr const char* BLANKS = " \t\n\r\f";
    const std::size_t start = text.find_first_not_of(BLANKS);
    // A text of blanks alone has the empty key; without this return, `substr` would throw. For "
    // Play Now\n", `start` is 2 and the last other character is at 9, so 8 characters remain:
    // "play now".
    if (start == std::string::npos)
        return {};
    return base::lowerCase(text.substr(start, text.find_last_not_of(BLANKS) - start + 1));
}

std::string LocaleManager::toPlainText(const std::string& text)
{
    return replaced(text, "\n", "\\n");
}

std::string LocaleManager::fromPlainText(const std::string& text)
{
    return replaced(text, "\\n", "\n");
}

std::optional<std::string> LocaleManager::translation(const std::string& text) const
{
    const std::string key = toKey(text);
    // A key longer than the longest one in the table cannot match. Before a table is read that
    // length is 0, so nothing is reported as missing. The cast matters because `char` may be
    // signed, and bytes above 127 would then be negative.
    if (key.empty() || key.size() > longestKey_ || static_cast<unsigned char>(key[0]) > 127)
        return ""; // such texts are neither looked up nor recorded as missing
    const auto found = texts_.find(key);
    return found == texts_.end() ? std::nullopt : std::optional(found->second);
}

std::string LocaleManager::convertLanguage(const std::string& text)
{
    const auto translated = translation(text);
    if (!translated && isRecordStrings_)
        saveMissingList(text);
    // The lookup also runs in English, where its result is unused, so that missing texts can still
    // be recorded.
    return isDefaultLanguage() || !translated || translated->empty() ? text : *translated;
}

base::Result<base::Done> LocaleManager::readLanguageXML(const std::string& document)
{
    pugi::xml_document table;
    // The extra flag keeps a cell that holds only blanks. Such a translation is not empty, so it
    // is shown instead of falling back to the English text.
    if (const auto read = table.load_string(document.c_str(), pugi::parse_default | pugi::parse_ws_pcdata_single); !read)
        return base::Error { std::string("language table: ") + read.description() };
    for (const pugi::xml_node row : table.first_child().children()) {
        const std::string source = fromPlainText(row.child_value(BMP_FONT_LANGUAGE));
        // In English only the keys matter: they tell which texts the table knows.
        const std::string translated = isDefaultLanguage() ? "" : fromPlainText(row.child_value(language_.c_str()));
        if (isFontSize(source)) {
            if (!isDefaultLanguage())
                fontSizes_[source] = numberIn(toKey(translated));
        } else if (!source.empty()) {
            const std::string key = toKey(source);
            longestKey_ = std::max(longestKey_, key.size());
            // Rows whose texts differ only in case or outer blanks share a key, and the last one
            // wins.
            texts_[key] = translated;
        } else if (!translated.empty()) {
            base::log("[Alert] Locale not match, key: value: " + translated);
        }
    }
    return base::Done {};
}

double LocaleManager::getFontSize(const std::string& text) const
{
    const auto found = fontSizes_.find(text);
    return found == fontSizes_.end() ? 0 : found->second;
}

void LocaleManager::setRecordStrings(bool value)
{
    isRecordStrings_ = value;
    // Only the first switch to true empties the file. Switching off and on again keeps what was
    // written in this run.
    if (value && !std::exchange(hasBegunFile_, true))
        std::ofstream { missingFile }; // empties the file
}

void LocaleManager::saveMissingList(const std::string& text)
{
    const std::string key = toKey(text);
    // "0" needs its own test because `numberIn` gives 0 for words too. The insertion comes last,
    // so only texts that pass the other tests are remembered, and a repeated one stops here.
    if (key.empty() || key == "0" || numberIn(key) != 0 || !missing_.insert(key).second)
        return;
    base::log("[Missing Locale]\t" + toPlainText(text));
    if (hasBegunFile_)
        std::ofstream(missingFile, std::ios::app) << toPlainText(text) << "\n";
}

} // namespace text
