#pragma once

#include "base/current.h"
#include "base/result.h"
#include "machine/records.h"

#include <filesystem>
#include <map>
#include <set>
#include <string>

namespace text {

/// The text in the player's language; the English text itself where there is no translation.
std::string convertLanguage(const std::string& text);

/// Translates the English texts of the game by a table. The language is fixed when the program starts.
class LocaleManager {
public:
    /// The language of the texts in the code.
    static constexpr const char* BMP_FONT_LANGUAGE = "en";
    static constexpr const char* LANG_ENGLISH = "en";
    static constexpr const char* LANG_TRADITIONAL_CHINESE = "zh_TW";
    static constexpr const char* LANG_SIMPLIFIED_CHINESE = "zh";
    static constexpr const char* LANG_FRANCE = "fr";
    static constexpr const char* LANG_ITALY = "it";
    static constexpr const char* LANG_JAPANESE = "jp";
    static constexpr const char* LANG_KOREAN = "ko";
    static constexpr const char* LANG_GERMAN = "de";
    static constexpr const char* LANG_PORTUGUESE = "pt";
    static constexpr const char* LANG_RUSSIAN = "ru";
    /// Rows of the table that begin so hold font sizes.
    static constexpr const char* FONT_SIZE_PREFIX = "__size";

    /// Reads the saved language. From now on this is the current one.
    LocaleManager();

    /// None before the program has made one.
    static LocaleManager* current() { return base::Current<LocaleManager>::find(); }

    const std::string& language() const { return language_; }
    /// Counts from the next start on. Whoever tells the player so is the record's `applySettingFunc`.
    void setLanguage(const std::string& value) { record_.setValue(value); }
    machine::SettingRecord<std::string>& record() { return record_; }

    std::string convertLanguage(const std::string& text);

    /// Rows of cells named by language; the "en" cell holds the text to translate.
    base::Result<base::Done> readLanguageXML(const std::string& document);
    /// 0 when the table has none for this language.
    double getFontSize(const std::string& text) const;

    /// For translators: writes each text without a translation into this file, once. An empty path stops it.
    void recordMissing(std::filesystem::path file);

private:
    /// None for a text that the table ought to hold; empty when it cannot hold it.
    std::optional<std::string> translation(const std::string& text) const;
    void saveMissing(const std::string& text);

    machine::SettingRecord<std::string> record_;
    std::string language_;
    std::map<std::string, std::string> texts_;
    std::size_t longestKey_ = 0;
    std::map<std::string, double> fontSizes_;
    std::set<std::string> missing_;
    std::filesystem::path missingFile_;
    base::Current<LocaleManager> current_ { *this };
};

} // namespace text
