#pragma once

#include "catalog/vantor_theme.h"
#include "online/mini_flags.h"
#include "text/fonts_manager.h"
#include "text/locale_manager.h"
#include "ui/menu_keys.h"
#include "widgets/pop_ups.h"

#include <filesystem>

namespace catalog {

/// Everything that controls need before the first one is made: language, fonts, theme, flags, pop-ups and the frames of boxes
/// and screens. The atlases must outlive it.
class GameLook {
public:
    GameLook(display::Stage& stage, const display::TextureAtlas& startAtlas, const display::TextureAtlas& uiAtlas,
        const std::filesystem::path& assets);
    ~GameLook();

    VantorTheme& theme() { return theme_; }
    widgets::PopUps& popUps() { return popUps_; }
    text::LocaleManager& locale() { return locale_; }
    ui::MenuKeys& menuKeys() { return menuKeys_; }
    /// The frame of screens; that of boxes is `ui::DefaultTemplate::prototype()`.
    const ui::DefaultTemplate& screenPrototype() const { return *screenPrototype_; }

private:
    text::LocaleManager locale_;
    text::FontsManager fonts_;
    widgets::PopUps popUps_;
    ui::MenuKeys menuKeys_;
    VantorTheme theme_;
    online::MiniFlags flags_;
    std::shared_ptr<ui::DefaultTemplate> screenPrototype_;
};

} // namespace catalog
