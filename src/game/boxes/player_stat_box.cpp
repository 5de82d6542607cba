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

PlayerStatResponseBox::PlayerStatResponseBox(Worn worn)
    : GameResponseBox(
        { .rows = { "header", "row1", "row2", "row3", "row4", "GAP" }, .rowHeight = 18, .totalPadding = 50, .verticalGap = 3 },
        ui::createGUIButton({ .label = text::LOCALE_LABEL_DONE, .style = { VantorTheme::SECONDARY_SKIN } }), pageButton())
    , worn_(std::move(worn))
    , visual_(VisualCharacterEquipInfo::Mode::plain, VantorTheme::TXT_GAME_COUNTER_RIGHT)
    , figure_(std::make_shared<Figure>())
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
        assistance().addChildWithPercent(*page1_, { row }, node, hFrom, hTo);
    };
    assistance().addChild(*page1_, { "header", "GAP" }, greyPanel(), layout::Insets { -5, -5, -5, 0 });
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
    figure_->setSize(middle.height / 100);
    figure_->setPosition(middle.x + middle.width * 0.46, middle.bottom());
    page1_->addChild(figure_);
}

/// Lays out ten equal columns: three for the knight's immunities, the others for his abilities.
void PlayerStatResponseBox::buildAbilities()
{
    constexpr double SIZE = 30; // small enough for three icons in a column
    layout::GUIDesigner columns(grid().getRect({ "header", "GAP" }, layout::Insets { -5, -5, -9, 0 }));
    columns.splitHorizontal("column", 10, layout::SHARE, 0);
    const auto column = [](int number) { return "column_" + std::to_string(number); };
    const auto addPanel = [&](const char* title, int from, int to) {
        const layout::AreaNames area { column(from), column(to) };
        columns.place(page2_->addChild(greyPanel()), area, layout::Insets { 0, 0, 4, 0 });
        columns.place(page2_->addChild(ui::createGUIRenderer(title, VantorTheme::YELLOW_TEXT)), area, layout::Insets { 8, 5, 0, 0 });
    };
    const auto addIcons = [&](const std::vector<std::shared_ptr<widgets::Control>>& icons, int from, int to) {
        constexpr std::size_t ICONS_IN_COLUMN = 3;
        const auto group = VisualCharacterEquipInfo::makeGroup(icons, ICONS_IN_COLUMN, widgets::VerticalAlign::top, SIZE);
        columns.place(page2_->addChild(group), { column(from), column(to) }, layout::Insets { 4, 25, 0, 0 });
    };
    const auto effectsOf = [this](Kind kind) {
        const auto& effects = visual_.of(kind).effects;
        return std::vector<std::shared_ptr<widgets::Control>>(effects.begin(), effects.end());
    };
    addPanel("Immunities:", 0, 2);
    addPanel("Abilities:", 3, 9);
    addIcons(effectsOf(Kind::helmet), 0, 2);
    addIcons(effectsOf(Kind::armor), 3, 4);
    addIcons(effectsOf(Kind::weapon), 5, 7);
    addIcons(effectsOf(Kind::shield), 8, 8);
    addIcons({ visual_.imgQuestion(), visual_.lossWeight() }, 9, 9);
}

void PlayerStatResponseBox::compare()
{
    const profile::BaseSet* const worn = worn_();
    if (!worn)
        return close();
    figure_->dress(*worn);
    visual_.refreshWith(*worn);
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
