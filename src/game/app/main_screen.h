#pragma once

#include "ui/menu_keys.h"
#include "ui/template_screen.h"

namespace app {

/// The title screen.
class MainScreen : public ui::WelcomeScreen, public ui::KeyAnswers {
public:
    MainScreen(const std::string& name, std::shared_ptr<const display::Texture> title, const ui::DefaultTemplate& prototype,
        const layout::GUIDesigner& designer);

    widgets::Button& btnPlay() { return *btnPlay_; }
    widgets::Button& btnAbout() { return *btnAbout_; }

    void confirm() override { btnPlay_->trigger(); }
    void cancel() override { }
    widgets::Control* firstChoice() override { return btnPlay_.get(); }

protected:
    void templateInitializeHandler() override;

private:
    std::shared_ptr<widgets::Button> makeButton(
        const std::string& picture, double scale, std::function<void()> action, double alpha = 1) const;
    void addCast();
    void addBookmarks();
    void addCorners();
    /// A word of thanks over the whole stage; any touch ends it.
    void showHeartMessage();

    std::shared_ptr<const display::Texture> title_;
    std::shared_ptr<widgets::Button> btnPlay_;
    std::shared_ptr<widgets::Button> btnAbout_;
    std::shared_ptr<display::Container> heartMessage_; // from its first showing on
    base::Connection heartTouched_;
};

} // namespace app
