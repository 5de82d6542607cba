#include "boxes/rush_box.h"

#include "boxes/level_tables.h"
#include "catalog/frame_resource.h"
#include "catalog/vantor_theme.h"
#include "profile/best_times.h"
#include "profile/level_list_item_data.h"
#include "rules/game_start.h"
#include "social/leaderboard.h"
#include "ui/gui_factories.h"
#include "ui/list_item_renderer.h"

namespace boxes {

using catalog::VantorTheme;
using display::Property;
using profile::LevelListItemData;

namespace {

    int lastIndex = 0;

    /// A level with its icon, kept for the row.
    std::shared_ptr<LevelListItemData> makeEntry(const LevelEntry& level)
    {
        const std::string label = std::string("Level ") + level.label + "\nPersonal Best: " + profile::getLocalBestTimeInString(level.key);
        auto entry = std::make_shared<LevelListItemData>(profile::LLevelSlot::current(), level.key, nullptr, label);
        entry->setStorage(level.icon);
        return entry;
    }

    std::shared_ptr<widgets::Button> pageButton(const char* picture)
    {
        const auto icon = ui::createImage(VantorTheme::currentTheme().texture(picture), 0.6);
        icon->setColor(0xFFD200);
        return ui::createGUIButton({ .icon = icon, .style = { VantorTheme::TRANSPARENT_SKIN } });
    }

} // namespace

RushBox::RushBox()
    : BaseResponseBox(nullptr, layout::GUIDesigner::createCenterGUI(350, 250))
    , list_(std::make_shared<ui::DrillDownList>(pageButton("prev_top"), pageButton("next_bottom"), 100, 50))
    , flash_(std::make_shared<motion::EffectJuggler>(
          0.75, std::vector<motion::EffectJuggler::Values> { { { Property::alpha, 0 } }, { { Property::alpha, 0.4 } } }))
{
    frame()
        .setTitle("Rush Mode")
        .setResponses({ ui::answer(text::LOCALE_LABEL_BACK, [this] { leftButtonTriggerHandler(); }),
            ui::answer(text::LOCALE_LABEL_START, [this] { rightButtonTriggerHandler(); }) });
    flash_->setFirstValueDefault(true);
    flash_->onPurgeFunc = [](display::Node& skin) { skin.setAlpha(0); };
    onRemoveFunc = [this] {
        const auto* level = dynamic_cast<const LevelListItemData*>(list_->selectedItem().get());
        if (level && isRightButtonTriggered())
            rules::gameStarts()({ level->key(), rules::GameStart::Mode::rush });
    };
}

void RushBox::templateInitializeHandler()
{
    frame().juggler().add(*flash_);
    list_->styleNames().add(VantorTheme::TRANSPARENT_SKIN);
    list_->setStyle(widgets::Direction::vertical);
    list_->setScrollBars(widgets::Scroller::Bars::fixed);
    list_->setAutoIconPosition(true);
    list_->setIconOffset(0, 8); // between the buttons below it
    list_->setItemRendererFactory([this] { return makeRow(); });
    choosing_ = list_->changed.connect([this] { lastIndex = std::max(list_->selectedIndex(), 0); });
    addChildWithResize(list_, { layout::Highlight::CONTENT }, layout::Insets { 0, -20, 0, 0 });
    fillList();
}

void RushBox::onAddedToStage()
{
    BaseResponseBox::onAddedToStage();
    if (list_->stage())
        fillList(); // the player may have come further since
}

void RushBox::fillList()
{
    widgets::ListCollection::Items items;
    for (const LevelEntry& level : levelTable().levels) {
        if (!profile::LLevelSlot::current().getIsCompleted(level.key))
            continue;
        const auto entry = makeEntry(level);
        entry->setAccessoryFactory([name = profile::getLeaderboardNameFromKey(level.key)] {
            const auto* board = social::Leaderboard::getLeaderboard(name);
            const int place = board ? board->bestScoreIndex() : -1;
            const auto button = ui::createGUIButton({ .label = place < 0 ? "Unranked" : "Top " + std::to_string(place + 1),
                .style = { VantorTheme::PRIMARY_SKIN },
                .triggeredFunc = [name] {
                    if (auto* board = social::Leaderboard::getLeaderboard(name))
                        board->showBestScore();
                } });
            if (!board || !board->isAvailable())
                ui::switchOff(*button);
            return button;
        });
        items.push_back(entry);
    }
    const int last = std::min(lastIndex, static_cast<int>(items.size()) - 1);
    list_->setDataProvider(std::make_shared<widgets::ListCollection>(std::move(items)));
    list_->setSelectedIndex(last);
    if (last >= 0)
        list_->scrollToIndex(static_cast<std::size_t>(last), 0.5);
}

std::shared_ptr<widgets::ItemRenderer> RushBox::makeRow() const
{
    auto row = std::make_shared<ui::SimpleListItemRenderer>(ui::SimpleListItemRenderer::BubbleTrigger::yes);
    row->styleNames() = { VantorTheme::PRIMARY_SKIN, VantorTheme::FULL_ALPHA_SKIN };
    row->setHorizontalAlign(widgets::HorizontalAlign::left);
    row->setAccessoryPosition(widgets::ItemRenderer::AccessoryPosition::right);
    row->setAccessorySize(90, 40);
    row->setAccessoryOffset(-5, 0); // beside the scroll bar
    row->setSelectedSkinAnimator(flash_);
    row->setOnCommitData([](ui::SimpleListItemRenderer& row) {
        if (const auto* icon = std::any_cast<catalog::MapIcon>(&row.entry()->storage())) {
            const auto texture = catalog::SubFrameResource::texture(*icon);
            row.setDefaultIcon(ui::createImage(texture, 0.4));
            const auto chosen = std::make_shared<display::Container>(); // its skin only flashes
            chosen->addChild(ui::createImage(texture, 0.4));
            chosen->addChild(ui::createImage(catalog::SubFrameResource::texture("selectIcon"), 0.5));
            row.setSelectedIcon(chosen);
        }
    });
    return row;
}

} // namespace boxes
