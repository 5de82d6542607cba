// Shows every control in its states, as the game's theme draws it.
//
//   gallery [FOLDER]
//
// It fails when a text leaves its control. With a folder it also writes a picture of each page on each size of the stage.

#include "app/about_screen.h"
#include "base/files.h"
#include "base/log.h"
#include "boxes/equipment_box.h"
#include "boxes/option_box.h"
#include "boxes/play_box.h"
#include "boxes/player_stat_box.h"
#include "boxes/rush_box.h"
#include "boxes/selection_box.h"
#include "catalog/frame_resource.h"
#include "catalog/game_look.h"
#include "catalog/vantor_template.h"
#include "display/gl_painter.h"
#include "display/null_painter.h"
#include "machine/engine.h"
#include "machine/stores.h"
#include "machine/window.h"
#include "online/feedback_box.h"
#include "online/leaderboard_boxes.h"
#include "online/mini_flags.h"
#include "online/rating_box.h"
#include "profile/character_equip_info.h"
#include "profile/helmet.h"
#include "profile/player_set.h"
#include "profile/player_slot.h"
#include "profile/slot_factory.h"
#include "save/game_center_manager.h"
#include "save/game_pad_setup_box.h"
#include "save/local_data_manager.h"
#include "save/setting_manager.h"
#include "ui/dialog_box.h"
#include "ui/gui_factories.h"
#include "ui/input_box.h"
#include "widgets/callout.h"
#include "widgets/grouped_list.h"
#include "widgets/list.h"
#include "widgets/numeric_stepper.h"
#include "widgets/page_indicator.h"
#include "widgets/picker_list.h"
#include "widgets/progress_bar.h"
#include "widgets/scrolling_text.h"
#include "widgets/slider.h"
#include "widgets/text_input.h"
#include "widgets/toggles.h"

#include <iostream>

namespace {

using catalog::VantorTheme;
using ui::DefaultTheme;

/// Rows of controls; what does not fit into a row begins the next one.
class Page : public display::Container {
public:
    explicit Page(const display::Stage& stage)
        : width_(stage.width())
    {
    }

    void show(std::shared_ptr<display::Node> node)
    {
        addChild(node);
        const base::Point size = widgets::measure(*node);
        if (x_ > MARGIN && x_ + size.x > width_ - MARGIN)
            nextRow();
        node->setPosition(x_, y_);
        x_ += size.x + MARGIN;
        rowHeight_ = std::max(rowHeight_, size.y);
    }
    void nextRow()
    {
        x_ = MARGIN;
        y_ += rowHeight_ + MARGIN;
        rowHeight_ = 0;
    }

private:
    static constexpr double MARGIN = 8;
    double width_;
    double x_ = MARGIN;
    double y_ = MARGIN;
    double rowHeight_ = 0;
};

void showButtons(Page& page)
{
    for (const char* style : { "", DefaultTheme::PRIMARY_SKIN, DefaultTheme::SECONDARY_SKIN, DefaultTheme::TRANSPARENT_SKIN }) {
        for (const char* state : { "Button", "Selected", "Disabled" }) {
            const auto button = ui::createGUIToggleButton({ .label = state, .style = { style } });
            button->setSelected(std::string(state) == "Selected");
            page.show(button);
            if (std::string(state) == "Disabled") {
                button->setDisabledLabel(state);
                button->setEnabled(false);
            }
        }
        page.nextRow();
    }
    page.show(ui::createGUIButton({ .label = "TROUBLESHOOTING", .style = { VantorTheme::BANNER_SKIN } }));
    const auto icon = ui::createImage(DefaultTheme::currentTheme().texture("ui/coin"), 0.6);
    page.show(ui::createGUIButton({ .icon = icon, .label = "1,250", .style = { VantorTheme::FAKE_BUTTON_SKIN, VantorTheme::LARGER_TEXT } }));
    const auto narrow = ui::createGUIButton({ .label = "Back To Menu", .style = { DefaultTheme::SECONDARY_SKIN } });
    narrow->setWidth(90);
    page.show(narrow);
}

struct Entry : widgets::ListItem {
    explicit Entry(std::string text)
        : text(std::move(text))
    {
    }
    std::string label() const override { return text; }
    std::shared_ptr<const display::Texture> texture() const override { return DefaultTheme::currentTheme().texture("ui/star"); }
    std::string text;
};

void showLists(Page& page)
{
    for (const char* style : { "", DefaultTheme::PRIMARY_SKIN, DefaultTheme::TRANSPARENT_SKIN }) {
        const auto list = std::make_shared<widgets::List>();
        list->setItemRendererStyleNames({ style });
        widgets::ListCollection::Items items;
        for (const char* text : { "Level 1", "Selected", "Disabled", "Level 4", "Level 5" })
            items.push_back(std::make_shared<Entry>(text));
        list->setDataProvider(std::make_shared<widgets::ListCollection>(items));
        list->setScrollBars(widgets::Scroller::Bars::fixed);
        list->setPadding(15);
        list->setSize(148, 200);
        page.show(list);
        list->setSelectedIndex(1);
        list->rowAt(2)->setDisabledLabel("Disabled");
        list->rowAt(2)->setEnabled(false);
    }
    page.nextRow();
    const auto slider = std::make_shared<widgets::Slider>();
    slider->setMaximum(10);
    slider->setValue(4);
    slider->setWidth(160);
    page.show(slider);
    widgets::Callout::show(ui::createGUIRenderer("Watch out, knight!"), slider->thumb(), widgets::Callout::Side::right);
}

void showFields(Page& page)
{
    const auto field = [&](const char* text) {
        const auto input = std::make_shared<widgets::TextInput>();
        input->setPrompt("Enter Name Here");
        input->setText(text);
        input->setWidth(140);
        page.show(input);
        return input;
    };
    field("");
    field("Knight")->setFocus();
    field("Disabled")->setEnabled(false);
    page.nextRow();
    const auto choose = [&](const std::shared_ptr<widgets::Button>& button) {
        page.show(button);
        button->setSelected(true);
    };
    page.show(std::make_shared<widgets::Check>("Check"));
    choose(std::make_shared<widgets::Check>("Check"));
    page.show(std::make_shared<widgets::Radio>("Radio"));
    choose(std::make_shared<widgets::Radio>("Radio"));
    page.nextRow();
    page.show(std::make_shared<widgets::ToggleSwitch>());
    choose(std::make_shared<widgets::ToggleSwitch>());
    page.show(std::make_shared<widgets::NumericStepper>());
    const auto progress = std::make_shared<widgets::ProgressBar>();
    progress->setValue(0.4);
    page.show(progress);
    page.nextRow();
    const auto pages = std::make_shared<widgets::PageIndicator>();
    pages->setPageCount(4);
    page.show(pages);
    const auto picker = std::make_shared<widgets::PickerList>();
    picker->setDataProvider(std::make_shared<widgets::ListCollection>(widgets::ListCollection::Items { std::make_shared<Entry>("First"), std::make_shared<Entry>("Second") }));
    picker->setSelectedIndex(0);
    page.show(picker);
    const auto text = std::make_shared<widgets::ScrollingText>();
    text->setText("The orcs have taken the toy castle.\nBreak the statue at the end of the road! And then the next one, and the next one after that.");
    text->setSize(220, 70);
    page.show(text);
}

void showGamePad(Page&)
{
    std::make_shared<save::GamePadSetupResponseBox>("pad")->show();
}

void showItem(Page&)
{
    const auto box = std::make_shared<boxes::PurchaseEquipmentResponseBox>(boxes::PurchaseEquipmentResponseBox::Mode::swap);
    box->show();
    box->compare(*profile::Helmet::list()[4]);
}

void showCharacter(Page&)
{
    const auto box = std::make_shared<boxes::PlayerStatResponseBox>();
    box->show();
    box->compare(profile::CharacterEquipInfo::CURRENT_EQUIP_INFO().currentEquipment());
}

void showAbilities(Page& page)
{
    showCharacter(page);
    auto& box = dynamic_cast<boxes::PlayerStatResponseBox&>(*widgets::PopUps::current().all().back());
    box.showPage(boxes::PlayerStatResponseBox::Page::abilities);
}

void showDialog(Page& page)
{
    const auto box = std::make_shared<ui::DialogBox>(std::vector<ui::Dialog> { { "Who breaks my statues? You will hear from my cow!", DefaultTheme::currentTheme().texture("ui/star") } });
    box->setSize(page.stage()->width() - 20, 80);
    page.show(box);
}

void showAlert(Page&)
{
    ui::createAlertNoInternet("The orcs have taken the toy castle. Break the statue at the end of the road!", {}, { { ui::LOCALE_LABEL_RETRY }, { ui::LOCALE_LABEL_BACK } });
}

void showBox(Page&)
{
    const auto box = ui::DefaultTemplate::prototype()->clone(ui::OwnerKind::box);
    const auto answer = [](const char* label, const char* style) { return std::make_shared<ui::ResponseData>(nullptr, label, widgets::StyleNames { style }); };
    box->setTitle("Choose your level").setResponses({ answer("Settings", DefaultTheme::PRIMARY_SKIN), answer("Play", "") });
    widgets::PopUps::current().add(box, widgets::Modal::yes, widgets::Centered::no);
    const auto text = ui::createGUIRenderer("The orcs have taken the toy castle.\nBreak the statue at the end of the road!", ui::FontsManager::NORMAL_TEXT_FORMAT);
    box->addChildWithAlign(text, { base::Highlight::CONTENT }, base::Border::MIDDLE_CENTER);
}

template <class Box>
void show(Page&)
{
    std::make_shared<Box>()->show();
}

void showLevels(Page& page)
{
    profile::LLevelSlot& levels = profile::LLevelSlot::current();
    levels.setComplete("0Av2", 3);
    levels.setComplete("0Bv2", 1);
    levels.setUnderProgress("1Av2");
    show<boxes::LevelBox>(page);
}

void showRush(Page&)
{
    profile::LLevelSlot::current().setComplete("5", 1);
    std::make_shared<boxes::RushBox>()->show();
}

void showBoard(Page&)
{
    online::Leaderboard::Rows rows;
    static constexpr const char* REGIONS[] = { "UK", "JP", "BR", "US", "KE" };
    for (int i = 0; i < 20; ++i) {
        const std::string label = (std::to_string(i + 1) + ".    ").substr(0, 5) + (i % 2 ? "Sir Robin" : "Ann");
        rows.push_back(std::make_shared<ui::LeaderboardListItemData>(i, online::MiniFlags::getTextureFrom(REGIONS[i % 5]), label, std::to_string(30 + i) + ".25", i == 4 ? ui::LeaderboardListItemData::Entry::isNew : ui::LeaderboardListItemData::Entry::old));
    }
    std::make_shared<online::LeaderboardBox>(rows, -1)->show();
}

void showEntry(Page&)
{
    std::make_shared<online::LeaderboardSubmitResponseBox>("", "")->show();
}

void showFeedback(Page&)
{
    std::make_shared<online::FeedbackBox>("", "")->show();
}

void showRating(Page&)
{
    std::make_shared<online::RatingBox>("")->show();
}

void showRatingStatistics(Page&)
{
    const auto box = std::make_shared<online::RatingBox>("");
    box->setRatingData(R"({"popUpType":"ReviewStat","message":"So many knights have saved the toy castle. What do you say?","score":4.5})");
    box->show();
}

/// The texts behind the question mark, the first one open.
template <int text>
void showAbout(Page& page)
{
    const auto frame = ui::DefaultTemplate::prototype()->clone();
    const auto screen = std::make_shared<app::AboutScreen>("About", base::programFolder() / "assets/texts", *frame, ui::GUIDesigner::createCenterGUI(420, 270, 0, 10));
    page.addChild(screen);
    widgets::validateControls();
    std::vector<widgets::Button*> buttons;
    for (const auto& child : screen->frame().children()) {
        if (auto* button = dynamic_cast<widgets::Button*>(child.get()))
            buttons.push_back(button);
    }
    buttons.at(buttons.size() - 3 + text)->triggered();
}

struct PageMaker {
    const char* name;
    void (*show)(Page&);
};
constexpr PageMaker PAGES[] = { { "buttons", showButtons }, { "lists", showLists }, { "fields", showFields }, { "dialog", showDialog }, { "alert", showAlert }, { "options", show<boxes::OptionResponseBox> }, { "pad", showGamePad }, { "equipment", show<boxes::EquipmentBox> }, { "item", showItem }, { "character", showCharacter }, { "abilities", showAbilities }, { "box", showBox }, { "input", show<ui::InputBox> }, { "play", show<boxes::PlayBox> }, { "king", show<boxes::KingBox> }, { "levels", showLevels }, { "rush", showRush }, { "board", showBoard }, { "entry", showEntry }, { "challenges", show<boxes::ChallengeBox> }, { "feedback", showFeedback }, { "rating", showRating }, { "statistics", showRatingStatistics }, { "eula", showAbout<0> }, { "help", showAbout<1> }, { "credits", showAbout<2> } };

/// The texts that are not wholly inside the control that shows them. Scrolled content is cut anyway.
int countStrayTexts(const display::Container& container, const display::Node* owner, const std::string& page)
{
    int strays = 0;
    for (const auto& child : container.children()) {
        if (!child->isVisible())
            continue;
        if (const auto* text = dynamic_cast<const widgets::TextRenderer*>(child.get()); text && owner) {
            const base::Rectangle inner = text->boundsIn(*owner);
            const bool isInside = inner.x >= -1 && inner.y >= -1 && inner.right() <= owner->width() + 1 && inner.bottom() <= owner->height() + 1;
            if (!isInside) {
                std::cout << page << ": \"" << text->text() << "\" leaves its control\n";
                ++strays;
            }
        } else if (const auto* inner = dynamic_cast<const display::Container*>(child.get())) {
            const bool hasSize = dynamic_cast<const widgets::Control*>(inner) && inner->width() > 0;
            strays += countStrayTexts(*inner, hasSize ? inner : owner, page);
        }
    }
    return strays;
}

} // namespace

int main(int argc, char** argv)
{
    const std::filesystem::path assets = base::programFolder() / "assets";
    const machine::Stores stores({});
    const save::LocalDataManager localData;
    const save::DefaultGameCenterManager gameCenter(profile::makeSlot);
    const profile::CharacterEquipInfo equipment(profile::LEquipmentData::current().equipment());
    save::SettingManager::CurrentManager().applyBGMVolume();
    save::SettingManager::CurrentManager().applySFXVolume();
    int strays = 0;
    for (const base::Point size : { base::Point { 480, 320 }, { 568, 320 }, { 640, 360 } }) {
        std::unique_ptr<machine::Window> window;
        std::unique_ptr<display::Painter> painter;
        if (argc > 1) {
            auto opened = machine::Window::open({ .title = "gallery", .width = int(size.x * 2), .height = int(size.y * 2) });
            if (!opened) {
                std::cerr << opened.error() << "\n";
                return 1;
            }
            window = std::move(*opened);
            painter = std::make_unique<display::GlPainter>();
        } else {
            painter = std::make_unique<display::NullPainter>();
        }
        display::Stage stage(size.x, size.y);
        stage.setTargetSize(int(size.x * 2), int(size.y * 2));
        const auto start = display::TextureAtlas::load(assets / "atlases" / "start.xml");
        const auto ui = display::TextureAtlas::load(assets / "atlases" / "ui.xml");
        const auto mapIcon = display::TextureAtlas::load(assets / "atlases" / "mapicon.xml");
        if (!start || !ui || !mapIcon) {
            std::cerr << "build the assets first\n";
            return 1;
        }
        const catalog::SubFrameResource mapIcons(*mapIcon);
        const catalog::FrameResource sprites(*ui);
        catalog::GameLook look(stage, *start, *ui, assets);
        for (const PageMaker& maker : PAGES) {
            const auto page = std::make_shared<Page>(stage);
            stage.addChildAt(page, 1);
            maker.show(*page);
            for (int frame = 0; frame < 50; ++frame) {
                machine::engine().advance(0.02);
                stage.advance(0.02);
            }
            stage.drawFrame(*painter);
            const std::string name = std::string(maker.name) + "-" + std::to_string(int(size.x));
            strays += countStrayTexts(stage, nullptr, name);
            if (argc > 1) {
                if (const auto picture = painter->readBack()) {
                    if (const auto written = base::writeFile(std::filesystem::path(argv[1]) / (name + ".png"), display::encodePicture(*picture)); !written)
                        std::cerr << written.error() << "\n";
                }
            }
            look.popUps().removeAll();
            page->removeFromParent();
        }
    }
    return strays > 0;
}
