#include "widgets/picker_list.h"

#include "display/stage.h"
#include "widgets/pop_ups.h"

namespace widgets {

PickerList::PickerList()
    : list_(std::make_shared<List>())
    , picking_(list_->changed.connect([this] {
        const auto item = list_->selectedItem();
        setLabel(item ? item->label() : "");
        PopUps::current().remove(*list_);
        picked();
    }))
{
}

void PickerList::trigger()
{
    Button::trigger();
    list_->setWidth(stage()->width() - 2 * margin_);
    list_->setMaxHeight(stage()->height() - 2 * margin_);
    PopUps::current().add(list_);
}

} // namespace widgets
