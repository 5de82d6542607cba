#include "ui/promote_response_box.h"

#include "machine/desktop.h"
#include "text/texts.h"
#include "ui/list_item_renderer.h"

namespace ui {

PromoteResponseBox::PromoteResponseBox(const std::string& title, std::shared_ptr<DrillDownList> list, Fit fit)
    : SimpleBox({ .title = title, .content = list, .fit = fit }, {}, { answer(text::LOCALE_LABEL_VISIT, [this] { visitHandler(); }) })
    , list_(std::move(list))
{
    if (!list_->hasItemRendererFactory())
        list_->setItemRendererFactory([this] {
            auto row = std::make_shared<SimpleListItemRenderer>();
            row->setHorizontalAlign(widgets::HorizontalAlign::left);
            if (list_->snapsToPages())
                row->setSize(list_->width(), list_->height());
            return row;
        });
    addRefreshList(*list_);
}

void PromoteResponseBox::templateInitializeHandler()
{
    SimpleBox::templateInitializeHandler();
    if (list_->snapsToPages())
        list_->setPageSize(list_->width(), list_->height());
}

void PromoteResponseBox::visitHandler()
{
    const auto page = static_cast<std::size_t>(std::max(0, list_->horizontalPageIndex()));
    if (!list_->dataProvider() || page >= list_->dataProvider()->length())
        return;
    const auto* game = dynamic_cast<const SimpleListItemData*>(list_->dataProvider()->itemAt(page).get());
    if (const auto* address = game ? std::any_cast<std::string>(&game->storage()) : nullptr)
        machine::openExternal(*address);
}

} // namespace ui
