#include "app/save_check.h"

#include "machine/stores.h"
#include "profile/level_slot.h"
#include "profile/player_slot.h"

namespace app {

namespace {

    /// What the player calls the files that he would miss. What the others hold comes again by itself.
    constexpr std::pair<const char*, const char*> LOSSES[] = {
        { "Game Center Save1", "your coins and equipment" },
        { "Game Center Save2", "your levels" },
        { "personalbesttime", "your best times" },
        { "BasicGameSetting", "your settings" },
        { "keyboardSetting", "your keys" },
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
    std::vector<std::string> lost;
    for (const auto& [name, what] : LOSSES) {
        if (damaged.contains(name))
            lost.push_back(what);
    }
    if (lost.empty())
        return {};
    std::string list = lost.front();
    for (std::size_t i = 1; i < lost.size(); ++i)
        list += (i + 1 < lost.size() ? ", " : " and ") + lost[i];
    list[0] = 'Y';
    return list + " could not be read and begin anew. The old files are kept in the save folder.";
}

} // namespace app
