#include "app/main_screen.h"

#include "base/border.h"
#include "boxes/option_box.h"
#include "catalog/frame_resource.h"
#include "catalog/vantor_theme.h"
#include "centres/kongregate_game_center_manager.h"
#include "display/texture_clip.h"
#include "display/three_slice.h"
#include "machine/desktop.h"
#include "machine/device.h"
#include "online/deployment.h"
#include "save/setting_manager.h"
#include "social/social_manager.h"
#include "text/fonts_manager.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

#include <cmath>

namespace app {

namespace {

    using base::Border;
    using layout::Highlight;
    using social::SocialManager;

    constexpr double BUTTON_SIZE = 50;
    constexpr double GAP = 5;

    std::shared_ptr<const display::Texture> picture(const std::string& name)
    {
        return ui::DefaultTheme::currentTheme().texture(name);
    }

    /// Any key ends it, like any touch.
    class Message : public display::Container, public ui::KeyAnswers {
    public:
        explicit Message(std::function<void()> close)
            : close_(std::move(close))
        {
        }
        void confirm() override { close_(); }
        void cancel() override { close_(); }

    private:
        std::function<void()> close_;
    };

    /// A figure of the cast. It breathes while the title waits.
    class Puppet : public display::Image, public tween::Animatable {
    public:
        Puppet(std::shared_ptr<const display::Texture> picture, base::Point feet, double scale)
            : Image(std::move(picture))
            , scale_(scale)
        {
            setScale(scale);
            setPivot(feet);
            setTouchable(false);
        }
        void advanceTime(double seconds) override
        {
            constexpr double SPEED = 4, DEPTH = 0.012;
            time_ += seconds;
            setScaleY(scale_ * (1 + DEPTH * std::sin(SPEED * time_)));
        }

    private:
        double scale_;
        double time_ = 0;
    };

    std::shared_ptr<display::TextureClip> makeHeart()
    {
        auto heart = std::make_shared<display::TextureClip>(catalog::FrameResource::textures({ "heart.psd/heart/ani1",
            "heart.psd/heart/ani2", "heart.psd/heart/ani2", "heart.psd/heart/ani3", "heart.psd/heart/ani4", "heart.psd/heart/ani3",
            "heart.psd/heart/ani4", "heart.psd/heart/ani4", "heart.psd/heart/ani4", "heart.psd/heart/ani4", "heart.psd/heart/ani4" }));
        heart->setScale(0.5);
        return heart;
    }

} // namespace

MainScreen::MainScreen(const std::string& name, std::shared_ptr<const display::Texture> title, const ui::DefaultTemplate& prototype,
    const layout::GUIDesigner& designer)
    : WelcomeScreen(name, &prototype, designer)
    , title_(std::move(title))
    , btnPlay_(ui::createGUIButton({ .icon = ui::createScaledImage(picture("game pad")),
          .label = "START",
          .style = { ui::DefaultTheme::SECONDARY_SKIN, catalog::VantorTheme::LARGER_TEXT } }))
    , btnAbout_(makeButton("question mark", 0.5, {}))
{
    btnPlay_->setName("START");
}

std::shared_ptr<widgets::Button> MainScreen::makeButton(
    const std::string& pictureName, double scale, std::function<void()> action, double alpha) const
{
    const auto icon = ui::createImage(picture(pictureName), scale);
    icon->setAlpha(alpha);
    return ui::createGUIButton({ .icon = icon, .style = { ui::DefaultTheme::TRANSPARENT_SKIN }, .triggeredFunc = std::move(action) });
}

void MainScreen::templateInitializeHandler()
{
    const layout::GUIDesigner& designer = frame().designer();
    const auto title = std::make_shared<display::Image>(title_);
    designer.place(*title, { Highlight::CONTENT });
    title->setScale(title->scaleX()); // as wide as the content, and standing on it
    title->setY(title->y() - title->height());
    title->setTouchable(false);
    addCast();
    addChild(title);

    addBookmarks();
    addChildWithResize(btnPlay_, { Highlight::CONTENT });
    addCorners();
}

/// Knight and orc stand on the painted boards, to both sides of the START button. On a narrow stage they are smaller.
void MainScreen::addCast()
{
    constexpr double WIDTH = 112, FROM_BUTTON = 50, BOARDS = 0.885;
    const base::Rectangle stage = frame().designer().getRect({ Highlight::BACKGROUND }),
                          button = frame().designer().getRect({ Highlight::CONTENT });
    const double scale = std::min(1.0, (button.x - stage.x) / WIDTH);
    const auto knight = std::make_shared<Puppet>(picture("title/knight"), base::Point { 70, 172 }, scale);
    const auto orc = std::make_shared<Puppet>(picture("title/orc"), base::Point { 80, 172 }, scale);
    knight->setX(button.x - scale * FROM_BUTTON);
    orc->setX(button.right() + scale * FROM_BUTTON);
    for (const auto& puppet : { knight, orc }) {
        puppet->setY(stage.y + BOARDS * stage.height);
        frame().juggler().add(*puppet);
        addChild(puppet);
    }
}

void MainScreen::addBookmarks()
{
    layout::GUIDesigner& designer = frame().designer();
    const double width = designer.getRect({ Highlight::BACKGROUND }).width;
    const std::string dock = Highlight::TOP_DOCK;
    designer.buildStructure({ { BUTTON_SIZE, { { dock } } } }, { Highlight::BACKGROUND }, layout::Insets { width * 2 / 3, 0, 20, 0 });
    designer.splitHorizontal(dock, 3, layout::SHARE, GAP, { dock });
    const online::Deployment& deployment = online::Deployment::current();
    if (online::Deployment::isWeb()) {
        const auto button = makeButton("mobile", 0.5, [&deployment] { machine::openExternal(deployment.RELEASE_URL); });
        if (deployment.RELEASE_URL.empty())
            ui::switchOff(*button);
        addChildWithResize(button, { dock + "_1", dock + "_2" }, layout::Insets { 0, -GAP, 0, GAP });
        return;
    }
    int place = 0;
    const auto& manager = SocialManager::CURRENT_MANAGER();
    const struct {
        const char* picture;
        bool isOn;
        std::function<void()> action;
    } bookmarks[] = {
        { "3 stars", manager.canRate(), [&manager] { manager.rateHandler(); } },
        { "facebook", !deployment.FACEBOOK_URL.empty(), manager.getShareFacebookHandler(SocialManager::SHARING_MAIN_SCREEN) },
        { "twitter", !deployment.TWITTER_URL.empty(), manager.getShareTwitterHandler(SocialManager::SHARING_MAIN_SCREEN) },
    };
    for (const auto& bookmark : bookmarks) {
        const auto button = makeButton(bookmark.picture, 0.5, bookmark.action, 0.75);
        if (!bookmark.isOn)
            ui::switchOff(*button);
        addChildWithResize(button, { dock + "_" + std::to_string(place++) });
    }
}

void MainScreen::addCorners()
{
    auto& settings = save::SettingManager::CurrentManager();
    const auto btnSetting = makeButton("setting", 0.5, [] { boxes::OptionResponseBox::CurrentBox()->show(); });
    const auto btnMute = ui::createGUIVolumeButton(
        ui::createImage(picture("volume"), 0.5), ui::createImage(picture("mute"), 0.5), [&settings] { return settings.isVolumeMute(); },
        [&settings] { settings.invertVolumeMute(); }, { ui::DefaultTheme::TRANSPARENT_SKIN });
    const auto heart = makeHeart();
    frame().juggler().add(*heart);
    const auto btnLove = ui::createGUIButton(
        { .icon = heart, .style = { ui::DefaultTheme::TRANSPARENT_SKIN }, .triggeredFunc = [this] { showHeartMessage(); } });
    for (const auto& button : { btnSetting, btnMute, btnAbout_, btnLove }) {
        button->setSize(BUTTON_SIZE, BUTTON_SIZE);
        addChild(button);
    }
    const layout::GUIDesigner& designer = frame().designer();
    designer.alignMultiple(
        { btnSetting.get(), btnMute.get() }, { Highlight::BACKGROUND }, widgets::Direction::horizontal, Border::BOTTOM_LEFT, GAP);
    designer.alignMultiple(
        { btnAbout_.get(), btnLove.get() }, { Highlight::BACKGROUND }, widgets::Direction::horizontal, Border::BOTTOM_RIGHT, GAP);

    const std::string& news = online::Deployment::current().NEWS_URL;
    const auto btnLogo = makeButton("Logo", 0.25, [&news] { machine::openExternal(news); });
    if (news.empty())
        ui::switchOff(*btnLogo);
    frame().addChildWithAlign(btnLogo, { Highlight::BACKGROUND }, Border::TOP_LEFT);
    if (auto* portal = dynamic_cast<centres::KongregateGameCenterManager*>(&centres::DefaultGameCenterManager::CURRENT_MANAGER())) {
        const auto btnLogin = portal->createLoginButton(
            ui::createImage(picture("kongregate-reg-btn-horizontal"), 0.5), ui::createImage(picture("kongregate_logo_w_ant"), 0.5));
        btnLogo->setSize(72.5, 60);
        btnLogin->setSize(110, 60);
        addChild(btnLogin);
        designer.alignMultiple(
            { btnLogo.get(), btnLogin.get() }, { Highlight::BACKGROUND }, widgets::Direction::horizontal, Border::TOP_LEFT, GAP);
    }

    const auto version = ui::createGUIRenderer(
        "ver. " + machine::DeviceUtils::appVersion(), text::FontsManager::DEFAULT_DESCRIPTIVE_TEXT_FORMAT);
    version->setSize(150, 30);
    frame().addChildWithAlign(version, { Highlight::BACKGROUND }, Border::BOTTOM_CENTER);
}

void MainScreen::showHeartMessage()
{
    if (!heartMessage_) {
        const base::Rectangle stage = frame().designer().getRect({ Highlight::BACKGROUND });
        heartMessage_ = std::make_shared<Message>([this] { removePopUp(*heartMessage_); });
        auto& cover = heartMessage_->addChild(std::make_shared<display::Quad>(stage.width, stage.height));
        cover.setAlpha(0.01); // takes all touches
        const double middle = stage.height / 2;
        auto& banner = heartMessage_->addChild(std::make_shared<display::ThreeSlice>(picture("msg2"), 120, 10));
        banner.setWidth(stage.width);
        banner.setHeight(150);
        banner.setY(middle - banner.height() / 2);
        banner.setTouchable(false);
        auto& hearts = heartMessage_->addChild(ui::createImage(picture("msg"), 0.6));
        hearts.setPosition((stage.width - hearts.width()) / 2, middle - 75);
        auto& thanks = heartMessage_->addChild(ui::createGUIRenderer("Thank you for playing!", catalog::VantorTheme::LARGER_TEXT));
        thanks.setWidth(stage.width);
        thanks.setY(middle);
        heartTouched_ = heartMessage_->touched.connect([this](const display::TouchEvent& event) {
            if (event.touchOn(*heartMessage_, display::TouchPhase::began))
                removePopUp(*heartMessage_);
        });
    }
    addPopUp(heartMessage_);
}

} // namespace app
