#include "scripts/menu_script.h"

#include "actors/base_npc_unit.h"
#include "actors/menu_treasure_unit.h"
#include "base/border.h"
#include "boxes/option_box.h"
#include "boxes/play_box.h"
#include "boxes/rush_box.h"
#include "catalog/vantor_sound_manager.h"
#include "frames/units/npc_frames.h"
#include "profile/unit_names.h"
#include "rules/teams.h"
#include "scripts/boss_records.h"
#include "scripts/map_object.h"
#include "social/promote_manager.h"

namespace scripts {

using actors::BaseNPCUnit;

namespace {

    constexpr double LEAVING_SECONDS = 0.1;
    constexpr double GAP = 5; // between the buttons that lead to other games

    /// The painting of a boss stays covered until the knight has beaten that boss.
    class MenuScenery : public Scenery {
    public:
        MenuScenery(const tiled::TiledMap& map, const LevelAssets& assets, const rules::Planes& planes)
            : Scenery(map, assets, planes, 0)
            , objects_(assets.objects)
        {
        }

    protected:
        void fillUnderground(display::QuadBatch& batch, const tiled::ObjectData& object) const override
        {
            const motion::TexturePointer wall[] = { objects_.getTexture("tiles.psd/castle/wall1") };
            object.fillGradient(batch, objects_.getTexture("Pure"), { 0x222222, 0xDDDDDD, static_cast<unsigned>(object.height / 50) });
            object.fillWithTextures(batch, wall, 0xFFFFFF, 0.4, 2);
        }

        std::shared_ptr<display::Container> showBackgroundObjects(const tiled::ObjectGroup& group) const override
        {
            return group.showObjects([this](const tiled::ObjectData& object, display::Container& pictures) {
                if (object.properties.has("boss"))
                    pictures.addChild(painting(object, base::toInt32(object.properties.number("boss"))));
                else
                    object.getImage({}, &pictures);
            });
        }
        bool arePicturesInFront() const override { return true; }

    private:
        std::shared_ptr<display::Image> painting(const tiled::ObjectData& object, int boss) const
        {
            if (boss < 1 || boss > 4)
                throw std::runtime_error("There is no painting of boss \"" + std::string(object.properties.text("boss")) + "\".");
            const std::string number = boss == 1 ? "" : std::to_string(boss - 1);
            auto image = std::make_shared<display::Image>(objects_.getTexture(
                (isBossDefeated(boss) ? "objects.psd/castle/paintigBoss" : "objects.psd/castle/paintigHidden") + number));
            image->setPosition(object.x, object.y - image->height());
            return image;
        }

        const display::TextureAtlas& objects_;
    };

} // namespace

MenuScript::MenuScript(std::string mapDocument, const LevelAssets& assets, double stageWidth, double stageHeight)
    : BaseScript("menu0", std::move(mapDocument), assets, stageWidth, stageHeight)
{
    loader().setTimeLimit(1); // seconds a frame, so that the small castle is loaded within a few frames
    setLoadDuration(0.1);
}

void MenuScript::preInitialize()
{
    BaseScript::preInitialize();
    view().hideLevelControls();
    if (const auto* games = social::PromoteManager::find()) {
        for (const auto& button : games->buttons()) {
            button->setSize(50, 50);
            view().plane().addChild(button);
        }
        view().plane().designer().alignMultiple({ games->buttons()[1].get(), games->buttons()[0].get() }, { "combo" },
            widgets::Direction::horizontal, base::Border::TOP_RIGHT, GAP);
    }
}

std::shared_ptr<keys::InterfacePlane> MenuScript::createInterfacePlane()
{
    const space::Camera& camera = screen().camera();
    return Hud::createInterfacePlane(*this, recorder(), Hud::hubPlan(camera.stageWidth(), camera.stageHeight()));
}

std::unique_ptr<Scenery> MenuScript::createScenery()
{
    return std::make_unique<MenuScenery>(map(), assets(), planes());
}

void MenuScript::pauseByPlayer()
{
    if (isGameReady() && !isPaused())
        boxes::OptionResponseBox::CurrentBox()->show();
}

void MenuScript::playGameplayBGM()
{
    catalog::VantorSoundManager::CurrentManager().playMenuBGM();
}

void MenuScript::failToBound(const space::Boundary2D* boundary)
{
    const bool isLeaving = boundary && player()->hp().value() > 0
        && (boundary->getOutBorder(player()->x(), player()->y()) & (base::Border::LEFT | base::Border::TOP)) == base::Border::LEFT;
    if (!isLeaving)
        return BaseScript::failToBound(boundary);
    if (isPaused())
        return;
    pauseGame();
    leaving_ = tween::mainJuggler().call(LEAVING_SECONDS, [this] { exitGame(); });
}

BaseNPCUnit& MenuScript::createNPC(base::Point place, std::string_view setName)
{
    using namespace frames;
    const bool isRushOpen = isBossDefeated(1);
    const auto make = [&](auto frame, std::string_view look, BaseNPCUnit::Nature nature) -> BaseNPCUnit& {
        auto& character = create<BaseNPCUnit>(*this, std::move(frame), profile::EnemySet::get(look), place, std::move(nature));
        character.coordination().setMirrorX(true);
        return addGameObject(character);
    };
    const auto soldier = [](std::uint32_t color) { return std::make_shared<MenuNPCSoldierFrame>(rules::TEAM_NPC, color); };

    if (setName == profile::NPC_HEALER)
        return make(soldier(0x8F8F8F), profile::NPC_MENU_SOLDIER_A,
            { .dialogs = { "Ready to go?", "Looking for an adventure?", "Let's beat some orcs today." },
                .responseBox = BaseNPCUnit::opening(std::make_shared<boxes::PlayBox>()),
                .lift = 3 });
    if (setName == profile::NPC_MERCHANT)
        return make(std::make_shared<MenuNPCFrame>(rules::TEAM_NPC, 0xE10707), profile::NPC_MENU_KING,
            { .dialogs = { "HEY YOU!", "BOW TO ME!" }, .responseBox = BaseNPCUnit::opening(std::make_shared<boxes::KingBox>()) });
    if (setName == profile::ENEMY_DEATH) {
        const std::vector<std::string> lines = isRushOpen
            ? std::vector<std::string> { "All you need is HASTE!", "Go faster for your GLORY!!!" }
            : std::vector<std::string> { "Only true warriors can enter the Rush Mode.\nDefeat the first boss to proof yourself." };
        return make(soldier(0x867777), profile::NPC_MENU_SOLDIER_B,
            { .dialogs = lines, .responseBox = isRushOpen ? BaseNPCUnit::opening(std::make_shared<boxes::RushBox>()) : BaseNPCUnit::ResponseBox(), .lift = 3 });
    }
    if (setName == profile::NPC_MENU_WITCH)
        return make(std::make_shared<MenuNPCWitchFrame>(rules::TEAM_NPC), profile::NPC_MENU_WITCH,
            { .dialogs = { "Cough* Cough*\nDestroy...\nthe second boss..." } });
    throw std::runtime_error("Nobody in the castle is called " + std::string(setName) + ".");
}

level::SimpleGameObject& MenuScript::createTreasure(const tiled::ObjectData& object)
{
    const auto [x, y] = middleOf(object);
    if (object.properties.has("type"))
        return createNPC({ x, y }, profile::NPC_MENU_WITCH);
    return addGameObject(create<actors::MenuTreasureUnit>(*this, base::Point { x, object.y }));
}

} // namespace scripts
