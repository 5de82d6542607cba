#include "machine/game_pads.h"

#include <algorithm>

namespace machine {

const GamePad* GamePads::find(const std::string& id) const
{
    const auto found = std::ranges::find(pads_, id, &GamePad::id);
    return found == pads_.end() ? nullptr : &*found;
}

std::string GamePads::add(const std::string& kind, const std::string& name, GamePad::Table table)
{
    // The player's settings for a pad are stored under its id. They depend on how the controls are numbered, so a pad with
    // `Table::unknown` gets another id.
    const std::string numbers = table == GamePad::Table::unknown ? "-own-" : "-";
    std::string id;
    for (int twin = 1; id.empty() || find(id); ++twin)
        id = kind + numbers + std::to_string(twin);
    pads_.push_back({ id, name, table, {} });
    deviceAdded(GamePad(pads_.back())); // a copy: a listener may change the list
    return id;
}

void GamePads::remove(const std::string& id)
{
    release(id);
    const auto found = std::ranges::find(pads_, id, &GamePad::id);
    if (found == pads_.end())
        return;
    const GamePad gone = std::move(*found);
    pads_.erase(found);
    deviceRemoved(gone);
}

void GamePads::move(const std::string& id, const std::string& control, double value)
{
    const auto pad = std::ranges::find(pads_, id, &GamePad::id);
    if (pad == pads_.end())
        return;
    double& held = pad->controls[control];
    if (held == value)
        return;
    held = value;
    change({ id, control, value });
}

void GamePads::release(const std::string& id)
{
    const GamePad* pad = find(id);
    if (!pad)
        return;
    for (const auto& [control, value] : std::map(pad->controls))
        move(id, control, 0);
}

void GamePads::releaseAll()
{
    for (const GamePad& pad : std::vector(pads_))
        release(pad.id);
}

GamePads& gamePads()
{
    static GamePads only;
    return only;
}

} // namespace machine
