#pragma once

#include "base/current.h"
#include "base/result.h"
#include "machine/records.h"

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <vector>

namespace text {

/// The text in the player's language; the English text itself where there is no translation.
std::string convertLanguage(const std::string& text);
/// Translates the labels of buttons where they stand.
template <class Buttons>
Buttons& convertLanguageInButtonList(Buttons& buttons)
{
    for (auto& button : buttons)
        button.label = convertLanguage(button.label);
    return buttons;
}
/// Translates texts where they stand.
std::vector<std::string>& convertLanguageFromStringArray(std::vector<std::string>& texts);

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
    static constexpr const char* FONT_SIZE_ADJUST = "__sizeAdjust__";
    static constexpr const char* RECORD_MISSING_FILE_NAME = "Locale";

    /// Reads the saved language. From now on this is the current one.
    LocaleManager();

    /// None before the program has made one.
    static LocaleManager* find() { return base::Current<LocaleManager>::find(); }

    const std::string& language() const { return language_; }
    /// English, whose letters are drawn ones.
    bool isDefaultLanguage() const { return language_ == BMP_FONT_LANGUAGE; }
    static bool isBitmapFontEnabled() { return !find() || find()->isDefaultLanguage(); }
    /// Counts from the next start on. Whoever tells the player so is the record's `applySettingFunc`.
    void setLanguage(const std::string& value) { record_.setValue(value); }
    machine::SettingRecord<std::string>& record() { return record_; }

    std::string convertLanguage(const std::string& text);

    /// Rows of cells named by language; the "en" cell holds the text to translate.
    base::Result<base::Done> readLanguageXML(const std::string& document);
    static bool isFontSize(const std::string& text) { return text.starts_with(FONT_SIZE_PREFIX); }
    /// 0 when the table has none for this language.
    double getFontSize(const std::string& text) const;

    /// By which a text is found: trimmed and in small letters.
    static std::string toKey(const std::string& text);
    /// Tables and files write a line break as "\n".
    static std::string toPlainText(const std::string& text);
    static std::string fromPlainText(const std::string& text);

    /// For translators: each text that the table lacks goes to the log and, once, into `missingFile`, which begins empty in
    /// each run.
    bool isRecordStrings() const { return isRecordStrings_; }
    void setRecordStrings(bool value);
    /// Notes one, but no numbers.
    void saveMissingList(const std::string& text);
    /// "Locale.txt" among the player's documents.
    std::filesystem::path missingFile;

private:
    /// None for a text that the table ought to hold; empty when it cannot hold it.
    std::optional<std::string> translation(const std::string& text) const;

    machine::SettingRecord<std::string> record_;
    std::string language_;
    std::map<std::string, std::string> texts_;
    std::size_t longestKey_ = 0;
    std::map<std::string, double> fontSizes_;
    std::set<std::string> missing_;
    bool isRecordStrings_ = false;
    bool hasBegunFile_ = false;
    base::Current<LocaleManager> current_ { *this };
};

} // namespace text
