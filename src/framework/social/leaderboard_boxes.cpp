#include "social/leaderboard_boxes.h"

#include "online/mini_flags.h"
#include "social/player_entry.h"
#include "text/fonts_manager.h"
#include "text/locale_manager.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"
#include "ui/list_item_renderer.h"

namespace social {

using base::Border;
using text::FontsManager;
using ui::DefaultTheme;
using ui::SimpleListItemRenderer;

namespace {

    constexpr double ROW_PADDING = 12;
    constexpr double SCORE_WIDTH = 100;
    constexpr double SCROLL_BAR_WIDTH = 15;

    /// A row with a picture after its label: a mark for a new entry, or a crown for the first three places. The entry keeps
    /// the picture for the next row that shows it.
    class BoardRow : public SimpleListItemRenderer {
    protected:
        void commitData() override
        {
            SimpleListItemRenderer::commitData();
            for (const auto& sticker : stickers) {
                if (sticker->parent() == this) // otherwise another row shows it now
                    removeChild(*sticker);
            }
            stickers.clear();
            if (const auto sticker = stickerOf(dynamic_cast<ui::LeaderboardListItemData*>(entry()))) {
                addChild(sticker);
                stickers.push_back(sticker);
            }
        }
        void refresh() override
        {
            SimpleListItemRenderer::refresh();
            const widgets::TextRenderer* label = labelRenderer();
            for (const auto& sticker : stickers) {
                sticker->setVisible(label != nullptr);
                if (label)
                    sticker->setPosition(label->x() + label->width(), (height() - sticker->height()) / 2);
            }
        }

    private:
        using Sticker = std::shared_ptr<display::Node>;

        static Sticker stickerOf(ui::LeaderboardListItemData* entry)
        {
            if (!entry)
                return nullptr;
            if (const auto* kept = std::any_cast<Sticker>(&entry->storage()))
                return *kept;
            static constexpr const char* CROWNS[] = { "crownGold", "crownSilver", "crownBronze" };
            const int place = entry->ranking();
            if (!entry->isNew() && (place < 0 || place > 2))
                return nullptr;
            const auto picture = ui::createImage(DefaultTheme::current().texture(entry->isNew() ? "new" : CROWNS[place]), 0.75);
            if (!entry->isNew())
                picture->setPivot({ -10, 6 });
            entry->setStorage(Sticker(picture));
            return picture;
        }
    };

} // namespace

LeaderboardBox::LeaderboardBox(
    std::shared_ptr<const Leaderboard::Rows> rows, const ui::DefaultTemplate* prototype, std::optional<layout::GUIDesigner> designer)
    : ContentBox({ .title = text::LOCALE_TITLE_LEADERBOARD,
        .content = std::make_shared<widgets::List>(),
        .prototype = prototype,
        .designer = std::move(designer) })
    , rows_(std::move(rows))
{
    frame()
        .setTitle(text::LOCALE_TITLE_LEADERBOARD, 75, layout::Insets { 0, -37.5, 0, 37.5 })
        .setContentResize(layout::Insets { 0, -12, 0, 0 })
        .setResponses({ leftResponse(text::LOCALE_LABEL_BACK) });
    list().styleNames().add(DefaultTheme::TRANSPARENT_SKIN);
    list().setSelectable(false);
    list().setScrollBars(widgets::Scroller::Bars::fixed);
    list().setPadding({ 0, SCROLL_BAR_WIDTH, 0, 0 });
    list().setItemRendererFactory([this] { return makeRow(); });
    addRefreshList(list());
}

std::shared_ptr<widgets::ItemRenderer> LeaderboardBox::makeRow() const
{
    auto row = std::make_shared<BoardRow>();
    row->styleNames().add(DefaultTheme::TRANSPARENT_SKIN);
    row->setHorizontalAlign(widgets::HorizontalAlign::left);
    row->setIconPosition(widgets::IconPosition::leftBaseline);
    row->setAccessoryPosition(widgets::ItemRenderer::AccessoryPosition::right);
    row->setAccessorySize(SCORE_WIDTH);
    row->setPadding({ 0, ROW_PADDING, 0, ROW_PADDING });
    row->setHeight(irHeight_);
    row->setTouchable(false);
    return row;
}

bool LeaderboardBox::show(widgets::Modal modal, widgets::PopUps::OverlayFactory overlay)
{
    list().setDataProvider(std::make_shared<widgets::ListCollection>(widgets::ListCollection::Items(rows_->begin(), rows_->end())));
    const bool isShown = ContentBox::show(modal, std::move(overlay)); // now the list has its height
    list().scrollTo({});
    if (const int row = std::exchange(scrollToOnShow_, -1); row >= 0)
        list().scrollToIndex(static_cast<std::size_t>(row), 1.5);
    return isShown;
}

void LeaderboardBox::templateInitializeHandler()
{
    const std::string content = layout::Highlight::CONTENT;
    addChildWithResize(std::static_pointer_cast<widgets::List>(list().shared_from_this()), { content }, layout::Insets { 0, irHeight_ + 5, 0, 0 });
    const auto heading = [&](const char* text, const char* style, std::uint32_t side) {
        frame().addChildWithAlign(ui::createGUIRenderer(text, style), { content }, Border::TOP | side,
            layout::Insets { ROW_PADDING, 0, ROW_PADDING + SCROLL_BAR_WIDTH, 0 });
    };
    heading(text::LOCALE_LABEL_NAME, FontsManager::NORMAL_TEXT_FORMAT_LEFT, Border::LEFT);
    heading("Time (in sec)", FontsManager::NORMAL_TEXT_FORMAT_RIGHT, Border::RIGHT);
}

LeaderboardSubmitResponseBox::LeaderboardSubmitResponseBox(Setting setting)
    : BaseResponseBox(setting.prototype, setting.designer ? std::move(setting.designer) : layout::GUIDesigner::createCenterGUI(350, 200))
    , playerName_(std::move(setting.playerName))
    , regionKey_(std::move(setting.regionKey))
    , inputName_(std::make_shared<widgets::TextInput>())
    , inputCountry_(std::make_shared<widgets::AutoComplete>())
{
    frame()
        .setTitle(setting.title)
        .setResponses({ leftResponse(text::LOCALE_LABEL_BACK),
            rightResponse(text::LOCALE_LABEL_SUBMIT) });
    inputName_->setMaxChars(setting.maxChars);
    inputName_->setRestrict("a-zA-Z0-9 _+-/!?[]<>*()=");
    inputName_->setPrompt(playerName_.empty() ? text::convertLanguage(text::LOCALE_PROMPT_MAX_10_CHARS) : playerName_);
    inputName_->setEnabled(playerName_.empty());
    inputCountry_->setSource(online::MiniFlags::REGION_NAMES());
    inputCountry_->setPrompt(online::MiniFlags::getRegionFrom(regionKey_));
    inputCountry_->setEnabled(regionKey_.empty());

    widgets::List& offers = inputCountry_->list();
    offers.setPadding(15);
    offers.setScrollBars(widgets::Scroller::Bars::fixed);
    offers.setItemRendererFactory([] {
        auto row = std::make_shared<widgets::ItemRenderer>();
        row->styleNames() = { DefaultTheme::TRANSPARENT_SKIN, FontsManager::DEFAULT_DESCRIPTIVE_TEXT_LEFT_FORMAT };
        row->setHorizontalAlign(widgets::HorizontalAlign::left);
        row->setHeight(23);
        row->setStateSkins({ .selectedByDefault = 0x6A5CB8u }); // the suggestion that Enter accepts
        return row;
    });
}

void LeaderboardSubmitResponseBox::templateInitializeHandler()
{
    const auto row = [](const std::string& cell) {
        return layout::Row { 50, { { layout::GUIDesigner::SPACE }, { cell + "Label", 80 }, { cell, 200 }, { layout::GUIDesigner::SPACE } } };
    };
    frame().designer().buildStructure({ {}, row("name"), row("country"), {} }, { layout::Highlight::CONTENT });
    const auto add = [this](const char* label, const std::string& cell, const std::shared_ptr<widgets::TextInput>& input) {
        const auto name = ui::createGUIRenderer(text::convertLanguage(label) + ":");
        constexpr double GAP = 5;
        name->fitWidth(frame().designer().getRect({ cell + "Label" }).width - GAP);
        frame().addChildWithAlign(name, { cell + "Label" }, Border::MIDDLE_LEFT);
        input->setWidth(frame().designer().getRect({ "name" }).width);
        frame().addChildWithAlign(input, { cell }, Border::MIDDLE_LEFT);
    };
    add(text::LOCALE_LABEL_NAME, "name", inputName_);
    add(text::LOCALE_LABEL_REGION, "country", inputCountry_);
}

void LeaderboardSubmitResponseBox::rightButtonTriggerHandler()
{
    if (inputName_->isEnabled()) {
        const std::string text = inputName_->text();
        const std::size_t begin = text.find_first_not_of(' ');
        playerName_ = begin == std::string::npos ? "" : text.substr(begin, text.find_last_not_of(' ') + 1 - begin);
    }
    if (inputCountry_->isEnabled())
        regionKey_ = online::MiniFlags::getKeyFrom(inputCountry_->text());
    if (playerName_.empty())
        ui::askToFill(inputName_, "Please input your name first.");
    else if (regionKey_.empty())
        ui::askToFill(inputCountry_, "Please choose an appropriate region.");
    else
        BaseResponseBox::rightButtonTriggerHandler();
}

} // namespace social
