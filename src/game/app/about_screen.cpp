#include "app/about_screen.h"

#include "ui/default_theme.h"
#include "ui/gui_factories.h"

namespace app {

namespace {

    constexpr double GAP = 5;

    std::shared_ptr<widgets::Button> makeButton(const std::string& label, const std::string& style, const std::string& picture = {}, std::function<void()> action = {})
    {
        std::shared_ptr<display::Node> icon;
        if (!picture.empty())
            icon = ui::createScaledImage(ui::DefaultTheme::currentTheme().texture(picture));
        return ui::createGUIButton({ .icon = icon, .label = label, .style = { style }, .triggeredFunc = std::move(action) });
    }

} // namespace

AboutScreen::AboutScreen(const std::string& name, const ui::DefaultTemplate& prototype, const ui::GUIDesigner& designer)
    : InBetweenScreen(name, "About", makeButton(ui::LOCALE_LABEL_BACK, ui::DefaultTheme::SECONDARY_SKIN), makeButton("Issue", ui::DefaultTheme::SECONDARY_SKIN, "bug"), &prototype, designer)
{
}

void AboutScreen::templateInitializeHandler()
{
    const std::string content = base::Highlight::CONTENT;
    frame().designer().splitHorizontal(content, 3, ui::SHARE, GAP, { content });
    int place = 0;
    for (const auto& [label, picture] : { std::pair { "EULA", "quest" }, std::pair { "Trouble-\nshooting", "target" }, std::pair { "Credits", "character" } }) {
        const auto button = makeButton(label, ui::DefaultTheme::PRIMARY_SKIN, picture);
        button->setIconPosition(widgets::IconPosition::top);
        addChildWithResize(button, { content + "_" + std::to_string(place++) });
    }
}

} // namespace app
