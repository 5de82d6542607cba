#include "widgets/picker_list.h"

#include "display/stage.h"
#include "widgets/pop_ups.h"

namespace widgets {

namespace {

    /// Tells of every tap, also on what was chosen before.
    class Choices : public List {
    public:
        base::Signal<> tapped;

    protected:
        std::shared_ptr<ItemRenderer> makeRow(std::size_t index) override
        {
            auto row = List::makeRow(index);
            row->triggered.always([this] { tapped(); });
            return row;
        }
    };

} // namespace

PickerList::PickerList()
{
    const auto choices = std::make_shared<Choices>();
    list_ = choices;
    listening_.push_back(choices->changed.connect([this] {
        const auto item = list_->selectedItem();
        setLabel(item ? item->label() : "");
    }));
    listening_.push_back(choices->tapped.connect([this] {
        PopUps::current().remove(*list_);
        picked();
    }));
}

void PickerList::trigger()
{
    Button::trigger();
    list_->setWidth(stage()->width() - 2 * margin_);
    list_->setMaxHeight(stage()->height() - 2 * margin_);
    PopUps::current().add(list_);
}

} // namespace widgets
