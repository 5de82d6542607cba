#include "ui/fonts_manager.h"
#include "ui/locale_manager.h"
#include "ui/template_screen.h"
#include "widgets/navigator.h"

#include "base/files.h"
#include "display/quad.h"
#include "machine/keyboard.h"
#include "support/control_stage.h"
#include "support/test_folder.h"

#include <gtest/gtest.h>

using namespace ui;

namespace {

class Title : public DefaultTemplate {
public:
    using DefaultTemplate::DefaultTemplate;

protected:
    std::shared_ptr<display::Node> defaultTitleFactory() override { return std::make_shared<display::Quad>(); }
    std::shared_ptr<DefaultTemplate> make(OwnerKind ownerKind, GUIDesigner designer) const override
    {
        return std::make_shared<Title>(ownerKind, std::move(designer));
    }
};

class Menu : public TemplateScreen {
public:
    Menu(const DefaultTemplate& prototype)
        : TemplateScreen("Menu", &prototype)
    {
    }
    int builds = 0;

protected:
    void templateInitializeHandler() override
    {
        ++builds;
        addChildWithResize(std::make_shared<display::Quad>(), { Highlight::CONTENT });
    }
};

} // namespace

TEST(Fonts, SizesAndColoursFollowFromEachOther)
{
    EXPECT_EQ(FontsManager({ .fontSize = 20.7 }).titleFontSize(), 23);
    FontsManager fonts({ .fontSize = 16, .titleFontSize = 16, .descriptiveFontSize = 13, .color = 0xFFFFFF });
    EXPECT_EQ(fonts.defaultDisabledTextColor(), 0xFFFFFFu);
    EXPECT_THROW(fonts.initialize(), std::invalid_argument);
    struct NoFont : display::Font {
        const display::Glyph* glyph(char32_t) override { return nullptr; }
        double lineHeight() const override { return 1; }
        double baseline() const override { return 1; }
    };
    fonts.addFont("default", std::make_shared<NoFont>(), FontsManager::IsDefault::yes);
    fonts.initialize();
    fonts.addKitFontFormat("black", { .color = 0 });
    EXPECT_EQ(fonts.getKitFontFormat("black")->normal.color, 0u);
    EXPECT_EQ(fonts.searchKitFontFormat({ "skin", "TITLE_TEXT_FORMAT_LEFT", "black" }), fonts.getKitFontFormat("TITLE_TEXT_FORMAT_LEFT"));
    EXPECT_THROW(fonts.addKitFontFormat("black", {}), std::invalid_argument);
}

TEST(Locale, TranslatesByTheTrimmedSmallLetters)
{
    const TestFolder folder;
    machine::Stores stores(folder.path());
    LocaleManager().setLanguage("fr");
    LocaleManager locale;
    ASSERT_TRUE(locale.readLanguageXML("<t><r><en>Back</en><fr>Retour\\nici</fr></r><r><en>Long words without "
                                       "translation</en></r><r><en>__sizeTitle</en><fr>12</fr></r></t>"));
    EXPECT_EQ(convertLanguage(" BACK "), "Retour\nici");
    EXPECT_EQ(convertLanguage("Unknown"), "Unknown");
    EXPECT_EQ(locale.getFontSize("__sizeTitle"), 12);
    locale.recordMissing(folder.path() / "Locale.txt");
    for (const char* text : { "Unknown", "unknown", "12", "0", "Back", "Two\nlines" })
        convertLanguage(text);
    EXPECT_EQ(*base::readFile(folder.path() / "Locale.txt"), "Unknown\nTwo\\nlines\n");
}

TEST(Screens, ATemplateScreenFillsItsAreasOnceAndLeavesUntouchable)
{
    ControlStage test(480, 320);
    Title prototype(OwnerKind::none, GUIDesigner::createScreenGUI(30, 30, 30, 30));
    prototype.setTitle("", 75).setResponseArea({ .buttonHeight = 45, .buttonWidth = 125 });
    const auto menu = std::make_shared<Menu>(prototype);
    const auto back = std::make_shared<widgets::Button>();
    menu->frame().setTitle("Menu").setResponses({ std::shared_ptr<display::Node>(back), std::monostate {} });
    menu->frame().setHideAnimationFunc([] { return 0.2; });
    const auto game = std::make_shared<BaseScreen>("Game");

    const auto navigator = std::make_shared<widgets::Navigator>();
    for (const std::shared_ptr<BaseScreen>& screen : { std::shared_ptr<BaseScreen>(menu), game })
        navigator->addScreen(screen->screenName(), screen);
    menu->transitScreenWhen(*back, *game);
    menu->transitScreenWhen(*back, *game);
    test.stage.addChild(navigator);
    navigator->showScreen("Menu");
    test.advance(0.02);
    EXPECT_EQ(back->bounds(), (base::Rectangle { 30, 245, 125, 45 }));
    EXPECT_EQ(menu->frame().respLeft(), back.get());
    EXPECT_EQ(menu->frame().respRight(), nullptr);
    EXPECT_EQ(menu->frame().childAt(menu->frame().numChildren() - 1).bounds(), (base::Rectangle { 30, 105, 420, 140 }));

    EXPECT_EQ(menu->startHideAnimation(), 0.2);
    test.tap(*back);
    EXPECT_EQ(navigator->activeScreenID(), "Menu");
    menu->startShowAnimation();
    test.tap(*back);
    EXPECT_EQ(navigator->activeScreenID(), "Game");
    navigator->showScreen("Menu");
    EXPECT_EQ(menu->builds, 1);
}

TEST(Screens, KeysAndOtherEventsHaveConsequencesWhileTheScreenIsShown)
{
    ControlStage test;
    const auto screen = std::make_shared<BaseScreen>("Game");
    int calls = 0;
    const auto add = [&](const std::any& data) { calls += std::any_cast<int>(data); };
    screen->callFuncWhenKeyboard(machine::KeyCode::ESCAPE, false, add, 1);
    screen->callFuncWhen("close", "from Game", add, 10);
    const auto navigator = std::make_shared<widgets::Navigator>();
    navigator->addScreen("Game", screen);
    const auto tapEscape = [] {
        machine::keyboard().press(machine::KeyCode::ESCAPE);
        machine::keyboard().release(machine::KeyCode::ESCAPE);
    };
    tapEscape();
    test.stage.addChild(navigator);
    navigator->showScreen("Game");
    tapEscape();
    screen->dispatch("close");
    EXPECT_EQ(calls, 11);
}
