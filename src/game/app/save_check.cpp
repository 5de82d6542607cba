#include "app/save_check.h"

#include "machine/stores.h"
#include "profile/level_slot.h"
#include "profile/player_slot.h"

namespace app {

namespace {

    /// The files whose damage is reported, and what the message calls their contents.
    constexpr std::pair<const char*, const char*> LOSSES[] = {
        { "Game Center Save1", "coins" },
        { "Game Center Save1", "equipment" },
        { "Game Center Save2", "levels" },
        { "personalbesttime", "best times" },
        { "BasicGameSetting", "settings" },
        { "keyboardSetting", "keys" },
    };

} // namespace

std::string checkSave()
{
    machine::Stores& stores = machine::Stores::current();
    profile::LPlayerSlot::current();
    profile::LLevelSlot::current();
    for (const char* name : { "personalbesttime", "BasicGameSetting", "keyboardSetting" })
        stores.open(name);

    const std::set<std::string> damaged = stores.takeDamaged();
    std::string list;
    for (const auto& [name, what] : LOSSES) {
        if (damaged.contains(name))
            list += std::string(list.empty() ? "" : ", ") + what;
    }
    if (list.empty())
        return {};
    if (const auto last = list.rfind(", "); last != std::string::npos)
        list.replace(last, 2, " and ");
    return "Your " + list + " could not be read and begin anew. The old files are kept in the save folder.";
}

} // namespace app
