/*
 * Builds a screen of large buttons, which open long texts in boxes or lead to the homepage, beside
 * a button for feedback. templateInitializeHandler() chooses the entries for the web or the
 * desktop and lays them out. A press on a text's button calls showText(), which reads the file and
 * makes the box the first time and shows the same box after that.
 */
#include "app/about_screen.h"

#include "base/files.h"
#include "base/log.h"
#include "machine/desktop.h"
#include "online/deployment.h"
#include "social/feedback_box.h"
#include "text/fonts_manager.h"
#include "text/texts.h"
#include "ui/content_box.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"
#include "widgets/scrolling_text.h"

#include <algorithm>

namespace app {

namespace {

    constexpr double GAP = 5;
    constexpr double PICTURE_SCALE = 1.2;
    constexpr double INDENT = 5; // how far a line moves to the right for each blank before it

    std::shared_ptr<const display::Texture> picture(const char* name)
    {
        return ui::DefaultTheme::current().texture(name);
    }

    std::vector<widgets::ScrollingText::Paragraph> readParagraphs(const std::filesystem::path& file)
    {
        const auto text = base::readFile(file);
        // A file that can't be read leaves a warning in the log, and its box opens without text.
        if (!text) {
            base::log("[WARNING] " + text.error());
            return {};
        }
        std::vector<widgets::ScrollingText::Paragraph> paragraphs;
        std::istringstream lines(*text);
        for (std::string line; std::getline(lines, line);) {
            // For a line of blanks alone, or an empty one, find_first_not_of() gives npos, with
            // which substr() would throw. The minimum turns it into the line's size, so an empty
            // paragraph remains. Three blanks before "Hi" give "Hi" with an indent of 15.
            const std::size_t blanks = std::min(line.find_first_not_of(' '), line.size());
            paragraphs.push_back({ line.substr(blanks), static_cast<double>(blanks) * INDENT });
        }
        return paragraphs;
    }

} // namespace

AboutScreen::AboutScreen(
    const std::string& name, std::filesystem::path textFolder, const ui::DefaultTemplate& prototype, const layout::GUIDesigner& designer)
    : InBetweenScreen(name, "About", ui::createGUIButton({ .label = text::LOCALE_LABEL_BACK, .style = { ui::DefaultTheme::SECONDARY_SKIN } }),
        ui::createGUIButton({ .icon = ui::createScaledImage(picture("bug")),
            .label = "Issue",
            .style = { ui::DefaultTheme::SECONDARY_SKIN },
            .triggeredFunc = social::FeedbackBox::open }),
        &prototype, designer)
    , textFolder_(std::move(textFolder))
{
}

void AboutScreen::templateInitializeHandler()
{
    if (!social::FeedbackBox::isAvailable())
        ui::switchOff(*btnNext());
    // The homepage's button keeps a reference to this string, so the deployment has to outlive the
    // screen.
    const std::string& homepage = online::Deployment::current().HOMEPAGE_URL;
    // The inner function holds its own copy of the text's data, as the argument is gone by the
    // time the button is pressed.
    const auto show = [this](const Text& text) { return [this, text] { showText(text); }; };
    struct Entry {
        const char* label;
        const char* picture;
        std::function<void()> action;
        bool isOn = true;
    };
    const Entry credits { "Credits", "character", show({ text::LOCALE_TITLE_CREDITS, "credits.txt", 15, Help::no }) };
    const std::vector<Entry> entries = online::Deployment::isWeb()
        ? std::vector<Entry> { { "Homepage", "quest", [&homepage] { machine::openExternal(homepage); }, !homepage.empty() }, credits }
        : std::vector<Entry> { { "EULA", "quest", show({ text::LOCALE_TITLE_EULA, "eula.txt", 15, Help::no }) },
              { "Trouble-\nshooting", "target",
                  show({ text::LOCALE_TITLE_TROUBLESHOOTING, "troubleshooting.txt", 13, Help::yes }) },
              credits };
    const std::string content = layout::Highlight::CONTENT;
    // The split makes the fields that the buttons are put into below, named by the content's name
    // with _0, _1 and so on. It has to come first, and with as many fields as there are entries.
    frame().designer().splitHorizontal(content, static_cast<int>(entries.size()), layout::SHARE, GAP, { content });
    int place = 0;
    for (const Entry& entry : entries) {
        const auto button = ui::createGUIButton({ .icon = ui::createImage(picture(entry.picture), PICTURE_SCALE),
            .label = entry.label,
            .style = { ui::DefaultTheme::PRIMARY_SKIN },
            .triggeredFunc = entry.action });
        button->setIconPosition(widgets::IconPosition::top);
        // An entry that is off keeps its field but can't become the first choice. On the web
        // without a homepage, the first choice is therefore "Credits".
        if (!entry.isOn)
            ui::switchOff(*button);
        else if (!firstText_)
            firstText_ = button.get();
        addChildWithResize(button, { content + "_" + std::to_string(place++) });
    }
}

void AboutScreen::showText(const Text& text)
{
    // The title is the key, so two texts with the same title would share one box. The reference
    // stays valid when other boxes are added, since a std::map doesn't move its elements; the
    // "Issue" answer below relies on this and on the entry staying in the map.
    auto& box = boxes_[text.title];
    if (!box) {
        const auto content = std::make_shared<widgets::ScrollingText>();
        content->setScrollBars(widgets::Scroller::Bars::fixed); // they show how long the text is
        // This is a copy, so the size is changed for this text alone.
        display::TextFormat format = text::FontsManager::current().defaultKitFontFormat().normal;
        format.size = text.size;
        content->setFormat(format);
        content->setLeading(-2);
        content->setParagraphs(readParagraphs(textFolder_ / text.file));
        std::vector<ui::Response> answers;
        if (text.help == Help::yes)
            answers.push_back(std::make_shared<ui::ResponseData>(
                picture("bug"), "Issue", widgets::StyleNames { ui::DefaultTheme::SECONDARY_SKIN }, [&box] {
                    box->close();
                    social::FeedbackBox::open();
                }));
        box = std::make_shared<ui::SimpleBox>(ui::ContentBox::Setting { .title = text.title, .content = content }, "", std::move(answers));
        box->frame().setContentResize(layout::Insets { 0, -25, 0, 0 });
        // Texts without help have no "Issue" answer to switch off. For the others the button is
        // reached through the frame's initialized signal, not right here.
        if (text.help == Help::yes && !social::FeedbackBox::isAvailable())
            box->frame().initialized.always([&frame = box->frame()] { ui::switchOff(*frame.respRight()); });
    }
    box->show();
}

} // namespace app
