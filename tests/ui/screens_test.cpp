/*
 * Checks screens under a navigator: how a template divides a screen into areas, when its buttons
 * respond and how keys and events lead to actions. Menu fills its areas in a handler and counts
 * the calls, while Title supplies a title that is a plain quad. The screen gets its frame from a
 * prototype, and the frame is given its texts and buttons before the navigator shows it. After
 * that, taps and key presses drive the changes of screen.
 */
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
    // A copy of the prototype has to be a Title again, or it would lose the title factory above.
    std::shared_ptr<BaseTemplate> make(display::Node* target, layout::GUIDesigner designer) const override
    {
        return std::make_shared<Title>(target, std::move(designer));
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
    // A second run would add a second quad to the content, so the counter has to stay at 1 even
    // when the screen is shown again.
    void templateInitializeHandler() override
    {
        ++builds;
        addChildWithResize(std::make_shared<display::Quad>(), { layout::Highlight::CONTENT });
    }
};

} // namespace

TEST(Screens, ATemplateScreenFillsItsAreasOnceAndLeavesUntouchable)
{
    ControlStage test(480, 320);
    Title prototype(nullptr, layout::GUIDesigner::createScreenGUI(30, 30, 30, 30));
    // The margins of 30 leave y from 30 to 290. The title takes 75 from the top and the buttons 45
    // from the bottom, so the content lies between 105 and 245.
    prototype.setTitle("", 75).setResponseArea({ .buttonHeight = 45, .buttonWidth = 125 });
    const auto menu = std::make_shared<Menu>(prototype);
    const auto back = std::make_shared<widgets::Button>();
    // The empty alternative leaves the right place without a button, so respRight() is null.
    menu->frame().setTitle("Menu").setResponses({ std::shared_ptr<display::Node>(back), std::monostate {} });
    menu->frame().setHideAnimationFunc([](display::Node&) { return 0.2; });
    const auto game = std::make_shared<BaseScreen>("Game");

    const auto navigator = std::make_shared<widgets::Navigator>();
    for (const std::shared_ptr<BaseScreen>& screen : { std::shared_ptr<BaseScreen>(menu), game })
        navigator->addScreen(screen->screenName(), screen);
    menu->transitScreenWhen(*back, *game);
    // Asking for the same transition twice must do no harm.
    menu->transitScreenWhen(*back, *game);
    test.stage.addChild(navigator);
    navigator->showScreen("Menu");
    test.advance(0.02);
    EXPECT_EQ(back->bounds(), (base::Rectangle { 30, 245, 125, 45 }));
    EXPECT_EQ(menu->frame().respLeft(), back.get());
    EXPECT_EQ(menu->frame().respRight(), nullptr);
    EXPECT_EQ(menu->frame().childAt(menu->frame().numChildren() - 1).bounds(), (base::Rectangle { 30, 105, 420, 140 }));

    // The call returns how long the hiding takes. From then on the button does not respond, until
    // startShowAnimation() makes the screen touchable again.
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
    // The key adds 1 and the event 10, so a sum of 11 means that each ran once. The first press
    // comes before the screen is shown and must add nothing, or the sum would be 12.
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
