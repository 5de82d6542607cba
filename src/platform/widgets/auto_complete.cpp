#include "widgets/auto_complete.h"

#include "base/text.h"
#include "display/stage.h"
#include "widgets/pop_ups.h"

namespace widgets {

namespace {

    constexpr double DELAY = 0.15;
    constexpr double GAP = 2;

    class Offer : public ListItem {
    public:
        explicit Offer(std::string label)
            : label_(std::move(label))
        {
        }
        std::string label() const override { return label_; }

    private:
        std::string label_;
    };

} // namespace

AutoComplete::AutoComplete()
    : list_(std::make_shared<List>())
{
    listening_.push_back(changed.connect([this] {
        if (hasFocus())
            waiting_ = tween::mainJuggler().call(DELAY, [this] { offer(); });
    }));
    listening_.push_back(focusOut.connect([this] { close(); }));
    listening_.push_back(list_->changed.connect([this] {
        const auto chosen = list_->selectedItem();
        if (!chosen)
            return;
        setText(chosen->label());
        clearFocus();
    }));
}

bool AutoComplete::isOwnTouch(const display::TouchEvent& event) const
{
    return TextInput::isOwnTouch(event) || event.touchOn(*list_);
}

void AutoComplete::onRemovedFromStage()
{
    close();
    TextInput::onRemovedFromStage();
}

void AutoComplete::close()
{
    waiting_.stop();
    list_->removeFromParent();
}

void AutoComplete::offer()
{
    const std::string typed = base::lowerCase(text());
    ListCollection::Items offers;
    for (const std::string& known : source_) {
        if (!typed.empty() && base::lowerCase(known).find(typed) != std::string::npos)
            offers.push_back(std::make_shared<Offer>(known));
    }
    if (offers.empty() || (offers.size() == 1 && offers.front()->label() == text()))
        return close(); // there is nothing to add
    list_->setDataProvider(std::make_shared<ListCollection>(std::move(offers)));

    const base::Rectangle field = boundsIn(*stage());
    const double above = field.y - GAP, below = stage()->height() - field.bottom() - GAP;
    list_->setWidth(field.width);
    list_->setMaxHeight(std::max(above, below));
    if (!list_->parent())
        PopUps::current().add(list_, Modal::no, Centered::no);
    list_->validate();
    const bool isBelow = below >= list_->height() || below >= above;
    list_->setPosition(field.x, isBelow ? field.bottom() + GAP : field.y - GAP - list_->height());
}

} // namespace widgets
