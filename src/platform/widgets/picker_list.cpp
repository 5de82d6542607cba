/*
 * Joins a button to a list that is shown as a pop-up. The list holds the selection, and the
 * button's label follows its `changed` signal. `trigger` opens the list; a tap on a row closes it
 * and emits `picked`, while a touch outside only closes it.
 */
#include "widgets/picker_list.h"

#include "display/stage.h"
#include "display/touch.h"
#include "widgets/pop_ups.h"

namespace widgets {

namespace {

    /// A list that reports each tap on a row, even on the row that is already selected.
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
    list_->styleNames().add(LIST);
    listening_.push_back(choices->changed.connect([this] { showSelected(); }));
    // Ends the watch for outside touches however the list was closed.
    listening_.push_back(choices->removedFromStage.connect([this] { touches_.disconnect(); }));
    listening_.push_back(choices->tapped.connect([this] {
        // The list is closed first, so handlers of `picked` already find it gone.
        PopUps::current().remove(*list_);
        picked();
    }));
}

void PickerList::setLabelFunction(std::function<std::string(const ListItem&)> value)
{
    labelFunction_ = std::move(value);
    showSelected();
}

void PickerList::showSelected()
{
    // Without a selection the label is empty, and the label function is not called.
    const auto item = selectedItem();
    if (item && labelFunction_)
        setLabel(labelFunction_(*item));
    else
        setLabel(item ? item->label() : "");
}

void PickerList::onRemovedFromStage()
{
    // The list lies in the layer of pop-ups, not inside the button, so it would stay behind.
    list_->removeFromParent(); // nobody could close it any more
    Button::onRemovedFromStage();
}

void PickerList::trigger()
{
    Button::trigger();
    if (!list_->dataProvider() || list_->dataProvider()->length() == 0)
        return; // there is nothing to choose
    display::Stage& stage = *this->stage();
    // The width is fixed but the height only limited, so a short list stays short. A stage 320
    // wide with a margin of 20 gives 280.
    list_->setWidth(stage.width() - 2 * margin_);
    list_->setMaxHeight(stage.height() - 2 * margin_);
    PopUps::current().add(list_);
    // Connected after `add`, because `add` first removes a list that is still open, and that
    // disconnects `touches_`.
    touches_ = stage.touched.connect([this, &stage](display::TouchEvent& event) {
        const display::Touch* began = event.touchOn(stage, display::TouchPhase::began);
        if (began && !began->target->isInside(*list_))
            PopUps::current().remove(*list_);
    });
}

} // namespace widgets
