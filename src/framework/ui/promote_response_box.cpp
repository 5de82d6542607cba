#include "ui/promote_response_box.h"

#include "machine/desktop.h"
#include "text/texts.h"
#include "ui/list_item_renderer.h"

namespace ui {

ContentBox::Setting PromoteResponseBox::around(const std::shared_ptr<DrillDownList>& list, Setting setting)
{
    setting.content = list;
    return setting;
}

PromoteResponseBox::PromoteResponseBox(std::shared_ptr<DrillDownList> list, Setting setting, const std::string& backLabel)
    : SimpleBox(around(list, std::move(setting)), backLabel,
        { answer(
            text::LOCALE_LABEL_VISIT, [this] { machine::openExternal(address()); }, ResponseData::RIGHT_RESPONSE_STYLE) })
    , list_(std::move(list))
{
    if (!list_->hasItemRendererFactory())
        list_->setItemRendererFactory([&list = *list_] { // the list may outlive this box
            auto row = std::make_shared<SimpleListItemRenderer>();
            row->setHorizontalAlign(widgets::HorizontalAlign::left);
            if (list.snapsToPages())
                row->setSize(list.width(), list.height());
            return row;
        });
    addRefreshList(*list_);
    turning_ = list_->scrolled.connect([this] { invalidate(); });
}

void PromoteResponseBox::templateInitializeHandler()
{
    SimpleBox::templateInitializeHandler();
    if (list_->snapsToPages())
        list_->setPageSize(list_->width(), list_->height());
}

void PromoteResponseBox::refresh()
{
    SimpleBox::refresh();
    if (widgets::Button* go = frame().respRight()) {
        go->setEnabled(machine::isWebAddress(address()));
        go->setDisabledLabel(go->label());
    }
}

/// The web address of the entry that is shown; empty if it has none.
std::string PromoteResponseBox::address() const
{
    const auto page = static_cast<std::size_t>(std::max(0, list_->horizontalPageIndex()));
    if (!list_->dataProvider() || page >= list_->dataProvider()->length())
        return {};
    const auto* game = dynamic_cast<const SimpleListItemData*>(list_->dataProvider()->itemAt(page).get());
    const auto* address = game ? std::any_cast<std::string>(&game->storage()) : nullptr;
    return address ? *address : "";
}

} // namespace ui
