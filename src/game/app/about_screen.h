#pragma once

#include "ui/template_screen.h"

#include <filesystem>
#include <map>

namespace ui {
class SimpleBox;
}

namespace app {

/// Long texts about the game, and a button to write to its makers.
class AboutScreen : public ui::InBetweenScreen {
public:
    AboutScreen(
        const std::string& name, std::filesystem::path textFolder, const ui::DefaultTemplate& prototype, const layout::GUIDesigner& designer);

    widgets::Control* firstChoice() override { return firstText_; }

protected:
    void templateInitializeHandler() override;

private:
    /// Whether the makers can be asked about a text.
    enum class Help {
        no,
        yes
    };
    /// A text that opens in a box of its own.
    struct Text {
        const char* title;
        const char* file;
        double size;
        Help help;
    };

    /// Opens the box of a text. The boxes are kept, and with them the place up to which the player has read.
    void showText(const Text& text);

    std::filesystem::path textFolder_;
    widgets::Control* firstText_ = nullptr; // the first button that is not switched off
    std::map<std::string, std::shared_ptr<ui::SimpleBox>> boxes_; // the boxes by their titles
};

} // namespace app
