#include "keys/game_input_manager.h"

namespace keys {

namespace {

    constexpr double BUTTON_PRESSED = 0.5;

} // namespace

GameInputManager::GameInputManager()
{
    machine::GamePads& pads = machine::gamePads();
    for (const machine::GamePad& pad : pads.pads())
        addDevice(pad);
    connections_.push_back(pads.deviceAdded.connect([this](const machine::GamePad& pad) {
        addDevice(pad);
        deviceAdded(pad.id);
    }));
    connections_.push_back(pads.deviceRemoved.connect([this](const machine::GamePad& pad) { deviceRemoved(pad.id); }));
    connections_.push_back(pads.change.connect([this](const machine::GamePadChange& change) { changeControl(change); }));
}

GameInputManager& GameInputManager::currentManager()
{
    static GameInputManager only;
    return only;
}

std::vector<std::string> GameInputManager::deviceNames()
{
    std::vector<std::string> ids;
    for (const machine::GamePad& pad : machine::gamePads().pads())
        ids.push_back(pad.id);
    return ids;
}

GameInputRecord* GameInputManager::getRecord(const std::string& deviceId)
{
    const auto record = records_.find(deviceId);
    return record == records_.end() ? nullptr : &record->second;
}

void GameInputManager::addDevice(const machine::GamePad& pad)
{
    GameInputRecord& record = records_.try_emplace(pad.id, pad.id).first->second;
    if (record.hasRecord() && record.getProperty<std::string>(GamePad::DEVICE_NAME, "unknown") != pad.name)
        record.clear(); // made for another model
    if (record.hasRecord())
        return;
    if (pad.table == machine::GamePad::Table::Standard)
        record.writeStandardMapping();
    record.setProperty(GamePad::DEVICE_NAME, pad.name);
}

void GameInputManager::changeControl(const machine::GamePadChange& told)
{
    const GameInputRecord* record = getRecord(told.padId);
    const bool isButton = told.control.starts_with("BUTTON_") && told.value >= BUTTON_PRESSED;
    if (record && !record->hasMapping() && isButton && askedFor_.insert(told.padId).second)
        setUpNeeded(told.padId);
    change(told);
}

} // namespace keys
