/*
 * Drives what lies outside the levels: the simulated phone, sharing and achievements. The first
 * two commands go through session.device() and therefore fail on a desktop, while the others call
 * the game's own managers directly.
 */
#include "command.h"

#include "catalog/shares.h"
#include "centres/local_game_center_manager.h"
#include "social/share_links.h"
#include "social/social_manager.h"

namespace playtest {

namespace {

    Json tell(Session& session, const Words& words)
    {
        // The third word is optional, so its presence is checked before it is read.
        session.device().tell(word(words, 1), word(words, 2), words.size() > 3 ? words[3] : "");
        return Json::object();
    }

    Json page(Session& session, const Words& words)
    {
        session.device().browse(word(words, 1));
        return Json::object();
    }

    /// Shares a picture, which the game itself never does.
    Json share(Session&, const Words& words)
    {
        auto picture = display::readPicture(word(words, 2));
        // Stops before anything is shared if the picture can't be read.
        if (!picture)
            throw std::runtime_error(picture.error());
        social::SocialManager::CURRENT_MANAGER().shareBoxFactory(word(words, 1), "",
            social::ShareLinks::find()->twitter(catalog::SHARE_GAME), "", std::make_shared<const display::Picture>(std::move(*picture)));
        return Json::object();
    }

    /// Makes steps toward an achievement. The game itself has no achievements.
    Json achieve(Session&, const Words& words)
    {
        // The cast to a reference throws if another kind of manager is current, and answer()
        // reports that like other errors.
        auto& center = dynamic_cast<centres::LocalGameCenterManager&>(centres::DefaultGameCenterManager::CURRENT_MANAGER());
        const std::string& name = word(words, 1);
        // The achievement is added before steps are submitted for it, under the same name.
        center.addAchievement(name, nullptr, name, "");
        center.submitAchievement(name, static_cast<int>(number(words, 2)), static_cast<int>(number(words, 3)));
        center.showAchievementsView();
        return Json::object();
    }

} // namespace

const Commands& serviceCommands()
{
    static const Commands commands { { "tell", tell }, { "page", page }, { "share", share }, { "achieve", achieve } };
    return commands;
}

} // namespace playtest
