/*
 * Wraps a web view in a content box with back and forward buttons and a read-only address line.
 * The page is not a child of the box's content, so `refresh` has to compute its place from the
 * layout. Location changes in the web view update the address and the buttons. All boxes share one
 * counter and one saved frame rate, which slow the game down while at least one box is on the
 * stage.
 */
#include "social/web_view_response_box.h"

#include "machine/frame_pace.h"
#include "text/texts.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

namespace social {

namespace {

    constexpr double BAR_HEIGHT = 40;
    constexpr double GAP = 10;
    constexpr double SLOW = 7; // frames a second

    int numOpen = 0;
    double frameRateBefore = 0; // the frame rate before the first box opened

    std::shared_ptr<widgets::Button> makeArrow(const char* picture, std::function<void()> go)
    {
        auto arrow = ui::createGUIButton({ .icon = ui::createImage(ui::DefaultTheme::current().texture(picture), 0.5),
            .style = { ui::DefaultTheme::TRANSPARENT_SKIN },
            .triggeredFunc = std::move(go) });
        arrow->setSize(BAR_HEIGHT, BAR_HEIGHT);
        return arrow;
    }

} // namespace

ui::ContentBox::Setting WebViewResponseBox::aroundPage(Setting setting)
{
    // Content that the caller put into the setting is replaced, because the constructor fills this
    // empty control with the bar.
    setting.content = std::make_shared<widgets::Control>();
    if (!setting.designer)
        setting.designer = layout::GUIDesigner::createScreenGUI(15, 25, 15, 25);
    return setting;
}

WebViewResponseBox::WebViewResponseBox(std::unique_ptr<machine::WebView> webView, Setting setting)
    : ContentBox(aroundPage(std::move(setting)))
    , webView_(std::move(webView))
    , btnBack_(makeArrow("prev", [this] { webView_->goBack(); refreshHistory(); }))
    , btnForward_(makeArrow("next", [this] { webView_->goForward(); refreshHistory(); }))
    , address_(std::make_shared<widgets::TextInput>())
{
    frame().setResponses({ ui::answer(
        "Exit Without Auth", [this] { leftButtonTriggerHandler(); }, ui::ResponseData::RIGHT_RESPONSE_STYLE) });
    address_->setEnabled(false);
    address_->setPosition(2 * BAR_HEIGHT, 0);
    btnForward_->setPosition(BAR_HEIGHT, 0);
    for (const std::shared_ptr<widgets::Control>& control :
        std::initializer_list<std::shared_ptr<widgets::Control>> { btnBack_, btnForward_, address_ })
        content().addChild(control);
    // Links clicked inside the page also change the history, so the buttons are refreshed here and
    // not just after their own clicks.
    browsing_ = webView_->changed.connect([this](machine::WebView::Event event) {
        if (event != machine::WebView::Event::locationChange)
            return;
        address_->setText(location());
        refreshHistory();
    });
}

WebViewResponseBox::~WebViewResponseBox() = default;

void WebViewResponseBox::refresh()
{
    ContentBox::refresh();
    refreshHistory();
    // Off the stage there are no stage coordinates to compute, so the page keeps its old view
    // port.
    const display::Stage* stage = this->stage();
    if (!stage)
        return;
    const base::Rectangle room = content().boundsIn(*stage);
    address_->setSize(content().width() - 2 * BAR_HEIGHT, BAR_HEIGHT);
    // The page begins 50 below the top of the content, 40 for the bar and 10 for the gap. Content
    // that is 600 high leaves 550 for the page.
    webView_->setViewPort({ room.x, room.y + BAR_HEIGHT + GAP, content().width(), content().height() - BAR_HEIGHT - GAP });
}

void WebViewResponseBox::refreshHistory()
{
    const auto enable = [](widgets::Button& button, bool isEnabled) {
        button.setEnabled(isEnabled);
        button.setAlpha(isEnabled ? 1 : 0.5);
    };
    enable(*btnBack_, webView_->canGoBack());
    enable(*btnForward_, webView_->canGoForward());
}

void WebViewResponseBox::onAddedToStage()
{
    ContentBox::onAddedToStage();
    // Only the first box saves the rate, since a second one would read the slowed value. From 60
    // frames, two boxes save 60 once; closing one leaves the rate at 7, and closing the other
    // brings back 60.
    if (numOpen++ == 0)
        frameRateBefore = machine::FramePace::frameRate();
    machine::FramePace::setFrameRate(SLOW);
}

void WebViewResponseBox::onRemovedFromStage()
{
    if (--numOpen == 0)
        machine::FramePace::setFrameRate(frameRateBefore);
    ContentBox::onRemovedFromStage();
}

} // namespace social
