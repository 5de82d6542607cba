/*
 * Keeps a mapping record per pad id and relays pad events to the game. Pads come in through
 * `addDevice`, which finds or fills the record and notifies the player. Their changes go through
 * `changeControl`, which may ask for a set-up and then emits them with the pad's own control ids.
 * Listeners that want the standard ids pass a change to `toStandard`, which reads the same
 * records. Unplugging leaves the record in place, so `getRecord` still answers for a pad that is
 * gone.
 */
#include "keys/game_input_manager.h"

#include "base/log.h"
#include "base/numbers.h"
#include "display/image.h"
#include "text/locale_manager.h"
#include "text/texts.h"
#include "ui/announcements.h"
#include "ui/gui_factories.h"
#include "ui/notification.h"

namespace keys {

namespace {

    constexpr double BUTTON_PRESSED = 0.5;

    void tellUnusable(const machine::GamePad& pad)
    {
        const std::string message = text::convertLanguage(text::LOCALE_WORD_GAME_CONTROLLER) + ": " + pad.id + " " + pad.name + " "
            + text::convertLanguage("has to setup before usable.");
        ui::Announcements::add([message] { ui::createAlertOnIssue(message); });
    }

} // namespace

// Pads that are already plugged in get their records here, but `deviceAdded` is not emitted for
// them, so a listener has to ask `deviceNames` as well.
GameInputManager::GameInputManager(std::shared_ptr<const display::Texture> controllerIcon, Debug isDebug)
    : controllerIcon_(std::move(controllerIcon))
    , isDebug_(isDebug == Debug::yes)
{
    machine::GamePads& pads = machine::gamePads();
    for (const machine::GamePad& pad : pads.pads())
        addDevice(pad);
    connections_.push_back(pads.deviceAdded.connect([this](const machine::GamePad& pad) {
        addDevice(pad);
        deviceAdded(pad.id);
    }));
    connections_.push_back(pads.deviceRemoved.connect([this](const machine::GamePad& pad) { deviceRemoved(pad.id); }));
    connections_.push_back(pads.deviceUnusable.connect(tellUnusable));
    connections_.push_back(pads.change.connect([this](const machine::GamePadChange& change) { changeControl(change); }));
}

// The fallback is built at the first call that finds no manager, and then lives until the program
// ends. A manager with an icon or with logging must therefore exist before that call.
GameInputManager& GameInputManager::currentManager()
{
    if (GameInputManager* known = base::Current<GameInputManager>::find())
        return *known;
    static GameInputManager ownOne;
    return ownOne;
}

std::vector<std::string> GameInputManager::deviceNames()
{
    std::vector<std::string> ids;
    for (const machine::GamePad& pad : machine::gamePads().pads())
        ids.push_back(pad.id);
    return ids;
}

// Names are compared in full, so a model that reports a slightly different name gets no mapping.
const BaseGameInputMapping* GameInputManager::getMapping(const std::string& deviceName)
{
    static const std::map<std::string, const BaseGameInputMapping*> mappings {
        { Device_XBOX360_WIN7, &XBox360Mapping },
        { Device_XBOX360_WIN8, &XBox360Mapping },
        { Device_XBOX360_OSX_10_9_1, &XBox360Mapping },
        { Device_RockCandyMapping_XP, &RockCandyMapping_XP },
        { Device_PS4, &PS4Mapping },
    };
    const auto mapping = mappings.find(deviceName);
    return mapping == mappings.end() ? nullptr : mapping->second;
}

GameInputRecord* GameInputManager::getRecord(const std::string& deviceId)
{
    const auto record = records_.find(deviceId);
    return record == records_.end() ? nullptr : &record->second;
}

// The way leads from the pad's control id over its bits to the standard id: with `PS4Mapping`,
// "BUTTON_11" gives 256 (`BUTTON_A`), which is "BUTTON_4" in the standard table. A reversed axis
// changes its sign, so -0.8 becomes 0.8. A control without bits gets an empty id.
machine::GamePadChange GameInputManager::toStandard(const machine::GamePadChange& told)
{
    const machine::GamePad* pad = machine::gamePads().find(told.padId);
    const GameInputRecord* record = getRecord(told.padId);
    if (!pad || pad->table == machine::GamePad::Table::standard || !record || !record->hasMapping())
        return told;
    return { told.padId, XBox360Mapping.getControlId(record->getGamePadId(told.control)), record->isInverted(told.control) ? -told.value : told.value };
}

void GameInputManager::addDevice(const machine::GamePad& pad)
{
    if (isDebug_)
        base::log("[Quarn] Game pad: " + pad.id + " " + pad.name + ", controls: " + std::to_string(pad.controls.size())
            + ", pads: " + std::to_string(machine::gamePads().pads().size()));
    // `try_emplace` keeps the record of a pad that comes back.
    GameInputRecord& record = records_.try_emplace(pad.id, pad.id).first->second;
    if (record.hasRecord() && record.getProperty<std::string>(GamePad::DEVICE_NAME, "unknown") != pad.name)
        record.clear(); // it was made for another model
    if (!record.hasMapping()) {
        const bool isStandard = pad.table == machine::GamePad::Table::standard;
        if (const BaseGameInputMapping* mapping = isStandard ? &XBox360Mapping : getMapping(pad.name))
            mapping->writeTo(record);
        // The name is stored even if no mapping was found, so that a later `addDevice` can tell
        // whether the record still belongs to this model.
        record.setProperty(GamePad::DEVICE_NAME, pad.name);
    }
    if (record.hasMapping())
        pushNotice(text::convertLanguage("Controller detected") + "!\n :D");
    else
        pushNotice(text::convertLanguage("Unknown controller detected.") + "\n(" + text::convertLanguage("Need setup in ") + "\""
            + text::convertLanguage("Option") + "\".)");
}

void GameInputManager::pushNotice(const std::string& text) const
{
    ui::NotificationManager* const notifications = ui::NotificationManager::CurrentManager();
    if (!notifications)
        return base::log("[WARNING] Notification Manager not declare.");
    notifications->push(
        std::make_shared<ui::Notification>(text, controllerIcon_ ? std::make_shared<display::Image>(controllerIcon_) : nullptr));
}

void GameInputManager::changeControl(const machine::GamePadChange& told)
{
    if (isDebug_)
        base::log("[Quarn] Game pad: " + told.padId + " " + told.control + " " + base::numberText(told.value));
    const GameInputRecord* record = getRecord(told.padId);
    const bool isButton = told.control.starts_with("BUTTON_") && told.value >= BUTTON_PRESSED;
    // The insertion comes last in the condition, so only a button press on a pad without a mapping
    // uses up its single request; a drifting stick does not.
    if (record && !record->hasMapping() && isButton && askedFor_.insert(told.padId).second)
        setUpNeeded(told.padId);
    change(told);
}

} // namespace keys
