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

#include <algorithm>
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
        return ui::DefaultTheme::current().texture(name);
    }

    /// A message that Enter, Escape or a touch closes.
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

    /// A figure on the title screen. It breathes.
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

    std::shared_ptr<widgets::Button> makeButton(const std::string& pictureName, double scale, std::function<void()> action, double alpha = 1)
    {
        const auto icon = ui::createImage(picture(pictureName), scale);
        icon->setAlpha(alpha);
        return ui::createGUIButton({ .icon = icon, .style = { ui::DefaultTheme::TRANSPARENT_SKIN }, .triggeredFunc = std::move(action) });
    }

    /// Makes a button, which is faint while its service is off.
    std::shared_ptr<widgets::Button> makeServiceButton(
        const std::string& pictureName, bool isOn, std::function<void()> action, double scale = 0.5, double alpha = 0.75)
    {
        auto button = makeButton(pictureName, scale, std::move(action), alpha);
        if (!isOn)
            ui::switchOff(*button);
        return button;
    }

    std::shared_ptr<widgets::Button> makePageButton(const std::string& pictureName, const std::string& address, double scale)
    {
        return makeServiceButton(
            pictureName, !address.empty(), [&address] { machine::openExternal(address); }, scale, 1);
    }

    std::shared_ptr<widgets::Button> makeMuteButton()
    {
        auto& settings = save::SettingManager::CurrentManager();
        return ui::createGUIVolumeButton(
            ui::createImage(picture("volume"), 0.5), ui::createImage(picture("mute"), 0.5), [&settings] { return settings.isVolumeMute(); },
            [&settings] { settings.invertVolumeMute(); }, { ui::DefaultTheme::TRANSPARENT_SKIN });
    }

} // namespace

MainScreen::MainScreen(const std::string& name, std::shared_ptr<const display::Texture> title, const ui::DefaultTemplate& prototype,
    const layout::GUIDesigner& designer)
    : WelcomeScreen(name, &prototype, designer)
    , btnPlay(ui::createGUIButton({ .icon = ui::createScaledImage(picture("game pad")),
          .label = "START",
          .style = { ui::DefaultTheme::SECONDARY_SKIN, catalog::VantorTheme::LARGER_TEXT } }))
    , btnSetting(makeButton("setting", 0.5, [] { boxes::OptionResponseBox::CurrentBox()->show(); }))
    , btnMute(makeMuteButton())
    , btnAbout(makeButton("question mark", 0.5, {}))
    , btnLove(ui::createGUIButton(
          { .icon = makeHeart(), .style = { ui::DefaultTheme::TRANSPARENT_SKIN }, .triggeredFunc = [this] { showHeartMessage(); } }))
    , btnLogo(makePageButton("Logo", online::Deployment::current().NEWS_URL, 0.25))
    , bookmarkRating(makeServiceButton("3 stars", SocialManager::CURRENT_MANAGER().canRate(), [] { SocialManager::CURRENT_MANAGER().rateHandler(); }))
    , bookmarkFacebook(makeServiceButton("facebook", !online::Deployment::current().FACEBOOK_URL.empty(),
          SocialManager::CURRENT_MANAGER().getShareFacebookHandler(SocialManager::SHARING_MAIN_SCREEN)))
    , bookmarkTwitter(makeServiceButton("twitter", !online::Deployment::current().TWITTER_URL.empty(),
          SocialManager::CURRENT_MANAGER().getShareTwitterHandler(SocialManager::SHARING_MAIN_SCREEN)))
    , bookmarkMobile(makePageButton("mobile", online::Deployment::current().RELEASE_URL, 0.5))
    , title_(std::move(title))
{
    btnPlay->setName("START");
}

void MainScreen::templateInitializeHandler()
{
    const layout::GUIDesigner& designer = frame().designer();
    const auto title = std::make_shared<display::Image>(title_);
    designer.place(*title, { Highlight::CONTENT });
    title->setScale(title->scaleX()); // keeps the width that `place` has set, but restores the proportions
    title->setY(title->y() - title->height());
    title->setTouchable(false);
    addCast();
    addChild(title);

    addBookmarks();
    addChildWithResize(btnPlay, { Highlight::CONTENT });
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
    if (online::Deployment::isWeb()) {
        addChildWithResize(bookmarkMobile, { dock + "_1", dock + "_2" }, layout::Insets { 0, -GAP, 0, GAP });
        return;
    }
    int place = 0;
    for (const auto& bookmark : { bookmarkRating, bookmarkFacebook, bookmarkTwitter })
        addChildWithResize(bookmark, { dock + "_" + std::to_string(place++) });
}

void MainScreen::addCorners()
{
    frame().juggler().add(dynamic_cast<display::TextureClip&>(*btnLove->defaultIcon()));
    for (const auto& button : { btnSetting, btnMute, btnAbout, btnLove }) {
        button->setSize(BUTTON_SIZE, BUTTON_SIZE);
        addChild(button);
    }
    const layout::GUIDesigner& designer = frame().designer();
    designer.alignMultiple(
        { btnSetting.get(), btnMute.get() }, { Highlight::BACKGROUND }, widgets::Direction::horizontal, Border::BOTTOM_LEFT, GAP);
    designer.alignMultiple(
        { btnAbout.get(), btnLove.get() }, { Highlight::BACKGROUND }, widgets::Direction::horizontal, Border::BOTTOM_RIGHT, GAP);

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
        const layout::GUIDesigner& designer = frame().designer();
        const layout::AreaNames all { Highlight::BACKGROUND };
        heartMessage_ = std::make_shared<Message>([this] { removePopUp(*heartMessage_); });
        auto& cover = heartMessage_->addChild(std::make_shared<display::Quad>());
        designer.place(cover, all);
        cover.setAlpha(0.01); // hardly visible: the cover is only there to take touches
        auto& banner = heartMessage_->addChild(std::make_shared<display::ThreeSlice>(picture("msg2"), 120, 10));
        banner.setWidth(cover.width());
        banner.setHeight(150);
        designer.align(banner, all, Border::MIDDLE_CENTER);
        banner.setTouchable(false);
        auto& hearts = heartMessage_->addChild(ui::createImage(picture("msg"), 0.6));
        auto& thanks = heartMessage_->addChild(ui::createGUIRenderer("Thank you for playing!", catalog::VantorTheme::LARGER_TEXT));
        widgets::measure(thanks);
        designer.align(hearts, all, Border::MIDDLE_CENTER, 0, layout::Insets::offset(0, -15));
        designer.align(thanks, all, Border::MIDDLE_CENTER, 0, layout::Insets::offset(0, 20));
        heartTouched_ = heartMessage_->touched.connect([this](const display::TouchEvent& event) {
            if (event.touchOn(*heartMessage_, display::TouchPhase::began))
                removePopUp(*heartMessage_);
        });
    }
    addPopUp(heartMessage_);
}

} // namespace app
