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
/// Translates the labels of buttons in place.
template <class Buttons>
Buttons& convertLanguageInButtonList(Buttons& buttons)
{
    for (auto& button : buttons)
        button.label = convertLanguage(button.label);
    return buttons;
}
/// Translates texts in place.
std::vector<std::string>& convertLanguageFromStringArray(std::vector<std::string>& texts);

/// Translates the English texts of the game with a table. The language is fixed when the program starts.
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
    /// If the English text of a row in the table begins with this, the row holds font sizes instead of translations.
    static constexpr const char* FONT_SIZE_PREFIX = "__size";
    static constexpr const char* FONT_SIZE_ADJUST = "__sizeAdjust__";
    static constexpr const char* RECORD_MISSING_FILE_NAME = "Locale";

    /// Reads the saved language and becomes the current manager.
    LocaleManager();

    /// The current manager, or null if there is none.
    static LocaleManager* find() { return base::Current<LocaleManager>::find(); }

    const std::string& language() const { return language_; }
    /// Whether the language is English, the only one with a bitmap font.
    bool isDefaultLanguage() const { return language_ == BMP_FONT_LANGUAGE; }
    static bool isBitmapFontEnabled() { return !find() || find()->isDefaultLanguage(); }
    /// Saves the language for the next start. Then the record's `applySettingFunc` is called, which can ask the player to
    /// restart.
    void setLanguage(const std::string& value) { record_.setValue(value); }
    machine::SettingRecord<std::string>& record() { return record_; }

    std::string convertLanguage(const std::string& text);

    /// Reads a table. Each row has a cell for each language, named after it. The "en" cell holds the text to translate.
    base::Result<base::Done> readLanguageXML(const std::string& document);
    static bool isFontSize(const std::string& text) { return text.starts_with(FONT_SIZE_PREFIX); }
    /// The font size for this language in a row of the table; 0 if there is none. `text` is the English text of the row,
    /// which begins with `FONT_SIZE_PREFIX`.
    double getFontSize(const std::string& text) const;

    /// The key by which a text is found: the text trimmed and in lower case.
    static std::string toKey(const std::string& text);
    /// Tables and files write a line break as a backslash and an "n". These turn a text into that form, and back.
    static std::string toPlainText(const std::string& text);
    static std::string fromPlainText(const std::string& text);

    /// Whether English texts that the table lacks are recorded for translators. Each one is written once to the log and to
    /// `missingFile`, which begins empty in each run. Numbers and very long texts are left out.
    bool isRecordStrings() const { return isRecordStrings_; }
    void setRecordStrings(bool value);
    /// Records a text that the table lacks, unless it is only a number.
    void saveMissingList(const std::string& text);
    /// The file for missing texts: "Locale.txt" in the player's documents folder.
    std::filesystem::path missingFile;

private:
    /// The translation; `nullopt` if the table lacks the text. It is an empty string if the table has the text without a
    /// translation, or if the text is not looked up, as with very long ones.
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
