#include "ui/announcements.h"

#include "widgets/pop_ups.h"

#include <utility>

namespace ui {

void Announcements::add(Show show)
{
    if (Announcements* current = base::Current<Announcements>::find())
        current->waiting_.push_back(std::move(show));
    else
        show();
}

void Announcements::answer(Show show)
{
    if (widgets::PopUps::current().hasModal())
        show();
    else
        add(std::move(show));
}

Announcements::Player Announcements::player()
{
    const Announcements* current = base::Current<Announcements>::find();
    return current ? current->player_ : Player::free;
}

void Announcements::setPlayer(Player value)
{
    Announcements* current = base::Current<Announcements>::find();
    if (!current)
        return;
    current->player_ = value;
    if (value != Player::free || current->waiting_.empty())
        return;
    const Show show = std::move(current->waiting_.front());
    current->waiting_.pop_front();
    show();
}

} // namespace ui
