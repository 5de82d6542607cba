#pragma once

#include "ui/template_screen.h"

namespace app {

/// Long texts about the game, and the way to its makers.
class AboutScreen : public ui::InBetweenScreen {
public:
    AboutScreen(const std::string& name, const ui::DefaultTemplate& prototype, const ui::GUIDesigner& designer);

protected:
    void templateInitializeHandler() override;
};

} // namespace app
