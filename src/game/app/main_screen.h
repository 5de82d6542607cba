#pragma once

#include "ui/key_answers.h"
#include "ui/template_screen.h"

namespace app {

/// The title screen.
class MainScreen : public ui::WelcomeScreen, public ui::KeyAnswers {
public:
    MainScreen(const std::string& name, std::shared_ptr<const display::Texture> title, const ui::DefaultTemplate& prototype,
        const layout::GUIDesigner& designer);

    /// The creator of the screen connects `btnPlay` (START) and `btnAbout` (the question mark). The others work by
    /// themselves.
    const std::shared_ptr<widgets::Button> btnPlay, btnSetting, btnMute, btnAbout, btnLove, btnLogo;
    /// The buttons at the top right. On the web page of a portal the last one replaces the others.
    const std::shared_ptr<widgets::Button> bookmarkRating, bookmarkFacebook, bookmarkTwitter, bookmarkMobile;

    void confirm() override { btnPlay->trigger(); }
    void cancel() override { }
    widgets::Control* firstChoice() override { return btnPlay.get(); }

protected:
    void templateInitializeHandler() override;

private:
    void addCast();
    void addBookmarks();
    void addCorners();
    /// Shows a word of thanks over the whole stage, until the player closes it by a touch or a key.
    void showHeartMessage();

    std::shared_ptr<const display::Texture> title_;
    std::shared_ptr<display::Container> heartMessage_; // made when it is first shown
    base::Connection heartTouched_;
};

} // namespace app
