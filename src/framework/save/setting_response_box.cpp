#include "save/setting_response_box.h"

#include "base/text.h"
#include "save/setting_list_item_renderer.h"
#include "save/setting_manager.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

namespace save {

namespace {

    constexpr const char* LOCALE_ALERT_MESSAGE_ON_SAVE_SETTINGS = "New settings saved.";
    constexpr const char* LOCALE_ALERT_MESSAGE_ON_UNSAVE_EXIT = "Save new settings before back?";

    std::shared_ptr<widgets::List> makeList(const BaseSettingResponseBox::Setting& setting, BaseSettingResponseBox::RowFactory makeRow)
    {
        auto list = std::make_shared<widgets::List>();
        list->styleNames() = setting.listStyle;
        list->setSelectable(false);
        list->setItemRendererFactory(std::move(makeRow));
        if (!std::isnan(setting.contentSize.x))
            list->setWidth(setting.contentSize.x);
        if (!std::isnan(setting.contentSize.y))
            list->setHeight(setting.contentSize.y);
        list->setDataProvider(std::make_shared<widgets::ListCollection>(setting.rows));
        return list;
    }

} // namespace

BaseSettingResponseBox::BaseSettingResponseBox(const Setting& setting)
    : ContentBox({ .title = setting.title,
        .content = makeList(setting, defaultItemRendererFactory),
        .fit = setting.fit,
        .prototype = setting.prototype,
        .designer = setting.designer })
{
    frame().setResponses({
        leftResponse(base::textOr(setting.leftResponseLabel, text::LOCALE_LABEL_DONT_SAVE)),
        rightResponse(base::textOr(setting.rightResponseLabel, text::LOCALE_LABEL_SAVE)),
    });
}

std::shared_ptr<widgets::ItemRenderer> BaseSettingResponseBox::defaultItemRendererFactory()
{
    using Theme = ui::DefaultTheme;
    auto row = std::make_shared<SettingListItemRenderer>();
    row->styleNames() = { Theme::IS_SCALED, Theme::TRANSPARENT_SKIN, Theme::HALF_ALPHA_SKIN };
    row->setAccessorySize(100);
    row->setAccessoryOffset(-10, 0);
    row->setHorizontalAlign(widgets::HorizontalAlign::left);
    row->setPadding(2);
    row->setAutoScaleIcon(true);
    return row;
}

void BaseSettingResponseBox::closeWithSave()
{
    SettingManager::saveSettings(*list().dataProvider());
    ContentBox::rightButtonTriggerHandler();
    ui::createAlertWithBack(LOCALE_ALERT_MESSAGE_ON_SAVE_SETTINGS, text::LOCALE_TITLE_COMPLETED);
}

void BaseSettingResponseBox::closeWithoutSave()
{
    ContentBox::leftButtonTriggerHandler();
}

void BaseSettingResponseBox::rightButtonTriggerHandler()
{
    closeWithSave();
}

void BaseSettingResponseBox::leftButtonTriggerHandler()
{
    if (!SettingManager::hasUnsaveSettings(*list().dataProvider()))
        return closeWithoutSave();
    ui::createAlert(LOCALE_ALERT_MESSAGE_ON_UNSAVE_EXIT, text::LOCALE_ALERT_TITLE_WARNING,
        { { text::LOCALE_LABEL_SAVE, [this] { closeWithSave(); } }, { text::LOCALE_LABEL_NO, [this] { closeWithoutSave(); } } });
}

} // namespace save
