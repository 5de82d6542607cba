#include "scripts/sign_import.h"

#include "actors/static_dialog_object.h"
#include "base/log.h"
#include "base/text.h"
#include "catalog/shares.h"
#include "keys/keyboard_records.h"
#include "machine/key_code.h"
#include "online/deployment.h"
#include "rules/chosen_keys.h"
#include "scripts/base_script.h"
#include "scripts/level_rules.h"
#include "scripts/map_object.h"
#include "scripts/sign_strips.h"
#include "social/social_manager.h"
#include "text/texts.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

#include <algorithm>

namespace scripts {

namespace {

    using social::ShareBox;

    constexpr double STRIP_SPEED = 2; // pictures a second
    constexpr const char* NETWORKS[] = { ShareBox::FACEBOOK, ShareBox::TWITTER };

    bool isOffered(const std::string& network)
    {
        const online::Deployment& deployment = online::Deployment::current();
        return !(network == ShareBox::FACEBOOK ? deployment.FACEBOOK_URL : deployment.TWITTER_URL).empty();
    }

    /// Lets the player tell his friends which boss he has beaten.
    void shareVictory(const std::string& network, Boss boss)
    {
        const social::Share& victory = catalog::SHARE_VICTORIES[std::max(static_cast<int>(boss), 1) - 1];
        if (const auto* links = social::ShareLinks::find())
            social::SocialManager::CURRENT_MANAGER().shareBoxFactory(
                network, victory.action, network == ShareBox::FACEBOOK ? links->facebook(victory) : links->twitter(victory));
    }

    std::vector<std::shared_ptr<widgets::Button>> shareButtons(Boss boss)
    {
        constexpr double ICON_SCALE = 0.6;
        std::vector<std::shared_ptr<widgets::Button>> buttons;
        for (const std::string network : NETWORKS) {
            const auto picture = ui::DefaultTheme::current().texture(base::lowerCase(network));
            buttons.push_back(ui::createGUIButton({ .icon = ui::createImage(picture, ICON_SCALE),
                .style = { ui::DefaultTheme::PRIMARY_SKIN },
                .triggeredFunc = [network, boss] { shareVictory(network, boss); } }));
            if (!isOffered(network))
                ui::switchOff(*buttons.back());
        }
        return buttons;
    }

    void askForNetwork(Boss boss)
    {
        std::vector<widgets::ButtonDescription> answers { { text::LOCALE_LABEL_BACK } };
        for (const std::string network : NETWORKS) {
            if (isOffered(network))
                answers.push_back({ network, [network, boss] { shareVictory(network, boss); } });
        }
        ui::createAlert("Where do you want to share it?", "Share Your Victory!", std::move(answers));
    }

    /// Adds buttons to the sign about a beaten boss. With them the player can share his victory.
    actors::StaticDialogObject::Text offerPhoto(Boss boss, actors::DialogInteraction::Setting& setting)
    {
        const std::string text = "Share Your Victory!   \n";
        setting.buttons = shareButtons(boss);
        if (std::ranges::none_of(NETWORKS, isOffered))
            return { text, text, [text] { return text; } };
        setting.onAnswer = [boss] { askForNetwork(boss); };
        return { text, text + "Press the right button.", [text] { return text + "Press ENTER."; } };
    }

    /// Writes the text of a sign to the log, for those who look through all texts of a level.
    void logSign(const std::string& text, std::string_view imageType)
    {
        base::log("Dialog Type: " + text);
        if (imageType == "choice")
            base::log("Dialog: choice");
        else if (imageType == "choiceboss")
            base::log("Dialog: choice boss");
    }

    /// Placeholders in the texts of signs, such as "{jump}", each with the name of the key or button that replaces it.
    using Names = std::vector<std::pair<std::string_view, std::string>>;

    std::string withNames(std::string_view line, const Names& names)
    {
        std::string text(line);
        for (const auto& [token, name] : names) {
            for (std::size_t place = 0; (place = text.find(token, place)) != std::string::npos; place += name.size())
                text.replace(place, token.size(), name);
        }
        return text;
    }

    /// The names of the keys that the player has chosen.
    Names namesOf(const rules::KeyBindings& keys)
    {
        using machine::keyName;
        return { { "{left}", keyName(keys.left) }, { "{right}", keyName(keys.right) }, { "{down}", keyName(keys.down) }, { "{jump}", keyName(keys.jump) },
            { "{attack}", keyName(keys.attack) } };
    }

    /// What signs call the buttons on the screen and those of a pad.
    const Names SCREEN_BUTTONS { { "{jump}", "the jump button" }, { "{attack}", "the sword button" } };
    const Names PAD_BUTTONS { { "{jump}", "the bottom button" }, { "{attack}", "the left button" } };

    std::string_view getImgType(const tiled::Properties& properties, bool isRushMode)
    {
        return properties.text(isRushMode ? "imgTypeRush" : "imgType");
    }

    std::string_view getDialogType(const tiled::Properties& properties, bool isRushMode)
    {
        return properties.text(isRushMode ? "dialogTypeRush" : "dialogType");
    }

    /// The text for players who use keys. A sign may have another one for the keyboard layout that uses letters.
    std::string_view getDialogTypePC(const tiled::Properties& properties, bool isRushMode)
    {
        if (!isRushMode) {
            if (keys::FixedKeyboardRecord().isRightHand() && properties.has("dialogTypePC2"))
                return properties.text("dialogTypePC2");
            if (properties.has("dialogTypePC"))
                return properties.text("dialogTypePC");
        }
        return getDialogType(properties, isRushMode);
    }

    /// The text of a sign. If it has only a text for keys, everybody sees that one.
    std::string_view lineOf(const tiled::Properties& properties, bool isRushMode)
    {
        const std::string_view line = getDialogType(properties, isRushMode);
        return line.empty() ? getDialogTypePC(properties, isRushMode) : line;
    }

    void importSign(BaseScript& level, const tiled::ObjectData& object, display::Container& pictures)
    {
        if (object.type != "Conversations" || lineOf(object.properties, level.isRushMode()).empty())
            return;
        const auto picture = object.getImage({ 0, 5 });
        if (!picture)
            throw std::runtime_error("A sign needs a tile.");
        pictures.addChild(picture);
        level.spawns().watch(*createSpeech(level, object, picture->bounds()));
    }

} // namespace

/// In a run against the clock a sign or character has another text, or none.
actors::StaticDialogObject* createSpeech(BaseScript& level, const tiled::ObjectData& speaker, const base::Rectangle& area)
{
    using actors::StaticDialogObject;
    const tiled::Properties& properties = speaker.properties;
    const std::string_view line = lineOf(properties, level.isRushMode());
    if (line.empty())
        return nullptr;
    StaticDialogObject::Text text { withNames(line, SCREEN_BUTTONS), withNames(line, PAD_BUTTONS),
        [properties, isRushMode = level.isRushMode()] {
            return withNames(getDialogTypePC(properties, isRushMode), namesOf(rules::chosenKeys()));
        } };
    const std::string_view imageType = getImgType(properties, level.isRushMode());
    if (level.showStat)
        logSign(text.forFingers, imageType);

    actors::DialogInteraction::Setting setting {
        .strip = signStrip(imageType, level),
        .framesPerSecond = STRIP_SPEED,
        .hint = actors::DialogInteraction::Hint::none,
    };
    const bool isPhoto = line == "photo";
    if (isPhoto)
        text = offerPhoto(rulesOf(level.levelKey()).boss, setting);
    auto& speech = level.create<StaticDialogObject>(
        level, area, std::move(text), std::move(setting), isPhoto ? StaticDialogObject::Kind::photo : StaticDialogObject::Kind::text);
    speech.setCollectionUpdateOnceOnly();
    return &level.addGameObject(speech);
}

void importSigns(BaseScript& level, display::Container& pictures)
{
    for (int number = 10; number > 0; --number) {
        if (const tiled::ObjectGroup* group = level.map().findObjectGroup("Level Objects" + std::to_string(number)))
            forEachObject(level.map(), *group, [&](const tiled::ObjectData& object) { importSign(level, object, pictures); });
    }
}

} // namespace scripts
