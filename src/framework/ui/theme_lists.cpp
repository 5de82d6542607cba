#include "ui/default_theme.h"

#include "ui/gui_factories.h"
#include "widgets/grouped_list.h"
#include "widgets/list.h"

namespace ui {

using widgets::ButtonState;
using widgets::ItemRenderer;
using widgets::List;

void DefaultTheme::baseItemRendererInitializer(ItemRenderer& row)
{
    row.setPadding(chosen(row.padding(), { scaled(11), scaled(16), scaled(11), scaled(16) }));
    if (row.gap() == 0)
        row.setGap(scaled(10));
    if (std::isnan(row.accessoryGap()))
        row.setAccessoryGap(std::numeric_limits<double>::infinity());
    displayObjectInitializer(row);
}

void DefaultTheme::addRowStyles()
{
    struct Look {
        widgets::Skin up;
        widgets::Skin selected;
        widgets::Skin down;
        widgets::Skin disabled;
    };
    const auto setLook = [this](ItemRenderer& row, const Look& look) {
        setSkins(row,
            { look.up, look.selected,
                { { { ButtonState::down, false }, look.down }, { { ButtonState::disabled, false }, look.disabled } } },
            88);
    };
    const auto standardLook = [this] {
        return Look { skin("background/background-up", LIST_ITEM_SCALE9_GRID), skin("background/background-down", LIST_ITEM_SCALE9_GRID),
            skin("background/background-plain-down-skin", LIST_ITEM_PLAIN_SCALE9_GRID),
            skin("background/background-plain-disabled-up", LIST_ITEM_PLAIN_SCALE9_GRID) };
    };
    const auto plain = [this, setLook](ItemRenderer& row) {
        const widgets::Skin selected = skin("background/background-plain-selected-skin", LIST_ITEM_PLAIN_SCALE9_GRID);
        setLook(row,
            { skin("background/background-plain-up-skin", LIST_ITEM_PLAIN_SCALE9_GRID), selected, selected,
                skin("background/background-plain-down-skin", LIST_ITEM_PLAIN_SCALE9_GRID) });
        baseItemRendererInitializer(row);
    };
    add<ItemRenderer>("", [this, setLook, standardLook](ItemRenderer& row) {
        setLook(row, standardLook());
        baseItemRendererInitializer(row);
    });
    add<ItemRenderer>(PRIMARY_SKIN, plain);
    add<ItemRenderer>(SECONDARY_SKIN, plain);
    add<ItemRenderer>(TRANSPARENT_SKIN, [this](ItemRenderer& row) {
        row.setDefaultSkin(createQuad(0, 0));
        baseItemRendererInitializer(row);
    });
    add<ItemRenderer>(SEPARATED_LINE_ITEM_RENDERER, [this, setLook, standardLook](ItemRenderer& row) {
        setLook(row, standardLook());
        row.setHorizontalAlign(widgets::HorizontalAlign::left);
        row.setIconPosition(widgets::IconPosition::left);
        row.setPadding(chosen(row.padding(), { 10, 20, 10, 20 }));
        baseItemRendererInitializer(row);
    });
}

void DefaultTheme::addListStyles()
{
    add<List>("", [this](List& list) {
        displayObjectInitializer(list);
        const auto background = createGUIBackground();
        background->setAlpha(settings_.listBackgroundAlpha);
        if (list.styleNames().contains(HALF_ALPHA_SKIN))
            background->setAlpha(0.5);
        else if (list.styleNames().contains(FULL_ALPHA_SKIN))
            background->setAlpha(0);
        list.setBackgroundSkin(background);
    });
    add<List>(TRANSPARENT_SKIN, [this](List& list) { displayObjectInitializer(list); });

    const auto grouped = [this](widgets::GroupedList& list) {
        const auto background = createGUIBackground();
        background->setAlpha(settings_.groupedListBackgroundAlpha);
        list.setBackgroundSkin(background);
        displayObjectInitializer(list);
    };
    add<widgets::GroupedList>("", grouped);
    add<widgets::GroupedList>(TRANSPARENT_SKIN, [this](widgets::GroupedList& list) { displayObjectInitializer(list); });
    add<widgets::GroupHeader>("", [this](widgets::GroupHeader& header) {
        header.setDefaultSkin(createQuad(settings_.listHeaderBackgroundColor));
        header.setPadding({ scaled(6), scaled(24), scaled(6), scaled(24) });
        header.setMinSize(scaled(44), scaled(44));
        header.setHorizontalAlign(widgets::HorizontalAlign::left);
        displayObjectInitializer(header);
    });
}

} // namespace ui
