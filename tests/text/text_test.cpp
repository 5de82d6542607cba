/*
 * Tests how the font manager derives and looks up text formats, and how the locale manager
 * translates texts. There can be one font manager at a time, so the order in which they are made
 * and destroyed matters. The language is kept outside the locale manager, which lets a second one
 * pick it up.
 */
#include "text/fonts_manager.h"
#include "text/locale_manager.h"

#include "base/files.h"
#include "support/test_folder.h"

using namespace text;

TEST(Fonts, SizesAndColoursFollowFromEachOther)
{
    // This manager is a temporary that is gone at the end of the statement. Otherwise the next one
    // couldn't be made.
    EXPECT_EQ(FontsManager({ .fontSize = 20.7 }).titleFontSize(), 23);
    FontsManager fonts({ .fontSize = 16, .titleFontSize = 16, .descriptiveFontSize = 13, .color = 0xFFFFFF });
    EXPECT_EQ(fonts.defaultDisabledTextColor, 0xFFFFFFu);
    // There is no default font yet, so initializing must fail here and succeed after `addFont`.
    EXPECT_THROW(fonts.initialize(), std::invalid_argument);
    struct NoFont : display::Font {
        const display::Glyph* glyph(char32_t) override { return nullptr; }
        double lineHeight() const override { return 1; }
        double baseline() const override { return 1; }
    };
    fonts.addFont("default", std::make_shared<NoFont>(), FontsManager::IsDefault::yes, "TYPEFACE");
    EXPECT_EQ(fonts.defaultFontName(), "TYPEFACE");
    fonts.initialize();
    fonts.addKitFontFormat("black", { .color = 0 });
    EXPECT_EQ(fonts.getKitFontFormat("black")->normal.color, 0u);
    // The kit format named just a colour. The size 16 in the key comes from the manager's
    // settings.
    EXPECT_EQ(fonts.getFontFormat("default_16_0_left")->color, 0u);
    EXPECT_THROW(fonts.addFontFormat({}), std::invalid_argument) << "a format without a font has no key";
    // The names are tried in order: "skin" is unknown, and the second name wins although "black"
    // exists too.
    EXPECT_EQ(fonts.searchKitFontFormat({ "skin", "TITLE_TEXT_FORMAT_LEFT", "black" }), fonts.getKitFontFormat("TITLE_TEXT_FORMAT_LEFT"));
    EXPECT_THROW(fonts.addKitFontFormat("black", {}), std::invalid_argument);
    EXPECT_THROW(FontsManager { {} }, std::logic_error) << "there is one already";
    // The refused second manager must not have replaced the first as the current one.
    EXPECT_EQ(&FontsManager::current(), &fonts);

    EXPECT_EQ(FontsManager::adjustFontSize(16, 0.75), 20);
    EXPECT_EQ(FontsManager::adjustFontSize(13, 0.75), 12);
    widgets::TextRenderer from, to;
    EXPECT_THROW(FontsManager::cloneFormatFrom(from, to), std::logic_error);
    from.setTextFormats(*fonts.getKitFontFormat("black"));
    to.setTextFormats(fonts.defaultKitFontFormat());
    // Just the disabled mood is named, so the normal format keeps its size of 16.
    FontsManager::cloneFormatFrom(from, to, { .size = 40 }, FontsManager::Mood::disabled);
    EXPECT_EQ(to.formats().disabled.size, 40);
    EXPECT_EQ(to.formats().normal.size, 16);
    widgets::TextRenderer fresh;
    FontsManager::cloneFormatFrom(from, fresh, { .size = 40 });
    EXPECT_EQ(fresh.formats().disabled.size, 40) << "a renderer without a format gets the copy for both moods";
    fonts.fontFormatInitializer(to, { .ignoreDisabledFormat = true }, fonts.getKitFontFormat("black"));
    EXPECT_EQ(to.formats().disabled.color, 0u);
}

TEST(Locale, TranslatesByTheTrimmedSmallLetters)
{
    const TestFolder folder;
    machine::Stores stores(folder.path());
    // The temporary manager stores the language and is gone at once. The next one must find "fr"
    // by itself, so the stores have to exist before both.
    LocaleManager().setLanguage("fr");
    LocaleManager locale;
    // The doubled backslash puts a backslash and an n into the XML, which reading turns into a
    // real line break. The second entry has no French text.
    ASSERT_TRUE(locale.readLanguageXML("<t><r><en>Back</en><fr>Retour\\nici</fr></r><r><en>Long words without "
                                       "translation</en></r><r><en>__sizeTitle</en><fr> 12 </fr></r><r><en>__sizeSmall</en><fr>8px</fr></r>"
                                       "<r><en>Café Noir</en><fr>Kaffee</fr></r></t>"));
    EXPECT_EQ(convertLanguage(" BACK "), "Retour\nici");
    // The capital É must become small as well, so lowering ASCII letters alone isn't enough.
    EXPECT_EQ(convertLanguage("CAFÉ NOIR"), "Kaffee");
    EXPECT_EQ(convertLanguage("Unknown"), "Unknown");
    EXPECT_EQ(locale.getFontSize("__sizeTitle"), 12);
    EXPECT_EQ(locale.getFontSize("__sizeSmall"), 0) << "no number";
    locale.missingFile = folder.path() / "Locale.txt";
    locale.setRecordStrings(true);
    // Of these, "unknown" repeats "Unknown" apart from the capital, "12" and "0" are numbers, and
    // "Back" has a translation. The other three are recorded, with the line break written as a
    // backslash and an n to keep one text on one line.
    for (const char* text : { "Unknown", "unknown", "12", "0", "Infinity", "Back", "Two\nlines" })
        convertLanguage(text);
    EXPECT_EQ(*base::readFile(folder.path() / "Locale.txt"), "Unknown\nInfinity\nTwo\\nlines\n");
}
