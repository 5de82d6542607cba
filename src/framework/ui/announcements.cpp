#include "ui/announcements.h"

#include <utility>

namespace ui {

namespace {

    Announcements* current = nullptr;

} // namespace

Announcements::Announcements()
    : previous_(std::exchange(current, this))
{
}

Announcements::~Announcements()
{
    current = previous_;
}

void Announcements::add(Show show)
{
    if (current)
        current->waiting_.push_back(std::move(show));
    else
        show();
}

Announcements::Player Announcements::player()
{
    return current ? current->player_ : Player::free;
}

void Announcements::setPlayer(Player value)
{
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
