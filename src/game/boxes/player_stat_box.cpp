#include "boxes/player_stat_box.h"

#include "catalog/vantor_theme.h"
#include "ui/gui_factories.h"

namespace boxes {

using catalog::VantorTheme;

namespace {

    using Kind = profile::BaseEquipment::Kind;
    const layout::AreaNames ITEM_ROWS { "row1", "row2", "row3", "row4" };

    std::shared_ptr<widgets::Button> pageButton()
    {
        return ui::createGUIToggleButton({ .label = "Abilities", .selectedLabel = "Statistic", .style = { VantorTheme::SECONDARY_SKIN } });
    }

} // namespace

PlayerStatResponseBox::PlayerStatResponseBox()
    : GameResponseBox(
        { .rows = { "header", "row1", "row2", "row3", "row4", "GAP" }, .rowHeight = 18, .totalPadding = 50, .verticalGap = 3 },
        ui::createGUIButton({ .label = text::LOCALE_LABEL_DONE, .style = { VantorTheme::SECONDARY_SKIN } }), pageButton())
    , visual_(VisualCharacterEquipInfo::Mode::plain, VantorTheme::TXT_GAME_COUNTER_RIGHT)
    , figure_(VisualCharacterEquipInfo::makeFigure())
    , page1_(std::make_shared<display::Container>())
    , page2_(std::make_shared<display::Container>())
{
}

void PlayerStatResponseBox::initialize()
{
    GameResponseBox::initialize();
    addChild(page1_);
    addChild(page2_);
    page2_->setVisible(false);
    buildStatistics();
    buildAbilities();
    addBanner("CHARACTER INFO.", 0.2, 0.8);
}

void PlayerStatResponseBox::buildStatistics()
{
    const auto add = [this](const std::shared_ptr<display::Node>& node, const std::string& row, double hFrom, double hTo) {
        grid().setRectTo(*node, { row }, grid().getPaddingWithPercent({ row }, hFrom, hTo));
        page1_->addChild(node);
    };
    const auto panel = greyPanel();
    grid().setRectTo(*panel, { "header", "GAP" }, layout::Insets { -5, -5, -5, 0 });
    page1_->addChild(panel);
    add(ui::createGUIRenderer("Set Name:", VantorTheme::YELLOW_TEXT), "header", 0.02, 0.4);
    add(ui::createGUIRenderer("Attributes:", VantorTheme::YELLOW_TEXT), "header", 0.665, 0.98);
    const Kind order[] = { Kind::weapon, Kind::armor, Kind::helmet, Kind::shield };
    for (std::size_t i = 0; i < ITEM_ROWS.size(); ++i) {
        add(visual_.of(order[i]).icon, ITEM_ROWS[i], 0.02, 0.08);
        add(visual_.of(order[i]).name, ITEM_ROWS[i], 0.1, 0.32);
        add(visual_.stats()[i].label, ITEM_ROWS[i], 0.665, 0.98);
        add(visual_.stats()[i].value, ITEM_ROWS[i], 0.665, 0.98);
    }
    const base::Rectangle middle = grid().getRect(ITEM_ROWS);
    figureScale_ = middle.height / 85;
    figure_->setPosition(middle.x + middle.width * 0.46, middle.bottom());
    page1_->addChild(figure_);
}

void PlayerStatResponseBox::buildAbilities()
{
    constexpr double SIZE = 30; // three below each other
    constexpr double STEP = SIZE + 3;
    constexpr std::size_t ICONS_IN_COLUMN = 3;
    constexpr double GAP = 4;
    const base::Rectangle room = grid().getRect({ "header", "GAP" }, layout::Insets { -5, 0, -5, 0 });
    const double column = (room.width + GAP) / 10;
    const auto addPanel = [&](const char* title, double fromColumn, double toColumn) {
        const auto panel = greyPanel();
        panel->setPosition(room.x + fromColumn * column, room.y - 5);
        panel->setWidth((toColumn - fromColumn) * column - GAP);
        panel->setHeight(room.height + 5);
        page2_->addChild(panel);
        const auto text = ui::createGUIRenderer(title, VantorTheme::YELLOW_TEXT);
        text->setPosition(room.x + fromColumn * column + 8, room.y);
        page2_->addChild(text);
    };
    const auto addIcons = [&](const std::vector<std::shared_ptr<widgets::ImageLoader>>& icons, double atColumn) {
        for (std::size_t i = 0; i < icons.size(); ++i) {
            icons[i]->setPosition(room.x + atColumn * column + static_cast<double>(i / ICONS_IN_COLUMN) * STEP,
                room.y + 20 + static_cast<double>(i % ICONS_IN_COLUMN) * STEP);
            icons[i]->setSize(SIZE, SIZE);
            page2_->addChild(icons[i]);
        }
    };
    addPanel("Immunities:", 0, 3);
    addPanel("Abilities:", 3, 10);
    addIcons(visual_.of(Kind::helmet).effects, 0.4);
    addIcons(visual_.of(Kind::armor).effects, 3.2);
    addIcons(visual_.of(Kind::weapon).effects, 5.1);
    addIcons(visual_.of(Kind::shield).effects, 7.9);
    addIcons({ visual_.lossWeight() }, 8.9);
    visual_.imgQuestion()->setPosition(room.x + 8.9 * column, room.y + 20 + STEP);
    page2_->addChild(visual_.imgQuestion());
}

void PlayerStatResponseBox::compare(const profile::BaseSet& worn)
{
    VisualCharacterEquipInfo::dress(*figure_, worn, figureScale_);
    visual_.refreshWith(worn);
}

void PlayerStatResponseBox::onAnswer(widgets::Button& button)
{
    if (&button == btnRight())
        return GameResponseBox::onAnswer(button);
    for (const auto& page : { page1_, page2_ })
        page->setVisible(!page->isVisible());
    if (page2_->isVisible())
        visual_.explainFirst();
    else
        visual_.closeMsg();
}

void PlayerStatResponseBox::close()
{
    visual_.closeMsg();
    GameResponseBox::close();
}

} // namespace boxes
